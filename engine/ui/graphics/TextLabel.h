#pragma once
#include "engine/render/text/TextLayout.h"
#include "engine/ui/Alignment.h"
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

struct LabelLook {
  std::string Text;
  /// None: the font that the program gives to all labels.
  const Engine::Font* Font = nullptr;
  float Size = 32;
  FontStyle Style = FontStyle::Normal;
  /// Breaks lines at the edge of the rectangle.
  bool Wrap = true;
  /// Off for names that players choose: their tags are shown as written.
  bool Tags = true;
  float LineSpacing = 1;
  bool operator==(const LabelLook&) const = default;
};

/// Writes a text in its rectangle. See ReadTags for the tags that it may contain.
class TextLabel : public Graphic, public LabelLook {
public:
  Alignment Align = Alignment::Center;
  /// The width of a dark or light rim round the letters.
  float Outline = 0;
  Color OutlineTint{0, 0, 0, 1};

  /// The size of the text. Without a width, lines break only where the text says so.
  Vector2 PreferredSize(float width = std::numeric_limits<float>::infinity());

  /// The text as it is set now, for those who put marks or a cursor into it.
  const TextLayout& Layout();
  /// Where a line of the text begins on its base line, seen from the pivot.
  Vector2 LineStart(size_t line);

  /// The font of every label that names none.
  static void SetDefaultFont(const Engine::Font* font);

  RECORD(Tint, CatchesPointers, Shader, Text, Font, Size, Style, Wrap, Tags, LineSpacing, Align, Outline, OutlineTint)

protected:
  void Build(VertexBuilder& triangles, const Rect& area) override;
  bool HasChanged() const override;

private:
  struct Paint {
    Alignment Align;
    float Outline;
    Color OutlineTint;
    int Glyphs;
    bool operator==(const Paint&) const = default;
  };
  Paint CurrentPaint() const;
  void Shape();

  LabelLook _shaped;
  TextLayout _layout;
  float _width = -1;
  Paint _shown{};
};

}  // namespace Engine
