#pragma once
#include "core/resources/ITextSerializationService.h"

namespace Core {

/// Documents in JSON. Only the game's own configuration records can be named in them.
class JsonSerializationService : public ITextSerializationService {
public:
  using ITextSerializationService::Deserialize;
  Network::Shared::Configs::Configuration Deserialize(std::string_view text) const override;

private:
  std::string Write(const RecordType& type, const void* data) const override;
  void Read(const RecordType& type, void* data, std::string_view text) const override;
};

}  // namespace Core
