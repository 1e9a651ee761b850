/** 0 fruit, 1 tea, 2 birthday cake, 3 toys, 4 tulips, 5 lanterns, 6 pumpkins. */
uniform float scene;
uniform vec3 eye, target, lamp, lampLight, air, wall;
uniform float zoom;

struct Thing {
  float gap;
  vec3 look;
  float gloss;
  float glow;
};

void add(inout Thing all, float gap, vec3 look, float gloss, float glow) {
  if (gap < all.gap) all = Thing(gap, look, gloss, glow);
}

float ball(vec3 p, vec3 r) {
  float k = length(p / r);
  return k * (k - 1.0) / max(length(p / (r * r)), 0.001);
}

float drum(vec3 p, float r, float h, float edge) {
  vec2 q = vec2(length(p.xz) - r + edge, abs(p.y) - h + edge);
  return min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - edge;
}

float box(vec3 p, vec3 r, float edge) {
  vec3 q = abs(p) - r + edge;
  return length(max(q, 0.0)) + min(max(q.x, max(q.y, q.z)), 0.0) - edge;
}

float ring(vec3 p, float r, float thick) {
  return length(vec2(length(p.xz) - r, p.y)) - thick;
}

float rod(vec3 p, vec3 a, vec3 b, float r) {
  vec3 q = p - a, d = b - a;
  return length(q - d * clamp(dot(q, d) / dot(d, d), 0.0, 1.0)) - r;
}

vec3 turned(vec3 p, float angle) {
  float c = cos(angle), s = sin(angle);
  return vec3(c * p.x + s * p.z, p.y, c * p.z - s * p.x);
}

void apple(inout Thing all, vec3 p, float r, vec3 look) {
  p /= r;
  if (length(p) > 1.8) {
    add(all, (length(p) - 1.5) * r, look, 0.0, 0.0);
    return;
  }
  float dent = 0.42 * exp(-dot(p.xz, p.xz) * 7.0);
  float skin = (length(p * vec3(1, 1.06, 1)) - 1.0 + dent * step(0.0, p.y) + dent * 0.5 * step(p.y, 0.0)) * 0.7;
  float stripes = noise(vec2(atan(p.z, p.x) * 9.0, p.y * 1.5));
  add(all, skin * r, mix(look, vec3(0.75, 0.5, 0.1), 0.55 * stripes * stripes), 0.5, 0.0);
  add(all, rod(p, vec3(0, 0.5, 0), vec3(0.12, 1.15, 0.05), 0.045) * r, vec3(0.12, 0.06, 0.02), 0.0, 0.0);
}

void orange(inout Thing all, vec3 p, float r) {
  float pores = noise(vec2(atan(p.z, p.x) * 26.0, p.y / r * 26.0));
  add(all, length(p) - r + pores * 0.004 * r, vec3(0.95, 0.36, 0.02), 0.25, 0.0);
  add(all, length(p - vec3(0, r, 0)) - r * 0.09, vec3(0.2, 0.3, 0.08), 0.0, 0.0);
}

void fruit(inout Thing all, vec3 p) {
  vec3 q = p - vec3(0, 0.78, 0);
  float bowl = max(abs(length(q) - 0.8) - 0.03, q.y + 0.12 - 0.03 * sin(atan(q.z, q.x) * 0.0));
  add(all, bowl * 0.9, abs(q.y + 0.24) < 0.035 ? vec3(0.08, 0.2, 0.5) : vec3(0.78, 0.8, 0.82), 0.6, 0.0);
  add(all, drum(p - vec3(0, 0.03, 0), 0.34, 0.05, 0.02), vec3(0.78, 0.8, 0.82), 0.6, 0.0);
  orange(all, p - vec3(-0.34, 0.72, 0.16), 0.29);
  orange(all, p - vec3(0.05, 0.72, -0.38), 0.29);
  apple(all, p - vec3(0.34, 0.74, 0.12), 0.3, vec3(0.55, 0.03, 0.02));
  apple(all, turned(p - vec3(-0.02, 1.0, 0.08), 1.0), 0.29, vec3(0.36, 0.46, 0.05));
  orange(all, p - vec3(1.15, 0.28, 0.42), 0.28);
  apple(all, turned(p - vec3(-1.2, 0.29, 0.3), 2.0), 0.3, vec3(0.5, 0.03, 0.02));
  vec3 l = turned(p - vec3(0.72, 0.19, 0.85), 0.6);
  add(all, min(ball(l, vec3(0.26, 0.19, 0.19)), ball(l - vec3(0.25, 0, 0), vec3(0.07, 0.05, 0.05))), vec3(0.9, 0.66, 0.04), 0.35, 0.0);
}

