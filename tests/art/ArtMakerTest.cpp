/*
 * Runs small text sources through the art tools and checks the figures, motions, lands, pictures
 * and sounds that come out. The fixture puts a palette and a skeleton into a temporary folder, and
 * each test writes its own sources beside them. Most tests read a source directly and measure the
 * result, while two let a Workshop turn a whole folder into files and look at what it wrote, kept
 * or removed.
 */
#include <gtest/gtest.h>

#include "Brush.h"
#include "engine/assets/Model.h"
#include "Figures.h"
#include "GlbFile.h"
#include "Score.h"
#include "TemporaryFolder.h"
#include "Workshop.h"

namespace Art {
namespace {

/// A workshop with a one-legged figure that has a claw.
class ArtMakerTest : public testing::Test {
protected:
  ArtMakerTest() {
    Write("Palette.txt", "green #00ff00\n");
    // Just the right-hand bones are written down, yet a test below asks for FootL, so the reader
    // has to supply the left side. The lengths matter to the tests: the arm is .4 + .4 = .8 long
    // and the leg .45 + .45 = .9.
    Write("Bones.txt",
          "bone Hips at 0 1 0\nbone ArmR in Hips at .2 1.5 0\nbone ElbowR in ArmR at .6 1.5 0\n"
          "bone HandR in ElbowR at 1 1.5 0\nbone ThighR in Hips at .1 1 0\nbone ShinR in ThighR at .1 .55 0\n"
          "bone FootR in ShinR at .1 .1 0\nlimb handR ArmR ElbowR HandR in Hips bend 0 -1 0\n"
          "limb footR ThighR ShinR FootR bend 0 0 1\n");
  }

  void Write(const std::string& name, const std::string& text) { _folder.Write(name, text); }

  // The text always goes into Thing.model, replacing the one before, which is why the expected
  // complaints carry that name.
  Figure Read(const std::string& text) {
    Write("Thing.model", text);
    SourceReader reader(_folder.Path.string());
    Palette palette(reader.Read("Palette.txt"));
    return Figures(palette).Read("Thing.model", reader);
  }

  Animator Move(const std::string& text) {
    Write("Bones.motion", "skeleton Bones.txt\n" + text);
    SourceReader reader(_folder.Path.string());
    Palette palette(reader.Read("Palette.txt"));
    return Figures(palette).ReadMotion("Bones.motion", reader);
  }

