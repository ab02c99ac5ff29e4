/*
 * Has the hero cast each kind of active skill by touching its button, checks that it cost him
 * mana, and can take pictures of the effect. For each skill the test lays it into a slot, PutUp
 * rebuilds the scene, and Wait moves time on while Help adds what the skill needs to show its use.
 * ShowOf supplies the moments of the pictures and the places of the enemies. The hero stays from
 * one skill to the next, so effects must have ended before the next scene is set up.
 */
#include "ContactSheet.h"
#include "SkilledHero.h"
#include "units/combat/DeathService.h"
#include "units/combat/ProjectilesController.h"
#include "units/hero/Party.h"

namespace Wiring {
namespace {

/// Casts one skill after the other before the same people, and photographs it.
class SkillsShowTest : public SkilledHero {
protected:
  // Fields left out of a row keep these defaults. Clap gives only two times, so its enemies stand
  // in the usual row.
  struct Show {
    float Blow = 0.5f;            // when the skill is seen best
    float After = 0.5f;           // seconds from then until its result is seen
    Vector3 Enemies{0, 0, 1.9f};  // the middle of their row
    float Apart = 1;              // spacing between enemies
    const char* Mind = nullptr;   // the enemies' AI, to show whom they target
  };

  // The table is built once. A skill that isn't listed, such as Heal, gets the defaults: pictures
  // at 0.5 and at 1 second.
  static Show ShowOf(const Text& skillId) {
    constexpr Vector3 Far{0, 0, 2.6f}, Aside{-0.8f, 0, 5.7f};
    static const std::map<std::string, Show> shows = {{"FanOfArrows", {0.2f, 0.2f, Far, 0.7f}},
                                                      {"Clap", {1.4f, 0.5f}},
                                                      {"Ram", {0.2f, 0.25f}},
                                                      {"Trap", {1.7f, 0.26f}},
                                                      {"StunningGrenade", {0.42f, 0.34f, Far}},
                                                      {"PullOff", {0.3f, 0.5f, Far, 2.4f}},
                                                      {"Aggro", {0.5f, 1.4f, {-1.8f, 0, 1.9f}, 1, "Melee"}},
                                                      {"LightningBolt", {0.54f, 0.14f, Far, 1.3f}},
                                                      {"Meteor", {1.24f, 0.3f}},
                                                      {"ProjectileWall", {0.9f, 0.5f, Far, 1.3f}},
                                                      {"Radiance", {1.2f, 0.5f}},
                                                      {"BlockDamageAuraSkill", {1.5f, 0.5f}},
                                                      {"GhostWalk", {0.3f, 0.8f}},
                                                      {"HealingMark", {0.6f, 0.9f}},
                                                      {"SummonGhosts", {0.7f, 1.3f, Aside, 1, "Melee"}},
                                                      {"Respawn", {0.9f, 1}}};
    auto found = shows.find(skillId.Value());
    return found == shows.end() ? Show() : found->second;
  }

