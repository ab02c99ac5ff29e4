#pragma once
#include "Rules.h"

namespace ContentCheck {

/// A configured piece of equipment, or a subtype of generated equipment.
struct Gear {
  std::string Place;
  const Network::Shared::Configs::Items::ItemComponents* Components;
  std::set<std::string> Models, Icons;

  template <class T>
  const T* Find() const {
    return FindComponent<T>(*Components);
  }
};

std::vector<Gear> CollectGear(const Content& content);

/// Checks its models and icons. Whether it fits its wearers is checked by CheckFigures.
void CheckGear(const Gear& gear, Problems& problems);

}  // namespace ContentCheck
