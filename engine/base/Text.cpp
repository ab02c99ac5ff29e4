/*
 * Reads none as one shared empty string, so that Value can return a reference.
 */
#include "engine/base/Text.h"

namespace Engine {

const std::string& Text::Value() const {
  static const std::string Empty;
  return _value ? *_value : Empty;
}

}  // namespace Engine
