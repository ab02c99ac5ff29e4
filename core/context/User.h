#pragma once

namespace Core {

/// The player who has logged in.
struct User {
  int Type = 0;  // what the server says of him; testers have the numbers of GetProfileResponse
};

}  // namespace Core
