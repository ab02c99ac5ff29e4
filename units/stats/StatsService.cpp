/*
 * Writes stats as text, either once for the buffs of an item or as a live text for a unit. Two ids
 * have no value of their own: RangeOf maps them to a lower and an upper stat, and the others go to
 * the formatter. Live texts are kept by id and container address, so that repeated requests find
 * the text that is already following its stat.
 */
#include "units/stats/StatsService.h"

#include "core/container/Service.h"

namespace Features::Units {

StatsService::StatsService(const StatsConfig& statsConfig, const LocalizationService& localizationService)
    : _statsConfig(statsConfig),
      _statFormatter(statsConfig.Localization, localizationService, statsConfig.FormatParameters,
                     statsConfig.DefaultFormatParameters),
      _skillStatFormatter(statsConfig.SkillsLocalization, localizationService, statsConfig.SkillsFormatParameters,
                          statsConfig.DefaultFormatParameters) {}

bool StatsService::IsBaseStat(StatId id) const { return std::ranges::count(_statsConfig.BaseStats, id) > 0; }

std::optional<std::pair<StatId, StatId>> StatsService::RangeOf(StatId id) {
  if (id == StatId::CustomFormattedDamage) return {{StatId::DamageMin, StatId::DamageMax}};
  if (id == StatId::CustomFormattedRangeDamage) return {{StatId::DamageRangeMin, StatId::DamageRangeMax}};
  return {};
}

std::string StatsService::WriteRange(float least, float most) {
  // The format alone would round to the nearest number; floor makes 3.6 and 7.9 read "3-7" and not
  // "4-8".
  return fmt::format("{:.0f}-{:.0f}", std::floor(least), std::floor(most));
}

std::string StatsService::GetStatFormattedValue(StatId id, std::span<const StatBuffComponent* const> itemBuffs) const {
  auto amountOf = [&](StatId stat) -> std::optional<float> {
    // Finds the first buff for the stat. The optional keeps a missing buff apart from one whose
    // amount is 0.
    auto buff = std::ranges::find(itemBuffs, stat, &StatBuffComponent::StatId);
    return buff == itemBuffs.end() ? std::optional<float>() : (*buff)->Amount.ToFloat();
  };
  if (auto range = RangeOf(id))
    return WriteRange(amountOf(range->first).value_or(0), amountOf(range->second).value_or(0));
  std::optional<float> amount = amountOf(id);
  return amount ? _statFormatter.GetStatFormattedValue(id, *amount) : std::string();
}

StatsService::LiveText StatsService::GetStatFormattedValue(StatId id, const UnitStats& stats) {
  FollowedText& followed = _followedTexts[{id, &stats}];
  // The key is an address, which a later container may get again. Subscriptions that have become
  // empty show that the stored text belongs to an earlier one, and a new text is made.
  if (!followed.Stats.IsEmpty()) return followed.Text;

  auto range = RangeOf(id);
  // Holds the container by reference and is copied into each subscription, where it runs when a
  // stat of that container changes.
  auto write = [this, id, range, &stats] {
    return range ? WriteRange(stats[range->first].Value(), stats[range->second].Value())
                 : _statFormatter.GetStatFormattedValue(id, stats[id].Value());
  };
  // Throws when the container lacks the stat; the entry then has no subscriptions, so the next
  // request starts afresh.
  auto text = std::make_shared<ReactiveValue<std::string>>(write());
  auto follow = [&](StatId stat) {
    stats[stat].OnChange().Subscribe(followed.Stats, [text, write](float) { text->Set(write()); });
  };
  // A range is rewritten when either of its ends changes.
  if (range) {
    follow(range->first);
    follow(range->second);
  } else {
    follow(id);
  }
  followed.Text = text;
  return text;
}

}  // namespace Features::Units

template struct Core::Service<Features::Units::StatsService>;
