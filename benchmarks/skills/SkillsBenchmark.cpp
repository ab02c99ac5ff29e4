/*
 * Times the skills on a PracticeField: an update with six hundred buffs, what twenty lasting casts
 * add to a frame, and one hit through the damage processors. Buffs and casts get durations of a
 * million seconds and the measured frames are only 0.0001 s long, so that nothing ends meanwhile.
 * The casts are judged by the difference between two runs of MeasureFrames, the others by
 * MeasureWithoutAllocations.
 */
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "Measure.h"
#include "PracticeField.h"
#include "skills/buffs/AggroBuff.h"
#include "skills/buffs/BuffsService.h"
#include "skills/buffs/DamageBuffs.h"
#include "skills/buffs/FreezeBuff.h"
#include "skills/casting/CastKit.h"
#include "skills/casting/SkillsService.h"
#include "skills/damage/RequiredDamageProcessorsService.h"
#include "skills/SkillClasses.h"

namespace Features::Player::Skills {
namespace {

using DamageProcessors::DamageProcessService;
using DamageProcessors::RequiredDamageProcessorsService;

/// What poisons, flames and frost on a hundred and fifty units cost in a frame, not counting their visual effects.
void SixHundredBuffs(benchmark::State& state) {
  PracticeField field;
  AddSkillClasses();
  auto& update = SceneObject::Make("Buffs").Add<EngineWrappers::WorldUpdate>();
  auto& units = field.Get<Units::UnitsService>();
  Buffs::BuffsService buffs(field.Get<Container>(), update, units, field.Get<Death::DeathService>(),
                            field.Get<AttackController>());
  for (int i = 0; i < 150; i++) {
    Units::UnitId unitId(std::to_string(i));
    // Units stand in rows of fifteen: unit 17 is at x = 2, z = 1. Each gets the four buffs below,
    // which makes 600.
    units.Spawn(unitId, "Skeleton", {float(i % 15), 0, float(i / 15)}, {});
    buffs.AddBuff<Buffs::PoisonBuff>(unitId, unitId, 1e6f);
    buffs.AddBuff<Buffs::BurnBuff>(unitId, unitId, 1e6f);
    buffs.AddBuff<Buffs::FreezeBuff>(unitId, unitId, 1e6f);
    buffs.AddBuff<Buffs::AggroBuff>(unitId, unitId, 1e6f);
  }
  Frame::Run(0.0001);  // the length of the following frames: no damage tick falls due
  // Raises only the update that the buffs were given, so the rest of the frame is not timed.
  MeasureWithoutAllocations(state, [&] { update.OnUpdate.Raise(); });
  state.SetLabel("at most 0.05 ms, 0 allocations");
}
// A fixed count limits the time that passes for the buffs: 5,000 updates of 0.0001 s are half a
// second.
BENCHMARK(SixHundredBuffs)->Iterations(5000)->Unit(benchmark::kMillisecond);

// Milliseconds is the median of the frames and Allocations their mean, which can be a fraction.
struct FrameCost {
  double Milliseconds;
  double Allocations;
};

FrameCost MeasureFrames() {
  constexpr int Count = 500;
  std::vector<double> times;
  int64_t before = Allocations();
  // Reserved in advance, so that push_back allocates nothing between frames. This one allocation
  // is itself within the count, but it is in both results that are subtracted later.
  times.reserve(Count);
  for (int i = 0; i < Count; i++) {
    auto start = std::chrono::steady_clock::now();
    Frame::Run(0.0001);
    times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
  }
  // Puts just the middle value in its place, index 250 of 500, without sorting the rest. A few
  // slow frames hardly move a median.
  std::ranges::nth_element(times, times.begin() + Count / 2);
  return {times[Count / 2], double(Allocations() - before) / Count};
}

/// What twenty channels and auras among a hundred units add to a frame in which none of them strikes.
void TwentyLongCasts(benchmark::State& state) {
  constexpr float Always = 1e6f;
  PracticeField field;
  AddSkillClasses();
  auto& container = field.Get<Container>();
  Core::JsonSerializationService json;
  auto config = Core::ConfigurationService(json).LoadConfig<SkillsConfig>("SkillsConfig");
  for (SkillConfig& skill : config.Data) {
    // A free cast cannot fail for lack of mana. The long Duration and Rate keep it running without
    // a strike while frames are measured.
    skill.Cooldown = Always;
    skill.ManaCost = 0;
    for (auto& stat : skill.Stats)
      if (stat.Type == SkillStatId::Duration || stat.Type == SkillStatId::Rate) stat.Value = Always;
  }
  // The settings are changed before this point, because the config is moved into the container
  // here and SkillsService is fetched only later.
  container.RegisterInstance(std::move(config));
  container.Register<Buffs::BuffsService>();
  container.Register<CastKit>();
  container.Register<SkillControllerFactory>();
  container.Register<SkillsService>();
  auto& units = field.Get<Units::UnitsService>();
  auto& skills = field.Get<SkillsService>();
  // Every fifth unit is a Footman: 0, 5, 10 up to 95. These are the twenty casters below.
  for (int i = 0; i < 100; i++)
    units.Spawn(std::to_string(i), i % 5 == 0 ? "Footman" : "Skeleton", {float(i % 10), 0, float(i / 10)}, {});
  // The result is dropped: this run only warms up, so that the next one measures a settled state.
  MeasureFrames();
  FrameCost without = MeasureFrames();
  // Holds the running casts, so it must live until the second measurement is over.
  Tasks tasks;
  constexpr const char* Skills[] = {"FireStream", "MassiveLifesteal", "Radiance", "BlockDamageAuraSkill"};
  for (int i = 0; i < 20; i++) {
    Units::UnitId casterId = std::to_string(i * 5);
    // Each of the four skills is cast five times. Cast 6, for example, is Radiance by unit 30.
    skills.AddSkill(casterId, Skills[i % 4], 1);
    tasks.Run(skills.UseSkill(casterId, Skills[i % 4]));
  }
  for (int i = 0; i < 150; i++) Frame::Run(0.02);  // from now on as many particles end as begin
  MeasureFrames();
  FrameCost with = MeasureFrames();
  // The library needs a loop to run, but the result is in the counters below.
  for (auto _ : state) Frame::Run(0.0001);
  state.counters["ms_more"] = with.Milliseconds - without.Milliseconds;
  state.counters["allocations_more"] = with.Allocations - without.Allocations;
  state.SetLabel("at most 0.3 ms_more, 0 allocations_more");
}
BENCHMARK(TwentyLongCasts)->Iterations(1)->Unit(benchmark::kMillisecond);

/// One hit through armour, evasion, blocking, life steal and reflection.
void HitThroughAllProcessors(benchmark::State& state) {
  PracticeField field;
  field.Get<Units::UnitsService>().Spawn("a", "Skeleton", {}, {});
  field.Get<Units::UnitsService>().Spawn("b", "Footman", {}, {});
  // Nothing below names it, but it is given the same DamageProcessService that is measured and
  // stays alive throughout.
  RequiredDamageProcessorsService required(field.Get<Units::UnitsService>(), field.Get<DamageProcessService>(),
                                           field.Get<HealController>(), field.Get<AttackController>(),
                                           field.Get<ComponentsPoolService>());
  auto& processors = field.Get<DamageProcessService>();
  Wound wound{.Attacker = "a", .Target = "b", .Damage = 10};
  // What PreprocessDamage returns goes straight into PostprocessDamage, so one pass is one whole
  // hit.
  MeasureWithoutAllocations(state, [&] { processors.PostprocessDamage(processors.PreprocessDamage(wound), wound); });
  state.SetLabel("at most 1000 ns, 0 allocations");
}
BENCHMARK(HitThroughAllProcessors);

}  // namespace
}  // namespace Features::Player::Skills
