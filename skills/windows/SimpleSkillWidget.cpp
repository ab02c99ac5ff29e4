/*
 * Shows a skill's picture in the frame of its type, and adjusts its colours.
 */
#include "skills/windows/SimpleSkillWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Player::Skills::Views {

DESCRIBE(SimpleSkillWidget)

void SimpleSkillWidget::Show(const Sprite* picture, SkillType type) {
  _activeRoot->SetActive(type == SkillType::Active);
  _passiveRoot->SetActive(type == SkillType::Passive);
  // Both icons get the picture, though one root at most is visible. A null picture hides the icons
  // but not the root, so the empty frame stays.
  for (const Handle<Image>& icon : {_activeIcon, _passiveIcon}) {
    icon->Picture = picture;
    icon->GetObject().SetActive(picture != nullptr);
  }
}

void SimpleSkillWidget::SetLook(bool isGrey, float brightness) {
  static const PropertyId grayscale("_Grayscale");
  for (const Handle<Image>& icon : {_activeIcon, _passiveIcon}) {
    icon->OwnMaterial()->SetFloat(grayscale, isGrey ? 1 : 0);
    // Alpha stays 1, so low brightness darkens the icon without making it transparent.
    icon->Tint = Color{brightness, brightness, brightness, 1};
  }
}

}  // namespace Features::Player::Skills::Views
