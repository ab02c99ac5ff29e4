#include <gtest/gtest.h>

#include "engine/base/JsonRecords.h"
#include "engine/base/ReadFile.h"
#include "shared/data/Base64.h"
#include "shared/data/Documents.h"
#include "shared/data/Operations.h"
#include "shared/data/Profile.h"

// What players have stored: a profile with everything that one can hold, and one record of each operation, as unsent
// operations are stored. The bytes in saved/*.txt are never rewritten. The JSON beside them says what they mean, with
// fields and enumerators by name, so it follows a name that changes.

namespace Network::Shared {
namespace {

using namespace Backend::Shared::Data::UserProfile;

constexpr auto Consequence =
    "With this change, players who update the game lose what this record holds, or their whole save: docs/style.md "
    "says how the format grows.";

std::istringstream Saved(const std::string& name) {
  return std::istringstream(ReadFile("tests/shared/data/saved/" + name));
}

/// Compares the record's fields one by one, to name the one that differs.
void ExpectMeaning(const RecordType& type, const void* read, const void* meant) {
  for (const Field& field : type.Fields)
    EXPECT_TRUE(Same(*field.Type, field.Of(read), field.Of(meant)))
        << type.Name << "." << field.Name << ": " << Consequence;
}

TEST(SavedGamesTest, AProfileStillMeansWhatItMeant) {
  std::string bytes;
  Saved("Profile.txt") >> bytes;
  SharedProfile read;
  ASSERT_NO_THROW(read = Deserialize<SharedProfile>(FromBase64(bytes))) << Consequence;
  auto meant = FromJson<SharedProfile>(Saved("Profile.json").str());
  ASSERT_EQ(read.FeatureStates.size(), meant.FeatureStates.size()) << Consequence;
  for (size_t i = 0; i < meant.FeatureStates.size(); i++) {
    const ProfileFeatureState& readState = *read.FeatureStates[i];
    const ProfileFeatureState& state = *meant.FeatureStates[i];
    ASSERT_EQ(typeid(readState), typeid(state)) << Consequence;
    ExpectMeaning(ProfileFeatureState::AllKinds().Find(typeid(state))->Describe(),
                  dynamic_cast<const void*>(&readState), dynamic_cast<const void*>(&state));
  }
  ExpectMeaning(SharedProfile::Describe(), &read, &meant);
}

TEST(SavedGamesTest, AnUnsentOperationStillMeansWhatItMeant) {
  auto lines = Saved("Operations.txt");
  JsonDocument document(Saved("Operations.json").str());
  for (Json meaning : document.Root()) {
    SCOPED_TRACE(meaning.Name());
    int number = -1;
    std::string bytes;
    lines >> number >> bytes;
    bool found = false;
    Backend::Shared::Operations::AllOperations::ForEach([&]<class TOperation>() {
      if (EnumName(TOperation::Key) != meaning.Name()) return;
      found = true;
      EXPECT_EQ(int(TOperation::Key), number) << Consequence;
      TOperation read, meant;
      ASSERT_NO_THROW(read = Deserialize<TOperation>(FromBase64(bytes))) << Consequence;
      ReadJson(TOperation::Describe(), &meant, meaning);
      ExpectMeaning(TOperation::Describe(), &read, &meant);
    });
    EXPECT_TRUE(found) << "There is no operation of this name any more. " << Consequence;
  }
}

}  // namespace
}  // namespace Network::Shared
