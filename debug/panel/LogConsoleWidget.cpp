/*
 * Rebuilds the label from the console's lines, but only when the revision differs from the one
 * last shown.
 */
#include "debug/panel/LogConsoleWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Debug {

DESCRIBE(LogConsoleWidget)

void LogConsoleWidget::Update() {
  // The pointer is null until Setup. Both revisions start at 0, so an empty log builds no text.
  if (!_console || _shown == _console->Revision()) return;
  _shown = _console->Revision();
  std::string text;
  for (const LogLine& line : _console->Lines()) {
    switch (line.Kind) {
      case LogKind::Information:
        text += line.Text;
        break;
      case LogKind::Warning:
        text += fmt::format("<color=#ffc95c>{}</color>", line.Text);
        break;
      case LogKind::Error:
      case LogKind::Exception:
        text += fmt::format("<color=#ff6a55>{}</color>", line.Text);
        break;
    }
    text += '\n';
  }
  _text->Text = text;
}

}  // namespace Features::Debug
