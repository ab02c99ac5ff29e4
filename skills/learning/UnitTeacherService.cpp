/*
 * Runs the teacher's windows: the tree of skills and attributes, and the modal window for one
 * skill that opens from it. Their events reach the handlers here, which pass a request to a
 * service and then compare the model with its earlier state to learn whether it was accepted.
 * OpenTechTree is a coroutine that waits until its window closes, and the handlers use the window
 * handles that were stored on opening.
 */
#include "skills/learning/UnitTeacherService.h"

#include "core/container/Service.h"
#include "ui/builder/WindowGuard.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Player::Skills {

using Core::WindowType;
using UIBuilder::WidgetGroup;

UnitTeacherService::UnitTeacherService(UIBuilder::UIBuilderService& uiBuilderService, const SkillsConfig& skillsConfig,
                                       Leveling::StatsDistributionService& statsDistributionService,
                                       PlayerSkillsService& playerSkillsService,
                                       const LocalizationService& localizationService,
                                       const Model::IReadOnlySkillsModel& skillsModel,
                                       const Model::IReadOnlyPlayerStatsModel& playerStatsModel,
                                       Notifications::NotificationsService& notificationsService,
                                       InteractionController& interactionController, HeroFeatures& heroFeatures)
    : _uiBuilderService(uiBuilderService),
      _skillsConfig(skillsConfig),
      _statsDistributionService(statsDistributionService),
      _playerSkillsService(playerSkillsService),
      _localizationService(localizationService),
      _skillsModel(skillsModel),
      _playerStatsModel(playerStatsModel),
      _notificationsService(notificationsService) {
  for (const UnitId& teacher : TeacherUnitIds()) interactionController.RegisterUnitInteraction(teacher);
  // One callback serves all teachers; OpenTechTree itself sorts out the units that aren't
  // teachers.
  heroFeatures.Add(HeroFeatures::WithUnit::TechTree, [this](const Text& unitId) { return OpenTechTree(unitId); });
}

Task<bool> UnitTeacherService::OpenTechTree(UnitId unitId) {
  // Leaves before the guard exists, so for any other unit no window is touched and the caller gets
  // false.
  if (std::ranges::count(TeacherUnitIds(), unitId) == 0) co_return false;
  UIBuilder::WindowGuard guard(_uiBuilderService);
  Views::TechTreeWindow::SetupData lessons(_skillsModel, _playerStatsModel, _skillsConfig, _localizationService);
  lessons.OnClose = guard.CloseCallback();
  _techTreeWindow = guard.Show<Views::TechTreeWindow>(
      "TechTreeWindow", lessons, 1,
      {.Hides = {WidgetGroup::Belt, WidgetGroup::Mercenaries}, .Reports = WindowType::Abilities});
  Subscriptions choices;  // a drag may go on while the window fades out
  _techTreeWindow->SlotClick.Subscribe(choices, this, &UnitTeacherService::SlotClick);
  _techTreeWindow->SlotDrop.Subscribe(choices, this, &UnitTeacherService::SlotDrop);
  _techTreeWindow->StatUpgradeClicked.Subscribe(choices, this, &UnitTeacherService::StatUpgradeClicked);
  co_await guard.WaitForClose();
  co_return true;
}

void UnitTeacherService::SlotClick(const Text& skillId) {
  // The reference may be kept by the callbacks below, since the list of models stays the same
  // while the scene is open.
  Model::IReadOnlySkillModel& skill = FindSkill(skillId);
  if (!skill.AvailableInBeta) return;
  Views::SkillWindow::SetupData details(skill, _skillsModel, _playerStatsModel, _skillsConfig, _localizationService);
  // Reads _skillWindow when it is called, not now: the handle gets the new window only from the
  // next statement.
  details.OnClose = [this] { _uiBuilderService.HideModalWindow(*_skillWindow); };
  _skillWindow = _uiBuilderService.ShowModalWindow<Views::SkillWindow>("SkillWindow", details, 4,
                                                                       {.Reports = WindowType::AbilityDetails});
  // This method returns while the window is still open, so a local collection, as in OpenTechTree,
  // would end the subscription at once.
  _skillWindow->OnUpgrade.Subscribe(_subscriptions, [this, &skill] { LevelUp(skill); });
}

// The shared rules may refuse each of these. The model is updated synchronously, so it shows the outcome.

void UnitTeacherService::SlotDrop(const Text& skillId, int32_t slotIndex, SkillType slotType) {
  // A reference to the reactive value, so that reading it after the call gives the new slot, while
  // the next line keeps a copy of the old one.
  const auto& slot = FindSkill(skillId).SlotIndex;
  auto before = slot.Value();
  _playerSkillsService.SetSkillSlot(skillId, slotType, slotIndex);
  // Dropping a skill on the slot that it already has leaves the value equal, so it is as silent as
  // a refusal.
  if (slot.Value() != before)
    _notificationsService.ShowNotification(_skillsConfig.SkillSlotUpdatedLocalizationKey,
                                           &_techTreeWindow->NotificationsContainer());
}

void UnitTeacherService::StatUpgradeClicked(Units::StatId stat) {
  const auto& points = _playerStatsModel.DistributedPoints(stat);
  int32_t before = points.Value();
  _statsDistributionService.Distribute(stat);
  // If there were 4 points and there still are 4, the request was refused and nothing is played or
  // shown; 5 means that it went through.
  if (points.Value() == before) return;
  Sounds::PlayInterfaceSound("Sounds/Buff");
  _notificationsService.ShowNotification(_skillsConfig.StatUpgradedLocalizationKey,
                                         &_techTreeWindow->NotificationsContainer());
}

void UnitTeacherService::LevelUp(Model::IReadOnlySkillModel& skill) {
  int32_t before = skill.Level.Value();
  _playerSkillsService.LevelUpSkill(skill.Id);
  // Needs the new level to be in the model by now. If the update came later, an accepted upgrade
  // would look like a refusal.
  if (skill.Level.Value() == before) return;
  Sounds::PlayInterfaceSound("Sounds/Buff");
  // Uses the skill's own window, where the upgrade was chosen, unlike the two handlers above,
  // which use the tree.
  _notificationsService.ShowNotification(_skillsConfig.SkillUpgradedLocalizationKey,
                                         &_skillWindow->NotificationsContainer());
}

Model::IReadOnlySkillModel& UnitTeacherService::FindSkill(const Text& skillId) const {
  for (const auto& skill : _skillsModel.Skills())
    if (skill->Id == skillId) return *skill;
  // An unknown id is an error, not an empty result, so the callers use the reference without a
  // check.
  throw std::out_of_range(fmt::format("there is no skill {}", skillId));
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::UnitTeacherService>;
