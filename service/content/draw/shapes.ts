/**
 * GLSL functions for the distance to basic shapes, from which all sets are built. Lengths are in metres, and
 * y points up.
 */
export const SHAPES_GLSL = /* glsl */ `
float hash(vec2 p) { p = fract(p * vec2(234.34, 435.345)); p += dot(p, p + 34.23); return fract(p.x * p.y); }
float hash3(vec3 p) { return hash(p.xy + 17.3 * hash(p.zx + 3.7)); }
float noise(vec3 p) {
  vec3 i = floor(p), f = fract(p); f = f * f * (3. - 2. * f);
  vec4 a = vec4(hash3(i), hash3(i + vec3(1,0,0)), hash3(i + vec3(0,1,0)), hash3(i + vec3(1,1,0)));
  vec4 b = vec4(hash3(i + vec3(0,0,1)), hash3(i + vec3(1,0,1)), hash3(i + vec3(0,1,1)), hash3(i + vec3(1,1,1)));
  vec4 c = mix(a, b, f.z); vec2 d = mix(c.xz, c.yw, f.x); return mix(d.x, d.y, f.y);
}
float clouds(vec3 p) { return .5 * noise(p) + .25 * noise(p * 2.1) + .125 * noise(p * 4.3) + .0625 * noise(p * 8.7); }
mat2 turned(float degrees) { float a = radians(degrees); return mat2(cos(a), -sin(a), sin(a), cos(a)); }
float blend(float a, float b, float k) { float h = max(k - abs(a - b), 0.) / k; return min(a, b) - h * h * k * .25; }
float carve(float a, float b) { return max(a, -b); }
vec2 nearer(vec2 a, vec2 b) { return a.x < b.x ? a : b; }
float ball(vec3 p, vec3 r) { float k = length(p / r); return k * (k - 1.) / max(length(p / (r * r)), 1e-4); }
float block(vec3 p, vec3 half_, float edge) {
  vec3 q = abs(p) - half_ + edge; return length(max(q, 0.)) + min(max(q.x, max(q.y, q.z)), 0.) - edge;
}
float tube(vec3 p, vec3 a, vec3 b, float ra, float rb) {
  vec3 pa = p - a, ba = b - a; float h = clamp(dot(pa, ba) / dot(ba, ba), 0., 1.);
  return length(pa - ba * h) - mix(ra, rb, h);
}
float drum(vec3 p, float r, float half_, float edge) {
  vec2 q = vec2(length(p.xz) - r, abs(p.y) - half_) + edge; return length(max(q, 0.)) + min(max(q.x, q.y), 0.) - edge;
}
float hoop(vec3 p, float big, float small) { return length(vec2(length(p.xz) - big, p.y)) - small; }
/** An upright cone frustum from height 0 to h. */
float funnel(vec3 p, float low, float high, float h) {
  float t = clamp(p.y / h, 0., 1.); float side = (length(p.xz) - mix(low, high, t)) * h / length(vec2(h, low - high));
  return max(side, abs(p.y - h * .5) - h * .5);
}
/** The normal of water or snow: the flat one, disturbed. */
vec3 ripples(vec3 p, vec3 n, float size, float strength) {
  float h = clouds(p * size);
  return normalize(n + strength * vec3(h - clouds((p + vec3(.05, 0., 0.)) * size), 0., h - clouds((p + vec3(0., 0., .05)) * size)) / .05);
}
/** Height of a far range of mountains, by direction. */
float ridge(vec3 d, float seed, float rough) {
  float a = atan(d.x, -d.z) * rough;
  return .6 * noise(vec3(a * 3., seed, 0.)) + .25 * noise(vec3(a * 9., seed, 1.)) + .08 * noise(vec3(a * 31., seed, 2.));
}
/** Far houses with lit windows before the sky, by direction. */
vec3 skyline(vec3 d, vec3 behind, vec3 body, vec3 lamp, float high, float seed) {
  float a = atan(d.x, -d.z) * 26. + seed * 7.1, e = d.y / length(d.xz) * 26.;
  float id = floor(a), tall = high * (.25 + pow(hash(vec2(id, seed)), 2.)) * 26.;
  if (e > tall || fract(a) > .94) return behind;
  vec2 pane = vec2(fract(a) * 4., e * 2.6); vec2 cell = floor(pane); pane = fract(pane);
  float on = step(.68, hash(cell + id * 13.7 + seed)) * step(.2, pane.x) * step(pane.x, .8) * step(.3, pane.y) * step(pane.y, .75);
  return mix(body, lamp * (.4 + hash(cell * 3.1 + id)), on);
}
/** A tiled roof with rising eaves over the given half length and depth, its ridge at the height of rise. */
float tiledRoof(vec3 p, vec2 half_, float rise) {
  vec2 f = abs(p.xz) / half_;
  p.y -= .22 * rise * pow(f.x, 4.) * (.4 + f.y);
  float slope = rise * pow(max(1. - f.y, 0.), 1.35);
  float tiles = .035 * abs(sin(p.x * 9.));
  float d = max(abs(p.y - slope + .06) - .09 - tiles, max(abs(p.x) - half_.x, abs(p.z) - half_.y));
  return min(d, block(p - vec3(0., rise + .06, 0.), vec3(half_.x * .8, .11, .13), .04)) * .62;
}
float pine(vec3 p, float h, float seed) {
  float a = atan(p.x, p.z), t = clamp(p.y / h, 0., 1.);
  float layer = fract(t * 7. + .08 * sin(a * 5. + seed));
  float r = h * .24 * (1. - t) * (.62 + .5 * layer) + .03 * h * (1. - t) * sin(a * 9. + t * 40. + seed);
  return max(length(p.xz) - r, abs(p.y - h * .5) - h * .5) * .5;
}
`
