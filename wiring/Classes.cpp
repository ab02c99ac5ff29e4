/*
 * Runs the registration function of one module after another: the engine's first, then those of
 * the core, rendering and the game's features. The modules name their own classes, so a new class
 * in a listed module changes nothing here, while a new module needs both its include and its call.
 */
#include "wiring/Classes.h"

#include "core/context/ContextClasses.h"
#include "core/effects/EffectClasses.h"
#include "core/helpers/HelperClasses.h"
#include "debug/DebugClasses.h"
#include "engine/animation/AnimationClasses.h"
#include "engine/audio/AudioClasses.h"
#include "engine/navigation/NavigationClasses.h"
#include "engine/physics/PhysicsClasses.h"
#include "engine/render/RenderClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/ui/UiClasses.h"
#include "hub/HubClasses.h"
#include "items/ItemClasses.h"
#include "mail/MailClasses.h"
#include "mercenaries/MercenaryClasses.h"
#include "quests/QuestClasses.h"
#include "rendering/RenderingClasses.h"
#include "skills/SkillClasses.h"
#include "ui/InterfaceClasses.h"
#include "units/UnitClasses.h"
#include "world/WorldClasses.h"

namespace Wiring {

// Exceptions aren't caught here: when one registration throws, the modules after it stay
// unregistered and the caller gets the exception.
void AddClasses() {
  Engine::AddSceneClasses();
  Engine::AddPhysicsClasses();
  Engine::AddNavigationClasses();
  Engine::AddAnimationClasses();
  Engine::AddRenderClasses();
  Engine::AddUiClasses();
  Engine::AddAudioClasses();
  Core::AddEffectClasses();
  Core::AddHelperClasses();
  Core::AddContextClasses();
  Rendering::AddRenderingClasses();
  Features::AddInterfaceClasses();
  Features::Units::AddUnitClasses();
  Features::World::AddWorldClasses();
  Features::Quests::AddQuestClasses();
  Features::Hub::AddHubClasses();
  Features::Player::Skills::AddSkillClasses();
  Features::Items::AddItemClasses();
  Features::Mail::AddMailClasses();
  Features::Mercenaries::AddMercenaryClasses();
  Features::Debug::AddDebugClasses();
}

}  // namespace Wiring
