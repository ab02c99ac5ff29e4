#pragma once
// Includes RapidJSON, configured for this folder's .cpp files.

#define RAPIDJSON_ASSERT(condition) ((condition) ? void() : throw std::logic_error("JSON: " #condition))
#ifdef __clang__
// RapidJSON does arithmetic on a null pointer before it allocates. Nothing is read there, but clang's sanitizer would
// abort.
#pragma clang attribute push(__attribute__((no_sanitize("pointer-overflow"))), apply_to = function)
#endif
#include <rapidjson/error/en.h>
#include <rapidjson/prettywriter.h>
#include <rapidjson/reader.h>
#ifdef __clang__
#pragma clang attribute pop
#endif
