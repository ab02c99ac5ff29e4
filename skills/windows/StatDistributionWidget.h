#pragma once
#include "core/reactive/ReactiveValue.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/controls/AdvancedButton.h"

namespace Features::Leveling::Views {

/// One attribute with the button that puts a point into it. No scene uses it, nor its window.
class StatDistributionWidget : public Component {
public:
  struct SetupData {
    const IReadOnlyReactiveValue<int32_t>& DistributionPointsCount;  // unspent points
    const IReadOnlyReactiveValue<int32_t>& StatDistributedCount;     // points spent on this attribute
    const IReadOnlyReactiveValue<float>& StatValue;                  // without those points
    std::string StatName;
    std::function<void()> OnAddButton;
  };
  void Setup(const SetupData& setupData);

  RECORD(_addPointsButton, _statNameText, _statCountText)

private:
  Handle<UIControls::AdvancedButton> _addPointsButton;
  Handle<TextLabel> _statNameText;
  Handle<TextLabel> _statCountText;
  Subscriptions _subscriptions;
};

}  // namespace Features::Leveling::Views
