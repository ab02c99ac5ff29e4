#include "engine/render/frame/TargetPool.h"
#include "engine/render/SceneLight.h"
#include "Stage.h"
#include "TemporaryFolder.h"

namespace Engine {
namespace {

/// Draws over its target with a shader and records the widths of the textures it was given.
class ShaderPass : public RenderPass {
public:
  explicit ShaderPass(const std::string& shader) : _look(shader) {}

  void Draw(Camera&, const std::shared_ptr<RenderTexture>& source,
            const std::shared_ptr<RenderTexture>& target) override {
    Widths.emplace_back(source->Width(), target->Width());
    Graphics::Blit(source == target ? Texture() : Texture(source), target, _look);
  }

  std::vector<std::pair<int, int>> Widths;

private:
  Material _look;
};

class PassTest : public Stage {
protected:
  PassTest() {
    _content.Write("Shaders/NextColor.glsl",
                   "#include \"Screen\"\n#fragment\nvoid main() { oColor = texture(_MainTex, vUv).brga; }\n");
    _content.Write("Shaders/MarkThings.glsl",
                   "#state blend alpha\n#include \"Screen\"\n#fragment\nuniform highp sampler2D _DepthTexture;\n"
                   "void main() { oColor = vec4(0, 0, 1, texture(_DepthTexture, vUv).r < 1.0 ? 1 : 0); }\n");
    Assets::Open({_content.Path, "tests/content", "assets"});
  }

private:
  TemporaryFolder _content;
};

TEST_F(PassTest, AChainHandsThePictureOnUpToTheSizeOfTheScreen) {
  Mesh quad = Quad(10);
  Put(quad, {0, 0, 0}, "Unlit", {1, 0, 0, 1});
  ShaderPass first("NextColor"), second("NextColor");
  Eye->Chain = {&first, &second};
  Eye->RenderScale = 0.5f;
  EXPECT_TRUE(Is(Draw().At(32, 32), Blue));
  EXPECT_EQ(first.Widths, (std::vector{std::pair(Size / 2, Size / 2)}));
  EXPECT_EQ(second.Widths, (std::vector{std::pair(Size / 2, Size)}));

  Eye->ChainEnabled = false;
  EXPECT_TRUE(Is(Draw().At(32, 32), Red));
}

TEST_F(PassTest, APassBetweenReadsTheDepthAndLiesBelowWhatIsSeenThrough) {
  Mesh quad = Quad(1);
  Put(quad, {0, 0, 0}, "Unlit", {1, 0, 0, 1});
  Put(quad, {1, 0, -0.1f}, "RPG/VFX/Dissolve", {0, 1, 0, 1});
  SceneObject::Make("Light").Add<SceneLight>().Ambient = {1, 1, 1, 1};
  ShaderPass mark("MarkThings");
  Eye->AfterOpaque = {&mark};
  Eye->DepthTexture = true;
  TextureData picture = Draw();
  EXPECT_TRUE(Is(picture.At(32, 32), Blue));
  EXPECT_TRUE(Is(picture.At(32, 60), Black));
  EXPECT_GT(picture.At(50, 32).G, 200);
}

TEST(TargetPoolTest, AWindowThatIsPulledLargerLeavesNoPicturesBehind) {
  TargetPool pool;
  std::vector<std::weak_ptr<RenderTexture>> taken;
  for (int width = 1; width <= 50; width++) {
    pool.BeginFrame();
    taken.push_back(pool.Take(width, 1, RenderTexture::Format::Linear, RenderTexture::Depth::None));
  }
  EXPECT_LE(std::ranges::count_if(taken, std::not_fn(&std::weak_ptr<RenderTexture>::expired)), 5);
}

}  // namespace
}  // namespace Engine
