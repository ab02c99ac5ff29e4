#include "engine/render/device/DeviceMeshes.h"

#include <GLES3/gl3.h>

#include "engine/render/ColorBytes.h"

namespace Engine {

namespace {

constexpr uint64_t FramesUntilForgotten = 600;

struct Vertex {
  Vector3 Position;
  Vector3 Normal;
  Vector2 Uv;
  ColorBytes Color;
  std::array<uint8_t, 4> Bones;
  std::array<uint8_t, 4> Weights;
};

/// The heaviest bones first, since a device with less power takes only these.
void SetBones(Vertex& vertex, const BoneWeights& weights) {
  std::array<int, 4> order{0, 1, 2, 3};
  std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return weights.Weights[a] > weights.Weights[b]; });
  Vector4 sorted;
  for (int i = 0; i < 4; i++) {
    vertex.Bones[i] = weights.Bones[order[i]];
    sorted[i] = weights.Weights[order[i]];
  }
  vertex.Weights = ToBytes(sorted);
}

std::vector<Vertex> MakeVertices(const MeshData& data) {
  std::vector<Vertex> vertices(data.Positions.size());
  for (size_t i = 0; i < vertices.size(); i++) {
    Vertex& vertex = vertices[i];
    vertex.Position = data.Positions[i];
    vertex.Normal = data.Normals.empty() ? Up : data.Normals[i];
    vertex.Uv = data.Uvs.empty() ? Vector2(0) : data.Uvs[i];
    vertex.Color = ToBytes(data.Colors.empty() ? Vector4(1) : data.Colors[i].ToVector());
    if (data.Weights.empty())
      vertex.Weights = {255, 0, 0, 0};
    else
      SetBones(vertex, data.Weights[i]);
  }
  return vertices;
}

/// Lets all triangles stand there several times, counted by the first bone of their corners.
void Repeat(std::vector<Vertex>& vertices, std::vector<uint32_t>& indices, std::vector<Submesh> parts, int times) {
  if (parts.empty()) parts = {{"", 0, static_cast<uint32_t>(indices.size())}};
  std::vector<Vertex> once = std::exchange(vertices, {});
  std::vector<uint32_t> order = std::exchange(indices, std::vector<uint32_t>(indices.size() * times));
  for (int time = 0; time < times; time++) {
    auto first = static_cast<uint32_t>(vertices.size());
    for (Vertex vertex : once) {
      vertex.Bones[0] = static_cast<uint8_t>(time);
      vertices.push_back(vertex);
    }
    for (const Submesh& part : parts)  // each stays in one piece
      for (uint32_t i = 0; i < part.Count; i++)
        indices[part.First * times + part.Count * time + i] = first + order[part.First + i];
  }
}

const void* At(size_t offset) { return reinterpret_cast<const void*>(offset); }

}  // namespace

void DeviceMeshes::BeginFrame() {
  _frame++;
  std::erase_if(_copies, [&](auto& entry) { return entry.second.LastUse + FramesUntilForgotten < _frame; });
}

const DeviceMeshes::Copy& DeviceMeshes::Find(const Mesh& mesh, int times) {
  Copy& copy = _copies[{&mesh, times}];
  copy.LastUse = _frame;
  if (copy.Revision != mesh.State().Value() || !copy.Layout) Send(copy, mesh, times);
  return copy;
}

void DeviceMeshes::Send(Copy& copy, const Mesh& mesh, int times) {
  const MeshData& data = mesh.Data();
  std::vector<Vertex> vertices = MakeVertices(data);
  std::vector<uint32_t> indices = data.Indices;
  if (times > 1) Repeat(vertices, indices, data.Submeshes, times);
  copy.Revision = mesh.State().Value();
  copy.HasWideIndices = vertices.size() > 65536;
  copy.Layout = DeviceObject(_life, DeviceObject::Kind::VertexArray);
  copy.Vertices = DeviceObject(_life, DeviceObject::Kind::Buffer);
  copy.Indices = DeviceObject(_life, DeviceObject::Kind::Buffer);

  glBindVertexArray(copy.Layout.Id());
  glBindBuffer(GL_ARRAY_BUFFER, copy.Vertices.Id());
  glBufferData(GL_ARRAY_BUFFER, vertices.size() * sizeof(Vertex), vertices.data(), GL_STATIC_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, copy.Indices.Id());
  if (copy.HasWideIndices) {
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * 4, indices.data(), GL_STATIC_DRAW);
  } else {
    std::vector<uint16_t> narrow(indices.begin(), indices.end());
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, narrow.size() * 2, narrow.data(), GL_STATIC_DRAW);
  }

  for (int place = 0; place < 6; place++) glEnableVertexAttribArray(place);
  constexpr int size = sizeof(Vertex);
  glVertexAttribPointer(0, 3, GL_FLOAT, false, size, At(offsetof(Vertex, Position)));
  glVertexAttribPointer(1, 3, GL_FLOAT, false, size, At(offsetof(Vertex, Normal)));
  glVertexAttribPointer(2, 2, GL_FLOAT, false, size, At(offsetof(Vertex, Uv)));
  glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, true, size, At(offsetof(Vertex, Color)));
  glVertexAttribIPointer(4, 4, GL_UNSIGNED_BYTE, size, At(offsetof(Vertex, Bones)));
  glVertexAttribPointer(5, 4, GL_UNSIGNED_BYTE, true, size, At(offsetof(Vertex, Weights)));
  glBindVertexArray(0);
}

void DrawCopies(const DeviceMeshes::Copy& mesh, uint32_t firstIndex, uint32_t indexCount, int objects) {
  glBindVertexArray(mesh.Layout.Id());
  size_t indexSize = mesh.HasWideIndices ? 4 : 2;
  glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(indexCount),
                          mesh.HasWideIndices ? GL_UNSIGNED_INT : GL_UNSIGNED_SHORT, At(firstIndex * indexSize),
                          objects);
}

}  // namespace Engine
