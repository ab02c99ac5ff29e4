#include "engine/assets/Model.h"

#include <gtest/gtest.h>
#include <tiny_gltf.h>

#include <sstream>

#include "TemporaryFolder.h"

using namespace Engine;

namespace {

/// Writes a file as the art maker and modelling programs do.
class GltfWriter {
public:
  GltfWriter() { File.buffers.emplace_back(); }

  int Add(int type, const std::vector<float>& numbers) {
    auto& data = File.buffers[0].data;
    tinygltf::BufferView view;
    view.buffer = 0;
    view.byteOffset = data.size();
    view.byteLength = numbers.size() * sizeof(float);
    auto* bytes = reinterpret_cast<const unsigned char*>(numbers.data());
    data.insert(data.end(), bytes, bytes + view.byteLength);
    File.bufferViews.push_back(view);

    tinygltf::Accessor accessor;
    accessor.bufferView = static_cast<int>(File.bufferViews.size()) - 1;
    accessor.componentType = TINYGLTF_COMPONENT_TYPE_FLOAT;
    accessor.type = type;
    accessor.count = numbers.size() / tinygltf::GetNumComponentsInType(type);
    File.accessors.push_back(accessor);
    return static_cast<int>(File.accessors.size()) - 1;
  }

  std::string Bytes() {
    std::ostringstream out;
    tinygltf::TinyGLTF().WriteGltfSceneToStream(&File, out, false, true);
    return out.str();
  }

  tinygltf::Model File;
};

/// A triangle in the plane x, y whose front looks along +z, with a bone at its right hand that turns about y.
std::string MakeFile() {
  GltfWriter writer;
  tinygltf::Model& file = writer.File;
  tinygltf::Primitive part;
  part.mode = TINYGLTF_MODE_TRIANGLES;
  part.attributes["POSITION"] = writer.Add(TINYGLTF_TYPE_VEC3, {0, 0, 0, 2, 0, 0, 0, 1, 0});
  part.attributes["NORMAL"] = writer.Add(TINYGLTF_TYPE_VEC3, {0, 0, 1, 0, 0, 1, 0, 0, 1});
  part.attributes["TEXCOORD_0"] = writer.Add(TINYGLTF_TYPE_VEC2, {0, 0, 1, 0, 0, 1});
  tinygltf::Mesh mesh;
  mesh.name = "Body";
  mesh.primitives = {part, part};
  file.meshes = {mesh};

  tinygltf::Node body, hand;
  body.name = "Root";
  body.mesh = 0;
  body.skin = 0;
  body.children = {1};
  hand.name = "Hand";
  hand.translation = {2, 0, 0};
  file.nodes = {body, hand};
  tinygltf::Skin skin;
  skin.joints = {1};
  skin.inverseBindMatrices = writer.Add(TINYGLTF_TYPE_MAT4, {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -2, 0, 0, 1});
  file.skins = {skin};
  tinygltf::Scene scene;
  scene.nodes = {0};
  file.scenes = {scene};

  tinygltf::Animation turn;
  turn.name = "Turn";
  tinygltf::AnimationSampler sampler;
  sampler.interpolation = "STEP";
  sampler.input = writer.Add(TINYGLTF_TYPE_SCALAR, {0, 1.5f});
  float half = std::sqrt(0.5f);  // a quarter turn that takes +z to the file's +x
  sampler.output = writer.Add(TINYGLTF_TYPE_VEC4, {0, 0, 0, 1, 0, half, 0, half});
  turn.samplers = {sampler};
  tinygltf::AnimationChannel channel;
  channel.sampler = 0;
  channel.target_node = 1;
  channel.target_path = "rotation";
  turn.channels = {channel};
  file.animations = {turn};
  return writer.Bytes();
}

void ExpectNear(Vector3 value, Vector3 expected) { EXPECT_LT(glm::distance(value, expected), 1e-5f); }

TEST(ModelTest, IsMirroredOnceWithAllThatBelongsToIt) {
  TemporaryFolder folder;
  folder.Write("Models/Hero.glb", MakeFile());
  Assets::Open({folder.Path});
  auto* model = Assets::Load<Model>("Models/Hero");
  auto* mesh = Assets::Load<Mesh>("Models/Hero#Body");
  ASSERT_TRUE(model && mesh);

  const MeshData& data = mesh->Data();
  ASSERT_EQ(data.Indices.size(), 6u) << "both parts are there";
  ASSERT_EQ(data.Submeshes.size(), 2u);
  for (uint32_t first : {0u, 3u}) {
    auto corner = [&](int i) { return data.Positions[data.Indices[first + i]]; };
    Vector3 front = Normalize(glm::cross(corner(1) - corner(0), corner(2) - corner(0)));
    ExpectNear(front, data.Normals[data.Indices[first]]);
  }
  ExpectNear(mesh->LocalBounds().Min(), {-2, 0, 0});
  EXPECT_EQ(data.Uvs[0], Vector2(0, 1)) << "files count v from the top";

  // In the bind pose the bone's transform and its inverse bind matrix cancel out.
  const ModelNode& hand = model->Nodes[model->FindNode("Hand")];
  ExpectNear(hand.Position, {-2, 0, 0});
  EXPECT_EQ(model->Nodes[hand.Parent].Name, "Root");
  EXPECT_EQ(data.Bones[0].Name, "Hand");
  ExpectNear(data.Bones[0].InverseBind * Vector4(hand.Position, 1), Vector3(0));

  auto* clip = Assets::Load<AnimationClip>("Models/Hero#Turn");
  ASSERT_TRUE(clip);
  EXPECT_EQ(clip->Length, 1.5f);
  const auto& rotation = clip->Bones.at(0).Rotation;
  ExpectNear(rotation.Values.back() * Forward, -Right);
  ASSERT_EQ(rotation.Times.size(), 3u) << "a step holds its value up to the next key";
  ExpectNear(rotation.Values[1] * Forward, Forward);
  Assets::Close();
}

TEST(ModelTest, ACutFileFails) {
  std::string whole = MakeFile();
  TemporaryFolder folder;
  for (size_t size : {size_t(0), size_t(10), whole.size() / 2, whole.size() - 40}) {
    folder.Write("Cut.glb", whole.substr(0, size));
    Assets::Open({folder.Path});
    EXPECT_THROW(Assets::Load<Model>("Cut"), std::runtime_error) << size;
  }
  Assets::Close();
}

TEST(MeshTest, RefusesWhatCannotBeDrawnAndFollowsItsVertices) {
  MeshData triangle;
  triangle.Positions = {{0, 0, 0}, {0, 1, 0}, {1, 0, 0}};
  triangle.Indices = {0, 1, 2};
  Mesh mesh(triangle);
  uint64_t before = mesh.State().Value();
  Mesh own = mesh;
  own.SetPositions({{0, 0, 0}, {0, 1, 0}, {5, 0, 0}});
  EXPECT_EQ(own.LocalBounds().Max(), Vector3(5, 1, 0));
  EXPECT_NE(own.State().Value(), before);
  EXPECT_EQ(mesh.LocalBounds().Max(), Vector3(1, 1, 0));

  EXPECT_THROW(own.SetPositions({{0, 0, 0}}), std::invalid_argument);
  triangle.Indices[1] = 3;
  EXPECT_THROW(Mesh{triangle}, std::invalid_argument);
}

}  // namespace
