#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "ui/builder/WidgetBase.h"
#include "ui/controls/AdvancedButton.h"
#include "ui/controls/TipWidget.h"

namespace Features::Mercenaries {

/// One slot of the team strip: a member with his health, a free slot, or one that can still be bought.
class MercenaryPortraitWidget : public Component {
public:
  void SetMercenary(const MercenaryModelPointer& mercenary);
  void SetFree(bool isLocked);

  RECORD(_lockedRoot, _mercenaryRoot, _rarity, _icon, _level, _deadRoot, _health)

protected:
  void Update() override;

private:
  Handle<SceneObject> _lockedRoot;
  Handle<SceneObject> _mercenaryRoot;
  Handle<Image> _rarity;
  Handle<Image> _icon;
  Handle<TextLabel> _level;
  Handle<SceneObject> _deadRoot;
  Handle<Image> _health;
  MercenaryModelPointer _mercenary;
  std::unique_ptr<Subscriptions> _followed;  // to the mercenary
};

/// The team below the hero's bars, and the button that opens its formation.
class MercenaryHUDWidget : public UIBuilder::WidgetBase {
public:
  struct SetupData {
    const IReadOnlyMercenariesModel& Model;
  };
  void Setup(const SetupData& setupData);
  void Dispose() override { _subscriptions.End(); }

  Event<> FormationButtonClicked;
  /// Points to the button when the formation window has something to offer.
  UIControls::TipWidget& TipWidget() { return *_tipWidget; }

  RECORD(_button, _root, _mercenaryWidgetPrefab, _tipWidget)

private:
  void RefreshWidgets(const IReadOnlyMercenariesModel& model);

  Handle<UIControls::AdvancedButton> _button;
  Handle<Transform> _root;
  const MercenaryPortraitWidget* _mercenaryWidgetPrefab = nullptr;
  Handle<UIControls::TipWidget> _tipWidget;
  std::vector<Handle<MercenaryPortraitWidget>> _widgets;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
