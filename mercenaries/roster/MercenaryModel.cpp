/*
 * Turns an owned mercenary into what windows show: fixed facts looked up once at construction, and
 * reactive values for what changes. Two stat sheets, for the current and the next level, are
 * rebuilt together by RefreshStats, which runs at construction, on equipment changes and on
 * upgrades. Code that changes SlotIndex has to call it too, as nothing here watches the slot.
 * Prices are not stored but worked out from the current level on each call.
 */
#include "mercenaries/roster/MercenaryModel.h"

#include "core/helpers/AMath.h"
#include "shared/data/Components.h"
#include "shared/rules/Lookup.h"

namespace Features::Mercenaries {

using Backend::Shared::Services::Get;
using Network::Shared::Configs::Items::Components::StatBuffComponent;

// Config is declared before Name, Icon, RarityColors and the stat sheets, which all read it during
// initialisation, so that order in the header must stay. The services are kept by reference and
// must outlive the model.
MercenaryModel::MercenaryModel(const MercenaryModelServices& services,
                               const Backend::Shared::Services::Mercenaries::OwnedMercenary& mercenary,
                               std::optional<int32_t> slotIndex)
    : Id(mercenary.Id),
      Config(Get(services.Config.Data, &MercenaryConfig::Id, mercenary.MercenaryType)),
      Name(services.Localization.Localize(services.Units.GetUnitTypeInfo(Config.UnitType).NameLocalizationKey)),
      Icon(services.Units.GetUnitTypeIcon(Config.UnitType)),
      RarityColors(services.Items.GetRarityColors(Config.Rarity)),
      Level(mercenary.Level),
      SlotIndex(slotIndex),
      Dead(mercenary.Dead),
      Stats(Config.UnitType, services.Units, services.Stats, services.Config),
      NextStats(Config.UnitType, services.Units, services.Stats, services.Config),
      _services(services) {
  // Keeps the order of the unit type's own list; an id that matches no fraction is skipped.
  for (const Text& id : services.Units.GetUnitTypeInfo(Config.UnitType).Fractions)
    for (const auto& fraction : services.Fractions.AllFractions())
      if (fraction->Id == id) Fractions.push_back(fraction);
  if (const auto* skill = services.Skills.GetSkillConfig(Config.SkillId))
    Skill = std::make_unique<SkillModel>(services.Stats, services.Skills, services.Localization, services.SkillsConfig,
                                         *skill, 0, mercenary.Level, true);
  auto& equipment = services.Mercenaries.GetMercenaryInventory(Id).EquipmentController();
  // The handler holds this pointer, so the model must stay at its address while it is subscribed.
  auto onChange = [this](const auto&, const auto&) { RefreshStats(); };
  equipment.ItemAdded.Subscribe(_subscriptions, onChange);
  equipment.ItemRemoved.Subscribe(_subscriptions, onChange);
  // The handlers above run only on later changes, so the items he already wears are counted here.
  RefreshStats();
}

float MercenaryModel::HealthShare() const {
  // The unit is registered under the mercenary's own id.
  auto unit = _services.Units.TryGetUnit(Id);
  return unit ? unit->RuntimeStats[Units::RuntimeStatId::Health].Share() : 0;
}

void MercenaryModel::Upgrade(int32_t level) {
  // The level is set first because RefreshStats reads it for both sheets.
  Level.Set(level);
  RefreshStats();
  if (!Skill) return;
  Skill->Level.Set(level);
  Skill->UpdateDescription();
}

void MercenaryModel::RefreshStats() {
  const auto& items = _services.Mercenaries.GetMercenaryInventory(Id).EquipmentController().Items();
  // At level 3 of 10 the sheets get levels 3 and 4; at level 10 both get 10, since NextLevel stops
  // at the maximum.
  for (auto [stats, level] : {std::pair(&Stats, Level.Value()), {&NextStats, NextLevel()}}) {
    MercenaryModificators& modificators = stats->Modificators;
    // Without this, each refresh would stack the same buffs on top of the previous ones.
    modificators.Clear();
    modificators.AddLevel(Config, level);
    for (const auto& item : items)
      for (const auto* buff : item.template GetComponents<StatBuffComponent>())
        modificators.Add(buff->StatId, buff->ModificationType, buff->Amount.ToFloat());
    // In reserve only level and items count. The test is for an empty optional, so slot 0 still
    // gets its buffs, and it is a continue so that the second sheet is filled too.
    if (!SlotIndex.Value()) continue;
    modificators.AddPlace(_services.Config, *SlotIndex.Value());
    for (const auto* buff : _services.Fractions.GetStatBuffs(Id))
      modificators.Add(buff->StatId, buff->Type, buff->Amount);
  }
}

std::vector<MercenaryPrice> MercenaryModel::Describe(const std::optional<MercenaryPrices::Price>& price) const {
  if (!price) return {};
  std::vector<MercenaryPrice> shown;
  for (const auto& entry : *price)
    shown.push_back({_services.Items.GetItemIcon(entry.ItemType), Core::AMath::FormatToShort(entry.Count)});
  return shown;
}

std::vector<MercenaryPrice> MercenaryModel::UpgradePrice() const {
  return Describe(MercenaryPrices(_services.Config).Upgrade(Config, Level.Value()));
}

std::vector<MercenaryPrice> MercenaryModel::RevivePrice() const {
  return Describe(MercenaryPrices(_services.Config).Revive(Config, Level.Value()));
}

std::vector<MercenaryPrice> MercenaryModel::SacrificeCompensation() const {
  return Describe(MercenaryPrices(_services.Config).Compensation(Config, Level.Value()));
}

// Sorts from high to low by (in team, rarity, level): (true, 1, 3) comes before (false, 3, 9),
// which comes before (false, 3, 5). Equal mercenaries keep their incoming order.
void OrderByDefault(std::vector<MercenaryModelPointer>& mercenaries) {
  auto rank = [](const MercenaryModelPointer& mercenary) {
    return std::tuple(mercenary->SlotIndex.Value().has_value(), mercenary->Config.Rarity, mercenary->Level.Value());
  };
  std::ranges::stable_sort(mercenaries, std::ranges::greater(), rank);
}

}  // namespace Features::Mercenaries
