#include "units/stats/StatsContainer.h"

namespace Features::Units {

template class StatsContainer<StatId>;

}  // namespace Features::Units
