/*
 * Connects the controls of the testers' panel to the cheats and to the saved settings. Setup
 * stores the references first, because ShowTools and the handlers read _data, and loads the
 * settings before any control is bound to them. Each control gets its saved value before its
 * change handler is subscribed, so filling the panel does not save it again. The buttons read
 * their fields at the moment of the click.
 */
#include "debug/panel/DebugWidget.h"

#include "debug/cheats/DebugChestGenerator.h"
#include "debug/cheats/DebugDungeon.h"
#include "debug/cheats/DebugEnemyGenerator.h"
#include "debug/cheats/DebugEquipmentGenerator.h"
#include "debug/cheats/DebugExperience.h"
#include "debug/cheats/DebugImmortal.h"
#include "debug/cheats/DebugStats.h"
#include "engine/base/EnumNames.h"
#include "engine/base/ReadNumber.h"
#include "engine/input/Keys.h"
#include "engine/scene/PartField.h"

namespace Features::Debug {

DESCRIBE(DebugWidget)

namespace {

/// The non-negative number in a field. Logs a warning when there is none.
std::optional<int32_t> ReadNumber(const TextField& field) {
  auto number = Engine::ReadNumber<int32_t>(field.Value());
  // An empty optional also compares as less than 0, and resetting it changes nothing. So "-5" and
  // "abc" both end in the warning, while "0" is accepted.
  if (number < 0) number.reset();
  if (!number) Log::Warn("The field {} holds no number: \"{}\"", field.GetObject().Name(), field.Value());
  return number;
}

/// Runs a cheat. An unknown name is the tester's typo, so its exception is only logged as a warning.
void Try(const std::function<void()>& cheat) {
  // Other kinds of exception pass through to the caller.
  try {
    cheat();
  } catch (const std::out_of_range& slip) {
    Log::Warn("{}", slip.what());
  }
}

}  // namespace

void DebugWidget::Setup(const SetupData& setupData) {
  _data.emplace(setupData);
  _settings = DebugWidgetSettings::Load();
  ShowTools(false);
  _slidingPanel->Slid.Subscribe(_subscriptions, this, &DebugWidget::ShowTools);
  _logButton->Clicked.Subscribe(_subscriptions,
                                [this] { _data->LogConsole.SetActive(!_data->LogConsole.IsSwitchedOn()); });

  SetupToggles();
  SetupPlaces();
  SetupEquipment();
  SetupUnits();
  SetupExperience();
}

void DebugWidget::SetupToggles() {
  Bind(*_immortalToggle, _settings.Immortal, [this](bool isOn) { _data->Immortal.SetHeroImmortal(isOn); });
  Bind(*_immortalMercsToggle, _settings.ImmortalMercs,
       [this](bool isOn) { _data->Immortal.SetMercenariesImmortal(isOn); });
  Bind(*_speedToggle, _settings.IncreasedSpeed, [this](bool isOn) { _data->Stats.SetIncreasedSpeed(isOn); });
  Bind(*_damageToggle, _settings.IncreasedDamage, [this](bool isOn) { _data->Stats.SetIncreasedDamage(isOn); });
}

void DebugWidget::SetupPlaces() {
  Bind(*_dungeonInputField, _settings.DungeonText);
  _dungeonButton->Clicked.Subscribe(_subscriptions,
                                    [this] { _data->Dungeon.LoadDungeon(_dungeonInputField->Value()); });
  Bind(*_chestInputField, _settings.ChestText);
  _chestButton->Clicked.Subscribe(_subscriptions, [this] { _data->Chests.Spawn(_chestInputField->Value()); });
}

void DebugWidget::SetupEquipment() {
  using Rarity = DebugEquipmentGenerator::Rarity;
  std::vector<std::string> rarities;
  // The chosen index is cast back to Rarity on a click, so the options must stand in the order of
  // the enum's values.
  for (std::string_view name : EnumNames<Rarity>())
    if (!name.empty()) rarities.emplace_back(name);
  _equipmentRarityDropdown->SetOptions(rarities);
  Bind(*_equipmentRarityDropdown, _settings.EquipmentRarity);
  // The level is saved as typed text and is only checked as a number when the button is clicked.
  Bind(*_equipmentLevelInputField, _settings.EquipmentLevel);
  Bind(*_equipmentInputField, _settings.EquipmentText);
  _equipmentButton->Clicked.Subscribe(_subscriptions, [this] {
    auto level = ReadNumber(*_equipmentLevelInputField);
    if (!level) return;
    Try([&] {
      _data->Equipment.GenerateEquipment(Rarity(_equipmentRarityDropdown->Value()), _equipmentInputField->Value(),
                                         *level);
    });
  });
}

void DebugWidget::SetupUnits() {
  Bind(*_unitAIInputField, _settings.UnitAI);
  Bind(*_unitCountInputField, _settings.UnitCount);
  Bind(*_unitInputField, _settings.Unit);
  _unitButton->Clicked.Subscribe(_subscriptions, [this] {
    // A missing or negative count becomes 0, so nothing is spawned and the warning is all that
    // happens.
    int32_t count = ReadNumber(*_unitCountInputField).value_or(0);
    // The whole loop runs inside one Try: an unknown name stops it at the first throw and logs one
    // warning, not one for each unit.
    Try([&] {
      for (int32_t i = 0; i < count; i++) _data->Enemies.Spawn(_unitInputField->Value(), _unitAIInputField->Value());
    });
  });
}

void DebugWidget::SetupExperience() {
  _experienceInputField->SetValue(fmt::to_string(_settings.Experience));
  // This setting is a number while the field holds text, so Bind does not fit. Text that is no
  // number keeps the last value: after 500, clearing the field still saves 500. The engine's
  // reader is called directly, which avoids the warning of the local one.
  _experienceInputField->ValueChanged.Subscribe(_subscriptions, [this](const std::string& text) {
    _settings.Experience = Engine::ReadNumber<int32_t>(text).value_or(_settings.Experience);
    _settings.Save();
  });
  _experienceButton->Clicked.Subscribe(_subscriptions, [this] {
    if (auto count = ReadNumber(*_experienceInputField)) _data->Experience.AddExperience(*count);
  });
}

template <class TControl, class T>
void DebugWidget::Bind(TControl& control, T& setting) {
  control.SetValue(setting);
  // The handler keeps a reference to the setting, which must therefore live as long as the
  // subscription, as the members of _settings do.
  control.ValueChanged.Subscribe(_subscriptions, [this, &setting](const T& value) {
    setting = value;
    _settings.Save();
  });
}

void DebugWidget::Bind(Toggle& toggle, bool& setting, const std::function<void(bool)>& cheat) {
  // Only a saved "on" is passed to the cheat at the start; a saved "off" calls nothing.
  if (setting) cheat(true);
  Bind<Toggle, bool>(toggle, setting);
  toggle.ValueChanged.Subscribe(_subscriptions, cheat);
}

void DebugWidget::Update() {
  // The key is ignored while the tester is typing, so a P in a text field adds no points.
  if (_slidingPanel->IsOpened() && !Keys::IsWriting() && Keys::WentDown(Key::P)) _data->Experience.AddSeasonPoints();
}

void DebugWidget::ShowTools(bool areShown) {
  _data->FrameCounter.SetActive(areShown);
  // Opening the panel leaves the console hidden until the log button switches it on.
  if (!areShown) _data->LogConsole.SetActive(false);
}

}  // namespace Features::Debug
