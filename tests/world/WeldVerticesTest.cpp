#include "world/dungeon/WeldVertices.h"

#include <gtest/gtest.h>

#include "engine/scene/Scenes.h"

namespace Features::Dungeon {
namespace {

TEST(WeldVerticesTest, MeshesMeetWhereTheyNearlyDo) {
  MeshData data;
  data.Indices = {0, 1, 2};
  data.Positions = {{0, 0, 0}, {1, 0, 0}, {1, 0, 5}};
  Mesh left(data);
  data.Positions = {{0.39f, 0, 0}, {0.41f, 0, 5}, {3, 0, 5}};
  Mesh right(data);
  std::vector<MeshFilter*> filters;
  for (const Mesh* mesh : {&left, &right}) {
    MeshFilter& filter = SceneObject::Make("Floor").Add<MeshFilter>();
    filter.SetMesh(mesh);
    filters.push_back(&filter);
  }
  filters[1]->GetTransform().SetPosition({1, 0, 0});
  WeldVertices(filters);

  auto place = [&](size_t filter, size_t vertex) {
    return filters[filter]->GetTransform().PointToWorld(filters[filter]->GetMesh()->Data().Positions[vertex]);
  };
  EXPECT_EQ(place(1, 0), Vector3(1, 0, 0));
  EXPECT_FLOAT_EQ(place(1, 1).x, 1.41f);
  EXPECT_EQ(right.Data().Positions[0].x, 0.39f) << "the rooms share their meshes";
  Scenes::Clear();
}

}  // namespace
}  // namespace Features::Dungeon
