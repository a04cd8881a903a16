/*
 * Describes three 3D scenes: a taster at a low table before a round moon gate, an inn at night
 * with a fox's shadow on its paper wall, and a great bell under a tiled roof. Each build registers
 * materials, adds GLSL distance shapes, models and people, and returns what set.write produces.
 * Related things are often placed separately, such as a lantern, the person beside it and the
 * light it seems to give. They share coordinates but no link, so they have to be moved together.
 */
import { addModel, ball, box, disc, tube } from '../model'
import { addPerson } from '../person'
import type { Scene } from '../scene'
import { glslNumber, glslVector } from '../set'

/**
 * x and y offsets from the model origin at [0, 1, -4.4], chosen to follow the two branches of the
 * first scene. [0.38, 1.74], for instance, lands at height 2.74, next to the branch tip at (.35,
 * 2.75). Moving a branch means changing these too.
 */
const blossoms = [
  [0.38, 1.74],
  [0.62, 1.4],
  [0.85, 1.3],
  [1.1, 0.95],
  [0.12, 0.95],
  [0.34, 0.86],
  [0.7, 0.88],
  [0.5, 1.62],
] as const

export const moonwell: Scene[] = [
  {
    slug: 'the-queens-taster',
    build(set) {
      const floor = set.paint('#3a2416', { gloss: 0.45 })
      const wall = set.paint('#123a34')
      const gold = set.paint('#c89238', { gloss: 0.4 })
      const moon = set.paint('#f6d79a', { glow: 0.62 })
      set.add('p.y', floor)
      // The circle ignores z, so the round opening goes right through the wall. The gold ring
      // below repeats its centre (0, 1.95) with a slightly larger radius, 1.62 against 1.6, to
      // cover the edge.
      set.add(
        'carve(block(p - vec3(0., 3., -3.2), vec3(40., 9., .2), .01), length(p.xy - vec2(0., 1.95)) - 1.6)',
        wall,
      )
      set.add('length(vec2(length(p.xy - vec2(0., 1.95)) - 1.62, p.z + 2.98)) - .045', gold)
      // The layers depend on their order in depth: this glowing panel at z -5.4, the first light
      // at -4.9, the branches near -4.5, then the wall at -3.2. The light is therefore behind both
      // branches and gate, and the beams set by `shafts` start there.
      set.add('block(p - vec3(0., 2., -5.4), vec3(6., 4., .05), .01)', moon)
      // The branches reuse the floor's material, so repainting the floor changes them as well.
      set.add('tube(p, vec3(2.6, .2, -4.4), vec3(.35, 2.75, -4.5), .055, .02)', floor)
      set.add('tube(p, vec3(1.2, 1.75, -4.45), vec3(.1, 1.95, -4.5), .03, .012)', floor)
      addModel(set, [0, 1, -4.4], {}, [
        { bodies: blossoms.map(([x, y]) => ball([x, y, 0], [0.055, 0.055, 0.03], 0.001)), colour: '#e0483c' },
      ])
      // Offsets are multiplied by the scale, so the table top at 0.36 ends up about 0.4 above the
      // floor. Odd and even dishes alternate between two rows.
      addModel(set, [0, 0, -0.55], { scale: 1.1 }, [
        {
          bodies: [
            box([0, 0.36, 0], [0.92, 0.025, 0.34], 0.02),
            box([-0.8, 0.17, 0], [0.04, 0.17, 0.26], 0.02),
            box([0.8, 0.17, 0], [0.04, 0.17, 0.26], 0.02),
          ],
          colour: '#5a1810',
          gloss: 0.35,
        },
        {
          bodies: [-0.7, -0.42, -0.14, 0.14, 0.42, 0.7].flatMap((x, index) => [
            disc([x, 0.415, index % 2 ? 0.1 : -0.12], 0.085, 0.03),
            ball([x, 0.44, index % 2 ? 0.1 : -0.12], [0.06, 0.025, 0.06], 0.01),
          ]),
          colour: '#d9a83c',
          gloss: 0.55,
        },
        {
          bodies: [disc([0.28, 0.43, -0.13], 0.07, 0.045), ball([0.28, 0.47, -0.13], [0.05, 0.03, 0.05])],
          colour: '#1c4a8c',
          gloss: 0.5,
        },
      ])
      // The figure is sunk 0.42 into the floor, so that it appears seated behind the low table.
      // Hand and utensil heights count from that lowered origin: the right hand at 1.28 is 0.86
      // above the floor.
      addPerson(set, {
        at: [0, -0.42, -1.45],
        turn: 0,
        hair: 'bun',
        wear: 'hanbok',
        colours: { top: '#e9dcc0', bottom: '#a32a22', skin: '#7a4a34' },
        handR: [-0.2, 1.28, 0.36],
        handL: [0.28, 0.98, 0.36],
        holds: [
          { body: tube([-0.19, 1.27, 0.4], [-0.02, 1.5, 0.36], 0.009, 0.018), colour: '#e8f0f4', gloss: 0.8 },
        ],
      })
      return set.write({
        sky: 'return vec3(.2, .16, .1);',
        ambient: ['#ffe2b0', '#3a2a1c', 0.13],
        fog: { colour: '#1a3a32', density: 0.012 },
        lights: [
          { at: [0, 2.1, -4.9], linearColour: '#ffe0a0', power: 13, soft: 0.12 },
          { at: [-2.4, 2.2, 1.6], linearColour: '#ff9c50', power: 4.2, soft: 0.1 },
          { at: [2.6, 1.4, 1.4], linearColour: '#3c8c7c', power: 2.2 },
        ],
        shafts: 0.012,
        detail: `if (id == ${wall}) { vec2 g = abs(fract(p.xy * 1.6) - .5); s.colour *= 1. + .9 * step(.44, max(g.x, g.y)); }
          if (id == ${moon}) s.glow *= .75 + .55 * clouds(p * 1.3);`,
      })
    },
    poster: { from: [0, 1.25, 4.3], to: [0, 1.55, -1.5], zoom: 1.95 },
    hero: { from: [-1.6, 1.2, 2.6], to: [0.15, 1.1, -1.6], zoom: 1.6 },
    stills: [
      { from: [0.9, 1.2, 0.9], to: [0, 0.95, -1.4], zoom: 1.9, aperture: 0.02 },
      { from: [0.2, 0.85, 0.7], to: [0.25, 0.45, -0.6], zoom: 1.7, aperture: 0.03 },
      { from: [-2.6, 1.8, 0.2], to: [0.4, 1, -1.6], zoom: 1.5 },
      { from: [0, 3.6, 0.6], to: [0, 0.3, -1], zoom: 1.5 },
      { from: [0, 1, 0.9], to: [-0.05, 0.98, -1.4], zoom: 2.3 },
      { from: [1.8, 0.5, 0.6], to: [-0.3, 0.9, -1.6], zoom: 1.5 },
    ],
  },
  {
    slug: 'the-fox-keeps-the-inn',
    build(set) {
      const ground = set.paint('#2c3a34')
      const tile = set.paint('#2a3440', { gloss: 0.15 })
      const wood = set.paint('#4a2a1a')
      const paper = set.paint('#ffca7c', { glow: 1.5 })
      const tree = set.paint('#0f2226')
      // The ground is nearly level from x -4 to 2.8 and rises on both sides by .35 for each metre
      // beyond. At x 5.4 that is (6 - 3.4) * .35 = 0.91.
      set.add('p.y - .25 * noise(vec3(p.xz * .5, 0.)) + .12 - max(0., abs(p.x + .6) - 3.4) * .35', ground)
      set.add('tiledRoof(p - vec3(.4, 2.75, -7.), vec2(3.9, 2.3), 1.35)', tile)
      set.add('block(p - vec3(.4, 1.4, -7.), vec3(2.7, 1.35, 1.1), .02)', paper)
      set.add('block(p - vec3(.4, .22, -6.6), vec3(3.1, .12, 1.7), .03)', wood)
      set.add('drum(vec3(abs(p.x - .4) - 2.75, p.y - 1.5, p.z + 5.7), .085, 1.45, .02)', wood)
      // Coordinates go through glslVector and glslNumber because a whole number such as -9 must
      // reach GLSL as the float -9. and not as an integer.
      for (const [x, z] of [
        [-5.2, -9],
        [5.4, -8],
        [-6.2, -5],
        [6.6, -4],
        [-3.6, -13],
        [3.4, -13],
      ] as const)
        set.add(`pine(p - ${glslVector([x, 0.4, z])}, 8., ${glslNumber(x)})`, tree)
      addPerson(set, {
        at: [-0.9, 0.02, -2.6],
        turn: 192,
        hair: 'bun',
        wear: 'hanbok',
        colours: { top: '#f2ece0', bottom: '#b8321e' },
        handL: [0.46, 1.28, 0.22],
        holds: [{ body: tube([0.46, 1.3, 0.25], [0.6, 1.34, 0.4], 0.012), colour: '#2a1a10' }],
      })
      // The lantern is a model of its own, not one of the things the person holds, so it stays
      // behind if the person moves or turns. The first light, at z -2.55, sits just in front of
      // it, outside the 0.12 radius of the glowing ball.
      addModel(set, [-1.62, 0.02, -2.75], { turn: 0 }, [
        { bodies: [ball([0, 1.06, 0], [0.12, 0.16, 0.12])], colour: '#ffb85a', glow: 3.4 },
        { bodies: [disc([0, 1.22, 0], 0.07, 0.015), disc([0, 0.9, 0], 0.07, 0.015)], colour: '#1a0f0a' },
      ])
      // The fox has no geometry: it is a test on x and y that darkens the paper. Its origin is at
      // (.95, .76), just above the dark base that ends at y .75, and one unit is 1.1 m. The fan of
      // tails runs from angle -.35 to 2.45, where (a + .1) * 3.1 passes nine petal centres, -.5 to
      // 7.5. The wooden frame comes after the fox and sets a fixed colour, so it stays whole
      // across the shadow.
      return set.write({
        sky: `float h = max(d.y, 0.); vec3 c = mix(vec3(.1, .25, .28), vec3(.008, .035, .06), smoothstep(0., .7, h));
          float m = length(d - normalize(vec3(.2, .5, -1.))); c = mix(c, vec3(1.1, 1., .82), smoothstep(.104, .1, m)) + vec3(.12, .15, .13) * exp(-m * 5.);
          c = mix(c, vec3(.03, .09, .11), smoothstep(.01, 0., h - .5 * ridge(d, 2., .9)));
          return c;`,
        ambient: ['#4a8488', '#1c302c', 0.3],
        fog: { colour: '#1d4448', density: 0.035, height: 3 },
        lights: [
          { at: [-1.62, 1.1, -2.55], linearColour: '#ffa040', power: 1.5, haze: 0.012 },
          { at: [0.4, 1.3, -5], linearColour: '#ffa850', power: 7, haze: 0.004 },
          { at: [-4, 7, -3], linearColour: '#9cc8d0', power: 0.25, far: true, soft: 0.06 },
        ],
        extra: `
          /** True inside the shadow on the paper: a sitting fox with nine tails. */
          bool fox(vec2 q) {
            vec2 t = q - vec2(.32, .28); float a = atan(t.x, t.y), r = length(t);
            float petal = abs(fract((a + .1) * 3.1) - .5);
            if (a > -.35 && a < 2.45 && r < 1.62 - .5 * petal * petal * 4. && r > .2 && petal < .46 - .3 * smoothstep(.9, .2, r)) return true;
            if (length((q - vec2(.05, .42)) * vec2(1.35, .85)) < .42) return true;
            if (length((q - vec2(-.12, .92)) * vec2(1.3, .9)) < .3) return true;
            vec2 h = q - vec2(-.24, 1.3);
            if (length(h * vec2(1., 1.15)) < .23) return true;
            if (h.x < 0. && h.x > -.47 && abs(h.y + .05 + h.x * .12) < .13 * (1. + h.x * 2.)) return true;
            vec2 e = vec2(abs(h.x - .05) - .12, h.y - .12);
            return e.y > 0. && e.y < .3 && abs(e.x) < .085 * (1. - e.y / .3);
          }`,
        detail: `if (id == ${paper} && fox((p.xy - vec2(.95, .76)) / 1.1)) { s.glow *= .05; s.colour *= .04; }
          if (id == ${paper}) { vec2 g = abs(fract(vec2(p.x * 3.4, p.y * 2.6)) - .5); if (max(g.x, g.y) > .44 || p.y < .75) { s.glow = vec3(0.); s.colour = vec3(.06, .03, .015); } else s.glow *= .6 + .5 * smoothstep(3., .5, p.y); }`,
      })
    },
    poster: { from: [0.1, 1.25, 1.9], to: [0.25, 2.15, -4], zoom: 1.55 },
    hero: { from: [-1.6, 1.4, 1.6], to: [0.3, 1.6, -5], zoom: 1.7 },
    stills: [
      { from: [-0.2, 1.5, 0], to: [-0.95, 1.2, -2.6], zoom: 1.9, aperture: 0.02 },
      { from: [5, 2.4, 2], to: [0, 1.6, -6], zoom: 1.9 },
      { from: [-1.9, 1.25, -1.4], to: [-1.5, 1.1, -2.7], zoom: 1.7, aperture: 0.03 },
      { from: [0.4, 0.8, -2.8], to: [0.4, 1.7, -7], zoom: 1.4 },
      { from: [-5, 5, 4], to: [0.4, 1, -6], zoom: 1.8 },
      { from: [0.9, 1.3, -2.4], to: [1.1, 1.5, -6], zoom: 1.3 },
    ],
    weather: 'dust',
  },
  {
    slug: 'the-third-bell',
    build(set) {
      const stone = set.paint('#8c7460', { gloss: 0.12 })
      const bronze = set.paint('#5a4a2c', { gloss: 0.3 })
      const red = set.paint('#9a2c1c')
      const tile = set.paint('#3a3c3c', { gloss: 0.1 })
      set.add('p.y', stone)
      // Defines a bell 3 m high with its rim at y 0. The radius r shrinks from 1.22 at the rim to
      // 1.22 - .06 - .28 - .7 = .18 at the top, mostly near the top because of the ninth power.
      // The abs makes a hollow shell .12 thick, which matters because one still looks up under the
      // rim into the bell. write puts this function ahead of map, so shapes can call it.
      set.define(`float bell(vec3 p) { float t = clamp(p.y / 3., 0., 1.); float r = 1.22 - .06 * smoothstep(.0, .2, t) - .28 * smoothstep(.5, 1., t) - .7 * pow(t, 9.);
        r += .035 * smoothstep(.03, .0, abs(t - .06)) + .03 * smoothstep(.02, 0., abs(t - .62)) + .02 * sin(atan(p.x, p.z) * 4.) * smoothstep(.09, .0, abs(t - .76));
        return max(abs(length(p.xz) - r) - .06, abs(p.y - 1.5) - 1.5) * .7; }`)
      set.add('bell(p - vec3(0., 2.15, -4.))', bronze)
      // The hanging loop. The bell's top is at 2.15 + 3 = 5.15 and the loop reaches down to 4.99,
      // so the two overlap; raise or lower them together.
      set.add('length(vec2(length(p.xy - vec2(0., 5.25)) - .2, p.z + 4.)) - .06', bronze)
      // Mirroring in both x and z makes four pillars from one expression, at x -3.1 and 3.1 and at
      // z -2 and -6. The beams below use the same mirror in z to rest over them.
      set.add('drum(vec3(abs(p.x) - 3.1, p.y - 3., abs(p.z + 4.) - 2.), .22, 3.1, .03)', red)
      set.add('block(p - vec3(0., 5.75, -4.), vec3(3.6, .2, .25), .03)', red)
      set.add('block(vec3(p.x, p.y - 6.05, abs(p.z + 4.) - 2.), vec3(3.6, .2, .22), .03)', red)
      set.add('tiledRoof(p - vec3(0., 6.3, -4.), vec2(5., 3.6), 1.7)', tile)
      addPerson(set, {
        at: [0.1, 0, -2.1],
        turn: 180,
        hair: 'ponytail',
        wear: 'hanbok',
        height: 1.64,
        colours: { top: '#d8e4da', bottom: '#2c5a68' },
        nod: [0, 0.01, -0.03],
      })
      // The low first light comes from behind the bell, so the side facing the poster camera is in
      // shade and the beams start there. The paving is slabs 1 / .7 = 1.43 m wide; the floor term
      // shifts every other row by half a slab, as in brickwork, and the joints are darkened to .7.
      return set.write({
        sky: `float h = max(d.y, 0.); vec3 c = mix(vec3(1.35, .62, .26), vec3(.42, .3, .38), smoothstep(0., .5, h));
          c = mix(c, vec3(.52, .27, .2), smoothstep(.012, 0., h - .2 * ridge(d, 4., 1.)));
          return mix(c, vec3(.3, .15, .14), smoothstep(.01, 0., h - .1 * ridge(d, 9., 1.4)));`,
        ambient: ['#ffb888', '#6a4436', 0.3],
        fog: { colour: '#d07a4a', density: 0.014 },
        lights: [
          { at: [-1.4, 1.1, -5], linearColour: '#ffa04e', power: 1.7, far: true, soft: 0.04 },
          { at: [3, 3, 3], linearColour: '#8c7ac0', power: 9 },
        ],
        shafts: 0.006,
        detail: `if (id == ${stone}) { vec2 g = fract(p.xz * .7 + vec2(.5 * floor(p.z * .7), 0.)); s.colour *= .7 + .3 * step(.03, min(g.x, g.y)); }
          if (id == ${bronze}) s.colour *= .8 + .5 * clouds(p * 3.);`,
      })
    },
    poster: { from: [-0.1, 0.95, 4.2], to: [0, 3.05, -4], zoom: 1.45 },
    hero: { from: [-3.6, 1, 3.4], to: [0.4, 2.7, -4], zoom: 1.35 },
    stills: [
      { from: [0.7, 1.5, 0.3], to: [0.05, 1.7, -3], zoom: 1.6 },
      { from: [-7, 2.6, 6], to: [0, 3, -4], zoom: 1.8 },
      { from: [0, 0.3, -1.4], to: [0, 3.4, -4.2], zoom: 1.1 },
      { from: [3, 1.5, -1.6], to: [-0.4, 1.6, -2.8], zoom: 1.7 },
      { from: [0.1, 9, 5], to: [0, 1, -2.4], zoom: 1.7 },
      { from: [-1.4, 1.3, -0.8], to: [0.1, 1.25, -2.1], zoom: 1.9, aperture: 0.03 },
    ],
    weather: 'dust',
  },
]
