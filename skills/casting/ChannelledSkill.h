#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// A skill that continues while its button is held and SkillsService can charge the mana. The caster can move
/// meanwhile, with a speed bonus. It strikes at once, and again after each cooldown.
class ChannelledSkill : public CastSkill, public IExtendableSkillController {
public:
  Task<> Use(SkillUse use) final;
  void ExtendUsage(const SkillUse& use) final;

protected:
  /// The state of one use. It owns the visual effects.
  class Channel {
  public:
    virtual ~Channel() = default;
    /// Once a frame, before a strike.
    virtual void Update(const UnitInstance&) {}
    virtual void Strike(const UnitInstance& caster) = 0;
  };

  /// `pose` is the animator's bool parameter that is set while channelling.
  ChannelledSkill(const CastKit& kit, const char* pose) : CastSkill(kit), _pose(pose) {}

private:
  virtual std::unique_ptr<Channel> Begin(const SkillUse& use, const UnitInstance& caster) = 0;

  const char* const _pose;
  float _completeTime = 0;
};

}  // namespace Features::Player::Skills
