#pragma once
#include "skills/learning/IReadOnlyPlayerStatsModel.h"
#include "skills/windows/SkillDragNDropWidget.h"
#include "skills/windows/TechTreeSkillWidget.h"
#include "ui/builder/WindowBase.h"
#include "ui/controls/AdvancedButton.h"
#include "ui/controls/TabGroupWidget.h"
#include "ui/notifications/NotificationsContainer.h"

namespace Features::Player::Skills::Views {

using Model::IReadOnlyPlayerStatsModel;

/// Where the skills of a category stand.
struct SkillTree {
  std::string Category;
  Handle<Transform> Root;
  RECORD(Category, Root)
};

/// The lessons of a teacher: the trees of skills, and the slots that they can be laid into.
class TechTreeWindow : public UIBuilder::WindowBase {
public:
  using SkillsConfig = Network::Shared::Configs::Skills::SkillsConfig;

  struct SetupData {
    SetupData(const IReadOnlySkillsModel& skills, const IReadOnlyPlayerStatsModel& stats, const SkillsConfig& config,
              const LocalizationService& texts);

    const IReadOnlySkillsModel& Skills;
    const IReadOnlyPlayerStatsModel& Stats;
    std::string Title;
    std::vector<std::string> CategoryTitles;
    std::string SkillPointsTitle;
    std::string PassiveSkillsTitle;
    std::string ActiveSkillsTitle;
    std::string GeneralTipTitle;
    std::function<void()> OnClose;
  };

  /// The player wants to know more of a skill.
  Event<Text> SlotClick;
  /// He lets a skill go over a slot.
  Event<Text, int32_t, SkillType> SlotDrop;

  void Setup(const SetupData& setupData, Canvas& canvas);

  Notifications::NotificationsContainer& SkillsNotificationsContainer() { return *_skillsNotificationsContainer; }

  RECORD(_closeButton, _categories, _title, _skillPointsName, _activeSkillsName, _passiveSkillsName, _generalTip,
         _skillPointsValue, _skillTrees, _skillWidgetPrefab, _cellSize, _activeSlots, _passiveSlots, _tabGroup,
         _skillDragNDropWidget, _skillsNotificationsContainer)

private:
  using Slots = std::vector<Handle<TechTreeSlotWidget>>;

  void Build(const SkillTree& tree, const IReadOnlySkillsModel& skills);
  void SetupSlots(const Slots& slots, SkillType type, const IReadOnlySkillsModel& skills);
  void ShowWantingSlots();

  Handle<Button> _closeButton;
  std::vector<Handle<TextLabel>> _categories;
  Handle<TextLabel> _title;
  Handle<TextLabel> _skillPointsName;
  Handle<TextLabel> _activeSkillsName;
  Handle<TextLabel> _passiveSkillsName;
  Handle<TextLabel> _generalTip;
  Handle<TextLabel> _skillPointsValue;
  std::vector<SkillTree> _skillTrees;
  const TechTreeSkillWidget* _skillWidgetPrefab = nullptr;
  Vector2 _cellSize{0};  // of a tree, from one skill to the next
  Slots _activeSlots;
  Slots _passiveSlots;
  Handle<UIControls::TabGroupWidget> _tabGroup;
  Handle<SkillDragNDropWidget> _skillDragNDropWidget;
  Handle<Notifications::NotificationsContainer> _skillsNotificationsContainer;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Views
