/*
 * Builds a GL program from a parsed shader and a prologue of text placed before both stages. The
 * constructor compiles, links and then assigns the uniform block bindings and texture units once,
 * as they stay with the program. It ends by pairing the declared values with their locations.
 * Callers make the program current with Use before they set uniforms.
 */
#include "engine/render/device/ShaderProgram.h"

#include <GLES3/gl3.h>

namespace Engine {

namespace {

void Compile(GLuint program, GLenum stage, const std::string& text) {
  GLuint shader = glCreateShader(stage);
  const char* start = text.c_str();
  glShaderSource(shader, 1, &start, nullptr);
  glCompileShader(shader);
  GLint ok = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &ok);
  std::string infoLog(ok ? 0 : 2000, '\0');
  if (!ok) glGetShaderInfoLog(shader, static_cast<GLsizei>(infoLog.size()), nullptr, infoLog.data());
  // Attaching before the throw hands the shader to the program, so a failed compile leaks nothing:
  // destroying the program frees it too.
  glAttachShader(program, shader);
  glDeleteShader(shader);  // deferred until the program is deleted
  if (!ok)
    throw std::runtime_error(
        fmt::format("{} stage: {}", stage == GL_VERTEX_SHADER ? "vertex" : "fragment", infoLog.c_str()));
}

}  // namespace

ShaderProgram::ShaderProgram(const DeviceLifetime& lifetime, const ShaderSource& source, const std::string& prologue)
    : _program(lifetime, DeviceObject::Kind::Program) {
  GLuint id = _program.Id();
  Compile(id, GL_VERTEX_SHADER, prologue + source.Vertex());
  Compile(id, GL_FRAGMENT_SHADER, prologue + source.Fragment());
  glLinkProgram(id);
  GLint ok = 0;
  glGetProgramiv(id, GL_LINK_STATUS, &ok);
  if (!ok) {
    std::string infoLog(2000, '\0');
    glGetProgramInfoLog(id, static_cast<GLsizei>(infoLog.size()), nullptr, infoLog.data());
    throw std::runtime_error(fmt::format("linking: {}", infoLog.c_str()));
  }

  // glUniform1i writes to the current program, so this must precede the sampler assignments below.
  glUseProgram(id);
  // A block the shader lacks must be skipped, whereas glUniform1i ignores location -1.
  for (auto [name, binding] : {std::pair{"Frame", 0}, {"Objects", 1}})
    if (GLuint block = glGetUniformBlockIndex(id, name); block != GL_INVALID_INDEX)
      glUniformBlockBinding(id, block, binding);
  for (auto [name, unit] : {std::pair{"_Bones", Bones}, {"_ShadowMap", ShadowMap}, {"_DepthTexture", SceneDepth}})
    glUniform1i(glGetUniformLocation(id, name), unit);
  _firstBone = glGetUniformLocation(id, "_FirstBone");
  _boneCount = glGetUniformLocation(id, "_BoneCount");

  int unit = 0;
  for (const ShaderValue& value : source.Values()) {
    int location = glGetUniformLocation(id, value.Id.Name().c_str());
    if (location < 0) continue;
    bool isSampler = value.Type == "sampler2D";
    if (isSampler) glUniform1i(location, unit);
    // Only samplers in use consume a unit: if the second of three is inactive, the third gets unit
    // 1. The slot points into the source, which must therefore outlive this program.
    _slots.push_back({&value, location, isSampler ? unit++ : -1});
  }
}

void ShaderProgram::Use() const { glUseProgram(_program.Id()); }

void ShaderProgram::SetBones(int first, int count) const {
  glUniform1i(_firstBone, first);
  glUniform1i(_boneCount, count);
}

}  // namespace Engine
