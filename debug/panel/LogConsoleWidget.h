#pragma once
#include "debug/panel/LogConsole.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Debug {

/// Shows the log over the game, the newest line on top. Warnings and errors are coloured.
class LogConsoleWidget : public UIBuilder::WidgetBase {
public:
  struct SetupData {
    const LogConsole& Console;
  };

  void Setup(const SetupData& setupData) { _console = &setupData.Console; }

  RECORD(_text)

protected:
  void Update() override;

private:
  Handle<TextLabel> _text;
  const LogConsole* _console = nullptr;
  uint64_t _shown = 0;  // the revision
};

}  // namespace Features::Debug
