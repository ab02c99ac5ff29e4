/*
 * Turns a stat id and a raw float into the text that a player reads. The constructor copies two
 * lists into maps by id, one of names and one of formats, and the const methods then look ids up
 * there. The paths for a plain value and for a buff both end in Write, which scales, rounds and
 * adds the signs; an id without a format of its own gets the default one.
 */
#pragma once
#include "core/localization/LocalizationService.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/base/TypeName.h"
#include "shared/data/configs/StatsConfigs.h"

namespace Features::Units {

/// Names the stats of one kind, of units or of skills, and formats their values as the configuration says.
template <class T>
class StatFormatter {
public:
  using DefaultStatParameters = Network::Shared::Configs::Stats::DefaultStatParameters;
  using ModificationType = Network::Shared::Configs::Stats::ModificationType;
  using StatFormatParameters = Network::Shared::Configs::Stats::StatFormatParameters<T>;
  using StatLocalization = Network::Shared::Configs::Stats::StatLocalization<T>;

  /// Throws when a stat is listed twice.
  StatFormatter(const List<StatLocalization>& statLocalizations, const LocalizationService& localizationService,
                const List<StatFormatParameters>& formatParameters, const DefaultStatParameters& defaultParameters)
      : _localizationService(localizationService), _defaultParameters(defaultParameters) {
    for (const auto& stat : statLocalizations) Add(_names, stat.StatId, stat.LocalizationKey);
    for (const auto& stat : formatParameters) Add(_formats, stat.StatId, DefaultStatParameters(stat));
  }

  /// A stat without a name of its own shows its id.
  Text GetStatName(T id) const {
    if (auto name = _names.find(id); name != _names.end()) return _localizationService.Localize(name->second);
    Log::Error("Stat {} localization not found! ({})", EnumName(id), FullName<T>());
    return Text(EnumName(id));
  }
  std::string GetStatFormattedValue(T id, float value) const { return Write(FormatOf(id), value); }
  /// Formats a percentage or absolute change.
  std::string GetStatBuffFormattedValue(T id, float value, ModificationType modificationType) const {
    DefaultStatParameters format = FormatOf(id);
    // Adds the percent sign but doesn't take it away: an absolute change to a stat that is itself
    // shown as a percentage is still written as one.
    format.Percentage |= modificationType == ModificationType::Percentage;
    return Write(format, value);
  }

private:
  template <class V>
  static void Add(std::map<T, V>& table, T id, V value) {
    // emplace keeps the first entry and reports false for a repeated id, so a second description
    // can't silently replace the first.
    if (!table.emplace(id, std::move(value)).second)
      throw std::invalid_argument(fmt::format("the stat {} is described twice", EnumName(id)));
  }
  const DefaultStatParameters& FormatOf(T id) const {
    auto format = _formats.find(id);
    return format == _formats.end() ? _defaultParameters : format->second;
  }
  static std::string Write(const DefaultStatParameters& format, float value) {
    // Scaling comes before rounding, so RoundDigits applies to the number that is shown: 0.125
    // becomes 12.5 first and is then rounded as 12.5.
    if (format.Percentage) value *= 100;
    if (format.Round) value = static_cast<float>(Round(value, format.RoundDigits));
    return (format.Multiplier ? "x" : "") + NumberText(value) + (format.Percentage ? "%" : "");
  }

  std::map<T, Text> _names;
  std::map<T, DefaultStatParameters> _formats;
  // Kept by reference, so the service must outlive the formatter; the default format below is a
  // copy.
  const LocalizationService& _localizationService;
  DefaultStatParameters _defaultParameters;
};

}  // namespace Features::Units
