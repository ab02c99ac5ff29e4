// Base of full-screen passes: one triangle that covers the render target.
#state depth none
#state sides both
#state sampling clamp
#value sampler2D _MainTex white

#vertex
out vec2 vUv;
void main() {
  vUv = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
  gl_Position = vec4(vUv * 2.0 - 1.0, 0, 1);
}

#fragment
in vec2 vUv;
out vec4 oColor;
