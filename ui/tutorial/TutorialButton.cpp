/*
 * Holds only the DESCRIBE entry; the accessors are inline in the header.
 */
#include "ui/tutorial/TutorialButton.h"

#include "engine/scene/PartField.h"

namespace Features::Tutorial {

DESCRIBE(TutorialButton)

}  // namespace Features::Tutorial
