#include "GlbFile.h"

#include <fstream>

namespace Art {

namespace {

constexpr int SignedByte = 5120, Byte = 5121, Short = 5123, Int = 5125, Float = 5126;
constexpr int VertexData = 34962, IndexData = 34963;
constexpr std::string_view Shares = ",\"normalized\":true";  // integers that represent fractions of 1

/// The file's binary buffer, and the accessors that point into it.
class Buffer {
public:
  template <class T>
  int Add(const std::vector<T>& values, int component, std::string_view type, int target, std::string_view more = "") {
    size_t start = _bytes.size(), size = values.size() * sizeof(T);
    _bytes.resize((start + size + 3) / 4 * 4);
    std::copy_n(reinterpret_cast<const char*>(values.data()), size, _bytes.data() + start);
    std::string purpose = target ? fmt::format(",\"target\":{}", target) : "";
    if (target == VertexData) purpose += fmt::format(",\"byteStride\":{}", sizeof(T));
    Views.push_back(fmt::format(R"({{"buffer":0,"byteOffset":{},"byteLength":{}{}}})", start, size, purpose));
    Accessors.push_back(fmt::format(R"({{"bufferView":{},"componentType":{},"count":{},"type":"{}"{}}})",
                                    Views.size() - 1, component, values.size(), type, more));
    return static_cast<int>(Accessors.size()) - 1;
  }
  const std::vector<char>& Bytes() const { return _bytes; }

