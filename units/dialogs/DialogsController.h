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

/// Lets people talk to the hero: what the configuration gives them to say, and before that what quests add while they
/// run.
class DialogsController {
public:
  DialogsController(const DialogsConfig& dialogsConfig, const Units::UnitsService& unitsService,
                    const LocalizationService& localizationService, const DialogsSettingsConfig& dialogsSettingsConfig,
                    const Player::HeroUnitSelectionService& heroUnitSelectionService,
                    UIBuilder::UIBuilderService& uiBuilderService, Player::InteractionController& interactionController,
                    Player::HeroFeatures& heroFeatures);

  /// Each dialog that is added makes the unit one more reason to be turned to. The oldest is told, again and again,
  /// until it is removed.
  void AddDialog(const UnitId& unitId, std::shared_ptr<const DialogData> dialogData);
  void RemoveDialog(const UnitId& unitId, const std::shared_ptr<const DialogData>& dialogData);

  /// Lasts until the unit has said what it has to say. Gives false at once when that is nothing. Whoever ends the task
  /// ends the dialog.
  Task<bool> StartDialogWith(UnitId unitId);

  /// Somebody has said all that he had to say.
  Event<UnitId> DialogWithUnitComplete;

private:
  /// What the unit says now, or none.
  const DialogData* FindDialog(const UnitId& unitId) const;
  Task<> Talk(UnitId unitId, std::vector<std::string> phrases);
  /// Both turn their heads, if they can; without a partner, back again.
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
