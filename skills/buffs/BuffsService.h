#pragma once
#include "core/container/Container.h"
#include "core/frame/WorldUpdate.h"
#include "skills/buffs/IBuff.h"
#include "units/combat/DeathService.h"

namespace Features::Player::Skills::Buffs {

/// What happens to the time that is left when a unit gets a buff that it has already.
enum class Renewal {
  Prolong,  // the new time is added
  Restart,  // the new time replaces it
};

/// The buffs on the scene's units: stun, poison, burn and so on. A unit has at most one buff of each class. A buff ends
/// when it expires, or when its unit dies or is despawned.
///
///   _buffsService.AddBuff<StunBuff>(casterId, targetId, 2);
class BuffsService {
public:
  BuffsService(Container& container, EngineWrappers::WorldUpdate& worldUpdate, Units::UnitsService& unitsService,
               Death::DeathService& deathService, AttackController& attackController);
  void Dispose() { _buffs.clear(); }

  /// Raised when a unit gains or loses a buff.
  Event<UnitId> UnitBuffsChanged;

  /// Does nothing when the target is dead or has been despawned.
  template <class T>
  void AddBuff(const UnitId& sourceUnitId, const UnitId& targetUnitId, float duration,
               Renewal renewal = Renewal::Prolong) {
    AddBuff(BuffClass::Of<T>(), sourceUnitId, targetUnitId, duration, renewal);
  }

  template <class T>
  bool HasBuff(const UnitId& unitId) const {
    return HasBuff(typeid(T), unitId);
  }

private:
  struct BuffClass {
    std::type_index Type;
    std::unique_ptr<IBuff> (*Make)(Container&);

    template <class T>
    static BuffClass Of() {
      return {typeid(T), [](Container& container) -> std::unique_ptr<IBuff> { return container.CreateInstance<T>(); }};
    }
  };
  struct ActiveBuff {
    std::type_index Type;
    std::unique_ptr<IBuff> Buff;
    UnitId TargetId;
    float EndTime;
    bool HasEnded = false;  // it is erased in the next update

    bool Is(std::type_index type, const UnitId& unitId) const {
      return !HasEnded && Type == type && TargetId == unitId;
    }
  };
  /// A buff that an attack may apply, with the attacker's stats for its chance and duration.
  struct AttackBuff {
    Units::StatId Chance;
    Units::StatId Duration;
    BuffClass Class;
  };

  void AddBuff(const BuffClass& buffClass, const UnitId& sourceUnitId, const UnitId& targetUnitId, float duration,
               Renewal renewal);
  bool HasBuff(std::type_index type, const UnitId& unitId) const;
  void End(size_t place);
  void EndAll(const UnitId& unitId);
  void OnUpdate();
  void OnUnitDied(const Kill& kill) { EndAll(kill.Unit); }
  void OnUnitAttacked(const Wound& wound);

  Container& _container;
  const Units::UnitsService& _unitsService;
  std::vector<ActiveBuff> _buffs;
  const std::vector<AttackBuff> _attackBuffs;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Buffs
