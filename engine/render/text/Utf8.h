#pragma once

namespace Engine {

/// Decodes the code point at a byte offset and advances the offset past it. Invalid UTF-8 yields U+FFFD.
char32_t NextCodePoint(std::string_view text, size_t& at);

/// The byte offset of the code point before the one at `at`.
size_t PreviousCodePoint(std::string_view text, size_t at);

}  // namespace Engine
