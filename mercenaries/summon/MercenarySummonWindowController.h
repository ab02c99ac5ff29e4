#pragma once
#include "items/currencies/CurrenciesService.h"
#include "mercenaries/summon/MercenarySummonWindow.h"
#include "mercenaries/tiles/MercenaryWindowKit.h"
#include "ui/notifications/NotificationsService.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Mercenaries {

/// Opens the summon window when the hero uses the summoning portal, and requests the summons that the player pays for.
class MercenarySummonWindowController {
public:
  MercenarySummonWindowController(Player::HeroFeatures& heroFeatures, const MercenaryWindowKit& kit,
                                  Currencies::CurrenciesService& currenciesService,
                                  Notifications::NotificationsService& notificationsService);

  /// Completes when the window is closed.
  Task<> ShowWindow();

private:
  Task<bool> Open(Text interactableId);
  void Summon(const Text& currencyItemType);
  /// Every item that summons some mercenary and has a price.
  std::vector<SummonCurrencyModel> FindCurrencies() const;

  const MercenaryWindowKit& _kit;
  Currencies::CurrenciesService& _currenciesService;
  Notifications::NotificationsService& _notificationsService;
};

}  // namespace Features::Mercenaries
