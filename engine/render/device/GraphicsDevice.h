#pragma once
#include "engine/render/device/DeviceMeshes.h"
#include "engine/render/device/DeviceTextures.h"
#include "engine/render/device/FrameBlock.h"
#include "engine/render/device/ObjectTable.h"
#include "engine/render/device/ShaderLibrary.h"

namespace Engine {

/// The graphics device with everything that lies on it, and the settings for the next draw.
class GraphicsDevice {
public:
  /// Uses the OpenGL context that is current. The global values hold for what neither a renderer nor its material sets.
  explicit GraphicsDevice(const MaterialValues& globals);

  void BeginFrame();
  void SetFrame(const FrameBlock& frame);

  /// Makes ready to draw with a material: its shader, the values it reads and how it meets what is there already.
  const ShaderProgram& Use(const Material& material, const MaterialValues* overrides, ShaderVariant variant,
                           const std::string& fallback = ShaderLibrary::Missing);

  /// While this is on, what is drawn covers everything, and counts as if it lay behind all.
  void SetBackdrop(bool isOn);

  /// Draws into a texture from now on.
  void DrawInto(RenderTexture& target) { Textures.DrawInto(target); }
  void Clear(const Vector4& color);
  /// Draws a run of a mesh's triangles once for each of these objects.
  void DrawObjects(const ShaderProgram& program, const Mesh& mesh, uint32_t firstIndex, uint32_t indexCount,
                   const ObjectTable::Run& objects);
  /// Draws one triangle over the whole target.
  void DrawFullScreenTriangle();

  /// Notes a draw of so many triangles.
  void CountDraw(uint32_t triangles);
  void CountPass() { _passes++; }
  int Draws() const { return _draws; }
  int Triangles() const { return _triangles; }
  int Passes() const { return _passes; }

  /// Whether the processor does the device's work.
  bool IsSoftware() const { return _isSoftware; }

  DeviceLifetime Lifetime = std::make_shared<int>();
  ShaderLibrary Shaders;
  DeviceTextures Textures;
  DeviceMeshes Meshes;
  ObjectTable Objects;

private:
  const MaterialValues::Value* Find(PropertyId id, const Material& material, const MaterialValues* overrides) const;
  void SetValue(const ShaderProgram::Slot& slot, const MaterialValues::Value* value, ShaderState::Sampling sampling);
  void SetState(const ShaderState& state);

  const MaterialValues& _globals;
  int _draws = 0;  // in this frame
  int _triangles = 0;
  int _passes = 0;
  bool _isSoftware = false;
  DeviceObject _frame;
  DeviceObject _noVertices;
};

}  // namespace Engine
