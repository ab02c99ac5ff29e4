#pragma once
#include "engine/base/Event.h"
#include "engine/ui/controls/Selectable.h"

namespace Engine {

/// A switch that each click flips.
class Toggle : public Selectable, public ClickHandler {
public:
  bool Value() const { return _value; }
  /// Raises ValueChanged, as a click does, if the value differs.
  void SetValue(bool value);
  Event<bool> ValueChanged;

  /// Shown while the switch is on.
  Optional<Handle<Graphic>> Mark;

  void OnPointerClick(const PointerEvent& event) override;

  RECORD(Interactable, Target, Looks, _value, Mark)

protected:
  void Created() override;

private:
  void ShowValue();

  bool _value = false;
};

}  // namespace Engine
