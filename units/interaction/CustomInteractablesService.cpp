#include "units/interaction/CustomInteractablesService.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Player {

using Network::Shared::Configs::Interactions::InteractableConfig;

DESCRIBE(CustomInteractableView)

CustomInteractablesService::CustomInteractablesService(const Core::LocalizationService& localizationService,
                                                       const InteractablesConfig& interactablesConfig,
                                                       const Core::ResourcesService& resourcesService)
    : _localizationService(localizationService),
      _interactablesConfig(interactablesConfig),
      _resourcesService(resourcesService) {}

const CustomInteractablesService::CustomInteractable* CustomInteractablesService::Find(const Text& id) const {
  auto found = std::ranges::find(_interactables, id, &CustomInteractable::Id);
  return found == _interactables.end() ? nullptr : &*found;
}

void CustomInteractablesService::Add(const Text& id, const Text& type, CustomInteractableView& view) {
  if (Find(id)) throw std::invalid_argument(fmt::format("there is an interactable {} already", id));
  _interactables.push_back({id, type, view});
}

void CustomInteractablesService::Add(const Text& id, const Text& type, Vector3 position, Quaternion rotation) {
  const InteractableConfig* config = FindConfig(type);
  const auto* original =
      config ? _resourcesService.LoadResource<CustomInteractableView>(config->PrefabPath.View()) : nullptr;
  if (!original) return Log::Error("{} is left out: nothing describes the type {}", id, type);
  Add(id, type, Instantiate(*original, {position, rotation}));
}

void CustomInteractablesService::Remove(const Text& id) {
  std::erase_if(_interactables, [&](const CustomInteractable& interactable) { return interactable.Id == id; });
}

Text CustomInteractablesService::GetInteractableNameByType(const Text& type) const {
  const InteractableConfig* config = FindConfig(type);
  return config ? _localizationService.Localize(config->LocalizationKey) : type;
}

void CustomInteractablesService::Interact(const Text& id) {
  const CustomInteractable* interactable = Find(id);
  if (!interactable) return;
  Text used = interactable->Id, type = interactable->Type;  // a handler may remove it
  Interacted.Raise(used, type);
}

const InteractableConfig* CustomInteractablesService::FindConfig(const Text& type) const {
  auto found = std::ranges::find(_interactablesConfig.Data, type, &InteractableConfig::Type);
  return found == _interactablesConfig.Data.end() ? nullptr : &*found;
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::CustomInteractablesService>;
