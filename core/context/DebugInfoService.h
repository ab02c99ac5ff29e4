#pragma once
#include "engine/base/Text.h"

namespace Core {

/// The line by which a player's report can be told from others: which version he plays, and who he is.
class DebugInfoService {
public:
  std::string DebugInfo() const;

  /// The user as the server knows him. Until then the device stands for him.
  void SetUserId(Text id) { _backendId = std::move(id); }

  /// A short mark that stands for an id in logs and on the screen: whoever knows the id of a device can log in as its
  /// player.
  static std::string MarkOf(std::string_view id);

private:
  Text _backendId;
};

}  // namespace Core
