#include "core/container/Container.h"

#include <gtest/gtest.h>

#include "core/container/Service.h"
#include "engine/base/Event.h"

namespace Core {
namespace {

std::string Journal;

struct Parameters {
  int Number = 0;
};

struct IGate {
  virtual ~IGate() = default;
  virtual int Number() const = 0;
};

/// A first base class that puts the gate at an offset, which a careless cast would miss.
struct Padding {
  virtual ~Padding() = default;
  int Filler = 7;
};

struct Gate : Padding, IGate {
  explicit Gate(const Parameters& parameters) : _number(parameters.Number) { Journal += "+Gate "; }
  ~Gate() override { Journal += "-Gate "; }
  void Dispose() { Journal += "xGate "; }
  int Number() const override { return _number; }

private:
  int _number;
};

struct Town {
  Town(IGate& gate, Event<int>& bell, Parameters parameters) : Entrance(gate), Size(parameters.Number) {
    bell.Subscribe(_subscriptions, this, &Town::OnBell);
    Journal += "+Town ";
  }
  ~Town() { Journal += "-Town "; }
  void Dispose() { Journal += "xTown "; }
  void OnBell(int strikes) { Journal += "bell" + std::to_string(strikes) + " "; }

  IGate& Entrance;
  int Size;

private:
  Subscriptions _subscriptions;
};

struct Hen {
  explicit Hen(struct Egg& egg);
};
struct Egg {
  explicit Egg(Hen&) {}
};
Hen::Hen(Egg&) {}

struct Grumbler {
  void Dispose() { throw std::runtime_error("no"); }
};

/// Needs the gate for the first time when it ends.
struct Sleeper {
  explicit Sleeper(Container& container) : _waking(container) {}
  void Dispose() { Journal += "xSleeper "; }

private:
  struct Waking : ScopedLifetime {
    explicit Waking(Container& container) : _container(container) {}
    void End() override { _container.Resolve<IGate>(); }

  private:
    Container& _container;
  };
  Waking _waking;
};

class ContainerTest : public testing::Test {
protected:
  ContainerTest() {
    Journal.clear();
    _global.RegisterInstance(_bell);
    _global.RegisterInstance(Parameters{3});
  }

  Event<int> _bell;
  Container _global;
};

TEST_F(ContainerTest, BuildsWhatIsNeededAndEndsItInTheSameOrder) {
  {
    Container context(&_global);
    context.Register<Town>();
    context.Register<Gate, IGate>().As<Gate>();
    Town& town = context.Resolve<Town>();
    EXPECT_EQ(Journal, "+Gate +Town ");
    EXPECT_EQ(&town, &context.Resolve<Town>());
    EXPECT_EQ(&town.Entrance, &context.Resolve<Gate>());
    EXPECT_EQ(town.Entrance.Number(), 3);
    _bell.Raise(1);

    Journal.clear();
    context.Dispose();
    _bell.Raise(2);  // subscriptions end at Dispose, before destruction
    EXPECT_EQ(Journal, "xGate xTown ");
    Journal.clear();
  }
  EXPECT_EQ(Journal, "-Town -Gate ");
}

TEST_F(ContainerTest, AnswersFromTheParentAndLeavesItsObjectsAlone) {
  _global.Register<Gate, IGate>();
  IGate* gate;
  {
    Container context(&_global);
    gate = &context.Resolve<IGate>();
    context.Dispose();
  }
  EXPECT_EQ(gate, &_global.Resolve<IGate>());
  EXPECT_EQ(Journal, "+Gate ");
}

TEST_F(ContainerTest, MakesNewObjectsForAnOwner) {
  _global.Register<Gate, IGate>(false);
  EXPECT_NE(&_global.Resolve<IGate>(), &_global.Resolve<IGate>());
  auto town = _global.CreateInstance<Town>(), other = _global.CreateInstance<Town>();
  other.reset();
  Journal.clear();
  _bell.Raise(1);
  EXPECT_EQ(Journal, "bell1 ");
  _global.Dispose();
  Journal.clear();
  _bell.Raise(2);
  EXPECT_EQ(Journal, "") << "what it works with has ended";
}

TEST_F(ContainerTest, SaysWhatIsWrong) {
  auto message = [](auto act) -> std::string {
    try {
      act();
    } catch (const std::exception& failure) {
      return failure.what();
    }
    return "";
  };
  EXPECT_NE(message([&] { _global.Resolve<IGate>(); }).find("IGate not registered in container"), std::string::npos);
  std::string missing = message([&] { _global.CreateInstance<Town>(); });
  EXPECT_NE(missing.find("IGate not registered in container, and Core.(anonymous namespace).Town needs it"),
            std::string::npos)
      << missing;
  EXPECT_NE(message([&] { _global.RegisterInstance(_bell); }).find("already registered"), std::string::npos);
  EXPECT_NE(message([&] { _global.RegisterInstance(std::unique_ptr<Gate>()); }).find("no instance given"),
            std::string::npos);

  _global.Register<Hen>();
  _global.Register<Egg>();
  std::string chain = message([&] { _global.Resolve<Hen>(); });
  EXPECT_NE(chain.find("Hen needs "), std::string::npos) << chain;
  EXPECT_NE(chain.find("Egg needs "), std::string::npos) << chain;

  _global.SetInstanceConstructors({});
  _global.Register<Gate>();
  EXPECT_NE(message([&] { _global.Resolve<Gate>(); }).find("no instance constructor found for"), std::string::npos);
}

TEST_F(ContainerTest, OneFailingEndDoesNotKeepTheOthersFromTheirs) {
  _global.Register<Grumbler>();
  _global.Register<Gate>();
  _global.Resolve<Grumbler>();
  _global.Resolve<Gate>();
  _global.Dispose();
  EXPECT_EQ(Journal, "+Gate xGate ");
}

TEST_F(ContainerTest, AServiceThatIsFirstNeededAtTheEndIsBuiltAndEndedToo) {
  _global.Register<Gate, IGate>();
  _global.Register<Sleeper>();
  _global.Resolve<Sleeper>();
  _global.Dispose();
  EXPECT_EQ(Journal, "+Gate xSleeper xGate ");
}

TEST_F(ContainerTest, AsksItsWaysToBuildInOrder) {
  DictionaryInstanceConstructor::Table table;
  table.emplace(typeid(Gate), [](Container&) { return Instance::Make<Gate>([] { return new Gate(Parameters{9}); }); });
  _global.SetInstanceConstructors({std::make_shared<DictionaryInstanceConstructor>(std::span(&table, 1)),
                                   std::make_shared<ReflectionInstanceConstructor>()});
  _global.Register<Gate, IGate>();
  _global.Register<Town>();
  EXPECT_EQ(_global.Resolve<Town>().Entrance.Number(), 9);
}

}  // namespace
}  // namespace Core
