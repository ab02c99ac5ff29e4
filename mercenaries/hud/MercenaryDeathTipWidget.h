#pragma once
#include "core/frame/WorldUpdate.h"
#include "core/localization/LocalizationService.h"
#include "engine/ui/Canvas.h"
#include "ui/camera/IGameCamera.h"
#include "ui/controls/TipWidget.h"
#include "units/combat/DeathService.h"
#include "units/hero/Party.h"
#include "units/interaction/CustomInteractablesService.h"

namespace Features::Mercenaries {

/// Leaves a grave where a mercenary of the team has died, or close by if that spot is taken. Interacting with the grave
/// briefly shows a tip on what can be done.
class MercenaryDeathTipWidget {
public:
  using MercenariesConfig = Network::Shared::Configs::Mercenaries::MercenariesConfig;

  MercenaryDeathTipWidget(const Player::Party& party, Death::DeathService& deathService,
                          Player::CustomInteractablesService& customInteractablesService,
                          const MercenariesConfig& mercenariesConfig, const Units::UnitsService& unitsService,
                          EngineWrappers::WorldUpdate& worldUpdate, const LocalizationService& localizationService,
                          const ResourcesService& resourcesService, const Camera::IGameCamera& gameCamera);

private:
  struct Tip {
    Text Id;  // of the grave
    float ShowTime;
    Vector3 Position;
    Handle<UIControls::TipWidget> Widget;
  };

  void OnUnitDied(const Player::Kill& kill);
  Vector3 FindPlace(Vector3 fallen) const;
  void OnInteracted(const Text& id, const Text& type);
  void Update();

  const Player::Party& _party;
  Player::CustomInteractablesService& _customInteractablesService;
  const MercenariesConfig& _mercenariesConfig;
  const Units::UnitsService& _unitsService;
  const LocalizationService& _localizationService;
  const ResourcesService& _resourcesService;
  const Camera::IGameCamera& _gameCamera;
  Handle<Canvas> _canvas;
  std::vector<Tip> _tips;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
