#pragma once
#include "engine/ui/pointer/PointerEvent.h"
#include "mercenaries/formation/MercenaryFormationWidget.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "ui/controls/PreviewScene.h"

namespace Features::Mercenaries {

/// The hero in the middle of his team. A finger on a member takes him up, one beside them turns the circle.
class MercenaryFormationGridWidget : public Component, public PressHandler, public ClickHandler, public DragHandler {
public:
  struct SetupData {
    const IReadOnlyMercenariesModel& Model;
    std::function<Component*(const Text& mercenaryId)> BuildMercenaryPreview;
    std::function<Component*()> BuildHeroPreview;
    std::vector<std::string> Bonuses;  // of the places
  };
  void Setup(const SetupData& setupData);

  void Select(const Text& mercenaryId) { _selectedId = mercenaryId; }
  /// While somebody is carried, the places say what they give, and whether there is room for him.
  void StartDrag(const MercenaryModelPointer& mercenary);
  void AimAt(Vector2 screenPoint);
  void EndDrag();
  /// The place under a point of the screen, or none.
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
  /// Where a finger is, as seen from the middle of the circle, in degrees.
  float AngleOf(Vector2 screenPoint) const;
  const MercenaryFormationWidget* MemberAt(Vector2 screenPoint) const;

  std::vector<Handle<MercenaryFormationWidget>> _places;
  Handle<UIControls::CameraImage> _hero;
  float _radius = 290;
  float _damping = 17;  // share of the way in a second

  const IReadOnlyMercenariesModel* _model = nullptr;
  std::function<Component*(const Text& mercenaryId)> _buildMercenaryPreview;
  std::function<Component*()> _buildHeroPreview;
  std::optional<UIControls::PreviewScene> _scene;
  Text _selectedId;
  float _angle = 0;  // by which the circle is turned, counter-clockwise
  float _targetAngle = 0;
  float _grip = 0;  // the angle between the finger and the circle when it took hold
  bool _isCarrying = false;
};

}  // namespace Features::Mercenaries
