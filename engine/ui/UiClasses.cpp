/*
 * Fills two registries, that of asset kinds and that of component classes, with what user
 * interface templates build on. The calls keep no result here, and the classes themselves stay in
 * their own headers. A new component needs its include and a line in the list below.
 */
#include "engine/ui/UiClasses.h"

#include "engine/assets/Assets.h"
#include "engine/scene/ComponentClasses.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/TextField.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/layout/ContentFitter.h"
#include "engine/ui/layout/GridLayout.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LineLayout.h"
#include "engine/ui/Mask.h"

namespace Engine {

void AddUiClasses() {
  Assets::AddKind<Font>("font", &Font::Read, Assets::ReadOn::MainThread);
  // The rectangle is entered differently from the components after it, since a template writes its
  // fields beside the object's name.
  ComponentClasses::AddInObject<RectTransform>();
  ComponentClasses::Add<Canvas>();
  ComponentClasses::Add<CanvasGroup>();
  ComponentClasses::Add<Mask>();
  ComponentClasses::Add<Image>();
  ComponentClasses::Add<RawImage>();
  ComponentClasses::Add<TextLabel>();
  ComponentClasses::Add<RowLayout>();
  ComponentClasses::Add<ColumnLayout>();
  ComponentClasses::Add<GridLayout>();
  ComponentClasses::Add<LayoutElement>();
  ComponentClasses::Add<ContentFitter>();
  ComponentClasses::Add<Button>();
  ComponentClasses::Add<Toggle>();
  ComponentClasses::Add<TextField>();
  ComponentClasses::Add<DropDown>();
  ComponentClasses::Add<ScrollView>();
}

}  // namespace Engine
