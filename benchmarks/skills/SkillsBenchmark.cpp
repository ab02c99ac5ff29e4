#include "Measure.h"
#include "PracticeField.h"
#include "skills/buffs/AggroBuff.h"
#include "skills/buffs/BuffsService.h"
#include "skills/buffs/DamageBuffs.h"
#include "skills/buffs/FreezeBuff.h"
#include "skills/damage/RequiredDamageProcessorsService.h"
#include "skills/SkillClasses.h"

namespace Features::Player::Skills {
namespace {

using DamageProcessors::DamageProcessService;
using DamageProcessors::RequiredDamageProcessorsService;

/// What poisons, flames and frost on a hundred and fifty units cost in a frame, their effects apart.
void SixHundredBuffs(benchmark::State& state) {
  PracticeField field;
  AddSkillClasses();
  auto& update = SceneObject::Make("Buffs").Add<EngineWrappers::WorldUpdate>();
  auto& units = field.Get<Units::UnitsService>();
  Buffs::BuffsService buffs(field.Get<Container>(), update, units, field.Get<Death::DeathService>(),
                            field.Get<AttackController>());
  for (int i = 0; i < 150; i++) {
    Units::UnitId unitId(std::to_string(i));
    units.Spawn(unitId, "Skeleton", {float(i % 15), 0, float(i / 15)}, {});
    buffs.AddBuff<Buffs::PoisonBuff>(unitId, unitId, 1e6f);
    buffs.AddBuff<Buffs::BurnBuff>(unitId, unitId, 1e6f);
    buffs.AddBuff<Buffs::FreezeBuff>(unitId, unitId, 1e6f);
    buffs.AddBuff<Buffs::AggroBuff>(unitId, unitId, 1e6f);
  }
  Frame::Run(0.0001);  // the length of the frames that follow: no wound comes due
  MeasureWithoutAllocations(state, [&] { update.OnUpdate.Raise(); });
  state.SetLabel("at most 0.05 ms, no allocations");
}
BENCHMARK(SixHundredBuffs)->Iterations(5000)->Unit(benchmark::kMillisecond);

/// A wound on its way through armour, dodging, blocking, stolen life and reflection.
void HitThroughAllProcessors(benchmark::State& state) {
  PracticeField field;
  field.Get<Units::UnitsService>().Spawn("a", "Skeleton", {}, {});
  field.Get<Units::UnitsService>().Spawn("b", "Footman", {}, {});
  RequiredDamageProcessorsService required(field.Get<Units::UnitsService>(), field.Get<DamageProcessService>(),
                                           field.Get<HealController>(), field.Get<AttackController>(),
                                           field.Get<ComponentsPoolService>());
  auto& processors = field.Get<DamageProcessService>();
  Wound wound{.Attacker = "a", .Target = "b", .Damage = 10};
  MeasureWithoutAllocations(state, [&] { processors.PostprocessDamage(processors.PreprocessDamage(wound), wound); });
  state.SetLabel("at most 1000 ns, no allocations");
}
BENCHMARK(HitThroughAllProcessors);

}  // namespace
}  // namespace Features::Player::Skills
