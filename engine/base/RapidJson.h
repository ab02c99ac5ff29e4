#pragma once
// The outside library that reads and writes JSON, as this folder's .cpp files use it.

#define RAPIDJSON_ASSERT(condition) ((condition) ? void() : throw std::logic_error("JSON: " #condition))
#ifdef __clang__
// The library counts on from a null pointer before it has memory. Nothing is read there, but clang's checker ends the
// run.
#pragma clang attribute push(__attribute__((no_sanitize("pointer-overflow"))), apply_to = function)
#endif
#include <rapidjson/error/en.h>
#include <rapidjson/prettywriter.h>
#include <rapidjson/reader.h>
#ifdef __clang__
#pragma clang attribute pop
#endif
