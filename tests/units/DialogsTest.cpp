#include "units/dialogs/DialogsController.h"

#include "Battlefield.h"
#include "core/analytics/AnalyticsServiceStub.h"
#include "core/helpers/HelperClasses.h"
#include "engine/render/text/Font.h"
#include "engine/ui/UiClasses.h"
#include "ui/camera/GameCameraStub.h"
#include "ui/InterfaceClasses.h"

namespace Features::Dialogs {
namespace {

class Nobody : public Player::INPCService {
public:
  const std::vector<UnitId>& NPCs() const override { return _ids; }
  void AddNpc(const UnitId&) override {}
  void RemoveNpc(const UnitId&) override {}

private:
  std::vector<UnitId> _ids;
};

class DialogsTest : public Player::Battlefield {
protected:
  DialogsTest() {
    AddUiClasses();
    Core::AddHelperClasses();
    AddInterfaceClasses();
    TextLabel::SetDefaultFont(Assets::Load<Font>("Fonts/Main"));
    _player.HeroId = "hero";
    _dialogs.Data = {{"elder", {{true, {{"the river"}}}, {true, {{"never told"}}}}}, {"guard", {{false, {{"later"}}}}}};
    _settings.DelayBeforeClose = 0.1f;

    auto& worldUpdate = Get<EngineWrappers::WorldUpdate>();
    _container.RegisterInstance<EngineWrappers::WorldUpdate, EngineWrappers::ICoroutineExecutor>(worldUpdate);
    _container.RegisterInstance<Camera::GameCameraStub, Camera::IGameCamera>(_camera);
    _container.RegisterInstance<Nobody, Player::INPCService>(_nobody);
    _container.RegisterInstance<AnalyticsServiceStub, IAnalyticsService>(_analytics);
    _container.RegisterInstance(_player);
    _container.RegisterInstance(_dialogs);
    _container.RegisterInstance(_settings);
    _container.RegisterInstance(_localization);
    _container.RegisterInstance(_interactables);
    _container.Register<LocalizationService>();
    _container.Register<UIBuilder::UIBuilderService>();
    _container.Register<Player::HeroUnitSelectionService>();
    _container.Register<Player::HeroFeatures>();
    _container.Register<Player::CustomInteractablesService>();
    _container.Register<Player::InteractionController>();
    _container.Register<DialogsController>();
    for (const char* id : {"hero", "elder", "guard"}) Spawn(id, "Knight", {0, 0, 0});
  }

  ~DialogsTest() override { TextLabel::SetDefaultFont(nullptr); }

  /// What a unit says to the hero, until it has ended.
  std::string Listen(const char* unitId) {
    bool hasEnded = false;
    if (!Get<DialogsController>().StartDialogWith(unitId, [&] { hasEnded = true; })) return hasEnded ? "" : "waits";
    std::string text = Scenes::FindFirst<DialogWidgetReferenceContainer>()
                           ->GetTransform()
                           .Find("Panel/Sheet/Text/Content")
                           ->GetObject()
                           .Get<TextLabel>()
                           .Text;
    EXPECT_FALSE(hasEnded);
    Run(0.5f);
    EXPECT_TRUE(hasEnded);
    EXPECT_FALSE(Get<UIBuilder::UIBuilderService>().IsAnyWindowOpened());
    return text;
  }

  Nobody _nobody;
  Camera::GameCameraStub _camera;
  AnalyticsServiceStub _analytics;
  Player::PlayerConfig _player;
  DialogsConfig _dialogs;
  DialogsSettingsConfig _settings;
  Network::Shared::Configs::Localization::LocalizationConfig _localization;
  Player::CustomInteractablesService::InteractablesConfig _interactables;
};

TEST_F(DialogsTest, WhatQuestsAddIsToldFirstAndTheOldestBeforeTheRest) {
  auto& dialogs = Get<DialogsController>();
  std::string told;
  Subscriptions subscriptions;
  dialogs.DialogWithUnitComplete.Subscribe(subscriptions, [&](const UnitId& unitId) { told += unitId.Value() + " "; });

  EXPECT_EQ(Listen("elder"), "the river");
  EXPECT_EQ(Listen("guard"), "") << "not yet available";
  EXPECT_EQ(Listen("hero"), "");

  auto first = std::make_shared<const DialogData>(DialogData{false, {{"first"}}});
  auto second = std::make_shared<const DialogData>(DialogData{true, {{"second"}}});
  dialogs.AddDialog("guard", first);
  dialogs.AddDialog("guard", second);
  EXPECT_EQ(Listen("guard"), "first");
  EXPECT_EQ(Listen("guard"), "first");
  dialogs.RemoveDialog("guard", first);
  EXPECT_EQ(Listen("guard"), "second");
  dialogs.RemoveDialog("guard", second);
  EXPECT_EQ(Listen("guard"), "");
  EXPECT_EQ(told, "elder guard guard guard ");
}

/// The hero leaves the scene, or a quest ends it, while somebody speaks.
TEST_F(DialogsTest, ADialogEndsSilentlyWithItsScene) {
  int ended = 0;
  Get<DialogsController>().StartDialogWith("elder", [&] { ended++; });
  Run(0.04f);
  _container.Dispose();
  Run(1);
  EXPECT_EQ(ended, 0);
}

}  // namespace
}  // namespace Features::Dialogs
