#include "engine/render/device/ObjectTable.h"

#include <GLES3/gl3.h>

#include "engine/render/device/ShaderProgram.h"

namespace Engine {

namespace {

constexpr int RowLength = 1024;
constexpr size_t BlockStep = 16;  // vectors: no device asks for more between the beginnings of two blocks

void AddRows(std::vector<Vector4>& list, const Matrix4& matrix) {
  for (int row = 0; row < 3; row++) list.emplace_back(matrix[0][row], matrix[1][row], matrix[2][row], matrix[3][row]);
}

}  // namespace

ObjectTable::ObjectTable(DeviceLife life) : _life(std::move(life)), _blocks(_life, DeviceObject::Kind::Buffer) {}

void ObjectTable::Begin() {
  _objects.clear();
  _bones.clear();
}

ObjectTable::Run ObjectTable::Add(const DrawList& list, std::span<const uint32_t> objects) {
  _objects.resize((_objects.size() + BlockStep - 1) / BlockStep * BlockStep);
  Run run{static_cast<int>(_objects.size()), static_cast<int>(objects.size()), static_cast<int>(_bones.size()), 0};
  for (uint32_t place : objects) {
    const DrawList::Object& object = list.At(place);
    std::span<const Matrix4> matrices = list.MatricesOf(object);
    _objects.insert(_objects.end(), object.Light.begin(), object.Light.end());
    AddRows(_objects, matrices.front());
    if (!object.HasBones) continue;
    for (const Matrix4& bone : matrices) AddRows(_bones, bone);
    run.BoneCount = static_cast<int>(matrices.size()) * 3;
  }
  return run;
}

void ObjectTable::Send() {
  _objects.resize(_objects.size() + BlockSize);  // a block is always whole, also that of the last object
  glBindBuffer(GL_UNIFORM_BUFFER, _blocks.Id());
  glBufferData(GL_UNIFORM_BUFFER, _objects.size() * sizeof(Vector4), _objects.data(), GL_STREAM_DRAW);
  SendBones();
}

void ObjectTable::SendBones() {
  int rows = (static_cast<int>(_bones.size()) + RowLength - 1) / RowLength;
  _bones.resize(static_cast<size_t>(rows) * RowLength);
  glActiveTexture(GL_TEXTURE0 + ShaderProgram::Bones);
  if (rows > _boneRows) {
    _boneRows = std::max(rows, _boneRows * 2);
    _boneTexture = DeviceObject(_life, DeviceObject::Kind::Texture);
    glBindTexture(GL_TEXTURE_2D, _boneTexture.Id());
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA32F, RowLength, _boneRows);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
  }
  glBindTexture(GL_TEXTURE_2D, _boneTexture.Id());
  if (rows > 0) glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, RowLength, rows, GL_RGBA, GL_FLOAT, _bones.data());
}

void ObjectTable::Bind(const Run& run, int object) const {
  GLintptr first = run.First + object * ObjectSize;
  glBindBufferRange(GL_UNIFORM_BUFFER, 1, _blocks.Id(), first * sizeof(Vector4), BlockSize * sizeof(Vector4));
}

}  // namespace Engine
