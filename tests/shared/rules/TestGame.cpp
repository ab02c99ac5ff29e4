/*
 * Builds a complete game over the JSON configuration on disk and offers short helpers for changing
 * and describing it. The constructor feeds the configuration and the letters to a factory, which
 * creates the context that every service is fetched from. Helpers that change the inventory go
 * through those services, and the position helpers turn plain numbers into the position kinds that
 * Show can print again.
 */
#include "TestGame.h"

#include "engine/base/JsonRecords.h"
#include "engine/base/ReadFile.h"

namespace Backend::Shared::Services {

using Network::Shared::Configs::Configuration;

namespace {

std::vector<Configuration> ReadConfigs(const std::pair<std::string, std::string>& renamed) {
  std::string text = ReadFile("tests/shared/rules/TestConfigs.json");
  // Only the first match is replaced, so later mentions of the old name stay. An empty search text
  // would be found at 0, hence the check.
  if (auto place = text.find(renamed.first); !renamed.first.empty() && place != std::string::npos)
    text.replace(place, renamed.first.size(), renamed.second);
  return FromJson<std::vector<Configuration>>(text);
}

}  // namespace

TestGame::TestGame(SharedProfile profile, std::pair<std::string, std::string> renamed)
    : Profile(std::move(profile)), _factory(std::make_unique<SharedContextFactory>(ReadConfigs(renamed), Letters)) {
  // Runs in the body because the queue and the logger are declared after the members initialized
  // above.
  _context = _factory->Create(Profile, "tester", _queue, _logger);
}

Text TestGame::Give(const Text& itemType, int64_t count) {
  ItemInstance item = Get<Inventory::ItemsService>().CreateItemInstance(itemType, count);
  if (!Player().AddItemToPlayer(item)) throw std::logic_error("the hero has no room for " + itemType.Value());
  return item.ItemId();
}

void TestGame::FillBackpack() {
  auto& items = Get<Inventory::ItemsService>();
  while (Player().AddItemToPlayer(items.CreateItemInstance("stone", 1))) continue;
  // Delivers the notifications now, so that they don't arrive with the next operation.
  _queue.Invoke();
}

std::string TestGame::Show(const InventoryPosition& position) {
  if (auto* cell = position.As<CellInventoryPosition>())
    return fmt::format("({},{})", cell->Coordinates.x, cell->Coordinates.y);
  if (auto* belt = position.As<BeltInventoryPosition>()) return fmt::format("belt{}", belt->Position);
  if (auto* slot = position.As<EquipmentInventoryPosition>())
    return fmt::format("slot{}.{}", int(slot->EquipmentType), slot->Index);
  return position.IsNone() ? "nowhere" : "ground";
}

InventoryPosition AtCell(int32_t x, int32_t y) { return CellInventoryPosition{{x, y}}; }
InventoryPosition AtBelt(int32_t slot) { return BeltInventoryPosition{slot}; }
InventoryPosition AtSlot(EquipmentType type, int32_t index) {
  return EquipmentInventoryPosition(type, EquipmentType::None, index);
}
InventoryPosition OnGround(float x) { return DropPosition{{x, 0, 0}, {}}; }

}  // namespace Backend::Shared::Services
