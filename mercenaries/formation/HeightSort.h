#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Features::Mercenaries {

/// Sorts its children by their height on the screen, so that lower ones are drawn over higher ones. Children that are
/// added after its creation are not sorted, and are drawn on top.
class HeightSort : public Component {
public:
  RECORD()

protected:
  void Created() override;
  void LateUpdate() override;

private:
  std::vector<Handle<Transform>> _children;  // lowest first, once they are sorted
  bool _isArranged = false;                  // the sibling order matches _children
};

}  // namespace Features::Mercenaries
