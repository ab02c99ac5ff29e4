#pragma once
#include "engine/ui/graphics/Graphic.h"
#include "ui/builder/WidgetBase.h"

namespace Features::UI {

/// A fan of three triangles: solid at the pivot, fading out towards four points of its rim. No scene uses it.
class UIMesh : public Graphic {
public:
  // Fractions of the element's size, relative to the pivot; z is ignored.
  Vector3 Pos1{0}, Pos2{0}, Pos3{0}, Pos4{0};

  RECORD(Tint, CatchesPointers, _material, Pos1, Pos2, Pos3, Pos4)

protected:
  void Build(VertexBuilder& triangles, const Rect& area) override;
};

/// Darkens or colours the edges of the screen. No scene uses it.
class VignetteWidget : public UIBuilder::WidgetBase {
public:
  const Engine::Color& Color() const { return _color; }
  void SetColor(const Engine::Color& color);

  RECORD(_meshes)

protected:
  void Created() override;

private:
  std::vector<Handle<UIMesh>> _meshes;  // all of them share one material
  std::shared_ptr<Material> _material;
  Engine::Color _color;
};

}  // namespace Features::UI
