#pragma once
#include "shared/data/configs/SkillsConfigs.h"
#include "units/stats/StatsContainer.h"

namespace Features::Player::Skills {

using Network::Shared::Configs::Skills::SkillConfig;
using Network::Shared::Configs::Skills::SkillsConfig;
using Network::Shared::Configs::Skills::SkillStatId;
using Network::Shared::Configs::Skills::SkillType;

/// The stats of one unit's skill: the base values from its config, plus modifiers from its level and other sources.
class SkillStats : public Units::StatsContainer<SkillStatId> {
public:
  using StatsContainer::StatsContainer;
};

}  // namespace Features::Player::Skills
