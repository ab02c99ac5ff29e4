/*
 * Writes models as JSON text, put together from nested fmt strings. WriteTemplate turns the bones,
 * meshes, growths and lamps of a model into child objects, and gathers the ground and other
 * collision meshes under a child named Solid. WritePrefab refers to a template by its path and
 * adds components for units, armour or items. The two have to agree on names: a unit's attach
 * points are paths that begin at the Armature object, under which WriteTemplate puts the bones.
 * Doubled braces in the formats print as single ones.
 */
#include "TemplateFile.h"

namespace Art {

namespace {

// Rounds to four decimals. Adding 0 turns a negative zero into a plain one, so that -0.00001 is
// written as 0 and not as -0.
std::string Numbers(Vector3 v) {
  auto tidy = [](float value) { return std::round(value * 10000) / 10000 + 0.0f; };
  return fmt::format("[{}, {}, {}]", tidy(v.x), tidy(v.y), tidy(v.z));
}

// Writes a bone with its descendants. Bones are stored in a flat list with the index of their
// parent, so each call searches the whole list for its children and calls itself for them with a
// deeper indent.
std::string WriteBone(const Skeleton& skeleton, int index, const std::string& indent) {
  const Bone& bone = skeleton.Bones()[index];
  // The template wants positions relative to the parent, while the skeleton's share one origin: a
  // bone at height 1.4 below a parent at 1 is written as 0.4. A negative parent index marks a
  // root, which keeps its position.
  Vector3 parent = bone.Parent < 0 ? Vector3(0) : skeleton.Bones()[bone.Parent].Position;
  std::string text =
      fmt::format("{}{{ \"name\": \"{}\", \"position\": {}", indent, bone.Name, Numbers(bone.Position - parent));
  if (bone.Turn != NoRotation) text += fmt::format(", \"rotation\": {}", Numbers(ToEuler(bone.Turn)));
  std::vector<std::string> children;
  for (size_t i = 0; i < skeleton.Bones().size(); i++)
    if (skeleton.Bones()[i].Parent == index)
      children.push_back(WriteBone(skeleton, static_cast<int>(i), indent + "  "));
  if (!children.empty()) text += fmt::format(", \"children\": [\n{} ]", fmt::join(children, ",\n"));
  return text + " }";
}

/// The instanced meshes of one chunk of a land.
std::string WriteGrowth(std::pair<int, int> square, const std::vector<Growth>& growths) {
  // Each growth becomes one entry with its mesh, its material and a flat list of instance numbers.
  // These are rounded to two decimals, which keeps long lists short.
  std::vector<std::string> chunks;
  for (const Growth& growth : growths) {
    std::string numbers;
    for (float number : growth.Instances)
      numbers += fmt::format("{}{}", numbers.empty() ? "" : ",", std::round(number * 100) / 100 + 0.0f);
    chunks.push_back(fmt::format(R"(      {{ "Mesh": "{}", "Material": "{}", "Instances": [{}] }})", growth.Mesh,
                                 growth.Material, numbers));
  }
  return fmt::format(
      "    {{ \"name\": \"Growth {} {}\", \"components\": {{ \"InstancedRenderer\": {{ \"Chunks\": [\n{} ] }} }} }}",
      square.first, square.second, fmt::join(chunks, ",\n"));
}

/// A unit's prefab: the size of its body, and its attach points.
std::string WriteUnit(const Model& model, const std::string& path) {
  const Skeleton& skeleton = *model.Bones;
  // Finds a bone by name and climbs to the root, putting each name in front of the path so far. A
  // bone B below a root A gives "Armature/A/B". A missing bone throws here, so that no prefab is
  // written with a broken reference.
  auto place = [&](std::string_view name) {
    int index = skeleton.Find(name);
    if (index < 0) throw std::runtime_error(fmt::format("{}: its skeleton has no {}", path, name));
    std::string way;
    for (; index >= 0; index = skeleton.Bones()[index].Parent) way = "/" + skeleton.Bones()[index].Name + way;
    return "Armature" + way;
  };
  // The body's x is its radius and its y the height. The collider's centre lies at half the
  // height, so it stands on the ground: a height of 1.8 puts it at 0.9. The agent takes the body's
  // radius unless the model sets its own.
  glm::vec2 body = skeleton.Body();
  return fmt::format(R"({{
  "name": "{}", "template": "{}", "layer": "Unit",
  "components": {{
    "BodyCollider": {{ "Center": [0, {}, 0], "Radius": {}, "Height": {} }},
    "NavAgent": {{ "Radius": {}, "Height": {} }},
    "AnimationEventsReferenceContainer": {{}},
    "IKController": {{ "Animator": ".", "Head": "{}" }},
    "UnitReferenceContainer": {{
      "AnimatorProxy": ".", "Body": ".", "Agent": ".", "AnimationEvents": ".", "IkController": ".", "Armature": "Armature",
      "HeadTransform": "{}",
      "HitEffectAttachPoint": "{}",
      "AttachPoints": [
        {{ "AttachPoint": "Chest", "Transform": "{}" }},
        {{ "AttachPoint": "Head", "Transform": "{}" }},
        {{ "AttachPoint": "HandRight", "Transform": "{}" }},
        {{ "AttachPoint": "HandLeft", "Transform": "{}" }} ],
      "DefaultRenderers": [{{ "Renderer": "Body", "Main": true }}] }} }},
  "children": [{{ "name": "Body", "layer": "Unit" }}]
}}
)",
                     path.substr(path.rfind('/') + 1), path, body.y / 2, body.x, body.y,
                     model.AgentRadius.value_or(body.x), body.y, place("Head"), place("Head"), place("HitPoint"),
                     place("ChestPoint"), place("HeadPoint"), place("PalmR"), place("PalmL"));
}

