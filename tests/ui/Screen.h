/*
 * Gives the interface tests a full HD screen, the game's assets, a window builder and a simulated
 * finger, all without a real display loop. The constructor registers classes and opens the assets
 * before it makes the builder, and the destructor takes things down in the opposite direction.
 * Time stands still unless a test calls RunFrames, while touches take effect at once.
 */
#pragma once
#include <gtest/gtest.h>

#include "core/analytics/AnalyticsServiceStub.h"
#include "core/helpers/HelperClasses.h"
#include "engine/audio/AudioClasses.h"
#include "engine/platform/Screen.h"
#include "engine/render/text/Font.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/pointer/Pointers.h"
#include "engine/ui/UiClasses.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/camera/GameCameraStub.h"
#include "ui/InterfaceClasses.h"

namespace Features {

/// A screen with the game's own templates, a builder and one finger.
class ScreenTest : public testing::Test {
protected:
  ScreenTest() {
    AddSceneClasses();
    AddUiClasses();
    AddAudioClasses();
    Core::AddHelperClasses();
    AddInterfaceClasses();
    Assets::Open({"assets", "build/assets"});
    TextLabel::SetDefaultFont(Assets::Load<Font>("Fonts/Main"));
    Screen::Set({1920, 1080}, 96);
    _camera.SetRenderingLayers(true);
    // Members are constructed before this body runs, so the builder is an optional that is filled
    // here, when the assets and the screen are ready.
    _builder.emplace(_resources, _camera, _analytics);
  }
  ~ScreenTest() override {
    // Members of a derived fixture are already gone here, so none of them outlives the builder it
    // refers to. The default font is dropped before the assets it came from are closed.
    _builder.reset();
    Scenes::Clear();
    TextLabel::SetDefaultFont(nullptr);
    Assets::Close();
  }

  static void RunFrames(int count, float seconds = 0.02f) {
    while (count-- > 0) Frame::Run(seconds);
  }

  void Touch(FingerPhase phase, Vector2 position) { _pointers.Process({1, phase, position}); }
  /// Presses and releases the middle of an element.
  void Click(Component& element) {
    // Corners 0 and 2 lie opposite each other, so half their sum is the middle. No frame passes
    // between press and release.
    auto corners = RectTransform::Of(element.GetObject()).WorldCorners();
    Vector2 middle = (corners[0] + corners[2]) / 2.0f;
    Touch(FingerPhase::Down, middle);
    Touch(FingerPhase::Up, middle);
  }

  ResourcesService _resources;
  Camera::GameCameraStub _camera;
  AnalyticsServiceStub _analytics;
  std::optional<UIBuilder::UIBuilderService> _builder;
  Pointers _pointers;
};

}  // namespace Features
