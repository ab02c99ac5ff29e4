#pragma once
#include "shared/data/Items.h"

namespace Backend::Shared::Services::Mail {

/// Where a letter comes from.
enum class MailType { Compensation, Event, LeaderboardReward };

/// One letter. The server writes it; title and text are shown as they come.
struct MailData {
  MailType Type{};
  Engine::Text Title;
  Engine::Text Text;
  List<std::shared_ptr<Network::Shared::Configs::Items::ItemInstanceData>> Items = nullptr;
  List<Network::Shared::Configs::Items::RandomEquipmentData> RandomEquipment = nullptr;
  RECORD(Type, Title, Text, Items, RandomEquipment)
};

}  // namespace Backend::Shared::Services::Mail
