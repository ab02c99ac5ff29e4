#include "world/map/MinimapExplorationService.h"

#include "Battlefield.h"

namespace Features::Minimap {
namespace {

/// A field of 160 by 160 metres round the middle of the world: a cell of the map is 10 metres wide.
class Field : public IMapService {
public:
  const Engine::Bounds& Bounds() const override { return _bounds; }
  const Texture& Minimap() const override { return _picture; }

private:
  Engine::Bounds _bounds{Vector3(0), Vector3(80)};
  Texture _picture;
};

class MinimapExplorationTest : public Player::Battlefield {
protected:
  MinimapExplorationTest() {
    _container.RegisterInstance<Field, IMapService>(_field);
    _container.Register<MinimapExplorationService>();
    Spawn("hero", "Knight", {0, 0, 0});
  }
  bool IsClear(int x, int z) { return Get<MinimapExplorationService>().Mask().Data()->At(x, z).A > 0; }

private:
  Field _field;
};

TEST_F(MinimapExplorationTest, TheMapClearsRoundTheHeroAndIsKeptInLargerAreas) {
  auto& exploration = Get<MinimapExplorationService>();
  Run(0.04f);
  EXPECT_TRUE(IsClear(8, 8));
  EXPECT_TRUE(IsClear(7, 7));
  EXPECT_FALSE(IsClear(6, 6));

  // Of this area one cell is clear, of the others two at least.
  exploration.SetExploredAreas(std::vector<Vector2Int>{{0, 0}});
  std::vector<Vector2Int> kept = exploration.GetExploredAreas();
  EXPECT_NE(std::ranges::find(kept, Vector2Int(0, 0)), kept.end());
  for (Vector2Int area : kept)
    EXPECT_TRUE(IsClear(area.x * 2, area.y * 2) || IsClear(area.x * 2 + 1, area.y * 2 + 1) || area == Vector2Int(0, 0));

  std::vector<Pixel> before = exploration.Mask().Data()->Pixels();
  exploration.SetExploredAreas(std::vector<Vector2Int>{{8, 0}, {0, -1}, {1 << 30, 5}});
  EXPECT_EQ(exploration.Mask().Data()->Pixels(), before) << "there are no such areas";
}

}  // namespace
}  // namespace Features::Minimap
