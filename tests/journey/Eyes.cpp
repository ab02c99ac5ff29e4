/*
 * Answers questions about the running game with what a player could perceive. Units, loot and
 * interactables are filtered through IsInPicture and sorted by distance, so the first in a list is
 * the nearest. Bars and level come from the services, while messages, dialogs and quests are read
 * from the labels of the open windows. Nothing is cached: each answer is gathered anew, and
 * returned positions are copies that grow old as the game runs on. IsWanted ties the two halves
 * together by comparing a name from the world with the objectives on the HUD.
 */
#include "Eyes.h"

#include <sstream>

#include "core/localization/LocalizationService.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/graphics/TextLabel.h"
#include "quests/QuestHUD.h"
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "shared/rules/hero/PlayerLevelService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "ui/dialogs/AcceptWindow.h"
#include "ui/dialogs/DialogWidgetReferenceContainer.h"
#include "units/camera/CameraController.h"
#include "units/hero/UIJoystick.h"
#include "units/interaction/CustomInteractablesService.h"
#include "units/interaction/HeroFeatures.h"
#include "units/interaction/INPCService.h"
#include "units/teams/TeamsService.h"
#include "world/dungeon/DungeonGeneratorService.h"
#include "world/spawn/SpawnPoints.h"

namespace Journey {

using namespace Features;
using Network::Shared::Configs::Uterus::UterusBossConfig;
using Network::Shared::Configs::Uterus::UterusSpawnConfig;
using Units::RuntimeStatId;
using Units::StatId;
using Units::UnitsService;

namespace {
const UnitId Hero = "Hero";
}

bool Eyes::SeeHero() {
  // Evaluated from left to right, so the scene is searched only when the game is open, and the
  // UnitsService is asked only when the joystick is there.
  return _game.IsOpen() && Scenes::FindFirst<Player::UIJoystick>() && _game.Get<UnitsService>().GetUnitSpawned(Hero);
}

const std::string& Eyes::Scene() const { return Scenes::MainName(); }

std::string Eyes::PlaceName() {
  // A dungeon goes by the id in its generator's configuration. Below, a scene that is neither
  // "Hub" nor "Arena" is called the Maw.
  if (Scene() == "Dungeon") return _game.Get<Dungeon::DungeonGeneratorService>().Config().Id.Value();
  return Scene() == "Hub" ? "the town" : Scene() == "Arena" ? "the arena" : "the Maw";
}

Transform& Eyes::HeroBody() { return _game.Get<UnitsService>().GetUnitView(Hero).GetTransform(); }

float Eyes::Health() { return _game.Get<UnitsService>().GetRuntimeStats(Hero)[RuntimeStatId::Health].Share(); }
float Eyes::Mana() { return _game.Get<UnitsService>().GetRuntimeStats(Hero)[RuntimeStatId::Mana].Share(); }
int Eyes::Level() { return _game.Get<Backend::Shared::Services::PlayerExperience::PlayerLevelService>().Level(); }
int Eyes::Experience() {
  return _game.Get<Backend::Shared::Services::PlayerExperience::PlayerLevelService>().Experience();
}
float Eyes::Reach() { return _game.Get<UnitsService>().GetStats(Hero)[StatId::AttackRange].Value(); }
bool Eyes::IsDead() { return !_game.Get<UnitsService>().GetUnitInstance(Hero).IsAlive(); }

// A place is in the picture when both viewport coordinates lie strictly between 0 and 1: (0.5,
// 0.9) is, (0.5, 1) isn't. Walls in between aren't considered. Without a camera nothing is
// visible.
bool Eyes::IsInPicture(Vector3 place) const {
  const Engine::Camera* camera = Player::CameraController::CurrentCamera();
  if (!camera) return false;
  ViewportPoint point = camera->WorldToViewport(place);
  auto isWithin = [](float share) { return share > 0 && share < 1; };
  // IsInFront is needed too, because a point behind the camera can also project to coordinates
  // between 0 and 1.
  return point.IsInFront() && isWithin(point.Position.x) && isWithin(point.Position.y);
}

std::vector<Being> Eyes::Beings(bool areEnemies) {
  std::vector<Being> beings;
  auto& units = _game.Get<UnitsService>();
  auto& teams = _game.Get<Teams::TeamsService>();
  auto& names = _game.Get<Core::LocalizationService>();
  const auto& hero = units.GetUnitView(Hero);
  for (const UnitId& id : units.Units()) {
    auto unit = units.GetUnitInstance(id);
    Vector3 place = unit.Position();
    // Leaves out the hero himself, the dead, the units of the side not asked for, and whatever is
    // off the screen.
    if (id == Hero || !unit.IsAlive() || teams.AreEnemies(Hero, id) != areEnemies || !IsInPicture(place)) continue;
    beings.push_back({id, names.Localize(unit.Data.NameLocalizationKey).Value(), place, hero.GapTo(unit.View),
                      unit.RuntimeStats[RuntimeStatId::Health].Value(), unit.Data.UnitType == "ImpShaman"});
  }
  std::ranges::sort(beings, {}, &Being::Distance);
  return beings;
}

std::vector<Being> Eyes::Enemies() { return Beings(true); }

// Takes the visible units that aren't enemies and keeps those that the INPCService lists. Erasing
// preserves the order, so the nearest still comes first.
std::vector<Being> Eyes::People() {
  std::vector<Being> people = Beings(false);
  const auto& talkers = _game.Get<Player::INPCService>().NPCs();
  std::erase_if(people, [&](const Being& being) { return !std::ranges::count(talkers, being.Id); });
  return people;
}

// Gathers from up to three sources: loot on the ground, interactable objects and, in one scene,
// the way out. Loot alone is marked with IsLoot and has no Type.
std::vector<Thing> Eyes::Things() {
  std::vector<Thing> things;
  auto& names = _game.Get<Core::LocalizationService>();
  // The pointer may be null, and an item may have no view; in both cases there is nothing to see.
  if (auto* loot = _game.Get<Player::HeroFeatures>().WorldItems)
    for (const auto& item : loot->Items())
      if (auto* view = loot->FindView(item.ItemId()); view && IsInPicture(view->Position()))
        things.push_back(
            {item.ItemId(), nullptr, names.LocalizeWords(item.NameLocalizationKey()).Value(), view->Position(), true});
  auto& objects = _game.Get<Player::CustomInteractablesService>();
  for (const auto& object : objects.Interactables())
    if (object.View && IsInPicture(object.View->GetTransform().Position()))
      things.push_back({object.Id, object.Type, objects.GetInteractableNameByType(object.Type).Value(),
                        object.View->GetTransform().Position()});
  // The exit of this scene is added by hand from its spawn point, with a name for the log, and has
  // to be in the picture like the rest.
  if (Scene() == "Uterus") {
    auto* wound = World::FindSpawnPoint(_game.Get<UterusSpawnConfig>(), _game.Get<UterusBossConfig>().ExitSpawnPoint);
    if (Vector3 place = Network::AsEngineVector(wound->Position); IsInPicture(place))
      things.push_back({"Wound", "Wound", "a wound with daylight behind it", place});
  }
  Vector3 hero = HeroPlace();
  // Measured between positions, unlike the distance of a Being, which is the gap between bodies.
  std::ranges::sort(things, {}, [&](const Thing& thing) { return glm::distance(thing.Place, hero); });
  return things;
}

// The place comes from the configuration of the markers and is thus known even when it is off the
// screen. The type must be one of those configured.
Vector3 Eyes::MapMark(const Text& type) {
  using namespace Network::Shared::Configs::Markers;
  const auto& marks = _game.Get<DefaultHubMarkersConfig>().Data;
  return Network::AsEngineVector(std::ranges::find(marks, type, &DefaultHubMarker::Type)->Position);
}

bool Eyes::CanPress(const std::string& element) { return UserInterface::FindPoint(element, {0, 0}).has_value(); }

std::string Eyes::Message() {
  std::string message;
  // Joins the texts of all labels in the window, each followed by a space, so a question with two
  // buttons reads like "Sell it? Yes No ".
  if (auto* window = Scenes::FindFirst<UniversalAccept::AcceptWindow>())
    for (const TextLabel* label : window->GetObject().FindAllInChildren<TextLabel>()) message += label->Text + " ";
  return message;
}

std::string Eyes::Speech() {
  auto* window = Scenes::FindFirst<Dialogs::DialogWidgetReferenceContainer>();
  if (!window) return "";
  return fmt::format("{}: {}", window->Title().Text, window->GetObject().FindInChildren<TextLabel>()->Text);
}

std::vector<std::string> Eyes::Quests() {
  std::vector<std::string> titles;
  if (auto* list = Scenes::FindFirst<Quests::QuestHUD>())
    for (auto* quest : list->GetObject().FindAllInChildren<Quests::QuestHUDWidget>())
      titles.push_back(quest->GetObject().FindInChildren<TextLabel>()->Text);
  return titles;
}

std::vector<std::string> Eyes::Errands() {
  std::vector<std::string> lines;
  if (auto* list = Scenes::FindFirst<Quests::QuestHUD>())
    for (auto* line : list->GetObject().FindAllInChildren<Quests::QuestHUDObjectiveWidget>())
      if (auto* label = line->GetObject().FindInChildren<TextLabel>();
          label && label->Style != FontStyle::Strikethrough)
        lines.push_back(label->Text);
  return lines;
}

/// The word as it stands in the middle of a sentence.
std::string WithSmallLetter(std::string word) {
  // Works on UTF-8 bytes. The unsigned type matters for the comparisons below and for
  // std::tolower, which doesn't accept negative values other than EOF.
  auto first = static_cast<unsigned char>(word[0]);
  if (first < 0x80) {
    word[0] = char(std::tolower(first));
  } else if (first == 0xd0 && word.size() > 1) {
    // Russian capitals from А to Я are the byte 0xd0 followed by 0x90 to 0xaf. Their small letters
    // are split between two lead bytes, hence the two cases.
    auto letter = static_cast<unsigned char>(word[1]);
    if (letter >= 0x90 && letter < 0xa0) word[1] = char(letter + 0x20);  // from А to П
    // From Р to Я the lead byte changes as well: Р is d0 a0 and becomes d1 80. `letter` still
    // holds the byte as it was read, so a letter changed by the line above isn't changed again.
    if (letter >= 0xa0 && letter < 0xb0) word = "\xd1" + std::string(1, char(letter - 0x20)) + word.substr(2);
  }
  return word;
}

std::string Eyes::Stem(const std::string& word) {
  constexpr size_t FiveRussianLetters = 10;
  // In UTF-8 the last byte of a Russian letter is negative as a signed char, and the letter takes
  // two bytes. "кольцо" has 12 bytes and becomes "кольц"; a word of four letters has 8 and stays
  // whole, as English words do. The word must not be empty.
  return word.back() < 0 && word.size() >= FiveRussianLetters ? word.substr(0, word.size() - 2) : word;
}

// One matching word is enough. "Ring of the drowned" gives "ring" first, and " ring" occurs in
// "Gather rings of the drowned", so the answer is true.
bool Eyes::IsWanted(const std::string& name) {
  std::istringstream words(name);
  auto errands = Errands();
  for (std::string word; words >> word;) {
    word = WithSmallLetter(word);
    // Length is in bytes, so this drops "of" and single Russian letters, which would match nearly
    // anything. "The" is caught as well, because the word has already been put in small letters.
    if (word.size() < 3 || word == "the") continue;
    // The space before the stem lets it match only at the beginning of a word, so "ring" isn't
    // found in "Bring". The end stays open for plurals and other inflections.
    for (const std::string& errand : errands)
      if (errand.find(" " + Stem(word)) != std::string::npos) return true;
  }
  return false;
}

bool Eyes::CanUseSkill(int slot) {
  auto* skills = _game.Get<Player::HeroFeatures>().Skills;
  // Skills may be null, and then no skill is ready. A slot must be available and its cooldown
  // over.
  return skills && skills->GetSlotState(slot).IsAvailable && skills->GetSlotState(slot).Cooldown <= 0;
}

std::string Eyes::Potion(RuntimeStatId bar) {
  using Network::Shared::Configs::Items::Components::ChangeRuntimeStatComponent;
  auto& belongings = _game.Get<Backend::Shared::Services::Inventory::PlayerInventoryService>();
  // Returns the first belt item that changes the given stat, so potions are used in the order in
  // which the belt lists them.
  for (const auto& item : belongings.BeltController().Items())
    if (auto* drink = item.GetComponent<ChangeRuntimeStatComponent>(); drink && drink->RuntimeStatId == bar)
      return "Item" + item.ItemId().Value();
  return "";
}

}  // namespace Journey
