#pragma once
#include "shared/data/configs/LocalizationConfigs.h"

namespace Core {

/// The English texts of the game. Configurations and code name them by keys.
class LocalizationService {
public:
  using LocalizationConfig = Network::Shared::Configs::Localization::LocalizationConfig;
  using LocalizationData = Network::Shared::Configs::Localization::LocalizationData;

  /// Throws when two texts have one key.
  explicit LocalizationService(const LocalizationConfig& config);

  /// The text of a key. A key without an entry is shown itself, so that a missing translation can be seen.
  Text Localize(const Text& key) const;
  /// The texts of several keys, joined by spaces. Equipment is named this way: "adjective.worn.he noun.sword".
  Text LocalizeWords(const Text& keys) const;

  /// One language of an entry, "ru" or "en".
  static const Text& GetValue(const LocalizationData& localizationData, std::string_view localeName);

private:
  using Texts = std::unordered_map<std::string, Text>;

  std::map<std::string, Texts, std::less<>> _localeMaps;
  const Texts* _currentLocaleMap;
};

}  // namespace Core
