/*
 * Keeps a list of letters in step with the mail that the network service holds, and runs the mail
 * windows on top of it. MailUpdated leads to OnMailUpdated, which edits _letters; MailWindow gets
 * that list by reference and follows its changes. Player actions go the other way: the window
 * callbacks send shared operations to the backend service, and the MailRead and RewardClaimed
 * events bring results back into the read flags, the badge and _rewardClaimed.
 */
#include "mail/MailService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/tasks/Wait.h"
#include "ui/sound/InterfaceSounds.h"

namespace Features::Mail {

using namespace Backend::Shared::Operations;
using Core::WindowType;
using UIBuilder::WidgetGroup;

// Members are initialised in the order of their declaration, so the references and _letters are
// ready before _mailWidget is built. The body subscribes first, then fills the list by hand, and
// starts polling last.
MailService::MailService(Network::IBackendService& backendService, UIBuilder::UIBuilderService& uiBuilderService,
                         Items::Info::ItemInfoController& itemInfoController, const Items::ItemsService& itemsService,
                         const SharedItemsService& sharedItemsService, SharedMailService& sharedMailService,
                         Network::MailNetworkService& mailNetworkService, const MailConfig& mailConfig,
                         const LocalizationService& localizationService)
    : _backendService(backendService),
      _uiBuilderService(uiBuilderService),
      _itemInfoController(itemInfoController),
      _itemsService(itemsService),
      _sharedItemsService(sharedItemsService),
      _sharedMailService(sharedMailService),
      _mailNetworkService(mailNetworkService),
      _mailConfig(mailConfig),
      _localizationService(localizationService),
      _mailWidget(uiBuilderService.BuildWidget<MailButtonWidget>(
          "MailButtonWidget", WidgetGroup::HUD, [this] { OpenWindow(); }, 2)) {
  mailNetworkService.MailUpdated.Subscribe(_subscriptions, this, &MailService::OnMailUpdated);
  sharedMailService.MailRead.Subscribe(_subscriptions, this, &MailService::OnMailRead);
  sharedMailService.RewardClaimed.Subscribe(_subscriptions, [this](const Text& mailId) {
    // The event names its letter, and a different one may be open, so the flag changes only on a
    // match. The sound plays either way.
    if (mailId == _openedLetter) _rewardClaimed.Set(true);
    Sounds::PlayInterfaceSound("Sounds/Coins");
  });
  OnMailUpdated();  // letters fetched in an earlier scene
  _tasks.Run(Poll());
}

// Asks first and waits afterwards, so the first request is not held back for 60 seconds. The loop
// has no exit of its own; it is run by _tasks.
Task<> MailService::Poll() {
  constexpr float UpdateRateSeconds = 60;
  while (true) {
    _mailNetworkService.UpdateMail();
    co_await Delay(UpdateRateSeconds);
  }
}

// Merges instead of rebuilding. If A and B are known and the mail now holds B and C, then C is
// added, A is removed and B keeps its entry.
void MailService::OnMailUpdated() {
  const auto& mail = _mailNetworkService.Mail();
  for (const auto& [id, letter] : mail) {
    Text mailId(id);
    // A known letter must keep its entry, because its Read flag is shared with the row that shows
    // it; a second entry would bring a second flag.
    if (std::ranges::any_of(_letters, [&](const auto& known) { return known.MailId == mailId; })) continue;
    _letters.Add({mailId, letter.Title, std::make_shared<ReactiveValue<bool>>(_sharedMailService.GetMailRead(mailId))});
  }
  _letters.RemoveAll([&](const auto& letter) { return mail.find(letter.MailId.Value()) == mail.end(); });
  RefreshBadge();
}

// An id that is not in the list changes no letter; the badge is merely worked out again.
void MailService::OnMailRead(const Text& mailId) {
  for (const auto& letter : _letters)
    if (letter.MailId == mailId) letter.Read->Set(true);
  RefreshBadge();
}

// The badge is on while at least one letter is unread, so an empty list turns it off. An empty
// widget handle leaves nothing to update.
void MailService::RefreshBadge() {
  if (!_mailWidget) return;
  _mailWidget->SetBadgeActive(std::ranges::any_of(_letters, [](const auto& letter) { return !letter.Read->Value(); }));
}

// Asks for mail at once instead of waiting for the next poll. Letters that come in later reach the
// window through _letters.
void MailService::OpenWindow() {
  _mailNetworkService.UpdateMail();
  _mailWindow = _uiBuilderService.ShowWindow<MailWindow>(
      "MailWindow",
      {.Letters = _letters,
       .Title = _localizationService.Localize(_mailConfig.MailWindowTitleLocalizationKey),
       .ClearAll = _localizationService.Localize(_mailConfig.ClearAllLocalizationKey),
       .OnClose = [this] { _uiBuilderService.HideWindow(*_mailWindow); },
       .OnClear =
           [this] {
             // A null id with true asks for all letters to go, whereas Remove sends one id with
             // false.
             _backendService.ProcessSharedOperation(RemoveMailOperation{nullptr, true});
           },
       .OnOpenLetter = [this](const Text& mailId) { OpenLetter(mailId); }},
      0, {.Hides = {WidgetGroup::Belt, WidgetGroup::Mercenaries}, .Reports = WindowType::Mail});
}

// Does nothing if the network service has no letter with this id. Otherwise the letter is marked
// as read as soon as it is opened.
void MailService::OpenLetter(const Text& mailId) {
  const auto* mail = _mailNetworkService.GetMail(mailId);
  if (!mail) return;
  _backendService.ProcessSharedOperation(ReadMailOperation{mailId});
  _openedLetter = mailId;
  // This flag serves one letter after another, so it must take on this letter's state before the
  // window starts to follow it; otherwise the button would reflect the letter opened before.
  _rewardClaimed.Set(_sharedMailService.GetRewardsClaimed(mailId));
  _letterWindow = _uiBuilderService.ShowModalWindow<MailLetterWindow>(
      "MailLetterWindow",
      {.OnClose = [this] { CloseLetter(); },
       .OnRemove = [this, mailId] { Remove(mailId); },
       .OnGather = [this, mailId] { Gather(mailId); },
       .Title = mail->Title,
       .Message = mail->Text,
       .Remove = _localizationService.Localize(_mailConfig.RemoveLocalizationKey),
       .Gather = _localizationService.Localize(_mailConfig.GatherRewardLocalizationKey),
       .Rewards = GetRewards(*mail),
       .RewardClaimed = _rewardClaimed,
       .ItemDataProvider = _itemsService},
      1, {.Reports = WindowType::Mail});
  // Has to come after ShowModalWindow, which yields the window to register. CloseLetter undoes it.
  _itemInfoController.RegisterInventory(*_letterWindow, Items::Info::InfoLayout::ScreenCenter);
}

// Unregisters while the handle still points to the open window, and only then hides it. Both the
// close button and Remove come through here.
void MailService::CloseLetter() {
  _itemInfoController.UnregisterInventory(*_letterWindow);
  _uiBuilderService.HideModalWindow(*_letterWindow);
}

// The window stays open. The RewardClaimed event sets _rewardClaimed, and that hides the gather
// button.
void MailService::Gather(const Text& mailId) {
  _backendService.ProcessSharedOperation(ClaimMailRewardsOperation{mailId});
  _mailNetworkService.UpdateMail();
}

// Closes the letter first, so that the window does not go on showing a letter that is being
// deleted.
void MailService::Remove(const Text& mailId) {
  CloseLetter();
  _backendService.ProcessSharedOperation(RemoveMailOperation{mailId, false});
}

// Equipment entries are taken over as they are. Items that are null or of a type the shared
// service does not have are left out, so the result can be empty, and the window then hides its
// rewards.
Items::Views::Rewards MailService::GetRewards(const Network::MailNetworkService::MailData& mail) const {
  Items::Views::Rewards rewards;
  for (const auto& equipment : mail.RandomEquipment) rewards.Equipment.push_back(equipment);
  for (const auto& item : mail.Items) {
    if (!item || !_sharedItemsService.HasType(*item)) continue;
    // Works on a copy, so that the new id does not get into the stored mail.
    auto shown = std::make_shared<Network::Shared::Configs::Items::ItemInstanceData>(*item);
    shown->ItemId = Random::Guid();  // so that it cannot match the id of an equipped item
    rewards.Items.push_back(_sharedItemsService.CreateItemInstance(std::move(shown)));
  }
  return rewards;
}

}  // namespace Features::Mail

template struct Core::Service<Features::Mail::MailService>;
