/*
 * Random actions pile up on a hero, his followers and their enemies, and afterwards no unit may be
 * left without permission to move, attack or cast. Each step of Mix performs one action from
 * DoSomething, lets the game run briefly and notes in _seen which locks FindLocked reports for the
 * hero. Begin must run in each scene before Mix, as it brings the enemies, the dialogs and the
 * clearing of skills on despawn. Freedom is demanded twice: right after a change of scene, and
 * once the causes of the locks have been removed.
 */
#include "ai/tree/AIService.h"
#include "HiredTeam.h"
#include "quests/scripts/RunStoryCinematicQuestScript.h"
#include "skills/buffs/BuffsService.h"
#include "skills/buffs/StunBuff.h"
#include "ui/dialogs/DialogWidgetReferenceContainer.h"
#include "units/hero/HeroInteractions.h"

namespace Wiring {
namespace {

using namespace Features::Player::Skills;
using Units::UnitId;

/// The hero, his followers and their enemies among all that keeps units from acting.
class LocksTest : public HiredTeam {
protected:
  LocksTest() : HiredTeam(&PracticeContext::Make) {}

  void SetUp() override {
    HiredTeam::SetUp();
    for (const char* type : {"coin", "revive_token_common"}) Give(type, 1'000'000);
    for (const char* type : {"footman", "brawler"}) {
      Apply(BuyMercenarySlotOperation{});
      // A braced list is evaluated from left to right, so the hire is done before the team is
      // counted. The count then serves as the index behind the last member.
      Apply(AddMercenaryToTeamOperation{Hire(type), int32_t(Get<MercenariesService>().Team().size())});
    }
  }

  /// Enters the fight of a new scene.
  void Begin() {
    auto& units = Get<Units::UnitsService>();
    // Begin runs once per scene, so the subscription made for the previous one ends before the
    // next is made.
    _leaving.End();
    units.OnUnitDespawned.Subscribe(_leaving, [this](const UnitId& id) { Get<SkillsService>().ClearSkills(id); });
    // DoSomething casts only for the living and never revives the hero, so he needs health enough
    // to keep taking part.
    Unit("Hero").Stats.AddModificator(Units::StatId::HealthMax, Units::ModificationType::Absolute, 1e6f);
    Get<Fighters>().Add(4, "Imp");
    auto dialog = std::make_shared<Dialogs::DialogData>();
    dialog->Phrases = {{"dialog.trainee1"}};
    for (const auto& member : Get<MercenariesService>().Team())
      Get<Dialogs::DialogsController>().AddDialog(member.Id, dialog);
  }

  UnitId Anybody() {
    const auto& units = Get<Units::UnitsService>().Units();
    // Relies on Range leaving out its upper bound for integers, and on at least one unit being
    // there.
    return units[size_t(Random::Range(0, int(units.size())))];
  }
  Text AnyFollower() {
    const auto team = Get<MercenariesService>().Team();
    return team[size_t(Random::Range(0, int(team.size())))].Id;
  }

  void Cast(const UnitId& id) {
    auto& skills = Get<SkillsService>();
    const Text skill = std::array{"PullOff", "IceStream", "Heal", "Meteor"}[size_t(Random::Range(0, 4))];
    if (!skills.HasActiveSkill(id, skill)) skills.AddSkill(id, skill, 1);
    // The maximum has to rise before mana is filled up to it. Each cast adds another modifier, so
    // it keeps growing.
    Unit(id).Stats.AddModificator(Units::StatId::ManaMax, Units::ModificationType::Absolute, 100);
    auto& mana = Unit(id).RuntimeStats[RuntimeStatId::Mana];
    mana.Set(mana.MaxValue());
    _tasks.Run(skills.UseSkill(id, skill));
  }
  /// A warlock comes, dies, rises or leaves.
  void Haunt(const UnitId& id) {
    auto& units = Get<Units::UnitsService>();
    if (!units.GetUnitSpawned(id))
      return units.Spawn(id, "Warlock", Hero().Position() + Vector3(1, 0, 1), {}, "Warlock");
    // One time in three a present warlock leaves, dead or alive. Otherwise a living one is killed
    // and a dead one gets full health before he counts as alive again.
    if (Random::Range(0, 3) == 0) return units.Despawn(id);
    if (Unit(id).IsAlive()) return Get<Death::DeathService>().KillUnit({"Hero", id});
    auto& health = Unit(id).RuntimeStats[RuntimeStatId::Health];
    health.Set(health.MaxValue());
    Unit(id).RuntimeStats.Alive().Set(true);
  }
  void PlayScene() {
    // Assignment alone would create the new script first and destroy the old one after that, so
    // both would exist for a moment.
    _scene.reset();  // one that is still running ends
    _scene = _game->CurrentContext()->GetContainer().CreateInstance<Quests::RunStoryCinematicQuestScript>();
    _config.NpcUnitId = AnyFollower();
    _scene->Run(_config);
  }

