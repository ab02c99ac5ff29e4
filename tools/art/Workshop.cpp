#include "Workshop.h"

#include "Shading.h"

#include <atomic>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <mutex>
#include <thread>

namespace Art {

namespace fs = std::filesystem;

namespace {

std::string ReadWhole(const fs::path& file) {
  std::ifstream stream(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

std::string WithEnding(const std::string& source, std::string_view ending) {
  return fs::path(source).replace_extension(ending).string();
}

/// Changes with the maker's own sources, but not from one build of them to another.
size_t FingerprintOfMaker() {
  std::vector<fs::path> files(fs::directory_iterator(ART_MAKER), {});
  std::sort(files.begin(), files.end());
  std::string whole;
  for (auto& file : files) whole += ReadWhole(file);
  return std::hash<std::string>()(whole);
}

void OnAllCores(size_t count, const std::function<void(size_t)>& work) {
  std::atomic<size_t> next = 0;
  std::vector<std::jthread> threads;
  for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
    threads.emplace_back([&] {
      for (size_t at; (at = next++) < count;) work(at);
    });
}

}  // namespace

Workshop::Workshop(std::string sources, std::string output)
    : _sources(std::move(sources)),
      _output(std::move(output)),
      _maker(FingerprintOfMaker()),
      _palette(SourceReader(_sources).Read("Palette.txt")) {}

std::vector<std::string> Workshop::Find(std::string_view ending) const {
  std::vector<std::string> found;
  for (auto& entry : fs::recursive_directory_iterator(_sources))
    if (entry.path().extension() == ending) found.push_back(fs::relative(entry.path(), _sources).string());
  std::sort(found.begin(), found.end());
  return found;
}

int Workshop::MakeAll() {
  auto sources = Find(".model"), motions = Find(".motion");
  sources.insert(sources.end(), motions.begin(), motions.end());
  std::atomic<int> failed = 0, made = 0;
  std::mutex speaking;
  OnAllCores(sources.size(), [&](size_t i) {
    if (IsFresh(sources[i])) return;
    try {
      SourceReader reader(_sources);
      Make(sources[i], reader);
      Remember(sources[i], reader);
      made++;
    } catch (const std::exception& error) {
      std::scoped_lock lock(speaking);
      std::cerr << error.what() << "\n";
      failed++;
    }
  });
  if (made) std::cout << "Art: made " << made << " of " << sources.size() << " files\n";
  return failed;
}

Animator Workshop::ReadMotion(const std::string& source, SourceReader& reader) const {
  auto lines = reader.Read(source);
  if (lines.empty() || !lines[0].Is("skeleton")) throw std::runtime_error(source + " has to begin with its skeleton");
  auto skeleton = std::make_shared<Skeleton>(reader.Read(lines[0].Word(1)));
  lines.erase(lines.begin());
  return Animator(skeleton, lines);
}

Workshop::Figure Workshop::BuildFigure(const std::string& source, SourceReader& reader) const {
  auto lines = reader.Read(source);
  std::shared_ptr<const Skeleton> skeleton;
  Figure figure;
  float reach = 0.35f;
  for (auto& line : lines) {
    if (line.Is("skeleton")) skeleton = std::make_shared<Skeleton>(reader.Read(line.Word(1)));
    if (line.Is("motion")) figure.Motion = ReadMotion(line.Word(1), reader);
  }
  figure.Model = Modeler(_palette, skeleton).Build(lines);
  BakeShading(figure.Model, reach);
  return figure;
}

Workshop::Figure Workshop::BuildLook(const std::string& source, SourceReader& reader) const {
  Figure look;
  for (auto& line : reader.Read(source)) {
    if (line.Is("icon")) continue;
    Figure part = BuildFigure(line.Word(line.Is("hold") ? 2 : 1), reader);
    if (line.Is("hold")) {
      int point = look.Model.Bones->Find(line.Word(1), line);
      const Bone& place = look.Model.Bones->Bones()[point];
      Quaternion turn = FromEuler(line.Triple("turn", Vector3(0)));
      for (auto& mesh : part.Model.Meshes)
        for (auto& vertex : mesh.Vertices) {
          vertex.Position = place.Position + place.Turn * (line.Triple("at", Vector3(0)) + turn * vertex.Position);
          vertex.Normal = place.Turn * turn * vertex.Normal;
          vertex.Bones[0] = static_cast<uint8_t>(place.Parent);
        }
    }
    if (!look.Model.Bones) {
      look = std::move(part);
    } else {
      for (auto& mesh : part.Model.Meshes) look.Model.Meshes.push_back(std::move(mesh));
    }
  }
  return look;
}

void Workshop::Make(const std::string& source, SourceReader& reader) const {
  fs::path file = fs::path(_output) / WithEnding(source, ".glb");
  fs::create_directories(file.parent_path());
  if (source.ends_with(".motion")) {
    Animator motion = ReadMotion(source, reader);
    SaveGlb({motion.Bones(), {}}, motion.Clips(), file.string());
  } else {
    SaveGlb(BuildFigure(source, reader).Model, {}, file.string());
  }
}

size_t Workshop::Fingerprint(const std::string& file) const {
  return std::hash<std::string>()(ReadWhole(fs::path(_sources) / file));
}

bool Workshop::IsFresh(const std::string& source) const {
  std::ifstream notes(fs::path(_output + "-made") / source);
  size_t mark = 0;
  if (!(notes >> mark) || mark != _maker) return false;
  std::string file;
  while (notes >> mark && notes.get() && std::getline(notes, file))
    if (mark != Fingerprint(file)) return false;
  return true;
}

void Workshop::Remember(const std::string& source, const SourceReader& reader) const {
  fs::path file = fs::path(_output + "-made") / source;
  fs::create_directories(file.parent_path());
  std::ofstream notes(file);
  notes << _maker << "\n" << Fingerprint("Palette.txt") << " Palette.txt\n";
  for (auto& name : reader.Files()) notes << Fingerprint(name) << " " << name << "\n";
}

void Workshop::PaintSheets(const std::string& text, const std::string& folder) {
  constexpr int Size = 300;
  const glm::vec4 floor(FromHex("#4a4450"), 1);
  fs::create_directories(folder);
  auto sources = Find(".model"), looks = Find(".look");
  sources.insert(sources.end(), looks.begin(), looks.end());
  for (auto& source : sources) {
    if (source.find(text) == std::string::npos) continue;
    SourceReader reader(_sources);
    Figure figure = source.ends_with(".look") ? BuildLook(source, reader) : BuildFigure(source, reader);
    Mesh whole = figure.Model.Whole();
    Vector3 low(1e9f), high(-1e9f);
    for (auto& vertex : whole.Vertices) {
      low = glm::min(low, vertex.Position);
      high = glm::max(high, vertex.Position);
    }
    View view;
    view.Centre = (low + high) / 2.0f;
    view.Height = std::max(high.y - low.y, high.x - low.x) * 1.25f;
    view.Ground = true;
    struct Cell {
      float Yaw, Pitch;
      std::string Clip;
      float Share;
    };
    std::vector<Cell> cells;
    for (float yaw : {25, 90, 180, -40}) cells.push_back({yaw, 15, "", 0});
    cells.push_back({30, 50, "", 0});
    cells.push_back({0, 5, "", 0});
    if (figure.Motion)
      for (auto& clip : figure.Motion->Clips())
        for (float share : {0.0f, 0.2f, 0.4f, 0.6f, 0.8f, 1.0f}) cells.push_back({40, 20, clip.Name, share});
    Picture sheet(Size * 6, Size * static_cast<int>((cells.size() + 5) / 6), floor);
    std::mutex drawing;
    OnAllCores(cells.size(), [&](size_t i) {
      View own = view;
      own.Yaw = cells[i].Yaw;
      own.Pitch = cells[i].Pitch;
      Mesh mesh = whole;
      if (!cells[i].Clip.empty())
        mesh = Posed(whole, *figure.Model.Bones, figure.Motion->Find(cells[i].Clip, cells[i].Share));
      Picture picture = Paint(mesh, own, Size, Size);
      std::scoped_lock lock(drawing);
      sheet.Draw(picture, static_cast<int>(i % 6) * Size, static_cast<int>(i / 6) * Size);
    });
    std::string name = WithEnding(source, ".png");
    std::replace(name.begin(), name.end(), '/', '-');
    sheet.Save(folder + "/" + name);
    std::cout << source << ": " << whole.Triangles.size() / 3 << " triangles, " << whole.Vertices.size()
              << " vertices\n";
  }
}

}  // namespace Art
