/*
 * Moves two fractions towards a shared target every frame and writes them, inverted, to the
 * portal's materials.
 */
#include "world/boss/UterusPortalView.h"

#include "engine/scene/PartField.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Clock.h"

namespace Features::Bosses {

DESCRIBE(UterusPortalView)

void UterusPortalView::Update() {
  constexpr float Gone = 0.001f;
  static const PropertyId Dissolve("_Dissolve"), Fade("_Fade");
  _frameFraction = Lerp(_frameFraction, _targetFraction, Clock::Delta() * _frameDamping);
  _fillFraction = Lerp(_fillFraction, _targetFraction, Clock::Delta() * _fillDamping);
  for (const auto& part : _frame) part->Values.SetFloat(Dissolve, 1 - _frameFraction);
  _fill->Values.SetFloat(Fade, 1 - _fillFraction);
  // The easing only creeps towards 0, hence the small threshold. The target is checked too,
  // because an opening portal also starts at 0.
  if (_targetFraction == 0 && _frameFraction < Gone && _fillFraction < Gone) GetObject().SetActive(false);
}

}  // namespace Features::Bosses
