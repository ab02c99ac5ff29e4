/*
 * Draws three coloured quads with and without post-processing and compares single pixels, from
 * effects that must change nothing to effects that must show. The fixture takes the plain picture
 * before it adds the controller, and the tests then alter the settings of that controller and draw
 * again. Further tests cover the passes and render scale for each level, the list of shaders, the
 * map and the outline.
 */
#include "engine/platform/Screen.h"
#include "engine/scene/Layers.h"
#include "engine/tasks/Frame.h"
#include "rendering/captures/MiniMapRendering.h"
#include "rendering/GraphicsLevel.h"
#include "rendering/GraphicsSettings.h"
#include "rendering/postprocessing/AlwaysIncludedShaders.h"
#include "rendering/postprocessing/PostprocessingSettingsController.h"
#include "rendering/postprocessing/SmoothOutlineEffect.h"
#include "Stage.h"

namespace Rendering {
namespace {

class PostprocessingTest : public Stage {
protected:
  PostprocessingTest() {
    // Something in each corner, so that no picture can be turned or shifted unseen.
    Put(_quad, {-1, 1, 0}, "Unlit", ParseColor("#a06428"));
    Put(_quad, {1, 1, 0}, "Unlit", ParseColor("#28a064"));
    Put(_quad, {1, -1, 0}, "Unlit", ParseColor("#c8c8c8"));
    // This has to be drawn before the controller is added, or the reference would already be
    // processed.
    _plain = Draw();
    _controller = &Eye->GetObject().Add<PostprocessingController>();
    _controller->UpscaleAlgorithm = UpscaleAlgorithm::None;
  }
  // Levels are applied to static settings, so a test that changed them would otherwise affect the
  // next one.
  ~PostprocessingTest() override { ApplyLevel(GraphicsLevel::High); }

  PostprocessingSettings& Settings() { return _controller->Settings(); }

  /// How many pixels differ from the image without post-processing, apart from those along edges.
  int CountOtherPoints() {
    TextureData picture = Draw();
    int count = 0;
    for (int y = 0; y < Size; y++)
      for (int x = 0; x < Size; x++)
        if (!IsEdge(x, y) && !Is(picture.At(x, y), _plain.At(x, y))) count++;
    return count;
  }

