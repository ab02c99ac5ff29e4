/*
 * Runs the content checks from cheap to slow, with one shared list of problems that each check
 * appends to. Loading the documents fills the same list, so an unreadable document also holds back
 * the slow checks. The simulated story comes last and needs an empty list.
 */
#include "Check.h"

#include "Generation.h"
#include "Player.h"
#include "References.h"
#include "Rules.h"
#include "wiring/OpenedContent.h"

namespace ContentCheck {

namespace {

/// A simulated player who does what the quests ask must reach the end of the story.
void PlayStory(const Content& content, Problems& problems) {
  Player player(content, problems);
  player.PlayThrough();
  if (Text open = player.OpenStoryQuest(); !open.IsNone())
    problems.push_back(fmt::format("QuestsConfig.Quests[{}]: the game is over before it can be done", open));
}

}  // namespace

Problems CheckAll(const std::filesystem::path& folder) {
  Problems problems;
  Content content(folder, problems);
  CheckReferences(content, problems);
  CheckItems(content, problems);
  CheckUnits(content, problems);
  CheckSkills(content, problems);
  CheckMercenaries(content, problems);
  CheckFractions(content, problems);
  CheckDungeons(content, problems);
  CheckLoot(content, problems);
  CheckArena(content, problems);
  CheckTown(content, problems);
  CheckQuests(content, problems);
  CheckStoryAfterDungeons(content, problems);
  CheckTexts(content, problems);
  // Lives until the function returns, so the figure, effect and window checks below and the slow
  // ones all run while the asset folders are open.
  Wiring::OpenedContent opened(AssetFolders);
  CheckFigures(content, problems);
  CheckEffects(content, problems);
  CheckInventoryWindow(content, problems);
  if (!problems.empty()) return problems;  // the remaining checks are slow
  CheckRooms(content, problems);
  CheckBossHall(content, problems);
  CheckGeneration(content, problems);
  if (problems.empty()) PlayStory(content, problems);
  return problems;
}

}  // namespace ContentCheck