  void PutUp(const Text& skillId) {
    auto& units = Get<Units::UnitsService>();
    // Goes through a copy, because despawning changes the list of units.
    for (const Units::UnitId& unitId : std::vector(units.Units()))
      if (unitId != "Hero" && unitId != "trainee") units.Despawn(unitId);
    units.GetUnitView("Hero").Agent().Warp(Place);
    auto& hero = units.GetUnitController("Hero");
    // Turns him during the 0.8 seconds below, after which the target is set back to zero. Only for
    // HealingMark does he look to the side.
    hero.TargetRotationPosition = Place + (skillId == "HealingMark" ? Vector3(5, 0, 0) : Vector3(0, 0, 5));
    const Show show = ShowOf(skillId);
    Spawn(_friendId, "Footman", {-1.6f, 0, -0.5f});  // without AI, so he stays in place
    // A wounded friend shows healing. When the enemies have a mind of their own he starts at full
    // health instead.
    for (auto [unitId, share] : {std::pair(_friendId, show.Mind ? 1 : 0.2f), {Units::UnitId("Hero"), 0.7f}}) {
      auto& health = units.GetRuntimeStats(unitId)[RuntimeStatId::Health];
      health.Set(share * health.MaxValue());
    }
    if (skillId == "Respawn") {
      Spawn("caster", "Imp", {0.4f, 0, 2.4f});
      SpawnDead("a", {-1, 0, 1.6f});
      SpawnDead("b", {1.8f, 0, 1.6f});
    } else {
      // By default the row stands at x = -1, 0.1 and 1, with the middle enemy a little further
      // back.
      Spawn("a", "Imp", show.Enemies - Vector3(show.Apart, 0, 0), show.Mind);
      Spawn("b", "Imp", show.Enemies + Vector3(0.1f, 0, 0.2f), show.Mind);
      Spawn("c", "Imp", show.Enemies + Vector3(show.Apart, 0, 0), show.Mind);
    }
    if (skillId == "GhostWalk")  // a fence without a gap
      for (float x : {-2.0f, -0.5f, 0.55f, 2.0f}) Spawn(fmt::format("fence{}", x), "Imp", {x, 0, 2});
    if (skillId == "CorpseExplosion") SpawnDead("corpse", {1.5f, 0, 0.4f});
    Run(0.8f);
    hero.TargetRotationPosition = Vector3(0);
    // Filled last, so that nothing in the set-up lowers it. The test then takes any missing mana
    // for the cost of the cast.
    auto& mana = units.GetRuntimeStats("Hero")[RuntimeStatId::Mana];
    mana.Set(mana.MaxValue());
  }
  void Spawn(const Units::UnitId& unitId, const char* type, Vector3 place, const char* mind = nullptr) {
    Get<Units::UnitsService>().Spawn(unitId, type, Place + place, {0, 180, 0}, mind);
  }
  /// The corpse lies sideways to the camera: lengthwise it would seem to stand.
  void SpawnDead(const Units::UnitId& unitId, Vector3 place) {
    Get<Units::UnitsService>().Spawn(unitId, "Imp", Place + place, {0, 90, 0});
    Get<Death::DeathService>().KillUnit({{}, unitId});
  }

  /// What else has to happen for one to see what the skill is good for.
  void Help(const Text& skillId, float time) {
    auto& units = Get<Units::UnitsService>();
    // The hero steps aside after 1.3 seconds and "b" enters his former place after 1.8. That falls
    // between the pictures at 1.7 and 1.96, so one shows the trap waiting and the other shows it
    // sprung.
    if (skillId == "Trap" && time > 1.3f) {
      units.GetUnitView("Hero").Agent().Warp(Place + Vector3(1.3f, 0, -0.5f));
      if (time > 1.8f) units.GetUnitView("b").Agent().Warp(Place + Vector3(0, 0, 0.3f));
    }
    if (skillId == "GhostWalk" && time > 0.7f) Release();  // he stands behind them
    // Time moves in steps of 0.02, so the remainder is this small about once in 0.2 seconds. That
    // gives a volley of three bolts each time instead of one per frame.
    if (skillId == "ProjectileWall" && time > 0.3f && std::fmod(time, 0.2f) < 0.02f)
      for (float x : {-0.9f, 0.1f, 1.1f})
        Get<Player::ProjectilesController>().AddProjectile("b", "Prefabs/Projectiles/FireBolt", {.Damage = 1},
                                                           Place + Vector3(x, 1, 4.5f), FromEuler({0, 180, 0}), 8, 9);
  }
  /// With the finger that has cast.
  void WalkAhead() {
    // The finger has to leave the skill's button before it can take hold of the joystick. The
    // short run lets the press be noticed before the finger moves.
    Release();
    Press("JoystickRect");
    Run(0.04f);
    Fingers::Move(Fingers::Source::Screen, 1, _finger + Vector2(0, 80));
  }
  void Wait(const Text& skillId, float from, float to) {
    // Time counts from the cast, not from the call: the second call goes on where the first ended,
    // so the moments in Help hold across both.
    for (float time = from; time < to; time += 0.02f) {
      Help(skillId, time);
      Run(0.02f);
    }
  }

