/*
 * Compiles the shader files through ShaderLibrary, loads the materials through Assets and parses
 * small sources with ShaderSource. In the two sweeps over files a log subscription gathers lines
 * into one string, which must be empty at the end, so a single run names all the trouble it met.
 */
#include "engine/base/Log.h"
#include "engine/base/Subscriptions.h"
#include "engine/render/device/ShaderLibrary.h"
#include "engine/render/RenderClasses.h"
#include "Stage.h"
#include "TemporaryFolder.h"

namespace Engine {
namespace {

class ShaderTest : public Stage {};

TEST_F(ShaderTest, EveryShaderCompilesInEveryForm) {
  Subscriptions subscriptions;
  std::string failures;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) {
    if (line.Kind != LogKind::Information) failures += line.Text + "\n";
  });
  ShaderLibrary library(std::make_shared<int>());
  int count = 0;
  for (const AssetFile* file : Assets::Files().List("Shaders/", {".glsl"})) {
    if (file->Path.starts_with("Shaders/Include/")) continue;
    Shader& shader = library.Find(file->Path.substr(std::string("Shaders/").size()));
    // One bit stands for one switch, so a shader with 3 switches has 8 forms, numbered 0 to 7.
    // With the four tuples below that makes 32 compilations.
    uint32_t forms = 1u << shader.Source->Switches().size();
    for (uint32_t switches = 0; switches < forms; switches++)
      for (auto [pass, bones, lights, instanced] :
           {std::tuple(0, 0, 0, false), {1, 1, 1, false}, {2, 4, 2, false}, {0, 0, 2, true}}) {
        library.Compile(shader, {switches, uint8_t(pass), uint8_t(bones), uint8_t(lights), lights > 0, instanced});
        count++;
      }
  }
  EXPECT_EQ(failures, "");
  // A listing that finds no shaders would leave failures empty too; this count keeps such a run
  // from passing.
  EXPECT_GT(count, 50);
}

TEST_F(ShaderTest, AStandInThatDoesNotCompileFailsEachTime) {
  TemporaryFolder folder;
  folder.Write("Shaders/Broken.glsl", "no shader");
  Assets::Open({folder.Path, "assets"});
  ShaderLibrary library(std::make_shared<int>());
  // The second round shows that a failed first attempt is not remembered as done.
  for (int frame = 0; frame < 2; frame++)
    EXPECT_THROW(library.Compile(library.Find("Broken", "Broken"), {}, "Broken"), std::runtime_error);
}

TEST(MaterialTest, EveryMaterialFindsItsShaderAndItsPictures) {
  Assets::Open({"build/assets", "assets"});
  [[maybe_unused]] static const bool isListed = (AddRenderClasses(), true);
  Subscriptions subscriptions;
  std::string failures;
  // Here a line of any kind counts as a failure, even an informational one.
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) { failures += line.Text + "\n"; });
  for (const AssetFile* file : Assets::Files().List("Materials/", {".material.json"})) {
    const Material* material = Assets::Load<Material>(file->Path);
    ASSERT_TRUE(material) << file->Path;
    EXPECT_TRUE(Assets::Files().Find("Shaders/" + material->Shader(), {".glsl"})) << file->Path;
  }
  EXPECT_EQ(failures, "");
  Assets::Close();
}

TEST_F(ShaderTest, AnUnknownLineOfOurOwnIsRefused) {
  auto none = [](std::string_view) { return std::string(); };
  for (const char* line : {"#state blend often", "#value matrix _Turn", "#include"})
    EXPECT_THROW(ShaderSource(line, none), std::runtime_error) << line;
  // The value becomes a uniform at the head of both stages, while the # lines themselves disappear
  // from the output. 0.25 has an exact binary form, so it can be compared without a tolerance.
  ShaderSource source("#value float _Cutoff 0.25\n#state blend add\n#vertex\nA\n#fragment\nB\n", none);
  EXPECT_EQ(source.Values()[0].Default.x, 0.25f);
  EXPECT_TRUE(source.State().IsTransparent());
  EXPECT_EQ(source.Vertex(), "uniform float _Cutoff;\nA\n");
  EXPECT_EQ(source.Fragment(), "uniform float _Cutoff;\nB\n");
}

}  // namespace
}  // namespace Engine
