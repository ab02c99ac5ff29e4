#include <gtest/gtest.h>

#include "units/stats/StatsContainer.h"
#include "units/stats/StatsService.h"
#include "units/stats/UnitRuntimeStats.h"

namespace Features::Units {
namespace {

template <class T, class... A>
std::shared_ptr<const StatModificator> Make(A&&... arguments) {
  return std::make_shared<T>(std::forward<A>(arguments)...);
}

TEST(StatsContainerTest, ModificatorsCountInTheirOrderOfKinds) {
  UnitStats stats({{StatId::HealthMax, 100}});
  auto floor = Make<MinValueStatModificator>(500);
  stats.AddModificator(StatId::HealthMax, floor);
  stats.AddModificator(StatId::HealthMax, Make<MultiplierStatModificator>(2));
  stats.AddModificator(StatId::HealthMax, ModificationType::Absolute, 20);
  auto half = stats.AddModificator(StatId::HealthMax, ModificationType::Percentage, 0.5f);
  EXPECT_EQ(stats[StatId::HealthMax].Value(), 500);
  stats.RemoveModificator(floor);
  EXPECT_EQ(stats[StatId::HealthMax].Value(), 340);
  stats.RemoveModificator(half);
  EXPECT_EQ(stats[StatId::HealthMax].Value(), 240);
  EXPECT_EQ(UnitStats(stats)[StatId::HealthMax].Value(), 100);
}

TEST(StatsContainerTest, DependentStatsFollowWithinTheSameCall) {
  UnitStats stats({{StatId::HealthMax, 50}, {StatId::Constitution, 5}});
  auto base = Make<BaseStatModificator>(stats[StatId::Constitution], StatId::Constitution, 10.0f);
  stats.AddModificator(StatId::HealthMax, base);
  EXPECT_EQ(stats[StatId::HealthMax].Value(), 100);
  stats.AddModificator(StatId::Constitution, ModificationType::Absolute, 1);
  EXPECT_EQ(stats[StatId::HealthMax].Value(), 110);
  stats.RemoveModificator(base);
  stats.AddModificator(StatId::Constitution, ModificationType::Absolute, 1);
  EXPECT_EQ(stats[StatId::HealthMax].Value(), 50);
}

TEST(StatsContainerTest, ARefusedModificatorChangesNothing) {
  UnitStats stats({{StatId::HealthMax, 50}, {StatId::Constitution, 5}});
  auto held = Make<AbsoluteStatModificator>(1);
  stats.AddModificator(StatId::HealthMax, held);
  stats.AddModificator(StatId::HealthMax,
                       Make<BaseStatModificator>(stats[StatId::Constitution], StatId::Constitution, 1.0f));
  int count = 0;
  Subscriptions subscriptions;
  stats.ModificatorAdded.Subscribe(subscriptions, [&](auto&&...) { count++; });

  EXPECT_ANY_THROW(stats.AddModificator(StatId::HealthMax, held));
  EXPECT_ANY_THROW(stats.AddModificator(StatId::ManaMax, ModificationType::Absolute, 1));
  EXPECT_ANY_THROW(stats.AddModificator(StatId::HealthMax, ModificationType(2), 1));
  EXPECT_ANY_THROW(stats.AddModificator(StatId::Constitution,
                                        Make<BaseStatModificator>(stats[StatId::HealthMax], StatId::HealthMax, 1.0f)));
  EXPECT_ANY_THROW(stats.RemoveModificator(Make<AbsoluteStatModificator>(1)));
  EXPECT_EQ(stats[StatId::HealthMax].Value(), 56);
  EXPECT_EQ(count, 0);
}

TEST(RuntimeStatsTest, StayBetweenZeroAndAMaximumThatMoves) {
  UnitStats stats({{StatId::HealthMax, 120}});
  RuntimeStat health(120, stats[StatId::HealthMax]);
  std::vector<float> told;
  Subscriptions subscriptions;
  health.OnChange().Subscribe(subscriptions, [&](float value) { told.push_back(value); });
  health.Set(150);
  health.Set(-5);
  health.Set(120);
  stats.AddModificator(StatId::HealthMax, ModificationType::Absolute, -40);
  EXPECT_EQ(health.Value(), 120);
  health.Set(100);
  EXPECT_EQ(told, (std::vector<float>{120, 0, 120, 80}));
}

class StatsServiceTest : public testing::Test {
protected:
  StatsServiceTest() {
    _config.FormatParameters = {{{true, 1, true, false}, StatId::LifeSteal},
                                {{true, 0, false, false}, StatId::Strength},
                                {{false, 0, true, true}, StatId::AttackSpeed}};
    _config.Localization = {{StatId::LifeSteal, "life_steal"}};
  }

  StatsService::StatsConfig _config;
  LocalizationService _localization{{}};
};

TEST_F(StatsServiceTest, WritesValuesAsTheConfigurationSays) {
  StatsService service(_config, _localization);
  UnitStats stats({{StatId::LifeSteal, 0.125f}, {StatId::Strength, 2.5f}, {StatId::AttackSpeed, 1.5f}});
  EXPECT_EQ(service.GetStatFormattedValue(StatId::LifeSteal, stats)->Value(), "12.5%");
  EXPECT_EQ(service.GetStatFormattedValue(StatId::Strength, stats)->Value(), "2");
  EXPECT_EQ(service.GetStatFormattedValue(StatId::AttackSpeed, stats)->Value(), "x150%");
  EXPECT_EQ(service.GetBuffStatFormattedValue(StatId::Strength, 0.2f, ModificationType::Percentage), "20%");
  EXPECT_EQ(service.GetStatName(StatId::HealthMax), "HealthMax");
}

TEST_F(StatsServiceTest, WritesWhatAnItemGives) {
  using Network::Shared::Configs::Items::Components::StatBuffComponent;
  StatsService service(_config, _localization);
  StatBuffComponent damage, strength, more;
  damage.StatId = StatId::DamageMin;
  damage.Amount = 4;
  strength.StatId = more.StatId = StatId::Strength;
  strength.Amount = 2;
  more.Amount = 9;
  std::vector<const StatBuffComponent*> buffs{&damage, &strength, &more};
  EXPECT_EQ(service.GetStatFormattedValue(StatId::CustomFormattedDamage, buffs), "4-0");
  EXPECT_EQ(service.GetStatFormattedValue(StatId::Strength, buffs), "2");
  EXPECT_EQ(service.GetStatFormattedValue(StatId::HealthMax, buffs), "");
}

TEST_F(StatsServiceTest, TextsFollowTheirUnitAndNoOther) {
  StatsService service(_config, _localization);
  auto stats =
      std::make_unique<UnitStats>(std::map<StatId, float>{{StatId::DamageMin, 3.7f}, {StatId::DamageMax, 8.2f}});
  auto text = service.GetStatFormattedValue(StatId::CustomFormattedDamage, *stats);
  EXPECT_EQ(text->Value(), "3-8");
  EXPECT_EQ(text, service.GetStatFormattedValue(StatId::CustomFormattedDamage, *stats));
  stats->AddModificator(StatId::DamageMax, ModificationType::Absolute, 2);
  EXPECT_EQ(text->Value(), "3-10");

  // Another unit may be allocated at the same address.
  UnitStats* place = stats.release();
  std::destroy_at(place);
  std::construct_at(place, std::map<StatId, float>{{StatId::DamageMin, 1.0f}, {StatId::DamageMax, 2.0f}});
  stats.reset(place);
  EXPECT_EQ(service.GetStatFormattedValue(StatId::CustomFormattedDamage, *stats)->Value(), "1-2");
}

}  // namespace
}  // namespace Features::Units
