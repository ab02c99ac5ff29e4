#include "units/feedback/DamageTextEffect.h"

#include "engine/scene/PartField.h"

namespace Features::Player {

DESCRIBE(DamageTextEffect)

void DamageTextEffect::SetText(std::string text, const Color& color) {
  _text->Text = std::move(text);
  _text->Tint = color;
}

}  // namespace Features::Player
