#pragma once

namespace Core {

/// The windows that tell the analytics when they open and close. Reports name them as they stand here.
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
