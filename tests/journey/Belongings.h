#pragma once
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "UnseenGame.h"

namespace Journey {

/// What the player sees when he opens his bag or stands before a merchant's goods.
class Belongings {
public:
  explicit Belongings(UnseenGame& game) : _game(game) {}

  /// A piece of equipment, as its card describes it.
  struct Piece {
    Text Id;
    std::string Tile;
    std::string Name;
    std::string Slot;  // its equipment slot, by the window's element name
  };
  /// Those in the bag, and those that the hero wears.
  std::vector<Piece> Bag();
  std::vector<Piece> Worn();
  int64_t Count(const Text& itemType);
  /// The tile of a bag potion whose type is not on the belt, and a free belt slot; empty when there is nothing to move.
  std::pair<std::string, std::string> FindPotionForBelt();

  /// How strong the hero is, by the numbers beside his figure: damage dealt times damage that he can take.
  double Strength();

  struct Good {
    std::string Tile;
    std::string Tab;  // under which it lies
    std::string Name;
    Text Type;
    Text Currency;
    int64_t Price = 0;
  };
  std::vector<Good> Goods();

private:
  using ItemInstance = Network::Shared::Configs::Items::ItemInstance;
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;

  PlayerInventoryService& Inventory() { return _game.Get<PlayerInventoryService>(); }
  std::vector<Piece> PiecesAmong(std::span<const ItemInstance> items);

  UnseenGame& _game;
};

}  // namespace Journey
