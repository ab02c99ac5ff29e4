#pragma once
#include "engine/render/device/DeviceMeshes.h"
#include "engine/render/device/DeviceTextures.h"
#include "engine/render/device/FrameBlock.h"
#include "engine/render/device/ObjectTable.h"
#include "engine/render/device/ShaderLibrary.h"

namespace Engine {

/// Owns the GPU resources, sets the render state and issues draw calls.
class GraphicsDevice {
public:
  /// Uses the current OpenGL context. The globals supply values that neither a renderer nor its material sets.
  explicit GraphicsDevice(const MaterialValues& globals);

  void BeginFrame();
  void SetFrame(const FrameBlock& frame);

  /// Binds a material for drawing: its shader variant, uniforms, textures and render state.
  const ShaderProgram& Use(const Material& material, const MaterialValues* overrides, ShaderVariant variant,
                           const std::string& fallback = ShaderLibrary::Missing);

  /// While on, geometry always passes the depth test and is written at the far plane.
  void SetBackdrop(bool isOn);

  /// Binds a render target.
  void DrawInto(RenderTexture& target) { Textures.DrawInto(target); }
  void Clear(const Vector4& color);
  /// Draws a range of a mesh's indices for each of these objects, with one instanced draw call per block.
  void DrawObjects(const ShaderProgram& program, const Mesh& mesh, uint32_t firstIndex, uint32_t indexCount,
                   const ObjectTable::Run& objects);
  /// Covers the whole render target.
  void DrawFullScreenTriangle();

  /// Adds a draw call to the frame's statistics.
  void CountDraw(uint32_t triangles);
  void CountPass() { _passes++; }
  int Draws() const { return _draws; }
  int Triangles() const { return _triangles; }
  int Passes() const { return _passes; }

  /// Whether a software rasterizer runs in place of a GPU.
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
