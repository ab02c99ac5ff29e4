#pragma once
#include "skills/casting/CastKit.h"

namespace Features::Player::Skills {

/// A skill that goes on for as long as its button is held and SkillsService finds the mana for it. The caster walks on
/// meanwhile, and faster. It strikes at once, and again each time that it has cooled down.
class ChannelledSkill : public CastSkill, public IExtendableSkillController {
public:
  Task<> Use(SkillUse use) final;
  void ExtendUsage(const SkillUse& use) final;

protected:
  /// One use: what it shows goes with this object.
  class Channel {
  public:
    virtual ~Channel() = default;
    /// Once a frame, before a strike.
    virtual void Update(const UnitInstance&) {}
    virtual void Strike(const UnitInstance& caster) = 0;
  };

  /// The pose is what the caster's figure does meanwhile.
  ChannelledSkill(const CastKit& kit, const char* pose) : CastSkill(kit), _pose(pose) {}

private:
  virtual std::unique_ptr<Channel> Begin(const SkillUse& use, const UnitInstance& caster) = 0;

  const char* const _pose;
  float _completeTime = 0;
};

}  // namespace Features::Player::Skills
