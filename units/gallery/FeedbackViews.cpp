/*
 * Builds sample states of the fight's interface for the gallery, filled with fixed values instead
 * of a running game. Each function takes a gallery, builds its widgets or services through it and
 * sets them directly. AddFeedbackViews registers the functions by name, and also one view that
 * runs all but the tip together.
 */
#include "units/gallery/FeedbackViews.h"

#include "engine/scene/Scenes.h"
#include "ui/camera/GameCamera.h"
#include "ui/gallery/Gallery.h"
#include "units/feedback/ChangeStatTextController.h"
#include "units/feedback/EnemyHealthBarController.h"
#include "units/feedback/HUDView.h"
#include "units/feedback/InteractableText.h"
#include "units/hero/ActionsButtonsReferenceContainer.h"
#include "units/hero/UIJoystick.h"

namespace Features::Player {

using UIBuilder::Gallery;
using UIBuilder::WidgetGroup;

namespace {

/// The bars of a hero who has something to learn.
void ShowBars(Gallery& gallery) {
  auto& bars = gallery.Builder().BuildWidget<HUDView>("PlayerHUD", WidgetGroup::HUD, 2);
  // The flag makes each bar show its value at once, so a picture taken right after building does
  // not catch it halfway through a glide.
  bars.UpdateHealth(0.55f, true);
  bars.UpdateMana(0.8f, true);
  bars.UpdateExperience(0.35f, true);
  bars.UpdateLevel(gallery.Say("hud.level") + "12", true);
  bars.UpdateNewLevelTip(true, gallery.Say("hud.newLevel"));
}

void ShowTip(Gallery& gallery) {
  ShowBars(gallery);
  // Raises the button's own click instead of opening the tip directly, so the view runs whatever
  // the widget has bound to it. The path must match the widget's hierarchy, since the results are
  // used without a check.
  Scenes::FindFirst<HUDView>()->GetTransform().Find("Bars/NewLevel")->GetObject().Get<Button>().Clicked.Raise();
}

void ShowEnemy(Gallery& gallery) {
  gallery.Builder()
      .BuildWidget<EnemyHealthWidget>("EnemyHealthBar", WidgetGroup::HUD, 2)
      .UpdateWidget(0.3f, gallery.Say("unit.cutthroat"));
}

void ShowStick(Gallery& gallery) { gallery.Builder().BuildWidget<UIJoystick>("JoystickRect", WidgetGroup::HUD); }

/// Beside somebody who can be talked to, with a skill that is ready, one that cools down, one that lacks mana and a
/// slot without any.
void ShowActions(Gallery& gallery) {
  auto& actions = gallery.Builder().BuildWidget<ActionsButtonsReferenceContainer>("ActionSlots", WidgetGroup::HUD, 2);
  actions.InteractionAction().GetObject().SetActive(true);
  actions.InteractionAction().Icon().Picture =
      gallery.Resources().LoadResource<Sprite>("Textures/Icons/Interactions/Talk");
  size_t slot = 0;
  for (const char* skill : {"Windmill", "Meteor", "Heal"}) {
    // The skills fill the slots in the order of the list: Windmill takes 0, Meteor 1 and Heal 2.
    // The lines after the loop rely on this order when they choose a slot by its index.
    SkillSlotWidget& widget = *actions.SpellActions()[slot++];
    widget.Icon().GetObject().SetActive(true);
    widget.Icon().Picture = gallery.Resources().LoadResource<Sprite>(fmt::format("Textures/Icons/Skills/{}", skill));
  }
  // Meteor is the one that cools down, and Heal the one that cannot be used.
  actions.SpellActions()[1]->Cooldown().FillAmount = 0.6f;
  actions.SpellActions()[2]->SetAvailable(false);
}

/// Numbers and words as they rise, three metres before the camera.
void ShowFloatingTexts(Gallery& gallery) {
  constexpr Color White{1, 1, 1, 1}, Red{1, 0.2f, 0.13f, 1}, Yellow{1, 0.92f, 0.02f, 1}, Green{0, 1, 0, 1};
  // The scene must already have an engine camera, because the game camera is added to that same
  // object.
  auto& camera = Scenes::FindFirst<Engine::Camera>()->GetObject().Add<Camera::GameCamera>();
  auto& pool = gallery.Make<ComponentsPoolService>(gallery.Resources());
  // The services are made in the order of their dependencies: the hero's selection needs the
  // units, and the texts need the pool, the camera and the selection.
  auto& units = gallery.Make<Units::UnitsService>(
      gallery.Config<Units::UnitsService::UnitsConfig>("UnitsConfig"), gallery.Resources(),
      gallery.Config<Units::UnitsService::RuntimeStatsConfigs>("RuntimeStatsConfigs"),
      gallery.Config<Units::UnitsService::StatsConfig>("StatsConfig"));
  auto& hero = gallery.Make<HeroUnitSelectionService>(gallery.Config<PlayerConfig>("PlayerConfig"), units);
  auto& texts = gallery.Make<ChangeStatTextController>(pool, camera, gallery.World(), hero);
  texts.AddChangeStatText(128, White, {-0.8f, 0, 3});
  texts.AddChangeStatText(310, Red, {-0.4f, 0.3f, 3});
  texts.AddChangeStatText(140, Yellow, {0, 0, 3});
  texts.AddChangeStatText(25, Green, {0.5f, -0.3f, 3});
  texts.AddChangeStatText(gallery.Say("combat.missed"), {0.5f, 0.5f, 0.5f, 1}, {0.8f, 0, 3}, false);
}

/// Two people who stand close together, and what lies before them, just out of reach.
void ShowNames(Gallery& gallery) {
  auto& names =
      gallery.Builder().BuildWidget<InteractionTextsReferenceContainer>("InteractionTexts", WidgetGroup::Markers, 1);
  std::vector<InteractableText*> shown;
  auto show = [&](const char* key, const Color& color, int count, bool isNear) {
    // The number of labels shown so far is the index of the next free one, so each call takes
    // another label from the container.
    InteractableText& text = *names.Texts()[shown.size()];
    text.GetObject().SetActive(true);
    // All labels start at the same spot on purpose: they overlap fully until SpreadUp separates
    // them.
    text.GetTransform().SetLocalPosition({420, -160, 0});
    text.Setup({key, InteractableType::Unit, isNear}, color, gallery.Say(key), count);
    shown.push_back(&text);
  };
  show("unit.teacher", ParseColor("#c6bbae"), 0, true);
  show("unit.merchant", ParseColor("#c6bbae"), 0, true);
  show("item.coin", ParseColor("#6cb8ffb2"), 1500, false);
  // This has to come last, when the texts are set and the list holds every label that is to be
  // moved.
  SpreadUp(shown);
}

}  // namespace

void AddFeedbackViews() {
  const std::pair<const char*, Gallery::Show> views[] = {
      {"JoystickRect", ShowStick},   {"ActionSlots", ShowActions},    {"PlayerHUD", ShowBars},
      {"EnemyHealthBar", ShowEnemy}, {"InteractionTexts", ShowNames}, {"FloatingTexts", ShowFloatingTexts}};
  for (const auto& [name, show] : views) Gallery::Add(name, show);
  // Kept out of the list because ShowTip builds the bars itself, and the combined view would
  // otherwise have them twice.
  Gallery::Add("PlayerHUD.Tip", ShowTip);
  // The array is captured by copy, since it is local and the function runs after this one has
  // returned.
  Gallery::Add("InPlay", [views](Gallery& gallery) {
    for (const auto& [name, show] : views) show(gallery);
  });
}

}  // namespace Features::Player