  std::vector<std::string> Views, Accessors;

private:
  std::vector<char> _bytes;
};

std::string List(const std::vector<std::string>& parts) { return fmt::format("[{}]", fmt::join(parts, ",")); }

std::string Numbers(Vector3 v) { return fmt::format("[{},{},{}]", v.x, v.y, v.z); }

glm::vec4 MirroredTurn(Quaternion turn) { return {turn.x, -turn.y, -turn.z, turn.w}; }

uint16_t AsShort(float share) { return static_cast<uint16_t>(std::lround(Clamp01(share) * 65535)); }

std::string WriteMesh(const Mesh& mesh, bool skinned, Buffer& buffer) {
  std::vector<Vector3> positions;
  std::vector<glm::i8vec4> normals;  // the fourth component is padding
  std::vector<glm::u16vec4> colors;
  std::vector<glm::u16vec2> looks;
  std::vector<std::array<uint8_t, 4>> bones;
  std::vector<std::array<float, 4>> weights;
  Vector3 low(1e9f), high(-1e9f);
  bool isPlain = true;
  for (auto& vertex : mesh.Vertices) {
    positions.push_back(Mirrored(vertex.Position - mesh.Pivot));
    low = glm::min(low, positions.back());
    high = glm::max(high, positions.back());
    normals.emplace_back(glm::round(Mirrored(vertex.Normal) * 127.0f), 0);
    colors.emplace_back(AsShort(vertex.Tint.r), AsShort(vertex.Tint.g), AsShort(vertex.Tint.b), 65535);
    looks.emplace_back(AsShort(vertex.Glow), AsShort(1 - vertex.Bare));  // glTF's v axis points down
    isPlain &= vertex.Glow == 0 && vertex.Bare == 0;
    bones.push_back(vertex.Bones);
    weights.push_back(vertex.Weights);
  }
  std::vector<uint32_t> triangles = mesh.Triangles;
  for (size_t i = 0; i < triangles.size(); i += 3) std::swap(triangles[i + 1], triangles[i + 2]);

  std::string bounds = fmt::format(",\"min\":{},\"max\":{}", Numbers(low), Numbers(high));
  std::string attributes =
      fmt::format(R"("POSITION":{},"NORMAL":{},"COLOR_0":{})", buffer.Add(positions, Float, "VEC3", VertexData, bounds),
                  buffer.Add(normals, SignedByte, "VEC3", VertexData, Shares),
                  buffer.Add(colors, Short, "VEC4", VertexData, Shares));
  if (!isPlain) attributes += fmt::format(",\"TEXCOORD_0\":{}", buffer.Add(looks, Short, "VEC2", VertexData, Shares));
  if (skinned)
    attributes += fmt::format(R"(,"JOINTS_0":{},"WEIGHTS_0":{})", buffer.Add(bones, Byte, "VEC4", VertexData),
                              buffer.Add(weights, Float, "VEC4", VertexData));
  int indices = positions.size() <= 65535
                    ? buffer.Add(std::vector<uint16_t>(triangles.begin(), triangles.end()), Short, "SCALAR", IndexData)
                    : buffer.Add(triangles, Int, "SCALAR", IndexData);
  return fmt::format(R"({{"name":"{}","primitives":[{{"attributes":{{{}}},"indices":{},"material":0}}]}})", mesh.Name,
                     attributes, indices);
}

std::string WriteClip(const Clip& clip, size_t firstBone, const Skeleton& skeleton, Buffer& buffer) {
  std::vector<float> times;
  for (size_t i = 0; i < clip.Frames.size(); i++)
    times.push_back(clip.Length * static_cast<float>(i) / static_cast<float>(clip.Frames.size() - 1));
  int input = buffer.Add(times, Float, "SCALAR", 0, fmt::format(",\"min\":[0],\"max\":[{}]", clip.Length));

  std::vector<std::string> samplers, channels;
  auto add = [&](size_t node, std::string_view path, int output) {
    samplers.push_back(fmt::format(R"({{"input":{},"output":{}}})", input, output));
    channels.push_back(
        fmt::format(R"({{"sampler":{},"target":{{"node":{},"path":"{}"}}}})", samplers.size() - 1, node, path));
  };
  std::vector<Vector3> moves;
  for (auto& frame : clip.Frames) moves.push_back(Mirrored(skeleton.Bones()[0].Position + frame.Move));
  add(firstBone, "translation", buffer.Add(moves, Float, "VEC3", 0));
  for (size_t bone = 0; bone < skeleton.Bones().size(); bone++) {
    if (skeleton.Bones()[bone].Point) continue;
    std::vector<glm::vec4> turns;
    for (auto& frame : clip.Frames) {
      turns.push_back(MirroredTurn(frame.Turns[bone]));
      if (turns.size() > 1 && glm::dot(turns.back(), turns[turns.size() - 2]) < 0) turns.back() = -turns.back();
    }
    add(firstBone + bone, "rotation", buffer.Add(turns, Float, "VEC4", 0));
  }
  return fmt::format(R"({{"name":"{}","samplers":{},"channels":{}}})", clip.Name, List(samplers), List(channels));
}

}  // namespace

void SaveGlb(const Model& model, const std::vector<Clip>& clips, const std::string& file) {
  Buffer buffer;
  std::vector<std::string> nodes, meshes, top, animations;
  std::string skins;
  for (auto& mesh : model.Meshes) {
    meshes.push_back(WriteMesh(mesh, model.Bones != nullptr, buffer));
    top.push_back(std::to_string(nodes.size()));
    nodes.push_back(fmt::format(R"({{"name":"{}","translation":{},"mesh":{}{}}})", mesh.Name,
                                Numbers(Mirrored(mesh.Pivot)), meshes.size() - 1, model.Bones ? ",\"skin\":0" : ""));
  }
  if (model.Bones) {
    auto& bones = model.Bones->Bones();
    size_t armature = nodes.size(), firstBone = armature + 1;
    top.push_back(std::to_string(armature));
    nodes.push_back(fmt::format(R"({{"name":"Armature","children":[{}]}})", firstBone));
    std::vector<std::string> joints;
    std::vector<glm::mat4> inverses;
    for (size_t i = 0; i < bones.size(); i++) {
      std::vector<std::string> children;
      for (size_t child = 0; child < bones.size(); child++)
        if (bones[child].Parent == static_cast<int>(i)) children.push_back(std::to_string(firstBone + child));
      Vector3 offset =
          Mirrored(bones[i].Position - (bones[i].Parent < 0 ? Vector3(0) : bones[bones[i].Parent].Position));
      glm::vec4 turn = MirroredTurn(bones[i].Turn);
      nodes.push_back(fmt::format(R"({{"name":"{}","translation":{},"rotation":[{},{},{},{}]{}}})", bones[i].Name,
                                  Numbers(offset), turn.x, turn.y, turn.z, turn.w,
                                  children.empty() ? "" : ",\"children\":" + List(children)));
      joints.push_back(std::to_string(firstBone + i));
      glm::mat4 inverse = glm::mat4_cast(glm::inverse(Quaternion(turn.w, turn.x, turn.y, turn.z)));
      inverses.push_back(inverse * glm::mat4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, bones[i].Position.x,
                                             -bones[i].Position.y, -bones[i].Position.z, 1));
    }
    skins = fmt::format(R"(,"skins":[{{"joints":{},"skeleton":{},"inverseBindMatrices":{}}}])", List(joints), armature,
                        buffer.Add(inverses, Float, "MAT4", 0));
    for (auto& clip : clips) animations.push_back(WriteClip(clip, firstBone, *model.Bones, buffer));
    if (!animations.empty()) skins += ",\"animations\":" + List(animations);
  }
  std::string json = fmt::format(
      R"({{"asset":{{"version":"2.0"}},"scene":0,"scenes":[{{"nodes":{}}}],"nodes":{}{}{},)"
      R"("materials":[{{"name":"Painted","pbrMetallicRoughness":{{"metallicFactor":0,"roughnessFactor":0.9}}}}],)"
      R"("buffers":[{{"byteLength":{}}}],"bufferViews":{},"accessors":{}}})",
      List(top), List(nodes), meshes.empty() ? "" : ",\"meshes\":" + List(meshes), skins, buffer.Bytes().size(),
      List(buffer.Views), List(buffer.Accessors));
  json.resize((json.size() + 3) / 4 * 4, ' ');

  std::ofstream stream(file, std::ios::binary);
  auto number = [&](size_t value) {
    auto word = static_cast<uint32_t>(value);
    stream.write(reinterpret_cast<const char*>(&word), 4);
  };
  number(0x46546C67);
  number(2);
  number(12 + 8 + json.size() + 8 + buffer.Bytes().size());
  number(json.size());
  number(0x4E4F534A);
  stream << json;
  number(buffer.Bytes().size());
  number(0x004E4942);
  stream.write(buffer.Bytes().data(), static_cast<long>(buffer.Bytes().size()));
  if (!stream.flush()) throw std::runtime_error("cannot write " + file);
}

}  // namespace Art
