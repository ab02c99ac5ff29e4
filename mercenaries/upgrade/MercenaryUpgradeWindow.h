/*
 * Lets the player choose a mercenary in a grid and ask for its upgrade, revival or sacrifice. The
 * window only reads the model: it raises an event with the id, and whoever listens carries the
 * request out. The result comes back through the model's own change and removal events, to which
 * Setup subscribes. Setup therefore has to run before the window is used.
 */
#pragma once
#include "mercenaries/tiles/MercenaryGridWidget.h"
#include "mercenaries/tiles/MercenaryPreviewWidget.h"
#include "mercenaries/tiles/MercenaryPriceButtonWidget.h"
#include "mercenaries/tiles/MercenaryStatsWidget.h"
#include "mercenaries/upgrade/MercenarySacrificeButtonWidget.h"
#include "ui/builder/WindowBase.h"
#include "ui/controls/TabGroupWidget.h"
#include "ui/notifications/NotificationsContainer.h"

namespace Features::Mercenaries {

/// Where mercenaries are upgraded, revived and sacrificed, each on a tab of its own.
class MercenaryUpgradeWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    // Setup keeps a pointer to it, so the model must outlive the window.
    const IReadOnlyMercenariesModel& Model;
    std::string Title;
    // This text and the next two each label both a tab and the button on it.
    std::string Upgrade;
    std::string Revive;
    std::string Sacrifice;
    std::string Compensation;
    std::function<void()> OnClose;
    MercenaryGridWidget::SetupData Grid;
    MercenaryStatsWidget::SetupData Stats;
    MercenaryPreviewWidget::SetupData Preview;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  /// Positioned so that notifications cover none of the numbers.
  Notifications::NotificationsContainer& NotificationsContainer() { return *_notificationsContainer; }

  Event<Text> UpgradeClicked;
  Event<Text> ReviveClicked;
  Event<Text> SacrificeClicked;

  RECORD(_title, _closeButton, _gridWidget, _mercenaryStats, _preview, _tabs, _upgradeTab, _reviveTab, _sacrificeTab,
         _upgradeButton, _reviveButton, _sacrificeButton, _compensationTitle, _compensation, _upgradeObject,
         _notificationsContainer)

private:
  // If the model finds nobody under the id, _selected becomes null and the actions are disabled.
  void Select(const Text& mercenaryId);
  // The first one that passes the current filter, if there is any.
  void SelectDefault() { SelectFirst(_gridWidget->FilteredInDefaultOrder()); }
  void SelectFirst(const std::vector<MercenaryModelPointer>& mercenaries);
  void OnFilterApplied(std::optional<Items::Rarity> rarity);
  void OnRemoved(const MercenaryModelPointer& mercenary);
  // Works out afresh which buttons can be used and at what price, after a selection and whenever
  // the selected mercenary's level or death changes.
  void ShowActions();

  Handle<TextLabel> _title;
  Handle<Button> _closeButton;
  Handle<MercenaryGridWidget> _gridWidget;
  Handle<MercenaryStatsWidget> _mercenaryStats;
  Handle<MercenaryPreviewWidget> _preview;
  Handle<UIControls::TabGroupWidget> _tabs;
  Handle<TextLabel> _upgradeTab;
  Handle<TextLabel> _reviveTab;
  Handle<TextLabel> _sacrificeTab;
  Handle<MercenaryPriceButtonWidget> _upgradeButton;
  Handle<MercenaryPriceButtonWidget> _reviveButton;
  Handle<MercenarySacrificeButtonWidget> _sacrificeButton;
  Handle<TextLabel> _compensationTitle;
  std::vector<Handle<MercenaryPriceWidget>> _compensation;
  Handle<SceneObject> _upgradeObject;  // active while its tab is selected
  Handle<Notifications::NotificationsContainer> _notificationsContainer;

  const IReadOnlyMercenariesModel* _model = nullptr;
  // Null while nobody is selected.
  MercenaryModelPointer _selected;
  Text _lastSelectedId;                       // still known while the filter leaves nobody to choose
  // Not sorted again later; OnRemoved takes out those who leave and uses the rest to find a
  // neighbour.
  std::vector<MercenaryModelPointer> _order;  // everybody, as sorted when the window opened
  std::unique_ptr<Subscriptions> _followed;   // to the selected mercenary
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
