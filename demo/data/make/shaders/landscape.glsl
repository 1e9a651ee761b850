uniform vec3 eye, target, sun, sunLight, skyHigh, skyLow, grass, forest, rock, ground;
uniform float zoom, height, rough, water, snow, mist, clouds, stars;
uniform vec4 balloons[6];

const float FAR = 60.0;

/** Where the camera stands: `eye` gives its height above land or water. Balloons float around it. */
vec3 start;

float land(vec2 p, int detail) {
  float sum = 0.0, part = 1.0;
  vec2 slope = vec2(0);
  p *= 0.36;
  for (int i = 0; i < detail; i++) {
    vec3 n = slopedNoise(p);
    slope += n.yz * rough;
    sum += part * n.x / (1.0 + dot(slope, slope));
    part *= 0.5;
    p = TURN * p * 2.0;
  }
  return sum * height;
}

vec3 sky(vec3 ray) {
  float up = max(ray.y, 0.0);
  vec3 light = mix(skyLow, skyHigh, pow(up, 0.55) * 1.15);
  float near = max(dot(ray, sun), 0.0);
  light += sunLight * (0.22 * pow(near, 6.0) + 0.3 * pow(near, 60.0) + 4.0 * smoothstep(0.9994, 0.9998, near));
  if (stars > 0.0) {
    vec2 at = ray.xy / (abs(ray.z) + 0.4) * 130.0;
    float here = hash(floor(at));
    light += stars * step(0.986, here) * smoothstep(0.45, 0.0, length(fract(at) - 0.5)) * (here - 0.985) * 90.0 * up;
  }
  if (clouds > 0.0 && up > 0.01) {
    vec2 at = ray.xz / (up + 0.12) * 1.1 + vec2(time * 0.02, 3.0);
    float thick = smoothstep(1.0 - clouds, 1.25 - clouds * 0.6, cloudy(at) * 1.25);
    float lit = cloudy(at + sun.xz * 0.25);
    vec3 white = mix(skyLow * 0.75 + sunLight * 0.35, sunLight * 0.55 + skyLow * 0.5, smoothstep(0.7, 0.3, lit));
    light = mix(light, white, thick * 0.85 * smoothstep(0.01, 0.14, up));
  }
  return light;
}

float march(vec3 from, vec3 ray, int steps, int detail) {
  float t = 0.02;
  for (int i = 0; i < steps; i++) {
    vec3 p = from + ray * t;
    if (p.y > height * 2.0 && ray.y > 0.0) return FAR;
    float gap = p.y - land(p.xz, detail);
    if (gap < 0.0006 * t) return t;
    t += gap * 0.42 + 0.0004 * t;
    if (t > FAR) return FAR;
  }
  return t;
}

float shade(vec3 from) {
  float light = 1.0, t = 0.03;
  for (int i = 0; i < 28; i++) {
    vec3 p = from + sun * t;
    float gap = p.y - land(p.xz, 5);
    light = min(light, 14.0 * gap / t);
    if (light < 0.01) return 0.0;
    t += clamp(gap, 0.03, 0.5);
  }
  return clamp(light, 0.0, 1.0);
}

vec3 fog(vec3 light, vec3 ray, float t, float y) {
  float thick = 1.0 - exp(-t * mist * (0.25 + 1.2 * exp(-max(y - water, 0.0) * 2.2)));
  vec3 air = skyLow * 0.95 + sunLight * 0.28 * pow(max(dot(ray, sun), 0.0), 5.0);
  return mix(light, air, thick);
}

vec3 surface(vec3 p, vec3 ray, float t, bool fine) {
  float e = max(0.0015, 0.0014 * t);
  int detail = fine ? 11 : 7;
  float h = land(p.xz, detail);
  vec3 n = normalize(vec3(h - land(p.xz + vec2(e, 0), detail), e, h - land(p.xz + vec2(0, e), detail)));
  float patches = cloudy(p.xz * 5.0);
  vec3 look = mix(rock * (0.65 + 0.7 * patches), ground, 0.25);
  float flat_ = smoothstep(0.42, 0.66, n.y + (patches - 0.5) * 0.3);
  vec3 green = mix(grass, forest, smoothstep(0.42, 0.56, cloudy(p.xz * 2.2 + 7.0)));
  green *= 0.6 + 0.8 * noise(p.xz * 70.0) * noise(p.xz * 33.0) + 0.25 * patches;
  look = mix(look, green, flat_ * smoothstep(snow, snow * 0.72, p.y + patches * 0.12));
  look = mix(look, ground, smoothstep(water + 0.035, water + 0.008, p.y + patches * 0.012));
  float white = smoothstep(snow, snow + 0.12, p.y + (patches - 0.5) * 0.35) * smoothstep(0.42, 0.68, n.y);
  look = mix(look, vec3(0.92, 0.95, 1.0), white);
  float direct = max(dot(n, sun), 0.0) * shade(p + n * 0.004);
  vec3 light = look * (sunLight * 1.5 * direct + skyHigh * (0.22 + 0.3 * n.y) + skyLow * 0.1);
  return fog(light, ray, t, p.y);
}

