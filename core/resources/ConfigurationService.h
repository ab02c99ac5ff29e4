#pragma once
#include "core/resources/ITextSerializationService.h"

namespace Core {

/// Reads the configuration documents that come with the game.
class ConfigurationService {
public:
  explicit ConfigurationService(const ITextSerializationService& textSerializationService)
      : _textSerializationService(textSerializationService) {}

  /// The document of this name below "Configs/". Throws when there is none or when it holds another record.
  template <class TConfig>
  TConfig LoadConfig(std::string_view name) const {
    return _textSerializationService.Deserialize<TConfig>(LoadText(name));
  }

private:
  static const std::string& LoadText(std::string_view name);

  const ITextSerializationService& _textSerializationService;
};

}  // namespace Core
