/*
 * Takes the game through its scenes and creates what it would otherwise create only later, so that
 * a class whose dependencies can't be met is found here. ServicesTest passes in its own context
 * factory, whose recorder notes each service once it is built; ServiceOrder compares that list
 * with a text file and can rewrite the file. FailingContextTest uses the same hook to put contexts
 * that throw, or that leave during their own construction, in place of some scenes, and then
 * watches the log and the windows.
 */
#include <fstream>

#include "core/container/Service.h"
#include "core/context/LoadingScreenReferenceContainer.h"
#include "engine/scene/Scenes.h"
#include "OwnServer.h"
#include "quests/scripts/QuestScriptsFactory.h"
#include "RunningGame.h"
#include "skills/auras/AurasService.h"
#include "skills/buffs/AggroBuff.h"
#include "skills/buffs/DamageBuffs.h"
#include "skills/buffs/FreezeBuff.h"
#include "skills/buffs/StunBuff.h"
#include "skills/casting/SkillControllerFactory.h"
#include "ui/camera/IGameCamera.h"
#include "ui/dialogs/AcceptWindow.h"
#include "units/combat/AttackProcesses.h"
#include "wiring/contexts/HubContext.h"

namespace Wiring {

using Core::ContextType;

/// Leaves the scene while it is still being built.
class HastyTraveller {
public:
  // Switches from within the constructor, so the request arrives while the container is still
  // creating this scene's services.
  explicit HastyTraveller(Core::IContextSwitcher& contextSwitcher) {
    contextSwitcher.SwitchContext(ContextType::Arena, {});
  }
};

namespace {

// Turns an exception into a failure with a name, so that one class that can't be made doesn't hide
// the ones after it.
template <class F>
void Try(const std::string& name, F make) {
  try {
    make();
  } catch (const std::exception& failure) {
    ADD_FAILURE() << name << ": " << failure.what();
  }
}

template <class... T>
void MakeEach(Core::Container& container) {
  (Try(FullName<T>(), [&] { container.CreateInstance<T>(); }), ...);
}

void MakeEachSkill(Core::Container& container) {
  using namespace Features::Player::Skills;
  SkillControllerFactory factory(container);
  // The ids come from the factory itself, so a skill that it lists needs no entry here.
  for (const Text& id : factory.ControllerIds(SkillType::Active)) Try(id, [&] { factory.MakeActive(id); });
  for (const Text& id : factory.ControllerIds(SkillType::Passive)) Try(id, [&] { factory.MakePassive(id); });
}

void MakeEachAura(Core::Container& container) {
  for (auto [kind, make] : Features::Auras::AurasService::Auras) Try(FullName(kind), [&] { make(container); });
}

const std::set<std::string> ScenesWithQuests = {"Hub", "Dungeon"};

void MakeEachQuestScript(Core::Container& container) {
  // Comes before the factory is resolved: that call stands outside Try, and an exception from it
  // would end the whole test.
  if (!ScenesWithQuests.contains(Scenes::MainName())) return;
  for (auto [kind, make] : container.Resolve<Features::Quests::QuestScriptsFactory>().Makers)
    Try(FullName(kind), [&, make = make] { make(container); });
}

/// The classes that the game creates from names in its documents, long after a scene has opened. Each row creates every
/// class of one kind. Behaviour builders and damage processors need no row: they are services or parts of what is
/// created here.
constexpr void (*MadeByName[])(Core::Container&) = {
    &MakeEach<Features::Player::MeleeAttackProcess, Features::Player::RangeAttackProcess,
              Features::Player::BowRangeAttackProcess, Features::Player::ChargedAttackProcess>,
    &MakeEachSkill,
    &MakeEachAura,
    &MakeEachQuestScript,
    &MakeEach<Features::Player::Skills::Buffs::AggroBuff, Features::Player::Skills::Buffs::BleedBuff,
              Features::Player::Skills::Buffs::BurnBuff, Features::Player::Skills::Buffs::FreezeBuff,
              Features::Player::Skills::Buffs::PoisonBuff, Features::Player::Skills::Buffs::StunBuff>,
};

class ServicesTest : public RunningGame {
protected:
  ServicesTest() : RunningGame(&MakeContext) {}

  static std::unique_ptr<Core::Context> MakeContext(ContextType type, Core::Container& globalContainer,
                                                    Core::ContextParameters parameters) {
    struct Recorder : Core::InstanceConstructor {
      Core::Instance TryGetInstance(const Core::Implementation& implementation, Core::Container& container) override {
        // Before a scene has a camera, a stand-in without one takes its place.
        if (!container.Resolve<Features::Camera::IGameCamera>().Camera())
          throw std::runtime_error(FullName(implementation.Type) + " is built before the scene's GameCamera is known");
        // The name is noted after Make has returned. If making A makes B on the way, the list
        // reads B, A.
        Core::Instance instance = implementation.Make(container);
        Built.push_back(FullName(implementation.Type));
        return instance;
      }
    };
    auto context = ProjectContext::MakeContext(type, globalContainer, std::move(parameters));
    // Has to happen before the context is handed over, since services built without the recorder
    // would be absent from the list.
    context->GetContainer().SetInstanceConstructors({std::make_shared<Recorder>()});
    Built.clear();
    return context;
  }

