#pragma once
#include "engine/ui/graphics/Image.h"
#include "shared/data/configs/SkillsConfigs.h"

namespace Features::Player::Skills::Views {

using Network::Shared::Configs::Skills::SkillType;

/// The picture of a skill in the shape of its type: what the hero casts is square, what he has for good is round.
class SimpleSkillWidget : public Component {
public:
  /// None: an empty place for such a skill.
  void Show(const Sprite* picture, SkillType type);
  /// Takes the colours away, and a share of the light.
  void SetLook(bool isGrey, float brightness);

  RECORD(_activeIcon, _activeRoot, _passiveIcon, _passiveRoot)

private:
  Handle<Image> _activeIcon;
  Handle<SceneObject> _activeRoot;
  Handle<Image> _passiveIcon;
  Handle<SceneObject> _passiveRoot;
};

}  // namespace Features::Player::Skills::Views