void cookie(inout Thing all, vec3 p, float turn) {
  p = turned(p, turn);
  float crust = drum(p, 0.33, 0.055, 0.05) - 0.012 * noise(p.xz * 16.0);
  add(all, crust * 0.9, mix(vec3(0.5, 0.25, 0.08), vec3(0.66, 0.4, 0.16), noise(p.xz * 9.0)), 0.05, 0.0);
  for (int i = 0; i < 7; i++) {
    float a = float(i) * 2.4;
    vec2 at = vec2(cos(a), sin(a)) * 0.09 * sqrt(float(i) + 0.6);
    add(all, ball(p - vec3(at.x, 0.065, at.y), vec3(0.045, 0.03, 0.04)), vec3(0.06, 0.025, 0.012), 0.4, 0.0);
  }
}

void tea(inout Thing all, vec3 p) {
  vec3 c = p - vec3(-0.35, 0, 0.1);
  float r = length(c.xz);
  float wide = 0.36 + 0.2 * smoothstep(0.0, 0.75, c.y);
  float cup = max(abs(r - wide) - 0.022, abs(c.y - 0.44) - 0.34);
  vec3 china = abs(c.y - 0.6) < 0.02 || abs(c.y - 0.68) < 0.008 ? vec3(0.05, 0.18, 0.42) : vec3(0.82, 0.82, 0.8);
  add(all, cup * 0.8, china, 0.7, 0.0);
  add(all, drum(c - vec3(0, 0.12, 0), 0.36, 0.03, 0.02), china, 0.7, 0.0);
  add(all, drum(c - vec3(0, 0.64, 0), 0.5, 0.01, 0.005), vec3(0.3, 0.09, 0.01), 0.9, 0.0);
  vec3 h = c - vec3(-0.6, 0.47, 0.12);
  add(all, max(ring(h.xzy, 0.17, 0.035), c.x + 0.5), china, 0.7, 0.0);
  float saucer = drum(c - vec3(0, 0.05 + 0.12 * smoothstep(0.4, 0.9, r), 0), 0.88, 0.02, 0.015);
  add(all, saucer * 0.8, abs(r - 0.8) < 0.025 ? vec3(0.05, 0.18, 0.42) : vec3(0.82, 0.82, 0.8), 0.7, 0.0);
  cookie(all, p - vec3(0.95, 0.07, 0.25), 0.0);
  cookie(all, p - vec3(1.05, 0.19, 0.12), 1.0);
  cookie(all, p - vec3(0.72, 0.07, 0.86), 2.0);
  add(all, box(turned(p - vec3(0.8, 0.11, -0.95), -0.25), vec3(0.85, 0.1, 0.55), 0.02), vec3(0.08, 0.24, 0.2), 0.1, 0.0);
  add(all, box(turned(p - vec3(0.82, 0.3, -0.95), -0.1), vec3(0.78, 0.085, 0.5), 0.02), vec3(0.5, 0.1, 0.06), 0.1, 0.0);
}

