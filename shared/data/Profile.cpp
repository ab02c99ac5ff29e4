/*
 * Describes the profile and its feature states to the engine, numbers the kinds of state and
 * checks a profile once it has been read. A state is held through its base type, so its kind is
 * looked up in the numbered list, while its fields come from its own description. A new feature
 * therefore needs an entry in that list as well as a DESCRIBE line.
 */
#include "shared/data/Profile.h"

#include "engine/base/Describe.h"

namespace Engine {

using Backend::Shared::Data::UserProfile::Features::ProfileBattlePassState;

// Stands ahead of the DESCRIBE lines because a template specialization must be declared before the
// first use that would instantiate it.
template <>
struct OwnValueType<ProfileBattlePassState::Reserved> {
  static const ValueType& Get() {
    // Neither function touches the object it is given, since the struct has no member that could
    // hold a flag.
    static constexpr FlagType type{{ValueForm::Flag, sizeof(ProfileBattlePassState::Reserved)},
                                   [](const void*) { return true; },
                                   [](void*, bool) {}};
    return type;
  }
};

}  // namespace Engine

namespace Backend::Shared::Data::UserProfile {

using namespace Features;

const KindsOf<ProfileFeatureState>& ProfileFeatureState::AllKinds() {
  // These tags identify kinds in stored profiles, so an existing one must keep its number. They
  // are not the values of FeatureStateKey: ProfileRandomState is 4 here and 5 there,
  // ProfileStoryQuestsState 17 here and 18 there. 16 is left out.
  static const auto kinds = KindsOf<ProfileFeatureState>()
                                .Add<ProfileBasicState>(0)
                                .Add<ProfilePlayerInventoryState>(1)
                                .Add<ProfileLevelState>(2)
                                .Add<ProfileItemsState>(3)
                                .Add<ProfileRandomState>(4)
                                .Add<ProfileWorldItemsState>(5)
                                .Add<ProfileStatsState>(6)
                                .Add<ProfileSkillsState>(7)
                                .Add<ProfileMercenariesState>(8)
                                .Add<ProfileTownPortalState>(9)
                                .Add<ProfileQuestsState>(10)
                                .Add<ProfileDailyQuestsState>(11)
                                .Add<ProfileBattlePassState>(12)
                                .Add<ProfileArenaState>(13)
                                .Add<ProfileMailState>(14)
                                .Add<ProfileDungeonsState>(15)
                                .Add<ProfileStoryQuestsState>(17);
  return kinds;
}

void SharedProfile::AfterRead() {
  // Comes first because the loop below dereferences each entry.
  erase_if(FeatureStates, [](const auto& state) { return !state; });
  // The rules cannot be built over two states of one kind, or two mercenaries with one id. Throwing here makes the
  // loader fall back to the profile of the last start.
  std::set<std::type_index> kinds;
  for (const auto& state : FeatureStates) {
    // Through a reference to a polymorphic object, typeid gives the derived type, so two level
    // states collide but a level state and a mail state do not.
    const ProfileFeatureState& feature = *state;
    if (!kinds.insert(typeid(feature)).second)
      throw std::invalid_argument("the profile holds two of " + FullName(typeid(feature)));
    auto* roster = dynamic_cast<const Features::ProfileMercenariesState*>(&feature);
    if (!roster) continue;
    // One set is enough for all mercenaries, as a second roster has already thrown above.
    std::set<Text> ids;
    for (const auto& mercenary : roster->Mercenaries)
      if (!ids.insert(mercenary.Id).second)
        throw std::invalid_argument("the profile holds two mercenaries called " + mercenary.Id.Value());
  }
}

DESCRIBE(SharedProfile)

}  // namespace Backend::Shared::Data::UserProfile

namespace Backend::Shared::Data::UserProfile::Features {

DESCRIBE(Units::UnitInstanceData)
DESCRIBE(Units::ScheduledUnitData)
DESCRIBE(ProfileBasicState)
DESCRIBE(ProfilePlayerInventoryState)
DESCRIBE(ProfileLevelState)
DESCRIBE(ProfileItemsState)
DESCRIBE(ProfileRandomState)
DESCRIBE(ProfileWorldItemsState)
DESCRIBE(StatState)
DESCRIBE(ProfileStatsState)
DESCRIBE(SlotState)
DESCRIBE(SkillState)
DESCRIBE(ProfileSkillsState)
DESCRIBE(MercenaryTeamState)
DESCRIBE(MercenaryInventory)
DESCRIBE(MercenaryState)
DESCRIBE(ProfileMercenariesState)
DESCRIBE(ExploredArea)
DESCRIBE(ProfileTownPortalState)
DESCRIBE(QuestProgress)
DESCRIBE(ProfileQuestsState)
DESCRIBE(ProfileDailyQuestsState)
DESCRIBE(ProfileBattlePassState)
DESCRIBE(ProfileArenaState)
DESCRIBE(ProfileMailState)
DESCRIBE(ProfileDungeonsState)
DESCRIBE(ProfileStoryQuestsState)

}  // namespace Backend::Shared::Data::UserProfile::Features
