#include "engine/render/frame/DrawList.h"

namespace Engine {

namespace {

const Material& PlainLook() {
  static const Material look("RPG/Lit");
  return look;
}

const Material& PlainSprite() {
  static const Material look("RPG/Particles/Blended");
  return look;
}

}  // namespace

bool DrawList::Shape::operator==(const Shape& other) const {
  // Figures that can be touched have equal values, each its own.
  bool hasSameValues = Own == other.Own || (Own && other.Own && *Own == *other.Own);
  return Look == other.Look && Triangles == other.Triangles && FirstIndex == other.FirstIndex &&
         IndexCount == other.IndexCount && HasBones == other.HasBones && ReceivesShadows == other.ReceivesShadows &&
         hasSameValues;
}

void DrawList::Groups::Add(const Shape& like, uint32_t object) {
  // Like things mostly come one after the other, so the search starts at the end.
  size_t place = Count;
  while (place > 0 && List[place - 1].Like != like) place--;
  if (place == 0) {
    if (Count == List.size()) List.emplace_back();
    place = ++Count;
    List[place - 1].Like = like;
    List[place - 1].Objects.clear();
  }
  List[place - 1].Objects.push_back(object);
}

void DrawList::Begin(const Matrix4& cameraToWorld, const Frustum& seen) {
  _seen = seen;
  for (int i = 0; i < 4; i++) _camera[i] = Vector3(cameraToWorld[i]);
  _solids.Count = _casters.Count = 0;
  _transparents.clear();
  _objects.clear();
  _matrices.clear();
  _cornerCount = 0;
}

void DrawList::Finish() {
  // Things at one distance keep the order in which they came, so that a picture can be made again.
  std::sort(_transparents.begin(), _transparents.end(), [](const Transparent& a, const Transparent& b) {
    return std::tie(b.Distance, a.Order) < std::tie(a.Distance, b.Order);
  });
}

void DrawList::AddMesh(const Mesh& mesh, const Matrix4& toWorld) { AddObject(mesh, {&toWorld, 1}, false); }

void DrawList::AddMesh(const Mesh& mesh, std::span<const Matrix4> bones) { AddObject(mesh, bones, true); }

void DrawList::AddObject(const Mesh& mesh, std::span<const Matrix4> matrices, bool hasBones) {
  if (matrices.empty()) return;
  uint32_t object = static_cast<uint32_t>(_objects.size());
  _objects.push_back(
      {_subject.Light, static_cast<uint32_t>(_matrices.size()), static_cast<uint32_t>(matrices.size()), hasBones});
  _matrices.insert(_matrices.end(), matrices.begin(), matrices.end());
  AddParts(mesh, object, hasBones);
}

void DrawList::AddCopies(const Mesh& mesh, std::span<const MeshCopy> copies) {
  uint32_t first = static_cast<uint32_t>(_objects.size());
  for (const MeshCopy& copy : copies) {
    if (!_seen.MaySee(copy.WorldBounds)) continue;
    _objects.push_back({_subject.Light, static_cast<uint32_t>(_matrices.size()), 1, false});
    _objects.back().Light[7].w = copy.Shade;
    _matrices.push_back(copy.ToWorld);
  }
  AddParts(mesh, first, false);
}

void DrawList::AddParts(const Mesh& mesh, uint32_t firstObject, bool hasBones) {
  if (mesh.Data().Indices.empty() || firstObject == _objects.size()) return;
  Shape part{nullptr, _subject.Own, &mesh, 0, 0, hasBones, _subject.ReceivesShadows};
  std::span<const Submesh> submeshes = mesh.Data().Submeshes;
  for (size_t i = 0; i < std::max<size_t>(submeshes.size(), 1); i++) {
    part.FirstIndex = submeshes.empty() ? 0 : submeshes[i].First;
    part.IndexCount = submeshes.empty() ? static_cast<uint32_t>(mesh.Data().Indices.size()) : submeshes[i].Count;
    const Material* look =
        _subject.Looks.empty() ? nullptr : _subject.Looks[std::min(i, _subject.Looks.size() - 1)].get();
    part.Look = look ? look : &PlainLook();
    AddPart(part, firstObject);
  }
}

void DrawList::AddPart(const Shape& part, uint32_t firstObject) {
  const ShaderState& state = _shaders.Find(part.Look->Shader()).Source->State();
  bool casts = _subject.CastsShadows && state.Casts != ShaderState::Shadows::None;
  Shape caster = part;
  caster.ReceivesShadows = false;
  if (state.Casts == ShaderState::Shadows::Solid) {  // then its look does not matter
    caster.Look = nullptr;
    caster.Own = nullptr;
  }
  for (uint32_t object = firstObject; object < _objects.size(); object++) {
    if (_subject.IsSeen && state.IsTransparent())
      AddTransparent(part).Object = object;
    else if (_subject.IsSeen)
      _solids.Add(part, object);
    if (casts) _casters.Add(caster, object);
  }
}

DrawList::Transparent& DrawList::AddTransparent(const Shape& like) {
  float distance = glm::dot(_subject.Middle - ViewPosition(), ViewForward());
  _transparents.push_back({like, distance, static_cast<uint32_t>(_transparents.size())});
  return _transparents.back();
}

std::span<SpriteVertex> DrawList::AddSprites(size_t count) {
  size_t first = _cornerCount;
  _cornerCount += count * 4;
  if (_corners.size() < _cornerCount) _corners.resize(_cornerCount * 2);
  const Material* look = _subject.Looks.empty() ? nullptr : _subject.Looks[0].get();
  Transparent& transparent = AddTransparent({look ? look : &PlainSprite(), _subject.Own});
  transparent.FirstCorner = static_cast<uint32_t>(first);
  transparent.CornerCount = static_cast<uint32_t>(count * 4);
  return {_corners.data() + first, count * 4};
}

}  // namespace Engine
