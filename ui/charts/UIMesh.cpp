/*
 * Builds a fan that fades from Tint to transparent, and recolours a set of such fans through one
 * property of their shared material.
 */
#include "ui/charts/UIMesh.h"

#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"

namespace Features::UI {

DESCRIBE(UIMesh)
DESCRIBE(VignetteWidget)

void UIMesh::Build(VertexBuilder& triangles, const Rect&) {
  triangles.SetPicture({});
  uint32_t middle = triangles.AddVertex(Vector2(0), Tint);
  Vector2 size = GetRect().SizeDelta();
  for (const Vector3& rim : {Pos1, Pos2, Pos3, Pos4}) triangles.AddVertex(Vector2(rim) * size, {0, 0, 0, 0});
  // The triangles are (0,1,2), (0,2,3) and (0,3,4), counted from the middle; the side between Pos4
  // and Pos1 stays open.
  for (uint32_t i = 1; i < 4; i++) triangles.AddTriangle(middle, middle + i, middle + i + 1);
}

void VignetteWidget::Created() {
  _material = _meshes.at(0)->OwnMaterial();
  for (const Handle<UIMesh>& mesh : _meshes) {
    mesh->Tint = {};
    mesh->SetMaterial(_material);
  }
}

void VignetteWidget::SetColor(const Engine::Color& color) {
  _material->SetColor(PropertyId("_Color"), color);
  _color = color;
}

}  // namespace Features::UI