void cake(inout Thing all, vec3 p) {
  add(all, drum(p - vec3(0, 0.03, 0), 1.2, 0.03, 0.02), vec3(0.8), 0.6, 0.0);
  vec3 sponge = mod(p.y, 0.24) < 0.07 ? vec3(0.75, 0.1, 0.12) : vec3(0.88, 0.74, 0.5);
  add(all, drum(p - vec3(0, 0.38, 0), 0.95, 0.32, 0.05), sponge, 0.05, 0.0);
  float r = length(p.xz), a = atan(p.z, p.x);
  float drips = 0.6 - 0.1 * noise(vec2(a * 5.0 + 20.0, 1.0)) - 0.06 * sin(a * 13.0);
  vec3 cream = vec3(0.86, 0.42, 0.46);
  add(all, max(drum(p - vec3(0, 0.42, 0), 0.985, 0.32, 0.07), drips - p.y) * 0.75, cream, 0.35, 0.0);
  float step_ = 6.28318 / 14.0;
  float b = (floor(a / step_) + 0.5) * step_;
  vec3 dot_ = p - vec3(cos(b) * 0.82, 0.78, sin(b) * 0.82);
  add(all, ball(dot_, vec3(0.14, 0.11, 0.14)) * 0.9, vec3(0.92, 0.88, 0.8), 0.3, 0.0);
  add(all, length(dot_ - vec3(0, 0.14, 0)) - 0.065, vec3(0.6, 0.01, 0.03), 0.8, 0.0);
  for (int i = 0; i < 7; i++) {
    float t = float(i) * 6.28318 / 7.0 + 0.3;
    vec3 q = p - vec3(cos(t) * 0.47, 0.98, sin(t) * 0.47);
    vec3 wax = mod(q.y * 9.0 + atan(q.z, q.x) * 0.8, 1.0) < 0.5 ? vec3(0.9) : 0.45 + 0.4 * cos(float(i) * 1.7 + vec3(0, 2, 4));
    add(all, drum(q, 0.036, 0.26, 0.01), wax, 0.3, 0.0);
    float flicker = 0.012 * sin(time * 9.0 + float(i) * 2.0);
    vec3 f = q - vec3(flicker * 2.0, 0.4, 0);
    add(all, ball(f, vec3(0.04, 0.1 + flicker, 0.04)), mix(vec3(1.0, 0.4, 0.06), vec3(1.0, 0.85, 0.5), smoothstep(0.08, -0.06, f.y)), 0.0, 7.0);
  }
}

void toys(inout Thing all, vec3 p) {
  vec3 red = vec3(0.62, 0.05, 0.03), blue = vec3(0.04, 0.2, 0.5), yellow = vec3(0.85, 0.52, 0.03), green = vec3(0.08, 0.36, 0.12);
  add(all, box(turned(p - vec3(-0.75, 0.3, 0.1), 0.3), vec3(0.3), 0.04), red, 0.3, 0.0);
  add(all, box(turned(p - vec3(-0.1, 0.3, -0.25), -0.2), vec3(0.3), 0.04), yellow, 0.3, 0.0);
  add(all, box(turned(p - vec3(-0.42, 0.9, -0.08), 0.55), vec3(0.3), 0.04), blue, 0.3, 0.0);
  vec3 roof = turned(p - vec3(-0.42, 1.2, -0.08), 0.55);
  add(all, max(max(roof.y + abs(roof.x) * 1.1 - 0.33, -roof.y), abs(roof.z) - 0.29) * 0.65, green, 0.3, 0.0);
  vec3 s = p - vec3(0.9, 0, -0.05);
  add(all, drum(s - vec3(0, 0.05, 0), 0.48, 0.05, 0.02), vec3(0.55, 0.34, 0.16), 0.2, 0.0);
  add(all, ring(s - vec3(0, 0.23, 0), 0.3, 0.14), red, 0.4, 0.0);
  add(all, ring(s - vec3(0, 0.48, 0), 0.25, 0.125), yellow, 0.4, 0.0);
  add(all, ring(s - vec3(0, 0.7, 0), 0.2, 0.11), green, 0.4, 0.0);
  add(all, ring(s - vec3(0, 0.89, 0), 0.15, 0.1), blue, 0.4, 0.0);
  add(all, length(s - vec3(0, 1.1, 0)) - 0.15, red, 0.5, 0.0);
  vec3 b = p - vec3(0.15, 0.27, 0.8);
  add(all, length(b) - 0.27, sin(atan(b.y, b.x + b.z * 0.4) * 3.0) > 0.0 ? vec3(0.85) : blue, 0.5, 0.0);
  add(all, drum((p - vec3(-0.95, 0.13, 0.95)).xzy, 0.13, 0.3, 0.02), green, 0.3, 0.0);
}

