#pragma once
#include "shared/data/Documents.h"
#include "shared/data/ProfileExtensions.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/SharedContextFactory.h"

namespace Backend::Shared::Services {

/// A few letters for the player.
class TestMail : public Mail::IMailService {
public:
  std::map<Text, Mail::MailData> Letters;

  void RemoveMail(const Text& id) override { Letters.erase(id); }
  void RemoveMail(std::span<const Text> ids) override {
    for (const Text& id : ids) Letters.erase(id);
  }
  const Mail::MailData* GetMail(const Text& id) override {
    auto letter = Letters.find(id);
    return letter == Letters.end() ? nullptr : &letter->second;
  }
};

/// The whole rules over a small configuration: a backpack of 4 by 4 cells, a belt of 2 slots, two slots for rings.
class TestGame {
public:
  static constexpr DateTime Start{638'000'000'000'000'000};

  TestGame() : TestGame(Data::UserProfile::ProfileExtensions::CreateProfile(Start.Ticks)) {}
  /// Another configuration leaves out what it renames: `{"wolves", "bears"}` is a game without the quest "wolves".
  explicit TestGame(SharedProfile profile, std::pair<std::string, std::string> renamed = {});

  SharedProfile Profile;
  TestMail Letters;
  DateTime Now = Start;

  /// Applies an operation as the client does: the rules first, then the subscribers.
  template <class TOperation>
  void Apply(const TOperation& operation) {
    _context->GetOperationHandler<TOperation>()->Process(operation, Now);
    _queue.Invoke();
  }

  template <class TService>
  TService& Get() {
    return _context->GetService<TService>();
  }
  Inventory::PlayerInventoryService& Player() { return Get<Inventory::PlayerInventoryService>(); }

  /// Gives the hero an item, which must fit, and returns its id.
  Text Give(const Text& itemType, int64_t count = 1);
  int64_t Count(const Text& itemType) { return Player().GetItemCount(itemType); }

  /// Fills the backpack up with bulky things.
  void FillBackpack();

  Bytes GetBytes() const { return Network::Shared::Serialize(Profile); }

  /// Writes down every call of a notification from now on, as "name value value".
  template <class... A>
  void Listen(const std::string& name, OperationCallback<A...>& callback) {
    callback.Subscribe(_subscriptions, [this, name](const A&... values) {
      std::string line = name;
      ((line += " " + Show(values)), ...);
      Heard.push_back(line);
    });
  }
  std::vector<std::string> Heard;
  /// What the rules have logged as warnings.
  const std::vector<std::string>& Warnings() const { return _logger.Warnings; }

private:
  struct Logger : SharedLoggerStub {
    std::vector<std::string> Warnings;
    void WriteLogWarning(const std::string& warning) override { Warnings.push_back(warning); }
  };

  static std::string Show(const ItemInstance& item) { return item.ItemTypeId().Value(); }
  static std::string Show(const InventoryPosition& position);
  static std::string Show(const Text& text) { return text.Value(); }
  template <class T>
  static std::string Show(const T& value) {
    if constexpr (std::is_arithmetic_v<T>)
      return std::to_string(value);
    else if constexpr (std::is_enum_v<T>)
      return std::to_string(int(value));
    else
      return Show(InventoryPosition(value));
  }

  OperationCallbacksQueue _queue;
  Logger _logger;
  std::unique_ptr<SharedContextFactory> _factory;
  std::unique_ptr<SharedContext> _context;
  Subscriptions _subscriptions;
};

InventoryPosition AtCell(int32_t x, int32_t y);
InventoryPosition AtBelt(int32_t slot);
InventoryPosition AtSlot(EquipmentType type, int32_t index = 0);
InventoryPosition OnGround(float x = 0);

}  // namespace Backend::Shared::Services
