#pragma once
#include "Content.h"
#include "engine/animation/AnimatorController.h"
#include "shared/data/Attacks.h"

namespace ContentCheck {

using Attacks = List<std::shared_ptr<Network::Shared::Configs::Units::Attack::AttackInfoData>>;

/// Checks that a figure's animator has what the game will start in it.
class Movements {
public:
  Movements(const Text& path, const std::string& place, Problems& problems);

  /// A trigger or flag must have a transition.
  const AnimatorState* Expect(std::string_view parameter);
  void ExpectState(const Text& name);
  /// An attack's clip needs a hit event and a completion event; the attacker waits for both.
  void ExpectBlows(const Attacks& attacks);
  void ExpectSounds();

private:
  const AnimatorController* _controller;
  std::string _place;
  Problems& _problems;
};

}  // namespace ContentCheck
