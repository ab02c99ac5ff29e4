/*
 * Turns the death of a team mercenary into an interactable grave, and an interaction with a grave
 * into a tip shown for a short time. The two halves share no state of their own: the grave is
 * handed to the interactables service, which later reports the interaction by id and type. Open
 * tips are kept in a list, and the update counts each one down, keeps it over its grave on the
 * canvas and finally removes it.
 */
#include "mercenaries/hud/MercenaryDeathTipWidget.h"

#include "core/container/Service.h"
#include "core/helpers/AMath.h"
#include "core/helpers/CanvasBuilder.h"
#include "engine/base/Random.h"
#include "engine/navigation/Navigation.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"

namespace Features::Mercenaries {

MercenaryDeathTipWidget::MercenaryDeathTipWidget(const Player::Party& party, Death::DeathService& deathService,
                                                 Player::CustomInteractablesService& customInteractablesService,
                                                 const MercenariesConfig& mercenariesConfig,
                                                 const Units::UnitsService& unitsService,
                                                 EngineWrappers::WorldUpdate& worldUpdate,
                                                 const LocalizationService& localizationService,
                                                 const ResourcesService& resourcesService,
                                                 const Camera::IGameCamera& gameCamera)
    : _party(party),
      _customInteractablesService(customInteractablesService),
      _mercenariesConfig(mercenariesConfig),
      _unitsService(unitsService),
      _localizationService(localizationService),
      _resourcesService(resourcesService),
      _gameCamera(gameCamera),
      _canvas(Core::CanvasBuilder::BuildDefaultCanvas(2)) {
  deathService.UnitDied.Subscribe(_subscriptions, this, &MercenaryDeathTipWidget::OnUnitDied);
  customInteractablesService.Interacted.Subscribe(_subscriptions, this, &MercenaryDeathTipWidget::OnInteracted);
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &MercenaryDeathTipWidget::Update);
}

void MercenaryDeathTipWidget::OnUnitDied(const Player::Kill& kill) {
  auto unit = _unitsService.TryGetUnit(kill.Unit);
  // Deaths of other units are reported here too. The unit must still be known to the units service
  // at this moment, because its position decides where the grave goes.
  if (!unit || !std::ranges::count(_party.Mercenaries(), kill.Unit, &Player::Party::Member::Id)) return;
  // A fresh id for each grave keeps the tips of several graves apart, since they are looked up by
  // it.
  _customInteractablesService.Add(Random::Guid(), _mercenariesConfig.DeadMercenaryInteractableType,
                                  FindPlace(unit->Position()), NoRotation);
}

/// The nearest reachable position that is free of other graves, chests and portals.
Vector3 MercenaryDeathTipWidget::FindPlace(Vector3 fallen) const {
  constexpr float Room = 1.3f;
  constexpr int Rings = 3, Directions = 8;
  // Interactables without a view have no position to compare and so do not block a place.
  auto isFree = [this](Vector3 place) {
    return std::ranges::none_of(_customInteractablesService.Interactables(), [&](const auto& other) {
      return other.View && glm::distance(other.View->GetTransform().Position(), place) < Room;
    });
  };
  if (isFree(fallen)) return fallen;
  // Tries up to 24 places, 8 directions in steps of 45 degrees on each of 3 rings, with nearer
  // rings first.
  for (int ring = 1; ring <= Rings; ring++)
    for (int direction = 0; direction < Directions; direction++) {
      Quaternion turn = FromEuler({0, 360.0f * float(direction) / float(Directions), 0});
      // The rings lie at 1.365, 2.73 and 4.095 from the fallen. The factor 1.05 puts even the
      // first ring a little beyond Room, so a grave exactly at the centre does not rule it out.
      NavTrace way = Navigation::Trace(fallen, fallen + turn * Vector3(Room * 1.05f * float(ring), 0, 0));
      // The end of the trace is tested and returned, not the point asked for, as that is the
      // position navigation has confirmed.
      if (!way.Blocked && isFree(way.End)) return way.End;
    }
  // With no free place in reach, an overlapping grave is preferred to none.
  return fallen;
}

void MercenaryDeathTipWidget::OnInteracted(const Text& id, const Text& type) {
  constexpr float Seconds = 3;
  if (type != _mercenariesConfig.DeadMercenaryInteractableType) return;
  // Interacting again while the tip is open restarts its countdown instead of stacking a second
  // tip on the first.
  if (auto shown = std::ranges::find(_tips, id, &Tip::Id); shown != _tips.end()) {
    shown->ShowTime = Seconds;
    return;
  }
  const auto* grave = _customInteractablesService.Find(id);
  const auto* prefab =
      _resourcesService.LoadResource<UIControls::TipWidget>(_mercenariesConfig.DeadMercenaryTipWidgetPath.View());
  // Everything is checked before the widget is created, so a failed lookup leaves no half-made tip
  // behind.
  if (!grave || !grave->View || !prefab || !_canvas) return;
  auto& widget = Instantiate(*prefab, _canvas->GetTransform());
  widget.Text().Text = _localizationService.Localize(_mercenariesConfig.DeadMercenaryTipLocalizationKey).Value();
  // The position is copied, so the tip can finish its time even if the grave disappears meanwhile.
  _tips.push_back({id, Seconds, grave->View->GetTransform().Position(), widget});
}

void MercenaryDeathTipWidget::Update() {
  constexpr Vector3 OverGrave{0, 2.6f, 0};  // above its name
  const Engine::Camera* camera = _gameCamera.Camera();
  for (Tip& tip : _tips) {
    // Counts down before the checks below, so a tip whose widget is already gone still expires and
    // leaves the list.
    tip.ShowTime -= Clock::Delta();
    if (!tip.Widget || !_canvas) continue;
    Core::CanvasPoint point;
    if (camera) point = Core::AMath::WorldToCanvas(_canvas->GetRect(), *camera, tip.Position + OverGrave);
    tip.Widget->GetObject().SetActive(point.IsInFront);
    tip.Widget->GetTransform().SetLocalPosition({point.Position, 0});
    // Uses the same condition as the removal after the loop. The two must agree, or a widget would
    // outlive its entry or an entry its widget.
    if (tip.ShowTime <= 0) tip.Widget->GetObject().Destroy();
  }
  // Removal waits until the loop is over because erasing inside it would invalidate the iteration.
  std::erase_if(_tips, [](const Tip& tip) { return tip.ShowTime <= 0; });
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenaryDeathTipWidget>;
