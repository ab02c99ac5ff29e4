/*
 * Leaves the town for a menu and checks that its start button brings the hero back to where he
 * stood at first. MenuContext::Make builds the menu for ContextType::EmptyScene and passes the
 * other types on to the game's own factory.
 */
#include "core/container/Service.h"
#include "PlayedGame.h"
#include "ui/menu/StartGameController.h"
#include "wiring/contexts/SceneContext.h"

namespace Wiring {
namespace {

/// A menu before the game.
class MenuContext : public SceneContext {
public:
  MenuContext(Core::Container& globalContainer, Core::ContextParameters parameters)
      : SceneContext("Menu", "", globalContainer, std::move(parameters)) {}

  static std::unique_ptr<Core::Context> Make(Core::ContextType type, Core::Container& globalContainer,
                                             Core::ContextParameters parameters) {
    if (type == Core::ContextType::EmptyScene)
      return std::make_unique<MenuContext>(globalContainer, std::move(parameters));
    return ProjectContext::MakeContext(type, globalContainer, std::move(parameters));
  }

private:
  void AddFeatures(FeatureList& features) override { features.Add<Menu::StartGameController>(); }
};

class MenuTest : public PlayedGame {
protected:
  MenuTest() : PlayedGame(&MenuContext::Make) {}
};

TEST_F(MenuTest, ItsButtonLeadsToTheUsualPlaceInTown) {
  // Read before the switch, since there is no hero to ask in the menu.
  Vector3 usual = Hero().Position();
  _game->SwitchContext(Core::ContextType::EmptyScene, {});
  ASSERT_TRUE(RunUntil([] { return UserInterface::FindPoint("Start", {0, 0}).has_value(); }));
  Run(0.5f);
  TakePicture("menu");
  // Shows that the wait after the tap can't be met by the hero of the scene just left.
  EXPECT_FALSE(IsHeroThere());
  Tap("Start");
  ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
  EXPECT_EQ(Hero().Position(), usual);
}

}  // namespace
}  // namespace Wiring
