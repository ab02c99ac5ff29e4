#pragma once
#include "items/currencies/CurrenciesService.h"
#include "mercenaries/summon/MercenarySummonWindow.h"
#include "mercenaries/tiles/MercenaryWindowKit.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Mercenaries {

/// Opens the window of the summoning portal when the hero turns to it, and calls whom the player pays for.
class MercenarySummonWindowController {
public:
  MercenarySummonWindowController(Player::HeroFeatures& heroFeatures, const MercenaryWindowKit& kit,
                                  Currencies::CurrenciesService& currenciesService);

  /// Lasts until the window is closed.
  Task<> ShowWindow();

private:
  Task<bool> Open(Text interactableId);
  void Summon(const Text& currencyItemType);
  /// Each thing that some mercenary answers to, if it has a price.
  std::vector<SummonCurrencyModel> FindCurrencies() const;

  const MercenaryWindowKit& _kit;
  Currencies::CurrenciesService& _currenciesService;
};

}  // namespace Features::Mercenaries