  static inline std::vector<std::string> Built;  // by the newest context
};

/// The services of each scene in construction order. That order decides which subscriber gets an event first, and one
/// more constructor parameter is enough to change it.
class ServiceOrder {
public:
  // A relative path: the test has to run from the folder that contains tests.
  static constexpr const char* File = "tests/wiring/startup/ServiceOrder.txt";

  ServiceOrder() {
    // A line without indentation names a scene, and the lines below it, indented by two spaces,
    // are its services: "Hub", "  A", "  B" gives A and B for Hub. If the file can't be read the
    // map stays empty, and Compare then finds nothing to object to.
    std::ifstream file(File);
    std::string scene;
    for (std::string line; std::getline(file, line);)
      if (line.starts_with("  "))
        _services[scene].push_back(line.substr(2));
      else
        scene = line;
  }

  /// Services that are not in the recorded list may come at any position.
  void Compare(const std::string& scene, const std::vector<std::string>& built) {
    std::vector<std::string>& known = _services[scene];
    std::vector<std::string> found;
    // Keeps the order of what was built and drops unknown names. With A, B, C recorded and A, X,
    // C, B built, this gives A, C, B, and the message says that B was to be built where C is built
    // now.
    std::ranges::copy_if(built, std::back_inserter(found),
                         [&](auto& service) { return std::ranges::find(known, service) != known.end(); });
    if (found != known && !_isUpdated) {
      // Stops at the end of the shorter list, so either iterator may be at its end. With A, B
      // recorded and only A found, B was to be built where "nothing" is.
      auto [expected, actual] = std::ranges::mismatch(known, found);
      ADD_FAILURE() << scene << ": " << (expected == known.end() ? "nothing" : *expected) << " was to be built where "
                    << (actual == found.end() ? "nothing" : *actual) << " is built now. When that is meant, run this "
                    << "test with UPDATE=1 and look at what has changed in " << File;
    }
    // Takes over the new order even after a failure, but only in memory; the file changes through
    // WriteIfAsked alone.
    known = built;
  }

  void WriteIfAsked() const {
    if (!_isUpdated) return;
    std::ofstream file(File);
    for (const auto& [scene, services] : _services) {
      file << scene << "\n";
      for (const std::string& service : services) file << "  " << service << "\n";
    }
  }

private:
  // Only the presence of the variable counts, so UPDATE=0 switches this on as well.
  const bool _isUpdated = std::getenv("UPDATE");
  std::map<std::string, std::vector<std::string>> _services;
};

TEST_F(ServicesTest, EveryContextHasAllThatItsServicesAskFor) {
  ServiceOrder order;
  for (auto [type, scene] : {std::pair(ContextType::Hub, "Hub"),
                             {ContextType::Dungeon, "Dungeon"},
                             {ContextType::Arena, "Arena"},
                             {ContextType::Uterus, "Uterus"}}) {
    SCOPED_TRACE(scene);
    // The game opens the town by itself, so the first scene needs no switch.
    if (type != ContextType::Hub) _game->SwitchContext(type, {});
    for (int frame = 0; frame < 1000 && !IsOpen(scene); frame++) Frame::Run(0.02);
    ASSERT_TRUE(IsOpen(scene) && _game->CurrentContext());
    // Compared before the classes below are created, because creating them may build further
    // services that the recorder would append.
    order.Compare(scene, Built);
    for (auto makeAll : MadeByName) makeAll(_game->CurrentContext()->GetContainer());
  }
  // A scene that doesn't open ends the test at the ASSERT above, so the file is rewritten only
  // after a complete tour.
  order.WriteIfAsked();
}

/// The game with some scenes that do not open as they should.
class FailingContextTest : public RunningGame {
protected:
  explicit FailingContextTest(const std::string& server = {}) : RunningGame(&MakeContext, Beginning::Town, server) {
    _subscriptions.End();  // logged warnings and errors are expected
    Log::OnLine().Subscribe(_subscriptions, [this](const LogLine& line) {
      if (line.Kind != LogKind::Information) _complaints += line.Text + "\n";
    });
  }

  class OddContext : public SceneContext {
  public:
    OddContext(ContextType type, Core::Container& globalContainer)
        : SceneContext(HasScene ? "Dungeon" : "Nowhere", "", globalContainer, {}), _type(type) {}

  private:
    // Both types load the same scene. As Dungeon the context gets a service that switches to the
    // arena; as Uterus, the only other type that MakeContext gives it, it throws.
    void AddFeatures(FeatureList& features) override {
      if (_type == ContextType::Dungeon) features.Add<HastyTraveller>();
      if (_type != ContextType::Dungeon) throw std::runtime_error("a hole in the floor");
    }
    ContextType _type;
  };

  /// A town whose last service fails.
  struct BrokenTown : HubContext {
    using HubContext::HubContext;
    void BuildServices() override {
      // The town's own services are built first, so the exception arrives when there is already
      // something to take down.
      HubContext::BuildServices();
      throw std::runtime_error("a hole in the roof");
    }
  };

