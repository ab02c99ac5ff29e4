#pragma once
#include "backend/IBackendService.h"
#include "shared/rules/meta/IMailService.h"

namespace Network {

/// Caches the player's mail as the server last sent it. Reading, claiming and removing are done by the shared rules,
/// which look the letters up here.
class MailNetworkService : public Backend::Shared::Services::Mail::IMailService {
public:
  using MailData = Backend::Shared::Services::Mail::MailData;

  explicit MailNetworkService(IBackendService& backendService) : _backendService(backendService) {}

  /// Raised after every change of the letters.
  Event<> MailUpdated;

  const OrderedMap<std::string, MailData>& Mail() const { return _mail; }

  /// Asks the server for the letters.
  void UpdateMail();

  const MailData* GetMail(const Text& id) override;
  void RemoveMail(const Text& id) override { RemoveMail({&id, 1}); }
  void RemoveMail(std::span<const Text> ids) override;

private:
  IBackendService& _backendService;
  OrderedMap<std::string, MailData> _mail;
  int _requests = 0;
  /// For each removed letter, the number of the last request before its removal. Responses up to that one may still
  /// contain the letter, and would bring it back with its rewards.
  std::map<Text, int> _removed;
  Subscriptions _subscriptions;
};

}  // namespace Network
