/*
 * Draws the UI meshes in list order, batch by batch, with a texture, material and optional clip
 * rectangle for each batch. SetMeshes replaces the list and prunes the buffer cache; Paint uploads
 * a mesh if its revision has changed and then draws from the cached buffers. The list and the
 * cache hold plain pointers, so the meshes must stay alive until they are replaced.
 */
#include "engine/render/frame/OverlayPainter.h"

#include <GLES3/gl3.h>

namespace Engine {

void OverlayPainter::SetMeshes(std::vector<const OverlayMesh*> meshes) {
  _meshes = std::move(meshes);
  // The cache is keyed by address, so entries of removed meshes must go. A mesh that returns later
  // is uploaded again.
  std::erase_if(_cache,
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
    Buffers& buffers = _cache[mesh];
    // A new entry has revision 0, which the mesh may have as well, so the missing vertex array
    // must also trigger the upload.
    if (buffers.Revision != mesh->Revision || !buffers.VertexArray) Upload(buffers, *mesh);
    glBindVertexArray(buffers.VertexArray.Id());
    for (const OverlayBatch& batch : mesh->Batches) {
      // The overrides persist between batches; without the Clear, an untextured batch would show
      // its predecessor's texture.
      if (batch.Texture)
        _overrides.SetTexture(mainTexture, batch.Texture);
      else
        _overrides.Clear();
      _device.Use(batch.Material ? *batch.Material : image, &_overrides, {}, ShaderLibrary::MissingImage);
      if (batch.Clip) {
        // Rounds outwards so that partly covered pixels are kept: 10.4 to 20.2 becomes origin 10
        // and size 11. An inverted rectangle gets size 0, since glScissor rejects negative sizes.
        Vector2 origin = glm::floor(batch.Clip->Min()),
                size = glm::max(glm::ceil(batch.Clip->Max()) - origin, Vector2(0));
        glEnable(GL_SCISSOR_TEST);
        glScissor(static_cast<int>(origin.x), static_cast<int>(origin.y), static_cast<int>(size.x),
                  static_cast<int>(size.y));
      } else {
        glDisable(GL_SCISSOR_TEST);
      }
      // With an index buffer bound, the pointer is a byte offset: first index 6 means byte 24.
      glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.IndexCount), GL_UNSIGNED_INT,
                     reinterpret_cast<const void*>(size_t(batch.FirstIndex) * sizeof(uint32_t)));
      _device.CountDraw(batch.IndexCount / 3);
    }
  }
  // The last batch may have left clipping on, which would also cut off later draws and clears.
  glDisable(GL_SCISSOR_TEST);
}

void OverlayPainter::Upload(Buffers& buffers, const OverlayMesh& mesh) {
  buffers.Revision = mesh.Revision;
  if (!buffers.VertexArray) {
    buffers.VertexArray = DeviceObject(_device.Lifetime, DeviceObject::Kind::VertexArray);
    buffers.Vertices = DeviceObject(_device.Lifetime, DeviceObject::Kind::Buffer);
    buffers.Indices = DeviceObject(_device.Lifetime, DeviceObject::Kind::Buffer);
  }
  // The vertex array records the index buffer binding and the attribute pointers, so it must be
  // bound before both. Paint then needs to bind only the vertex array.
  glBindVertexArray(buffers.VertexArray.Id());
  glBindBuffer(GL_ARRAY_BUFFER, buffers.Vertices.Id());
  glBufferData(GL_ARRAY_BUFFER, mesh.Vertices.size() * sizeof(OverlayVertex), mesh.Vertices.data(), GL_DYNAMIC_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.Indices.Id());
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, mesh.Indices.size() * sizeof(uint32_t), mesh.Indices.data(), GL_DYNAMIC_DRAW);

  auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
  constexpr int size = sizeof(OverlayVertex);
  for (int attribute : {0, 2, 3, 6}) glEnableVertexAttribArray(attribute);
  glVertexAttribPointer(0, 2, GL_FLOAT, false, size, at(offsetof(OverlayVertex, Position)));
  glVertexAttribPointer(2, 2, GL_FLOAT, false, size, at(offsetof(OverlayVertex, Uv)));
  // Normalized: a byte of 255 reaches the shader as 1.0.
  glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, true, size, at(offsetof(OverlayVertex, Color)));
  glVertexAttribPointer(6, 2, GL_FLOAT, false, size, at(offsetof(OverlayVertex, ElementUv)));
}

}  // namespace Engine
