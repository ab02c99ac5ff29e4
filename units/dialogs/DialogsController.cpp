/*
 * Plays a conversation between the hero and a unit in a window, and announces it once it has run
 * to its end. The hero's features start it through StartDialogWith, which picks a dialog,
 * localizes its phrases and awaits Talk. Talk holds the window, the movement lock and the turned
 * heads as locals, so they last as long as its coroutine. Dialogs added at run time are kept by
 * unit; pair AddDialog with RemoveDialog, since both change the unit's interaction registration.
 */
#include "units/dialogs/DialogsController.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "ui/builder/WindowGuard.h"
#include "units/registry/ControlLock.h"

namespace Features::Dialogs {

using UIBuilder::WidgetGroup;

DialogsController::DialogsController(const DialogsConfig& dialogsConfig, const Units::UnitsService& unitsService,
                                     const LocalizationService& localizationService,
                                     const DialogsSettingsConfig& dialogsSettingsConfig,
                                     const Player::HeroUnitSelectionService& heroUnitSelectionService,
                                     UIBuilder::UIBuilderService& uiBuilderService,
                                     Player::InteractionController& interactionController,
                                     Player::HeroFeatures& heroFeatures)
    : _dialogsConfig(dialogsConfig),
      _unitsService(unitsService),
      _localizationService(localizationService),
      _dialogsSettingsConfig(dialogsSettingsConfig),
      _heroUnitSelectionService(heroUnitSelectionService),
      _uiBuilderService(uiBuilderService),
      _interactionController(interactionController) {
  // A unit is registered even if its dialog is not available now; StartDialogWith then returns
  // false.
  for (const auto& unit : dialogsConfig.Data) interactionController.RegisterUnitInteraction(unit.UnitId);
  heroFeatures.Add(Player::HeroFeatures::WithUnit::Dialog,
                   [this](const Text& unitId) { return StartDialogWith(unitId); });
}

void DialogsController::AddDialog(const UnitId& unitId, std::shared_ptr<const DialogData> dialogData) {
  _additionalDialogs[unitId].push_back(std::move(dialogData));
  _interactionController.RegisterUnitInteraction(unitId);
}

void DialogsController::RemoveDialog(const UnitId& unitId, const std::shared_ptr<const DialogData>& dialogData) {
  // The dialog is found by pointer, not by content, so pass the shared_ptr that was added or a
  // copy of it. A unit that never had an added dialog keeps its registration.
  auto added = _additionalDialogs.find(unitId);
  if (added == _additionalDialogs.end()) return;
  auto dialog = std::ranges::find(added->second, dialogData);
  if (dialog != added->second.end()) added->second.erase(dialog);
  _interactionController.UnregisterUnitInteraction(unitId);
}

// The configured search ends at the unit's first entry, where only the first dialog counts: if
// that one is not Available the result is null, even when a second one is. The caller does not own
// the result.
const DialogData* DialogsController::FindDialog(const UnitId& unitId) const {
  auto added = _additionalDialogs.find(unitId);
  if (added != _additionalDialogs.end() && !added->second.empty()) return added->second.front().get();
  for (const auto& unit : _dialogsConfig.Data) {
    if (unit.UnitId != unitId) continue;
    return !unit.Dialogs.empty() && unit.Dialogs.front().Available ? &unit.Dialogs.front() : nullptr;
  }
  return nullptr;
}

Task<bool> DialogsController::StartDialogWith(UnitId unitId) {
  const DialogData* dialog = FindDialog(unitId);
  if (!dialog) co_return false;
  // The phrases are copied as text before the first suspension, because the dialog may be removed,
  // and freed with its last owner, during the talk.
  std::vector<std::string> phrases;
  for (const auto& phrase : dialog->Phrases)
    phrases.push_back(_localizationService.Localize(phrase.PhraseLocalizationKey));
  co_await Talk(unitId, std::move(phrases));
  DialogWithUnitComplete.Raise(unitId);
  co_return true;
}

Task<> DialogsController::Talk(UnitId unitId, std::vector<std::string> phrases) {
  // The locals end in reverse order, on cancellation too: first the heads turn back, then the lock
  // goes, then the window.
  UIBuilder::WindowGuard guard(_uiBuilderService);
  auto& window = guard.Show<DialogWidgetReferenceContainer>(
      "Dialog", {}, 0, {.Hides = {WidgetGroup::Mercenaries, WidgetGroup::Belt}, .Reports = Core::WindowType::Dialog});
  Units::ControlLock stay(_unitsService, unitId, {&Units::IUnitController::MovementEnabled});
  LookAtEachOther(unitId, true);
  AtEnd lookAway([&] { LookAtEachOther(unitId, false); });
  window.Title().Text = _localizationService.Localize(_unitsService.GetInfo(unitId).NameLocalizationKey);
  window.Skip().Text = _localizationService.Localize(_dialogsSettingsConfig.SkipLocalizationKey);
  window.Close().Text = _localizationService.Localize(_dialogsSettingsConfig.CloseLocalizationKey);
  co_await window.Speak(std::move(phrases), _dialogsSettingsConfig.Speed, _dialogsSettingsConfig.DelayBeforeClose);
}

// Either of the two may be gone by the second call, at the end of the talk, so both are looked up
// afresh and a missing one is skipped.
void DialogsController::LookAtEachOther(const UnitId& unitId, bool areTalking) {
  auto speaker = _unitsService.TryGetUnit(unitId);
  auto hero = _heroUnitSelectionService.Hero();
  auto turn = [areTalking](auto& unit, auto& other) {
    if (!unit || !unit->View.IKController()) return;
    unit->View.IKController()->LookTarget = areTalking && other ? &other->View.HeadTransform() : nullptr;
  };
  turn(speaker, hero);
  turn(hero, speaker);
  if (speaker)  // a speaker who can walk turns round, too; a seated one only turns his head
    _unitsService.GetUnitController(unitId).TargetRotationPosition = areTalking && hero ? hero->Position() : Vector3(0);
}

}  // namespace Features::Dialogs

template struct Core::Service<Features::Dialogs::DialogsController>;
