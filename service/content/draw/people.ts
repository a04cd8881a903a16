/** Maximum number of rows, each with four numbers, in the table that the shader reads. */
export const MAX_SHADER_TABLE_ROWS = 960

/**
 * GLSL that draws people and objects from a table with four numbers in each row.
 *
 * The table begins with three rows for each person or object. The first contains its position and scale. The
 * second contains its rotation, and which rows describe its shapes. The third contains a sphere around all of
 * its shapes. Rays that miss the sphere skip these shapes, otherwise large sets would take hours to draw.
 *
 * Then come three rows for each shape. The first contains its kind, its material, and how smoothly it blends
 * into neighbouring shapes of the same material. The other two contain its dimensions.
 */
export const PEOPLE_GLSL = /* glsl */ `
float skirt(vec3 p, float high, vec4 cut) {
  float t = clamp(-p.y / cut.y, 0., 1.), a = atan(p.x, p.z);
  float r = mix(high, cut.x, pow(t, cut.z)) + cut.w * t * sin(a * 11. + sin(a * 3.) * 1.5);
  return max((length(p.xz * vec2(1., 1.12)) - r) * .6, abs(p.y + cut.y * .5) - cut.y * .5) - .01;
}
float bodyAt(vec3 q, float kind, vec4 a, vec4 b) {
  if (kind < .5) return tube(q, a.xyz, b.xyz, a.w, b.w);
  q -= a.xyz;
  if (kind < 1.5) return ball(q, b.xyz);
  if (kind < 2.5) return skirt(q, a.w, b);
  if (kind < 3.5) return drum(q, a.w, b.x, b.y);
  if (kind < 4.5) { q.yz = turned(b.w) * q.yz; return block(q, b.xyz, a.w); }
  return length(vec2(length(q.yz) - a.w, q.x)) - b.x;
}
int met;
void meet(vec3 o, vec3 d, float margin) {
  met = 0;
  for (int i = 0; i < persons; i++) {
    vec4 around = bodies[3 * i + 2]; vec3 q = around.xyz - o; float b = dot(q, d), r = around.w + margin;
    if (dot(q, q) - max(b, 0.) * b < r * r) met |= 1 << i;
  }
}
vec2 people(vec3 p, vec2 best) {
  for (int i = 0; i < persons; i++) {
    if ((met >> i & 1) == 0) continue;
    vec4 place = bodies[3 * i], table = bodies[3 * i + 1], around = bodies[3 * i + 2];
    float outside = length(p - around.xyz) - around.w;
    if (outside > .15) { best = nearer(best, vec2(outside + .02, 0.)); continue; }
    vec3 q = (p - place.xyz) / place.w; q.xz = vec2(table.x * q.x - table.y * q.z, table.y * q.x + table.x * q.z);
    vec2 group = vec2(1e3, -1.);
    for (int k = int(table.z); k < int(table.w); k += 3) {
      vec4 kind = bodies[k];
      float d = bodyAt(q, kind.x, bodies[k + 1], bodies[k + 2]) * place.w;
      if (kind.y == group.y) group.x = blend(group.x, d, kind.z);
      else { best = nearer(best, group); group = vec2(d, kind.y); }
    }
    best = nearer(best, group);
  }
  return best;
}
`
