#pragma once
#include "Rules.h"

namespace ContentCheck {

/// A piece of equipment from the catalogue, or a kind that is made by chance.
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

/// Looks at its models and icons. Who can wear it is asked elsewhere.
void CheckGear(const Gear& gear, Problems& problems);

}  // namespace ContentCheck
