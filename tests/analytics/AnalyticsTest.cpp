/*
 * Tests two reporters against objects that write down what they are given. The SDK service writes
 * to a Recorder, which turns each event into one line of text, so a single comparison covers
 * names, values, order and dropped events. The frame counter is driven by simulated frames, so two
 * minutes pass without waiting for them.
 */
#include "analytics/AnalyticsSdkService.h"
#include "analytics/FpsAnalytics.h"
#include "core/analytics/AnalyticsServiceStub.h"
#include "engine/scene/Scenes.h"

namespace Features::Analytics {
namespace {

/// Records the events that would be reported.
struct Recorder : IAnalyticsSdk {
  void Initialize() override {}
  void SetExternalUserId(std::string_view) override {}
  void NewDesignEvent(std::string_view id, float value) override { Events += fmt::format("{} {}\n", id, value); }
  void NewResourceEvent(ResourceFlow flow, std::string_view currency, float amount, std::string_view itemType,
                        std::string_view itemId) override {
    Events += fmt::format("{} {} {} {} {}\n", EnumName(flow), currency, amount, itemType, itemId);
  }
  std::string Events;
};

TEST(AnalyticsSdkServiceTest, NamesOnlyWhatIsOnItsLists) {
  Recorder recorder;
  AnalyticsSdkService service(recorder);
  // Five events go in and four lines come out: the token is renamed to reviveTokenCommon, the
  // epicCrystal event is dropped, and plain_sword becomes none while town_portal keeps its name.
  service.SendSinkEvent("revive_token_common", 1, SinkContext::MercenaryRevive, {});
  service.SendSinkEvent("epicCrystal", 1, SinkContext::MercenarySummon, {});
  service.SendSinkEvent("coin", 12, SinkContext::MerchantPurchase, "town_portal");
  service.SendSourceEvent("coin", 30, SourceContext::MerchantSale, "plain_sword");
  service.SendDungeonStartWeaponContentEvent(-1, {});
  EXPECT_EQ(recorder.Events,
            "Sink reviveTokenCommon 1 MercenaryRevive none\n"
            "Sink coin 12 MerchantPurchase town_portal\n"
            "Source coin 30 MerchantSale none\n"
            "DungeonStart:-1:WeaponSubType: 0\n");
}

TEST(FpsAnalyticsTest, TellsOnceAMinuteHowManyFramesThePlayerGot) {
  struct Reports : Core::AnalyticsServiceStub {
    void SendFPSEvent(int averageFps) override { All.push_back(averageFps); }
    std::vector<int> All;
  } reports;
  SceneObject& world = SceneObject::Make("World Update");
  FpsAnalytics analytics(world.Add<EngineWrappers::WorldUpdate>(), reports);
  auto run = [](int seconds, int framesPerSecond) {
    for (int frame = 0; frame < seconds * framesPerSecond; frame++) Frame::Run(1.0 / framesPerSecond);
  };
  run(59, 30);
  EXPECT_TRUE(reports.All.empty());
  // 59 + 2 seconds pass the first minute, which leaves about one second at 30 frames in the next
  // one.
  run(2, 30);
  ASSERT_EQ(reports.All.size(), 1u);
  EXPECT_NEAR(reports.All[0], 30, 1);
  // The second average is therefore near (30 + 59 * 60) / 60 = 59.5, within the tolerance of 2.
  run(60, 60);
  ASSERT_EQ(reports.All.size(), 2u);
  EXPECT_NEAR(reports.All[1], 60, 2);
  Scenes::Clear();
}

}  // namespace
}  // namespace Features::Analytics
