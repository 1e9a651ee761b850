#version 300 es
precision highp float;

uniform vec2 size;
uniform float time;
out vec4 colour;

float hash(vec2 cell) {
  uvec2 q = uvec2(ivec2(cell) + 32768) * uvec2(1597334677u, 3812015801u);
  uint n = (q.x ^ q.y) * 1597334677u;
  return float(n >> 8) / 16777215.0;
}

/** Smooth noise from 0 to 1, and its slope. */
vec3 slopedNoise(vec2 p) {
  vec2 i = floor(p), f = p - i;
  vec2 u = f * f * f * (f * (f * 6.0 - 15.0) + 10.0);
  vec2 du = 30.0 * f * f * (f * (f - 2.0) + 1.0);
  float a = hash(i), b = hash(i + vec2(1, 0)), c = hash(i + vec2(0, 1)), d = hash(i + vec2(1, 1));
  float k = a - b - c + d;
  return vec3(a + (b - a) * u.x + (c - a) * u.y + k * u.x * u.y, du * (vec2(b - a, c - a) + k * u.yx));
}

float noise(vec2 p) {
  return slopedNoise(p).x;
}

const mat2 TURN = mat2(0.8, -0.6, 0.6, 0.8);

float cloudy(vec2 p) {
  float sum = 0.0, part = 0.5;
  for (int i = 0; i < 6; i++) {
    sum += part * noise(p);
    part *= 0.5;
    p = TURN * p * 2.03;
  }
  return sum;
}

vec3 film(vec3 light) {
  light = light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14);
  vec2 at = gl_FragCoord.xy / size;
  float corners = pow(16.0 * at.x * at.y * (1.0 - at.x) * (1.0 - at.y), 0.12);
  return pow(clamp(light, 0.0, 1.0), vec3(0.4545)) * mix(0.8, 1.0, corners);
}
