#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::Dialogs {

/// One thing that somebody says.
struct PhraseData {
  Text PhraseLocalizationKey;
  RECORD(PhraseLocalizationKey)
};

/// What somebody says, phrase by phrase.
struct DialogData {
  bool Available = true;
  List<PhraseData> Phrases;
  RECORD(Available, Phrases)
};

/// Everything that one unit has to say.
struct UnitDialogData {
  Text UnitId;
  List<DialogData> Dialogs;  // the first one is told
  RECORD(UnitId, Dialogs)
};

/// What everybody has to say.
struct DialogsConfig {
  List<UnitDialogData> Data;
  RECORD(Data)
};

/// How dialogs run.
struct DialogsSettingsConfig {
  float Speed = 0;             // of the running text
  float DelayBeforeClose = 0;  // seconds that a full phrase stays
  Text SkipLocalizationKey;
  Text CloseLocalizationKey;
  RECORD(Speed, DelayBeforeClose, SkipLocalizationKey, CloseLocalizationKey)
};

}  // namespace Network::Shared::Configs::Dialogs
