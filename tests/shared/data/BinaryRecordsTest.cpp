/*
 * Pins down the MessagePack bytes of the shared records, in both directions. Helpers turn hex text
 * into bytes and back and run values through WriteBinary and ReadBinary with the type description
 * from ValueTypeOf. The tests go from exact bytes and number forms to records that are shorter,
 * longer or of unknown kind, and end with input that must be refused.
 */
#include "shared/data/BinaryRecords.h"

#include <gtest/gtest.h>

#include "engine/base/Describe.h"
#include "shared/data/Envelopes.h"

namespace Network::Shared {
namespace {

using namespace Configs::Items;
using namespace Configs::Items::Components;
using namespace Configs::Items::Positions;
using namespace Configs::Math;
using namespace Configs::Units::Attack;
using namespace Backend::Shared::Data::UserProfile;
using namespace Backend::Shared::Data::UserProfile::Features;
using namespace Backend::Shared::Operations;
using namespace Backend::Shared::Services::Inventory::Controllers;
using namespace Backend::Shared::Request;
using namespace Backend::Shared::Response;
using Backend::Shared::Services::Mail::MailData;
using Configs::Rarity::Rarity;
using Component = std::shared_ptr<IItemComponent>;
using Attack = std::shared_ptr<AttackInfoData>;
using State = std::shared_ptr<ProfileFeatureState>;

std::vector<uint8_t> FromHex(std::string_view hex) {
  std::vector<uint8_t> bytes;
  // A space advances by one and a byte by two, so the two digits of a byte must stand together.
  for (size_t i = 0; i < hex.size(); i += hex[i] == ' ' ? 1 : 2)
    if (hex[i] != ' ') bytes.push_back(uint8_t(std::stoul(std::string(hex.substr(i, 2)), nullptr, 16)));
  return bytes;
}

template <class T>
std::string ToHex(const T& value) {
  MessagePackWriter writer;
  WriteBinary(ValueTypeOf<T>(), &value, writer);
  return fmt::format("{:02X}", fmt::join(writer.Written(), " "));
}

template <class T>
T Read(std::string_view hex) {
  auto bytes = FromHex(hex);
  MessagePackReader reader(bytes);
  // The value starts with its defaults, which is what a field missing from the bytes keeps.
  T value{};
  ReadBinary(ValueTypeOf<T>(), &value, reader);
  // Leftover bytes would mean that a field was skipped by the wrong length, even if the value
  // looks right.
  EXPECT_TRUE(reader.Rest().empty()) << hex;
  return value;
}

template <class T>
std::string ErrorOf(std::string_view hex) {
  try {
    Read<T>(hex);
  } catch (const std::exception& error) {
    return error.what();
  }
  return "";
}

/// The value is written as these bytes, and they are read as the value.
template <class T>
void ExpectBytes(const T& value, std::string_view hex) {
  // Writing alone could hide a reader that drops a field, so both directions are compared.
  EXPECT_EQ(ToHex(value), hex);
  EXPECT_TRUE(Same(Read<T>(hex), value)) << hex;
}

template <class T, class TBase>
std::shared_ptr<TBase> With(auto change) {
  // The record is returned as a pointer to its base, so that it is written with the number of its
  // kind in front.
  auto record = std::make_shared<T>();
  change(*record);
  return record;
}

TEST(BinaryRecordsTest, WritesAndReadsTheKnownBytes) {
  // 93 opens an array of three fields, and each CA is followed by a 32-bit float, 3F 80 00 00
  // being 1.
  ExpectBytes(Vector3Network{1, 0, -2.5}, "93 CA 3F 80 00 00 CA 00 00 00 00 CA C0 20 00 00");
  ExpectBytes(InventoryPosition(BeltInventoryPosition{2}), "92 D2 00 00 00 00 91 02");
  // A value with several kinds is a pair of kind number and record. The number takes the full D2
  // form with four bytes even for 1, unlike ordinary integers, which are written as short as
  // possible.
  ExpectBytes(InventoryPosition(CellInventoryPosition{{3, 1}}), "92 D2 00 00 00 01 91 92 03 01");
  ExpectBytes(Component(), "C0");
  ExpectBytes(Component(std::make_shared<StackableComponent>()), "92 D2 00 00 00 08 90");
  ExpectBytes(Component(std::make_shared<AutoGatherComponent>()), "92 D2 00 00 00 0F 90");
  ExpectBytes(Component(std::make_shared<UseComponent>()), "92 D2 00 00 00 0A 91 01");
  ExpectBytes(Component(std::make_shared<OpenPortalComponent>()), "92 D2 00 00 00 0C 91 01");
  // The decimal travels as the four characters "1.50", which keeps its trailing zero.
  ExpectBytes(With<StatBuffComponent, IItemComponent>([](auto& buff) { buff.Amount = Decimal::Parse("1.50"); }),
              "92 D2 00 00 00 09 93 00 00 A4 31 2E 35 30");
  ExpectBytes(RandomEquipmentData{std::nullopt, ""}, "92 C0 A0");
  ExpectBytes(RandomEquipmentData{Rarity::Epic, nullptr}, "92 03 C0");

  ExpectBytes(ClearWorldItemsOperation{}, "90");
  ExpectBytes(TakeItemOperation{}, "91 C0");
  ExpectBytes(DistributeStatPoint{Configs::Stats::StatId::Constitution}, "91 03");
  ExpectBytes(RemoveMailOperation{nullptr, true}, "92 C0 C3");
  // The map is given with b first but written with a first, so its bytes don't depend on the order
  // of insertion.
  ExpectBytes(ProcessQuestObjectiveProgressOperation{"", -200, {{"b", 2}, {"a", 1}}, nullptr, {}},
              "95 A0 D1 FF 38 82 A1 61 01 A1 62 02 C0 80");

  ExpectBytes(State(std::make_shared<ProfileBasicState>()), "92 D2 00 00 00 00 91 A6 50 6C 61 79 65 72");
  ExpectBytes(ProfileLevelState(), "92 00 01");
  ExpectBytes(ProfileMercenariesState(), "95 90 90 00 01 C2");
  ExpectBytes(ProfileBattlePassState(), "93 C0 C3 90");
  ExpectBytes(SharedProfile{.FeatureStates = {}, .Version = 0, .RegistrationTicks = 0}, "93 90 00 00");
  ExpectBytes(GridInventory{StoredItemList()}, "91 90");
  // A missing list is written as nil and an empty one as 90, and the two must stay distinct.
  ExpectBytes(GridInventory(), "91 C0");
  ExpectBytes(MercenaryInventory{std::make_shared<EquipmentInventory>(EquipmentInventory{StoredItemList()})},
              "91 91 90");
  ExpectBytes(MailData(), "95 00 C0 C0 C0 C0");
  ExpectBytes(RequestContainer{RequestType::GetMailRequest, nullptr, {1, 2}}, "93 07 C0 C4 02 01 02");
  ExpectBytes(GetProfileRequest{{{UserIdType::DeviceId, "x"}}}, "91 81 00 A1 78");
}

TEST(BinaryRecordsTest, WritesIntegersInTheirShortestForm) {
  // The cases lie where the form changes: 127 fits into one byte and 128 needs the prefix CC,
  // while -32 fits into one and -33 needs D0. Positive numbers use the unsigned forms.
  const std::pair<int64_t, std::string> cases[] = {
      {0, "00"},
      {127, "7F"},
      {128, "CC 80"},
      {256, "CD 01 00"},
      {65536, "CE 00 01 00 00"},
      {4294967296, "CF 00 00 00 01 00 00 00 00"},
      {-1, "FF"},
      {-32, "E0"},
      {-33, "D0 DF"},
      {-129, "D1 FF 7F"},
      {-32769, "D2 FF FF 7F FF"},
      {-2147483649, "D3 FF FF FF FF 7F FF FF FF"},
  };
  for (const auto& [number, hex] : cases) ExpectBytes(number, hex);
}

TEST(BinaryRecordsTest, TheExactKindDecidesTheNumber) {
  EXPECT_TRUE(ToHex(Attack(std::make_shared<BowRangeAttackInfoData>())).starts_with("92 D2 00 00 00 00 98"));
  // Both attacks have eight fields, so only the number tells them apart, and it comes from the
  // object and not from the pointer's type.
  EXPECT_TRUE(ToHex(Attack(std::make_shared<RangeAttackInfoData>())).starts_with("92 D2 00 00 00 03 98"));
  EXPECT_TRUE(ToHex(Component(std::make_shared<ChangeRuntimeStatComponent>())).starts_with("92 D2 00 00 00 02 95"));
  // This kind is written as nil although the object exists, so it is lost when the bytes are read
  // again.
  EXPECT_EQ(ToHex(Component(std::make_shared<PriceComponent>())), "C0");
}

TEST(BinaryRecordsTest, ReadsWhatOtherVersionsWrite) {
  // Fields that are missing keep their defaults, and fields that came later are skipped.
  EXPECT_EQ(Read<Vector2IntNetwork>("91 07"), (Vector2IntNetwork{7, 0}));
  // The second number comes as a 64-bit float, and the third element, 09, belongs to no field and
  // is passed over.
  EXPECT_EQ(Read<Vector2Network>("93 CA 3F C0 00 00 CB 40 04 00 00 00 00 00 00 09").y, 2.5f);
  auto item = Read<ItemInstanceData>("91 A1 78");
  EXPECT_EQ(item.ItemId, "x");
  EXPECT_EQ(item.Count, 0);
  // Three known fields are followed by an empty array, a map and an extension value. Skipping has
  // to find the end of each of them.
  auto slot = Read<EquipmentInventoryPosition>("96 03 04 05 90 81 A1 78 C0 D4 01 02");
  EXPECT_EQ(slot.SecondEquipmentType, EquipmentType::Shield);
  EXPECT_EQ(slot.Index, 5);
  EXPECT_EQ(Read<EquipmentInventoryPosition>("91 03").SecondEquipmentType, EquipmentType::Helmet);
  EXPECT_EQ(Read<MeleeAttackInfoData>("91 A1 78").MaxAngle, 45);
  EXPECT_EQ(Read<ProfileLevelState>("90").Level, 1);
  EXPECT_TRUE(Read<GridInventory>("90").Items.IsNone());
  EXPECT_EQ(Read<GetProfileResponse>("92 C0 C0").UserType, 0);

  // A field sent as nil becomes none, while a field that is left out keeps its default. That is
  // why only the first list is none here, and why writing it back gives C0 and then 90.
  auto daily = Read<ProfileDailyQuestsState>("91 C0");
  EXPECT_TRUE(daily.CurrentQuests.IsNone());
  EXPECT_FALSE(daily.QuestsInCooldown.IsNone());
  EXPECT_EQ(ToHex(daily), "94 C0 90 90 00");

  // Numbers come in any form, and an enumeration may have grown.
  EXPECT_TRUE(Same(Read<State>("92 05 91 C0"), State(std::make_shared<ProfileWorldItemsState>())));
  // 28 is 40 in decimal, and the number is kept as it came.
  EXPECT_EQ(int(Read<DistributeStatPoint>("91 28").StatId), 40);
  Read<ProfileBattlePassState>("93 C0 C2 90");

  // Unknown kinds are read as null, and a profile drops their states.
  EXPECT_EQ(Read<Component>("92 D2 00 00 00 63 93 01 02 03"), nullptr);
  EXPECT_EQ(Read<Component>("92 08 C0"), nullptr);
  // Of the two states, kind 16 is unknown and dropped, so one is left.
  EXPECT_EQ(Read<SharedProfile>("93 92 92 10 91 01 92 02 90 00 00").FeatureStates.size(), 1u);

  // A record without fields accepts any value.
  for (auto hex : {"07", "81 A1 78 C0", "93 01 02 03", "A1 78"}) Read<ClearWorldItemsOperation>(hex);
  // A pointer can take nil, whereas a record held by value refuses it.
  EXPECT_EQ(Read<std::shared_ptr<ItemInstanceData>>("C0"), nullptr);
}

TEST(BinaryRecordsTest, ListsAndMapsDoWithoutWhatIsNil) {
  // The entry a is nil and disappears, and so do two of the three pieces of equipment in b.
  auto mail = Read<GetMailResponse>("91 82 A1 61 C0 A1 62 95 00 A1 78 C0 C0 93 C0 92 03 C0 C0").Mail;
  ASSERT_EQ(mail.size(), 1u);
  EXPECT_EQ(mail.begin()->second.Title, "x");
  EXPECT_EQ(mail.begin()->second.RandomEquipment.size(), 1u);
  EXPECT_EQ(Read<ProfileQuestsState>("91 92 C0 91 A1 78").Quests.size(), 1u);
}

TEST(BinaryRecordsTest, RefusesWhatDoesNotFit) {
  constexpr auto NoValue = "typecode is null, struct not supported";
  EXPECT_EQ(ErrorOf<Vector2Network>("C0"), NoValue);
  EXPECT_EQ(ErrorOf<ClearWorldItemsOperation>("C0"), NoValue);
  EXPECT_EQ(ErrorOf<TownPortalEnteredOperation>("91 91 C0"), NoValue);
  EXPECT_EQ(ErrorOf<FetchLeaderboardResponse>("91 92 91 C0 C0"), NoValue);
  // A value with several kinds must have exactly two elements; three, one and none are all
  // refused.
  EXPECT_EQ(ErrorOf<Component>("93 D2 00 00 00 00 90 C0"),
            "Invalid Union data was detected. Type:global::Network.Shared.Configs.Items.IItemComponent");
  EXPECT_EQ(ErrorOf<InventoryPosition>("91 00"),
            "Invalid Union data was detected. Type:global::Network.Shared.Configs.Items.Positions.InventoryPosition");
  EXPECT_EQ(ErrorOf<Attack>("90"),
            "Invalid Union data was detected. Type:global::Network.Shared.Configs.Units.Attack.AttackInfoData");
  EXPECT_EQ(ErrorOf<State>("90"),
            "Invalid Union data was detected. Type:global::Backend.Shared.Data.UserProfile.ProfileFeatureState");
  // Kind 2 occurs twice, and a profile may hold a state of each kind only once.
  EXPECT_NE(ErrorOf<SharedProfile>("93 92 92 02 90 92 02 90 00 00"), "") << "two levels";
  EXPECT_EQ(ErrorOf<TakeItemOperation>("A1 78"), "Unexpected msgpack code 161 (fixstr) encountered.");
  EXPECT_EQ(ErrorOf<DebugExperienceOperation>("91 CE FF FF FF FF"), "4294967295 is out of range");
  EXPECT_EQ(ErrorOf<SyncTimeResponse>("91 CF FF FF FF FF FF FF FF FF"), "18446744073709551615 is out of range");
  // The string claims 4294967295 bytes but one follows, and the next line does the same with an
  // array. Both must end in an error, whatever its text.
  EXPECT_NE(ErrorOf<TakeItemOperation>("91 DB FF FF FF FF 78"), "");
  EXPECT_NE(ErrorOf<SpawnDungeonItemsOperation>("91 DD FF FF FF FF C0"), "");
}

}  // namespace
}  // namespace Network::Shared
