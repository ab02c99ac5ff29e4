#include "backend/StorageMessagesService.h"

#include "core/container/Service.h"
#include "engine/assets/StoredSettings.h"
#include "engine/platform/Application.h"

namespace Network {

namespace {

bool IsDiskFull() {
  constexpr uintmax_t Enough = 1 << 20;  // bytes
  std::error_code problem;
  return std::filesystem::space(Application::About().UserFolder, problem).available < Enough;
}

}  // namespace

StorageMessagesService::StorageMessagesService(BackendMessagesService& messages,
                                               const Core::LocalizationService& localizationService)
    : _messages(messages), _localizationService(localizationService) {
  StoredSettings::Refused().Subscribe(_subscriptions, [this](const std::string&) { OnRefused(); });
  StoredProfile::Damaged().Subscribe(_subscriptions, this, &StorageMessagesService::OnDamaged);
}

void StorageMessagesService::OnRefused() { Show("saving.refused", IsDiskFull() ? "saving.full" : "saving.forbidden"); }

void StorageMessagesService::OnDamaged(const StoredProfile::Substitute& substitute) {
  bool isOlder = substitute == StoredProfile::Substitute::ProfileOfLastStart;
  Show("saving.damaged", isOlder ? "saving.olderProfile" : "saving.newProfile");
}

void StorageMessagesService::Show(const char* title, const char* description) {
  auto say = [this](const char* key) { return _localizationService.Localize(key).Value(); };
  _messages.ShowForNow(say(title), say(description), say("dialog.close"));
}

}  // namespace Network

template struct Core::Service<Network::StorageMessagesService>;
