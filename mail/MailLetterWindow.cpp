#include "mail/MailLetterWindow.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Mail {

DESCRIBE(MailLetterWindow)

void MailLetterWindow::Setup(const SetupData& setupData, Canvas&) {
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  UIControls::BindClick(*_removeButton, _subscriptions, setupData.OnRemove);
  UIControls::BindClick(*_rewardsButton, _subscriptions, setupData.OnGather);
  _title->Text = setupData.Title;
  _letter->Text = setupData.Message;
  _rewardsText->Text = setupData.Gather;
  _removeText->Text = setupData.Remove;

  _rewards->SetActive(!setupData.Rewards.IsEmpty());
  _rewardTiles->Setup(setupData.Rewards, setupData.ItemDataProvider, *this);
  Follow(setupData.RewardClaimed, _subscriptions,
         [this](bool isClaimed) { _rewardsButton->GetObject().SetActive(!isClaimed); });
}

}  // namespace Features::Mail
