// Base of UI shaders: vertex positions are screen pixels, colours are sRGB.
#state blend alpha
#state sides both
#state depth none
#state sampling clamp
#value sampler2D _MainTex white
#value vec4 _Color 1 1 1 1

#vertex
layout(location = 0) in vec2 aPosition;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec4 aColor;
layout(location = 6) in vec2 aElementUv;
out vec2 vUv;
out vec4 vColor;
out vec2 vElementUv;  // 0 to 1 across the UI element
void main() {
  vUv = aUv;
  vColor = aColor * _Color;
  vElementUv = aElementUv;
  gl_Position = vec4(aPosition * _Screen.zw * 2.0 - 1.0, 0, 1);
}

#fragment
in vec2 vUv;
in vec4 vColor;
in vec2 vElementUv;
out vec4 oColor;
