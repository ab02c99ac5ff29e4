#include "FieldShow.h"
#include "skills/buffs/BuffsService.h"
#include "skills/buffs/DamageBuffs.h"

namespace Wiring {
namespace {

namespace Buffs = Player::Skills::Buffs;

/// How plainly the effects of buffs are drawn.
class BuffLooksTest : public FieldShow {
protected:
  /// By how much an effect on a unit changes the pixels of the screen, summed over some frames.
  float Visibility(const Units::UnitId& unitId, std::string_view effectName) {
    float sum = 0;
    for (auto* effect : Units().GetUnitView(unitId).GetObject().FindAllInChildren<EffectReferenceContainer>()) {
      if (effect->GetObject().Name() != effectName) continue;
      ParticleSystem& particles = effect->ParticleSystem();
      for (int frame = 0; frame < 3; frame++) {
        Run(0.3f);
        Graphics::DrawFrame();
        TextureData with = Graphics::Read();
        particles.Values.SetColor(PropertyId("_Color"), {1, 1, 1, 0});
        Graphics::DrawFrame();
        TextureData without = Graphics::Read();
        particles.Values.SetColor(PropertyId("_Color"), {1, 1, 1, 1});
        for (size_t i = 0; i < with.Pixels().size(); i++) {
          Pixel a = with.Pixels()[i], b = without.Pixels()[i];
          sum += float(std::abs(a.R - b.R) + std::abs(a.G - b.G) + std::abs(a.B - b.B));
        }
      }
    }
    return sum;
  }

  template <class TBuff>
  void ExpectAsPlainOnTheHero(const char* effectName) {
    ClearField();
    Spawn("footman", "Footman", Hero().Position() + Vector3(2.5f, 0, 0));
    for (const char* unitId : {"Hero", "footman"})
      Get<Buffs::BuffsService>().AddBuff<TBuff>("footman", unitId, 4, Buffs::Renewal::Restart);
    Run(0.8f);
    TakePicture(effectName);
    const float onFootman = Visibility("footman", effectName);
    const float onHero = Visibility("Hero", effectName);
    EXPECT_GT(onFootman, 0) << effectName;
    EXPECT_GT(onHero, 0.7f * onFootman) << effectName;
    Run(2);
  }
};

TEST_F(BuffLooksTest, PoisonBleedingAndBurningAreAsPlainOnTheHeroAsOnTheFootmanBesideHim) {
  StartDrawing();
  ExpectAsPlainOnTheHero<Buffs::PoisonBuff>("PoisonEffect");
  ExpectAsPlainOnTheHero<Buffs::BleedBuff>("BleedEffect");
  ExpectAsPlainOnTheHero<Buffs::BurnBuff>("BurnEffect");
}

}  // namespace
}  // namespace Wiring
