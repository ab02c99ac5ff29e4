#pragma once
#include "units/feedback/ChangeStatTextController.h"
#include "units/feedback/InteractableText.h"
#include "units/hero/HeroInteractions.h"
#include "units/hero/UIJoystick.h"

namespace Features::Player {

/// Writes the names of people and things near the hero over them. No name covers another or the hero: those that would
/// are pushed up. Nor does one lie on the stick, under the bars and buttons, or over the numbers and words that rise
/// from somebody, or over a living unit as tall as the boss.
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
  /// What a label says of one of the things around.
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
  /// The label at this place of the list, which is the one that the thing had before, so that its name can glide.
  InteractableText& ChooseLabel(size_t place, const Text& id);
  /// None when the thing has gone in this frame or has no name.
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
  mutable std::unordered_map<Text, Text> _itemNames;  // by their keys, for the next frame
  std::vector<InteractableText*> _labels;             // the nearest thing's first
  std::vector<InteractableText*> _shown;              // in this frame
  std::vector<Rect> _tallUnits;                       // on the canvas, in this frame
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
