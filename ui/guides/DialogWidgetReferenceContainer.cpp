/*
 * Holds the DESCRIBE entry for the dialog window, whose behaviour is inline in its header.
 */
#include "ui/guides/DialogWidgetReferenceContainer.h"

#include "engine/scene/PartField.h"

namespace Features::Dialogs {

DESCRIBE(DialogWidgetReferenceContainer)

}  // namespace Features::Dialogs
