#pragma once
#include "engine/scene/Optional.h"
#include "engine/ui/graphics/Graphic.h"

namespace Features::UI {

/// A graphic that is rebuilt whenever one of its values has changed. No window of the game uses a chart.
class Chart : public Graphic {
protected:
  /// A hash of all values that the mesh depends on, besides tint and rectangle.
  virtual uint64_t HashValues() const = 0;
  virtual void BuildChart(VertexBuilder& triangles, const Rect& area) = 0;

private:
  void Build(VertexBuilder& triangles, const Rect& area) final;
  bool HasChanged() const final { return HashValues() != _builtHash; }

  uint64_t _builtHash = 0;
};

/// The frame of a chart with one axis for each stat: a polygon with rings and spokes.
class UIStats : public Chart {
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
  uint64_t HashValues() const override;
  void BuildChart(VertexBuilder& triangles, const Rect& area) override;

private:
  float _startAngle = 90;
  Optional<const TextureData*> _texture;
};

/// The chart's filled polygon: each vertex's distance from the centre shows its stat.
class UIStatsFill : public Chart {
public:
  int Cegments = 5;
  std::vector<float> CegmentsFill;  // a share of the radius for each vertex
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
  uint64_t HashValues() const override;
  void BuildChart(VertexBuilder& triangles, const Rect& area) override;

private:
  float _startAngle = 90;
};

/// A polyline, with points relative to the pivot.
class UILineRenderer : public Chart {
public:
  std::vector<Vector2> Points;

  RECORD(Tint, CatchesPointers, _material, Points)

protected:
  uint64_t HashValues() const override;
  void BuildChart(VertexBuilder& triangles, const Rect& area) override;
};

}  // namespace Features::UI
