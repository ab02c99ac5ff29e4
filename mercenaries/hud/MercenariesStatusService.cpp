/*
 * Shows a health bar over the head of each mercenary of the party. Spawn and despawn events add
 * and remove entries in a list that pairs a unit's id with its bar, and a late update moves, fills
 * or hides the bars in that list. Units are looked up by id each time, so a bar never holds on to
 * a unit.
 */
#include "mercenaries/hud/MercenariesStatusService.h"

#include "core/container/Service.h"
#include "core/helpers/AMath.h"
#include "engine/scene/PartField.h"
#include "engine/ui/CanvasGroup.h"

namespace Features::Mercenaries {

using Units::RuntimeStatId;

DESCRIBE(MercenaryHealthWidget)
DESCRIBE(MercenariesHealthWidget)

void MercenaryHealthWidget::UpdateWidget(float healthShare) {
  _fill->FillAmount = healthShare;
  // A share of 0.5 gives full opacity, a share of 1 gives 0.4.
  GetObject().Get<CanvasGroup>().Alpha = _fill->FillAmount < 1 ? 1 : 0.4f;  // makes the hurt ones stand out
}

MercenariesStatusService::MercenariesStatusService(Units::UnitsService& unitsService, const Player::Party& party,
                                                   EngineWrappers::WorldUpdate& worldUpdate,
                                                   const Camera::IGameCamera& gameCamera,
                                                   UIBuilder::UIBuilderService& uiBuilderService,
                                                   const ResourcesService& resourcesService)
    : _unitsService(unitsService),
      _party(party),
      _gameCamera(gameCamera),
      _barPrefab(resourcesService.NeedResource<MercenaryHealthWidget>("Prefabs/UI/Widgets/HealthBarWidget")),
      _widget(
          uiBuilderService.BuildWidget<MercenariesHealthWidget>("MercenariesHealth", UIBuilder::WidgetGroup::Markers)) {
  unitsService.OnUnitSpawned.Subscribe(_subscriptions, this, &MercenariesStatusService::OnUnitSpawned);
  unitsService.OnUnitDespawned.Subscribe(_subscriptions, this, &MercenariesStatusService::OnUnitDespawned);
  // Units that spawned before this service was created raise no further event, so they are passed
  // to the handler by hand.
  for (const UnitId& unitId : unitsService.Units()) OnUnitSpawned(unitId);
  // The late update comes after the frame's ordinary updates, so the bars use the positions that
  // those have set.
  worldUpdate.OnLateUpdate.Subscribe(_subscriptions, [this] { Update(); });
}

void MercenariesStatusService::OnUnitSpawned(const UnitId& unitId) {
  // Membership is tested only here, so the party must already list the mercenary when his unit
  // spawns.
  if (!_party.IsMercenary(unitId) || !_widget) return;
  auto& bar = Instantiate(_barPrefab, _widget->Root());
  _bars.emplace_back(unitId, bar);
  // Places the new bar at once, instead of leaving it as the prefab has it until the next late
  // update.
  Update(unitId, bar);
}

void MercenariesStatusService::OnUnitDespawned(const UnitId& unitId) {
  std::erase_if(_bars, [&](const auto& entry) {
    if (entry.first != unitId) return false;
    // The bar's object is destroyed along with its entry; the handle may already be empty if the
    // object went earlier.
    if (entry.second) entry.second->GetObject().Destroy();
    return true;
  });
}

void MercenariesStatusService::Update() {
  for (const auto& [unitId, bar] : _bars)
    if (bar) Update(unitId, *bar);
}

void MercenariesStatusService::Update(const UnitId& unitId, MercenaryHealthWidget& bar) const {
  constexpr Vector3 OverHead{0, 2, 0};
  auto unit = _unitsService.TryGetUnit(unitId);
  const Engine::Camera* camera = _gameCamera.Camera();
  // Stays at its default, which counts as not in front, when the unit or camera is missing, or the
  // unit is dead or its view inactive. The bar is then hidden.
  Core::CanvasPoint point;
  if (unit && camera && unit->IsAlive() && unit->View.IsActive())
    point = Core::AMath::WorldToCanvas(_widget->Canvas().GetRect(), *camera, unit->Position() + OverHead);
  bar.GetObject().SetActive(point.IsInFront);
  // Past this point the unit is known to exist, because only the branch that checked it can put
  // the point in front.
  if (!point.IsInFront) return;
  bar.GetTransform().SetLocalPosition({point.Position, 0});
  bar.UpdateWidget(unit->RuntimeStats[RuntimeStatId::Health].Share());
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenariesStatusService>;