  TemporaryFolder _folder;
};

Vector3 PlaceOf(const Animator& motion, const Pose& pose, const char* bone) {
  std::vector<Quaternion> turns;
  std::vector<Vector3> places;
  PlaceBones(*motion.Bones(), pose, turns, places);
  return places[motion.Bones()->Find(bone)];
}

TEST_F(ArtMakerTest, TheGameReadsAFigureAsItWasWritten) {
  Figure figure = Read(
      "skeleton Bones.txt\nblock HandR single at .1 0 .3 size .1 color green\n"
      "flesh color green tris 60\n  ball Hips at 0 .2 0 size .2\n");
  SaveGlb(figure.Model, {}, (_folder.Path / "Thing.glb").string());
  std::unique_ptr<Engine::Model> model = ReadModel(AssetFiles({_folder.Path}), "Thing");
  ASSERT_TRUE(model);
  const MeshData& mesh = model->Meshes.at(0).Data();

  float right = 0;
  for (size_t i = 0; i < mesh.Indices.size(); i += 3) {
    Vector3 a = mesh.Positions[mesh.Indices[i]], b = mesh.Positions[mesh.Indices[i + 1]],
            c = mesh.Positions[mesh.Indices[i + 2]];
    // The corners must run counterclockwise as seen from the side the normal points to. Flipping
    // an axis on the way to the file without also reversing the corners would fail here.
    EXPECT_GT(glm::dot(glm::cross(b - a, c - a), mesh.Normals[mesh.Indices[i]]), 0) << "a triangle looks inwards";
    right = std::max(right, a.x);
  }
  // HandR is at x = 1, the block is moved by .1 and reaches half its size, .05, further: 1.15.
  EXPECT_NEAR(right, 1.15f, 0.001f);  // the claw is still on the right

  // In the bind pose each bone leaves the vertices where they are.
  for (const MeshBone& bone : mesh.Bones) {
    // Climbing from the bone's node to the root and multiplying each parent on the left gives the
    // bone's place in the model. Together with the inverse bind matrix this must cancel out, so an
    // arbitrary point comes back unchanged.
    Matrix4 place(1);
    for (int node = model->FindNode(bone.Name); node >= 0; node = model->Nodes[node].Parent)
      place = Compose(model->Nodes[node].Position, model->Nodes[node].Rotation, model->Nodes[node].Scale) * place;
    Vector3 moved(place * bone.InverseBind * glm::vec4(0.3f, 0.4f, 0.5f, 1));
    EXPECT_LT(glm::distance(moved, Vector3(0.3f, 0.4f, 0.5f)), 0.0001f) << bone.Name;
  }
}

TEST_F(ArtMakerTest, HandsAndFeetGoWhereThePoseSays) {
  Animator motion = Move(
      "clip Walk length 1 loop steps\nat 0 move 0 -.1 0 Hips 0 20 0 handR .5 0 .5 footR 0 0 .3\n"
      "at .5 footR 0 0 -.3\nat .75 footR 0 .2 0\n");
  const Clip& walk = motion.Clips().at(0);
  Vector3 start = PlaceOf(motion, walk.Frames.front(), "FootR");
  // The offset counts in leg lengths from where the foot rests: .3 * .9 = .27 forward of (.1, .1,
  // 0). The hips sink by .1 and turn by 20 degrees in this frame, and the foot must follow
  // neither.
  EXPECT_LT(glm::distance(start, Vector3(0.1f, 0.1f, 0.3f * 0.9f)), 0.001f);
  // The left foot does the same half a cycle later.
  Vector3 later = PlaceOf(motion, walk.Frames.at(walk.Frames.size() / 2), "FootL");
  EXPECT_LT(glm::distance(later, Vector3(-start.x, start.y, start.z)), 0.001f);
  EXPECT_LT(glm::distance(PlaceOf(motion, walk.Frames.back(), "FootR"), start), 0.001f) << "the loop has a seam";

  Vector3 shoulder = PlaceOf(motion, walk.Frames.front(), "ArmR"), hand = PlaceOf(motion, walk.Frames.front(), "HandR");
  // The hand is measured from the shoulder in arm lengths, so .5 becomes .4, and it turns with the
  // hips because the limb is declared in Hips.
  Vector3 wanted = FromEuler({0, 20, 0}) * (Vector3(0.5f, 0, 0.5f) * 0.8f);
  EXPECT_LT(glm::distance(hand - shoulder, wanted), 0.001f);
}

TEST_F(ArtMakerTest, ComplaintsNameThePlace) {
  const std::pair<const char*, const char*> Cases[] = {
      {"block color pink", "Thing.model:1: block: no color \"pink\""},
      {"\nblok size 1", "Thing.model:2: blok: unknown in a model"},
      {"block size 1 2", "Thing.model:1: block: \"size\" needs one or three numbers"},
      {"block color $trim", "Thing.model:1: block: $trim is not set"},
      {"block color green*dark", "Thing.model:1: block: no color \"green*dark\""},
      {"include Nothing.part", "Nothing.part is missing"},
      {"include Thing.model", "Thing.model includes itself"},
      {"flesh color green\nalong size 1", "Thing.model:2: along: needs a skeleton"},
      {"ball size 1", "Thing.model:1: ball: stands outside of any flesh"},
  };
  for (auto& [text, complaint] : Cases) try {
      Read(text);
      ADD_FAILURE() << text << " was accepted";
    } catch (const std::exception& error) {
      EXPECT_STREQ(error.what(), complaint);
    }
}

TEST_F(ArtMakerTest, OnlyWhatChangedIsMadeAgain) {
  Write("Plain.model", "icon Items\nblock size 1 color green");
  Write("Shared.model", "include Shape.part");
  Write("Shape.part", "block size 1 color green");
  TemporaryFolder output;
  // MakeAll returns 0 when nothing went wrong. A new Workshop is made each time, so what it knows
  // of earlier runs has to come from the disk.
  auto make = [&] { EXPECT_EQ(Workshop(_folder.Path.string(), output.Path.string()).MakeAll(), 0); };
  // "mark" is four bytes long, so a file that still has that size was not written again.
  auto isMarked = [&](const char* file) { return std::filesystem::file_size(output.Path / file) == 4; };
  make();
  for (const char* file : {"Plain.glb", "Shared.glb"}) output.Write(file, "mark");
  // Shared.model itself stays the same. Its output must be made anew because the part it includes
  // has changed.
  Write("Shape.part", "block size 2 color green");
  make();
  EXPECT_TRUE(isMarked("Plain.glb"));
  EXPECT_FALSE(isMarked("Shared.glb"));

  auto hasIcon = [&] { return std::filesystem::exists(output.Path / "Textures/Icons/Items/Plain.png"); };
  EXPECT_TRUE(hasIcon());
  // Dropping the icon line must take away the picture made earlier, just as removing the source
  // below takes away its model.
  Write("Plain.model", "block size 1 color green");
  make();
  EXPECT_FALSE(hasIcon());
  std::filesystem::remove(_folder.Path / "Plain.model");
  make();
  EXPECT_FALSE(std::filesystem::exists(output.Path / "Plain.glb"));
  // This folder lies beside the output folder, not in it, so it has to be removed separately.
  std::filesystem::remove_all(output.Path.string() + "-made");
}

TEST_F(ArtMakerTest, TwoSourcesDontMakeTheSameFile) {
  for (const char* source : {"Old/Sword.model", "New/Sword.model"}) Write(source, "icon Items\nblock color green");
  TemporaryFolder output;
  // Both sources would end up as the same Sword files although their folders differ, and MakeAll
  // reports this with 1 instead of 0.
  EXPECT_EQ(Workshop(_folder.Path.string(), output.Path.string()).MakeAll(), 1);
  std::filesystem::remove_all(output.Path.string() + "-made");
}

/// The parts of a land whose names have this prefix, as one mesh.
Mesh PartOf(const Model& land, std::string_view name) {
  Mesh part;
  for (const Mesh& mesh : land.Meshes)
    if (mesh.Name.starts_with(name)) part.Append(mesh);
  return part;
}

TEST_F(ArtMakerTest, ALandHasItsTrailsRowsAndThingsWhereTheyBelong) {
  Write("Post.model", "block size 2 1 .2 at 0 .5 0 color green");
  Write("Field.land",
        "ground size 20 20 color green dark green\nhill at 0 0 6 size 8 2 4\ntrail width 2 rough 0 via -8 -4 8 -4\n"
        "row Post.model via 5 -4 5 2\nplace Post.model small at 0 6 0\n");
  SourceReader reader(_folder.Path.string());
  Palette palette(reader.Read("Palette.txt"));
  Model land = Figures(palette).Read("Field.land", reader).Model;

  for (auto& vertex : PartOf(land, "Ground").Vertices) {
    Vector3 place = vertex.Position;
    // The trail runs along z = -4 and is 2 wide, so its middle is bare while z = 0, four units
    // away, is not. Vertices near its start at x = -8 are left out.
    if (place.x > -7 && place.x < 0 && (place.z == -4 || place.z == 0)) {
      EXPECT_NEAR(vertex.Bare, place.z == -4 ? 1 : 0, 0.05f) << place.x << " " << place.z;
    }
  }
  Mesh row = PartOf(land, "Things"), post = Figures(palette).Read("Post.model", reader).Model.Whole();
  // The row is 6 long, from z = -4 to 2, and a post is 2 long, which makes three. Turned along the
  // row, a post reaches just half its thickness, .1, to either side of x = 5.
  EXPECT_EQ(row.Triangles.size(), 3 * post.Triangles.size()) << "three posts in the row";
  for (auto& vertex : row.Vertices) EXPECT_NEAR(vertex.Position.x, 5, 0.11f) << "a post stands across the row";
  ASSERT_EQ(land.Small.size(), 1u);
  const Growth& small = land.Small.begin()->second.at(0);
  ASSERT_EQ(small.Instances.size(), 6u);
  // The second number is the height. The post is placed at 0 6, the middle of a hill 2 high, so it
  // must stand well above the ground.
  EXPECT_GT(small.Instances[1], 1) << "it does not stand on the hill";
}

TEST_F(ArtMakerTest, GroundThatRepeatsHasNoSeam) {
  Write("Dots.brush", "pixels 32 32 repeat\nfill #000000\ndot at 0 .5 size .2 color green\n");
  SourceReader reader(_folder.Path.string());
  Palette palette(reader.Read("Palette.txt"));
  Picture picture = PaintStrokes(reader.Read("Dots.brush"), palette);
  // The dot is centred on the left edge, so its other half has to come in at the right edge, and
  // column x must match column 31 - x.
  for (int x = 0; x < 16; x++) EXPECT_NEAR(picture.At(x, 16).g, picture.At(31 - x, 16).g, 0.001f) << x;
  // An empty picture would pass the comparison above too, so the far edge must really be green.
  EXPECT_GT(picture.At(31, 16).g, 0.9f);
}

TEST_F(ArtMakerTest, MusicEndsWithTheLastBeatAndGoesOnAtTheFirst) {
  Write("Tune.music",
        "tempo 120 beats 4\nroom amount 0\nvoice Horn wave saw release .01\nphrase A 1 - - - A4\nplay Horn from 0.5 : "
        "A\n");
  Track tune = MakeMusic(SourceReader(_folder.Path.string()).Read("Tune.music"));
  auto& samples = tune.Samples();
  // Four beats at 120 a minute last 2 seconds. The phrase starts half a beat late, so after three
  // rests the note begins at beat 3.5, or 1.75 s, and lasts until 2.25 s: its last quarter of a
  // second has to sound at the start of the loop.
  ASSERT_EQ(samples.size(), size_t(2 * Track::Rate));
  auto loudness = [&](float from, float to) {
    float most = 0;
    for (auto i = size_t(from * Track::Rate); i < size_t(to * Track::Rate); i++)
      most = std::max(most, std::abs(samples[i].x));
    return most;
  };
  EXPECT_GT(loudness(1.8f, 2), 0.1f);
  EXPECT_GT(loudness(0, 0.2f), 0.1f);  // the half of the last note that did not fit
  // No room and a short release leave silence between the two halves of the note.
  EXPECT_LT(loudness(0.4f, 1.6f), 0.001f);
}

TEST_F(ArtMakerTest, LoudnessIsWhatASmallSpeakerGivesBack) {
  auto peak = [&](int pitch) {
    Write("Tone.sound", fmt::format("loudness .5\nsound wave sine pitch {} length .3", pitch));
    Track tone = MakeSound(SourceReader(_folder.Path.string()).Read("Tone.sound"));
    float most = 0;
    for (glm::vec2 sample : tone.Samples()) most = std::max(most, std::abs(sample.x));
    return most;
  };
  // The same loudness is asked for at each pitch, but the peak differs, because deep tones count
  // for less when loudness is measured.
  EXPECT_NEAR(peak(2000), 0.3f, 0.03f);
  EXPECT_GT(peak(200), 0.5f) << "a deep tone has to be stronger to be heard";
  EXPECT_LT(peak(50), 0.96f) << "and must not be cut off";
}

}  // namespace
}  // namespace Art
