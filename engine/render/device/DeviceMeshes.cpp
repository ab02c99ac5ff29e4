/*
 * Converts meshes to GPU buffers and caches them by mesh address and repeat count. `Find` uploads
 * on first use and again when the mesh's revision has changed, while `BeginFrame` advances the
 * frame counter and drops entries that have long been unused. `DrawInstanced` then draws an index
 * range of the result. A reference from `Find` is valid only until its entry is evicted.
 */
#include "engine/render/device/DeviceMeshes.h"

#include <GLES3/gl3.h>

#include "engine/render/ColorBytes.h"

namespace Engine {

namespace {

// About ten seconds at 60 frames per second. An entry last used in frame 100 goes in frame 701.
constexpr uint64_t FramesUntilEviction = 600;

// The interleaved layout of the vertex buffer. `Upload` describes it to OpenGL field by field, so
// a change here needs a matching one there.
struct Vertex {
  Vector3 Position;
  Vector3 Normal;
  Vector2 Uv;
  ColorBytes Color;
  std::array<uint8_t, 4> Bones;
  std::array<uint8_t, 4> Weights;
};

/// Sorts the bones by descending weight, since lower quality levels use only the first one or two.
void SetBones(Vertex& vertex, const BoneWeights& weights) {
  std::array<int, 4> order{0, 1, 2, 3};
  // Weights 0.1, 0.6, 0 and 0.3 give the order 1, 3, 0, 2. Bones and weights are then both copied
  // in this order, so that pairs stay together.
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
    // Vertices without skinning hang fully on their first bone, whose index is 0 unless `Repeat`
    // replaces it.
    if (data.Weights.empty())
      vertex.Weights = {255, 0, 0, 0};
    else
      SetBones(vertex, data.Weights[i]);
  }
  return vertices;
}

/// Repeats the geometry. Each vertex's first bone index holds the number of its repetition.
void Repeat(std::vector<Vertex>& vertices, std::vector<uint32_t>& indices, std::vector<Submesh> submeshes,
            int repeats) {
  if (submeshes.empty()) submeshes = {{"", 0, static_cast<uint32_t>(indices.size())}};
  std::vector<Vertex> original = std::exchange(vertices, {});
  // The new size is computed before the exchange empties `indices`.
  std::vector<uint32_t> originalIndices = std::exchange(indices, std::vector<uint32_t>(indices.size() * repeats));
  for (int repeat = 0; repeat < repeats; repeat++) {
    // Each repetition has its own vertices, so its indices are shifted by the number already
    // written.
    auto first = static_cast<uint32_t>(vertices.size());
    for (Vertex vertex : original) {
      // Stored in one byte, which can tell 256 repetitions apart.
      vertex.Bones[0] = static_cast<uint8_t>(repeat);
      vertices.push_back(vertex);
    }
    // With submeshes of 6 and 3 indices and two repeats, the second submesh starts at 6 * 2 = 12
    // and its second repetition at 15. Draw ranges must be scaled by `repeats` in the same way.
    for (const Submesh& submesh : submeshes)  // each submesh stays contiguous
      for (uint32_t i = 0; i < submesh.Count; i++)
        indices[submesh.First * repeats + submesh.Count * repeat + i] = first + originalIndices[submesh.First + i];
  }
}

// OpenGL takes offsets into a bound buffer as pointers.
const void* At(size_t offset) { return reinterpret_cast<const void*>(offset); }

}  // namespace

void DeviceMeshes::BeginFrame() {
  _frame++;
  std::erase_if(_cache, [&](auto& entry) { return entry.second.LastUse + FramesUntilEviction < _frame; });
}

const DeviceMeshes::Buffers& DeviceMeshes::Find(const Mesh& mesh, int repeats) {
  // Creates an empty entry on first use; its missing vertex array triggers the upload below.
  Buffers& buffers = _cache[{&mesh, repeats}];
  buffers.LastUse = _frame;
  if (buffers.Revision != mesh.State().Value() || !buffers.VertexArray) Upload(buffers, mesh, repeats);
  return buffers;
}

void DeviceMeshes::Upload(Buffers& buffers, const Mesh& mesh, int repeats) {
  const MeshData& data = mesh.Data();
  std::vector<Vertex> vertices = MakeVertices(data);
  std::vector<uint32_t> indices = data.Indices;
  if (repeats > 1) Repeat(vertices, indices, data.Submeshes, repeats);
  buffers.Revision = mesh.State().Value();
  // With 65536 vertices the largest index is 65535, which still fits into 16 bits.
  buffers.HasWideIndices = vertices.size() > 65536;
  buffers.VertexArray = DeviceObject(_lifetime, DeviceObject::Kind::VertexArray);
  buffers.Vertices = DeviceObject(_lifetime, DeviceObject::Kind::Buffer);
  buffers.Indices = DeviceObject(_lifetime, DeviceObject::Kind::Buffer);

  // Bound first, because the vertex array records the index buffer and the attribute pointers set
  // below.
  glBindVertexArray(buffers.VertexArray.Id());
  glBindBuffer(GL_ARRAY_BUFFER, buffers.Vertices.Id());
  glBufferData(GL_ARRAY_BUFFER, vertices.size() * sizeof(Vertex), vertices.data(), GL_STATIC_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.Indices.Id());
  if (buffers.HasWideIndices) {
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * 4, indices.data(), GL_STATIC_DRAW);
  } else {
    std::vector<uint16_t> narrow(indices.begin(), indices.end());
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, narrow.size() * 2, narrow.data(), GL_STATIC_DRAW);
  }

  for (int attribute = 0; attribute < 6; attribute++) glEnableVertexAttribArray(attribute);
  constexpr int size = sizeof(Vertex);
  // Each pointer call also captures the buffer bound to `GL_ARRAY_BUFFER`, so the vertex buffer
  // must still be bound here.
  glVertexAttribPointer(0, 3, GL_FLOAT, false, size, At(offsetof(Vertex, Position)));
  glVertexAttribPointer(1, 3, GL_FLOAT, false, size, At(offsetof(Vertex, Normal)));
  glVertexAttribPointer(2, 2, GL_FLOAT, false, size, At(offsetof(Vertex, Uv)));
  glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, true, size, At(offsetof(Vertex, Color)));
  // The integer variant hands bone indices to the shader as whole numbers, whereas colours and
  // weights are scaled from 0 to 255 down to 0 to 1.
  glVertexAttribIPointer(4, 4, GL_UNSIGNED_BYTE, size, At(offsetof(Vertex, Bones)));
  glVertexAttribPointer(5, 4, GL_UNSIGNED_BYTE, true, size, At(offsetof(Vertex, Weights)));
  // Unbound so that later index buffer bindings do not alter this vertex array.
  glBindVertexArray(0);
}

void DrawInstanced(const DeviceMeshes::Buffers& mesh, uint32_t firstIndex, uint32_t indexCount, int instanceCount) {
  glBindVertexArray(mesh.VertexArray.Id());
  // `firstIndex` counts indices, but OpenGL wants bytes: index 300 lies at byte 600 with 16-bit
  // indices and at 1200 with 32-bit ones.
  size_t indexSize = mesh.HasWideIndices ? 4 : 2;
  glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(indexCount),
                          mesh.HasWideIndices ? GL_UNSIGNED_INT : GL_UNSIGNED_SHORT, At(firstIndex * indexSize),
                          instanceCount);
}

}  // namespace Engine
