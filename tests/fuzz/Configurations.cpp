/*
 * Hands raw fuzzer bytes to the configuration parser as text. A JsonError counts as a proper
 * refusal of bad input; another exception leaves the function and ends the run.
 */
#include "engine/base/JsonRecords.h"
#include "shared/data/configs/Configuration.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  try {
    Network::Shared::Configs::Configuration::Read({reinterpret_cast<const char*>(data), size});
  } catch (const Engine::JsonError&) {
  }
  return 0;
}
