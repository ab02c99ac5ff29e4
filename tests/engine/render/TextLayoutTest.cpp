/*
 * Checks how tagged text becomes spans of one look, how TextLayout breaks it into lines and maps
 * pointer offsets to bytes, and how UTF-8 is stepped through. Spans, clusters and letters are all
 * addressed by byte offset, so Cyrillic letters count as two. Helpers turn spans and lines back
 * into strings that can be compared with literals.
 */
#include "engine/render/text/TextLayout.h"

#include <gtest/gtest.h>

#include "engine/assets/AssetFiles.h"
#include "engine/render/text/Utf8.h"

namespace Engine {
namespace {

const Font& TheFont() {
  // The font is read on the first call and shared by the later ones. Its path is relative, so the
  // tests must run from the folder that holds build/assets.
  static const std::unique_ptr<Font> font = Font::Read(AssetFiles({"build/assets"}), "Fonts/Main");
  return *font;
}

// The text with each change of look marked: style as a number, size, and * for a colour.
std::string Marked(const RichText& text) {
  std::string marked;
  // A span stores only its end, so its start is the end of the one before. For "a<b>b" the plain
  // text is "ab" with ends 1 and 2.
  size_t begin = 0;
  for (const RichText::Span& span : text.Spans) {
    marked += fmt::format("[{}/{}{}]", int(span.Format.Style), span.Format.Size, span.Format.Tint ? "*" : "");
    marked += text.Plain.substr(begin, span.End - begin);
    begin = span.End;
  }
  return marked;
}

std::vector<std::string> LinesOf(std::string_view text, float width) {
  TextLayout layout;
  layout.SetText(WithoutTags(text, {.Size = 20}), TheFont());
  layout.Break(width);
  auto byteAt = [&](size_t glyph) {
    // A line's End may be one past the last glyph, which has no cluster to ask; the end of the
    // text takes its place.
    return glyph < layout.Glyphs().size() ? layout.Glyphs()[glyph].Cluster : text.size();
  };
  std::vector<std::string> lines;
  for (const TextLine& line : layout.Lines())
    lines.emplace_back(text.substr(byteAt(line.First), byteAt(line.End) - byteAt(line.First)));
  return lines;
}

TEST(RichTextTest, ReadsKnownTagsAndShowsTheRestAsWritten) {
  // Tags may close out of order: in the third case </b> ends the bold and the colour runs on. A
  // percentage is taken of the base size, so 50% of 20 gives 10, and an unclosed tag holds to the
  // end. Unknown tags and bad values stay in the text.
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"plain", "[0/20]plain"},
      {"a<b>b<i>c</i></b>d", "[0/20]a[1/20]b[3/20]c[0/20]d"},
      {"<b>a<color=red>b</b>c</color>d", "[1/20]a[1/20*]b[0/20*]c[0/20]d"},
      {"<size=50%>a</size><size=32>b", "[0/10]a[0/32]b"},
      {"<color=#12>x</color> 1<2 <u>y</u> <b", "[0/20]<color=#12>x</color> 1<2 <u>y</u> <b"},
      {"<size=-4>a<size=nan>b", "[0/20]<size=-4>a<size=nan>b"},
      {"</b>a", "[0/20]</b>a"},
      {"", "[0/20]"},
  };
  for (auto& [text, expected] : cases) EXPECT_EQ(Marked(ReadTags(text, {.Size = 20})), expected);
  EXPECT_EQ(Marked(WithoutTags("<b>Bo</b>", {.Size = 20})), "[0/20]<b>Bo</b>");
}

TEST(TextLayoutTest, BreaksAtSpacesAndInsideWordsThatAreTooWide) {
  using Lines = std::vector<std::string>;
  EXPECT_EQ(LinesOf("one two three", 1000), Lines{"one two three"});
  // The space at a break stays with the line it ends, so the lines joined together give the text
  // again.
  EXPECT_EQ(LinesOf("one two three", 90), (Lines{"one two ", "three"}));
  // A line break belongs to the line it closes, and one at the very end opens another, empty line.
  EXPECT_EQ(LinesOf("one\n\ntwo\n", 90), (Lines{"one\n", "\n", "two\n", ""}));
  EXPECT_EQ(LinesOf("ЩЩЩ", 25), (Lines{"Щ", "Щ", "Щ"}));
  EXPECT_EQ(LinesOf("", 25), Lines{""});
}

TEST(TextLayoutTest, FitsTheWidthItMeasured) {
  TextLayout layout;
  layout.SetText(ReadTags("Wolves <b>and</b> <size=150%>Волки</size>", {.Size = 17.3f}), TheFont());
  float width = layout.NaturalWidth();
  layout.Break(width);
  EXPECT_EQ(layout.Lines().size(), 1u);
  // One unit less must wrap, which shows that the measured width has no slack to hide a wrong sum.
  layout.Break(width - 1);
  EXPECT_EQ(layout.Lines().size(), 2u);
}

TEST(TextLayoutTest, FindsTheLetterUnderAPointer) {
  TextLayout layout;
  layout.SetText(WithoutTags("аб c", {.Size = 20}), TheFont());
  // The two Cyrillic letters take bytes 0-1 and 2-3, the space 4 and the c 5; 6 is the end of the
  // text. Only these starts can come back unchanged.
  for (size_t byte : {0, 2, 4, 5, 6}) EXPECT_EQ(layout.ByteAt(layout.OffsetOf(byte)), byte);
  EXPECT_EQ(layout.ByteAt(-5), 0u);
  EXPECT_EQ(layout.ByteAt(500), 6u);
}

TEST(Utf8Test, StepsOverBrokenBytesOneByOne) {
  // After three whole letters come a lead byte without its follower and a surrogate, which UTF-8
  // forbids. Each bad byte counts as one U+FFFD, so the starts are 0, 1, 3, 7, 8, 9, 10 and 11.
  std::string_view text = "a\xD0\xAF\xF0\x9F\x90\xBA\xD0 \xED\xA0\x80";
  std::vector<size_t> forward;
  std::u32string letters;
  for (size_t at = 0; at < text.size();) {
    forward.push_back(at);
    letters += NextCodePoint(text, at);
  }
  EXPECT_TRUE(letters == U"aЯ🐺\xFFFD \xFFFD\xFFFD\xFFFD");
  std::vector<size_t> backward;
  // Stepping back from the end must stop at the same starts, 0 included, or a cursor would land in
  // different places by direction.
  for (size_t at = text.size(); at > 0;) backward.push_back(at = PreviousCodePoint(text, at));
  std::reverse(backward.begin(), backward.end());
  EXPECT_EQ(backward, forward);
}

}  // namespace
}  // namespace Engine
