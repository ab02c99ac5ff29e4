#pragma once
#include "Modeler.h"

namespace Art {

/// Writes the object template that puts a model on the stage: its parts with their meshes, its bones and its named
/// places as objects. The game's own templates begin with it and add what the thing does.
std::string WriteTemplate(const Model& model, const std::string& path, const std::string& animator);

/// Writes the template with which the game makes a unit, a weapon, a piece of armour or a thing of the world. What it
/// is follows from the folder of its model.
std::string WritePrefab(const Model& model, const std::string& path);

/// What the parts of a land look like, by their names: "Ground", "Walls 0 1", "Things".
std::string MaterialOf(const std::string& part, const Model& land);

// One line of a template each: a light, and a mesh that is not seen but bumped into.
std::string WriteLamp(const Lamp& lamp, const std::string& name);
std::string WriteShape(const std::string& name, const std::string& path);

}  // namespace Art
