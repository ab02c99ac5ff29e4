/*
 * Builds one random piece of equipment from configuration tables. GenerateEquipment settles the
 * subtype, then the rarity, then the buffs, and only then the look, because an elemental buff can
 * decide which model is used; the name is drawn last and the price needs no draw. Where the rarity
 * chances, the look, the name or the price have no matching row, the first or last row stands in,
 * so those tables must not be empty.
 */
#include "shared/rules/loot/EquipmentGenerationService.h"

#include "core/container/Service.h"
#include "engine/base/EnumNames.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/UnknownContent.h"

namespace Backend::Shared::Services::LootGeneration {

namespace {

std::shared_ptr<StatBuffComponent> MakeBuff(const BuffValues& values, const Decimal& amount) {
  auto buff = std::make_shared<StatBuffComponent>();
  buff->StatId = values.StatId;
  buff->ModificationType = values.ModificationType;
  buff->Amount = amount;
  return buff;
}

}  // namespace

EquipmentGenerationService::EquipmentGenerationService(
    RandomService& randomService, const EquipmentGenerationConfig& equipmentGenerationConfig,
    const EquipmentNamesConfig& equipmentNamesConfig, ISharedLogger& sharedLogger,
    const LootGenerationEquipmentChancesConfig& lootGenerationEquipmentChancesConfig)
    : _randomService(randomService),
      _equipmentGenerationConfig(equipmentGenerationConfig),
      _equipmentNamesConfig(equipmentNamesConfig),
      _sharedLogger(sharedLogger),
      _lootGenerationEquipmentChancesConfig(lootGenerationEquipmentChancesConfig) {}

const List<std::shared_ptr<IItemComponent>>& EquipmentGenerationService::GetDefaultComponents(
    const Text& templateId) const {
  // The hero may own pieces of a subtype that is no longer configured. They stay, without its default components.
  static const List<std::shared_ptr<IItemComponent>> none;
  auto* special = FindSpecial(templateId);
  return special ? special->DefaultComponents : none;
}

const EquipmentSpecial* EquipmentGenerationService::FindSpecial(const Text& equipmentSubType) const {
  return Find(_equipmentGenerationConfig.EquipmentSpecials, &EquipmentSpecial::EquipmentSubType, equipmentSubType);
}

bool EquipmentGenerationService::SkipUnknown(const Text& equipmentSubType, std::string_view source) const {
  if (equipmentSubType.IsNoneOrEmpty() || FindSpecial(equipmentSubType)) return false;
  WarnOfSkipped(_sharedLogger, "equipment subtype", equipmentSubType, source);
  return true;
}

std::shared_ptr<GeneratedItemData> EquipmentGenerationService::GenerateEquipment(std::optional<Rarity> rarity,
                                                                                 Text equipmentSubType,
                                                                                 int32_t playerLevel) {
  if (equipmentSubType.IsNoneOrEmpty()) {
    std::vector<LootGenerationEquipmentChance> candidates;
    for (const auto& chance : _lootGenerationEquipmentChancesConfig.GenerationChances) {
      // Subtypes have a lowest level but no highest one, so a low-level subtype stays in the draw
      // for a high-level hero.
      if (chance.MinLevel > playerLevel) continue;
      // Unknown subtypes are removed before the draw, so the weights are shared among those that
      // can be built.
      if (FindSpecial(chance.EquipmentSubType))
        candidates.push_back(chance);
      else
        WarnOfSkipped(_sharedLogger, "equipment subtype", chance.EquipmentSubType, "the loot chances");
    }
    if (candidates.empty()) {
      _sharedLogger.WriteLogError(
          fmt::format("no equipment subtypes available for generation for level {}!", playerLevel));
      return nullptr;
    }
    equipmentSubType = _randomService.DrawByWeight(candidates, &LootGenerationEquipmentChance::Chance).EquipmentSubType;
  }
  // A subtype given by the caller arrives here unchecked; SkipUnknown is the way to test it
  // beforehand.
  const EquipmentSpecial& special =
      Get(_equipmentGenerationConfig.EquipmentSpecials, &EquipmentSpecial::EquipmentSubType, equipmentSubType);
  if (!rarity) rarity = DrawRarity(playerLevel);

  Buffs buffs = GenerateItemBuffs(*rarity, special, playerLevel);
  const RarityViewVariation& view = GenerateItemView(*rarity, special, buffs.ElementalBuffType);

  auto item = std::make_shared<GeneratedItemData>();
  item->TemplateId = equipmentSubType;
  item->Rarity = *rarity;
  item->NameLocalizationKey = GenerateItemNameLocalizationKey(*rarity, equipmentSubType);
  item->Model = view.ModelPath;
  item->Icon = view.IconPath;
  // The price is the first component; the main buffs follow, then the common ones.
  item->Components.push_back(GetPrice(*rarity, playerLevel));
  for (auto& buff : buffs.Components) item->Components.push_back(buff);
  return item;
}

Rarity EquipmentGenerationService::DrawRarity(int32_t playerLevel) {
  auto& levels = _lootGenerationEquipmentChancesConfig.RarityLevelsGenerationChances;
  // A level without a row uses the first one, whereas GetPrice falls back to the last.
  auto* level = FindForLevel(levels, playerLevel);
  return _randomService.DrawByWeight((level ? *level : levels.front()).Chances, &LootGenerationRarityChance::Chance)
      .Rarity;
}

EquipmentGenerationService::Buffs EquipmentGenerationService::GenerateItemBuffs(Rarity rarity,
                                                                                const EquipmentSpecial& special,
                                                                                int32_t playerLevel) {
  Buffs buffs;
  // Main buffs are not a choice: each one whose level range, both ends included, contains the
  // hero's level is added, with one draw for its amount.
  for (const MainStatBuff& main : special.MainStatBuffs) {
    if (playerLevel < main.MinLevel || playerLevel > main.MaxLevel) continue;
    const BuffValues& values = main.BuffValue;
    Decimal amount = _randomService.Next(values.MinValue, values.MaxValue);
    // A stat that is not rounded keeps four decimals, so 0.123456 becomes 0.1235; a rounded one
    // becomes a whole number.
    buffs.Components.push_back(MakeBuff(values, amount.Round(IsRounded(values.StatId) ? 0 : 4)));
  }
  // A piece without main buffs gets no common ones either, and so no elemental type.
  if (!buffs.Components.empty()) AddCommonBuffs(buffs, rarity, playerLevel);
  return buffs;
}

void EquipmentGenerationService::AddCommonBuffs(Buffs& buffs, Rarity rarity, int32_t playerLevel) {
  auto* common = Find(_equipmentGenerationConfig.RaritiesCommon, &RarityCommon::Rarity, rarity);
  if (!common) return;
  // The count is drawn before the level row is looked up, so this draw is spent even when there is
  // no row and no buff is added.
  int32_t count = _randomService.NextInt(common->MinBuffsCount, common->MaxBuffsCount);
  auto* level = FindForLevel(_equipmentGenerationConfig.BuffsCommon, playerLevel);
  if (!level) return;

  // Works on a copy, because a picked entry is erased to keep it from being drawn again, and the
  // shared configuration must stay as it is.
  std::vector<BuffValues> pool(level->BuffsValues.begin(), level->BuffsValues.end());
  for (int32_t i = 0; i < count; i++) {
    if (pool.empty()) {
      _sharedLogger.WriteLogError(
          fmt::format("no more buffs available for generation for level {}! skipping...", playerLevel));
      return;
    }
    auto picked = pool.begin() + _randomService.NextInt(0, int32_t(pool.size()));
    // Copied out before the erase, which invalidates the iterator.
    BuffValues values = *picked;
    pool.erase(picked);
    if (!values.ElementalBuffType.IsNoneOrEmpty()) {
      buffs.ElementalBuffType = values.ElementalBuffType;
      // A piece gets at most one elemental buff from the pool. If a pool of 5 holds 2 elemental
      // ones and one is picked, the other goes too and 3 remain, so the pool can run out before
      // the count is reached.
      std::erase_if(pool, [](const BuffValues& other) { return !other.ElementalBuffType.IsNoneOrEmpty(); });
    }
    Decimal amount = _randomService.Next(values.MinValue, values.MaxValue);
    buffs.Components.push_back(MakeBuff(values, IsRounded(values.StatId) ? amount.Round(0) : amount));
  }
}

const RarityViewVariation& EquipmentGenerationService::GenerateItemView(Rarity rarity, const EquipmentSpecial& special,
                                                                        const Text& elementalBuffType) {
  const RarityView* view = Find(special.RaritiesViews, &RarityView::Rarity, rarity);
  if (!view) {
    _sharedLogger.WriteLog(fmt::format("no model config for rarity {} subtype {}! fallback...", EnumName(rarity),
                                       special.EquipmentSubType));
    // A rarity without its own view borrows the subtype's first one, so RaritiesViews needs at
    // least one entry.
    view = &special.RaritiesViews[0];
  }
  if (!elementalBuffType.IsNoneOrEmpty()) {
    // A matching elemental look is returned without a draw; the plain looks below take one.
    if (auto* elemental = Find(view->ViewVariations, &RarityViewVariation::ElementalBuffType, elementalBuffType))
      return *elemental;
    _sharedLogger.WriteLog(fmt::format("no elemental view for buff type {} rarity {} subtype {}! fallback...",
                                       elementalBuffType, EnumName(rarity), special.EquipmentSubType));
  }
  // Only looks without an elemental type are collected, so a piece never shows an element it does
  // not have.
  std::vector<const RarityViewVariation*> plain;
  for (const RarityViewVariation& variation : view->ViewVariations)
    if (variation.ElementalBuffType.IsNoneOrEmpty()) plain.push_back(&variation);
  // The call to at() throws when there is no plain look, so each view that can get here needs one.
  return *plain.at(size_t(_randomService.NextInt(0, int32_t(plain.size()))));
}

Text EquipmentGenerationService::GenerateItemNameLocalizationKey(Rarity rarity, const Text& equipmentSubType) {
  const auto& all = _equipmentNamesConfig.RaritiesNames;
  auto names = std::ranges::find_if(all, [&](const RarityNames& entry) {
    return entry.Rarity == rarity && entry.EquipmentSubType == equipmentSubType;
  });
  if (names == all.end()) {
    _sharedLogger.WriteLog(
        fmt::format("no names config for rarity {} subtype {}! fallback...", EnumName(rarity), equipmentSubType));
  }
  // The first entry serves any combination that has no names, and each entry needs at least one
  // adjective and one noun to draw from.
  const RarityNames& entry = names == all.end() ? all.front() : *names;
  auto draw = [&](const List<Text>& keys) -> const Text& {
    return keys[size_t(_randomService.NextInt(0, int32_t(keys.size())))];
  };
  // Separate statements fix the order of the draws, adjective before noun. The result holds both
  // keys joined by a space, not a translated name.
  const Text& adjective = draw(entry.AdjectivesLocalizationKeys);
  const Text& noun = draw(entry.NounsLocalizationKeys);
  return Text(adjective.Value() + " " + noun.Value());
}

std::shared_ptr<SellPriceComponent> EquipmentGenerationService::GetPrice(Rarity rarity, int32_t playerLevel) const {
  const auto& prices = _equipmentGenerationConfig.PricesCommon;
  auto* level = FindForLevel(prices, playerLevel);
  const PriceCommon& price = level ? *level : prices.back();
  auto* common = Find(_equipmentGenerationConfig.RaritiesCommon, &RarityCommon::Rarity, rarity);

  auto component = std::make_shared<SellPriceComponent>();
  component->ItemTypeId = price.PriceItem;
  // A base of 15 and a multiplier of 1.5 give 22.5, which std::round takes away from zero to 23. A
  // rarity without an entry counts as 1.
  component->Count = int32_t(std::round(double(float(price.PriceBase) * (common ? common->PriceMultiplier : 1.0f))));
  return component;
}

bool EquipmentGenerationService::IsRounded(StatId stat) const {
  auto* generation = Find(_equipmentGenerationConfig.BuffsStats, &BuffStatGenerationConfig::Stat, stat);
  // A stat without an entry counts as rounded, so its amounts are whole numbers.
  return !generation || generation->Round;
}

}  // namespace Backend::Shared::Services::LootGeneration

template struct Core::Service<Backend::Shared::Services::LootGeneration::EquipmentGenerationService>;
