#include "backend/MailNetworkService.h"

#include "core/container/Service.h"

namespace Network {

using namespace Backend::Shared::Request;
using namespace Backend::Shared::Response;

void MailNetworkService::UpdateMail() {
  int request = ++_requests;
  _backendService.SendRequest<GetMailResponse>(
      GetMailRequest(), _subscriptions, [this, request](const GetMailResponse& response, ResponseCode, const Text&) {
        if (!response.Mail.IsNone()) _mail = response.Mail;  // an error response leaves the cached mail as it is
        for (const auto& [id, lastBefore] : _removed)
          if (request <= lastBefore) _mail.erase(id);
        MailUpdated.Raise();
      });
}

const MailNetworkService::MailData* MailNetworkService::GetMail(const Text& id) {
  auto found = _mail.find(id);
  return found == _mail.end() ? nullptr : &found->second;
}

void MailNetworkService::RemoveMail(std::span<const Text> ids) {
  for (const Text& id : ids) {
    _mail.erase(id);
    _removed[id] = _requests;
  }
  MailUpdated.Raise();
}

}  // namespace Network

template struct Core::Service<Network::MailNetworkService>;
