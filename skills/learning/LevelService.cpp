/*
 * Turns the deaths of units into experience, and new levels into a show on the screen. The two
 * halves never call each other: OnUnitDied hands an operation to the backend, while
 * OnNewLevelAchieved reacts to the event of the shared level service. The constructor subscribes
 * both.
 */
#include "skills/learning/LevelService.h"

#include "core/container/Service.h"
#include "core/pool/PoolExtensions.h"

namespace Features::Leveling {

LevelService::LevelService(Death::DeathService& deathService,
                           const Player::HeroUnitSelectionService& heroUnitSelectionService,
                           const Units::UnitsService& unitsService, Core::ComponentsPoolService& componentsPoolService,
                           UIBuilder::UIBuilderService& uiBuilderService, PlayerLevelService& playerLevelService,
                           Network::IBackendService& backendService, const HUDConfig& hudConfig,
                           const LocalizationService& localizationService, const Player::Party& party)
    : _heroUnitSelectionService(heroUnitSelectionService),
      _unitsService(unitsService),
      _componentsPoolService(componentsPoolService),
      _backendService(backendService),
      _party(party),
      _newLevelText(localizationService.Localize(hudConfig.NewLevelLocalizationKey)),
      _widget(
          uiBuilderService.BuildWidget<Level::DemoLevelUpWidget>("DemoLevelUpWidget", UIBuilder::WidgetGroup::HUD, 3)) {
  deathService.UnitDied.Subscribe(_subscriptions, this, &LevelService::OnUnitDied);
  playerLevelService.NewLevelAchieved.Subscribe(_subscriptions, this, &LevelService::OnNewLevelAchieved);
}

void LevelService::OnUnitDied(const Player::Kill& kill) {
  // The order of the tests matters. A unit killed by someone outside the party isn't entered in
  // the set, so it still counts if the party kills it later. For a unit that is already there,
  // insert reports false and the second kill ends here.
  if (!_party.IsKillerOwn(kill.Killer) || !_gainedExperienceUnits.insert(kill.Unit).second) return;
  _backendService.ProcessSharedOperation(
      Backend::Shared::Operations::EnemyDiedOperation{kill.Unit, _unitsService.GetInfo(kill.Unit).UnitType});
}

void LevelService::OnNewLevelAchieved(int32_t level) {
  // The banner needs no hero, so it comes before the lookup; without a hero, only the animation
  // and the effect are skipped.
  if (_widget) _widget->Schedule(_newLevelText, std::to_string(level));
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero) return;
  hero->View.AnimatorProxy().SetTrigger("levelUp");
  Transform& place = hero->View.GetTransform();
  Core::PlayAndPushEffect(_componentsPoolService, "Prefabs/Effects/LevelUp", place.Position() + Vector3(0, 0.15f, 0),
                          place.Rotation() * FromEuler({-90, 0, 0}), &place);
}

}  // namespace Features::Leveling

template struct Core::Service<Features::Leveling::LevelService>;
