/*
 * Stages the skill and attribute windows with a made-up hero. A view makes a Pupil, whose
 * constructor feeds shared operations to the stage's backend and then adds the services and
 * models; its Show methods pass those models to a window. Some views go on to act on widgets found
 * in the scene, so they have to show the window first.
 */
#include "hub/gallery/TeacherViews.h"

#include "engine/input/Fingers.h"
#include "engine/scene/Scenes.h"
#include "items/gallery/InventoryStage.h"
#include "skills/casting/SkillControllerFactory.h"
#include "skills/learning/PlayerStatsModel.h"
#include "skills/learning/SkillsModel.h"
#include "skills/windows/DistributionWindowReferenceContainer.h"
#include "skills/windows/SkillWindow.h"
#include "skills/windows/TechTreeWindow.h"

namespace Features::Hub {

using namespace Backend::Shared::Operations;
using namespace Player::Skills;
using UIBuilder::Gallery;

namespace {

/// A hero of some levels and all that he has learned.
class Pupil {
public:
  // The operations come before the models, so that these are built for a hero who has already
  // gained experience and spent points.
  explicit Pupil(Gallery& gallery) : _gallery(gallery), _stage(gallery) {
    for (int level = 0; level < 20; level++) Apply(DebugExperienceOperation{100'000});
    for (int point = 0; point < 30; point++) Apply(DistributeStatPoint{.StatId = Units::StatId::Strength});
    // An id is listed once for each level: FanOfArrows gets four, Clap two, Trap and DamageRangeUp
    // one each.
    for (const char* skillId :
         {"FanOfArrows", "FanOfArrows", "FanOfArrows", "FanOfArrows", "Clap", "Clap", "Trap", "DamageRangeUp"})
      Apply(LevelUpSkillOperation{.SkillId = skillId});
    Apply(SetSkillSlotOperation{.SkillId = "Clap", .SlotIndex = 2});
    Apply(SetSkillSlotOperation{.SkillId = "DamageRangeUp", .SlotIndex = 0});
    _stage.Add<SkillControllerFactory>();
    _stage.Add<SkillsService>();
    _stage.Add<Model::SkillsModel>();
    _stage.Add<Leveling::StatsDistributionService>();
    _stage.Add<Model::PlayerStatsModel>();
  }

  void ShowLessons() {
    _gallery.Builder().ShowWindow<Views::TechTreeWindow>(
        "TechTreeWindow", {Skills(), Stats(), _stage.Get<SkillsConfig>(), _gallery.Texts()});
  }
  void ShowSkill(const char* skillId) {
    _gallery.Builder().ShowModalWindow<Views::SkillWindow>(
        "SkillWindow", {Find(skillId), Skills(), Stats(), _stage.Get<SkillsConfig>(), _gallery.Texts()});
  }
  /// The attributes without a teacher.
  void ShowStatPoints() {
    std::string title = _gallery.Texts().Localize(_stage.Get<SkillsConfig>().StatPointsLocalizationKey).Value();
    std::vector<Leveling::Views::StatDistributionWidget::SetupData> attributes;
    std::vector<Units::StatInfoWidget::SetupData> others;
    for (const Units::StatModel& stat : Stats().Stats()) {
      // A stat without a base takes no points here: it goes to the second list, with just its name
      // and formatted value.
      if (!stat.Base) {
        others.push_back({stat.StatName, stat.StatFormatted});
        continue;
      }
      const auto& points = Stats().DistributedPoints(stat.Id);
      // Held by pointer, so that growing the vector moves the pointers and leaves the values, and
      // the references to them, where they are.
      auto& own = *_ownValues.emplace_back(std::make_unique<ReactiveValue<float>>(stat.Stat.InitialValue()));
      attributes.push_back({Stats().StatPoints(), points, own, stat.StatName.Value(), nullptr});
    }
    _gallery.Builder().ShowWindow<Leveling::Views::DistributionWindowReferenceContainer>(
        "DistributionWindow",
        {std::move(attributes), std::move(others), nullptr, title, title + ":", Stats().StatPoints()});
  }
  /// Starts dragging a skill.
  void Drag(const char* skillId) {
    Fingers::Down(Fingers::Source::Screen, 1, {900, 400});
    Scenes::FindFirst<Views::SkillDragNDropWidget>()->StartDrag(Find(skillId));
  }

private:
  template <class TOperation>
  void Apply(const TOperation& operation) {
    _stage.Get<Network::IBackendService>().ProcessSharedOperation(operation);
  }
  const Model::IReadOnlySkillsModel& Skills() { return _stage.Get<Model::SkillsModel>(); }
  const Model::IReadOnlyPlayerStatsModel& Stats() { return _stage.Get<Model::PlayerStatsModel>(); }
  Model::IReadOnlySkillModel& Find(const char* skillId) {
    // The id must be one that the model lists, as the result is dereferenced at once. One star is
    // for the iterator, the other for the pointer it yields.
    return **std::ranges::find_if(Skills().Skills(), [&](const auto& skill) { return skill->Id == skillId; });
  }

  Gallery& _gallery;
  Items::InventoryStage _stage;
  std::vector<std::unique_ptr<ReactiveValue<float>>> _ownValues;  // of the attributes, without the points in them
};

}  // namespace

void AddTeacherViews() {
  // The Pupil is made by the gallery and not a local, because the window is given its models and
  // stays after this call.
  Gallery::Add("TechTreeWindow", [](Gallery& gallery) { gallery.Make<Pupil>(gallery).ShowLessons(); });
  Gallery::Add("TechTreeWindow.Drag", [](Gallery& gallery) {
    auto& pupil = gallery.Make<Pupil>(gallery);
    pupil.ShowLessons();
    pupil.Drag("Trap");
  });
  Gallery::Add("TechTreeWindow.Stats", [](Gallery& gallery) {
    gallery.Make<Pupil>(gallery).ShowLessons();
    // The tab is picked by its place, so one added after the last would change what this view
    // shows.
    Scenes::FindFirst<UIControls::TabGroupWidget>()->OnTabSelected(
        Scenes::FindFirst<UIControls::TabGroupWidget>()->Tabs.back());
    Scenes::FindFirst<Views::TechTreeWindow>()->NotificationsContainer().ShowNotification(
        gallery.Say("skills.statUpgraded"), 10);
  });
  Gallery::Add("DistributionWindow", [](Gallery& gallery) { gallery.Make<Pupil>(gallery).ShowStatPoints(); });
  // Pupil levels FanOfArrows and DamageRangeUp but not Windmill, so the views cover both skills
  // that he has raised and one that he has not.
  for (const char* skillId : {"FanOfArrows", "Windmill", "DamageRangeUp"})
    Gallery::Add(fmt::format("SkillWindow.{}", skillId),
                 [skillId](Gallery& gallery) { gallery.Make<Pupil>(gallery).ShowSkill(skillId); });
}

}  // namespace Features::Hub
