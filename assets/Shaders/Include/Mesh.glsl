// Vertex transforms for meshes, which are always drawn instanced. Per-object data is in a uniform block, eleven vectors
// each: light indices (one), ambient light (seven) and matrix rows (three). Bone matrices do not fit there and are
// stored in a texture, three texels each.
//
// With INSTANCED, all instances share the light at the start of the block. Two vectors per instance follow: position
// and scale, then forward direction and shade. One GL instance draws up to eight of them: the mesh is repeated in the
// vertex buffer, and a vertex's first bone index says which repetition it belongs to.
#vertex
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec4 aColor;
layout(location = 4) in uvec4 aBones;
layout(location = 5) in vec4 aWeights;

layout(std140) uniform Objects {
  vec4 _Objects[880];
};
#ifdef INSTANCED
vec4 ObjectValue(int index) { return _Objects[index]; }
vec4 InstanceValue(int index) { return _Objects[8 + (gl_InstanceID * 8 + int(aBones.x)) * 2 + index]; }
float Shade() { return InstanceValue(1).z; }
#else
vec4 ObjectValue(int index) { return _Objects[gl_InstanceID * 11 + index]; }
float Shade() { return 1.0; }
#endif

uniform highp sampler2D _Bones;
uniform int _FirstBone;  // texel of the first bone of the first object
uniform int _BoneCount;  // stride between objects, in texels

vec4 BoneTexel(int index) {
  int texel = _FirstBone + gl_InstanceID * _BoneCount + index;
  return texelFetch(_Bones, ivec2(texel & 1023, texel >> 10), 0);
}

struct Affine {
  vec4 X, Y, Z;  // rows of the mesh-to-world matrix
};

Affine BoneToWorld(uint bone) {
  int index = int(bone) * 3;
  return Affine(BoneTexel(index), BoneTexel(index + 1), BoneTexel(index + 2));
}

Affine MeshToWorld() {
#ifdef BONES
  Affine sum = BoneToWorld(aBones.x);
#if BONES > 1
  vec4 weights = aWeights / (BONES > 2 ? 1.0 : aWeights.x + aWeights.y);
  Affine next = BoneToWorld(aBones.y);
  sum = Affine(sum.X * weights.x + next.X * weights.y, sum.Y * weights.x + next.Y * weights.y,
                  sum.Z * weights.x + next.Z * weights.y);
#endif
#if BONES > 2
  if (weights.z > 0.0) {
    next = BoneToWorld(aBones.z);
    Affine last = BoneToWorld(aBones.w);
    sum = Affine(sum.X + next.X * weights.z + last.X * weights.w, sum.Y + next.Y * weights.z + last.Y * weights.w,
                    sum.Z + next.Z * weights.z + last.Z * weights.w);
  }
#endif
  return sum;
#elif defined(INSTANCED)
  vec4 origin = InstanceValue(0), forward = InstanceValue(1);
  return Affine(vec4(forward.y, 0, forward.x, origin.x), vec4(0, origin.w, 0, origin.y),
                   vec4(-forward.x, 0, forward.y, origin.z));
#else
  return Affine(ObjectValue(8), ObjectValue(9), ObjectValue(10));
#endif
}

vec3 TransformPoint(Affine p, vec3 point) {
  vec4 v = vec4(point, 1);
  return vec3(dot(p.X, v), dot(p.Y, v), dot(p.Z, v));
}

vec3 TransformNormal(Affine p, vec3 normal) {
  return normalize(vec3(dot(p.X.xyz, normal), dot(p.Y.xyz, normal), dot(p.Z.xyz, normal)));
}
