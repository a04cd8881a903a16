import { MAX_SHADER_TABLE_ROWS, PEOPLE_GLSL } from './people'
import { SHAPES_GLSL } from './shapes'

const HEAD = /* glsl */ `#version 300 es
precision highp float;
precision highp int;
uniform vec2 size;
uniform vec3 eye, target;
uniform float zoom, aperture, focus, tilt;
uniform int samples, persons;
uniform vec4 bodies[${MAX_SHADER_TABLE_ROWS}];
out vec4 pixel;
struct Surface { vec3 colour; float gloss; vec3 glow; vec3 normal; };
`

const TRACE = /* glsl */ `
vec3 normalAt(vec3 p, float e) {
  vec3 n = vec3(0.);
  meet(p, vec3(0.), .9);
  for (int i = 0; i < 4; i++) {
    vec3 h = 2. * vec3(((i + 3) >> 1) & 1, (i >> 1) & 1, i & 1) - 1.;
    n += h * map(p + h * e).x;
  }
  return normalize(n);
}
vec2 march(vec3 o, vec3 d, float reach, int steps) {
  float t = .01, last = 0.;
  meet(o, d, .05);
  for (int i = 0; i < steps; i++) {
    vec2 hit = map(o + d * t);
    if (hit.x < .0006 * (1. + t)) return vec2(t, hit.y);
    t += hit.x * .92;
    if (t > reach) return vec2(-1.);
    last = hit.y;
  }
  return vec2(t, last);
}
float shadow(vec3 o, vec3 d, float reach, float soft) {
  float open = 1., t = .02;
  meet(o, d, .25);
  for (int i = 0; i < 34; i++) {
    float h = map(o + d * t).x;
    open = min(open, .5 + .5 * h / (soft * t));
    if (open < 0.) break;
    t += clamp(h, .02, reach * .12);
    if (t > reach) break;
  }
  open = max(open, 0.);
  return open * open * (3. - 2. * open);
}
float openness(vec3 p, vec3 n) {
  float closed = 0., weight = 1.;
  meet(p, vec3(0.), .9);
  for (int i = 1; i < 6; i++) {
    float h = .02 + .09 * float(i * i) * .35;
    closed += (h - map(p + n * h).x) * weight; weight *= .62;
  }
  return clamp(1. - 1.5 * closed, 0., 1.);
}
Surface surfaceAt(float id, vec3 p, vec3 n) {
  int i = int(id + .5);
  Surface s = Surface(paints[i].rgb, paints[i].a, paints[i].rgb * glows[i], n);
  detail(i, p, n, s);
  return s;
}
vec3 lit(vec3 p, vec3 n, vec3 d, Surface s) {
  float open = openness(p, n), edge = pow(1. - max(dot(n, -d), 0.), 3.);
  vec3 sum = s.colour * mix(below, above, .5 + .5 * n.y) * open;
  for (int i = 0; i < LIGHTS; i++) {
    vec3 l = lightAt[i].xyz - p * lightAt[i].w;
    float away = length(l), reach = lightAt[i].w > 0. ? away : 30.;
    l /= away;
    float facing = dot(n, l);
    if (facing < -.2) continue;
    float power = lightAt[i].w > 0. ? 1. / (.05 + away * away) : 1.;
    if (power * max(lightColour[i].r, max(lightColour[i].g, lightColour[i].b)) < .004) continue;
    float clear = shadow(p + n * .012, l, reach - .05, lightKind[i].x);
    vec3 half_ = normalize(l - d);
    float shine = pow(max(dot(n, half_), 0.), mix(12., 160., s.gloss)) * (.12 + 2. * s.gloss);
    float rim = edge * smoothstep(-.2, .6, facing) * .9;
    sum += lightColour[i] * power * clear * (s.colour * max(facing, 0.) + (.04 + s.colour) * (shine * max(facing, 0.) + rim * .6));
  }
  return sum + s.glow;
}
/** What a lamp adds to the air along a ray. */
vec3 haze(vec3 o, vec3 d, float t) {
  vec3 sum = vec3(0.);
  for (int i = 0; i < LIGHTS; i++) {
    if (lightKind[i].y <= 0. || lightAt[i].w < .5) continue;
    vec3 q = lightAt[i].xyz - o; float b = dot(q, d), h = sqrt(max(dot(q, q) - b * b, .0004));
    sum += lightColour[i] * lightKind[i].y * (atan((t - b) / h) + atan(b / h)) / h;
  }
  return sum;
}
vec3 airShafts(vec3 o, vec3 d, float t, float jitter) {
  if (shafts <= 0.) return vec3(0.);
  float sum = 0., reach = min(t, 26.);
  const int N = 9;
  for (int i = 0; i < N; i++) {
    float at = (float(i) + jitter) / float(N) * reach; vec3 p = o + d * at;
    vec3 l = lightAt[0].xyz - p * lightAt[0].w; float away = length(l), far = lightAt[0].w > 0. ? away : 25.;
    float s = .05, open = 1.;
    meet(p, l / away, .02);
    for (int k = 0; k < 16; k++) { float h = map(p + l / away * s).x; if (h < .004) { open = 0.; break; } s += max(h, .03); if (s > far) break; }
    sum += open * (lightAt[0].w > 0. ? 1. / (.3 + away * away) : 1.);
  }
  return lightColour[0] * shafts * sum * reach / float(N);
}
vec3 inFog(vec3 seen, vec3 o, vec3 d, float t) {
  float thin = fogHeight > 900. ? 1. : exp(-max(o.y + d.y * t * .5, 0.) / fogHeight);
  return mix(fogColour, seen, exp(-t * fogDensity * thin));
}
/** How much light the last call of seen() got from light shafts. */
vec3 inAir;
/** Returns the colour that a ray sees, including one reflection. Few functions call map(), as each call is compiled separately. */
vec3 seen(vec3 o, vec3 d, float jitter, float shaftShare) {
  vec3 sum = vec3(0.); float share = 1.;
  for (int bounce = 0; bounce < 2; bounce++) {
    vec2 hit = march(o, d, 90., bounce == 0 ? 150 : 70);
    float t = hit.x < 0. ? 90. : hit.x, mirror = 0.;
    vec3 light = vec3(0.), p = o + d * t, n = vec3(0., 1., 0.), flat_ = n;
    if (hit.x < 0.) light = sky(d);
    else {
      n = flat_ = normalAt(p, .0008 * (1. + t));
      Surface s = surfaceAt(hit.y, p, n);
      s.normal = normalize(mix(s.normal, n, clamp(t / 45., 0., .85)));
      light = inFog(lit(p, s.normal, d, s), o, d, t);
      n = s.normal;
      if (s.gloss > .04) mirror = s.gloss * (.12 + .88 * pow(1. - max(dot(n, -d), 0.), 4.));
    }
    light += haze(o, d, t);
    if (bounce == 0) { inAir = shaftShare > 0. ? shaftShare * airShafts(o, d, t, jitter) : vec3(0.); light += inAir; }
    sum += share * light * (1. - mirror);
    share *= mirror;
    if (share < .02) break;
    o = p + flat_ * .02; d = reflect(d, n);
    if (dot(d, flat_) < .01) d = normalize(d + flat_ * (.02 - dot(d, flat_)));
  }
  return sum;
}
void main() {
  vec3 ahead = normalize(target - eye), side = normalize(cross(ahead, vec3(sin(tilt), cos(tilt), 0.))), up = cross(side, ahead);
  // Without samples, draws a depth map instead of a picture.
  if (samples == 0) {
    vec2 middle = (2. * gl_FragCoord.xy - size) / size.y;
    float away = march(eye, normalize(ahead * zoom + side * middle.x + up * middle.y), 90., 130).x;
    pixel = vec4(vec3(away < 0. ? 0. : focus / (focus + away)), 1.);
    return;
  }
  float turn = hash(gl_FragCoord.xy);
  vec3 sum = vec3(0.);
  // Light shafts are soft, so only every second sample includes them.
  int taken = 0, least = shafts > 0. ? 4 : 2; float low = 1e3, high = 0.;
  for (int i = 0; i < samples; i++) {
    vec2 spread = fract(vec2(.7548777, .5698403) * float(i) + turn);
    vec2 at = (2. * (gl_FragCoord.xy - .5 + fract(vec2(.5, .3333) + vec2(.618034, .754878) * float(i))) - size) / size.y;
    vec3 d = normalize(ahead * zoom + side * at.x + up * at.y);
    float a = 6.28318 * spread.x, r = sqrt(spread.y) * aperture;
    vec3 lens = (side * cos(a) + up * sin(a)) * r;
    vec3 sharp = eye + d * focus / dot(d, ahead);
    vec3 c = seen(eye + lens, normalize(sharp - eye - lens), fract(turn + float(i) * .618034), i % 2 == 0 ? 2. : 0.) * exposure;
    sum += min(c, vec3(6.)); taken++;
    // Stops when the samples hardly differ, as more of them would not change the pixel.
    float seenNow = dot(c - inAir * exposure, vec3(.3, .6, .1)); low = min(low, seenNow); high = max(high, seenNow);
    if (taken >= least && taken % 2 == 0 && high - low < .04 * (.1 + high)) break;
  }
  vec3 c = sum / float(taken);
  c = c * (2.51 * c + .03) / (c * (2.43 * c + .59) + .14);
  c = pow(clamp(c, 0., 1.), vec3(1. / 2.2));
  pixel = vec4(c + (hash(gl_FragCoord.yx) - .5) / 255., 1.);
}
`

/** Returns the shader that draws a 3D scene. `set` is the GLSL of this scene. */
export const sceneShader = (set: string) => HEAD + SHAPES_GLSL + PEOPLE_GLSL + set + TRACE