void tulips(inout Thing all, vec3 p) {
  float wide = 0.3 + 0.13 * sin(p.y * 3.6 + 0.3) + 0.02 * p.y;
  float vase = max(abs(length(p.xz) - wide) - 0.02, abs(p.y - 0.5) - 0.5);
  add(all, vase * 0.75, vec3(0.2, 0.42, 0.5), 0.8, 0.0);
  for (int i = 0; i < 9; i++) {
    float t = float(i) * 2.4, far = 0.13 + 0.085 * float(i);
    vec3 top = vec3(cos(t) * far, 2.1 - 0.075 * float(i) + 0.1 * sin(t * 3.0), sin(t) * far);
    add(all, rod(p, vec3(cos(t) * 0.1, 0.5, sin(t) * 0.1), top, 0.024), vec3(0.1, 0.26, 0.05), 0.2, 0.0);
    vec3 q = turned(p - top - vec3(0, 0.15, 0), t);
    if (length(q) > 0.5) {
      add(all, length(q) - 0.34, vec3(0), 0.0, 0.0);
    } else {
      float a = atan(q.z, q.x), petal = abs(sin(a * 1.5));
      float open_ = 0.17 * (1.0 - 0.3 * smoothstep(0.0, 0.24, q.y)) * (0.88 + 0.14 * petal);
      float cup = max(length(vec3(q.x, min(q.y, 0.0), q.z)) - open_, q.y - 0.11 - 0.12 * petal);
      vec3 look = i % 3 == 0 ? vec3(0.8, 0.07, 0.12) : i % 3 == 1 ? vec3(0.88, 0.42, 0.05) : vec3(0.78, 0.25, 0.42);
      add(all, cup * 0.6, mix(look * 0.55, look, 0.35 + 0.65 * petal), 0.2, 0.0);
    }
    vec3 leaf = turned(p - vec3(cos(t + 1.0) * 0.3, 1.2, sin(t + 1.0) * 0.3), t + 1.0);
    leaf.x -= 0.25 * leaf.y * leaf.y + 0.12 * leaf.y;
    if (i < 5) add(all, ball(leaf, vec3(0.02, 0.5, 0.085)) * 0.6, vec3(0.08, 0.27, 0.09), 0.25, 0.0);
  }
}

void lanterns(inout Thing all, vec3 p) {
  for (int i = 0; i < 5; i++) {
    float swing = 0.03 * sin(time * 1.5 + float(i));
    vec3 q = p - vec3(float(i) * 1.15 - 2.3 + swing, 1.75 - 0.22 * sin(float(i) * 1.9 + 1.0), -0.7 + 0.55 * cos(float(i) * 2.3));
    float ribs = 0.5 + 0.5 * cos(atan(q.z, q.x) * 18.0);
    vec3 silk = mix(vec3(0.5, 0.01, 0.01), vec3(0.9, 0.07, 0.03), ribs);
    float heart = smoothstep(0.5, 0.0, abs(q.y));
    add(all, ball(q, vec3(0.48, 0.4, 0.48)) + 0.012 * ribs, silk, 0.1, 0.6 + 1.3 * heart);
    vec3 e = vec3(q.x, abs(q.y) - 0.4, q.z);
    add(all, drum(e, 0.2, 0.045, 0.01), vec3(0.8, 0.48, 0.08), 0.7, 0.1);
    add(all, rod(q, vec3(0, 0.4, 0), vec3(0, 3, 0), 0.012), vec3(0.25, 0.1, 0.05), 0.0, 0.0);
    float threads = 0.006 * sin(atan(q.z, q.x) * 11.0);
    add(all, drum(q + vec3(swing * (q.y + 0.4), 0.68, 0), 0.06 + threads, 0.24, 0.01) * 0.8, vec3(0.85, 0.42, 0.05), 0.1, 0.15);
  }
}

