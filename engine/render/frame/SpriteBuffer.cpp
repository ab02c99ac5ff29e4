/*
 * Streams sprite quads to the GPU and draws ranges of them. Upload replaces all vertices and grows
 * the shared index buffer if needed; Draw then only selects a range. Empty uploads create nothing,
 * so Draw relies on an earlier upload with vertices.
 */
#include "engine/render/frame/SpriteBuffer.h"

#include <GLES3/gl3.h>

namespace Engine {

void SpriteBuffer::Upload(std::span<const SpriteVertex> vertices) {
  if (vertices.empty()) return;
  if (!_vertexArray) CreateVertexArray();
  // The vertex array must be bound before MakeIndices runs, because it records the index buffer
  // binding.
  glBindVertexArray(_vertexArray.Id());
  glBindBuffer(GL_ARRAY_BUFFER, _vertices.Id());
  glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);
  // Makes room for twice the sprites needed, so that slow growth rarely rebuilds the indices: 40
  // vertices are 10 sprites and get indices for 20.
  if (vertices.size() / 4 > _spriteCapacity) MakeIndices(vertices.size() / 2);
}

void SpriteBuffer::Draw(uint32_t firstVertex, uint32_t vertexCount) {
  glBindVertexArray(_vertexArray.Id());
  // Four vertices use six indices, so vertex 8 starts at index 12, which is byte 48.
  size_t firstIndex = size_t(firstVertex) / 4 * 6;
  glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(vertexCount / 4 * 6), GL_UNSIGNED_INT,
                 reinterpret_cast<const void*>(firstIndex * sizeof(uint32_t)));
}

void SpriteBuffer::CreateVertexArray() {
  _vertexArray = DeviceObject(_lifetime, DeviceObject::Kind::VertexArray);
  _vertices = DeviceObject(_lifetime, DeviceObject::Kind::Buffer);
  glBindVertexArray(_vertexArray.Id());
  glBindBuffer(GL_ARRAY_BUFFER, _vertices.Id());
  auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
  constexpr int size = sizeof(SpriteVertex);
  for (int attribute : {0, 2, 3}) glEnableVertexAttribArray(attribute);
  glVertexAttribPointer(0, 3, GL_FLOAT, false, size, at(offsetof(SpriteVertex, Position)));
  glVertexAttribPointer(2, 2, GL_FLOAT, false, size, at(offsetof(SpriteVertex, Uv)));
  // Normalized, so bytes from 0 to 255 reach the shader as 0 to 1.
  glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, true, size, at(offsetof(SpriteVertex, Color)));
}

void SpriteBuffer::MakeIndices(size_t sprites) {
  _spriteCapacity = sprites;
  std::vector<uint32_t> indices;
  indices.reserve(sprites * 6);
  // Both triangles share the edge between the second and third vertex; the quad at vertex 4 gets
  // 4, 6, 5 and 6, 7, 5.
  for (uint32_t vertex = 0; vertex < sprites * 4; vertex += 4)
    for (uint32_t step : {0, 2, 1, 2, 3, 1}) indices.push_back(vertex + step);
  _indices = DeviceObject(_lifetime, DeviceObject::Kind::Buffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices.Id());
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(uint32_t), indices.data(), GL_STATIC_DRAW);
}

}  // namespace Engine
