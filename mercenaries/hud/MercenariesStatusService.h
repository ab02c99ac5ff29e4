/*
 * Declares the bar, the parent widget that bars are created under, and the service that drives
 * both. The service creates bars from a prefab and pushes position and health into them; the
 * widgets themselves read nothing from the game.
 */
#pragma once
#include "core/frame/WorldUpdate.h"
#include "engine/ui/graphics/Image.h"
#include "ui/builder/UIBuilderService.h"
#include "units/hero/Party.h"

namespace Features::Mercenaries {

using Units::UnitId;

/// The health of one mercenary, over his head.
class MercenaryHealthWidget : public Component {
public:
  // Takes a share of full health, where 1 means unhurt.
  void UpdateWidget(float healthShare);

  RECORD(_fill)

private:
  Handle<Image> _fill;
};

/// The parent of the health bars.
class MercenariesHealthWidget : public UIBuilder::WidgetBase {
public:
  Transform& Root() { return *_root; }

  RECORD(_root)

private:
  Handle<Transform> _root;
};

/// Keeps a health bar over each living mercenary on the field.
class MercenariesStatusService {
public:
  MercenariesStatusService(Units::UnitsService& unitsService, const Player::Party& party,
                           EngineWrappers::WorldUpdate& worldUpdate, const Camera::IGameCamera& gameCamera,
                           UIBuilder::UIBuilderService& uiBuilderService, const ResourcesService& resourcesService);

private:
  void OnUnitSpawned(const UnitId& unitId);
  void OnUnitDespawned(const UnitId& unitId);
  void Update();
  // Const because it changes the bar and not the service's own list.
  void Update(const UnitId& unitId, MercenaryHealthWidget& bar) const;

  const Units::UnitsService& _unitsService;
  const Player::Party& _party;
  const Camera::IGameCamera& _gameCamera;
  const MercenaryHealthWidget& _barPrefab;
  Handle<MercenariesHealthWidget> _widget;
  // A bar's handle can become empty before its entry is removed, so it is checked before use.
  std::vector<std::pair<UnitId, Handle<MercenaryHealthWidget>>> _bars;
  // Declared last, so it is destroyed before the list and the widget handle that the callbacks
  // use.
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
