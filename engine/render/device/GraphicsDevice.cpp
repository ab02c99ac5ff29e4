/*
 * Turns materials, meshes and object runs into OpenGL state and draw calls. Use picks and compiles
 * the shader variant, makes it current, then fills its uniforms and textures and sets the render
 * state. DrawObjects expects that program to be current and the object table to be uploaded, and
 * issues one instanced draw for each block of the run. GL state persists between calls, so Clear
 * resets the masks it depends on and SetBackdrop has to be switched off again.
 */
#include "engine/render/device/GraphicsDevice.h"

#include <GLES3/gl3.h>

#include "engine/base/Log.h"
#include "engine/platform/Device.h"

namespace Engine {

// Keeps a reference to the globals, which must outlive the device. `Lifetime` has to stay declared
// first, because the members after it are built from it.
GraphicsDevice::GraphicsDevice(const MaterialValues& globals)
    : Shaders(Lifetime),
      Textures(Lifetime),
      Meshes(Lifetime),
      Objects(Lifetime),
      _globals(globals),
      _frame(Lifetime, DeviceObject::Kind::Buffer),
      _noVertices(Lifetime, DeviceObject::Kind::VertexArray) {
  std::string_view renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  Log::Info("Drawing by {} ({})", renderer, reinterpret_cast<const char*>(glGetString(GL_VERSION)));
  for (std::string_view name : {"llvmpipe", "softpipe", "SwiftShader", "Software"})
    if (renderer.find(name) != renderer.npos) _isSoftware = true;
  GLint version = 0;
  glGetIntegerv(GL_MINOR_VERSION, &version);
  // The level follows the minor version of OpenGL ES 3: 3.2 gives 50, 3.1 gives 45 and 3.0 gives
  // 35.
  Device::SetShaderLevel(version >= 2 ? 50 : version == 1 ? 45 : 35);
  glFrontFace(GL_CW);  // our coordinate system is left-handed
}

void GraphicsDevice::BeginFrame() {
  // Anisotropic filtering takes seconds per frame on a software rasterizer.
  Textures.BeginFrame(_isSoftware ? AnisotropicFiltering::Off : Quality::Anisotropy);
  Meshes.BeginFrame();
  _draws = _triangles = _passes = 0;
}

void GraphicsDevice::SetFrame(const FrameBlock& frame) {
  // Binding to point 0 also sets the general uniform buffer target, which the next call fills.
  glBindBufferBase(GL_UNIFORM_BUFFER, 0, _frame.Id());
  glBufferData(GL_UNIFORM_BUFFER, sizeof(frame), &frame, GL_STREAM_DRAW);
}

const ShaderProgram& GraphicsDevice::Use(const Material& material, const MaterialValues* overrides,
                                         ShaderVariant variant, const std::string& fallback) {
  Shader& shader = Shaders.Find(material.Shader(), fallback);
  std::span<const PropertyId> switches = shader.Source->Switches();
  for (size_t i = 0; i < switches.size(); i++) {
    auto* value = Find(switches[i], material, overrides);
    // Switch i sets bit i, and the shader prologue turns the same bits into defines. If the second
    // switch alone is true, 2 is added. Unset values and values of another type count as off.
    if (value && std::holds_alternative<bool>(*value) && std::get<bool>(*value)) variant.Switches |= 1u << i;
  }

  const ShaderProgram& program = Shaders.Compile(shader, variant, fallback);
  // Uniforms are written to the current program, so this must precede SetValue.
  program.Use();
  const ShaderState& state = shader.Source->State();
  for (const ShaderProgram::Slot& slot : program.Slots())
    SetValue(slot, Find(slot.Value->Id, material, overrides), state.Sampler);
  SetState(state);
  return program;
}

// Overrides win over the material, and the material over the globals. Null means that none of them
// has the value, and SetValue then uses the shader's default.
const MaterialValues::Value* GraphicsDevice::Find(PropertyId id, const Material& material,
                                                  const MaterialValues* overrides) const {
  const MaterialValues::Value* value = overrides ? overrides->Find(id) : nullptr;
  if (!value) value = material.Find(id);
  return value ? value : _globals.Find(id);
}

// A value whose type doesn't match the slot is treated like a missing one, because get_if returns
// null for it.
void GraphicsDevice::SetValue(const ShaderProgram::Slot& slot, const MaterialValues::Value* value,
                              ShaderState::Sampling sampling) {
  if (slot.Value->Type == "sampler2D") {
    auto* texture = value ? std::get_if<Texture>(value) : nullptr;
    if (texture && *texture)
      Textures.Bind(slot.Unit, *texture, sampling);
    else
      Textures.BindDefault(slot.Unit, slot.Value->Default);
  } else if (slot.Value->Type == "float") {
    auto* number = value ? std::get_if<float>(value) : nullptr;
    glUniform1f(slot.Location, number ? *number : slot.Value->Default.x);
  } else {
    auto* vector = value ? std::get_if<Vector4>(value) : nullptr;
    glUniform4fv(slot.Location, 1, vector ? &vector->x : &slot.Value->Default.x);
  }
}

void GraphicsDevice::SetState(const ShaderState& state) {
  auto set = [](GLenum what, bool on) { on ? glEnable(what) : glDisable(what); };
  set(GL_CULL_FACE, !state.IsDoubleSided);
  set(GL_DEPTH_TEST, state.DepthUse != ShaderState::Depth::None);
  glDepthMask(state.DepthUse == ShaderState::Depth::Write);
  set(GL_BLEND, state.IsTransparent());
  // Additive blending leaves the target's alpha alone. Normal blending accumulates coverage: alpha
  // 0.5 over 0.5 gives 0.5 + 0.5 * 0.5 = 0.75.
  if (state.Blending == ShaderState::Blend::Add)
    glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
  else
    glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void GraphicsDevice::SetBackdrop(bool isOn) {
  // Geometry at depth 1 would fail GL_LESS against a cleared depth buffer, so the comparison has
  // to change along with the range.
  glDepthFunc(isOn ? GL_ALWAYS : GL_LESS);
  glDepthRangef(isOn ? 1 : 0, 1);
}

void GraphicsDevice::Clear(const Vector4& color) {
  // glClear obeys the depth mask, color mask and scissor, so a previous material without depth
  // writes would otherwise keep the old depth.
  glDepthMask(true);
  glDisable(GL_SCISSOR_TEST);
  glClearColor(color.x, color.y, color.z, color.w);
  glColorMask(true, true, true, true);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

void GraphicsDevice::DrawObjects(const ShaderProgram& program, const Mesh& mesh, uint32_t firstIndex,
                                 uint32_t indexCount, const ObjectTable::Run& objects) {
  const DeviceMeshes::Buffers& buffers = Meshes.Find(mesh, objects.Repeats);
  for (const ObjectTable::Block& block : Objects.BlocksOf(objects)) {
    Objects.Bind(block);
    program.SetBones(block.FirstBone, objects.BoneCount);
    // The start scales with the repeats stored in the vertex buffer, the count with those this
    // block needs. With 8 stored and 5 needed, a range of 36 indices at 30 becomes 180 indices at
    // 240.
    DrawInstanced(buffers, firstIndex * objects.Repeats, indexCount * block.Repeats, block.Count);
    CountDraw(indexCount / 3 * block.Repeats * block.Count);
  }
}

void GraphicsDevice::CountDraw(uint32_t triangles) {
  _draws++;
  _triangles += static_cast<int>(triangles);
}

void GraphicsDevice::DrawFullScreenTriangle() {
  // No vertex attributes are supplied, so the shader has to place the three corners by
  // gl_VertexID.
  glBindVertexArray(_noVertices.Id());
  glDrawArrays(GL_TRIANGLES, 0, 3);
}

}  // namespace Engine
