#pragma once

namespace Features::Mail {

/// Makes the components of this folder known to the templates.
void AddMailClasses();

}  // namespace Features::Mail