void pumpkin(inout Thing all, vec3 p, float r, vec3 look) {
  p /= r;
  float a = atan(p.z, p.x), ribs = abs(sin(a * 5.0));
  float dent = 0.3 * exp(-dot(p.xz, p.xz) * 6.0);
  float skin = length(p * vec3(1, 1.35, 1)) - 0.88 - 0.12 * sqrt(ribs) * smoothstep(0.0, 0.5, length(p.xz)) + dent;
  add(all, skin * r * 0.55, look * (0.7 + 0.3 * ribs + 0.25 * noise(vec2(a * 12.0, p.y * 7.0)) - 0.1), 0.3, 0.0);
  add(all, (rod(p, vec3(0, 0.4, 0), vec3(0.14, 0.95, 0.06), 0.085) - 0.012 * sin(a * 6.0)) * r * 0.8, vec3(0.22, 0.24, 0.08), 0.05, 0.0);
}

void pumpkins(inout Thing all, vec3 p) {
  pumpkin(all, p - vec3(-0.45, 0.55, -0.2), 0.78, vec3(0.85, 0.26, 0.02));
  pumpkin(all, turned(p - vec3(0.72, 0.36, 0.1), 1.0), 0.52, vec3(0.8, 0.42, 0.06));
  pumpkin(all, turned(p - vec3(0.05, 0.26, 0.85), 2.0), 0.37, vec3(0.75, 0.7, 0.55));
  pumpkin(all, turned(p - vec3(1.35, 0.28, 0.8), 0.4), 0.39, vec3(0.2, 0.3, 0.12));
  apple(all, p - vec3(-0.95, 0.21, 0.85), 0.22, vec3(0.5, 0.03, 0.02));
  apple(all, turned(p - vec3(-0.55, 0.2, 1.12), 2.0), 0.21, vec3(0.6, 0.12, 0.02));
}

Thing world(vec3 p) {
  Thing all = Thing(1e3, vec3(0), 0.0, 0.0);
  if (scene < 0.5) fruit(all, p);
  else if (scene < 1.5) tea(all, p);
  else if (scene < 2.5) cake(all, p);
  else if (scene < 3.5) toys(all, p);
  else if (scene < 4.5) tulips(all, p);
  else if (scene < 5.5) lanterns(all, p);
  else pumpkins(all, p);
  if (p.y < all.gap && scene != 5.0) {
    vec2 plank = vec2(floor(p.x / 0.9), 0.0);
    float grain = cloudy(vec2(p.x * 9.0 + plank.x * 17.0, p.z * 0.7)) * 0.7 + 0.3 * noise(vec2(p.x * 70.0, p.z * 2.0));
    vec3 wood = mix(vec3(0.13, 0.055, 0.02), vec3(0.33, 0.17, 0.075), grain) * (0.85 + 0.25 * hash(plank + 40.0));
    wood *= 0.5 + 0.5 * smoothstep(0.0, 0.015, fract(p.x / 0.9));
    add(all, p.y, wood, 0.18, 0.0);
  }
  return all;
}

vec3 slope(vec3 p) {
  vec2 e = vec2(0.0012, -0.0012);
  return normalize(e.xyy * world(p + e.xyy).gap + e.yyx * world(p + e.yyx).gap + e.yxy * world(p + e.yxy).gap + e.xxx * world(p + e.xxx).gap);
}

