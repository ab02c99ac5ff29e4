#include "engine/base/Decimal.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

Decimal D(std::string_view text) { return Decimal::Parse(text); }

TEST(DecimalTest, KeepsItsPlacesThroughArithmetic) {
  const std::pair<Decimal, std::string> cases[] = {
      {D("1.50"), "1.50"},
      {D("-0.00"), "0.00"},
      {D("0.10") + D("0.2"), "0.30"},
      {D("1.50") * D("2.0"), "3.000"},
      {D("-1.5") - D("1.5"), "-3.0"},
      {D("0.1") - D("0.25"), "-0.15"},
      {D("2.5") - D("2.5"), "0.0"},
      {D("-1.2").Floor(), "-2"},
      {D("-1.2").Truncate(), "-1"},
      {D("2.5").Round(0), "2"},
      {D("3.5").Round(0), "4"},
      {D("2.51").Round(0), "3"},
      {D("1.5").Round(4), "1.5"},
      {D("0.12345000001").Round(4), "0.1235"},
      {Decimal(INT64_MIN), "-9223372036854775808"},
      // Results with too many digits or places are rounded once, ties to even.
      {D("79228162514264337593543950335") * D("0.1"), "7922816251426433759354395033.5"},
      {D("79228162514264337593543950335") + D("0.4"), "79228162514264337593543950335"},
      {D("7922816251426433759354395033.5") + D("0.05"), "7922816251426433759354395034"},
      {D("0.0000000000000000000000000005") * D("0.1"), "0.0000000000000000000000000000"},
      {D("0.0000000000000000000000000015") * D("0.1"), "0.0000000000000000000000000002"},
  };
  for (const auto& [value, text] : cases) EXPECT_EQ(value.ToString(), text);

  EXPECT_EQ(D("1.5"), D("1.500"));
  EXPECT_LT(D("-2"), D("-1.9"));
  EXPECT_LT(D("-0.1"), D("0"));
  EXPECT_EQ(D("-7.9").ToInteger(), -7);
}

TEST(DecimalTest, DividesToTheLastPlace) {
  const Decimal whole(int64_t(1) << 32);
  EXPECT_EQ((Decimal(int64_t(2147483648)) / whole).ToString(), "0.5");
  EXPECT_EQ((Decimal(8) / whole).ToString(), "0.0000000018626451492309570312");
  EXPECT_EQ((Decimal(1013904223) / whole).ToString(), "0.2360679728444665670394897461");
  EXPECT_EQ((Decimal(0) / whole).ToString(), "0");
  EXPECT_EQ((D("-6") / D("0.05")).ToString(), "-120");
  EXPECT_EQ((D("2") / D("3")).ToString(), "0.6666666666666666666666666667");
  EXPECT_EQ((D("200000000000000000000") / D("3")).ToString(), "66666666666666666666.666666667");
  EXPECT_EQ((Decimal(1013904223) / whole * 2 - 1).ToString(), "-0.5278640543110668659210205078");
  EXPECT_EQ(D("-0.5278640543110668659210205078").ToFloat(), -0.527864038944244384765625f);
  EXPECT_THROW(D("1") / D("0"), std::domain_error);
}

TEST(DecimalTest, RefusesWhatIsNoNumberOrTooLarge) {
  for (auto text : {"", "-", ".5", "5.", "1e5", "+1", "1.2.3", " 1", "1,5"})
    EXPECT_THROW(D(text), std::invalid_argument) << text;
  EXPECT_THROW(D("79228162514264337593543950336"), std::overflow_error);
  EXPECT_THROW(D("79228162514264337593543950335") + 1, std::overflow_error);
  EXPECT_THROW(D(std::string(100'000, '9')), std::invalid_argument);
}

}  // namespace
}  // namespace Engine