/// The rotation, in Euler angles, that lays a model on its broadest side.
Vector3 FindRest(const Model& model) {
  // Starts with an inverted box, so that the first vertex sets both corners.
  Vector3 least(std::numeric_limits<float>::max()), most = -least;
  for (const Vertex& vertex : model.Whole().Vertices) {
    least = glm::min(least, vertex.Position);
    most = glm::max(most, vertex.Position);
  }
  Vector3 size = most - least;
  // The thinnest side should point up. A size of 0.1, 1 and 0.3 is thinnest along x and gets a
  // quarter turn around z; 1, 0.3 and 0.1 is thinnest along z and turns around x. If no side is
  // thinner than y, the model already lies flat.
  if (size.x < size.y && size.x <= size.z) return {0, 0, 90};
  return size.z < size.y ? Vector3(90, 0, 0) : Vector3(0);
}

}  // namespace

// The folder at the start of the path selects the components. A unit returns early with a prefab
// of its own; a path outside the three folders gets just a name and its template.
std::string WritePrefab(const Model& model, const std::string& path) {
  if (path.starts_with("Models/Units/")) {
    // WriteUnit dereferences the skeleton, so this check has to come first.
    if (!model.Bones) throw std::runtime_error(path + ": a unit needs a skeleton");
    return WriteUnit(model, path);
  }
  std::vector<std::string> parts;
  for (auto& mesh : model.Meshes) parts.push_back(fmt::format("\"{}\"", mesh.Name));
  std::string components;
  if (path.starts_with("Models/Armor/"))
    components =
        fmt::format(",\n  \"components\": {{ \"ArmorView\": {{ \"DropEulerRotation\": {}, \"ArmorParts\": [{}] }} }}",
                    Numbers(FindRest(model)), fmt::join(parts, ", "));
  if (path.starts_with("Models/Items/"))
    components = fmt::format(",\n  \"components\": {{ \"ItemView\": {{ \"DropEulerRotation\": {} }} }}",
                             Numbers(FindRest(model)));
  return fmt::format("{{ \"name\": \"{}\", \"template\": \"{}\"{} }}\n", path.substr(path.rfind('/') + 1), path,
                     components);
}

// A model with a ground material counts as a land. In others, parts named "Ground" or "Walls" are
// painted like the rest, while "Leaves" are scenery in both. Names are matched by their
// beginnings, so "Walls 0 1" is covered.
std::string MaterialOf(const std::string& part, const Model& land) {
  if (!land.Ground.empty() && part.starts_with("Ground")) return land.Ground;
  if (!land.Ground.empty() && part.starts_with("Walls")) return land.Walls;
  bool isScenery = part.starts_with("Leaves") || (!land.Ground.empty() && part.starts_with("Things"));
  return isScenery ? "Materials/Scenery" : "Materials/Painted";
}

