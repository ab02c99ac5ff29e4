#pragma once
#include "engine/ui/graphics/TextLabel.h"

namespace Features::Tutorial {

/// A place for a text on a page of the tutorial. The configuration finds it by its name.
class TutorialTextWidget : public Component {
public:
  std::string Name;
  Handle<TextLabel> Text;
  RECORD(Name, Text)
};

/// One page of the tutorial.
class TutorialWidget : public Component {
public:
  std::string Name;
  std::vector<Handle<TutorialTextWidget>> Texts;
  RECORD(Name, Texts)
};

/// Shows whether its page is the current one.
class TutorialDotWidget : public Component {
public:
  void SetFill(bool isFilled) { _fill->SetActive(isFilled); }
  RECORD(_fill)

private:
  Handle<SceneObject> _fill;
};

}  // namespace Features::Tutorial