float shade(vec3 from, vec3 to) {
  float far = length(to - from), t = 0.02, light = 1.0;
  vec3 ray = (to - from) / far;
  for (int i = 0; i < 48; i++) {
    float gap = world(from + ray * t).gap;
    light = min(light, 7.0 * gap / t);
    t += clamp(gap, 0.02, 0.3);
    if (light < 0.005 || t > far) break;
  }
  light = clamp(light, 0.0, 1.0);
  return light * light * (3.0 - 2.0 * light);
}

float nook(vec3 p, vec3 n) {
  float sum = 0.0, part = 1.0;
  for (int i = 1; i < 6; i++) {
    float h = 0.06 * float(i);
    sum += (h - world(p + n * h).gap) * part;
    part *= 0.75;
  }
  return clamp(1.0 - 1.5 * sum, 0.0, 1.0);
}

/** What stands far behind, out of focus: a wall with the light of a window, and round spots of light. */
vec3 behind(vec3 ray) {
  vec2 at = ray.xy / max(-ray.z, 0.2);
  vec3 light = wall * (0.55 + 0.7 * smoothstep(1.6, -0.4, length(at - vec2(-0.7, 0.5))));
  for (int i = 0; i < 40; i++) {
    float k = float(i);
    vec2 spot = vec2(hash(vec2(k, 1)) * 1.8 - 0.9, hash(vec2(k, 2)) * 0.9 - 0.3);
    float r = 0.018 + 0.035 * hash(vec2(k, 3)), d = length(at - spot);
    vec3 tint = mix(vec3(1.0, 0.55, 0.2), vec3(1.0, 0.85, 0.6), hash(vec2(k, 4)));
    light += tint * air * smoothstep(r, r * 0.8, d) * (0.6 + 0.4 * smoothstep(r * 0.5, r, d)) * hash(vec2(k, 5));
  }
  return light;
}

void main() {
  vec2 at = (gl_FragCoord.xy * 2.0 - size) / size.y;
  vec3 ahead = normalize(target - eye), side = normalize(cross(ahead, vec3(0, 1, 0)));
  vec3 ray = normalize(at.x * side + at.y * cross(side, ahead) + zoom * ahead);
  float t = 0.5;
  Thing thing;
  for (int i = 0; i < 220; i++) {
    thing = world(eye + ray * t);
    if (thing.gap < 0.0005 * t || t > 14.0) break;
    t += thing.gap * 0.9;
  }
  vec3 far = behind(ray), light = far;
  if (t < 14.0) {
    vec3 p = eye + ray * t, n = slope(p);
    vec3 to = normalize(lamp - p);
    float lit = max(dot(n, to), 0.0) * shade(p + n * 0.004, lamp), open_ = nook(p, n);
    vec3 half_ = normalize(to - ray);
    light = thing.look * (lampLight * lit + (wall * 0.9 + 0.06) * (0.65 + 0.35 * n.y) * open_);
    light += thing.look * thing.look * lampLight * 0.12 * open_;
    float fresnel = pow(1.0 - max(dot(-ray, n), 0.0), 5.0);
    light += thing.gloss * (lampLight * 0.9 * lit * pow(max(dot(half_, n), 0.0), 90.0) + (0.05 + 0.5 * fresnel) * wall * open_);
    light += thing.look * thing.glow;
    if (scene == 2.0) {
      vec3 flames = vec3(0, 1.5, 0) - p;
      light += thing.look * vec3(1.0, 0.5, 0.18) * 1.5 * max(dot(n, normalize(flames)) * 0.7 + 0.3, 0.0) / (0.5 + dot(flames, flames)) * open_;
    }
    light = mix(light, far, smoothstep(4.5, 11.0, t));
  }
  colour = vec4(film(light), 1.0);
}
