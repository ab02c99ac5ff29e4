/*
 * Checks the reactive value, list and dictionary through what their followers hear. Followers
 * write into one shared log, and Heard returns that log and empties it, so each comparison covers
 * only what happened since the last one. Besides the order of calls, the cases pin down what
 * happens when a follower writes, adds or destroys the source during its own call.
 */
#include <gtest/gtest.h>

#include "core/reactive/ReactiveDictionary.h"
#include "core/reactive/ReactiveList.h"
#include "core/reactive/ReactiveValue.h"

namespace Core {
namespace {

// Writes its name and the value, then runs Then, which lets a case act from inside a notification.
// Subscriptions are made by object and method, so the same pair finds them again when leaving.
struct Follower {
  Follower(std::string& log, std::string name) : Log(log), Name(std::move(name)) {}
  void Hear(int value) {
    Log += Name + std::to_string(value) + " ";
    if (Then) Then();
  }

  std::string& Log;
  std::string Name;
  std::function<void()> Then;
  Subscriptions Owner;
};

class ReactiveTest : public testing::Test {
protected:
  void Follow(Subscribable<int>& source, Follower& follower) {
    source.Subscribe(follower.Owner, &follower, &Follower::Hear);
  }
  void Leave(Subscribable<int>& source, Follower& follower) { source.Unsubscribe(&follower, &Follower::Hear); }
  std::string Heard() { return std::exchange(_log, {}); }

  std::string _log;
  // The followers hold a reference to the log, so it has to be declared before them.
  Follower a{_log, "a"}, b{_log, "b"}, c{_log, "c"}, d{_log, "d"};
};

TEST_F(ReactiveTest, CallsFollowersByTheirPlaces) {
  ReactiveValue<int> value(0);
  Follow(value.OnChange(), a);
  Follow(value.OnChange(), b);
  Follow(value.OnChange(), c);
  Follow(value.OnChange(), c);  // held once
  Leave(value.OnChange(), b);
  Follow(value.OnChange(), d);  // takes the place that b left
  value.Set(0);                 // an equal value notifies too
  EXPECT_EQ(Heard(), "a0 d0 c0 ");

  for (Follower* follower : {&a, &c, &d}) Leave(value.OnChange(), *follower);
  Follow(value.OnChange(), b);
  Follow(value.OnChange(), a);
  value.Set(1);
  EXPECT_EQ(Heard(), "b1 a1 ");
}

TEST_F(ReactiveTest, AValueCannotBeWrittenByItsFollowers) {
  ReactiveValue<int> value(0);
  Follow(value.OnChange(), a);
  // The inner write throws through the outer Set, yet the outer value 1 stays. The later Set(2)
  // shows that the ban on writing is lifted again by the exception.
  a.Then = [&] { value.Set(5); };
  EXPECT_THROW(value.Set(1), std::logic_error);
  EXPECT_EQ(value.Value(), 1);
  a.Then = nullptr;
  value.Set(2);
  EXPECT_EQ(Heard(), "a1 a2 ");
}

TEST_F(ReactiveTest, ListsTellEachChangeAfterItWasMade) {
  ReactiveList<int> list({1, 2, 3});
  Follow(list.OnRemove(), a);
  Follow(list.OnAdd(), b);
  // RemoveAll works from the back, so 3 is told before 1.
  EXPECT_EQ(list.RemoveAll([](int item) { return item != 2; }), 2);
  EXPECT_EQ(Heard(), "a3 a1 ");
  list.Add(2);
  EXPECT_TRUE(list.Remove(2));
  EXPECT_FALSE(list.Remove(9));
  EXPECT_EQ(Heard(), "b2 a2 ");

  list.Add(4);
  Heard();
  // The list holds 2 and 4 here. Clear goes from the front: a hears 2 and adds 7, b hears 7, then
  // a hears 4. The flag keeps a from adding again on the second call.
  a.Then = [&, once = true]() mutable {
    if (std::exchange(once, false)) list.Add(7);  // added while the list is cleared: it stays
  };
  list.Clear();
  EXPECT_EQ(Heard(), "a2 b7 a4 ");
  EXPECT_EQ(std::vector<int>(list.begin(), list.end()), std::vector<int>{7});
  EXPECT_EQ(list.FindIndex([](int item) { return item == 7; }), 0);
  // Find without a match gives a default value, here 0, which cannot be told from a stored 0;
  // FindIndex can tell.
  EXPECT_EQ(list.Find([](int item) { return item == 8; }), 0);
}

TEST_F(ReactiveTest, ListsDoNotChangeWhileSomebodyEnumeratesThem) {
  ReactiveList<int> list({1, 2, 3});
  auto changeInside = [&] {
    for (int item : list)
      if (item == 1) list.Add(4);
  };
  EXPECT_THROW(changeInside(), std::logic_error);
  EXPECT_THROW(list[4], std::out_of_range);
}

TEST_F(ReactiveTest, SurvivesItsEndInTheMiddleOfItsOwnCall) {
  auto value = std::make_unique<ReactiveValue<std::string>>();
  // The first follower destroys the value, and the second must still be called with an intact
  // text. So the call may rely neither on the object nor on the text stored in it.
  value->OnChange().Subscribe(a.Owner, [&](const std::string&) { value.reset(); });
  value->OnChange().Subscribe(a.Owner, [&](const std::string& text) { _log += text; });
  value->Set("a text that is too long to be kept in place");
  EXPECT_EQ(Heard(), "a text that is too long to be kept in place");

  std::unique_ptr<ReactiveList<int>> list;
  // The list is gone after the first notification, so each round tells one item: RemoveAll its
  // last, 3, and Clear its first, 1.
  a.Then = [&] { list.reset(); };
  for (bool all : {false, true}) {
    list = std::make_unique<ReactiveList<int>>(std::vector<int>{1, 2, 3});
    Follow(list->OnRemove(), a);
    if (all)
      list->Clear();
    else
      list->RemoveAll([](int) { return true; });
  }
  EXPECT_EQ(Heard(), "a3 a1 ");
}

TEST_F(ReactiveTest, DictionariesTellOnlyWhatIsAddedAndRemoved) {
  ReactiveDictionary<std::string, int> ages;
  ages.OnAdd().Subscribe(a.Owner,
                         [&](const std::string& key, int value) { _log += key + std::to_string(value) + " "; });
  ages.OnRemove().Subscribe(a.Owner, [&](const std::string& key) { _log += "-" + key + " "; });
  ages.Add("x", 1);
  // Set stays silent both for x, which is there, and for y, which is new. Remove, by contrast,
  // reports z although it was never added.
  ages.Set("x", 2);
  ages.Set("y", 3);
  EXPECT_THROW(ages.Add("y", 4), std::invalid_argument);
  ages.Remove("z");
  EXPECT_EQ(Heard(), "x1 -z ");
  EXPECT_EQ(ages["x"], 2);
  EXPECT_THROW(ages["z"], std::out_of_range);
}

}  // namespace
}  // namespace Core
