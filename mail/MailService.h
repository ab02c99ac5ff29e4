/*
 * Ties the mail button, the list window and the letter window to the network and shared mail
 * services. One list, _letters, feeds both the badge and the list window; one flag,
 * _rewardClaimed, feeds whichever letter is open. The windows receive both by reference, so the
 * service has to outlive them.
 */
#pragma once
#include "backend/MailNetworkService.h"
#include "core/frame/WorldUpdate.h"
#include "items/cards/ItemInfoController.h"
#include "mail/MailButtonWidget.h"
#include "mail/MailLetterWindow.h"
#include "mail/MailWindow.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/rules/meta/MailService.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Mail {

/// Polls the server for letters once a minute, and lets the player read them, claim their rewards and delete them.
class MailService {
public:
  using MailConfig = Network::Shared::Configs::Mail::MailConfig;
  using SharedItemsService = Backend::Shared::Services::Inventory::ItemsService;
  using SharedMailService = Backend::Shared::Services::Mail::MailService;

  MailService(Network::IBackendService& backendService, UIBuilder::UIBuilderService& uiBuilderService,
              Items::Info::ItemInfoController& itemInfoController, const Items::ItemsService& itemsService,
              const SharedItemsService& sharedItemsService, SharedMailService& sharedMailService,
              Network::MailNetworkService& mailNetworkService, const MailConfig& mailConfig,
              const LocalizationService& localizationService);

  // A click on the HUD button also ends up here.
  void OpenWindow();

private:
  Task<> Poll();
  void OnMailUpdated();
  void OnMailRead(const Text& mailId);
  void RefreshBadge();

  void OpenLetter(const Text& mailId);
  void CloseLetter();
  void Gather(const Text& mailId);
  void Remove(const Text& mailId);
  // Turns the gift of a letter into what the reward tiles show; the items get fresh ids.
  Items::Views::Rewards GetRewards(const Network::MailNetworkService::MailData& mail) const;

  Network::IBackendService& _backendService;
  UIBuilder::UIBuilderService& _uiBuilderService;
  Items::Info::ItemInfoController& _itemInfoController;
  const Items::ItemsService& _itemsService;
  const SharedItemsService& _sharedItemsService;
  // Const, because it is just queried after construction; the constructor subscribes to its events
  // through the non-const parameter.
  const SharedMailService& _sharedMailService;
  Network::MailNetworkService& _mailNetworkService;
  const MailConfig& _mailConfig;
  const LocalizationService& _localizationService;

  ReactiveList<MailLetterWidget::SetupData> _letters;
  // Compared with the id in each RewardClaimed event, to tell whether the open letter is meant.
  Text _openedLetter;
  ReactiveValue<bool> _rewardClaimed;  // of the opened letter
  Handle<MailButtonWidget> _mailWidget;
  Handle<MailWindow> _mailWindow;
  Handle<MailLetterWindow> _letterWindow;
  // This and _tasks are declared last, so they are destroyed first, while the list and the handles
  // above still exist.
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Mail
