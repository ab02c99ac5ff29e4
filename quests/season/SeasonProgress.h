#pragma once

namespace Features::BattlePass {

/// How far the player has come in the season.
struct SeasonProgress {
  int32_t Level = 0;  // reached
  int32_t LevelsCount = 0;
  int64_t Points = 0;  // towards the next level, or towards the last one again
  int32_t RequiredPoints = 1;

  std::string Text() const { return fmt::format("{}/{}", Points, RequiredPoints); }
  float Fraction() const { return float(Points) / float(RequiredPoints); }
  /// Progress along the whole ladder; more than 1 when points are left beyond its end.
  float LadderFraction() const { return LevelsCount ? (float(Level) + Fraction()) / float(LevelsCount) : 0; }
  /// The level that the points count for, from 0.
  int32_t LevelInProgress() const { return std::min(Level, LevelsCount - 1); }
};

}  // namespace Features::BattlePass
