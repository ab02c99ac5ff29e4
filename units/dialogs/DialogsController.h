#pragma once
#include "core/localization/LocalizationService.h"
#include "shared/data/configs/DialogsConfigs.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/dialogs/DialogWidgetReferenceContainer.h"
#include "units/interaction/InteractionController.h"

namespace Features::Dialogs {

using Network::Shared::Configs::Dialogs::DialogData;
using Network::Shared::Configs::Dialogs::DialogsConfig;
using Network::Shared::Configs::Dialogs::DialogsSettingsConfig;
using Units::UnitId;

/// Runs the dialogs between NPCs and the hero. Dialogs that running quests add take priority over the configured ones.
class DialogsController {
public:
  DialogsController(const DialogsConfig& dialogsConfig, const Units::UnitsService& unitsService,
                    const LocalizationService& localizationService, const DialogsSettingsConfig& dialogsSettingsConfig,
                    const Player::HeroUnitSelectionService& heroUnitSelectionService,
                    UIBuilder::UIBuilderService& uiBuilderService, Player::InteractionController& interactionController,
                    Player::HeroFeatures& heroFeatures);

  /// Each added dialog registers one more interaction for the unit. The oldest is played every time, until it is
  /// removed.
  void AddDialog(const UnitId& unitId, std::shared_ptr<const DialogData> dialogData);
  void RemoveDialog(const UnitId& unitId, const std::shared_ptr<const DialogData>& dialogData);

  /// Completes when the dialog is over. Returns false at once when the unit has none. Cancelling the task ends the
  /// dialog.
  Task<bool> StartDialogWith(UnitId unitId);

  /// A unit's dialog was played to its end.
  Event<UnitId> DialogWithUnitComplete;

private:
  /// The unit's current dialog, or null.
  const DialogData* FindDialog(const UnitId& unitId) const;
  Task<> Talk(UnitId unitId, std::vector<std::string> phrases);
  /// Turns the heads of the unit and the hero to each other, if they can, or back again.
  void LookAtEachOther(const UnitId& unitId, bool areTalking);

  const DialogsConfig& _dialogsConfig;
  const Units::UnitsService& _unitsService;
  const LocalizationService& _localizationService;
  const DialogsSettingsConfig& _dialogsSettingsConfig;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  UIBuilder::UIBuilderService& _uiBuilderService;
  Player::InteractionController& _interactionController;
  std::unordered_map<UnitId, std::vector<std::shared_ptr<const DialogData>>> _additionalDialogs;  // oldest first
};

}  // namespace Features::Dialogs
