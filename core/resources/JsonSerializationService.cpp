/*
 * Supplies the JSON side of the Serialize and Deserialize templates, whose hooks pass a record
 * description and an untyped pointer. Documents that name their own type go through
 * Configuration::Read instead.
 */
#include "core/resources/JsonSerializationService.h"

#include "core/container/Service.h"
#include "engine/base/JsonRecords.h"

namespace Core {

Network::Shared::Configs::Configuration JsonSerializationService::Deserialize(std::string_view text) const {
  return Network::Shared::Configs::Configuration::Read(text);
}

std::string JsonSerializationService::Write(const RecordType& type, const void* data) const {
  return WriteJson(type, data);
}

void JsonSerializationService::Read(const RecordType& type, void* data, std::string_view text) const {
  // The temporary document lives until this statement ends, so its root stays valid throughout
  // ReadJson.
  ReadJson(type, data, JsonDocument(text).Root());
}

}  // namespace Core

template struct Core::Service<Core::JsonSerializationService>;
