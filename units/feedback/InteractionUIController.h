#pragma once
#include "units/feedback/ChangeStatTextController.h"
#include "units/feedback/InteractableText.h"
#include "units/hero/HeroInteractions.h"
#include "units/hero/UIJoystick.h"

namespace Features::Player {

/// Shows name labels over the units, items and objects near the hero. Labels that would overlap each other or the hero
/// are pushed up. They also avoid the joystick, the bars and buttons, floating texts, and units as tall as the boss.
class InteractionUIController {
public:
  using RaritiesConfig = Network::Shared::Configs::Rarity::RaritiesConfig;

  InteractionUIController(EngineWrappers::WorldUpdate& worldUpdate, const InteractionController& interactionController,
                          const LocalizationService& localizationService, const Units::UnitsService& unitsService,
                          UIBuilder::UIBuilderService& uiBuilderService, const Camera::IGameCamera& gameCamera,
                          const RaritiesConfig& raritiesConfig, const HeroFeatures& heroFeatures,
                          const CustomInteractablesService& customInteractablesService,
                          HeroInteractions& heroInteractions, const ChangeStatTextController& changeStatTextController,
                          const HeroUnitSelectionService& heroUnitSelectionService);

private:
  /// A label's content for one nearby interactable.
  struct Name {
    Vector3 Place;
    Engine::Text Text;
    Engine::Color Color;
    int64_t Count = 0;
  };

  void OnUpdate();
  void ShowNames();
  /// Names float above the heads of most units, but would lie on the face of a taller one.
  void FindTallUnits();
  /// The label for this index of the list. It is the one that the interactable had before, so that it moves smoothly.
  InteractableText& ChooseLabel(size_t place, const Text& id);
  /// Empty when the interactable was removed in this frame or has no name.
  std::optional<Name> FindName(const InteractableInfo& info) const;
  std::optional<Name> FindItemName(const Text& itemId) const;

  const InteractionController& _interactionController;
  const LocalizationService& _localizationService;
  const Units::UnitsService& _unitsService;
  const Camera::IGameCamera& _gameCamera;
  const HeroFeatures& _heroFeatures;
  const CustomInteractablesService& _customInteractablesService;
  const ChangeStatTextController& _changeStatTextController;
  const HeroUnitSelectionService& _heroUnitSelectionService;
  std::map<Network::Shared::Configs::Rarity::Rarity, Color> _rarityColors;
  Handle<InteractionTextsReferenceContainer> _texts;
  Handle<UIJoystick> _stick;
  mutable std::unordered_map<Text, Text> _itemNames;  // cached by localization key
  std::vector<InteractableText*> _labels;             // the nearest interactable's first
  std::vector<InteractableText*> _shown;              // in this frame
  std::vector<Rect> _tallUnits;                       // on the canvas, in this frame
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
