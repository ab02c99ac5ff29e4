/*
 * Edits one line of UTF-8 text at a cursor that is kept as a byte offset. Being the current
 * control switches writing on, and only then are keystrokes read. Typed changes pass the limits in
 * Change, while SetValue goes straight to Take, which stores the text, shows it and raises the
 * event. The cursor mark is placed anew while writing, from the label's own layout.
 */
#include "engine/ui/controls/TextField.h"

#include "engine/input/Keys.h"
#include "engine/render/text/Utf8.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Engine {

DESCRIBE(TextField)

namespace {

constexpr float CursorWidth = 3;
constexpr float BlinkTime = 0.5f;

size_t CountLetters(std::string_view text) {
  size_t count = 0;
  // Advances by whole code points, so a letter of several bytes counts once.
  for (size_t at = 0; at < text.size(); count++) NextCodePoint(text, at);
  return count;
}

// Also accepts the beginning of a number: "-" or "1.".
bool IsNumber(std::string_view text, bool decimal) {
  // The empty text passes as well, so the field can be cleared. With decimals "-1.5" passes,
  // "1.2.3" does not.
  if (text.starts_with('-')) text.remove_prefix(1);
  size_t points = 0;
  for (char letter : text) {
    if (letter == '.' && decimal)
      points++;
    else if (letter < '0' || letter > '9')
      return false;
  }
  return points <= 1;
}

}  // namespace

void TextField::Created() {
  Selectable::Created();
  _cursor = _value.size();
  ShowValue();
}

// Neither the length limit nor the kind of content is checked here.
void TextField::SetValue(std::string value) {
  size_t end = value.size();
  if (value != _value) Take(std::move(value), end);
}

void TextField::OnPointerDown(const PointerEvent& event) {
  Selectable::OnPointerDown(event);
  RectTransform& area = Label->GetRect();
  // The layout measures from the start of the line, the finger from the label's pivot.
  float offset = area.ScreenToLocal(event.Position).x - Label->LineStart(0).x;
  _cursor = Label->Layout(area.Size().x).ByteAt(offset);
  _lastChange = Clock::RealTime();
}

void TextField::Update() {
  bool isCurrent = Current() == this && IsInteractable();
  // Acts only on a change, so that each BeginWriting is followed by one EndWriting before the
  // next.
  if (isCurrent != _isWriting) SetWriting(isCurrent);
  if (_isWriting) TakeKeys();
  ShowCursor();
}

void TextField::Disabled() {
  Selectable::Disabled();
  // Gives the keyboard back at once, without waiting for Update to notice.
  if (_isWriting) SetWriting(false);
  ShowCursor();
}

void TextField::SetWriting(bool isWriting) {
  _isWriting = isWriting;
  isWriting ? Keys::BeginWriting() : Keys::EndWriting();
  _lastChange = Clock::RealTime();
}

void TextField::TakeKeys() {
  for (const Keystroke& stroke : Keys::Keystrokes()) {
    // Gives up the focus and drops the remaining keystrokes of this frame. Writing itself ends at
    // the next Update.
    if (stroke.Which == Key::Enter || stroke.Which == Key::Escape) return LeaveCurrent(nullptr);
    stroke.Letters.empty() ? Edit(stroke.Which) : Insert(stroke.Letters);
  }
}

void TextField::Insert(std::string_view written) {
  std::string letters;
  // Removes control characters such as line breaks. Without the cast, bytes of letters beyond
  // ASCII could be negative and would be lost.
  std::ranges::copy_if(written, std::back_inserter(letters), [](char c) { return uint8_t(c) >= ' '; });
  if (!letters.empty()) Change(_value.substr(0, _cursor) + letters + _value.substr(_cursor), _cursor + letters.size());
}

void TextField::Edit(Key key) {
  size_t before = PreviousCodePoint(_value, _cursor);
  size_t after = _cursor;
  // At the end of the text there is nothing to step over, so Delete changes nothing there.
  if (after < _value.size()) NextCodePoint(_value, after);
  size_t cursor = _cursor;
  if (key == Key::Backspace) return Change(_value.substr(0, before) + _value.substr(_cursor), before);
  if (key == Key::Delete) return Change(_value.substr(0, _cursor) + _value.substr(after), _cursor);
  if (key == Key::Left) _cursor = before;
  if (key == Key::Right) _cursor = after;
  if (key == Key::Home) _cursor = 0;
  if (key == Key::End) _cursor = _value.size();
  if (cursor != _cursor) _lastChange = Clock::RealTime();
}

void TextField::Change(std::string value, size_t cursor) {
  if (value == _value) return;
  // Only growth is checked, so a text that SetValue made too long can still be shortened.
  if (MaxLength > 0 && value.size() > _value.size() && CountLetters(value) > static_cast<size_t>(MaxLength)) return;
  if (Content != TextContent::Any && !IsNumber(value, Content == TextContent::Decimal)) return;
  Take(std::move(value), cursor);
}

void TextField::Take(std::string value, size_t cursor) {
  // Text and cursor are both set before the event, so a listener finds them matching.
  _value = std::move(value);
  _cursor = cursor;
  _lastChange = Clock::RealTime();
  ShowValue();
  ValueChanged.RaiseGuarded("change of a text", _value);
}

void TextField::ShowValue() {
  if (Label) {
    Label->Text = _value;
    Label->Tags = false;
    Label->Wrap = false;
  }
  if (Hint) Hint->SetEnabled(_value.empty());
}

void TextField::ShowCursor() {
  if (!Label) return;
  if (!_cursorMark) {
    // The mark is made when the field is first written in.
    if (!_isWriting) return;
    _cursorMark = SceneObject::Make("Cursor", &Label->GetTransform()).Add<Image>();
    // Otherwise the mark could take presses meant for the field.
    _cursorMark->CatchesPointers = false;
    _cursorMark->GetRect().SetAnchors(Vector2(0.5f), Vector2(0.5f));
  }
  // Counts from the last change, so the mark stays visible during typing. After 0.7 s it is
  // hidden, after 1.2 s shown again.
  float shown = std::fmod(Clock::RealTime() - _lastChange, 2 * BlinkTime);
  _cursorMark->SetEnabled(_isWriting && shown < BlinkTime);
  if (!_isWriting) return;

  // A text that is longer than the field moves left until the cursor is in sight.
  RectTransform& area = Label->GetRect();
  float offset = Label->Layout(area.Size().x).OffsetOf(_cursor);
  Vector2 start = Label->LineStart(0);
  // If the area ends at 100 and the text starts at -100, an offset of 230 puts the cursor's right
  // edge at 133. So 33 are hidden and the label moves to -33; with nothing hidden it returns to 0.
  float hidden = start.x + offset + CursorWidth - area.Area().Max().x;
  area.SetAnchoredPosition({std::min(-hidden, 0.0f), area.AnchoredPosition().y});
  _cursorMark->Tint = Label->Tint;
  _cursorMark->GetRect().SetSize({CursorWidth, Label->Size * 1.1f});
  // The mark is a child of the label, so it moves along with the shifted text.
  _cursorMark->GetTransform().SetLocalPosition({start.x + offset + CursorWidth / 2, start.y + Label->Size * 0.35f, 0});
}

}  // namespace Engine
