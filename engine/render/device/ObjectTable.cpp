/*
 * Packs the objects of a camera into blocks of one uniform buffer and their bones into a float
 * texture. Begin empties the lists, Add appends batches and returns the run of blocks for each,
 * and Upload sends everything at once. Bind then selects a block for drawing, so it has to follow
 * Upload. Instanced objects take a separate path that packs several mesh copies into each GL
 * instance.
 */
#include "engine/render/device/ObjectTable.h"

#include <GLES3/gl3.h>

#include "engine/render/device/ShaderProgram.h"

namespace Engine {

namespace {

constexpr int RowLength = 1024;
constexpr size_t BlockAlignment = 16;  // in vectors: the largest uniform buffer offset alignment of any GPU

// Writes the matrix by rows, though it is indexed by column first. The fourth row is dropped, so
// three vectors hold an affine transform.
void AddRows(std::vector<Vector4>& list, const Matrix4& matrix) {
  for (int row = 0; row < 3; row++) list.emplace_back(matrix[0][row], matrix[1][row], matrix[2][row], matrix[3][row]);
}

}  // namespace

ObjectTable::ObjectTable(DeviceLifetime lifetime)
    : _lifetime(std::move(lifetime)), _buffer(_lifetime, DeviceObject::Kind::Buffer) {}

void ObjectTable::Begin() {
  _blocks.clear();
  _objects.clear();
  _bones.clear();
}

ObjectTable::Run ObjectTable::Add(const DrawList& list, std::span<const uint32_t> objects) {
  Run run{static_cast<int>(_blocks.size())};
  for (uint32_t index : objects) {
    const DrawList::Object& object = list.At(index);
    if (object.Kind == DrawList::TransformKind::Instances) {
      AddInstances(object.Light, list.InstancesOf(object));
      run.Repeats = MaxRepeats;
      continue;
    }
    // A run starts its own block even if the previous one has room, and a block is full at 880 /
    // 11 = 80 objects.
    if (static_cast<int>(_blocks.size()) == run.First || _blocks.back().Count == BlockSize / ObjectSize) BeginBlock();
    _blocks.back().Count++;
    std::span<const Matrix4> matrices = list.MatricesOf(object);
    _objects.insert(_objects.end(), object.Light.begin(), object.Light.end());
    AddRows(_objects, matrices.front());
    if (object.Kind != DrawList::TransformKind::Bones) continue;
    for (const Matrix4& bone : matrices) AddRows(_bones, bone);
    // Three texels per bone, so 20 bones give a stride of 60. The run keeps a single stride, so
    // its objects must have equal bone counts.
    run.BoneCount = static_cast<int>(matrices.size()) * 3;
  }
  run.Count = static_cast<int>(_blocks.size()) - run.First;
  return run;
}

void ObjectTable::AddInstances(const ObjectLight& light, std::span<const MeshInstance> instances) {
  // Rounded down to whole groups: (880 - 8) / 2 = 436 slots, of which 54 groups of 8 use 432.
  constexpr size_t maxPerBlock = (BlockSize - LightSize) / InstanceSize / MaxRepeats * MaxRepeats;
  auto divideRoundingUp = [](size_t count, size_t parts) { return (count + parts - 1) / parts; };
  for (size_t first = 0; first < instances.size(); first += maxPerBlock) {
    std::span<const MeshInstance> fitting = instances.subspan(first, std::min(maxPerBlock, instances.size() - first));
    // Spreads instances evenly to leave few empty slots: 9 instances make 2 groups of 5 rather
    // than 8 and 1. The tenth copy is drawn at scale 0.
    size_t groups = divideRoundingUp(fitting.size(), MaxRepeats), perGroup = divideRoundingUp(fitting.size(), groups);
    BeginBlock();
    _blocks.back().Count = static_cast<int>(groups);
    _blocks.back().Repeats = static_cast<int>(perGroup);
    size_t start = _objects.size() + LightSize;
    _objects.insert(_objects.end(), light.begin(), light.end());
    _objects.resize(start + groups * MaxRepeats * InstanceSize, Vector4(0));  // unused slots have scale 0
    for (size_t i = 0; i < fitting.size(); i++) {
      // Groups start 8 slots apart however many are used. With 5 per group, instance 7 is the
      // third of group 1: slot 10, 20 vectors after the start.
      Vector4* slot = &_objects[start + (i / perGroup * MaxRepeats + i % perGroup) * InstanceSize];
      slot[0] = Vector4(fitting[i].Position, fitting[i].Scale);
      slot[1] = Vector4(fitting[i].Forward, fitting[i].Shade, 0);
    }
  }
}

void ObjectTable::BeginBlock() {
  // Uniform buffer ranges must start at an aligned offset, so 90 vectors are padded to 96, or 1536
  // bytes.
  _objects.resize((_objects.size() + BlockAlignment - 1) / BlockAlignment * BlockAlignment);
  _blocks.push_back({static_cast<int>(_objects.size()), 0, static_cast<int>(_bones.size())});
}

void ObjectTable::Upload() {
  _objects.resize(_objects.size() + BlockSize);  // padding: the last block is bound at full size too
  glBindBuffer(GL_UNIFORM_BUFFER, _buffer.Id());
  glBufferData(GL_UNIFORM_BUFFER, _objects.size() * sizeof(Vector4), _objects.data(), GL_STREAM_DRAW);
  UploadBones();
}

void ObjectTable::UploadBones() {
  int rows = (static_cast<int>(_bones.size()) + RowLength - 1) / RowLength;
  // Fills up the last row, since the upload reads whole rows: 2500 texels become 3 rows of 1024.
  _bones.resize(static_cast<size_t>(rows) * RowLength);
  glActiveTexture(GL_TEXTURE0 + ShaderProgram::Bones);
  if (rows > _boneRows) {
    // The storage can't be resized, so a larger texture replaces it. At least doubling keeps this
    // rare: needing 5 rows with 4 allocated gives 8.
    _boneRows = std::max(rows, _boneRows * 2);
    _boneTexture = DeviceObject(_lifetime, DeviceObject::Kind::Texture);
    glBindTexture(GL_TEXTURE_2D, _boneTexture.Id());
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA32F, RowLength, _boneRows);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
  }
  glBindTexture(GL_TEXTURE_2D, _boneTexture.Id());
  if (rows > 0) glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, RowLength, rows, GL_RGBA, GL_FLOAT, _bones.data());
}

void ObjectTable::Bind(const Block& block) const {
  constexpr GLintptr size = sizeof(Vector4);
  // Binding point 1, beside the frame block at 0.
  glBindBufferRange(GL_UNIFORM_BUFFER, 1, _buffer.Id(), block.First * size, BlockSize * size);
}

}  // namespace Engine
