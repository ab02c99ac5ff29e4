#include "mercenaries/roster/MercenaryModel.h"

#include "shared/data/Components.h"
#include "shared/rules/Lookup.h"
#include "units/feedback/ProgressBar.h"

namespace Features::Mercenaries {

using Backend::Shared::Services::Find;
using Backend::Shared::Services::Get;
using Network::Shared::Configs::Items::Components::StatBuffComponent;
using Network::Shared::Configs::Mercenaries::RarityRevivePrice;
using Network::Shared::Configs::Mercenaries::RarityUnsummonCompensation;
using Network::Shared::Configs::Mercenaries::RarityUpgradePrice;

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
  for (const Text& id : services.Units.GetUnitTypeInfo(Config.UnitType).Fractions)
    for (const auto& fraction : services.Fractions.AllFractions())
      if (fraction->Id == id) Fractions.push_back(fraction);
  if (const auto* skill = services.Skills.GetSkillConfig(Config.SkillId))
    Skill = std::make_unique<SkillModel>(services.Stats, services.Skills, services.Localization, services.SkillsConfig,
                                         *skill, 0, mercenary.Level, true);
  auto& equipment = services.Mercenaries.GetMercenaryInventory(Id).EquipmentController();
  auto onChange = [this](const auto&, const auto&) { RefreshStats(); };
  equipment.ItemAdded.Subscribe(_subscriptions, onChange);
  equipment.ItemRemoved.Subscribe(_subscriptions, onChange);
  RefreshStats();
}

float MercenaryModel::HealthShare() const {
  auto unit = _services.Units.TryGetUnit(Id);
  if (!unit) return 0;
  const Units::RuntimeStat& health = unit->RuntimeStats[Units::RuntimeStatId::Health];
  return Player::ShareOf(health.Value(), health.MaxValue());
}

void MercenaryModel::Upgrade(int32_t level) {
  Level.Set(level);
  RefreshStats();
  if (!Skill) return;
  Skill->Level.Set(level);
  Skill->UpdateDescription();
}

void MercenaryModel::RefreshStats() {
  const auto& items = _services.Mercenaries.GetMercenaryInventory(Id).EquipmentController().Items();
  for (auto [stats, level] : {std::pair(&Stats, Level.Value()), {&NextStats, NextLevel()}}) {
    MercenaryModificators& modificators = stats->Modificators;
    modificators.Clear();
    modificators.AddLevel(Config, level);
    for (const auto& item : items)
      for (const auto* buff : item.template GetComponents<StatBuffComponent>())
        modificators.Add(buff->StatId, buff->ModificationType, buff->Amount.ToFloat());
    if (!SlotIndex.Value()) continue;
    modificators.AddPlace(_services.Config, *SlotIndex.Value());
    for (const auto* buff : _services.Fractions.GetStatBuffs(Id))
      modificators.Add(buff->StatId, buff->Type, buff->Amount);
  }
}

void MercenaryModel::AddPrice(std::vector<MercenaryPrice>& prices, const Text& currency,
                              const List<int32_t>& byLevel) const {
  auto index = size_t(Level.Value() - 1);
  if (index < byLevel.size())
    prices.push_back(
        {_services.Items.GetItemIcon(currency), byLevel[index], _services.Inventory.GetItemCount(currency)});
}

std::vector<MercenaryPrice> MercenaryModel::UpgradePrice() const {
  std::vector<MercenaryPrice> prices;
  const auto* config = Find(_services.Config.RaritiesUpgradePrices, &RarityUpgradePrice::Rarity, Config.Rarity);
  if (!config || Level.Value() >= Config.MaxLevel) return prices;
  AddPrice(prices, config->CurrencyItemType, config->CurrencyPrices);
  AddPrice(prices, config->AdditionalItemType, config->AdditionalPrices);
  return prices;
}

std::vector<MercenaryPrice> MercenaryModel::RevivePrice() const {
  std::vector<MercenaryPrice> prices;
  const auto* config = Find(_services.Config.RaritiesRevivePrices, &RarityRevivePrice::Rarity, Config.Rarity);
  if (config) AddPrice(prices, config->CurrencyItemType, config->CurrencyPrices);
  return prices;
}

std::vector<MercenaryPrice> MercenaryModel::SacrificeCompensation() const {
  std::vector<MercenaryPrice> prices;
  const auto* config = Find(_services.Config.UnsummonCompensations, &RarityUnsummonCompensation::Rarity, Config.Rarity);
  if (config) AddPrice(prices, config->CurrencyItemType, config->Compensation);
  return prices;
}

void OrderByDefault(std::vector<MercenaryModelPointer>& mercenaries) {
  auto rank = [](const MercenaryModelPointer& mercenary) {
    return std::tuple(mercenary->SlotIndex.Value().has_value(), mercenary->Config.Rarity, mercenary->Level.Value());
  };
  std::ranges::stable_sort(mercenaries, std::ranges::greater(), rank);
}

}  // namespace Features::Mercenaries
