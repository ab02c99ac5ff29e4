#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::Localization {

/// One text in all languages.
struct LocalizationData {
  Text Key;
  Text ru;
  Text en;
  RECORD(Key, ru, en)
};

/// All texts of the game.
struct LocalizationConfig {
  List<LocalizationData> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Localization