/** Hot-air balloons: a round envelope that narrows to its basket. */
float balloon(vec3 from, vec3 ray, float far, inout vec3 light) {
  for (int i = 0; i < 6; i++) {
    vec4 b = balloons[i];
    if (b.w <= 0.0) continue;
    vec3 to = from - start - b.xyz;
    float t = max(0.0, -dot(to, ray) - b.w * 1.8);
    for (int k = 0; k < 48; k++) {
      vec3 p = (to + ray * t) / b.w;
      float narrow = mix(1.0, 0.3, smoothstep(-0.1, -1.45, p.y));
      float skin = (length(vec3(p.xz / narrow, max(p.y, 0.0))) - 1.0) * narrow * 0.7;
      skin = max(skin, -p.y - 1.35);
      vec3 q = abs(p - vec3(0, -1.85, 0)) - vec3(0.17, 0.13, 0.17);
      float basket = length(max(q, 0.0)) - 0.02;
      float lines = max(length(abs(p.xz) - mix(0.17, 0.26, smoothstep(-1.75, -1.35, p.y))) - 0.012, abs(p.y + 1.55) - 0.22);
      float gap = min(skin, min(basket, lines));
      if (gap < 0.004) {
        if (t > far) break;
        vec3 n = normalize(vec3(p.x, p.y > 0.0 ? p.y : p.y * 0.35 - 0.05, p.z));
        float turn = atan(p.z, p.x) / 6.2832 + 0.5 + float(i) * 0.07;
        float gore = abs(fract(turn * 16.0) - 0.5);
        vec3 one = 0.5 + 0.5 * cos(6.2832 * (float(i) * 0.29 + vec3(0.02, 0.36, 0.6)));
        vec3 two = i % 2 == 0 ? vec3(0.95, 0.85, 0.6) : vec3(0.93, 0.93, 0.9);
        vec3 look = mod(floor(turn * 16.0), 2.0) < 1.0 ? one * one * 0.9 : two;
        if (i % 3 == 1) look = mod(floor(turn * 8.0 + p.y * 2.0), 2.0) < 1.0 ? one * one : two;
        if (i % 3 == 2) look = abs(p.y - 0.05) < 0.28 ? two : one * one;
        look *= 0.8 + 0.2 * smoothstep(0.5, 0.42, gore);
        if (skin > min(basket, lines)) look = vec3(0.3, 0.18, 0.08);
        float lit = max(dot(n, sun), 0.0);
        vec3 paint = look * (sunLight * (1.5 * lit + 0.22) + skyHigh * (0.5 + 0.3 * n.y) + skyLow * 0.2);
        light = mix(paint, skyLow, 1.0 - exp(-t * mist * 0.3));
        return t;
      }
      t += gap * b.w;
      if (gap > 6.0) break;
    }
  }
  return FAR;
}

void main() {
  vec2 at = (gl_FragCoord.xy * 2.0 - size) / size.y;
  vec3 ahead = normalize(target - eye), side = normalize(cross(ahead, vec3(0, 1, 0)));
  vec3 ray = normalize(at.x * side + at.y * cross(side, ahead) + zoom * ahead);

  start = eye + vec3(0, max(land(eye.xz, 8), water), 0);
  float t = march(start, ray, 260, 8);
  float lake = ray.y < 0.0 ? (water - start.y) / ray.y : FAR;
  vec3 light;
  if (lake < t && lake < FAR) {
    vec3 p = start + ray * lake;
    vec2 wave = p.xz * vec2(18.0, 30.0) + time * vec2(0.4, 0.9);
    vec3 n = slopedNoise(wave) * 0.6 + slopedNoise(TURN * wave * 2.3 - time) * 0.4;
    float calm = 0.035 / (1.0 + lake * 0.25);
    vec3 up = normalize(vec3(n.y * calm, 1.0, n.z * calm));
    vec3 back = reflect(ray, up);
    back.y = abs(back.y);
    float far = march(p + up * 0.003, back, 90, 6);
    vec3 mirror = far < FAR ? surface(p + back * far, back, far, false) : sky(back);
    balloon(p, back, far, mirror);
    float deep = water - land(p.xz, 6);
    vec3 bed = mix(ground * 0.75, forest * 0.5 + skyHigh * 0.22, smoothstep(0.0, 0.16, deep)) * (sunLight * 0.5 + skyHigh * 0.5);
    float fresnel = 0.06 + 0.94 * pow(1.0 - max(dot(-ray, up), 0.0), 4.0);
    light = mix(bed, mirror, fresnel);
    light += sunLight * pow(max(dot(back, sun), 0.0), 400.0) * 2.0;
    light = fog(light, ray, lake, water);
    t = lake;
  } else if (t < FAR) {
    light = surface(start + ray * t, ray, t, true);
  } else {
    light = sky(ray);
  }
  balloon(start, ray, t, light);
  colour = vec4(film(light), 1.0);
}
