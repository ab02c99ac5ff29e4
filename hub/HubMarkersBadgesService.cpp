#include "hub/HubMarkersBadgesService.h"

#include "core/container/Service.h"

namespace Features::Hub {

HubMarkersBadgesService::HubMarkersBadgesService(const Units::UnitsService& unitsService,
                                                 UIBuilder::UIBuilderService& uiBuilderService,
                                                 Camera::IGameCamera& gameCamera,
                                                 const Player::Skills::Model::IReadOnlySkillsModel& skillsModel,
                                                 const Player::Skills::Model::IReadOnlyPlayerStatsModel& statsModel,
                                                 const SkillsConfig& skillsConfig,
                                                 const Quests::DailyQuestsController& dailyQuests,
                                                 const Player::CustomInteractablesService& customInteractablesService)
    : _unitsService(unitsService),
      _skillsModel(skillsModel),
      _statsModel(statsModel),
      _skillsConfig(skillsConfig),
      _dailyQuests(dailyQuests),
      _customInteractablesService(customInteractablesService) {
  uiBuilderService.BuildWidget<MarkerBadgesWidget>("MarkerBadges", UIBuilder::WidgetGroup::Markers,
                                                   {.Badges = _badges, .Camera = *gameCamera.Camera()});
  for (const auto* points : {&skillsModel.SkillPoints(), &statsModel.StatPoints()})
    points->OnChange().Subscribe(_subscriptions, [this](int32_t) { RefreshTeachers(); });
  for (const auto* flag : {&dailyQuests.NotStartedQuestsAvailable(), &dailyQuests.ClaimAvailable()})
    flag->OnChange().Subscribe(_subscriptions, [this](bool) { RefreshBoard(); });
  RefreshTeachers();
  RefreshBoard();
}

void HubMarkersBadgesService::RefreshTeachers() {
  bool canLearn = _skillsModel.SkillPoints().Value() > 0 || _statsModel.StatPoints().Value() > 0;
  for (const Text& teacher : _skillsConfig.TeachersUnitsIds)
    if (auto unit = _unitsService.TryGetUnit(teacher)) Mark(unit->View.GetTransform(), canLearn);
}

void HubMarkersBadgesService::RefreshBoard() {
  const auto* board = _customInteractablesService.Find(_dailyQuests.DailyQuestInteractableId());
  if (!board || !board->View) return;
  Mark(board->View->GetTransform(),
       _dailyQuests.NotStartedQuestsAvailable().Value() || _dailyQuests.ClaimAvailable().Value());
}

void HubMarkersBadgesService::Mark(const Transform& target, bool isWanted) {
  MarkerBadge badge{target};
  if (!isWanted)
    _badges.Remove(badge);
  else if (_badges.FindIndex([&](const MarkerBadge& other) { return other == badge; }) < 0)
    _badges.Add(badge);
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::HubMarkersBadgesService>;
