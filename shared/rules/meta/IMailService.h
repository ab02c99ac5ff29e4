#pragma once
#include "shared/data/Mail.h"

namespace Backend::Shared::Services::Mail {

/// The source of the letters: on the client a cache of what the server sent, on the server its own store.
class IMailService {
public:
  virtual ~IMailService() = default;

  virtual void RemoveMail(const Text& id) = 0;
  virtual void RemoveMail(std::span<const Text> ids) = 0;

  /// Null when there is no such letter.
  virtual const MailData* GetMail(const Text& id) = 0;
};

}  // namespace Backend::Shared::Services::Mail
