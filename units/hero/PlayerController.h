#pragma once
#include "units/combat/DeathService.h"
#include "units/hero/JoystickPlayerInput.h"
#include "units/interaction/HeroFeatures.h"
#include "units/interaction/InteractionController.h"

namespace Features::Player {

/// Controls the hero: he walks where the joystick points, turns, attacks and uses his skills, one action at a time.
/// HeroInteractions handles his interactions.
class PlayerController : public Units::IUnitController {
public:
  PlayerController(JoystickPlayerInput& playerInput, EngineWrappers::WorldUpdate& worldUpdate,
                   const HeroUnitSelectionService& heroUnitSelectionService, Units::UnitsService& unitsService,
                   InteractionController& interactionController, const Teams::TeamsService& teamsService,
                   AttackController& attackController, Death::DeathService& deathService,
                   const HeroFeatures& heroFeatures, Sounds::SoundService& soundService);

  UnitId AttackTargetId() const override { return _interactionController.GetHeroAttackTarget(true); }
  UnitId PotentialAttackTargetId() const override { return _interactionController.GetHeroAttackTarget(false); }

  bool IsDead() const { return _died; }
  bool CanInteract() const { return !_died && !_isInteracting && !_isUsingSkill; }
  /// Ends an attack that is running.
  void CancelAttack();
  /// Until the end of an interaction the hero neither strikes nor uses a skill.
  void BeginInteraction() { _isInteracting = true; }
  void EndInteraction();

  void Dispose();

private:
  void OnUpdate();
  void Walk();
  void Turn();
  void RefreshSkillSlots();

  void Attack();
  UnitId ChooseTarget() const;
  Task<> AttackAsync(UnitId target);
  void UseSkill(int slot);
  Task<> UseSkillAsync(int slot);
  void OnUnitDied(const Kill& kill);

  JoystickPlayerInput& _playerInput;
  const UnitId _heroId;
  Units::UnitsService& _unitsService;
  InteractionController& _interactionController;
  const Teams::TeamsService& _teamsService;
  AttackController& _attackController;
  const HeroFeatures& _heroFeatures;
  Sounds::SoundService& _soundService;

  Handle<Units::UnitReferenceContainer> _hero;
  Handle<AudioListener> _audioListener;
  Vector3 _targetMoveForward{0};  // the direction he faces while he has no target
  bool _isInteracting = false;
  bool _isAttacking = false;
  bool _isUsingSkill = false;
  bool _died = false;
  float _lastAttackTime = 0;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Player
