/*
 * Takes data to bytes and back and compares the results: LZ4 blocks, serialized records, Base64
 * text and the numbers that stand for operations and requests. Valid input has to return equal,
 * and malformed input has to end in the expected exception. FullProfile supplies a filled profile
 * for the damage test, which feeds it to the reader both packed and plain. Pseudo-random input
 * starts from fixed values, so a failure repeats on the next run.
 */
#include "shared/data/Documents.h"

#include <gtest/gtest.h>

#include "shared/data/Base64.h"
#include "shared/data/BinaryRecords.h"
#include "shared/data/Lz4Block.h"
#include "shared/data/MessageMapper.h"
#include "shared/data/ProfileExtensions.h"

namespace Network::Shared {
namespace {

using namespace Backend::Shared::Data::UserProfile;
using namespace Backend::Shared::Data::UserProfile::Features;
using namespace Backend::Shared::Operations;

// Returns a view without copying, so the text has to outlive the span.
std::span<const uint8_t> BytesOf(std::string_view text) {
  return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

TEST(Lz4BlockTest, UnpacksWhatItPacked) {
  uint32_t noise = 1;
  // The comma operator advances the state first and then yields its top byte. The low bits of such
  // a generator repeat after short periods, so they would make poor noise.
  auto next = [&] { return noise = noise * 1664525 + 1013904223, uint8_t(noise >> 24); };
  // LZ4 stores match distances in 16 bits, so the large sizes lie on both sides of 64 KiB, and the
  // loop below adds the small ones from 0 to 300.
  std::vector<size_t> sizes{65535, 65546, 65547, 65548, 70000, 300000};
  for (size_t size = 0; size <= 300; size++) sizes.push_back(size);
  for (size_t size : sizes) {
    std::vector<uint8_t> same(size, 'a');
    std::vector<uint8_t> random(size);
    for (uint8_t& byte : random) byte = next();
    // Runs of 0 to 29 equal bytes with values from 0 to 7, a middle way between one endless match
    // and no matches. The last run may overshoot, hence the resize.
    std::vector<uint8_t> words;
    while (words.size() < size) words.insert(words.end(), size_t(next() % 30), uint8_t(next() % 8));
    words.resize(size);
    for (const auto& data : {same, random, words}) {
      auto block = CompressBlock(data);
      // The unpacked length is passed in separately, as the caller has to know it.
      ASSERT_EQ(DecompressBlock(block, int64_t(size)), data) << size;
      // The worst case for data that does not compress: 300 bytes may become at most 300 + 1 + 16
      // = 317, and an empty input may take 16.
      ASSERT_LE(block.size(), size + size / 255 + 16);
    }
    if (size > 1000) {
      // A long match costs about one byte for 255 bytes of data, so 70000 equal bytes need roughly
      // 275, below the limit of 350.
      EXPECT_LT(CompressBlock(same).size(), size / 200);
    }
  }
}

TEST(Lz4BlockTest, RefusesWhatIsCorrupt) {
  std::vector<uint8_t> data(1000, 'a');
  auto block = CompressBlock(data);
  // The length has to match exactly: 999 and 1001 are refused for a block of 1000 bytes, as are a
  // negative length and ones beyond the range of a 32-bit int.
  for (int64_t length : {-1ll, 0ll, 999ll, 1001ll, 1ll << 31, 1ll << 40})
    EXPECT_THROW(DecompressBlock(block, length), std::runtime_error) << length;
  EXPECT_THROW(DecompressBlock(std::span(block).first(block.size() - 1), 1000), std::runtime_error);
}

TEST(DocumentsTest, ArePackedFrom64BytesOn) {
  // Two bytes go before the text.
  auto document = Serialize(ChangeNicknameOperation{std::string(60, 'a')});
  // One byte opens the array of one field, two introduce the string and 60 are its text. One more
  // letter makes 64 bytes, and the document is packed.
  EXPECT_EQ(document.size(), 63u);
  EXPECT_EQ(document[0], 0x91);
  document = Serialize(ChangeNicknameOperation{std::string(61, 'a')});
  // In MessagePack 0xc7 starts an extension with a one-byte length. The length leaves out the
  // marker, itself and the type byte, hence the size minus 3; the type, here 99, follows.
  EXPECT_EQ(document[0], 0xc7);
  EXPECT_EQ(document[1], document.size() - 3);
  EXPECT_EQ(document[2], 99);
  EXPECT_EQ(Deserialize<ChangeNicknameOperation>(document).Nickname, std::string(61, 'a'));
}

TEST(DocumentsTest, SayWhatIsWrong) {
  // 0xc0 is nil in MessagePack. The message has to name the record as well as the reason.
  const uint8_t nil[] = {0xc0};
  try {
    Deserialize<TakeItemOperation>(nil);
    FAIL();
  } catch (const SerializationError& error) {
    EXPECT_STREQ(error.what(),
                 "Failed to deserialize Backend.Shared.Operations.TakeItemOperation: "
                 "typecode is null, struct not supported");
  }
}

/// A profile with data in every part.
SharedProfile FullProfile() {
  using namespace Configs::Items;
  using namespace Configs::Items::Components;
  SharedProfile profile = ProfileExtensions::CreateProfile(637134336000000001);
  auto equipment = std::make_shared<EquipmentComponent>();
  equipment->AcceptableSlots = {EquipmentType::Weapon, EquipmentType::Shield};
  equipment->Female = true;
  auto buff = std::make_shared<StatBuffComponent>();
  buff->Amount = Decimal::Parse("-0.1250");
  auto generated = std::make_shared<GeneratedItemData>();
  generated->TemplateId = "sword";
  generated->Components = {equipment, buff, std::make_shared<SkinnedAttachComponent>()};
  auto& inventory = *ProfileExtensions::GetFeatureState<ProfilePlayerInventoryState>(profile);
  inventory.Grid = std::make_shared<Backend::Shared::Services::Inventory::Controllers::GridInventory>();
  // Cells fill row by row, eight to a row, so item 99 lies at (3, 12). The items share one
  // generated object, which is written out again for each of them.
  for (int i = 0; i < 100; i++)
    inventory.Grid->Items.push_back(std::make_shared<ItemInstanceData>(
        std::to_string(i), nullptr, Positions::CellInventoryPosition{{i % 8, i / 8}}, i, generated));
  ProfileExtensions::GetFeatureState<ProfileQuestsState>(profile)->Quests.push_back({"quest", {{"b", 1}, {"a", 2}}});
  ProfileExtensions::GetFeatureState<ProfileTownPortalState>(profile)->Units.push_back(
      {"unit", "bat", nullptr, {1, 2, 3}, 7});
  return profile;
}

TEST(DocumentsTest, SurviveAnyDamage) {
  auto whole = Serialize(FullProfile());
  MessagePackWriter plain;
  SharedProfile profile = FullProfile();
  // Writes the same profile without packing. Damage to these bytes reaches the record reader
  // directly, while in a packed document much of it would already stop the decompression.
  WriteBinary(SharedProfile::Describe(), &profile, plain);
  EXPECT_EQ(Serialize(Deserialize<SharedProfile>(whole)), whole);

  uint32_t noise = 7;
  auto next = [&](size_t below) { return noise = noise * 1664525 + 1013904223, (noise >> 8) % below; };
  for (std::span<const uint8_t> source : {std::span<const uint8_t>(whole), std::span<const uint8_t>(plain.Written())}) {
    for (int i = 0; i < 300; i++) {
      std::vector<uint8_t> damaged(source.begin(), source.end());
      // Zero to three bytes are overwritten, so some rounds test an intact document. This comes
      // before the cut, which may leave no bytes, and next(0) would divide by zero.
      for (size_t flips = next(4); flips > 0; flips--) damaged[next(damaged.size())] = uint8_t(next(256));
      if (next(2)) damaged.resize(next(damaged.size()));
      try {
        // Whatever can still be read also has to be writable. The test accepts a
        // SerializationError; another exception would escape and fail it.
        Serialize(Deserialize<SharedProfile>(damaged));
      } catch (const SerializationError&) {
      }
    }
  }
}

TEST(DocumentsTest, RefuseToGrowWithoutBounds) {
  // Lists in lists, and a million records of one byte each.
  std::vector<uint8_t> nested(100'000, 0x91);
  EXPECT_THROW(Deserialize<SharedProfile>(nested), SerializationError);
  // 0xdd announces an array with a four-byte big-endian count, here 0x00800000 or 8,388,608. The
  // resize appends that many empty arrays, so the count agrees with the input and comparing the
  // two would not refuse it.
  std::vector<uint8_t> many{0x91, 0xdd, 0, 0x80, 0, 0};
  many.resize(many.size() + 0x800000, 0x90);
  EXPECT_THROW(Deserialize<TownPortalEnteredOperation>(many), SerializationError);
}

TEST(ProfileExtensionsTest, HashKeepsTheSignInItsShifts) {
  // Right shifts of a negative int repeat the sign bit, where unsigned ones bring in zeros, so
  // changing the type can change the hash. Empty input has a fixed hash too.
  EXPECT_EQ(ProfileExtensions::GetSerializedProfileHash({}), -1494218850);
  EXPECT_EQ(ProfileExtensions::GetSerializedProfileHash(BytesOf("abc")), -34757373);
}

TEST(ProfileExtensionsTest, AddsTheStatesThatAnOlderProfileLacks) {
  auto basic = std::make_shared<ProfileBasicState>();
  basic->Name = "Anna";
  SharedProfile profile{.FeatureStates = {basic}};
  EXPECT_EQ(ProfileExtensions::GetFeatureState<ProfileArenaState>(profile), nullptr);
  ProfileExtensions::CompleteProfile(profile);
  ASSERT_EQ(profile.FeatureStates.size(), 17u);
  // The state that was there stays the same object; the missing ones are added around it.
  EXPECT_EQ(ProfileExtensions::GetFeatureState<ProfileBasicState>(profile), basic.get());
  EXPECT_NE(dynamic_cast<ProfileArenaState*>(profile.FeatureStates[1].get()), nullptr);
  EXPECT_NE(dynamic_cast<ProfileWorldItemsState*>(profile.FeatureStates[16].get()), nullptr);
  // The completed list ends at position 16, so this index is not a position in it.
  EXPECT_EQ(ProfileExtensions::GetFeatureStateIndex<ProfileStoryQuestsState>(), 18);
}

TEST(Base64Test, GoesThereAndBack) {
  // Covers input lengths that leave one, two and no bytes over after groups of three. The last
  // pair has bytes above 127 and needs the slash of the alphabet.
  const std::pair<std::string, std::string> cases[] = {{"", ""},        {"f", "Zg=="},        {"fo", "Zm8="},
                                                       {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}, {"\xff\xfe", "//4="}};
  for (const auto& [plain, text] : cases) {
    EXPECT_EQ(ToBase64(BytesOf(plain)), text);
    EXPECT_TRUE(std::ranges::equal(FromBase64(text), BytesOf(plain)));
  }
  // In turn: a length that is no multiple of four, a single digit that holds too few bits for a
  // byte, padding before the end, a space, and padding alone.
  for (auto text : {"Zg=", "Z===", "Zg==Zg==", "Zm 9", "===="}) EXPECT_THROW(FromBase64(text), std::invalid_argument);
}

TEST(MessageMapperTest, FindsRecordsByTheirNumbers) {
  using namespace Backend::Shared;
  EXPECT_EQ(OperationMapper::GetKey<TakeItemOperation>(), 1);
  EXPECT_EQ(OperationMapper::GetKey<DebugExperienceOperation>(), 41);
  EXPECT_EQ(RequestMapper::GetKey<Request::ProcessSharedOperation>(), 3);
  std::string name;
  OperationMapper::VisitType(31, [&]<class TOperation>() { name = TOperation::Describe().Name; });
  EXPECT_EQ(name, "Backend.Shared.Operations.RefreshBattlePassSeasonOperation");
  // Numbers may have gaps: no request has the number 1, and asking for it throws without calling
  // the visitor.
  EXPECT_THROW(RequestMapper::VisitType(1, []<class TRequest>() {}), std::out_of_range);
}

}  // namespace
}  // namespace Network::Shared
