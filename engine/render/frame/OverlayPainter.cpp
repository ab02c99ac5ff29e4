#include "engine/render/frame/OverlayPainter.h"

#include <GLES3/gl3.h>

namespace Engine {

void OverlayPainter::SetMeshes(std::vector<const OverlayMesh*> meshes) {
  _meshes = std::move(meshes);
  std::erase_if(_copies,
                [&](auto& entry) { return std::find(_meshes.begin(), _meshes.end(), entry.first) == _meshes.end(); });
}

void OverlayPainter::Paint(const RenderTexture& screen) {
  static const Material image("RPG/UI/Image");
  static const PropertyId mainTexture("_MainTex");
  FrameBlock frame;
  frame.Screen = {screen.Width(), screen.Height(), 1.0f / screen.Width(), 1.0f / screen.Height()};
  _device.SetFrame(frame);

  for (const OverlayMesh* mesh : _meshes) {
    if (mesh->Indices.empty()) continue;
    Copy& copy = _copies[mesh];
    if (copy.Revision != mesh->Revision || !copy.Layout) Send(copy, *mesh);
    glBindVertexArray(copy.Layout.Id());
    for (const OverlayBatch& batch : mesh->Batches) {
      if (batch.Picture)
        _own.SetTexture(mainTexture, batch.Picture);
      else
        _own.Clear();
      _device.Use(batch.Look ? *batch.Look : image, &_own, {}, ShaderLibrary::MissingImage);
      if (batch.Clip) {
        Vector2 least = glm::floor(batch.Clip->Min()),
                size = glm::max(glm::ceil(batch.Clip->Max()) - least, Vector2(0));
        glEnable(GL_SCISSOR_TEST);
        glScissor(static_cast<int>(least.x), static_cast<int>(least.y), static_cast<int>(size.x),
                  static_cast<int>(size.y));
      } else {
        glDisable(GL_SCISSOR_TEST);
      }
      glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.IndexCount), GL_UNSIGNED_INT,
                     reinterpret_cast<const void*>(size_t(batch.FirstIndex) * sizeof(uint32_t)));
      _device.Count(batch.IndexCount / 3);
    }
  }
  glDisable(GL_SCISSOR_TEST);
}

void OverlayPainter::Send(Copy& copy, const OverlayMesh& mesh) {
  copy.Revision = mesh.Revision;
  if (!copy.Layout) {
    copy.Layout = DeviceObject(_device.Life, DeviceObject::Kind::VertexArray);
    copy.Vertices = DeviceObject(_device.Life, DeviceObject::Kind::Buffer);
    copy.Indices = DeviceObject(_device.Life, DeviceObject::Kind::Buffer);
  }
  glBindVertexArray(copy.Layout.Id());
  glBindBuffer(GL_ARRAY_BUFFER, copy.Vertices.Id());
  glBufferData(GL_ARRAY_BUFFER, mesh.Vertices.size() * sizeof(OverlayVertex), mesh.Vertices.data(), GL_DYNAMIC_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, copy.Indices.Id());
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, mesh.Indices.size() * sizeof(uint32_t), mesh.Indices.data(), GL_DYNAMIC_DRAW);

  auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
  constexpr int size = sizeof(OverlayVertex);
  for (int place : {0, 2, 3, 6}) glEnableVertexAttribArray(place);
  glVertexAttribPointer(0, 2, GL_FLOAT, false, size, at(offsetof(OverlayVertex, Position)));
  glVertexAttribPointer(2, 2, GL_FLOAT, false, size, at(offsetof(OverlayVertex, Uv)));
  glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, true, size, at(offsetof(OverlayVertex, Color)));
  glVertexAttribPointer(6, 2, GL_FLOAT, false, size, at(offsetof(OverlayVertex, Place)));
}

}  // namespace Engine
