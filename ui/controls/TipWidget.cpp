/*
 * Holds only the description of TipWidget, whose methods are all inline.
 */
#include "ui/controls/TipWidget.h"

#include "engine/scene/PartField.h"

namespace Features::UIControls {

DESCRIBE(TipWidget)

}  // namespace Features::UIControls
