/*
 * Holds the DESCRIBE entries for the tutorial's text, page and dot components.
 */
#include "ui/tutorial/TutorialWidget.h"

#include "engine/scene/PartField.h"

namespace Features::Tutorial {

DESCRIBE(TutorialTextWidget)
DESCRIBE(TutorialWidget)
DESCRIBE(TutorialDotWidget)

}  // namespace Features::Tutorial
