#pragma once
#include "Modeler.h"

namespace Art {

/// Writes the object template that puts a model on the stage: its parts with their meshes, its bones and its named
/// places as objects. The game's own templates begin with it and add what the thing does.
std::string WriteTemplate(const Model& model, const std::string& path, const std::string& animator);

}  // namespace Art
