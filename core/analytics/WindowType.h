#pragma once

namespace Core {

/// The windows that send analytics events when they open and close. Reports use the enumerators' names.
enum class WindowType {
  None,
  Abilities,
  MercenariesSummon,
  MercenariesFormation,
  Daily,
  Dialog,
  Settings,
  Inventory,
  Mail,
  MercenariesUpgrade,
  MerchantShop,
  BuySlot,
  AbilityDetails,
  Death,
  SellWindow,
  BuyWindow,
  ServerMaintenance,
  OldVersion,
  ServerError,
};

}  // namespace Core
