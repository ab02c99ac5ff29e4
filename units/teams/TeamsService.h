#pragma once
#include "shared/data/configs/UnitsConfigs.h"

namespace Features::Teams {

using Network::Shared::Configs::Teams::RelationType;
using Network::Shared::Configs::Teams::TeamId;

/// Who is whose friend or enemy. Attacks, healing and everything that chooses targets ask here.
class TeamsService {
public:
  /// Fails when the configuration leaves a team out.
  explicit TeamsService(const Network::Shared::Configs::Teams::TeamsConfig& config);

  /// How one team regards another; the other way round it may differ. A team that nobody knows is neutral.
  RelationType GetRelationType(TeamId team, TeamId to) const;

private:
  std::vector<std::vector<RelationType>> _relations;
};

}  // namespace Features::Teams
