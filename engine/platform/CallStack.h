#pragma once

namespace Engine {

/// The calls that led here, the latest first, one a line. Functions that the program does not export have no name.
std::string CallStack();

}  // namespace Engine
