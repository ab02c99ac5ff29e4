/*
 * Declares a window that presents one skill and lets the player ask for its next level. The caller
 * builds a SetupData, sets its OnClose, passes it to Setup and listens to OnUpgrade. From then on
 * the window reads the models and redraws itself when the description or the skill points change.
 */
#pragma once
#include "engine/ui/controls/Button.h"
#include "skills/learning/IReadOnlyPlayerStatsModel.h"
#include "skills/learning/IReadOnlySkillsModel.h"
#include "skills/windows/SimpleSkillWidget.h"
#include "skills/windows/SkillStatWidget.h"
#include "ui/builder/WindowBase.h"
#include "ui/notifications/NotificationsContainer.h"

namespace Features::Player::Skills::Views {

using Model::IReadOnlyPlayerStatsModel;
using Model::IReadOnlySkillModel;
using Model::IReadOnlySkillsModel;

/// The details of one skill, with the button that learns its next level.
class SkillWindow : public UIBuilder::WindowBase {
public:
  using SkillsConfig = Network::Shared::Configs::Skills::SkillsConfig;

  struct SetupData {
    // Looks up the texts once, so the window needs no localization service, and a later change of
    // language doesn't reach this object. OnClose stays empty until the caller sets it.
    SetupData(IReadOnlySkillModel& skill, const IReadOnlySkillsModel& skills, const IReadOnlyPlayerStatsModel& stats,
              const SkillsConfig& config, const LocalizationService& texts);

    // The models are held by reference, so a copy of this struct shares them, and they must live
    // as long as the window uses them.
    IReadOnlySkillModel& SkillModel;
    const IReadOnlySkillsModel& SkillsModel;
    const IReadOnlyPlayerStatsModel& PlayerStatsModel;
    // Format strings for the level, the cooldown, the mana cost and the name of a stat.
    std::string LevelFormat;
    std::string CooldownFormat;
    std::string ManaCostFormat;
    // Taken from the config as it is, while the other texts are localized.
    std::string SkillStatFormat;

    // Shown when missing points are the only obstacle.
    std::string NoSkillPointsTitle;
    std::string SkillPointsTitle;
    std::string MaxLevelReachedTitle;
    // Takes the place of the level text at level 0.
    std::string NotLearnedTitle;
    std::string UpgradeTitle;
    std::string LearnPreviousTitle;
    std::function<void()> OnClose;
  };

  /// The player wants the next level.
  Event<> OnUpgrade;

  void Setup(const SetupData& setupData, Canvas& canvas);

  Notifications::NotificationsContainer& NotificationsContainer() { return *_notificationsContainer; }

  RECORD(_name, _picture, _level, _cooldown, _manaCost, _description, _statPrefab, _statsRoot, _obstacle, _skillPoints,
         _upgrade, _upgradeButton, _closeButton, _notificationsContainer)

private:
  void BuildStats();
  void Refresh();
  /// Why the next level cannot be learned; empty if it can.
  std::string FindObstacle() const;
  // Null if the next level has no stat requirement or the hero meets it. The result points into
  // the skill's own list, so the caller doesn't own it.
  const Model::SkillLevelRequirement* FindMissingStat() const;

  Handle<TextLabel> _name;
  Handle<SimpleSkillWidget> _picture;
  Handle<TextLabel> _level;
  Handle<TextLabel> _cooldown;
  Handle<TextLabel> _manaCost;
  Handle<TextLabel> _description;
  const SkillStatWidget* _statPrefab = nullptr;
  Handle<Transform> _statsRoot;
  Handle<TextLabel> _obstacle;
  Handle<TextLabel> _skillPoints;
  Handle<TextLabel> _upgrade;
  Handle<Button> _upgradeButton;
  Handle<Button> _closeButton;
  Handle<Notifications::NotificationsContainer> _notificationsContainer;

  // Empty until Setup, and filled with emplace because the reference members rule out assignment.
  std::optional<SetupData> _setupData;
  // Kept so that Refresh can move the highlight without building the rows again.
  std::vector<Handle<SkillStatWidget>> _stats;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Views
