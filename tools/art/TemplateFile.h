#pragma once
#include "Modeler.h"

namespace Art {

/// Writes the object template of a model, with its meshes, bones and attach points as objects. The game's own templates
/// build on it and add the behaviour.
std::string WriteTemplate(const Model& model, const std::string& path, const std::string& animator);

/// Writes the prefab of a unit, a weapon, a piece of armour or a prop. The model's folder determines which it is.
std::string WritePrefab(const Model& model, const std::string& path);

/// The material of a part of a land, by the part's name: "Ground", "Walls 0 1", "Things".
std::string MaterialOf(const std::string& part, const Model& land);

// One line of a template each: a light, and an invisible collision mesh.
std::string WriteLamp(const Lamp& lamp, const std::string& name);
std::string WriteShape(const std::string& name, const std::string& path);

}  // namespace Art
