/*
 * Keeps a fixed number of agents walking. Start fills the list, and Update replaces each agent
 * that arrives, in the same place of the list, through Send.
 */
#include "sample/Walkers.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Sample {

using namespace Engine;

DESCRIBE(Walkers)

void Walkers::Start() {
  _walkers.resize(_count);
  for (auto& walker : _walkers) Send(walker);
}

void Walkers::Update() {
  for (auto& walker : _walkers) {
    // While the path is pending the remaining distance says nothing yet, and a new walker might
    // count as arrived.
    if (walker->IsPathPending() || walker->RemainingDistance() > 1) continue;
    Log::Info("{} has arrived", walker->GetObject().Name());
    walker->GetObject().Destroy();
    Send(walker);
  }
}

void Walkers::Send(Handle<NavAgent>& walker) {
  // A random point within 3 m on the ground, so walkers neither start nor end on one spot. The
  // circle's y becomes z.
  auto near = [](const Transform& place) {
    Vector2 offset = Random::InsideUnitCircle() * 3.0f;
    return place.Position() + Vector3(offset.x, 0, offset.y);
  };
  walker = Instantiate(*_walker, {near(*_from), _from->Rotation(), &GetTransform()});
  // The number goes on counting over replacements: with ten walkers, the first replacement is
  // Walker 11.
  walker->GetObject().SetName(fmt::format("Walker {}", ++_sent));
  walker->SetDestination(near(*_to));
}

}  // namespace Sample
