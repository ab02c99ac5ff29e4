/*
 * Loads templates from JSON and copies them with Instantiate, watching above all where references
 * lead. Paths inside a template are relative to the object that holds the component, and a copy's
 * references point to its own parts, while those to other templates stay shared. Mistakes in a
 * file come out as exceptions when it is loaded. Shelf holds one reference of each kind so that
 * all of them pass through the same steps.
 */
#include "engine/scene/PartField.h"
#include "SceneTest.h"

namespace Engine {
namespace {

struct Slot {
  Handle<Transform> Place;
  int Count = 1;
  RECORD(Place, Count)
};
DESCRIBE(Slot)

/// A component with every kind of reference.
class Shelf : public Component {
public:
  // The files may name a private field with or without its underscore: both "Label" and "_label"
  // reach _label.
  RECORD(_label, _slots, _book, _owner, Width)

  const Handle<Teller>& Label() const { return _label; }
  const std::vector<Slot>& Slots() const { return _slots; }
  const Shelf* Book() const { return _book.Value(); }
  const Optional<Handle<SceneObject>>& Owner() const { return _owner; }
  float Width = 3;
  bool HadLabel = false;

private:
  // Notes whether the label was already set, and set to a part below this object, when Created
  // ran. So hooks may use their references.
  void Created() override { HadLabel = _label && _label->GetTransform().IsIn(GetTransform()); }

  // A plain handle must be given in the file, or loading fails.
  Handle<Teller> _label;
  std::vector<Slot> _slots;
  // Optional references may be left out, as WriteShelf does with this one and the owner.
  Optional<const Shelf*> _book;
  Optional<Handle<SceneObject>> _owner;
};
DESCRIBE(Shelf)

class TemplateTest : public SceneTest {
protected:
  TemplateTest() { ComponentClasses::Add<Shelf>(); }

  // "." means the shelf itself. The first slot gives no Count and keeps the default of 1, and
  // Width stays at 3.
  void WriteShelf() {
    Write("Prefabs/Shelf.template.json", R"({
      "name": "Shelf", "position": [1, 2, 3],
      "components": { "Shelf": { "Label": "Board/Label", "Slots": [{ "Place": "Board" }, { "Place": ".", "Count": 7 }] } },
      "children": [ { "name": "Board", "children": [ { "name": "Label", "components": { "Teller": {} } } ] } ] })");
  }

  /// The error message from loading a template with this component.
  std::string ErrorOf(const std::string& components) {
    Write("Prefabs/Bad.template.json", R"({ "name": "Bad", "components": {)" + components + "} }");
    try {
      // Asking for a Shelf is a check as well: a template without one on its root is an error.
      Assets::Load<Shelf>("Prefabs/Bad");
    } catch (const std::exception& failure) {
      return failure.what();
    }
    return "";
  }
};

TEST_F(TemplateTest, ACopyLeadsToItsOwnParts) {
  WriteShelf();
  const Shelf* original = Assets::Load<Shelf>("Prefabs/Shelf");
  ASSERT_NE(original, nullptr);
  EXPECT_EQ(original->Width, 3);
  // A loaded template is only a pattern; none of its hooks run.
  EXPECT_TRUE(Told().empty());

  Shelf& shelf = Instantiate(*original);
  EXPECT_TRUE(shelf.HadLabel);
  EXPECT_EQ(shelf.GetTransform().Position(), Vector3(1, 2, 3));
  ASSERT_EQ(shelf.Slots().size(), 2u);
  EXPECT_EQ(shelf.Slots()[0].Place, shelf.GetTransform().Find("Board"));
  EXPECT_EQ(shelf.Slots()[1].Place, &shelf.GetTransform());
  EXPECT_EQ(shelf.Slots()[1].Count, 7);
  // Had the copy kept the original's label, all copies would share one Teller.
  EXPECT_NE(original->Label(), shelf.Label());

  // A part of a living object can be copied, too; references out of it stay.
  Transform& board = *shelf.GetTransform().Find("Board");
  // The position in a placement is meant in the world, so the copy stands at zero although its
  // parent is at (1, 2, 3).
  SceneObject& copy = Instantiate(board.GetObject(), {Vector3(0), FromEuler({}), &shelf.GetTransform()});
  EXPECT_EQ(copy.GetTransform().Position(), Vector3(0));
  EXPECT_EQ(shelf.GetObject().FindAllInChildren<Teller>().size(), 2u);
}

TEST_F(TemplateTest, ATemplateCanStandInsideAnotherAndDifferThere) {
  WriteShelf();
  Write("Prefabs/Room.template.json", R"({
    "name": "Room",
    "components": { "Shelf": { "_label": "Low/Board/Label", "_book": "Prefabs/Shelf", "_owner": "High" } },
    "children": [
      { "name": "Low", "template": "Prefabs/Shelf" },
      { "name": "High", "template": "Prefabs/Shelf", "position": [0, 9, 0], "active": false,
        "components": { "Shelf": { "Width": 5 }, "Teller": { "enabled": false } },
        "children": [ { "name": "Board", "children": [ { "name": "Label", "scale": [2, 2] } ] }, { "name": "Vase" } ] }
    ] })");
  Shelf& room = Instantiate(*Assets::Load<Shelf>("Prefabs/Room"));
  // A reference to a template leads to the one loaded object, not to a copy of it.
  EXPECT_EQ(room.Book(), Assets::Load<Shelf>("Prefabs/Shelf"));