  static std::unique_ptr<Core::Context> MakeContext(ContextType type, Core::Container& globalContainer,
                                                    Core::ContextParameters parameters) {
    if (type == ContextType::Dungeon || type == ContextType::Uterus)
      return std::make_unique<OddContext>(type, globalContainer);
    if (type == ContextType::Hub && IsTownBroken)
      return std::make_unique<BrokenTown>(globalContainer, std::move(parameters));
    return ProjectContext::MakeContext(type, globalContainer, std::move(parameters));
  }

  // Tests the condition before the first frame and once more at the end, so it must have no side
  // effects. Gives up after 1000 frames of 0.02, which is 20 seconds of game time.
  static bool RunUntil(const std::function<bool()>& isSo) {
    for (int frame = 0; frame < 1000 && !isSo(); frame++) Frame::Run(0.02);
    return isSo();
  }

  /// Whether the player is told that the town can't be opened, in a window that stays.
  bool IsTold(const std::string& picture) {
    auto isTold = [] {
      auto* window = Scenes::FindFirst<Features::UniversalAccept::AcceptWindow>();
      return window && std::ranges::any_of(window->GetObject().FindAllInChildren<TextLabel>(), [](auto* label) {
               return label->Text.starts_with("The town could not be opened: ");
             });
    };
    // The result is ignored on purpose: what counts is the second look after another 50 frames,
    // one second of game time, which a window that closes by itself would not pass.
    RunUntil(isTold);
    for (int frame = 0; frame < 50; frame++) Frame::Run(0.02);
    TakePicture(picture);
    EXPECT_FALSE(Scenes::FindFirst<Core::LoadingScreenReferenceContainer>());
    return isTold();
  }

  // Static because MakeContext is passed as a plain function and has no fixture to ask. Both flags
  // outlive a test, so whoever changes one has to set it back.
  static inline bool HasScene = true;
  static inline bool IsTownBroken = false;
  // Holds one line for each warning or error, which lets a test count them by their line breaks.
  std::string _complaints;
};

TEST_F(FailingContextTest, ASceneThatCannotBeOpenedLeadsHome) {
  ASSERT_TRUE(RunUntil([] { return IsOpen("Hub"); }));
  _game->SwitchContext(ContextType::Uterus, {});
  // Makes sure that the faulty scene was really loaded; otherwise the town that is still open
  // could satisfy the next wait at once.
  ASSERT_TRUE(RunUntil([] { return Scenes::MainName() == "Dungeon"; }));
  ASSERT_TRUE(RunUntil([] { return IsOpen("Hub"); }));
  EXPECT_NE(_complaints.find("a hole in the floor"), std::string::npos) << _complaints;

  IsTownBroken = true;
  _game->SwitchContext(ContextType::Uterus, {});
  EXPECT_TRUE(IsTold("no-town")) << "not even the town opens, and the player does not learn of it";
  IsTownBroken = false;
}

TEST_F(FailingContextTest, ASceneThatFailsAtOnceCanBeFollowedByAnother) {
  ASSERT_TRUE(RunUntil([] { return IsOpen("Hub"); }));
  HasScene = false;
  _game->SwitchContext(ContextType::Uterus, {});  // has failed, and the town begins to load
  HasScene = true;
  _game->SwitchContext(ContextType::Arena, {});
  EXPECT_TRUE(RunUntil([] { return IsOpen("Arena"); }));
  // The one complaint is about the scene that doesn't exist. Giving up the half-loaded town for
  // the arena must add none.
  EXPECT_EQ(std::ranges::count(_complaints, '\n'), 1) << _complaints;
}

TEST_F(FailingContextTest, ASceneMayBeLeftWhileItIsBeingBuilt) {
  ASSERT_TRUE(RunUntil([] { return IsOpen("Hub"); }));
  _game->SwitchContext(ContextType::Dungeon, {});
  EXPECT_TRUE(RunUntil([] { return IsOpen("Arena"); }));
  EXPECT_EQ(_complaints, "");
}

/// A server that lacks a document, without which nobody knows where the player begins.
struct ServedWithoutTutorialTest : OwnServer, FailingContextTest {
  // OwnServer is the first base, so the server exists by the time Address() is passed on.
  ServedWithoutTutorialTest() : OwnServer({}, "TutorialConfig"), FailingContextTest(Address()) {}
};

TEST_F(ServedWithoutTutorialTest, ThePlayerIsToldThatTheTownCannotBeOpened) {
  // The sleep gives the server real time to answer, which the frames of IsTold alone would not.
  // The first complaint ends the wait.
  for (int i = 0; i < 5000 && _complaints.empty(); i++) {
    Frame::Run(0.02);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  EXPECT_TRUE(IsTold("no-tutorial")) << _complaints;
}

}  // namespace
}  // namespace Wiring

// An explicit instantiation has to stand in a namespace that encloses its template, so this line
// can't move into Wiring.
template struct Core::Service<Wiring::HastyTraveller>;
