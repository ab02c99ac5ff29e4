/*
 * Declares a panel that shows one mercenary's details, or a title while nobody is selected. Setup
 * stores the texts that the level labels use, so it comes before the first selection. The button
 * subscriptions belong to the widget as a whole, while _made and _followed are replaced on each
 * refresh.
 */
#pragma once
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/Image.h"
#include "mercenaries/roster/MercenaryModel.h"
#include "ui/controls/AdvancedButton.h"
#include "ui/controls/TipWidget.h"
#include "units/stats/MercenaryStatWidget.h"

namespace Features::Mercenaries {

/// A mercenary's details: name, level, stats, fractions and skill.
class MercenaryStatsWidget : public Component {
public:
  struct SetupData {
    std::string SelectMercenary;  // shown while nobody is chosen
    std::string LevelShort;
    // Gives each stat line its next value too, and shows the next level if it is higher.
    bool ShowNextStats = false;
  };
  void Setup(const SetupData& setupData);
  // Null shows nobody. A change of mercenary also resets the scroll position.
  void Select(const MercenaryModelPointer& mercenary);
  // Replaces the option given to Setup; an unchanged value does nothing.
  void ShowNextStats(bool isShown);

  RECORD(_name, _level, _levelArrow, _nextLevel, _statWidgetPrefab, _statsRoot, _statsScroll, _fractionPrefab,
         _fractionsRoot, _ability, _abilityIcon, _abilityName, _abilityLevel, _abilityTip, _abilityTipClose,
         _contentRoot, _selectMercenaryTitle)

private:
  void Refresh();
  // Needs a selected mercenary, as does ShowAbility.
  void ShowLevel();
  void ShowAbility();
  // Switches the tip together with the button that closes it.
  void ShowAbilityTip(bool isShown);

  Handle<TextLabel> _name;
  Handle<TextLabel> _level;
  Handle<SceneObject> _levelArrow;
  Handle<TextLabel> _nextLevel;
  const Units::MercenaryStatWidget* _statWidgetPrefab = nullptr;
  Handle<Transform> _statsRoot;
  Handle<ScrollView> _statsScroll;
  const Image* _fractionPrefab = nullptr;
  Handle<Transform> _fractionsRoot;
  Handle<UIControls::AdvancedButton> _ability;
  Handle<Image> _abilityIcon;
  Handle<TextLabel> _abilityName;
  Handle<TextLabel> _abilityLevel;
  Handle<UIControls::TipWidget> _abilityTip;
  Handle<Button> _abilityTipClose;  // covers the widget while the tip is shown
  Handle<SceneObject> _contentRoot;
  Handle<TextLabel> _selectMercenaryTitle;

  SetupData _setupData;
  MercenaryModelPointer _mercenary;
  std::vector<Handle<SceneObject>> _made;    // instantiated for this mercenary
  std::unique_ptr<Subscriptions> _followed;  // to the mercenary
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
