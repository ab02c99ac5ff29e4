#pragma once
#include "engine/ui/controls/DropDown.h"
#include "items/ItemsService.h"

namespace Features::Mercenaries {

/// Chooses one rarity, or all. Each is written in its colour, and an arrow turns over while the list is open.
class RarityDropdown : public DropDown {
public:
  void Setup(const Items::ItemsService& itemsService, const std::string& allName);

  /// None: all are wanted.
  std::optional<Items::Rarity> Filter() const { return _rarities.at(size_t(Value())).Rarity; }

  RECORD(Interactable, Target, Looks, Caption, List, Item, FadeTime, _arrow)

protected:
  SceneObject& CreateItem(const RectTransform& item) override;
  void DestroyItem(SceneObject& item) override;
  void Update() override;

private:
  struct Option {
    std::optional<Items::Rarity> Rarity;
    Engine::Color Color;
  };

  Handle<Transform> _arrow;
  std::vector<Option> _rarities{{{}, {1, 1, 1, 1}}};
  size_t _itemsCount = 0;  // in the open list
};

}  // namespace Features::Mercenaries
