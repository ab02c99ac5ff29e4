/*
 * Runs one player's profile on the shared rules and passes on to the quests what happens in it.
 * Callbacks of the inventory and the mercenaries add up coins and queue events through Note;
 * SendReports applies them once the operation that caused them is done. Since reports are
 * operations themselves, they can cause further events, and the queue is worked off until it is
 * empty. Place must name where the player is, or be null to silence the events.
 */
#include "Playthrough.h"

#include "engine/base/EnumNames.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "shared/rules/quests/QuestsService.h"

namespace ContentCheck {

namespace {
constexpr int64_t Today = 638'900'000'000'000'000;
constexpr int64_t Apart = 86'399'999'999;  // ticks between seeds: the registration time seeds the rules
}  // namespace

// Members are built in the order of their declaration, so Now is ready for the profile and _mail
// for the factory. Seed 7 shifts the time by 604,799,999,993 ticks.
Playthrough::Playthrough(const Content& content, Problems& problems, uint32_t seed)
    : Now{Today + seed * Apart},
      _content(content),
      _logger(problems),
      _profile(ProfileExtensions::CreateProfile(Now.Ticks)),
      _factory(std::make_unique<SharedContextFactory>(content.Documents(), _mail)) {
  _context = _factory->Create(_profile, "player", _queue, _logger);
  auto& inventory = Service<Inventory::PlayerInventoryService>();
  // Subscribed before any operation runs, so the coin totals and events miss nothing.
  inventory.ItemTypeAdded.Subscribe(_subscriptions, this, &Playthrough::OnItemTypeAdded);
  inventory.ItemTypeRemoved.Subscribe(_subscriptions, this, &Playthrough::OnItemTypeRemoved);
  auto& mercenaries = Service<Mercenaries::MercenariesService>();
  mercenaries.MercenarySummoned.Subscribe(_subscriptions, this, &Playthrough::OnMercenarySummoned);
  mercenaries.MercenaryUpgraded.Subscribe(_subscriptions, this, &Playthrough::OnMercenaryUpgraded);
}

void Playthrough::Report(const Text& objectiveType, const Parameters& parameters, int64_t count) {
  Note(objectiveType, parameters, count);
  SendReports();
}

void Playthrough::SendReports() {
  while (!_reports.empty()) {
    // Taken out of the queue first, because Apply calls SendReports again: the nested call must
    // find only the remaining reports, not this one.
    auto report = std::move(_reports.front());
    _reports.pop_front();
    Apply(report);
  }
}

// Only queues, because callbacks call it in the middle of an operation. Events that no quest
// tracks are dropped here.
void Playthrough::Note(const Text& objectiveType, const Parameters& parameters, int64_t count) {
  if (!Place || !Service<Quests::QuestsService>().GetObjectiveTrackingRequired(objectiveType)) return;
  ProcessQuestObjectiveProgressOperation report;
  report.ObjectiveType = objectiveType;
  report.Count = count;
  report.TextParameters = parameters;
  _reports.push_back(std::move(report));
}

std::vector<const QuestScriptConfig*> Playthrough::OpenQuestScripts() {
  std::vector<const QuestScriptConfig*> scripts;
  auto& quests = Service<Quests::QuestsService>();
  for (const Text& id : quests.CurrentQuests()) {
    // A completed quest may still be listed as current, but its scripts no longer run.
    if (quests.GetQuestCompleted(id)) continue;
    // A script without an objective runs as long as its quest is open; one with an objective stops
    // when that is completed. The pointers belong to the content and stay valid when the quests
    // change.
    for (const auto& script : Get(_content.Get<QuestsConfig>().Quests, &Quest::Id, id).Scripts)
      if (script->ObjectiveId.IsNoneOrEmpty() || !quests.GetQuestObjectiveCompleted(id, script->ObjectiveId))
        scripts.push_back(script.get());
  }
  return scripts;
}

void Playthrough::OnItemTypeAdded(const Text& type, const int64_t& count) {
  if (type == "coin") CoinsEarned += count;
  Note("ItemTypeReceived", {{"Context", Text(Place)}, {"ItemType", type}}, count);
}

// Losing items adds to the coins spent but is no quest event.
void Playthrough::OnItemTypeRemoved(const Text& type, const int64_t& count) {
  if (type == "coin") CoinsSpent += count;
}

void Playthrough::OnMercenarySummoned(const Text& id, const Text&) { Note("SummonMercenary", GetRarity(id)); }

void Playthrough::OnMercenaryUpgraded(const Text& id, const int32_t&) { Note("UpgradeMercenary", GetRarity(id)); }

Playthrough::Parameters Playthrough::GetRarity(const Text& mercenaryId) {
  // The list is kept in a local variable because `type` refers into it.
  auto mercenaries = Service<Mercenaries::MercenariesService>().Mercenaries();
  const Text& type = Get(mercenaries, &Mercenaries::OwnedMercenary::Id, mercenaryId).MercenaryType;
  auto& config = Get(_content.Get<MercenariesConfig>().Data, &MercenaryConfig::Id, type);
  return {{"Rarity", Text(EnumName(config.Rarity))}};
}

}  // namespace ContentCheck
