/*
 * Exercises Event through handlers that append their letter and the value to a shared log, so one
 * string shows who was called, in which order and how often. A handler can also run a callback in
 * the middle of a raise, which lets the tests change the subscriptions, destroy a listener or the
 * event, or throw while the raise is still going on. The last test ends subscriptions through a
 * LifetimeScope instead.
 */
#include "engine/base/Event.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

/// Writes down who was called, and can do something in the middle of a raise.
struct Listener {
  Listener(std::string& log, char name) : Log(log), Name(name) {}
  void Hear(int value) {
    // Logged before Then runs, so a handler that throws still leaves its trace.
    Log += Name + std::to_string(value) + " ";
    if (Then) Then();
  }

  std::string& Log;
  char Name;
  std::function<void()> Then;
  Subscriptions Owner;
};

TEST(EventTest, WorksOnTheListAsItWasWhenTheRaiseBegan) {
  std::string log;
  Event<int> event;
  Listener a(log, 'a'), b(log, 'b'), c(log, 'c');
  event.Subscribe(a.Owner, &a, &Listener::Hear);
  event.Subscribe(b.Owner, &b, &Listener::Hear);
  a.Then = [&] {
    event.Unsubscribe(&b, &Listener::Hear);
    event.Subscribe(c.Owner, &c, &Listener::Hear);
  };
  event.Raise(1);
  EXPECT_EQ(log, "a1 b1 ");
  a.Then = nullptr;
  log.clear();
  event.Raise(2);
  EXPECT_EQ(log, "a2 c2 ");
}

TEST(EventTest, CountsSubscriptionsOfOneHandler) {
  std::string log;
  Event<int> event;
  Listener a(log, 'a'), b(log, 'b');
  event.Subscribe(a.Owner, &a, &Listener::Hear);
  event.Subscribe(b.Owner, &b, &Listener::Hear);
  event.Subscribe(a.Owner, &a, &Listener::Hear);
  // Takes away one of a's two subscriptions, and the later one: had the first gone, the log would
  // read "b1 a1 ".
  event.Unsubscribe(&a, &Listener::Hear);
  event.Raise(1);
  EXPECT_EQ(log, "a1 b1 ");
}

TEST(EventTest, NeverCallsIntoTheDead) {
  std::string log;
  struct Bell {
    Event<int> Rung;
  };
  auto bell = std::make_unique<Bell>();
  Listener a(log, 'a');
  auto b = std::make_unique<Listener>(log, 'b');
  bell->Rung.Subscribe(a.Owner, &a, &Listener::Hear);
  bell->Rung.Subscribe(b->Owner, b.get(), &Listener::Hear);
  // Unlike the unsubscribed b of the first test, a destroyed b must not hear even the value
  // already on its way.
  a.Then = [&] { b.reset(); };
  bell->Rung.Raise(1);
  EXPECT_EQ(log, "a1 ");

  a.Then = [&] { bell.reset(); };  // the event is destroyed during its own raise
  bell->Rung.Raise(2);
  EXPECT_EQ(log, "a1 a2 ");
}

TEST(EventTest, AFailingHandlerReachesTheOneWhoRaised) {
  std::string log;
  Event<int> event;
  Listener a(log, 'a'), b(log, 'b');
  event.Subscribe(a.Owner, &a, &Listener::Hear);
  event.Subscribe(b.Owner, &b, &Listener::Hear);
  a.Then = [] { throw std::runtime_error("no"); };
  EXPECT_THROW(event.Raise(1), std::runtime_error);
  EXPECT_EQ(log, "a1 ");
}

TEST(LifetimeScopeTest, EndsWhatWasBuiltInside) {
  std::string log;
  Event<int> event;
  LifetimeScope scope;
  std::unique_ptr<Listener> inside;
  {
    LifetimeScope::Opened open(scope);
    inside = std::make_unique<Listener>(log, 'i');
  }
  Listener outside(log, 'o');
  event.Subscribe(inside->Owner, inside.get(), &Listener::Hear);
  event.Subscribe(outside.Owner, &outside, &Listener::Hear);
  // What counts is that inside's Owner was made while the scope was open; the subscribing came
  // after it closed, and the listener itself lives on.
  scope.End();
  event.Raise(1);
  EXPECT_EQ(log, "o1 ");
}

}  // namespace
}  // namespace Engine
