/*
 * Turns art sources into game files under the output folder and skips sources whose recorded
 * inputs are unchanged. A sibling folder, named like the output folder with "-made" appended,
 * holds a notes file per built source: the tool's hash, the hashes of the files read and the paths
 * of the files written. MakeAll clears what the notes show to be outdated, builds the rest in
 * parallel, writes notes after each successful build, and then compares the notes for files made
 * twice. The contact sheets are drawn straight from the sources and leave the notes alone.
 */
#include "Workshop.h"

#include "Behaviour.h"
#include "Brush.h"
#include "ContactSheet.h"
#include "Cores.h"
#include "Grade.h"
#include "Icon.h"
#include "LandMap.h"
#include "Rooms.h"
#include "Score.h"
#include "TemplateFile.h"

#include <atomic>
#include <fstream>
#include <iostream>
#include <mutex>

namespace Art {

namespace fs = std::filesystem;

namespace {

// The prefix of each output file in a source's build notes.
constexpr std::string_view MadeWord = "made";

std::string ReadWhole(const fs::path& file) {
  // A file that cannot be opened reads as empty text, not as an error, so fingerprinting a deleted
  // source does not throw.
  std::ifstream stream(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

void WriteWhole(const std::string& file, std::string_view text) {
  std::ofstream stream(file);
  stream << text;
  // The stream does not throw by itself. Flushing pushes the text out, so a failure to open or to
  // write shows here.
  if (!stream.flush()) throw std::runtime_error("cannot write " + file);
}

std::string WithEnding(const std::string& source, std::string_view ending) {
  return fs::path(source).replace_extension(ending).string();
}

/// A hash of this tool's source files, so it is the same for every build of them.
size_t FingerprintOfMaker() {
  std::vector<fs::path> files(fs::directory_iterator(ART_MAKER), {});
  // Directory order is unspecified, and the hash depends on the order in which the files are
  // joined.
  std::sort(files.begin(), files.end());
  std::string whole;
  for (auto& file : files) whole += ReadWhole(file);
  return std::hash<std::string>()(whole);
}

}  // namespace

// Members are initialised in the order of their declaration, which matters here: the palette is
// read from _sources, and the figures need the palette.
Workshop::Workshop(std::string sources, std::string output)
    : _sources(std::move(sources)),
      _output(std::move(output)),
      _maker(FingerprintOfMaker()),
      _palette(SourceReader(_sources).Read("Palette.txt")),
      _figures(_palette) {}

std::vector<std::string> Workshop::Find(std::initializer_list<std::string_view> endings) const {
  std::vector<std::string> found;
  for (auto& entry : fs::recursive_directory_iterator(_sources))
    if (std::ranges::find(endings, entry.path().extension().string()) != endings.end())
      found.push_back(fs::relative(entry.path(), _sources).string());
  // Directory order is unspecified; sorting keeps the clash reports and the order of pictures in
  // the sheets repeatable.
  std::ranges::sort(found);
  return found;
}

int Workshop::MakeAll() {
  // Has to come before the builds. If a source was moved but still makes the same file, clearing
  // the old notes later would delete the new output.
  ClearAway();
  auto sources = Find(
      {".model", ".motion", ".look", ".land", ".rooms", ".behaviour", ".icon", ".sound", ".music", ".brush", ".grade"});
  std::atomic<int> failed = 0, made = 0;
  std::mutex speaking;
  OnAllCores(sources.size(), [&](size_t i) {
    if (IsFresh(sources[i])) return;
    Work work{sources[i], SourceReader(_sources), {}};
    try {
      Make(work);
      // Notes are written only once Make has succeeded. A failed source is left without them, so
      // the next run tries it again.
      Remember(work);
      made++;
    } catch (const std::exception& error) {
      // Files of a failed build are removed, even half-written ones. The error_code overload keeps
      // a failed removal from throwing out of this handler.
      std::error_code isGone;
      for (auto& file : work.Made) fs::remove(fs::path(_output) / file, isGone);
      std::scoped_lock lock(speaking);
      std::string_view complaint = error.what();
      // Some messages already begin with the source's path, such as the one about a missing motion
      // in Make; the others get it as a prefix.
      std::cerr << (complaint.starts_with(sources[i]) ? "" : sources[i] + ": ") << complaint << "\n";
      failed++;
    }
  });
  if (made) std::cout << "Art: made " << made << " of " << sources.size() << " files\n";
  // Clashes are added to the failures, so the result can be above zero although each source was
  // built.
  return failed + FindClashes(sources);
}

int Workshop::FindClashes(const std::vector<std::string>& sources) const {
  int clashes = 0;
  // Maps an output file to the first source that lists it. Three sources making one file count as
  // two clashes, both reported against the first.
  std::map<std::string, std::string> makers;
  for (auto& source : sources)
    for (auto& file : MadeFrom(source))
      if (auto [maker, isFirst] = makers.emplace(file, source); !isFirst) {
        std::cerr << fmt::format("{} and {} both make {}\n", maker->second, source, file);
        clashes++;
      }
  return clashes;
}

void Workshop::Make(Work& work) const {
  const std::string& source = work.Source;
  SourceReader& reader = work.Reader;
  if (source.ends_with(".motion")) {
    Animator motion = _figures.ReadMotion(source, reader);
    Model bones;
    bones.Bones = motion.Bones();
    SaveGlb(bones, motion.Clips(), Target(WithEnding(source, ".glb"), work));
    return;
  }
  if (source.ends_with(".sound") || source.ends_with(".music")) {
    auto lines = reader.Read(source);
    SaveOgg(source.ends_with(".sound") ? MakeSound(lines) : MakeMusic(lines), Target(WithEnding(source, ".ogg"), work));
    return;
  }
  if (source.ends_with(".brush")) {
    PaintStrokes(reader.Read(source), _palette).Save(Target(WithEnding(source, ".png"), work));
    return;
  }
  if (source.ends_with(".grade")) {
    PaintGrade(reader.Read(source), _palette).Save(Target(WithEnding(source, ".png"), work));
    return;
  }
  if (source.ends_with(".behaviour")) {
    auto lines = reader.Read(source);
    if (lines.empty() || !lines[0].Is("motion")) throw std::runtime_error(source + " has to begin with its motion");
    std::string motion = lines[0].Word(1);
    WriteWhole(Target(WithEnding(source, ".animator.json"), work),
               WriteBehaviour(lines, WithEnding(motion, ""), _figures.ReadMotion(motion, reader)));
    return;
  }
  if (source.ends_with(".rooms")) {
    // The folder comes from the stem alone: "Levels/Crypt.rooms" fills "Prefabs/Dungeons/Crypt/"
    // and writes "Prefabs/Dungeons/Crypt.settings.json" beside it.
    std::string path = "Prefabs/Dungeons/" + fs::path(source).stem().string();
    Rooms rooms(reader.Read(source), path);
    Landscape landscape(_palette, _figures);
    for (const Rooms::Room& room : rooms.Build(landscape, reader)) {
      SaveGlb(room.Model, {}, Target(fmt::format("{}/{}.glb", path, room.Name), work));
      WriteWhole(Target(fmt::format("{}/{}.template.json", path, room.Name), work), room.Template);
    }
    WriteWhole(Target(path + ".settings.json", work), rooms.WriteSet());
    return;
  }
  Figure figure = _figures.Read(source, reader);
  if (!source.ends_with(".look") && !source.ends_with(".icon")) {
    SaveGlb(figure.Model, {}, Target(WithEnding(source, ".glb"), work));
    WriteWhole(Target(WithEnding(source, ".template.json"), work),
               WriteTemplate(figure.Model, WithEnding(source, ""), figure.Animator));
    // Swaps the first folder: "Models/Units/Imp.model" also gives
    // "Prefabs/Units/Imp.template.json".
    if (source.starts_with("Models/"))
      WriteWhole(Target(WithEnding("Prefabs" + source.substr(source.find('/')), ".template.json"), work),
                 WritePrefab(figure.Model, WithEnding(source, "")));
  }
  for (const Line& line : source.ends_with(".land") ? reader.Read(source) : std::vector<Line>()) {
    if (!line.Is("map")) continue;
    LandMap map = DrawMap(figure.Model, line);
    std::string path = "Textures/Rendered/Minimap/" + map.Name;
    map.Pixels.Save(Target(path + ".png", work));
    WriteWhole(Target(path + ".settings.json", work), map.Settings);
  }
  if (figure.Icon) {
    // Sources with the same stem and the same icon folder write the same picture, whatever folder
    // they are in; FindClashes reports that.
    std::string name = fs::path(source).stem().string();
    PaintIcon(figure, *figure.Icon, _palette)
        .Save(Target(fmt::format("Textures/Icons/{}/{}.png", figure.Icon->Word(1), name), work));
  }
}

std::string Workshop::Target(const std::string& path, Work& work) const {
  // Recorded before anything is written, so that MakeAll can also remove the output of a build
  // that breaks off.
  work.Made.push_back(path);
  fs::path file = fs::path(_output) / path;
  fs::create_directories(file.parent_path());
  return file.string();
}

size_t Workshop::Fingerprint(const std::string& file) const {
  return std::hash<std::string>()(ReadWhole(fs::path(_sources) / file));
}

bool Workshop::IsFresh(const std::string& source) const {
  std::ifstream notes(NotesOf(source));
  size_t mark = 0;
  if (!(notes >> mark) || mark != _maker) return false;
  std::string kind, file;
  // A line is either "made" and an output, which must still exist, or a hash and an input, which
  // must still have that hash. get() takes the single space between them, and getline keeps spaces
  // inside the path.
  while (notes >> kind && notes.get() && std::getline(notes, file))
    if (kind == MadeWord ? !fs::exists(fs::path(_output) / file) : kind != std::to_string(Fingerprint(file)))
      return false;
  return true;
}

void Workshop::Remember(const Work& work) const {
  fs::create_directories(NotesOf(work.Source).parent_path());
  std::ofstream notes(NotesOf(work.Source));
  // The palette is noted for each source because the constructor read it, outside the source's own
  // reader.
  notes << _maker << "\n" << Fingerprint("Palette.txt") << " Palette.txt\n";
  for (auto& name : work.Reader.Files()) notes << Fingerprint(name) << " " << name << "\n";
  for (auto& name : work.Made) notes << MadeWord << " " << name << "\n";
}

std::vector<std::string> Workshop::MadeFrom(const std::string& source) const {
  std::vector<std::string> made;
  std::ifstream notes(NotesOf(source));
  // Without notes the list is empty. The other lines begin with a number, so they cannot be
  // mistaken for outputs; "made " is cut off as five characters.
  for (std::string line; std::getline(notes, line);)
    if (line.starts_with(MadeWord)) made.push_back(line.substr(MadeWord.size() + 1));
  return made;
}

fs::path Workshop::NotesOf(const std::string& source) const { return fs::path(_output + "-made") / source; }

void Workshop::ClearAway() const {
  fs::path folder = _output + "-made";
  if (!fs::exists(folder)) return;
  // Collected first and deleted afterwards, so that the folder does not change under the iterator.
  // If a fresh source shares a deleted output, its own check in MakeAll then finds the file
  // missing and rebuilds it.
  std::vector<std::string> outdated;
  for (auto& entry : fs::recursive_directory_iterator(folder))
    if (std::string source = entry.path().lexically_relative(folder).string();
        entry.is_regular_file() && !IsFresh(source))
      outdated.push_back(source);
  for (auto& source : outdated) {
    for (auto& file : MadeFrom(source)) fs::remove(fs::path(_output) / file);
    fs::remove(NotesOf(source));
  }
}

void Workshop::PaintSheets(const std::string& text, const std::string& movements) const {
  fs::create_directories(_output);
  std::vector<Mesh> all;
  std::vector<Picture> icons;
  for (auto& source : Find({".model", ".look", ".icon", ".brush"})) {
    if (source.find(text) == std::string::npos) continue;
    SourceReader reader(_sources);
    if (source.ends_with(".brush")) {
      icons.push_back(PaintStrokes(reader.Read(source), _palette));
      continue;
    }
    Figure figure = _figures.Read(source, reader);
    std::string name = WithEnding(source, ".png");
    // Flattens the path into one file name: "Models/Units/Imp.model" becomes
    // "Models-Units-Imp.png".
    std::ranges::replace(name, '/', '-');
    PaintSheet(figure, movements).Save(_output + "/" + name);
    all.push_back(figure.Motion ? Posed(figure.Model.Whole(), *figure.Model.Bones, figure.Motion->Find("Idle", 0))
                                : figure.Model.Whole());
    if (figure.Icon) icons.push_back(PaintIcon(figure, *figure.Icon, _palette));
    std::cout << source << ": " << all.back().Triangles.size() / 3 << " triangles\n";
  }
  if (!icons.empty()) {
    // Brush pictures are in this list too and may be taller than an icon, so the tallest one sets
    // the size. A maximum needs at least one picture, hence the check above.
    int tallest = std::ranges::max(icons, {}, &Picture::Height).Height();
    JoinPictures(icons, std::max(IconSize, tallest) + 8).Save(_output + "/Icons.png");
  }
  if (all.empty()) return;
  PaintParade(all, 256, 15).Save(_output + "/Parade.png");
  PaintParade(all, 90, 45).Save(_output + "/Phone.png");  // as the game shows them on a phone
}

}  // namespace Art
