#include <gtest/gtest.h>

#include "engine/animation/AnimatorController.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Model.h"
#include "engine/audio/AudioClip.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Template.h"
#include "engine/scene/TreeReader.h"
#include "wiring/Classes.h"

namespace Wiring {
namespace {

using namespace Engine;

/// Loads every file with one of these endings and returns how many there were.
template <class F>
int LoadAll(std::initializer_list<std::string_view> endings, F load) {
  auto files = Assets::Files().List("", endings);
  for (const AssetFile* file : files) try {
      EXPECT_TRUE(load(*file)) << file->Path;
    } catch (const std::exception& failure) {
      ADD_FAILURE() << file->Path << file->Ending << ": " << failure.what();
    }
  return int(files.size());
}

template <class T>
int LoadAll(std::initializer_list<std::string_view> endings) {
  return LoadAll(endings, [](const AssetFile& file) { return Assets::Load<T>(file.Path); });
}

/// Every file of the content can be read, and every reference in it leads to something.
TEST(ContentTest, EverythingLoads) {
  AddClasses();
  Assets::Open({"build/assets", "assets"});
  Physics::SetLayers(*Assets::Load<LayerSettings>("Configs/Layers"));

  EXPECT_GT(LoadAll<Model>({".glb"}), 0);
  EXPECT_GT(LoadAll<TextureData>({".png", ".jpg"}), 0);
  LoadAll<AudioClip>({".ogg", ".wav"});
  LoadAll<AnimatorController>({".animator.json"});
  EXPECT_GT(LoadAll<ObjectTemplate>({".template.json"}), 0);
  // A scene is read without coming to life.
  int scenes =
      LoadAll({".scene.json"}, [](const AssetFile& file) { return TreeReader(JsonDocument(file.Read())).Finish(); });
  EXPECT_GT(scenes, 0);
  Assets::Close();
}

}  // namespace
}  // namespace Wiring
