/*
 * Makes the mail widgets and windows known to ComponentClasses; a new component of this folder
 * needs a line here before a template can name it.
 */
#include "mail/MailClasses.h"

#include "engine/scene/ComponentClasses.h"
#include "mail/MailButtonWidget.h"
#include "mail/MailLetterWindow.h"
#include "mail/MailWindow.h"

namespace Features::Mail {

void AddMailClasses() {
  ComponentClasses::Add<MailButtonWidget>();
  ComponentClasses::Add<MailLetterWidget>();
  ComponentClasses::Add<MailWindow>();
  ComponentClasses::Add<MailLetterWindow>();
}

}  // namespace Features::Mail
