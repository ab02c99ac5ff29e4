#include "mail/MailLetterWindow.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Mail {

DESCRIBE(MailLetterWindow)

namespace {

/// The title plate grows with its label, so a title from the server is cut to this width and ends in an ellipsis.
constexpr float MaxTitleWidth = 720;

void ShowTitle(TextLabel& label, const std::string& title) {
  label.Text = title;
  if (label.PreferredSize().x <= MaxTitleWidth) return;
  label.Text = title.substr(0, label.Layout(MaxTitleWidth).ByteAt(MaxTitleWidth - label.Size)) + "…";
}

}  // namespace

void MailLetterWindow::Setup(const SetupData& setupData, Canvas&) {
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  UIControls::BindClick(*_removeButton, _subscriptions, setupData.OnRemove);
  UIControls::BindClick(*_rewardsButton, _subscriptions, setupData.OnGather);
  ShowTitle(*_title, setupData.Title);
  _letter->Text = setupData.Message;
  _rewardsText->Text = setupData.Gather;
  _removeText->Text = setupData.Remove;

  _rewards->SetActive(!setupData.Rewards.IsEmpty());
  _rewardTiles->Setup(setupData.Rewards, setupData.ItemDataProvider, *this);
  Follow(setupData.RewardClaimed, _subscriptions,
         [this](bool isClaimed) { _rewardsButton->GetObject().SetActive(!isClaimed); });
}

}  // namespace Features::Mail
