#include "units/hero/PlayerController.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Clock.h"
#include "units/hero/SetGrassObstaclePosition.h"
#include "units/registry/ControlLock.h"

namespace Features::Player {

using Units::StatId;

PlayerController::PlayerController(JoystickPlayerInput& playerInput, EngineWrappers::WorldUpdate& worldUpdate,
                                   const HeroUnitSelectionService& heroUnitSelectionService,
                                   Units::UnitsService& unitsService, InteractionController& interactionController,
                                   const Teams::TeamsService& teamsService, AttackController& attackController,
                                   Death::DeathService& deathService, const HeroFeatures& heroFeatures,
                                   Sounds::SoundService& soundService)
    : _playerInput(playerInput),
      _heroId(heroUnitSelectionService.SelectedHeroId()),
      _unitsService(unitsService),
      _interactionController(interactionController),
      _teamsService(teamsService),
      _attackController(attackController),
      _heroFeatures(heroFeatures),
      _soundService(soundService),
      _hero(unitsService.GetUnitView(_heroId)) {
  deathService.UnitDied.Subscribe(_subscriptions, this, &PlayerController::OnUnitDied);
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &PlayerController::OnUpdate);
  playerInput.OnAction.Subscribe(_subscriptions, this, &PlayerController::Attack);
  const auto& slots = playerInput.ActionsButtons().SpellActions();
  for (size_t i = 0; i < slots.size(); i++)
    slots[i]->Button().Pressed.Subscribe(_subscriptions, [this, i] { UseSkill(int(i)); });

  _hero->Agent().TurnsItself = false;
  _hero->Agent().AvoidancePriority = 1;  // everybody but the townsfolk makes way for him
  _targetMoveForward = _hero->GetTransform().Forward();
  unitsService.SetUnitController(_heroId, this);
  _hero->GetObject().Add<Rendering::SetGrassObstaclePosition>();
  _audioListener = _hero->GetObject().Add<AudioListener>();
  soundService.OverrideAudioListener();
}

void PlayerController::Dispose() {
  if (_audioListener) _audioListener->SetEnabled(false);
  _soundService.ClearAudioListenerOverride();
}

void PlayerController::OnUpdate() {
  if (!_hero || _died) return;
  _playerInput.ActionsButtons().AttackAction().Button().Interactable = AttackEnabled;
  Walk();
  Turn();
  RefreshSkillSlots();
}

void PlayerController::Walk() {
  if (!UpdateMovement) return;
  AnimatorProxy& animator = _hero->AnimatorProxy();
  Vector2 input = _playerInput.Input();
  bool isWalking = MovementEnabled && !IsZero(input);
  animator.SetBool(animator.GetPropertyId("Walking"), isWalking);
  if (!isWalking) return;

  _targetMoveForward = {input.x, 0, input.y};
  const auto& speed = _unitsService.GetStats(_heroId)[StatId::MoveSpeed];
  if (speed.InitialValue() > 0)
    animator.SetFloat(animator.GetPropertyId("moveSpeed"), speed.Value() / speed.InitialValue());
  _hero->Agent().Move(_targetMoveForward * speed.Value() * Clock::Delta());
}

void PlayerController::Turn() {
  bool hasTarget = !IsZero(TargetRotationPosition);
  if (!MovementEnabled && !hasTarget) return;
  Transform& hero = _hero->GetTransform();
  // When the target is gone he goes on looking there.
  if (hasTarget) _targetMoveForward = OnGround(Normalize(TargetRotationPosition - hero.Position()));
  if (IsZero(_targetMoveForward)) return;
  StatId rate = hasTarget ? StatId::TargetRotationSpeed : StatId::RotationSpeed;
  float share = Clamp01(_unitsService.GetStats(_heroId)[rate].Value() * Clock::Delta());
  hero.SetRotation(Blend(hero.Rotation(), LookRotation(_targetMoveForward), share));
}

void PlayerController::RefreshSkillSlots() {
  const auto& slots = _playerInput.ActionsButtons().SpellActions();
  for (size_t i = 0; i < slots.size(); i++) {
    const IHeroSkills* skills = _heroFeatures.Skills;
    IHeroSkills::SlotState state = skills ? skills->GetSlotState(int(i)) : IHeroSkills::SlotState();
    SkillSlotWidget& slot = *slots[i];
    slot.SetAvailable(state.IsAvailable);
    slot.Cooldown().FillAmount = state.Cooldown;
    slot.MutedRoot().SetActive(!SkillsEnabled);
    slot.Button().Interactable = SkillsEnabled;
  }
}

void PlayerController::Attack() {
  constexpr float PauseWhileWalking = 0.25f;  // lets the hero advance while the player holds the button
  if (_died || _isInteracting || _isAttacking || _isUsingSkill || !AttackEnabled) return;
  if (!IsZero(_playerInput.Input()) && Clock::Time() - _lastAttackTime < PauseWhileWalking) return;

  UnitId target = ChooseTarget();
  if (!target.IsNoneOrEmpty()) TargetRotationPosition = _unitsService.GetUnitInstance(target).Position();
  _tasks.Run(AttackAsync(target));
}

UnitId PlayerController::ChooseTarget() const {
  UnitId target = AttackTargetId();
  return _teamsService.AreEnemies(_heroId, target) ? target : nullptr;
}

Task<> PlayerController::AttackAsync(UnitId target) {
  _isAttacking = true;
  Units::ControlLock rooted(_unitsService, _heroId, {&IUnitController::MovementEnabled});
  AtEnd free([this] {
    _isAttacking = false;
    TargetRotationPosition = Vector3(0);
    _lastAttackTime = Clock::Time();
  });
  Task<> attack = _attackController.Attack(_heroId, target, [this] { return AttackTargetId(); });
  co_await attack;
}

void PlayerController::CancelAttack() {
  if (_isAttacking) _attackController.CancelAttack(_heroId);
}

void PlayerController::EndInteraction() {
  _isInteracting = false;
  TargetRotationPosition = Vector3(0);
}

void PlayerController::UseSkill(int slot) {
  if (_died || _isInteracting || !SkillsEnabled || !_heroFeatures.Skills) return;
  if (_isUsingSkill) return _heroFeatures.Skills->ExtendSkillUsage(slot);
  if (!_heroFeatures.Skills->GetSlotState(slot).IsAvailable) return;  // his attack continues
  CancelAttack();
  _tasks.Run(UseSkillAsync(slot));
}

Task<> PlayerController::UseSkillAsync(int slot) {
  _isUsingSkill = true;
  AtEnd free([this] {
    _isUsingSkill = false;
    if (_hero) _targetMoveForward = _hero->GetTransform().Forward();  // he does not turn back after the cast
  });
  co_await _heroFeatures.Skills->UseSkill(slot);
}

void PlayerController::OnUnitDied(const Kill& kill) {
  if (kill.Unit == _heroId) _died = true;
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::PlayerController>;
