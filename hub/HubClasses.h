#pragma once

namespace Features::Hub {

/// Makes the components of this folder known to the templates.
void AddHubClasses();

}  // namespace Features::Hub
