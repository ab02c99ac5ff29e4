#pragma once
#include "hub/MarkerBadgesWidget.h"
#include "quests/daily/DailyQuestsController.h"
#include "shared/data/configs/SkillsConfigs.h"
#include "skills/learning/IReadOnlyPlayerStatsModel.h"
#include "skills/learning/IReadOnlySkillsModel.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Hub {

/// Decides where badges float in town: over every teacher while the hero has unspent skill or stat points, and over the
/// quest board while it offers a new quest or a reward can be claimed.
class HubMarkersBadgesService {
public:
  using SkillsConfig = Network::Shared::Configs::Skills::SkillsConfig;

  HubMarkersBadgesService(const Units::UnitsService& unitsService, UIBuilder::UIBuilderService& uiBuilderService,
                          Camera::IGameCamera& gameCamera,
                          const Player::Skills::Model::IReadOnlySkillsModel& skillsModel,
                          const Player::Skills::Model::IReadOnlyPlayerStatsModel& statsModel,
                          const SkillsConfig& skillsConfig, const Quests::DailyQuestsController& dailyQuests,
                          const Player::CustomInteractablesService& customInteractablesService);

private:
  void RefreshTeachers();
  void RefreshBoard();
  /// Adds or removes the badge over the target.
  void Mark(const Transform& target, bool isWanted);

  const Units::UnitsService& _unitsService;
  const Player::Skills::Model::IReadOnlySkillsModel& _skillsModel;
  const Player::Skills::Model::IReadOnlyPlayerStatsModel& _statsModel;
  const SkillsConfig& _skillsConfig;
  const Quests::DailyQuestsController& _dailyQuests;
  const Player::CustomInteractablesService& _customInteractablesService;
  ReactiveList<MarkerBadge> _badges;
  Subscriptions _subscriptions;
};

}  // namespace Features::Hub
