/*
 * Builds four scenes in which people stand before large shapes written as raw GLSL distance
 * expressions. Each build gets paint ids, adds surfaces and people to the set, and returns
 * set.write with sky, fog and lights. Numbers are put into the shader text either by plain
 * templates or through glslNumber and glslVector, and paint ids reappear in the detail code to
 * single out surfaces. In several scenes the light depends on an opening or a gap, so lights and
 * shapes have to be moved together.
 */
import { box } from '../model'
import { addPerson } from '../person'
import type { Scene } from '../scene'
import { glslNumber, glslVector } from '../set'

export const saltAndIron: Scene[] = [
  {
    slug: 'sixteen-locks',
    build(set) {
      const floor = set.paint('#2a1512', { gloss: 0.4 })
      // The door block runs from y = -1 to 59, so its foot is below the floor and no light passes
      // under it. The slot of the keyhole narrows from .95 either side at the floor to .5 at y =
      // 3, where the round part, which starts at 2.2, already overlaps it.
      const door = set.paint('#3a1a15', { gloss: 0.08 })
      set.add('p.y', floor)
      // A door whose keyhole is so large that a person can walk through it.
      set.add(
        'carve(block(p - vec3(0., 29., -4.), vec3(40., 30., .35), .02), min(length(p.xy - vec2(0., 3.35)) - 1.15, max(abs(p.x) - mix(.95, .5, clamp(p.y / 3., 0., 1.)), abs(p.y - 1.) - 2.)))',
        door,
      )
      addPerson(set, {
        at: [0.05, 0, -3.3],
        turn: 176,
        hair: 'ponytail',
        wear: 'coat',
        height: 1.72,
        colours: { top: '#1a1012', bottom: '#120c0d' },
        footL: [0.09, 0.07, 0.16],
        footR: [-0.08, 0.1, -0.2],
        holds: [{ body: box([-0.27, 0.62, 0.1], [0.07, 0.11, 0.19], 0.02), colour: '#2a1a14', gloss: 0.2 }],
      })
      // The strong light is at z = -13, behind the door at -4, so it reaches the front through the
      // keyhole.
      return set.write({
        sky: 'return mix(vec3(1.6, .5, .14), vec3(1.3, .16, .05), smoothstep(0., .4, d.y));',
        ambient: ['#6a2a20', '#2a0f0c', 0.2],
        fog: { colour: '#3a0f0a', density: 0.02 },
        lights: [
          { at: [0.6, 5, -13], linearColour: '#ff6a2a', power: 130, soft: 0.04 },
          { at: [-3, 3, 4], linearColour: '#7a3a5a', power: 1.4 },
        ],
        shafts: 0.055,
      })
    },
    poster: { from: [0, 1.1, 5.2], to: [0, 2.35, -4], zoom: 1.9 },
    hero: { from: [-2.4, 1.2, 3], to: [0.2, 1.9, -4], zoom: 1.7 },
    stills: [
      { from: [0.9, 1.4, -0.6], to: [0, 1.3, -3.4], zoom: 1.9, aperture: 0.03 },
      { from: [-4, 0.6, 1], to: [0, 2, -4], zoom: 1.5 },
      { from: [0, 0.25, -0.5], to: [0, 1.2, -4], zoom: 1.5 },
      { from: [0, 6.5, 1.5], to: [0, 0.5, -3.5], zoom: 1.7 },
      { from: [-0.3, 0.8, -2.1], to: [-0.2, 0.7, -3.3], zoom: 1.7, aperture: 0.03 },
      { from: [3.4, 2.4, -1], to: [0, 2, -4], zoom: 1.6 },
    ],
  },
  {
    slug: 'cold-harbour',
    build(set) {
      const ice = set.paint('#8fa9b4', { gloss: 0.5 })
      const steel = set.paint('#33566a', { gloss: 0.08 })
      const orange = set.paint('#d8521c', { gloss: 0.08 })
      set.add('p.y', ice)
      // The second number is a tier: tier 1 is centred at 2.5 + 1.25 = 3.75, and with a half
      // height of 1.22 a gap of .06 stays between tiers. The template puts a dot after x and z so
      // that -5 becomes the float -5.; for -3.6 that gives -3.6., and the replace removes the
      // surplus dot.
      for (const [x, y, z, paint] of [
        [-3.6, 0, -5, steel],
        [-3.3, 1, -5.2, steel],
        [-3.7, 2, -5, orange],
        [-3.5, 3, -5.1, steel],
        [3.5, 0, -6, steel],
        [3.9, 1, -6, steel],
        [3.6, 2, -6.2, steel],
      ] as const)
        set.add(
          `block(p - vec3(${x}., ${y * 2.5 + 1.25}, ${z}.), vec3(1.25, 1.22, 3.), .03)`.replace(
            /(\.\d+)\./g,
            '$1',
          ),
          paint,
        )
      set.add('tube(vec3(p.x, p.y, p.z), vec3(8., 0., -26.), vec3(5., 17., -26.), .25, .2)', steel)
      // Lies in the same plane as the tube above, z = -26, and crosses it near x = 5.3, y = 15.1,
      // so the two read as one structure.
      set.add('tube(p, vec3(9., 14.5, -26.), vec3(-9., 17.5, -26.), .22, .12)', steel)
      // This person and the next face each other, with turns of 90 and -90, and stand 1.6 apart in
      // the gap between the two stacks.
      addPerson(set, {
        at: [-0.75, 0, -1.6],
        turn: 90,
        hair: 'bob',
        wear: 'coat',
        colours: { top: '#18222c', bottom: '#101418' },
      })
      addPerson(set, {
        at: [0.85, 0, -1.7],
        turn: -90,
        hair: 'short',
        wear: 'coat',
        broad: true,
        height: 1.85,
        colours: { top: '#1c1a1a', bottom: '#101010' },
      })
      // Cracks in the ice are the places where a noise value is within .012 of .47, which draws
      // thin winding lines. The ribs on the blocks run along z on faces that point sideways and
      // along x on the others; without that choice, the side faces would have no upright ribs.
      return set.write({
        sky: `float h = max(d.y, 0.); return mix(vec3(.5, .62, .68), vec3(.1, .19, .27), smoothstep(0., .55, h)) * .8;`,
        ambient: ['#8fb4c8', '#4a6474', 0.34],
        fog: { colour: '#7c98a4', density: 0.035 },
        lights: [
          { at: [0.3, 4.5, -10], linearColour: '#ffd9a8', power: 34, haze: 0.012, soft: 0.05 },
          { at: [-4, 5, 4], linearColour: '#6a9cc0', power: 9 },
        ],
        detail: `
          if (id == ${ice}) { float c = abs(clouds(vec3(p.xz * .9, 0.)) - .47); s.colour *= .75 + .5 * clouds(vec3(p.xz * 3., 2.)); if (c < .012) { s.colour *= .45; s.gloss = .2; } }
          if (id == ${steel} || id == ${orange}) s.colour *= .72 + .28 * step(.5, fract((abs(n.x) > .5 ? p.z : p.x) * 3.6));`,
      })
    },
    poster: { from: [0.05, 1, 4.6], to: [0.05, 2.5, -3], zoom: 1.7 },
    hero: { from: [-0.6, 1.2, 3.2], to: [0.1, 1.5, -3], zoom: 1.7 },
    stills: [
      { from: [0.1, 1.5, 1], to: [0.05, 1.4, -1.7], zoom: 2, aperture: 0.02 },
      { from: [-2, 1.7, -0.9], to: [1, 1.5, -1.9], zoom: 1.9, aperture: 0.04 },
      { from: [2.2, 1.7, -0.9], to: [-0.8, 1.45, -1.6], zoom: 1.9, aperture: 0.04 },
      { from: [0, 7, 5], to: [0, 0.8, -3], zoom: 1.6 },
      { from: [0, 0.2, 2], to: [0, 1.4, -4], zoom: 1.4 },
      { from: [-1.5, 3, 0], to: [-3.6, 5.4, -5], zoom: 1.4 },
    ],
    weather: 'snow',
  },
  {
    slug: 'the-understudy',
    build(set) {
      const stage = set.paint('#4a2416', { gloss: 0.35 })
      const curtain = set.paint('#8c0f18')
      set.add('p.y', stage)
      // The surface waves round z = -3.2 by at most .31. For x within .42 of the middle it comes
      // forward by 1.6, to about -1.6. The folds make the value change faster than a true
      // distance, hence the factor .45.
      set.add(
        '(p.z + 3.2 + .22 * sin(p.x * 7.) + .09 * sin(p.x * 17. + 1.) + (abs(p.x) < .42 ? -1.6 : 0.)) * .45',
        curtain,
      )
      // A hole in the ceiling forms the beam of light.
      set.add(
        'carve(block(p - vec3(0., 5.4, 0.), vec3(9., .03, 9.), .01), length(p.xz - vec2(-.08, -.1)) - .27)',
        curtain,
      )
      addPerson(set, {
        at: [0, 0, -0.4],
        turn: 8,
        hair: 'bun',
        wear: 'gown',
        colours: { top: '#f2e8d8', bottom: '#f2e8d8', skin: '#2a1512' },
        handL: [0.42, 1.32, 0.16],
        handR: [-0.42, 1.3, 0.16],
      })
      // Stands at z = -2.35, beside the forward strip of curtain and behind its front, so from the
      // middle the strip can hide part of the figure.
      addPerson(set, {
        at: [0.62, 0, -2.35],
        turn: -10,
        hair: 'long',
        wear: 'gown',
        colours: { top: '#2a0a0c', bottom: '#2a0a0c', skin: '#1a0808' },
      })
      // The first light is above the ceiling and shines through the hole. From 6.6 down to 5.4 is
      // 1.2, so at the floor the beam has spread 5.5 times: a circle of about 1.5 round x = -.44,
      // z = -1.2. That takes in the front figure and just misses the one behind. Moving the hole
      // or the light shifts this circle.
      return set.write({
        sky: 'return vec3(.01, .002, .003);',
        ambient: ['#5a1a1a', '#1a0808', 0.12],
        fog: { colour: '#1a0406', density: 0.02 },
        lights: [
          { at: [0, 6.6, 0.15], linearColour: '#fff0d0', power: 90, soft: 0.02 },
          { at: [2.4, 2.2, -0.6], linearColour: '#ff3c2c', power: 3 },
          { at: [-3.4, 2.6, 0.5], linearColour: '#c02a3c', power: 3 },
        ],
        shafts: 0.02,
        detail: `if (id == ${stage}) s.colour *= .7 + .3 * step(.06, fract(p.x * 3.));`,
      })
    },
    poster: { from: [0, 1.2, 4.9], to: [0.02, 1.75, -1], zoom: 2.05 },
    hero: { from: [-1.5, 0.9, 3.6], to: [0.3, 1.2, -1], zoom: 2 },
    stills: [
      { from: [0.6, 1.5, 1.6], to: [0.1, 1.35, -0.5], zoom: 2.1, aperture: 0.03 },
      { from: [0, 4.6, 2.6], to: [0, 0.4, -0.6], zoom: 1.7 },
      { from: [0.1, 1.5, -0.9], to: [0.65, 1.45, -2.4], zoom: 1.5 },
      { from: [-2.8, 0.4, 1], to: [0.2, 1.1, -0.8], zoom: 1.7 },
      { from: [0, 1.5, 1.1], to: [0, 1.6, -0.4], zoom: 2.2 },
      { from: [1.8, 1.7, 0.4], to: [0.2, 1.2, -2], zoom: 1.6 },
    ],
  },
  {
    slug: 'no-witness-but-snow',
    build(set) {
      const snow = set.paint('#dfe9f4')
      const log = set.paint('#2a1e18')
      const tree = set.paint('#16222a')
      const pane = set.paint('#ffb85c', { glow: 3.2 })
      // In land, the ground behind z = -16 climbs .32 per unit. In steps, each cell of 1 / 1.6 =
      // .625 units of z holds one footprint, set .13 to alternate sides of a winding path. For z =
      // 1, k is 1, so the print is centred at z = .94 and x = .22 + .13 = .35. The zero factor
      // leaves height out of the distance.
      set.define(`float land(vec3 p) { return p.y - .5 * noise(vec3(p.xz * .22, 0.)) - .06 * noise(vec3(p.xz * 1.3, 4.)) - max(0., -p.z - 16.) * .32 + .2; }
        float steps(vec3 p) { float path = .45 * sin(p.z * .5); float k = floor(p.z * 1.6); float side = mod(k, 2.) < 1. ? -.13 : .13;
          return length((p - vec3(path + side, p.y, (k + .5) / 1.6)) * vec3(1.9, 0., .9)); }`)
      // Adding to the distance lowers the surface, so prints sink by up to .1. The track ends at z
      // = -8, short of the cabin front at -8.7.
      set.add('(land(p) + (p.z > -8. && p.z < 9. ? .1 * smoothstep(.24, .1, steps(p)) : 0.)) * .75', snow)
      set.add('block(p - vec3(0., 1., -10.), vec3(1.7, 1.1, 1.3), .03)', log)
      set.add('block(p - vec3(.75, 1.15, -8.7), vec3(.3, .3, .03), .01)', pane)
      set.add('block(p - vec3(-.65, .85, -8.7), vec3(.33, .75, .02), .01)', pane)
      // The roof slab is highest at x = 0 and drops .72 per unit to both sides; the other terms
      // cut it off .5 beyond the side walls and .45 beyond the front and back. The slope makes the
      // value too large by about 1.23, which the factor .75 makes up for.
      set.add(
        'max(abs(p.y - 3.05 + abs(p.x) * .72) - .16, max(abs(p.x) - 2.2, abs(p.z + 10.) - 1.75)) * .75',
        snow,
      )
      // The helpers write the numbers because a whole one such as 8 would print without a decimal
      // point in a plain template.
      for (const [x, z, h, seed] of [
        [-3.6, -9, 6.5, 1],
        [3.4, -11, 7.4, 2],
        [-5.5, -12, 8, 3],
        [5.8, -9, 6, 4],
        [-2.6, -14, 8.5, 5],
        [2.4, -15, 8, 6],
      ] as const)
        set.add(`pine(p - ${glslVector([x, 0.1, z])}, ${glslNumber(h)}, ${glslNumber(seed)})`, tree)
      // The warm light is half a unit in front of the panes, so it falls on the snow and the cabin
      // front as if it came from them. The detail code whitens tree surfaces more the further they
      // face up.
      return set.write({
        sky: `float h = max(d.y, 0.); vec3 c = mix(vec3(.13, .2, .34), vec3(.012, .025, .065), smoothstep(0., .6, h));
          c = mix(c, vec3(.05, .085, .16), smoothstep(.01, 0., h - .42 * ridge(d, 5., .8)));
          return c + vec3(.8) * step(.9985, hash(floor(d.xy / d.z * 210.))) * smoothstep(.2, .5, h);`,
        ambient: ['#5f84c0', '#2a3c60', 0.32],
        fog: { colour: '#2a3f63', density: 0.02 },
        lights: [
          { at: [-0.2, 1.15, -8.2], linearColour: '#ff9c3c', power: 6, haze: 0.006, soft: 0.1 },
          { at: [-6, 7, -3], linearColour: '#86a8e0', power: 0.32, far: true, soft: 0.05 },
        ],
        detail: `if (id == ${tree}) s.colour = mix(s.colour, vec3(.55, .65, .8), smoothstep(.1, .7, n.y) * .8);
          if (id == ${log}) s.colour *= .5 + .7 * abs(sin(p.y * 14.));`,
      })
    },
    poster: { from: [0.5, 2.3, 6.8], to: [0.1, 1.95, -9], zoom: 1.9 },
    hero: { from: [-2.5, 1.6, 3.5], to: [0.4, 1.6, -10], zoom: 1.7 },
    stills: [
      { from: [1.2, 1.4, -4.6], to: [0.3, 1.1, -9], zoom: 1.8 },
      { from: [0, 0.9, 4], to: [0, 0.2, 0], zoom: 1.6, aperture: 0.05 },
      { from: [-7, 3, 2], to: [0, 1.8, -10], zoom: 2 },
      { from: [0, 9, 8], to: [0, 0, -6], zoom: 1.7 },
      { from: [2.2, 1.3, -6.8], to: [0.6, 1.1, -8.8], zoom: 1.8, aperture: 0.03 },
      { from: [6, 1.2, -4], to: [-1, 2, -10], zoom: 1.6 },
    ],
    weather: 'snow',
  },
]
