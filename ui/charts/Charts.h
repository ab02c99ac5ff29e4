#pragma once
#include "engine/scene/Optional.h"
#include "engine/ui/graphics/Graphic.h"

namespace Features::UI {

/// The frame of a chart with one axis for each stat: a polygon with rings and spokes.
class UIStats : public Graphic {
public:
  int Cegments = 5;
  Color OutlineColor;
  float OutlineThickness = 2;
  int LinesCount = 0;  // rings, with the outline
  Color LinesColor;
  float LinesThickness = 1;
  Color CenterLinesColor;
  float CenterLinesThickness = 1;

  RECORD(Tint, CatchesPointers, _material, _startAngle, Cegments, OutlineColor, OutlineThickness, LinesCount,
         LinesColor, LinesThickness, CenterLinesColor, CenterLinesThickness, _texture)

protected:
  void Build(VertexBuilder& triangles, const Rect& area) override;

private:
  float _startAngle = 90;
  Optional<const TextureData*> _texture;
};

/// What fills it: each corner lies as far out as its stat is high.
class UIStatsFill : public Graphic {
public:
  int Cegments = 5;
  std::vector<float> CegmentsFill;  // a share of the radius for each corner
  bool ConsiderCegmentsFillInUv = false;
  Color OutlineColor;
  float OutlineThickness = 2;
  bool AddPoints = false;
  Color PointsColor;
  float PointsRadius = 4;
  int PointsSegments = 12;

  RECORD(Tint, CatchesPointers, _material, _startAngle, Cegments, CegmentsFill, ConsiderCegmentsFillInUv, OutlineColor,
         OutlineThickness, AddPoints, PointsColor, PointsRadius, PointsSegments)

protected:
  void Build(VertexBuilder& triangles, const Rect& area) override;
  bool HasChanged() const override { return CegmentsFill != _built; }

private:
  float _startAngle = 90;
  std::vector<float> _built;
};

/// A line from point to point, as seen from the pivot.
class UILineRenderer : public Graphic {
public:
  std::vector<Vector2> Points;

  RECORD(Tint, CatchesPointers, _material, Points)

protected:
  void Build(VertexBuilder& triangles, const Rect& area) override;
  bool HasChanged() const override { return Points != _built; }

private:
  std::vector<Vector2> _built;
};

}  // namespace Features::UI
