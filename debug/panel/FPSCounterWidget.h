#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Debug {

/// Shows the frames per second, up to 99.
class FPSCounterWidget : public UIBuilder::WidgetBase {
public:
  RECORD(_outputText, _updateRate)

protected:
  void Update() override;

private:
  Handle<TextLabel> _outputText;
  float _updateRate = 1;  // measurements a second
  int _frameCount = 0;
  float _delta = 0;  // seconds since the last measurement
  float _fps = 0;
};

}  // namespace Features::Debug
