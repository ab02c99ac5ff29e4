#include "engine/assets/Assets.h"

#include <gtest/gtest.h>

#include "engine/assets/AssetField.h"
#include "engine/assets/Atlas.h"
#include "engine/assets/TextAsset.h"
#include "TemporaryFolder.h"

using namespace Engine;

namespace {

struct ShopSettings {
  std::string Address = "shop";
  const Sprite* Sign = nullptr;
  RECORD(Address, Sign)
};
DESCRIBE(ShopSettings)

class AssetsTest : public testing::Test {
protected:
  void Open() { Assets::Open({_made.Path, _sources.Path}); }
  void TearDown() override { Assets::Close(); }

  void WritePicture(const std::string& name, int width, int height, Pixel color) {
    _sources.Write(name, {});
    WritePng(TextureData(width, height, color), _sources.Path / name);
  }

  TemporaryFolder _made;
  TemporaryFolder _sources;
};

TEST_F(AssetsTest, FindsTextsByPathAndGivesNoneForWhatIsNotThere) {
  _sources.Write("Configs/Units.json", "units");
  _sources.Write("Configs/Items.json", "items of the sources");
  _made.Write("Configs/Items.json", "items");
  _sources.Write("Configs/Items.settings.json", "no document");
  _sources.Write("Outside.json", "outside");
  Open();

  EXPECT_EQ(Assets::Load<TextAsset>("Configs/Units")->Text, "units");
  for (const char* path : {"Configs/None", "Configs", "Configs/../Outside", "/Outside", ""})
    EXPECT_EQ(Assets::Load<TextAsset>(path), nullptr) << path;

  std::string all;
  for (auto* text : LoadTexts("Configs/")) all += text->Name + "=" + text->Text + " ";
  EXPECT_EQ(all, "Items=items Units=units ");
}

TEST_F(AssetsTest, ABrokenFileFailsWithItsPathEachTime) {
  _sources.Write("Textures/Torn.png", "torn");
  Open();
  Assets::Prepare<TextureData>("Textures/Torn");
  for (int i = 0; i < 2; i++) try {
      Assets::Load<TextureData>("Textures/Torn");
      FAIL();
    } catch (const std::exception& failure) {
      EXPECT_NE(std::string(failure.what()).find("Textures/Torn"), std::string::npos);
    }
}

TEST_F(AssetsTest, PreparedPicturesAreReadInTheBackgroundOrByWhoeverNeedsThemFirst) {
  for (int i = 0; i < 40; i++) WritePicture(fmt::format("{}.png", i), 64, 64, {uint8_t(i), 0, 0, 255});
  Open();
  for (int i = 0; i < 40; i++) Assets::Prepare<TextureData>(std::to_string(i));
  for (int i = 39; i >= 0; i--) EXPECT_EQ(Assets::Load<TextureData>(std::to_string(i))->At(5, 5).R, i);
}

TEST_F(AssetsTest, SettingsAreRecordsThatMayHoldOtherAssets) {
  WritePicture("Textures/Coin.png", 4, 4, {});
  _sources.Write("Configs/Shop.settings.json", R"({"Sign":"Textures/Coin"})");
  _sources.Write("Configs/Closed.settings.json", R"({"Sign":"Textures/None"})");
  Open();
  auto* shop = Assets::Load<ShopSettings>("Configs/Shop");
  ASSERT_NE(shop, nullptr);
  EXPECT_EQ(shop->Address, "shop");
  EXPECT_EQ(shop->Sign, Assets::Load<Sprite>("Textures/Coin"));
  EXPECT_EQ(Assets::Load<ShopSettings>("Configs/Shop"), shop);
  EXPECT_THROW(Assets::Load<ShopSettings>("Configs/Closed"), JsonError);
}

TEST_F(AssetsTest, AnAssetThatContainsItselfIsAnError) {
  struct Nest {};
  Assets::AddKind<Nest>(
      "nest",
      [](const AssetFiles&, const std::string& path) {
        Assets::Load<Nest>(path == "A" ? "B" : "A");
        return std::make_unique<Nest>();
      },
      Assets::ReadOn::MainThread);
  Open();
  EXPECT_THROW(Assets::Load<Nest>("A"), std::runtime_error);
}

TEST_F(AssetsTest, AnAtlasKeepsEachPictureWholeAndNamesItAsItsFile) {
  for (int i = 0; i < 60; i++)
    WritePicture(fmt::format("Icons/Icon{}.png", i), 20 + i * 3, 200 - i * 3, {uint8_t(i), 9, 9, 255});
  WritePicture("Icons/Wide.png", 3000, 10, {200, 9, 9, 255});
  _sources.Write("Icons/Borders.json", R"({ "Icon7": [1, 2, 3, 4] })");
  Open();
  for (int i = 0; i < 60; i++) {
    auto* sprite = Assets::Load<Sprite>(fmt::format("Icons#Icon{}", i));
    ASSERT_NE(sprite, nullptr);
    EXPECT_EQ(sprite->Area.Size, Vector2(20 + i * 3, 200 - i * 3));
    for (Vector2 corner : {sprite->Area.Min(), sprite->Area.Max() - 1.0f})
      EXPECT_EQ(sprite->Texture->At(int(corner.x), int(corner.y)).R, i);
  }
  EXPECT_EQ(Assets::Load<Sprite>("Icons#Wide")->Texture->Width(), 3000);
  EXPECT_EQ(Assets::Load<Sprite>("Icons/Icon7")->Texture->Width(), 41) << "a picture alone is its own texture";
  EXPECT_EQ(Assets::Load<Sprite>("Icons#None"), nullptr);
  EXPECT_EQ(Assets::Load<Sprite>("Icons#Icon7")->Border, Vector4(1, 2, 3, 4));

  WritePicture("Icons/Small/Icon7.png", 4, 4, {});
  Open();
  EXPECT_THROW(Assets::Load<Atlas>("Icons"), std::runtime_error) << "two sprites of one name";
}

}  // namespace
