#pragma once

namespace Core {

/// The player who has logged in.
struct User {
  int Type = 0;  // the user type from the server; see GetProfileResponse for the testers' values
};

}  // namespace Core
