/*
 * Checks the way from a JSON document to a typed configuration and back. The first case goes
 * through the container, the service and an asset file; the second uses the serializer alone, with
 * and without a target type given by the caller.
 */
#include "core/resources/ConfigurationService.h"

#include <gtest/gtest.h>

#include "core/container/Container.h"
#include "core/resources/JsonSerializationService.h"
#include "engine/assets/Assets.h"
#include "shared/data/configs/LocalizationConfigs.h"
#include "TemporaryFolder.h"

using namespace Core;
using Network::Shared::Configs::Localization::LocalizationConfig;

namespace {

constexpr const char* Document =
    R"({"$type":"Network.Shared.Configs.Localization.LocalizationConfig","Data":[{"Key":"a","en":"A","fr":"?"}]})";

TEST(ConfigurationServiceTest, ReadsTheShippedDocumentOfAName) {
  TemporaryFolder folder;
  folder.Write("Configs/Localization.json", Document);
  Assets::Open({folder.Path});
  Container container;
  // The serializer is registered under its interface as well, and the configuration service is
  // then built by the container.
  container.Register<JsonSerializationService, ITextSerializationService>();
  container.Register<ConfigurationService>();
  auto& service = container.Resolve<ConfigurationService>();

  // The name stands for Configs/Localization.json in the opened folder.
  auto config = service.LoadConfig<LocalizationConfig>("Localization");
  ASSERT_EQ(config.Data.size(), 1u);
  EXPECT_EQ(config.Data[0].en, "A");
  // The row has no "ru", and a field that is left out reads as none.
  EXPECT_TRUE(config.Data[0].ru.IsNone());
  EXPECT_THROW(service.LoadConfig<LocalizationConfig>("Other"), std::runtime_error);
  Assets::Close();
}

TEST(JsonSerializationServiceTest, ADocumentWithoutATargetMustNameAKnownConfiguration) {
  JsonSerializationService json;
  const ITextSerializationService& service = json;
  ASSERT_NE(service.Deserialize(Document).As<LocalizationConfig>(), nullptr);
  // In turn: no type named, a type that is no configuration, a text cut short, and an empty one.
  // Only the refusal matters, not the kind of exception.
  for (const char* document : {R"({"Data":[]})", R"({"$type":"Core.Container"})", "{", ""})
    EXPECT_ANY_THROW(service.Deserialize(document)) << document;

  auto config = service.Deserialize<LocalizationConfig>(Document);
  EXPECT_EQ(service.Deserialize<LocalizationConfig>(service.Serialize(config)).Data[0].Key, "a");
}

}  // namespace
