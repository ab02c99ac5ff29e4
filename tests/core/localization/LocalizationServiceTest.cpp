/*
 * Checks lookups by key, including unknown keys and missing texts, and the refusal of doubled keys
 * and unknown languages.
 */
#include "core/localization/LocalizationService.h"

#include <gtest/gtest.h>

using Core::LocalizationService;

namespace {

TEST(LocalizationServiceTest, GivesTheEnglishTextOrTheKeyItself) {
  // "silent" is a known key without an English text, so it gives none; only an unknown key comes
  // back as itself.
  LocalizationService service({{{"hero", "Герой", "Hero"}, {"silent", "Тишина", nullptr}}});
  EXPECT_EQ(service.Localize("hero"), "Hero");
  EXPECT_EQ(service.Localize("nobody"), "nobody");
  EXPECT_EQ(service.Localize(""), "");
  EXPECT_TRUE(service.Localize(nullptr).IsNone());
  EXPECT_TRUE(service.Localize("silent").IsNone()) << "a text that is missing is not its key";
}

TEST(LocalizationServiceTest, RefusesTwoTextsForOneKeyAndUnknownLanguages) {
  EXPECT_THROW(LocalizationService({{{"a", "", ""}, {"a", "", ""}}}), std::invalid_argument);
  EXPECT_THROW(LocalizationService::GetValue({}, "fr"), std::out_of_range);
}

}  // namespace
