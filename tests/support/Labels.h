#pragma once
#include "engine/scene/Scenes.h"
#include "engine/ui/graphics/TextLabel.h"

namespace Engine {

/// The text of the label at this path below the first TWidget that is shown, or "" when there is none.
template <class TWidget>
std::string ReadLabel(std::string_view path) {
  TWidget* widget = Scenes::FindFirst<TWidget>();
  return widget ? widget->GetTransform().Find(path)->GetObject().template Get<TextLabel>().Text : "";
}

}  // namespace Engine
