#pragma once
#include "core/localization/LocalizationService.h"
#include "core/resources/ResourcesService.h"
#include "engine/base/Event.h"
#include "engine/scene/SceneObject.h"
#include "shared/data/configs/HubConfigs.h"

namespace Features::Player {

/// The top component of every object that the hero can use: portals and chests derive theirs from it.
class CustomInteractableView : public Component {
public:
  RECORD()
};

/// The objects of the scene that the hero can use though they are neither units nor items: chests, portals, the board
/// with the daily quests. Whoever puts one up hears here when it is used.
class CustomInteractablesService {
public:
  using InteractablesConfig = Network::Shared::Configs::Interactions::InteractablesConfig;

  struct CustomInteractable {
    Text Id;
    Text Type;
    Handle<CustomInteractableView> View;
  };

  CustomInteractablesService(const Core::LocalizationService& localizationService,
                             const InteractablesConfig& interactablesConfig,
                             const Core::ResourcesService& resourcesService);

  /// The id and the type of the object that the hero has used.
  Event<Text, Text> Interacted;

  const std::vector<CustomInteractable>& Interactables() const { return _interactables; }
  /// None when there is no such object.
  const CustomInteractable* Find(const Text& id) const;

  /// Takes in an object that stands already. Fails when the id is in use.
  void Add(const Text& id, const Text& type, CustomInteractableView& view);
  /// Puts up an object as the configuration describes its type. One that it does not know is left out.
  void Add(const Text& id, const Text& type, Vector3 position, Quaternion rotation);
  /// The object stays where it is; what becomes of it is its owner's to say.
  void Remove(const Text& id);

  /// What the player calls an object of this type; the type itself when nobody has named it.
  Text GetInteractableNameByType(const Text& type) const;

  void Interact(const Text& id);

private:
  const Network::Shared::Configs::Interactions::InteractableConfig* FindConfig(const Text& type) const;

  const Core::LocalizationService& _localizationService;
  const InteractablesConfig& _interactablesConfig;
  const Core::ResourcesService& _resourcesService;
  std::vector<CustomInteractable> _interactables;
};

}  // namespace Features::Player
