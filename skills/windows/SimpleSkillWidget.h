#pragma once
#include "engine/ui/graphics/Image.h"
#include "shared/data/configs/SkillsConfigs.h"

namespace Features::Player::Skills::Views {

using Network::Shared::Configs::Skills::SkillType;

/// A skill's icon, shaped by its type: square for active skills, round for passive ones.
class SimpleSkillWidget : public Component {
public:
  /// A null sprite shows an empty slot of that type.
  void Show(const Sprite* picture, SkillType type);
  /// Sets greyscale and brightness (1 is normal).
  void SetLook(bool isGrey, float brightness);

  RECORD(_activeIcon, _activeRoot, _passiveIcon, _passiveRoot)

private:
  Handle<Image> _activeIcon;
  Handle<SceneObject> _activeRoot;
  Handle<Image> _passiveIcon;
  Handle<SceneObject> _passiveRoot;
};

}  // namespace Features::Player::Skills::Views
