/*
 * Lays out a label's text and turns its glyphs into rectangles that show images from the shared
 * glyph atlas. The work is cached in stages: Shape reads the text when LabelLook differs, Layout
 * breaks lines when the width differs, and Build places glyphs when the paint differs. The shape
 * revision links them, so a text that was already shaped for measuring still counts as changed
 * when it is drawn.
 */
#include "engine/ui/graphics/TextLabel.h"

#include "engine/base/Log.h"
#include "engine/render/MaterialField.h"
#include "engine/render/text/GlyphAtlas.h"
#include "engine/scene/PartField.h"
#include "engine/ui/Canvas.h"

namespace Engine {

DESCRIBE(TextLabel)

namespace {

const Font*& DefaultFont() {
  static const Font* font = nullptr;
  return font;
}

constexpr float StrikeHeight = 0.28f;  // above the base line, as a fraction of the font size
constexpr float StrikeWidth = 0.07f;

}  // namespace

void TextLabel::SetDefaultFont(const Engine::Font* font) { DefaultFont() = font; }

// Glyphs are rasterized at their size on the screen. A label that is scaled up for a moment grows in steps, so that an
// animation does not rasterize every glyph again in each frame.
float TextLabel::PixelsPerUnit() const {
  float canvas = Canvas::ScaleFactor();
  float own = GetTransform().Scale().x / canvas;
  // Rounds up to the next power of the square root of two: an own scale of 1.2 rasterizes at 1.41
  // times the canvas scale, and 1.5 at 2 times. Smaller labels keep the canvas scale.
  return own > 1.01f ? canvas * std::exp2(std::ceil(std::log2(own) * 2) / 2) : canvas;
}

TextLabel::Paint TextLabel::CurrentPaint() const {
  return {_shapeRevision, Align, Outline, OutlineTint, PixelsPerUnit(), GlyphAtlas::Shared().Generation()};
}

bool TextLabel::HasChanged() const { return _shaped != *this || _painted != CurrentPaint(); }

void TextLabel::Shape() {
  // Without the flag, a label with default fields would equal the initial _shaped and be skipped.
  if (_isShaped && _shaped == *this) return;
  _isShaped = true;
  _shaped = *this;
  _shapeRevision++;
  // Matches no real width, so the next Layout call breaks the new text into lines.
  _width = -1;
  const Engine::Font* font = Font ? Font.Value() : DefaultFont();
  TextFormat format{Style, Size, {}};
  if (font)
    _layout.SetText(Tags ? ReadTags(Text, format) : WithoutTags(Text, format), *font);
  else
    Log::WarnOnce("label without font", "there is no font for the labels");
}

const TextLayout& TextLabel::Layout(float width) {
  Shape();
  if (!Wrap) width = std::numeric_limits<float>::infinity();
  if (_width != width) _layout.Break(width);
  _width = width;
  return _layout;
}

Vector2 TextLabel::PreferredSize(float width) { return Layout(width).Size(); }

float TextLabel::PreferredLength(int axis) {
  // The height depends on the line breaks and so on the current width, which must be settled
  // first.
  if (axis == 1) return PreferredSize(GetRect().Size().x).y;
  Shape();
  return _layout.NaturalWidth();
}

void TextLabel::AddLayoutInputs(Fingerprint& inputs) {
  Shape();
  inputs.Add(_shapeRevision);
}

Vector2 TextLabel::LineStart(size_t line) {
  Rect area = GetRect().Area();
  const TextLayout& layout = Layout(area.Size.x);
  const TextLine& placed = layout.Lines().at(line);
  Vector2 spare = (area.Size - Vector2(placed.Width, layout.Size().y)) * ToShares(Align);
  return {area.Min().x + spare.x, area.Max().y - spare.y - placed.BaseLine};
}

void TextLabel::Build(VertexBuilder& triangles, const Rect& area) {
  const TextLayout& layout = Layout(area.Size.x);
  // Taken after Layout, which may raise the shape revision, and before BuildLine, which reads the
  // scale from it.
  _painted = CurrentPaint();
  // The outlines of all lines go first, so that none covers a neighbouring glyph.
  for (bool outline : {true, false}) {
    if (outline && Outline <= 0) continue;
    for (size_t line = 0; line < layout.Lines().size(); line++) BuildLine(triangles, line, outline);
  }
}

void TextLabel::BuildLine(VertexBuilder& triangles, size_t number, bool outline) {
  GlyphAtlas& atlas = GlyphAtlas::Shared();
  const TextLine& line = _layout.Lines()[number];
  float scale = _painted.Scale;
  Vector2 pen = LineStart(number) * scale;  // in pixels, as everything here
  pen.y = std::round(pen.y);
  for (size_t i = line.First; i < line.End; i++) {
    const PlacedGlyph& glyph = _layout.Glyphs()[i];
    const TextFormat& format = _layout.Content().Spans[glyph.Span].Format;
    Color tint = outline ? OutlineTint : format.Tint.value_or(Tint);
    if (outline || format.Tint) tint.A *= Tint.A;
    // The outline also lies behind the glyphs: it fades faster than they do, or they would turn dark instead.
    if (outline) tint.A *= Tint.A;
    if (glyph.Face) {
      // Glyphs are snapped to quarter pixels horizontally and to whole pixels vertically.
      Vector2 place = pen + glyph.Position * scale;
      // With four phases, 10.3 becomes 41 quarters: pixel 10, phase 1. The floor keeps the phase
      // from turning negative left of the pivot: -0.3 gives pixel -1, phase 3.
      float quarters = std::round(place.x * FontFace::Phases);
      float left = std::floor(quarters / FontFace::Phases);
      GlyphStyle painted{format.Size * scale, outline ? Outline * scale : 0,
                         static_cast<uint8_t>(quarters - left * FontFace::Phases),
                         Has(format.Style, FontStyle::Italic)};
      const GlyphImage& image = atlas.Find(*glyph.Face, glyph.Glyph, painted);
      if (image.Page >= 0) {
        triangles.SetPicture(atlas.Page(image.Page));
        Vector2 corner = Vector2(left, std::round(place.y)) + image.Offset;
        triangles.AddRect({corner / scale, image.Size / scale}, image.Area, tint);
      }
    }
    float advance = glyph.Advance * scale;
    // Drawn glyph by glyph over the advance, so the pieces join up and also cross glyphs that have
    // no image.
    if (Has(format.Style, FontStyle::Strikethrough) && !outline) {
      const GlyphImage& blank = atlas.Blank();
      triangles.SetPicture(atlas.Page(blank.Page));
      float height = std::max(std::round(format.Size * StrikeWidth * scale), 1.0f);
      Vector2 corner(pen.x, pen.y + std::round(format.Size * StrikeHeight * scale));
      triangles.AddRect({corner / scale, Vector2(advance, height) / scale}, blank.Area, tint);
    }
    pen.x += advance;
  }
}

}  // namespace Engine