  SceneObject& high = *room.Owner();
  EXPECT_FALSE(high.IsActive());
  EXPECT_EQ(high.Get<Shelf>().Width, 5);
  EXPECT_FALSE(high.Get<Teller>().IsEnabled());
  // Board is matched by name and changed in place, and only Vase is new, which makes two children
  // and not three.
  EXPECT_EQ(high.GetTransform().Children().size(), 2u);
  // The file gives two numbers for the scale, and the third stays 1.
  EXPECT_EQ(high.Get<Shelf>().Label()->GetTransform().LocalScale(), Vector3(2, 2, 1));
  EXPECT_TRUE(high.Get<Shelf>().Label()->GetTransform().IsIn(high.GetTransform()));
  // What High changes does not reach Low, though both come from the same template.
  EXPECT_EQ(room.GetTransform().Find("Low/Board/Label")->LocalScale(), Vector3(1));
}

TEST_F(TemplateTest, MistakesAreReportedWithFileAndField) {
  // Each component text is paired with words its message must contain, so the wording around them
  // may change. In the case with a Teller beside the Shelf the label "." is valid, which lets the
  // check get as far as the slot.
  for (auto& [components, words] : std::map<std::string, std::vector<std::string>>{
           {R"("Shelf": {})", {"Prefabs/Bad", "Bad.Shelf._label", "lead somewhere"}},
           {R"("Shelf": { "Label": "Nowhere" })", {"Shelf.Label", "no object Nowhere"}},
           {R"("Shelf": { "Label": "." })", {"Shelf.Label", "has no", "Teller"}},
           {R"("Teller": {}, "Shelf": { "Label": ".", "Slots": [{}] })", {"_slots[0].Place", "lead somewhere"}},
           {R"("Shelf": { "Lable": "." })", {"Shelf.Lable", "no such field"}},
           {R"("Shelve": {})", {"Shelve", "listed"}},
           {R"("Teller": {})", {"Shelf"}}}) {
    std::string error = ErrorOf(components);
    for (auto& word : words) EXPECT_NE(error.find(word), std::string::npos) << error << "\n  lacks " << word;
  }
  // A missing template gives null; only a faulty one throws.
  EXPECT_EQ(Assets::Load<Shelf>("Prefabs/None"), nullptr);
}

TEST_F(TemplateTest, APlacementSaysWhereAndWithoutWhat) {
  WriteShelf();
  const Shelf& original = *Assets::Load<Shelf>("Prefabs/Shelf");
  Transform& room = SceneObject::Make("Room").GetTransform();
  room.SetPosition({10, 0, 0});
  // Given only a parent, the template's own position counts as local: 10 + 1 gives 11. With
  // Keep::World it stays at (1, 2, 3).
  EXPECT_EQ(Instantiate(original, room).GetTransform().Position(), Vector3(11, 2, 3));
  EXPECT_EQ(Instantiate(original, {room, Keep::World}).GetTransform().Position(), Vector3(1, 2, 3));
  // The world position (4, 5, 6) less the room's 10 along x gives -6.
  EXPECT_EQ(Instantiate(original, {{4, 5, 6}, FromEuler({}), &room}).GetTransform().LocalPosition(), Vector3(-6, 5, 6));
  // Throws away what the three copies above have told.
  Told();
  Instantiate(original, Placement(room).Without<Teller>());
  EXPECT_EQ(Told(), (std::vector<std::string>{"Created Label"}));
}

}  // namespace
}  // namespace Engine
