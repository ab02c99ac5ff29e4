#pragma once
#include "engine/animation/Animator.h"

namespace Features::Units {

/// For whoever works on a model: lists what the animator on this object or below it can play. No scene uses it.
class AnimationInfo : public Component {
public:
  bool UpdateInfo = false;
  RECORD(UpdateInfo, _info)

  /// One line a clip: its name, its length in seconds and its events, each with its second.
  const std::vector<std::string>& Info() const { return _info; }
  void OnUpdateInfo();

private:
  std::vector<std::string> _info;
};

}  // namespace Features::Units