  void DoSomething() {
    // The hero is favoured because _seen records only his locks. Among 7 units he is picked with a
    // chance of 1/3 + 2/3 * 1/7 = 3/7.
    const UnitId id = Random::Range(0, 3) == 0 ? "Hero" : Anybody();
    const Text follower = AnyFollower();
    switch (Random::Range(0, 9)) {
      case 0:
        return Unit(id).IsAlive() ? Cast(id) : void();
      case 1:
        return Get<Buffs::BuffsService>().AddBuff<Buffs::StunBuff>("Hero", id, 0.5f);
      case 2:
        return Haunt(Random::Range(0, 2) == 0 ? "warlock" : "other");
      case 3:
        return UserInterface::FindPoint("Attack", {0, 0}) ? Tap("Attack") : void();
      case 4:
        return Get<Player::HeroInteractions>().Interact(Player::InteractableType::Unit, follower);
      case 5:
        // One step in 90 starts a scene: 1/9 for this case times 1/10 here.
        return Random::Range(0, 10) == 0 ? PlayScene() : void();
      case 6:
        return id != "Hero" ? Kill(id) : void();
      case 7:
        return Apply(ReviveMercenaryOperation{follower});
      default:
        return Apply(AddMercenaryToTeamOperation{follower, Random::Range(0, 6)});
    }
  }

  /// The units that lack a permission. Their flags are in the order of IUnitController.
  std::string FindLocked() {
    std::string locked;
    for (const UnitId& id : Get<Units::UnitsService>().Units()) {
      const Units::IUnitController& unit = Get<Units::UnitsService>().GetUnitController(id);
      // The state constants below spell out these four flags in this order, so a change here has
      // to be made there too.
      const bool may[] = {unit.UpdateMovement, unit.MovementEnabled, unit.AttackEnabled, unit.SkillsEnabled};
      if (std::ranges::count(may, false) > 0) locked += fmt::format("{} {}\n", id, fmt::join(may, " "));
    }
    return locked;
  }

  void Mix(int steps) {
    for (int step = 0; step < steps; step++) {
      DoSomething();
      Run(0.1f);
      const std::string locked = FindLocked();
      // The search is for a part of the text, so Rooted, which gives three flags, matches whatever
      // the fourth one is.
      for (const char* state : {LedByAStory, Rooted, Stunned, Silenced})
        if (locked.find(state) != std::string::npos) _seen.insert(state);
      if (Scenes::FindFirst<Dialogs::DialogWidgetReferenceContainer>()) _seen.insert("in a talk");
    }
  }

  // What FindLocked says of the hero.
  static constexpr const char* LedByAStory = "Hero false false true true";
  static constexpr const char* Rooted = "Hero true false true";  // by a cast or a blow
  static constexpr const char* Stunned = "Hero true false false false";
  static constexpr const char* Silenced = "Hero true true true false";  // by a warlock

  std::set<std::string> _seen;
  std::unique_ptr<Quests::RunStoryCinematicQuestScript> _scene;
  Quests::RunStoryCinematicScriptConfig _config;
  Subscriptions _leaving;
  Tasks _tasks;
};

TEST_F(LocksTest, WhateverKeepsUnitsFromActingTheyAreFreeAfterwards) {
  Begin();
  Mix(120);
  OpenNextScene();  // in the middle of all
  // No time passes before this check, so the change of scene itself has to lift the locks.
  EXPECT_EQ(FindLocked(), "");
  Begin();
  Mix(240);
  // Four states of the hero and "in a talk" make five. Without this check the test could pass
  // although hardly anything had ever locked him.
  EXPECT_EQ(_seen.size(), 5u) << fmt::format("he was only {}", fmt::join(_seen, ", "));

  _scene.reset();
  auto& units = Get<Units::UnitsService>();
  for (const char* id : {"warlock", "other"})
    if (units.GetUnitSpawned(id)) units.Despawn(id);
  // Units that go on fighting would keep locking themselves and others, and the wait below might
  // never find all of them free at once.
  Get<AI::AIService>().UpdateAI.Set(false);
  RunUntil([this] { return FindLocked().empty(); }, 15);
  EXPECT_EQ(FindLocked(), "");
}

}  // namespace
}  // namespace Wiring
