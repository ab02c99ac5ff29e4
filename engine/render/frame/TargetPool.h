#pragma once
#include "engine/render/RenderTexture.h"

namespace Engine {

/// Textures for passing work, used again by size and form. One that nobody holds any more is free.
class TargetPool {
public:
  std::shared_ptr<RenderTexture> Take(int width, int height, RenderTexture::Format format, RenderTexture::Depth depth);
  /// Gives back what has been free for a while.
  void BeginFrame();

private:
  struct Entry {
    std::shared_ptr<RenderTexture> Target;
    uint64_t LastUse;
  };
  std::vector<Entry> _entries;
  uint64_t _frame = 0;
};

}  // namespace Engine
