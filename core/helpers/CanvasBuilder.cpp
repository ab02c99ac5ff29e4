/*
 * Makes a new canvas object at each call, even for a sorting order already in use.
 */
#include "core/helpers/CanvasBuilder.h"

namespace Core {

Canvas& CanvasBuilder::BuildDefaultCanvas(int sortingOrder) {
  auto& canvas = SceneObject::Make("Canvas").Add<Canvas>();
  canvas.SortingOrder = sortingOrder;
  return canvas;
}

}  // namespace Core
