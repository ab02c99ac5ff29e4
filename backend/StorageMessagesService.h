#pragma once
#include "backend/BackendMessagesService.h"
#include "backend/StoredProfile.h"
#include "core/localization/LocalizationService.h"

namespace Network {

/// Warns the player when the game can't be saved, or the save is damaged.
class StorageMessagesService {
public:
  StorageMessagesService(BackendMessagesService& messages, const Core::LocalizationService& localizationService);

private:
  void OnRefused();
  void OnDamaged(const StoredProfile::Substitute& substitute);
  void Show(const char* title, const char* description);

  BackendMessagesService& _messages;
  const Core::LocalizationService& _localizationService;
  Subscriptions _subscriptions;
};

}  // namespace Network
