#include "engine/render/device/ObjectTable.h"

#include <GLES3/gl3.h>

#include "engine/render/device/ShaderProgram.h"

namespace Engine {

namespace {
constexpr int RowLength = 1024;
}

ObjectTable::Run ObjectTable::Add(const DrawList& list, std::span<const uint32_t> objects) {
  Run run{static_cast<int>(_texels.size()), 0};
  for (uint32_t place : objects) {
    const DrawList::Object& object = list.At(place);
    _texels.insert(_texels.end(), object.Light.begin(), object.Light.end());
    for (const Matrix4& matrix : list.MatricesOf(object))
      for (int row = 0; row < 3; row++)
        _texels.emplace_back(matrix[0][row], matrix[1][row], matrix[2][row], matrix[3][row]);
  }
  if (!objects.empty()) run.Size = (static_cast<int>(_texels.size()) - run.First) / static_cast<int>(objects.size());
  return run;
}

void ObjectTable::Send() {
  int rows = (static_cast<int>(_texels.size()) + RowLength - 1) / RowLength;
  _texels.resize(static_cast<size_t>(rows) * RowLength);
  glActiveTexture(GL_TEXTURE0 + ShaderProgram::Objects);
  if (rows > _rows) {
    _rows = std::max(rows, _rows * 2);
    _texture = DeviceObject(_life, DeviceObject::Kind::Texture);
    glBindTexture(GL_TEXTURE_2D, _texture.Id());
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA32F, RowLength, _rows);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
  }
  glBindTexture(GL_TEXTURE_2D, _texture.Id());
  if (rows > 0) glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, RowLength, rows, GL_RGBA, GL_FLOAT, _texels.data());
}

}  // namespace Engine
