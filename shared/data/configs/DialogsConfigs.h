#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::Dialogs {

/// One line of a dialog.
struct PhraseData {
  Text PhraseLocalizationKey;
  RECORD(PhraseLocalizationKey)
};

/// A dialog: a sequence of phrases.
struct DialogData {
  bool Available = true;
  List<PhraseData> Phrases;
  RECORD(Available, Phrases)
};

/// The dialogs of one unit.
struct UnitDialogData {
  Text UnitId;
  List<DialogData> Dialogs;  // the first one is played
  RECORD(UnitId, Dialogs)
};

/// The dialogs of all units.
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
