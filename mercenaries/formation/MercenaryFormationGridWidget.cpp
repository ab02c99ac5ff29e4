/*
 * Shows the hero and his team as a circle of places, each with a picture from a separate preview
 * scene. Setup stores the model and the builders and opens that scene; Update does nothing until
 * its PreviewStages can be found, then compares the team with the places and turns the circle.
 * Stage 0 belongs to the hero and stage i + 1 to place i, so the scene needs one stage more than
 * there are places. Pointer handlers either turn the circle or raise events for a carried member.
 */
#include "mercenaries/formation/MercenaryFormationGridWidget.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Mercenaries {

DESCRIBE(MercenaryFormationGridWidget)

void MercenaryFormationGridWidget::Setup(const SetupData& setupData) {
  _model = &setupData.Model;
  _buildMercenaryPreview = setupData.BuildMercenaryPreview;
  _buildHeroPreview = setupData.BuildHeroPreview;
  // Bonuses needs an entry for each place, since at() throws for a missing one.
  for (size_t i = 0; i < _places.size(); i++) _places[i]->Setup(setupData.Bonuses.at(i));
  _scene.emplace("FormationPreview");
}

void MercenaryFormationGridWidget::Update() {
  const PreviewStages* preview = _scene ? _scene->Find<PreviewStages>() : nullptr;
  if (!preview) return;
  // Makes the hero's preview just once, in the first update that finds the stages.
  if (!_hero->IsShowing()) {
    const PreviewStage& stage = preview->Stages().front();
    _hero->Show(stage.Camera.Get());
    stage.Show(_buildHeroPreview());
  }
  ShowTeam(*preview);
  Turn(*preview);
}

void MercenaryFormationGridWidget::ShowTeam(const PreviewStages& preview) {
  for (size_t i = 0; i < _places.size(); i++) {
    MercenaryFormationWidget& place = *_places[i];
    MercenaryModelPointer member;
    for (const auto& mercenary : _model->Team())
      if (mercenary->SlotIndex.Value() == int32_t(i)) member = mercenary;
    place.IsSelected = member && member->Id == _selectedId;
    // Building a preview is left to the moment when the occupant changes; the selection above is
    // refreshed in each update.
    if (member == place.Mercenary()) continue;
    const PreviewStage& stage = preview.Stages().at(i + 1);
    place.Set(member, stage);
    stage.Show(member ? _buildMercenaryPreview(member->Id) : nullptr);
  }
}

/// The first slot is behind the hero, who faces the player; the others follow clockwise, as they do in the world.
void MercenaryFormationGridWidget::Turn(const PreviewStages& preview) {
  // _angle trails behind _targetAngle, so the circle glides after the finger.
  _angle = Damp(_angle, _targetAngle, _damping, Clock::RealDelta());
  for (size_t i = 0; i < _places.size(); i++) {
    // With 4 places and _angle at 0, place 0 is at 90 degrees, the top, and place 1 at 0 degrees,
    // the right. At a radius of 290 they sit at (0, 290) and (290, 0).
    float angle = (_angle + 90 - float(i) * 360 / float(_places.size())) / DegreesPerRadian;
    RectTransform::Of(_places[i]->GetObject()).SetAnchoredPosition(Vector2(std::cos(angle), std::sin(angle)) * _radius);
  }
  for (const PreviewStage& stage : preview.Stages()) stage.Root->SetLocalRotation(FromAxis(Up, -_angle));
}

std::optional<int32_t> MercenaryFormationGridWidget::PlaceAt(Vector2 screenPoint) const {
  std::optional<int32_t> found;
  // There is no early exit, so where places overlap the last one wins.
  for (size_t i = 0; i < _places.size(); i++)
    if (RectTransform::Of(_places[i]->GetObject()).Covers(screenPoint)) found = int32_t(i);
  return found;
}

const MercenaryFormationWidget* MercenaryFormationGridWidget::MemberAt(Vector2 screenPoint) const {
  auto place = PlaceAt(screenPoint);
  return place && _places[size_t(*place)]->Mercenary() ? _places[size_t(*place)].Get() : nullptr;
}

float MercenaryFormationGridWidget::AngleOf(Vector2 screenPoint) const {
  Vector2 way = screenPoint - Vector2(GetTransform().Position());
  // The centre itself has no direction, so it counts as 0. Other points give -180 to 180 degrees.
  return IsZero(way) ? 0 : std::atan2(way.y, way.x) * DegreesPerRadian;
}

void MercenaryFormationGridWidget::StartDrag(const MercenaryModelPointer& mercenary) {
  // Being full matters just for a newcomer: with 3 members in 3 slots the places lock for him, but
  // not for a mercenary who already has a slot and is only moved.
  bool isFull = !mercenary->SlotIndex.Value() && std::ranges::distance(_model->Team()) >= _model->SlotsCount().Value();
  for (const auto& place : _places) {
    place->IsTipShown = true;
    place->IsLocked = isFull;
  }
}

void MercenaryFormationGridWidget::AimAt(Vector2 screenPoint) {
  auto aim = PlaceAt(screenPoint);
  // With no place under the point, aim is empty and equals no index, so the mark is cleared
  // everywhere.
  for (size_t i = 0; i < _places.size(); i++) _places[i]->IsAimedAt = aim == int32_t(i);
}

void MercenaryFormationGridWidget::EndDrag() {
  for (const auto& place : _places) place->IsTipShown = place->IsLocked = place->IsAimedAt = false;
}

void MercenaryFormationGridWidget::OnPointerDown(const PointerEvent& event) {
  // OnDrag adds this offset to the finger's angle, so the circle does not jump when it is grabbed.
  // A target of 30 and a finger at 10 give a grip of 20; at 25 the target becomes 45.
  _grip = _targetAngle - AngleOf(event.Position);
}

void MercenaryFormationGridWidget::OnPointerClick(const PointerEvent& event) {
  if (auto* member = MemberAt(event.Position)) Selected.Raise(member->Mercenary()->Id);
}

void MercenaryFormationGridWidget::OnBeginDrag(const PointerEvent& event) {
  // Uses the point of the press, because the finger may have left the member by the time the drag
  // begins.
  auto* member = MemberAt(event.PressPosition);
  _isCarrying = member != nullptr;
  if (member) DragStarted.Raise(member->Mercenary()->Id, event);
}

void MercenaryFormationGridWidget::OnDrag(const PointerEvent& event) {
  if (_isCarrying) return Dragged.Raise(event);
  float turn = AngleOf(event.Position) + _grip - _targetAngle;
  // The finger's angle jumps at 180. With a target of 30, a move from 170 to -170 gives a turn of
  // -340, which becomes 20, so the target goes to 50 and not back to -310.
  _targetAngle += std::remainder(turn, 360.0f);  // the shorter way round
}

void MercenaryFormationGridWidget::OnEndDrag(const PointerEvent& event) {
  // Clears the flag and raises the event in one step; a drag that merely turned the circle raises
  // nothing.
  if (std::exchange(_isCarrying, false)) DragEnded.Raise(event);
}

}  // namespace Features::Mercenaries
