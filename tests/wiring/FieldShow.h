#pragma once
#include "ContactSheet.h"
#include "PlayedGame.h"
#include "PracticeContext.h"
#include "shared/rules/inventory/ItemsService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/loot/EquipmentGenerationService.h"
#include "units/combat/DeathService.h"
#include "units/hero/Party.h"

namespace Wiring {

using namespace Backend::Shared::Operations;
using Units::RuntimeStatId;

/// The hero alone on the practice field, and whoever is put there before his eyes. With PICTURES=FOLDER in the
/// environment it makes films.
class FieldShow : public PlayedGame {
protected:
  FieldShow() : PlayedGame(&PracticeContext::Make) {}

  void SetUp() override {
    PlayedGame::SetUp();
    for (const auto& follower : Get<Player::Party>().Mercenaries())
      Apply(RemoveMercenaryFromTeamOperation{follower.Id});
  }

  void Arm(const char* weapon) {
    using namespace Backend::Shared::Services;
    auto& belongings = Get<Inventory::PlayerInventoryService>();
    belongings.RemoveItemFromPlayer(belongings.EquipmentController().Items().front().ItemId(), 1);
    auto found = Get<LootGeneration::EquipmentGenerationService>().GenerateEquipment({}, weapon, 5);
    belongings.AddItemToSlot(Get<Inventory::ItemsService>().CreateItemInstance(std::move(found), 1),
                             Network::Shared::Configs::Items::Positions::EquipmentInventoryPosition(
                                 Network::Shared::Configs::Items::EquipmentType::Weapon));
    Apply(TakeItemOperation{"nothing"});  // the game hears of it
  }
  void ClearField() {
    for (const Units::UnitId& unitId : std::vector(Units().Units()))
      if (unitId != "Hero") Units().Despawn(unitId);
    Units().GetUnitView("Hero").Agent().Warp({0, 0, -0.5f});  // nobody goes to the origin
    Health("Hero").Set(Health("Hero").MaxValue());
    Run(1);
  }
  void Spawn(const Units::UnitId& unitId, const char* type, Vector3 place, const char* mind = nullptr) {
    Units().Spawn(unitId, type, place, {0, 180, 0}, mind);
  }
  void SpawnDead(const Units::UnitId& unitId, const char* type, Vector3 place) {
    Spawn(unitId, type, place);
    Get<Death::DeathService>().KillUnit({{}, unitId});
  }

  /// What of the screen a film shows: the hero and what happens to his right, or also the buttons of his skills.
  enum class Shown { Fight, Buttons };

  /// Lets the game go on, and says whether something came to be meanwhile.
  bool Film(const std::string& name, float seconds, const std::function<bool()>& isSo, Shown shown = Shown::Fight) {
    constexpr int Pictures = 8;
    ContactSheet film =
        shown == Shown::Fight ? ContactSheet(4, {380, 210}, {690, 400}) : ContactSheet(4, {440, 0}, {640, 620});
    bool hasBeen = false;
    for (int i = 0; i < Pictures; i++) {
      if (_pictures) {
        Graphics::DrawFrame();
        film.Add(Graphics::Read());
      }
      for (float time = 0; time < seconds / Pictures; time += 0.02f) {
        Frame::Run(0.02);
        hasBeen |= isSo();
      }
    }
    if (_pictures) film.Write(std::filesystem::path(_pictures) / (name + ".png"));
    return hasBeen;
  }

  Units::UnitsService& Units() { return Get<Units::UnitsService>(); }
  Units::RuntimeStat& Health(const Units::UnitId& unitId) {
    return Units().GetRuntimeStats(unitId)[RuntimeStatId::Health];
  }
  bool IsHurt(const Units::UnitId& unitId) { return Health(unitId).Value() < Health(unitId).MaxValue(); }
  float DistanceToHero(const Units::UnitId& unitId) {
    return glm::distance(Units().GetUnitInstance(unitId).Position(), Hero().Position());
  }
};

}  // namespace Wiring
