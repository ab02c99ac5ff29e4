#pragma once
#include "skills/windows/SkillDragNDropWidget.h"
#include "skills/windows/StatsGroupWidget.h"
#include "skills/windows/TechTreeSkillWidget.h"
#include "ui/builder/WindowBase.h"
#include "ui/controls/AdvancedButton.h"
#include "ui/controls/TabGroupWidget.h"
#include "ui/notifications/NotificationsContainer.h"

namespace Features::Player::Skills::Views {

/// The parent transform for the skill widgets of a category.
struct SkillTree {
  std::string Category;
  Handle<Transform> Root;
  RECORD(Category, Root)
};

/// A teacher's window: the skill trees, the skill slots and the hero's attributes.
class TechTreeWindow : public UIBuilder::WindowBase {
public:
  using SkillsConfig = Network::Shared::Configs::Skills::SkillsConfig;

  struct SetupData {
    SetupData(const IReadOnlySkillsModel& skills, const IReadOnlyPlayerStatsModel& stats, const SkillsConfig& config,
              const LocalizationService& texts);

    const IReadOnlySkillsModel& Skills;
    const IReadOnlyPlayerStatsModel& Stats;
    std::vector<StatsGroupWidget::SetupData> StatsGroups;
    std::string Title;
    std::vector<std::string> CategoryTitles;
    std::string StatPointsTitle;
    std::string SkillPointsTitle;
    std::string PassiveSkillsTitle;
    std::string ActiveSkillsTitle;
    std::string GeneralTipTitle;
    std::function<void()> OnClose;
  };

  /// The player tapped a skill to see its details.
  Event<Text> SlotClick;
  /// The player dropped a skill on a slot.
  Event<Text, int32_t, SkillType> SlotDrop;
  /// The player spends a point on an attribute.
  Event<Units::StatId> StatUpgradeClicked;

  void Setup(const SetupData& setupData, Canvas& canvas);

  Notifications::NotificationsContainer& NotificationsContainer() { return *_notificationsContainer; }

  RECORD(_closeButton, _categories, _title, _skillPointsName, _activeSkillsName, _passiveSkillsName, _generalTip,
         _skillPointsValue, _skillTrees, _skillWidgetPrefab, _cellSize, _activeSlots, _passiveSlots, _tabGroup,
         _skillDragNDropWidget, _notificationsContainer, _statPointsName, _statPointsValue, _statsGroupWidgetPrefab,
         _statsRoot)

private:
  using Slots = std::vector<Handle<TechTreeSlotWidget>>;

  void Build(const SkillTree& tree, const IReadOnlySkillsModel& skills);
  void SetupSlots(const Slots& slots, SkillType type, const IReadOnlySkillsModel& skills);
  void ShowWantingSlots();
  void Follow(const IReadOnlyReactiveValue<int32_t>& points, TextLabel& label);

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
  Handle<Notifications::NotificationsContainer> _notificationsContainer;
  Handle<TextLabel> _statPointsName;
  Handle<TextLabel> _statPointsValue;
  const StatsGroupWidget* _statsGroupWidgetPrefab = nullptr;
  Handle<Transform> _statsRoot;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Views
