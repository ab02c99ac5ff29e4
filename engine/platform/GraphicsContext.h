#pragma once

namespace Engine {

/// The OpenGL ES 3 context that everything is drawn with. A window brings its own; this one has neither a window nor a
/// surface, so that screenshots can be rendered on headless machines. It is current from its creation on.
class GraphicsContext {
public:
  GraphicsContext();
  ~GraphicsContext();
  GraphicsContext(const GraphicsContext&) = delete;
  GraphicsContext& operator=(const GraphicsContext&) = delete;

private:
  void* _display = nullptr;
  void* _context = nullptr;
};

}  // namespace Engine
