/*
 * Shows one letter with buttons to close it, remove it and gather its gift. The window carries out
 * none of this itself: each click goes to a callback in SetupData. As an IItemInfoProvider it can
 * be registered with the item info controller, which MailService does after opening it.
 */
#pragma once
#include "core/reactive/ReactiveValue.h"
#include "engine/ui/controls/Button.h"
#include "items/tiles/RewardTiles.h"
#include "ui/builder/WindowBase.h"

namespace Features::Mail {

/// A letter, and the gift that came with it.
class MailLetterWindow : public UIBuilder::WindowBase, public Items::Info::IItemInfoProvider {
public:
  struct SetupData {
    std::function<void()> OnClose;
    std::function<void()> OnRemove;
    std::function<void()> OnGather;
    std::string Title;
    std::string Message;
    std::string Remove;
    std::string Gather;
    Items::Views::Rewards Rewards;
    // Followed after Setup has returned, so the value must outlive the window. Once it is true,
    // the gather button is hidden.
    const IReadOnlyReactiveValue<bool>& RewardClaimed;
    const Items::IItemDataProvider& ItemDataProvider;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  RECORD(_closeButton, _title, _letter, _rewards, _rewardTiles, _rewardsButton, _rewardsText, _removeButton,
         _removeText)

private:
  Handle<Button> _closeButton;
  Handle<TextLabel> _title;
  Handle<TextLabel> _letter;
  Handle<SceneObject> _rewards;  // hidden when there are none
  Handle<Items::Views::RewardTiles> _rewardTiles;
  Handle<Button> _rewardsButton;
  Handle<TextLabel> _rewardsText;
  Handle<Button> _removeButton;
  Handle<TextLabel> _removeText;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mail
