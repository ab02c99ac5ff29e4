#include "Check.h"

#include "Generation.h"
#include "References.h"
#include "Rules.h"
#include "wiring/OpenedContent.h"

namespace ContentCheck {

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
  CheckTexts(content, problems);
  Wiring::OpenedContent opened(AssetFolders);
  CheckFigures(content, problems);
  CheckEffects(content, problems);
  if (!problems.empty()) return problems;  // what follows takes long
  CheckRooms(content, problems);
  CheckBossHall(content, problems);
  CheckGeneration(content, problems);
  return problems;
}

}  // namespace ContentCheck
