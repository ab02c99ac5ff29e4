/*
 * Fills the two labels of a stat line; for a live stat it writes the present text first and then
 * subscribes, so that later changes replace the value alone.
 */
#include "units/stats/StatInfoWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Units {

DESCRIBE(StatInfoWidget)

void StatInfoWidget::Setup(const SetupData& setupData) {
  Setup(setupData.StatName, setupData.Stat->Value());
  setupData.Stat->OnChange().Subscribe(_subscriptions, this, &StatInfoWidget::UpdateValue);
}

void StatInfoWidget::Setup(const Text& statName, std::string value) {
  _title->Text = statName.Value() + ":";
  _value->Text = std::move(value);
}

}  // namespace Features::Units
