#pragma once

namespace Engine {

/// A random GUID that nobody can guess, for an id that also serves as a login. It comes from the system's random source
/// and not from the game's generator, which can be seeded, and whose next numbers follow from those before.
std::string MakeSecretId();

}  // namespace Engine
