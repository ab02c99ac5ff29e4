/*
 * Adds skills, auras and AI to the practice field and runs fights on it. The base constructors
 * have already opened the scene and built the unit services when this one begins. It registers its
 * configurations and services first and resolves some of them last, so that what they depend on
 * can be found. Fight then alternates between the Fighters and the engine's frames.
 */
#include "ThinkingField.h"

#include "ai/minds/DemonWolfUnitBehaviourBuilder.h"
#include "ai/minds/GuardUnitBehaviourBuilder.h"
#include "ai/minds/SimpleEnemyUnitBehaviourBuilder.h"
#include "skills/auras/AurasService.h"
#include "skills/casting/CastKit.h"
#include "skills/damage/RequiredDamageProcessorsService.h"
#include "skills/SkillClasses.h"

namespace Features {

ThinkingField::ThinkingField(List<std::shared_ptr<AI::UnitAIConfig>> minds) {
  Player::Skills::AddSkillClasses();
  auto config = LoadConfig<AI::AIConfig>("AIConfig");
  // The extra minds go behind the game's own, and must be in place before the configuration is
  // moved into the container.
  std::ranges::move(minds, std::back_inserter(config.Data));
  _container.RegisterInstance(std::move(config));
  _container.RegisterInstance(LoadConfig<Network::Shared::Configs::Routes::RoutesConfig>("RoutesConfig"));
  _container.RegisterInstance(LoadConfig<Player::Skills::SkillsConfig>("SkillsConfig"));
  _container.RegisterInstance(LoadConfig<Player::PlayerConfig>("PlayerConfig"));
  _container.Register<Player::HeroUnitSelectionService>();
  _container.Register<Player::Skills::CastKit>();
  _container.Register<Player::Skills::SkillControllerFactory>();
  _container.Register<Player::Skills::SkillsService>();
  _container.Register<Player::Skills::Buffs::BuffsService>();
  _container.Register<Player::Skills::DamageProcessors::RequiredDamageProcessorsService>();
  _container.Register<Auras::AurasService>();
  _container.Register<AI::AIService>();
  _container.Register<AI::AggroService>();
  _container.Register<AI::MindKit>();
  _container.Register<AI::SimpleEnemyUnitBehaviourBuilder>();
  _container.Register<AI::DemonWolfUnitBehaviourBuilder>();
  _container.Register<AI::GuardUnitBehaviourBuilder>();
  _container.Register<Fighters>();
  // Registering alone builds nothing. These are requested now so that they exist before the first
  // fight, while the other services come into being when something needs them.
  Get<Player::Skills::DamageProcessors::RequiredDamageProcessorsService>();
  Get<Auras::AurasService>();
  Get<AI::SimpleEnemyUnitBehaviourBuilder>();
  Get<AI::DemonWolfUnitBehaviourBuilder>();
  Get<AI::GuardUnitBehaviourBuilder>();
}

void ThinkingField::Fight(float seconds, float frame) {
  // The Fighters are updated before each frame, so the frame already runs with whatever they have
  // changed. Fight(1, 0.25f) runs four frames, at 0, 0.25, 0.5 and 0.75; a length of zero runs
  // none.
  for (float time = 0; time < seconds; time += frame) {
    Get<Fighters>().Update();
    Frame::Run(frame);
  }
}

}  // namespace Features
