#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::Items {

/// The name of one equipment subtype.
struct ItemSubTypeConfig {
  Text Id;  // as in EquipmentComponent.SubType
  Text LocalizationKey;
  RECORD(Id, LocalizationKey)
};

/// The names of all equipment subtypes.
struct ItemSubTypesConfig {
  List<ItemSubTypeConfig> SubTypes;
  RECORD(SubTypes)
};

}  // namespace Network::Shared::Configs::Items
