#pragma once
#include "core/logging/SharedLogger.h"
#include "ServerState.h"
#include "shared/rules/SharedContextFactory.h"

namespace Backend::DevServer {

/// The shared rules over one player's profile. Discarded when the client's profile differs from the server's.
class PlayerRules : private Shared::Services::Mail::IMailService {
public:
  /// Building the rules changes the profile, as it does on the client at login.
  PlayerRules(Player& player, const std::vector<Network::Shared::Configs::Configuration>& configs)
      : _player(player),
        _factory(configs, *this),
        _context(_factory.Create(*player.Profile, player.Id, _queue, _logger)) {}

  template <class TOperation>
  void Apply(const TOperation& operation, int64_t ticks) {
    _context->GetOperationHandler<TOperation>()->Process(operation, {ticks});
    _queue.Invoke();
  }

private:
  void RemoveMail(const Text& id) override { _player.Mail.erase(id); }
  void RemoveMail(std::span<const Text> ids) override {
    for (const Text& id : ids) RemoveMail(id);
  }
  const Shared::Services::Mail::MailData* GetMail(const Text& id) override {
    auto letter = _player.Mail.find(id);
    return letter == _player.Mail.end() ? nullptr : &letter->second;
  }

  Player& _player;
  Shared::OperationCallbacks::OperationCallbacksQueue _queue;
  Network::Shared::Logging::SharedLoggerStub _logger;
  Shared::Services::SharedContextFactory _factory;
  std::unique_ptr<Shared::Services::SharedContext> _context;
};

}  // namespace Backend::DevServer
