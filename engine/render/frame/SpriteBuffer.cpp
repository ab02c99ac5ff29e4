#include "engine/render/frame/SpriteBuffer.h"

#include <GLES3/gl3.h>

namespace Engine {

void SpriteBuffer::Send(std::span<const SpriteVertex> corners) {
  if (corners.empty()) return;
  if (!_layout) MakeLayout();
  glBindVertexArray(_layout.Id());
  glBindBuffer(GL_ARRAY_BUFFER, _corners.Id());
  glBufferData(GL_ARRAY_BUFFER, corners.size_bytes(), corners.data(), GL_STREAM_DRAW);
  if (corners.size() / 4 > _sprites) MakeIndices(corners.size() / 2);
}

void SpriteBuffer::Draw(uint32_t firstCorner, uint32_t cornerCount) {
  glBindVertexArray(_layout.Id());
  size_t firstIndex = size_t(firstCorner) / 4 * 6;
  glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(cornerCount / 4 * 6), GL_UNSIGNED_INT,
                 reinterpret_cast<const void*>(firstIndex * sizeof(uint32_t)));
}

void SpriteBuffer::MakeLayout() {
  _layout = DeviceObject(_life, DeviceObject::Kind::VertexArray);
  _corners = DeviceObject(_life, DeviceObject::Kind::Buffer);
  glBindVertexArray(_layout.Id());
  glBindBuffer(GL_ARRAY_BUFFER, _corners.Id());
  auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
  constexpr int size = sizeof(SpriteVertex);
  for (int place : {0, 2, 3}) glEnableVertexAttribArray(place);
  glVertexAttribPointer(0, 3, GL_FLOAT, false, size, at(offsetof(SpriteVertex, Position)));
  glVertexAttribPointer(2, 2, GL_FLOAT, false, size, at(offsetof(SpriteVertex, Uv)));
  glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, true, size, at(offsetof(SpriteVertex, Color)));
}

void SpriteBuffer::MakeIndices(size_t sprites) {
  _sprites = sprites;
  std::vector<uint32_t> indices;
  indices.reserve(sprites * 6);
  for (uint32_t corner = 0; corner < sprites * 4; corner += 4)
    for (uint32_t step : {0, 2, 1, 2, 3, 1}) indices.push_back(corner + step);
  _indices = DeviceObject(_life, DeviceObject::Kind::Buffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices.Id());
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof(uint32_t), indices.data(), GL_STATIC_DRAW);
}

}  // namespace Engine
