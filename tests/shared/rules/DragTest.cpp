/*
 * Runs a table of item drags through DragItemOperation, each row in a game of its own. A row
 * places items, names the two ends of the drag and lists the events that have to be heard, in
 * order. The test body compares that list with what the listeners recorded, and the profile bytes
 * before and after. A refused drag therefore has to be silent and leave no trace, while an
 * accepted one has to change the stored game.
 */
#include <gtest/gtest.h>

#include "TestGame.h"

#include "shared/rules/mercenaries/MercenariesService.h"

namespace Backend::Shared::Services {

// One item to lay out before the drag; the test creates it with a count of 1 and gives it to the
// king.
struct Placed {
  Text ItemType;
  InventoryPosition Position;
};

// A new field with a default belongs at the end, since the rows below fill the fields by position.
struct Drag {
  const char* What;
  std::vector<Placed> Items;  // of the hero
  // The drag starts from the king's own inventory, whichever unit it ends at.
  InventoryPosition Start;
  InventoryPosition End;
  // An entry is the listener's label followed by the event's text. In "worn+ ring slot6.1" the
  // digits are the slot type and the index within it, so 6.1 is the second ring slot.
  std::vector<std::string> Heard;  // nothing for a refused move
  Text EndUnit = "king";
};

using enum EquipmentType;

// Event order matters in these rows. In an exchange both items leave before either is placed, so
// neither finds its new cells taken: stone and ring are removed, then stone and ring are added. A
// potion dragged from the belt to (3,3) joins the stack at (0,0) instead, so the grid reports a
// new count and no added item. The shield covers more than one cell: it may move from (0,0) to
// (0,1) over itself, but it cannot be picked up by (0,1), and it does not fit at (0,3).
const Drag Drags[] = {
    {"onto a free cell",
     {{"ring", AtCell(0, 0)}},
     AtCell(0, 0),
     AtCell(3, 3),
     {"grid- ring (0,0)", "grid+ ring (3,3)"}},
    {"onto its own cells",
     {{"shield", AtCell(0, 0)}},
     AtCell(0, 0),
     AtCell(0, 1),
     {"grid- shield (0,0)", "grid+ shield (0,1)"}},
    {"onto itself", {{"ring", AtCell(0, 0)}}, AtCell(0, 0), AtCell(0, 0), {}},
    {"out of the grid", {{"shield", AtCell(0, 0)}}, AtCell(0, 0), AtCell(0, 3), {}},
    {"of nothing", {}, AtCell(1, 1), AtCell(0, 0), {}},
    {"by another than its first cell", {{"shield", AtCell(0, 0)}}, AtCell(0, 1), AtCell(2, 2), {}},
    {"joins a stack elsewhere",
     {{"potion", AtBelt(0)}, {"potion", AtCell(0, 0)}},
     AtBelt(0),
     AtCell(3, 3),
     {"belt- potion belt0", "grid= potion"}},
    {"exchanges items of one size",
     {{"ring", AtCell(0, 0)}, {"stone", AtCell(1, 0)}},
     AtCell(0, 0),
     AtCell(1, 0),
     {"grid- stone (1,0)", "grid- ring (0,0)", "grid+ stone (0,0)", "grid+ ring (1,0)"}},
    {"exchanges no items of other sizes",
     {{"ring", AtCell(0, 0)}, {"shield", AtCell(1, 0)}},
     AtCell(0, 0),
     AtCell(1, 0),
     {}},
    {"puts a ring on the second finger",
     {{"ring", AtCell(0, 0)}},
     AtCell(0, 0),
     AtSlot(Ring, 1),
     {"grid- ring (0,0)", "worn+ ring slot6.1"}},
    {"has no third finger for a ring", {{"ring", AtCell(0, 0)}}, AtCell(0, 0), AtSlot(Ring, 2), {}},
    {"exchanges a ring for a crown that has no room",
     {{"ring", AtCell(0, 0)}, {"stone", AtCell(1, 0)}, {"crown", AtSlot(Ring)}},
     AtCell(0, 0),
     AtSlot(Ring),
     {}},
    {"takes an axe for a sword",
     {{"axe", AtCell(0, 0)}, {"sword", AtSlot(Weapon)}},
     AtCell(0, 0),
     AtSlot(Weapon),
     {"worn- sword slot3.0", "grid- axe (0,0)", "grid+ sword (0,0)", "worn+ axe slot3.0"}},
    {"needs both hands for an axe",
     {{"axe", AtCell(0, 0)}, {"shield", AtSlot(Shield)}},
     AtCell(0, 0),
     AtSlot(Weapon),
     {}},
    {"has no hand left beside an axe",
     {{"shield", AtCell(0, 0)}, {"axe", AtSlot(Weapon)}},
     AtCell(0, 0),
     AtSlot(Shield),
     {}},
    {"fits no man", {{"gown", AtCell(0, 0)}}, AtCell(0, 0), AtSlot(Armor), {}},
    {"fits a woman",
     {{"gown", AtCell(0, 0)}},
     AtCell(0, 0),
     AtSlot(Armor),
     {"grid- gown (0,0)", "amazon+ gown slot2.0"},
     "mercenary_1"},
    {"hangs on the belt",
     {{"potion", AtCell(0, 0)}},
     AtCell(0, 0),
     AtBelt(1),
     {"grid- potion (0,0)", "belt+ potion belt1"}},
    {"is no thing for the belt", {{"stone", AtCell(0, 0)}}, AtCell(0, 0), AtBelt(1), {}},
    {"onto the ground",
     {{"ring", AtSlot(Ring)}},
     AtSlot(Ring),
     OnGround(),
     {"worn- ring slot6.0", "world+ ring ground", "dropped"}},
    {"from the ground", {}, OnGround(), AtCell(0, 0), {}},
    {"before the grid", {{"ring", AtCell(0, 0)}}, AtCell(0, 0), AtCell(-1, 0), {}},
    {"beyond the belt", {{"potion", AtCell(0, 0)}}, AtCell(0, 0), AtBelt(2), {}},
    {"to a stranger", {{"ring", AtCell(0, 0)}}, AtCell(0, 0), AtSlot(Ring), {}, "nobody"},
};

struct DragTest : testing::TestWithParam<Drag> {};

TEST_P(DragTest, MovesOrLeavesEverythingAsItWas) {
  const Drag& drag = GetParam();
  TestGame game;
  auto& inventories = game.Get<Inventory::InventoriesService>();
  // The items go straight into the controllers, before anything listens, so the setup leaves no
  // entries in Heard.
  for (const Placed& placed : drag.Items)
    inventories.GetInventoryController("king", placed.Position)
        ->AddItem(placed.Position, game.Get<Inventory::ItemsService>().CreateItemInstance(placed.ItemType, 1));

  auto& player = game.Player();
  // These labels are the prefixes used in the table. An event without a listener here would go
  // unnoticed, so a new kind of event needs its own line.
  game.Listen("grid+", player.GridController().ItemAdded);
  game.Listen("grid-", player.GridController().ItemRemoved);
  game.Listen("grid=", player.GridController().ItemCountUpdated);
  game.Listen("belt+", player.BeltController().ItemAdded);
  game.Listen("belt-", player.BeltController().ItemRemoved);
  game.Listen("worn+", player.EquipmentController().ItemAdded);
  game.Listen("worn-", player.EquipmentController().ItemRemoved);
  game.Listen("world+", game.Get<Inventory::WorldInventoryService>().InventoryController().ItemAdded);
  // The row that dresses a woman ends at this mercenary, so her equipment is heard apart from the
  // king's.
  game.Listen(
      "amazon+",
      game.Get<Mercenaries::MercenariesService>().GetMercenaryInventory("mercenary_1").EquipmentController().ItemAdded);
  game.Listen("dropped", player.ItemDropped);

  // Taken after the setup, so that the comparison at the end sees nothing but the drag.
  Bytes before = game.GetBytes();
  try {
    game.Apply(DragItemOperation{drag.Start, drag.End, "king", drag.EndUnit});
  } catch (const std::exception&) {
    // A refusal may throw or simply return; both are fine for a row without events. After an
    // exception the checks below still run, so a move that failed halfway shows up as stray events
    // or changed bytes.
    EXPECT_TRUE(drag.Heard.empty());
  }
  // Cuts the event's details, which the table leaves out. Just the last entry is shortened, so
  // this event has to come last, as in the row "onto the ground".
  if (!game.Heard.empty() && game.Heard.back().starts_with("dropped")) game.Heard.back() = "dropped";
  EXPECT_EQ(game.Heard, drag.Heard);
  // Works in both directions: equal bytes are required when no events are expected, and different
  // bytes when some are.
  EXPECT_EQ(game.GetBytes() == before, drag.Heard.empty());
}

INSTANTIATE_TEST_SUITE_P(Moves, DragTest, testing::ValuesIn(Drags));

// GoogleTest finds this through the namespace of Drag and prints the row's description in failure
// messages. It has to stay in that namespace, or the raw bytes are shown instead.
void PrintTo(const Drag& drag, std::ostream* out) { *out << drag.What; }

}  // namespace Backend::Shared::Services
