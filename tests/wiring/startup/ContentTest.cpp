#include <gtest/gtest.h>

#include "engine/animation/AnimatorController.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Model.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/JsonRecords.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/scene/TreeReader.h"
#include "engine/tasks/Frame.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "units/registry/UnitReferenceContainer.h"
#include "wiring/OpenedContent.h"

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

class ContentTest : public testing::Test {
protected:
  ~ContentTest() override { Scenes::Clear(); }

  OpenedContent _content;
};

/// Every file of the content can be read, and every reference in it leads to something.
TEST_F(ContentTest, EverythingLoads) {
  EXPECT_GT(LoadAll<Model>({".glb"}), 0);
  EXPECT_GT(LoadAll<TextureData>({".png", ".jpg"}), 0);
  LoadAll<AudioClip>({".ogg", ".wav"});
  LoadAll<AnimatorController>({".animator.json"});
  EXPECT_GT(LoadAll<ObjectTemplate>({".template.json"}), 0);
  // A scene is parsed without being instantiated.
  int scenes =
      LoadAll({".scene.json"}, [](const AssetFile& file) { return TreeReader(JsonDocument(file.Read())).Finish(); });
  EXPECT_GT(scenes, 0);
}

/// How fast a unit that walks on the spot moves the feet that stand on the ground, or none when it has none
/// there. The pace is the share of its usual speed.
std::optional<float> MeasureWalk(Features::Units::UnitReferenceContainer& unit, float pace) {
  AnimatorProxy& animator = unit.AnimatorProxy();
  animator.SetBool(animator.GetPropertyId("Walking"), true);
  animator.SetFloat(animator.GetPropertyId("moveSpeed"), pace);
  std::vector<Transform*> feet;
  std::function<void(Transform&)> findFeet = [&](Transform& bone) {
    const std::string& name = bone.GetObject().Name();
    if (name == "FootR" || name == "FootL") feet.push_back(&bone);
    for (Transform* child : bone.Children()) findFeet(*child);
  };
  findFeet(unit.GetTransform());
  if (feet.empty()) return std::nullopt;
  for (int i = 0; i < 50; i++) Frame::Run(0.01);  // until it walks

  struct Sample {
    float Height, Speed;
  };
  std::vector<Sample> samples;
  for (int i = 0; i < int(100 / pace); i++) {
    std::vector<float> before;
    for (const Transform* foot : feet) before.push_back(foot->Position().z);
    Frame::Run(0.01);
    for (size_t k = 0; k < feet.size(); k++)
      samples.push_back({feet[k]->Position().y, (before[k] - feet[k]->Position().z) / 0.01f});
  }
  auto heights = std::ranges::minmax(samples, {}, &Sample::Height);
  if (heights.max.Height - heights.min.Height < 0.08f) return std::nullopt;
  std::erase_if(samples, [&](const Sample& sample) { return sample.Height > heights.min.Height + 0.015f; });
  float sum = 0;
  for (const Sample& sample : samples) sum += sample.Speed;
  return sum / float(samples.size());
}

TEST_F(ContentTest, NobodysFeetSlideOverTheGround) {
  using Network::Shared::Configs::Units::UnitsConfig;
  auto config = FromJson<UnitsConfig>(Assets::Files().Find("Configs/UnitsConfig", {".json"})->Read());
  int measured = 0;
  for (const auto& data : config.Data) {
    float speed = data.Stats.at(Network::Shared::Configs::Stats::StatId::MoveSpeed);
    if (speed == 0) continue;  // stands where it is for ever
    for (float pace : {0.5f, 1.0f, 1.5f}) {
      auto& unit = Instantiate(*Assets::Load<Features::Units::UnitReferenceContainer>(data.Model.View()));
      unit.AnimatorProxy().SetAnimatorController(Assets::Load<AnimatorController>(data.DefaultAnimatorPath.View()));
      std::optional<float> walk = MeasureWalk(unit, pace);
      unit.GetObject().Destroy();
      if (!walk) continue;
      measured++;
      EXPECT_NEAR(*walk / speed / pace, 1, 0.1f) << data.UnitType.View() << " at " << pace;
    }
  }
  EXPECT_GT(measured, 60);
}

}  // namespace
}  // namespace Wiring