// ToHex clamps the colour to the range from 0 to 1, so brightness beyond that has to come from the
// strength.
std::string WriteLamp(const Lamp& lamp, const std::string& name) {
  return fmt::format(R"({{ "name": "{}", "position": {}, "components": {{ "Light": {{ "Tint": "{}", "Intensity": {}, )"
                     R"("Range": {}{} }} }} }})",
                     name, Numbers(lamp.Position), ToHex(lamp.Color), lamp.Strength, lamp.Range,
                     lamp.Soft ? R"(, "IsBaked": true)" : "");
}

// There is no MeshRenderer, so the shape collides without being seen. The part after "#" picks one
// mesh of the model.
std::string WriteShape(const std::string& name, const std::string& path) {
  return fmt::format(
      R"({{ "name": "{}", "components": {{ "MeshFilter": {{ "Mesh": "{}#{}" }}, "MeshCollider": {{}} }} }})", name,
      path, name);
}

std::string WriteTemplate(const Model& model, const std::string& path, const std::string& animator) {
  std::vector<std::string> children, solid;
  // Writing starts at bone 0, so the other bones have to descend from it to appear.
  if (model.Bones)
    children.push_back(
        fmt::format("    {{ \"name\": \"Armature\", \"children\": [\n{} ] }}", WriteBone(*model.Bones, 0, "      ")));
  for (auto& mesh : model.Meshes) {
    // "Sides" become a bare collision shape and skip the material and shadow choices below.
    if (mesh.Name == "Sides") {
      solid.push_back("    " + WriteShape(mesh.Name, path));
      continue;
    }
    bool isGround = !model.Ground.empty() && mesh.Name.starts_with("Ground");
    bool isSolid = isGround || (!model.Ground.empty() && mesh.Name.starts_with("Things"));
    // The shadows of paving could not be told from the ground's own shade.
    bool isFlat = isGround || mesh.Name.starts_with("Paving");
    // The object stays open here. The optional fields follow, and the components at the end close
    // it.
    std::string object = fmt::format("    {{ \"name\": \"{}\"", mesh.Name);
    if (isGround) object += ", \"layer\": \"Terrain\"";
    if (mesh.Pivot != Vector3(0)) object += fmt::format(", \"position\": {}", Numbers(mesh.Pivot));
    // The root bone's path leads through the parent, so a skinned mesh has to be a sibling of
    // Armature.
    if (model.Bones)
      object += fmt::format(
          ", \"components\": {{ \"SkinnedMeshRenderer\": {{ \"Mesh\": \"{}#{}\", \"RootBone\": \"../Armature\", "
          "\"Materials\": [\"Materials/Figure\"] }} }} }}",
          path, mesh.Name);
    else
      object += fmt::format(
          ", \"components\": {{ \"MeshFilter\": {{ \"Mesh\": \"{}#{}\" }}, "
          "\"MeshRenderer\": {{ \"Materials\": [\"{}\"]{} }}{} }} }}",
          path, mesh.Name, MaterialOf(mesh.Name, model), isFlat ? ", \"CastShadows\": false" : "",
          isSolid ? ", \"MeshCollider\": {}" : "");
    (isSolid ? solid : children).push_back(object);
  }
  for (auto& [square, growths] : model.Small) children.push_back(WriteGrowth(square, growths));
  for (const Lamp& lamp : model.Lamps) children.push_back("    " + WriteLamp(lamp, "Lamp"));
  // Grass and paving stay outside, so that nobody has to walk round them.
  if (!solid.empty())
    children.push_back(
        fmt::format("    {{ \"name\": \"Solid\", \"components\": {{ \"NavSurface\": {{}} }}, \"children\": [\n{} ] }}",
                    fmt::join(solid, ",\n")));
  std::string components;
  // Without an animator the components are left out entirely.
  if (!animator.empty())
    components = fmt::format(
        "  \"components\": {{ \"Animator\": {{ \"Controller\": \"{}\" }}, \"EngineAnimator\": {{ \"Animator\": \".\" "
        "}} }},\n",
        animator);
  return fmt::format("{{\n  \"name\": \"{}\",\n{}  \"children\": [\n{} ]\n}}\n", path.substr(path.rfind('/') + 1),
                     components, fmt::join(children, ",\n"));
}

}  // namespace Art
