#pragma once

namespace Engine {

/// The stack trace, innermost call first, one per line. Functions that the program does not export have no name.
std::string CallStack();

}  // namespace Engine
