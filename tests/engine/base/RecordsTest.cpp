/*
 * Takes described structs through FromJson, ToJson and Same, to show that nested records, enums,
 * maps and decimals survive the way there and back, and that text which does not fit is refused
 * with the place of the fault. RECORD lists the members of a struct and DESCRIBE goes with it at
 * namespace level, while AllKinds supplies the derived kinds that "$type" may name.
 */
#include <gtest/gtest.h>

#include "engine/base/Decimal.h"
#include "engine/base/JsonRecords.h"

namespace Engine {
namespace {

// The gap makes the number of Rare differ from its position and leaves 1 without a name, which the
// map key "1" uses below.
enum class Rarity { Common, Rare = 2 };

struct Component {
  virtual ~Component() = default;
  static const KindsOf<Component>& AllKinds();
};
struct Stackable : Component {
  RECORD()
};
struct Use : Component {
  int32_t UseCount = 1;
  RECORD(UseCount)
};
struct Heal : Use {
  float Amount = 0.1f;
  // The member of the base is listed again, as Heal has a list of its own.
  RECORD(UseCount, Amount)
};
struct Item {
  std::string Id;
  Rarity Level = Rarity::Common;
  std::optional<bool> Female;
  int64_t Ticks = 0;
  glm::vec3 Offset{0};
  std::vector<std::shared_ptr<Component>> Components;
  std::map<Rarity, float> Chances;
  std::shared_ptr<Item> Inner;
  Decimal Weight;
  Color Tint;
  RECORD(Id, Level, Female, Ticks, Offset, Components, Chances, Inner, Weight, Tint)
};

DESCRIBE(Stackable)
DESCRIBE(Use)
DESCRIBE(Heal)
DESCRIBE(Item)
const KindsOf<Component>& Component::AllKinds() {
  // Built on the first call, so it does not depend on the order in which globals are initialised.
  static const auto kinds = KindsOf<Component>().Add<Stackable>(8).Add<Use>(10).Add<Heal>(2);
  return kinds;
}

// Cuts the four letters of "Item" off the full name, which leaves the prefix that the kinds and
// messages below need.
const std::string Namespace = FullName<Item>().substr(0, FullName<Item>().size() - 4);

TEST(RecordsTest, ReadFromJsonAndWrittenBackTheSame) {
  // "Unknown" is no member and is passed over, UseCount is absent and keeps its default, and
  // Chances has one key by name and one by number.
  std::string text = R"({"Id":"potion \u0416","Unknown":[{"a":1}],"Level":2,"Ticks":637134336000000001,)"
                     R"("Offset":[1,0.1,-2e1],"Components":[{"$type":")" +
                     Namespace +
                     R"(Heal","Amount":0.3},null],"Chances":{"Rare":0.7,"1":2},"Inner":{"Female":false},"Weight":1.50,)"
                     R"("Tint":"#FF8000"})";
  auto item = FromJson<Item>(text);
  EXPECT_EQ(item.Id, "potion Ж");
  EXPECT_EQ(item.Level, Rarity::Rare);
  // Above 2^53 and odd, so a detour through a double would change it.
  EXPECT_EQ(item.Ticks, 637134336000000001);
  EXPECT_EQ(item.Offset, glm::vec3(1, 0.1f, -20));
  ASSERT_EQ(item.Components.size(), 2u);
  auto& heal = dynamic_cast<Heal&>(*item.Components[0]);
  EXPECT_EQ(heal.UseCount, 1);
  EXPECT_EQ(heal.Amount, 0.3f);
  EXPECT_EQ(item.Chances.at(Rarity::Rare), 0.7f);
  EXPECT_EQ(item.Inner->Female, false);
  EXPECT_EQ(item.Weight.ToString(), "1.50");
  EXPECT_EQ(item.Tint.B, 0);

  auto again = FromJson<Item>(ToJson(item, NameTypes::Everywhere));
  EXPECT_TRUE(Same(item, again)) << ToJson(again);
  // Only the copy's component changes, so Same has to compare what the pointers lead to.
  dynamic_cast<Heal&>(*again.Components[0]).Amount = 0;
  EXPECT_FALSE(Same(item, again));
}

TEST(RecordsTest, DecimalsMayHaveAnExponent) {
  // The exponent moves the point and keeps the written digits: -1.50 moved by one place is -0.150.
  for (auto [written, plain] :
       {std::pair("1E-05", "0.00001"), {"-1.50e-1", "-0.150"}, {"12.5E1", "125"}, {"2e+2", "200"}})
    EXPECT_EQ(FromJson<Item>(fmt::format(R"({{"Weight":{}}})", written)).Weight.ToString(), plain);
}

TEST(RecordsTest, RefuseJsonThatDoesNotFitAndSayWhere) {
  // Messages are compared whole. A value that does not fit is named by its path, such as
  // Inner.Offset or Components[1], and broken syntax by its line.
  const std::pair<std::string, std::string> cases[] = {
      {R"({"Id":5})", "Id: expected a text, found a number"},
      {R"({"Ticks":1.5})", "Ticks: 1.5 is no integer"},
      {R"({"Level":3000000000})", "Level: 3000000000 is out of range"},
      {R"({"Offset":[0,1e39,0]})", "Offset: 1e39 is out of range"},
      {R"({"Weight":1e40})", "Weight: a decimal number is too large"},
      {R"({"Tint":"orangeish"})", "Tint: \"orangeish\" is no colour"},
      {R"({"Level":"Epic"})", "Level: \"Epic\" is not known here"},
      {R"({"Inner":{"Offset":[1,2]}})", "Inner.Offset: expected a list of 3 numbers"},
      {R"({"Components":[null,{}]})", "Components[1]: a " + Namespace + "Component must say its kind in \"$type\""},
      {R"({"Components":[{"$type":"std.string"}]})", "Components[0]: std.string is no " + Namespace + "Component"},
      {R"({"$type":"Item"})", "expected a " + Namespace + "Item, found a Item"},
      {"{\"Id\":\n\"a\" \"b\"}", "line 2: Missing a comma or '}' after an object member."},
      {std::string(200'000, '['), "line 1: Invalid value."},
      {"\" \xf0", "line 1: Invalid encoding in string."},  // ends within a character
  };
  for (const auto& [text, problem] : cases) {
    try {
      FromJson<Item>(text);
      // Reached only if the text was accepted; the text is shortened because one case has 200,000
      // characters.
      ADD_FAILURE() << text.substr(0, 100);
    } catch (const JsonError& error) {
      EXPECT_EQ(error.what(), problem);
    }
  }
}

struct Forgetful {
  int32_t First = 0;
  std::string Second;
  int32_t Third = 0;
  // Second is left out of the list, which Describe has to notice.
  RECORD(First, Third)
};
DESCRIBE(Forgetful)

TEST(RecordsTest, ReportAMemberThatIsNotListed) { EXPECT_THROW(Forgetful::Describe(), std::logic_error); }

}  // namespace
}  // namespace Engine
