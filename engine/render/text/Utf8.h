#pragma once

namespace Engine {

/// The letter that begins at a byte of a text. Moves on to the next one. Bytes that are no text read as U+FFFD.
char32_t NextCodePoint(std::string_view text, size_t& at);

/// The byte at which the letter before this one begins.
size_t PreviousCodePoint(std::string_view text, size_t at);

}  // namespace Engine
