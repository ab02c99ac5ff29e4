/*
 * Gives scene tests a component that records its hooks and a fixture with its own content folder
 * and hand-driven frames. The record is static, shared by all Tellers, so it shows the order of
 * hooks across objects.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/scene/ComponentClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"

namespace Engine {

/// Records each call of its hooks: "Created Lamp".
class Teller : public Component {
public:
  static inline std::vector<std::string> Told;
  std::function<void(const std::string& hook)> Then;
  RECORD()

private:
  void Tell(const std::string& hook) {
    // The record comes before Then, so a hook that throws is still on it, and whatever Then causes
    // stands after it.
    Told.push_back(hook + " " + GetObject().Name());
    if (Then) Then(hook);
  }
  void Created() override { Tell("Created"); }
  void Enabled() override { Tell("Enabled"); }
  void Disabled() override { Tell("Disabled"); }
  void Start() override { Tell("Start"); }
  void Update() override { Tell("Update"); }
  void LateUpdate() override { Tell("LateUpdate"); }
  void Destroyed() override { Tell("Destroyed"); }
};

/// Runs scenes from a content folder of its own.
class SceneTest : public testing::Test {
protected:
  SceneTest() {
    AddSceneClasses();
    ComponentClasses::Add<Teller>();
    Teller::Told.clear();
  }
  ~SceneTest() override {
    // Scenes go before the assets close; the content folder, a member, outlives both.
    Scenes::Clear();
    Assets::Close();
  }

  void Write(const std::string& name, const std::string& text) {
    _content.Write(name, text);
    // Opening again after each file makes the new one known to Assets.
    Assets::Open({_content.Path});
  }

  static void RunFrames(int count) {
    while (count-- > 0) Frame::Run(0.02);
  }
  static std::vector<std::string> Told() { return std::exchange(Teller::Told, {}); }

private:
  TemporaryFolder _content;
};

}  // namespace Engine
