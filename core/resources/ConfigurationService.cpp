/*
 * Turns a configuration's name into the text of its asset, which LoadConfig in the header then
 * parses into a record.
 */
#include "core/resources/ConfigurationService.h"

#include "core/container/Service.h"
#include "engine/assets/TextAsset.h"

namespace Core {

const std::string& ConfigurationService::LoadText(std::string_view name) {
  auto* document = Assets::Load<TextAsset>(fmt::format("Configs/{}", name));
  if (!document) throw std::runtime_error(fmt::format("there is no configuration {}", name));
  // A reference into the asset, not a copy of its text.
  return document->Text;
}

}  // namespace Core

template struct Core::Service<Core::ConfigurationService>;
