#pragma once
#include "Content.h"
#include "shared/data/Components.h"

namespace ContentCheck {

// Consistency checks on the documents' numbers and lists, beyond their references being valid.
void CheckItems(const Content& content, Problems& problems);
void CheckUnits(const Content& content, Problems& problems);
void CheckSkills(const Content& content, Problems& problems);
void CheckMercenaries(const Content& content, Problems& problems);
void CheckFractions(const Content& content, Problems& problems);
void CheckDungeons(const Content& content, Problems& problems);
void CheckLoot(const Content& content, Problems& problems);
void CheckArena(const Content& content, Problems& problems);
void CheckTown(const Content& content, Problems& problems);
void CheckQuests(const Content& content, Problems& problems);
/// Completed dungeons can't be entered again, and nothing counts for quests in the arena or at the boss. So every goal
/// of the story must also be reachable in town.
void CheckStoryAfterDungeons(const Content& content, Problems& problems);
void CheckTexts(const Content& content, Problems& problems);
/// Loads every unit and every piece of equipment, and checks for the attach points, bones, animations and attack events
/// that the documents and the game's code need.
void CheckFigures(const Content& content, Problems& problems);
/// Loads the effects of the skills: each must be of the kind that its skill works with. The assets have to be open.
void CheckEffects(const Content& content, Problems& problems);
/// The bag and the belt must have room in their windows. The assets have to be open.
void CheckInventoryWindow(const Content& content, Problems& problems);
/// Loads the rooms of which the dungeons are built. The assets have to be open.
void CheckRooms(const Content& content, Problems& problems);
/// Checks that the boss's hall suits her attacks. The assets have to be open.
void CheckBossHall(const Content& content, Problems& problems);

/// Adds a problem unless the condition holds.
template <class... A>
void Expect(Problems& problems, bool holds, fmt::format_string<A...> otherwise, A&&... values) {
  if (!holds) problems.push_back(fmt::format(otherwise, std::forward<A>(values)...));
}

/// Adds a problem for every duplicate value of a field in a list.
template <class TList, class TField>
void ExpectUnique(Problems& problems, std::string_view place, const TList& list, TField field) {
  std::set<std::string> seen;
  for (const auto& record : list) {
    std::string name = std::invoke(field, record).Value();
    Expect(problems, seen.insert(name).second, "{}: two are called {}", place, name);
  }
}

/// The first component of this type, or null.
template <class T>
const T* FindComponent(const Network::Shared::Configs::Items::ItemComponents& components) {
  for (const auto& component : components)
    if (auto* found = dynamic_cast<const T*>(component.get())) return found;
  return nullptr;
}

}  // namespace ContentCheck
