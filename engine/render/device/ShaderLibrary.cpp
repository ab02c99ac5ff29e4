/*
 * Loads shaders by name and compiles their variants on demand, keeping both for reuse. Find
 * returns a shader with a source, and Compile builds the program for a variant from a generated
 * prologue and that source. Failures are remembered as null entries and lead to the fallback
 * shader, whose own failure is thrown to the caller.
 */
#include "engine/render/device/ShaderLibrary.h"

#include "engine/base/Guard.h"
#include "engine/base/Log.h"

namespace Engine {

namespace {

std::string ReadShaderFile(const AssetFiles& files, const std::string& path) {
  const AssetFile* file = files.Find(path, {".glsl"});
  if (!file) throw std::runtime_error(fmt::format("there is no shader file {}", path));
  return file->Read();
}

std::unique_ptr<ShaderSource> ReadShader(const AssetFiles& files, const std::string& path) {
  if (!files.Find(path, {".glsl"})) return nullptr;
  // The callback supplies the text of included files, which are looked up in the include folder by
  // name.
  return std::make_unique<ShaderSource>(ReadShaderFile(files, path), [&](std::string_view name) {
    return ReadShaderFile(files, fmt::format("Shaders/Include/{}", name));
  });
}

}  // namespace

ShaderLibrary::ShaderLibrary(DeviceLifetime lifetime)
    : _lifetime(std::move(lifetime)), _frameBlock(ReadShaderFile(Assets::Files(), "Shaders/Include/Frame")) {
  Assets::AddKind<ShaderSource>("shader", ReadShader, Assets::ReadOn::MainThread);  // PropertyId is not thread-safe
}

Shader& ShaderLibrary::Find(const std::string& name, const std::string& fallback) {
  auto found = _shaders.find(name);
  if (found == _shaders.end()) {
    const ShaderSource* source = nullptr;
    Guard("shader " + name, [&] { source = Assets::Load<ShaderSource>("Shaders/" + name); });
    if (!source && name == fallback) throw std::runtime_error(fmt::format("the content lacks the shader {}", name));
    // A missing source is stored as well, so later calls go to the fallback without loading again.
    found = _shaders.emplace(name, Shader{name, source, {}}).first;
  }
  return found->second.Source ? found->second : Find(fallback, fallback);
}

const ShaderProgram& ShaderLibrary::Compile(Shader& shader, const ShaderVariant& variant, const std::string& fallback) {
  auto found = shader.Programs.find(variant);
  if (found == shader.Programs.end()) {
    std::unique_ptr<ShaderProgram> program;
    try {
      program = std::make_unique<ShaderProgram>(_lifetime, *shader.Source, Prologue(shader, variant));
    } catch (const std::exception& failure) {
      // A null program is stored after other failures, so a broken variant is compiled and
      // reported once.
      if (shader.Name == fallback) throw;  // the fallback has no fallback
      Log::Error("Shader {} does not compile, {}", shader.Name, failure.what());
    }
    found = shader.Programs.emplace(variant, std::move(program)).first;
  }
  if (found->second) return *found->second;
  // The fallback keeps the bones and instancing of the request, because they determine how object
  // data is read. The other variant fields return to their defaults.
  return Compile(Find(fallback, fallback), {.Bones = variant.Bones, .Instanced = variant.Instanced}, fallback);
}

std::string ShaderLibrary::Prologue(const Shader& shader, const ShaderVariant& variant) const {
  // GLSL requires the version directive before anything else, so this text must come first.
  std::string text = fmt::format(
      "#version 300 es\nprecision highp float;\nprecision highp int;\n#define PASS {}\n#define PIXEL_LIGHTS {}\n",
      variant.Pass, variant.PixelLights);
  if (variant.Bones) text += fmt::format("#define BONES {}\n", variant.Bones);
  if (variant.Shadows) text += "#define SHADOWS\n";
  if (variant.Instanced) text += "#define INSTANCED\n";
  std::span<const PropertyId> switches = shader.Source->Switches();
  // Defines the switches whose bits are set: a value of 5 defines the first and the third.
  for (size_t i = 0; i < switches.size(); i++)
    if (variant.Switches >> i & 1) text += fmt::format("#define {}\n", switches[i].Name());
  return text + _frameBlock;
}

}  // namespace Engine
