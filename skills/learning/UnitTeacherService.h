#pragma once
#include "skills/casting/PlayerSkillsService.h"
#include "skills/learning/StatsDistributionService.h"
#include "skills/windows/SkillWindow.h"
#include "skills/windows/TechTreeWindow.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/notifications/NotificationsService.h"
#include "units/interaction/InteractionController.h"

namespace Features::Player::Skills {

/// Opens the skill tree window when the hero interacts with a teacher, and passes the player's choices to the shared
/// rules.
class UnitTeacherService {
public:
  UnitTeacherService(UIBuilder::UIBuilderService& uiBuilderService, const SkillsConfig& skillsConfig,
                     Leveling::StatsDistributionService& statsDistributionService,
                     PlayerSkillsService& playerSkillsService, const LocalizationService& localizationService,
                     const Model::IReadOnlySkillsModel& skillsModel,
                     const Model::IReadOnlyPlayerStatsModel& playerStatsModel,
                     Notifications::NotificationsService& notificationsService,
                     InteractionController& interactionController, HeroFeatures& heroFeatures);

  const List<Text>& TeacherUnitIds() const { return _skillsConfig.TeachersUnitsIds; }

  /// Returns true once the window is closed, or false at once if the unit isn't a teacher.
  Task<bool> OpenTechTree(UnitId unitId);

private:
  void SlotClick(const Text& skillId);
  void SlotDrop(const Text& skillId, int32_t slotIndex, SkillType slotType);
  void StatUpgradeClicked(Units::StatId stat);
  void LevelUp(Model::IReadOnlySkillModel& skill);
  Model::IReadOnlySkillModel& FindSkill(const Text& skillId) const;

  UIBuilder::UIBuilderService& _uiBuilderService;
  const SkillsConfig& _skillsConfig;
  Leveling::StatsDistributionService& _statsDistributionService;
  PlayerSkillsService& _playerSkillsService;
  const LocalizationService& _localizationService;
  const Model::IReadOnlySkillsModel& _skillsModel;
  const Model::IReadOnlyPlayerStatsModel& _playerStatsModel;
  Notifications::NotificationsService& _notificationsService;
  Handle<Views::TechTreeWindow> _techTreeWindow;
  Handle<Views::SkillWindow> _skillWindow;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills
