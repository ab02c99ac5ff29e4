#pragma once
#include "Content.h"

namespace ContentCheck {

/// One text somewhere in a document.
struct FoundText {
  std::string Place;        // "UnitsConfig.Data[Imp].Model"
  std::string_view Record;  // "UnitData"
  std::string_view Field;   // "Model"
  std::string_view Value;
};

/// Visits every text that a document holds, except empty ones.
void VisitTexts(const Network::Shared::Configs::Configuration& document,
                const std::function<void(const FoundText&)>& visit);

}  // namespace ContentCheck
