#pragma once
#include "Content.h"
#include "engine/animation/AnimatorController.h"
#include "shared/data/Attacks.h"

namespace ContentCheck {

using Attacks = List<std::shared_ptr<Network::Shared::Configs::Units::Attack::AttackInfoData>>;

/// The way that a figure moves, asked for what the game will start in it.
class Movements {
public:
  Movements(const Text& path, const std::string& place, Problems& problems);

  /// A trigger or flag has to lead somewhere.
  const AnimatorState* Expect(std::string_view parameter);
  void ExpectState(const Text& name);
  /// A blow has to say when it strikes and when it is over; whoever attacks waits for both.
  void ExpectBlows(const Attacks& attacks);
  void ExpectSounds();

private:
  const AnimatorController* _controller;
  std::string _place;
  Problems& _problems;
};

}  // namespace ContentCheck
