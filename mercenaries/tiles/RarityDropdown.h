#pragma once
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/graphics/Image.h"
#include "items/ItemsService.h"

namespace Features::Mercenaries {

/// Chooses one rarity, or all. Each is written in its colour, and an arrow turns over while the list is open. Behind
/// the list the screen is darker.
class RarityDropdown : public DropDown {
public:
  void Setup(const Items::ItemsService& itemsService, const std::string& allName);

  /// Empty when all rarities are selected.
  std::optional<Items::Rarity> Filter() const { return _rarities.at(size_t(Value())).Rarity; }

  RECORD(Interactable, Target, Looks, Caption, List, Item, FadeTime, _arrow)

protected:
  void Disabled() override;
  SceneObject& CreateBlocker(Canvas& canvas) override;
  /// The blocker is destroyed later, when it has faded out.
  void DestroyBlocker(SceneObject&) override {}
  SceneObject& CreateItem(const RectTransform& item) override;
  void DestroyItem(SceneObject& item) override;
  void Update() override;

private:
  struct Option {
    std::optional<Items::Rarity> Rarity;
    Engine::Color Color;
  };

  void FadeBlocker();

  Handle<Transform> _arrow;
  Handle<Image> _blocker;
  std::vector<Option> _rarities{{{}, {1, 1, 1, 1}}};
  size_t _itemsCount = 0;  // in the open list
};

}  // namespace Features::Mercenaries
