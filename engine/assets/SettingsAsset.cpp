/*
 * Parses a settings text into a typed record at the first request and hands out that same record
 * afterwards.
 */
#include "engine/assets/SettingsAsset.h"

#include "engine/base/JsonRecords.h"

namespace Engine {

const void* SettingsAsset::Read(const RecordType& type, const std::function<std::shared_ptr<void>()>& make) const {
  if (!_record) {
    // The record is stored after ReadJson has returned, so a failed read leaves nothing half
    // filled and the next call tries again.
    std::shared_ptr<void> record = make();
    Binder assets;  // lets the record reference assets, which need no special binder
    ReadJson(type, record.get(), JsonDocument(_text).Root(), &assets);
    _record = std::move(record);
    _type = &type;
  }
  if (_type != &type)
    throw std::invalid_argument(fmt::format("these settings are a {}, no {}", _type->Name, type.Name));
  return _record.get();
}

std::unique_ptr<SettingsAsset> ReadSettings(const AssetFiles& files, const std::string& path) {
  auto* file = files.Find(path, {".settings.json"});
  return file ? std::make_unique<SettingsAsset>(file->Read()) : nullptr;
}

}  // namespace Engine
