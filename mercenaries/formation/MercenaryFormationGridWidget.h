#pragma once
#include "engine/ui/pointer/PointerEvent.h"
#include "mercenaries/formation/MercenaryFormationWidget.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "ui/controls/PreviewScene.h"

namespace Features::Mercenaries {

/// The hero in the middle of his team. Dragging a member picks him up; dragging beside them rotates the circle.
class MercenaryFormationGridWidget : public Component, public PressHandler, public ClickHandler, public DragHandler {
public:
  struct SetupData {
    const IReadOnlyMercenariesModel& Model;
    std::function<Component*(const Text& mercenaryId)> BuildMercenaryPreview;
    std::function<Component*()> BuildHeroPreview;
    std::vector<std::string> Bonuses;  // one for each slot
  };
  void Setup(const SetupData& setupData);

  void Select(const Text& mercenaryId) { _selectedId = mercenaryId; }
  /// While a mercenary is dragged, the slots show their bonuses and whether there is room for him.
  void StartDrag(const MercenaryModelPointer& mercenary);
  void AimAt(Vector2 screenPoint);
  void EndDrag();
  /// The index of the slot under a screen point, if any.
  std::optional<int32_t> PlaceAt(Vector2 screenPoint) const;

  Event<Text> Selected;
  Event<Text, PointerEvent> DragStarted;
  Event<PointerEvent> Dragged;
  Event<PointerEvent> DragEnded;

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerClick(const PointerEvent& event) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;

  RECORD(_places, _hero, _radius, _damping)

protected:
  void Update() override;

private:
  void ShowTeam(const PreviewStages& preview);
  void Turn(const PreviewStages& preview);
  /// The angle of a screen point around the centre of the circle, in degrees.
  float AngleOf(Vector2 screenPoint) const;
  const MercenaryFormationWidget* MemberAt(Vector2 screenPoint) const;

  std::vector<Handle<MercenaryFormationWidget>> _places;
  Handle<UIControls::CameraImage> _hero;
  float _radius = 290;
  float _damping = 17;  // damping rate, per second

  const IReadOnlyMercenariesModel* _model = nullptr;
  std::function<Component*(const Text& mercenaryId)> _buildMercenaryPreview;
  std::function<Component*()> _buildHeroPreview;
  std::optional<UIControls::PreviewScene> _scene;
  Text _selectedId;
  float _angle = 0;  // the circle's rotation, counter-clockwise
  float _targetAngle = 0;
  float _grip = 0;  // the angle between the finger and the circle when the drag began
  bool _isCarrying = false;
};

}  // namespace Features::Mercenaries
