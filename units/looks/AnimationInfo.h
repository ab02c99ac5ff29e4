#pragma once
#include "engine/animation/Animator.h"

namespace Features::Units {

/// An authoring aid: lists the clips of the animator on this object or its children. No scene uses it.
class AnimationInfo : public Component {
public:
  bool UpdateInfo = false;
  RECORD(UpdateInfo, _info)

  /// One line per clip: its name, its length in seconds, and its events with their times.
  const std::vector<std::string>& Info() const { return _info; }
  void OnUpdateInfo();

private:
  std::vector<std::string> _info;
};

}  // namespace Features::Units