  Mesh _quad = Quad(1);
  TextureData _plain{1, 1};
  PostprocessingController* _controller;

private:
  bool IsEdge(int x, int y) const {
    // A pixel counts as an edge when anything in the 9 by 9 block around it differs in the plain
    // picture. Filters and a smaller render scale may blur that band. Clamping repeats the border
    // pixels, so the border of the picture is no edge in itself.
    for (int i = -4; i <= 4; i++)
      for (int j = -4; j <= 4; j++) {
        int nearX = std::clamp(x + i, 0, Size - 1), nearY = std::clamp(y + j, 0, Size - 1);
        if (!Is(_plain.At(nearX, nearY), _plain.At(x, y))) return true;
      }
    return false;
  }
};

TEST_F(PostprocessingTest, NoStepShiftsDoublesOrDarkensThePicture) {
  // The steps add up, since no setting is reset between them, so each one is tested together with
  // those before it. Their values are chosen to leave even areas alone: the light grey #c8c8c8 is
  // 200 / 255, about 0.78, and stays below a bloom threshold of 1.
  const std::pair<const char*, std::function<void()>> steps[] = {
      {"grading alone", [] {}},
      {"smooth edges", [&] { Settings().EnableFXAA = true; }},
      {"sharpening", [&] { Settings().EnableSharpFilter = true; }},
      {"bloom of what is bright", [&] { Settings().EnableBloom = true, Settings().BloomThreshold = 1; }},
      {"another blur", [&] { Settings().BloomBlurType = BlurType::DualFilter; }},
      {"depth of field",
       [&] {
         Settings().EnableDepthOfField = true;
         Settings().DepthOfFieldTargetDistance = 2;
         // So great a depth keeps the whole scene sharp, and the effect runs without a visible
         // blur.
         Settings().DepthOfField = 1000;
       }},
      {"a lens", [&] { Settings().ChromaticAberration = true, Settings().ChromaticAberrationAmount = 10; }},
      {"ambient occlusion", [&] { Settings().EnableSSAO = true; }},
      {"Lanczos", [&] { _controller->UpscaleAlgorithm = UpscaleAlgorithm::Lanczos; }},
      {"Catmull-Rom", [&] { _controller->UpscaleAlgorithm = UpscaleAlgorithm::CatmullRom; }},
      {"without smooth edges", [&] { Settings().EnableFXAA = false; }},
      {"Lanczos at once", [&] { _controller->UpscaleAlgorithm = UpscaleAlgorithm::Lanczos; }},
      {"without bloom", [&] { Settings().EnableBloom = false; }},
      {"without sharpening", [&] { Settings().EnableSharpFilter = false; }},
      {"an edge without a wound", [&] { Settings().EnableVignette = true; }},
  };
  for (auto& [name, change] : steps) {  // one after the other, until all are on
    change();
    for (float scale : {1.0f, 0.5f}) {
      _controller->RenderScale = scale;
      EXPECT_EQ(CountOtherPoints(), 0) << name << " at " << scale;
    }
  }
}

TEST_F(PostprocessingTest, EachEffectDoesWhatItIsFor) {
  // Every call draws anew, so a check sees the settings as they are at that moment.
  auto at = [&](int x, int y) { return Draw().At(x, y); };
  EXPECT_EQ(at(26, 48).R, 0);
  Settings().EnableBloom = true;
  Settings().BloomThreshold = 0;
  Settings().BloomExposure = 2;
  Settings().BloomSize = 0.5f;
  EXPECT_GT(at(26, 48).R, 20) << "the light beside a thing";
  // EnableBloom stays on, so this shows that missing support wins over the setting. It also keeps
  // bloom out of the checks below.
  _controller->BloomSupported = false;
  EXPECT_EQ(at(26, 48).R, 0);

  Settings().EnableVignette = true;
  Settings().VignetteColor = {1, 0, 0, 1};
  EXPECT_GT(at(1, 1).R, 200);
  EXPECT_EQ(at(32, 32).R, 0);
  Settings().EnableVignette = false;

  // Every entry of this table is the same grey, so even the black middle must turn grey once
  // colours are looked up in it. The settings hold only a pointer to this local, which is why it
  // is reset right after the check.
  TextureData grey(16 * 16, 16, Pixel{90, 90, 90, 255});
  Settings().Lut = &grey;
  EXPECT_TRUE(Is(at(32, 32), {90, 90, 90, 255}));
  Settings().Lut = nullptr;

  Settings().EnableDepthOfField = true;
  Settings().DepthOfFieldTargetDistance = 30;
  Settings().DepthOfFieldSoftness = 1;
  EXPECT_GT(at(25, 48).R, 10) << "far from what is sharp";
}

TEST_F(PostprocessingTest, EachLevelNeedsFewPassesOverTheWholeScreen) {
  Eye->GetObject().Add<PostprocessingSettingsController>();
  Settings().EnableBloom = Settings().EnableFXAA = Settings().EnableSharpFilter = true;
  Settings().EnableVignette = true;
  Screen::Set({Size, Size}, 96);
  for (auto [level, passes] :
       {std::pair(GraphicsLevel::Low, 1), {GraphicsLevel::Medium, 1}, {GraphicsLevel::High, 3}}) {
    ApplyLevel(level);
    // The frame lets the settings controller take over the new level before the picture is drawn
    // and its passes are counted.
    Frame::Run(0);
    Draw();
    EXPECT_EQ(Graphics::LastFrame().Passes, passes);
  }
  EXPECT_EQ(_controller->RenderScale, 1) << "single points are seen on this screen";
  Screen::Set({Size, Size}, 400);
  Frame::Run(0);
  EXPECT_EQ(_controller->RenderScale, 0.7f);
}

TEST_F(PostprocessingTest, TheShadersThatEveryBuildNeedsAreListedAndThere) {
  std::vector<std::string> there;
  for (const AssetFile* file : Assets::Files().List("Shaders/Hidden/Postprocessing/", {".glsl"}))
    there.push_back(file->Path.substr(std::string("Shaders/").size()));
  std::ranges::sort(there);
  // The lists must match exactly, so a shader file that is added has to be entered in the config
  // too, and in sorted place.
  EXPECT_EQ(Assets::Load<AlwaysIncludedShaders>("Configs/AlwaysIncludedShaders")->Shaders, there);
}

TEST_F(PostprocessingTest, AMapShowsALevelFromAboveAndAnOutlineSurroundsThings) {
  Layers::SetNames({"Default", "Plants"});
  Put(_quad, {20, 0, 20}, "Unlit", {1, 0, 0, 1}).GetTransform().SetRotation(FromEuler({90, 0, 0}));
  // The green quad hangs right above the red one and would hide it from above. The map still has
  // to show red, so it must leave out the Plants layer.
  MeshRenderer& plant = Put(_quad, {20, 1, 20}, "Unlit", {0, 1, 0, 1});
  plant.GetTransform().SetRotation(FromEuler({90, 0, 0}));
  plant.GetObject().SetLayer(1);
  TextureData map = MiniMapRendering::RenderMinimap({20.5f, 0, 20}, {{20.5f, 0, 20}, {1, 1, 1}});
  EXPECT_TRUE(Is(map.At(130, 256), Red));  // half a metre to the left of the middle
  EXPECT_TRUE(Is(map.At(390, 256), Black));

  // The outline is made from a picture of its own, with a transparent background and the chain
  // off. Transparency must remain far from things, and the colours inside them must stay.
  Eye->Target = std::make_shared<RenderTexture>(Size, Size);
  Eye->ClearColor = {0, 0, 0, 0};
  Eye->ChainEnabled = false;
  Draw();
  auto outlined = std::make_shared<RenderTexture>(Size, Size);
  SmoothOutlineEffect().Process(Eye->Target, outlined, 4, {1, 0, 0, 1});
  TextureData picture = Graphics::Read(outlined);
  EXPECT_GT(picture.At(22, 48).R, 100) << "beside a thing";
  EXPECT_EQ(picture.At(32, 32).A, 0);
  EXPECT_TRUE(Is(picture.At(16, 48), _plain.At(16, 48)));
}

}  // namespace
}  // namespace Rendering