  void Photograph() {
    if (!_pictures) return;
    Graphics::DrawFrame();
    _sheet.Add(Graphics::Read());
  }
  /// Four skills fill a sheet.
  void Turn(int skillsShown) {
    // Three pictures of each skill make 12 on a sheet. The 24 skills thus fill six sheets, and
    // none is left unwritten at the end.
    if (!_pictures || skillsShown % 4 != 0) return;
    _sheet.Write(std::filesystem::path(_pictures) / fmt::format("skills-{}.png", skillsShown / 4));
    _sheet = EmptySheet;
  }

  static constexpr Vector3 Place{0, 0, 0};
  inline static const ContactSheet EmptySheet{3, {375, 185}, {600, 440}};
  ContactSheet _sheet = EmptySheet;
  Units::UnitId _friendId;
};

/// With PICTURES=FOLDER it writes sheets that show each skill before, at and after its blow.
TEST_F(SkillsShowTest, EverySkillOfTheGameIsCastByAFinger) {
  auto& units = Get<Units::UnitsService>();
  auto& skills = Get<SkillsService>();
  // The reference can be kept through the loop because PutUp never despawns the hero.
  auto& mana = units.GetRuntimeStats("Hero")[RuntimeStatId::Mana];
  units.GetStats("Hero").AddModificator(StatId::ManaMax, Units::ModificationType::Absolute, 100);
  Get<Backend::Shared::Data::UserProfile::Features::ProfileSkillsState>().FreePoints = 30;
  _friendId = Get<Player::Party>().Mercenaries().at(0).Id;
  int shown = 0;
  for (const SkillConfig& skill : Get<SkillsConfig>().Data) {
    // Skills that borrow the controller of another are skipped, so no controller is shown twice.
    if (skill.Type != SkillType::Active || skill.SkillId != skill.ControllerId) continue;
    const Text& skillId = skill.SkillId;
    SCOPED_TRACE(skillId.Value());
    if (skillId != "FanOfArrows") Apply(LevelUpSkillOperation{.SkillId = skillId});
    Lay(skillId, SkillType::Active, 1);
    PutUp(skillId);
    // Long enough to be seen, and over before the next one.
    SkillStats& stats = *skills.GetSkillsStats("Hero").back();
    // Cuts durations down to 2.5 seconds: 8 gives 5.5 too long, while 2 gives max(-0.5, 0) = 0 and
    // stays as it is.
    float tooLong = std::max(stats[SkillStatId::Duration].Value() - 2.5f, 0.0f);
    stats.AddModificator(SkillStatId::Duration, Units::ModificationType::Absolute, -tooLong);
    ASSERT_TRUE(Slot(1).IsAvailable);
    // Lives until the end of this round, so the shaman's cast can run through both waits and the
    // rest after them.
    Tasks tasks;
    if (skillId == "Respawn") {  // he has no imps, they have a shaman
      // The hero still casts it himself, which is what the mana check below looks at. The imp's
      // cast afterwards is the one in the pictures.
      Tap("Skill2");
      Run(2);
      Photograph();
      skills.AddSkill("caster", skillId, 1);
      tasks.Run(skills.UseSkill("caster", skillId));
    } else {
      Photograph();
      Press("Skill2");
    }
    const Show show = ShowOf(skillId);
    if (skillId == "GhostWalk") WalkAhead();
    Wait(skillId, 0, show.Blow);
    Photograph();
    EXPECT_LT(mana.Value(), mana.MaxValue());
    // In GhostWalk the finger is steering the hero by now. Help lifts it once he has passed the
    // fence.
    if (skillId != "GhostWalk") Release();
    Wait(skillId, show.Blow, show.Blow + show.After);
    Photograph();
    // Lets the effect run out before the next scene. The shortened durations fit into 3 seconds,
    // but GhostWalk lasts 5 whatever is configured.
    Run(skillId == "GhostWalk" ? 5 : 3);
    Turn(++shown);
  }
  // Fails when a skill is added or dropped, a reminder to look at ShowOf and at the number of
  // sheets.
  EXPECT_EQ(shown, 24);
}

}  // namespace
}  // namespace Wiring
