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
         IndexCount == other.IndexCount && By == other.By && ReceivesShadows == other.ReceivesShadows && hasSameValues;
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
  _solids.Count = _casters.Count = _foreground.Count = _edges.Count = 0;
  _transparents.clear();
  _objects.clear();
  _matrices.clear();
  _copies.clear();
  _cornerCount = 0;
}

void DrawList::Finish() {
  // Things at one distance keep the order in which they came, so that a picture can be made again.
  std::sort(_transparents.begin(), _transparents.end(), [](const Transparent& a, const Transparent& b) {
    return std::tie(b.Distance, a.Order) < std::tie(a.Distance, b.Order);
  });
}

void DrawList::AddMesh(const Mesh& mesh, const Matrix4& toWorld) {
  _matrices.push_back(toWorld);
  AddObject(mesh, Placing::Matrix, _matrices.size() - 1, 1);
}

void DrawList::AddMesh(const Mesh& mesh, std::span<const Matrix4> bones) {
  _matrices.insert(_matrices.end(), bones.begin(), bones.end());
  AddObject(mesh, Placing::Bones, _matrices.size() - bones.size(), bones.size());
}

void DrawList::AddCopies(const Mesh& mesh, std::span<const MeshCopy> copies) {
  const Bounds& box = mesh.LocalBounds();
  Vector3 farthest = glm::abs(box.Center) + box.Extents;
  float side = glm::length(Vector2(farthest.x, farthest.z));  // so that it fits at every turn
  std::array<float, 6> reach = _seen.ReachOf({{0, box.Center.y, 0}, {side, box.Extents.y, side}});
  size_t first = _copies.size();
  for (const MeshCopy& copy : copies)
    if (_seen.MaySee(reach, copy.Place, copy.Size)) _copies.push_back(copy);
  AddObject(mesh, Placing::Copies, first, _copies.size() - first);
}

void DrawList::AddObject(const Mesh& mesh, Placing by, size_t first, size_t count) {
  if (mesh.Data().Indices.empty() || count == 0) return;
  uint32_t object = static_cast<uint32_t>(_objects.size());
  _objects.push_back({_subject.Light, by, static_cast<uint32_t>(first), static_cast<uint32_t>(count)});

  Shape part{nullptr, _subject.Own, &mesh, 0, 0, by, _subject.ReceivesShadows};
  std::span<const Submesh> submeshes = mesh.Data().Submeshes;
  for (size_t i = 0; i < std::max<size_t>(submeshes.size(), 1); i++) {
    part.FirstIndex = submeshes.empty() ? 0 : submeshes[i].First;
    part.IndexCount = submeshes.empty() ? static_cast<uint32_t>(mesh.Data().Indices.size()) : submeshes[i].Count;
    const Material* look =
        _subject.Looks.empty() ? nullptr : _subject.Looks[std::min(i, _subject.Looks.size() - 1)].get();
    part.Look = look ? look : &PlainLook();
    AddPart(part, object);
  }
}

void DrawList::AddPart(const Shape& part, uint32_t object) {
  const ShaderState& state = _shaders.Find(part.Look->Shader()).Source->State();
  if (_subject.IsSeen) {
    if (state.IsTransparent()) {
      AddTransparent(part).Object = object;
    } else if (_subject.Edge) {
      _foreground.Add(part, object);
      Shape edge = part;
      edge.Look = _subject.Edge;
      edge.Own = nullptr;
      _edges.Add(edge, object);
    } else {
      _solids.Add(part, object);
    }
  }
  if (!_subject.CastsShadows || !state.CastsShadows) return;
  Shape caster = part;  // whatever it looks like
  caster.Look = nullptr;
  caster.Own = nullptr;
  caster.ReceivesShadows = false;
  _casters.Add(caster, object);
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
