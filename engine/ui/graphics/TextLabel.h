#pragma once
#include "engine/render/text/TextLayout.h"
#include "engine/ui/Alignment.h"
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

struct LabelLook {
  std::string Text;
  /// None: the font that the program gives to all labels.
  Optional<const Engine::Font*> Font;
  float Size = 32;
  FontStyle Style = FontStyle::Normal;
  /// Breaks lines at the edge of the rectangle.
  bool Wrap = true;
  /// Off for names that players choose: their tags are shown as written.
  bool Tags = true;
  bool operator==(const LabelLook&) const = default;
};

/// Writes a text in its rectangle. See ReadTags for the tags that it may contain.
class TextLabel : public Graphic, public LabelLook {
public:
  Alignment Align = Alignment::Center;
  /// The width of the outline around the glyphs.
  float Outline = 0;
  Color OutlineTint{0, 0, 0, 1};

  /// The size of the text. Without a width, lines break only where the text says so.
  Vector2 PreferredSize(float width = std::numeric_limits<float>::infinity());

  /// The text laid out for a width, for code that places marks or a cursor in it.
  const TextLayout& Layout(float width);
  /// Where a line of the text begins on its base line, relative to the pivot.
  Vector2 LineStart(size_t line);

  /// The font of every label that names none.
  static void SetDefaultFont(const Engine::Font* font);

  RECORD(Tint, CatchesPointers, _material, Text, Font, Size, Style, Wrap, Tags, Align, Outline, OutlineTint)

  float PreferredLength(int axis) override;
  void AddLayoutInputs(Fingerprint& inputs) override;
  bool IsSharp() const override { return true; }

protected:
  void Build(VertexBuilder& triangles, const Rect& area) override;
  bool HasChanged() const override;

private:
  /// What the built triangles depend on. The text is represented by its revision: other code may have it shaped before
  /// it is drawn.
  struct Paint {
    uint64_t Shape;
    Alignment Align;
    float Outline;
    Color OutlineTint;
    float Scale;
    int AtlasGeneration;
    bool operator==(const Paint&) const = default;
  };
  Paint CurrentPaint() const;
  float PixelsPerUnit() const;
  void Shape();
  void BuildLine(VertexBuilder& triangles, size_t number, bool outline);

  LabelLook _shaped;
  bool _isShaped = false;
  uint64_t _shapeRevision = 0;
  TextLayout _layout;
  float _width = -1;
  Paint _painted{};
};

}  // namespace Engine
