/*
 * Fills one table of texts per language when constructed and keeps a pointer to the English one,
 * from which lookups are answered. LocalizeWords splits its input at whitespace and sends the
 * words through Localize, so both treat unknown keys alike.
 */
#include "core/localization/LocalizationService.h"

#include <sstream>

#include "core/container/Service.h"

namespace Core {

LocalizationService::LocalizationService(const LocalizationConfig& config) {
  for (const char* locale : {"ru", "en"}) {
    Texts& texts = _localeMaps[locale];
    for (const LocalizationData& entry : config.Data)
      if (!texts.emplace(entry.Key, GetValue(entry, locale)).second)
        throw std::invalid_argument(fmt::format("there are two texts for the key {}", entry.Key));
  }
  // Elements of a std::map keep their address, so the pointer holds while the entry exists.
  _currentLocaleMap = &_localeMaps.at("en");
}

Text LocalizationService::Localize(const Text& key) const {
  if (key.IsNoneOrEmpty()) return key;
  auto found = _currentLocaleMap->find(key);
  return found != _currentLocaleMap->end() ? found->second : key;
}

Text LocalizationService::LocalizeWords(const Text& keys) const {
  std::string texts;
  std::istringstream words(keys);
  // Repeated spaces in the keys vanish, and no separator is added while the result is empty.
  for (std::string word; words >> word;) texts += (texts.empty() ? "" : " ") + Localize(word).Value();
  return texts;
}

const Text& LocalizationService::GetValue(const LocalizationData& localizationData, std::string_view localeName) {
  if (localeName == "ru") return localizationData.ru;
  if (localeName == "en") return localizationData.en;
  throw std::out_of_range(fmt::format("localeName: there are no texts in \"{}\"", localeName));
}

}  // namespace Core

template struct Core::Service<Core::LocalizationService>;
