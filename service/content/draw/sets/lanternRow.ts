/*
 * Describes three 3D scenes: a pier at night with a ferry, a wedding, and a figure beside a giant
 * pen on ruled paper. Each build paints materials, adds shapes as GLSL distance strings, places
 * people, and returns what set.write makes of them. Much of the fine detail, such as lit windows,
 * roses and handwriting, is not geometry but colour, glow or normals changed in the detail GLSL.
 * That code works from world positions, so it must be adjusted when the shapes under it move.
 */
import { addPerson } from '../person'
import { box } from '../model'
import type { Scene } from '../scene'

/**
 * Camera points use the same coordinates as the shapes. The wedding poster aims at z -2 but sets
 * focus to 5.6, the distance along z from the camera at 4.4 to the bride at -1.2.
 */
export const lanternRow: Scene[] = [
  {
    slug: 'the-last-ferry-waits',
    build(set) {
      const sea = set.paint('#0c2530', { gloss: 0.9 })
      const wood = set.paint('#4a3a2e', { gloss: 0.12 })
      const iron = set.paint('#14181b', { gloss: 0.2 })
      const lamp = set.paint('#ffc878', { glow: 9 })
      const hull = set.paint('#c9d3d2')
      const stripe = set.paint('#b5402c')
      set.add('p.y + .8', sea)
      // The top of the deck is at -.08 + .08 = 0, the height at which the passenger and the lamp
      // post stand.
      set.add('block(p - vec3(0., -.08, 1.), vec3(1.15, .08, 8.), .01)', wood)
      // abs mirrors the posts to both sides and mod repeats them every 2.6 m. The max term ends
      // the rows near the ends of the pier: at z 20 it adds 11.2 to the z offset, so no post
      // appears there.
      set.add(
        'drum(vec3(abs(p.x) - 1.1, p.y + .4, mod(p.z, 2.6) - 1.3 + max(0., abs(p.z - 1.) - 7.8)), .08, .62, .02)',
        wood,
      )
      set.add('tube(p, vec3(1., 0., -5.4), vec3(1., 3.1, -5.4), .035, .03)', iron)
      set.add('tube(p, vec3(1., 3.1, -5.4), vec3(.62, 3.18, -5.4), .02, .02)', iron)
      // The glow only makes this ball look bright; the first light in `lights` does the lighting.
      // That light sits 0.1 below the ball's centre, outside its 0.07 vertical radius, so move
      // both together.
      set.add('ball(p - vec3(.62, 3.08, -5.4), vec3(.085, .07, .085))', lamp)
      set.add('block(p - vec3(-4.4, -.1, -24.), vec3(4.6, .8, 1.4), .3)', hull)
      set.add('block(p - vec3(-4.4, .15, -22.58), vec3(4.5, .12, .05), .02)', stripe)
      set.add('block(p - vec3(-3.6, 1.3, -24.), vec3(3., .75, 1.1), .1)', hull)
      set.add('block(p - vec3(-2.6, 2.5, -24.), vec3(1.1, .5, .8), .1)', hull)
      set.add('drum(p - vec3(-4.9, 2.7, -24.), .32, .7, .04)', stripe)
      addPerson(set, {
        at: [0.1, 0, -4.3],
        turn: 174,
        hair: 'long',
        wear: 'coat',
        colours: { top: '#7d2f2a', bottom: '#1b1d22', hair: '#0d0a0a' },
        footR: [-0.08, 0.07, 0.06],
        holds: [{ body: box([-0.42, 0.28, 0.02], [0.09, 0.22, 0.31], 0.03), colour: '#a0713c', gloss: 0.15 }],
      })
      // Waves change only the normal, so the sea stays a flat plane at y -.8. Planks are 0.25 m
      // long in z, with a dark joint at the start of each. Ferry windows are drawn on hull faces
      // that point towards +z, spaced 0.8 m apart; y * .9 + .2 puts the main rows at about 1.28 to
      // 1.78 and 2.39 to 2.89, one for each upper deck.
      return set.write({
        sky: `float h = max(d.y, 0.);
          vec3 c = mix(vec3(.19, .3, .33), vec3(.008, .03, .055), smoothstep(0., .5, h));
          c = mix(c, vec3(.045, .1, .125), smoothstep(.012, 0., h - .11 * ridge(d, 3., 1.)));
          return mix(c, vec3(.02, .055, .075), smoothstep(.008, 0., h - .07 * ridge(d, 8., 1.6)));`,
        ambient: ['#3d6673', '#14262c', 0.55],
        fog: { colour: '#3c5f68', density: 0.022, height: 5 },
        lights: [
          { at: [0.62, 2.98, -5.4], linearColour: '#ffb45e', power: 7, haze: 0.012, soft: 0.05 },
          { at: [-3.2, 1.4, -22.2], linearColour: '#ffb060', power: 22, haze: 0.006 },
          { at: [2, 6, -12], linearColour: '#7fb4c6', power: 22 },
        ],
        detail: `
          if (id == ${sea}) s.normal = ripples(p * vec3(1., 1., 2.2), n, 1.1, .13);
          if (id == ${wood}) { float k = fract(p.z * 4.); s.colour *= (.7 + .5 * noise(p * vec3(9., 2., 40.))) * smoothstep(0., .08, k); }
          if (id == ${hull} && p.y > .6 && n.z > .5) { vec2 w = fract(vec2(p.x * 1.25, p.y * .9 + .2)); if (w.x > .2 && w.x < .8 && w.y > .35 && w.y < .8) s.glow = vec3(2.6, 1.35, .5); }`,
      })
    },
    poster: { from: [-0.25, 1.15, 2.4], to: [-0.2, 1.75, -4.3], zoom: 1.75, aperture: 0.03 },
    hero: { from: [-1.9, 1.2, 1.2], to: [0.1, 1.45, -5], zoom: 1.9, aperture: 0.03 },
    stills: [
      { from: [1.6, 1.5, -1.6], to: [0, 1.35, -4.6], zoom: 2.3, aperture: 0.04 },
      { from: [0, 2.6, 8], to: [-1, 1, -8], zoom: 2.2 },
      { from: [-6, 0, -10], to: [-3, 1.2, -24], zoom: 2 },
      { from: [-0.6, 0.35, -2.6], to: [0.3, 0.5, -4.4], zoom: 2, aperture: 0.04 },
      { from: [3.4, 0.2, -1], to: [-0.6, 1.6, -6], zoom: 1.5 },
      { from: [0.3, 2.3, -3.6], to: [0.64, 3, -5.4], zoom: 2.4, aperture: 0.05 },
    ],
    weather: 'rain',
  },
  {
    slug: 'borrowed-wedding',
    bright: true,
    build(set) {
      const floor = set.paint('#f3dfd2', { gloss: 0.22 })
      const carpet = set.paint('#fff4ea')
      const flowers = set.paint('#f4a9a0')
      const candle = set.paint('#fff1d8', { glow: 0.5 })
      set.add('p.y', floor)
      set.add('block(p - vec3(0., .01, 0.), vec3(1.05, .012, 14.), .01)', carpet)
      // An arch of flowers. Below y 1.5 the max gives 0, so the legs stand straight at x -1.75 and
      // 1.75; above it the shape is a half circle that peaks at 1.5 + 1.75 = 3.25. The bumps make
      // the value change faster than the real distance, hence the scaling by .55.
      set.add(
        `(length(vec2(length(vec2(p.x, max(p.y - 1.5, 0.))) - 1.75, p.z + 3.4)) - .3 - .2 * noise(p * 3.6) - .09 * abs(sin(p.x * 13. + p.y * 5.) * sin(p.y * 13.) * sin(p.z * 13. + p.x * 4.))) * .55`,
        flowers,
      )
      // Bunches on both sides of the carpet, repeated along z without end. The candles below use
      // the same 1.8 spacing and .9 offset, which keeps a candle in each bunch.
      set.add(
        `(length(vec3(abs(p.x) - 1.45, p.y - .12, mod(p.z, 1.8) - .9) * vec3(1., 1.3, 1.)) - .2 - .1 * noise(p * 7.) - .03 * sin(p.x * 30.) * sin(p.z * 30.)) * .6`,
        flowers,
      )
      set.add('drum(vec3(abs(p.x) - 1.5, p.y - .45, mod(p.z, 1.8) - .9), .05, .3, .01)', candle)
      addPerson(set, {
        at: [-0.32, 0, -1.2],
        turn: 172,
        hair: 'bun',
        wear: 'gown',
        colours: { top: '#fffaf2', bottom: '#fffaf2', hair: '#2c1a14' },
        handR: [-0.38, 0.9, 0.04],
      })
      // The couple's hands meet between them. Both are turned about half a circle, which flips x:
      // the bride's right hand lands near -0.32 + 0.38 = 0.06 and the groom's left near 0.46 -
      // 0.36 = 0.10. Moving or turning one of them parts the hands.
      addPerson(set, {
        at: [0.46, 0, -1.25],
        turn: 190,
        hair: 'short',
        wear: 'suit',
        broad: true,
        height: 1.84,
        colours: { top: '#3c5a78', bottom: '#3c5a78', hair: '#191110' },
        handL: [0.36, 0.86, 0.02],
      })
      // Covers the flower shapes with roses, one for each cell of a grid with 1/6 m spacing.
      // Centres are shifted at random, so the nearest may belong to a neighbour, and the loop
      // checks all 27 cells around the point: i = 14 gives the offset (1, 0, 0). The winning
      // cell's hash k picks the colour and rotates the five petals, and green fills the gaps
      // between roses.
      return set.write({
        sky: 'return mix(vec3(.93, .6, .5), vec3(.55, .66, .8), smoothstep(0., .8, d.y + .1)) * 1.05;',
        ambient: ['#ffe6dc', '#e8a79a', 0.62],
        fog: { colour: '#f6c9b8', density: 0.012 },
        lights: [
          { at: [-5, 6, -5], linearColour: '#ffe2bd', power: 1.5, far: true, soft: 0.18 },
          { at: [3, 3, 5], linearColour: '#ffd0c4', power: 6 },
        ],
        detail: `if (id == ${flowers}) { vec3 nearest = vec3(9.), cell = floor(p * 6.); float k = 0.;
          for (int i = 0; i < 27; i++) {
            vec3 c = cell + vec3(i % 3, (i / 3) % 3, i / 9) - 1.;
            vec3 away = p * 6. - c - .5 - .7 * (vec3(hash3(c + 1.3), hash3(c + 2.7), hash3(c + 5.1)) - .5);
            if (dot(away, away) < dot(nearest, nearest)) { nearest = away; k = hash3(c); }
          }
          float e = length(nearest), petal = .5 + .5 * sin(atan(nearest.x, nearest.y + .3 * nearest.z) * 5. + e * 14. + k * 40.);
          vec3 rose = k < .4 ? vec3(1., .9, .84) : k < .58 ? vec3(.78, .1, .15) : k < .8 ? vec3(.97, .5, .47) : vec3(.98, .72, .62);
          s.colour = mix(rose * (1.1 - .5 * e - .28 * petal * smoothstep(.05, .3, e)), vec3(.13, .25, .13), smoothstep(.56, .64, e + .06 * petal)); }`,
      })
    },
    poster: { from: [0, 1.35, 4.4], to: [0.02, 1.52, -2], zoom: 1.75, aperture: 0.03, focus: 5.6 },
    hero: { from: [-1.9, 1.5, 3.6], to: [0.4, 1.35, -2], zoom: 2, aperture: 0.03 },
    stills: [
      { from: [0.9, 1.6, 1.1], to: [0, 1.35, -1.3], zoom: 2.2, aperture: 0.04 },
      { from: [0, 0.5, 6], to: [0, 1.3, -3], zoom: 2 },
      { from: [-1.7, 1.8, 0.4], to: [0.5, 1.5, -1.3], zoom: 2.2, aperture: 0.05 },
      { from: [1.1, 0.6, 2.4], to: [1.5, 0.4, -0.5], zoom: 1.8, aperture: 0.06, focus: 1.6 },
      { from: [0, 3.6, 2.2], to: [0, 0.6, -1.6], zoom: 1.7 },
      { from: [-0.3, 1.1, 0.7], to: [0.1, 1, -1.2], zoom: 2.6, aperture: 0.04 },
    ],
    weather: 'petals',
  },
  {
    slug: 'your-handwriting',
    bright: true,
    build(set) {
      const paper = set.paint('#efe6d2')
      const ink = set.paint('#14295c', { gloss: 0.5 })
      set.add('p.y - .05 * noise(p * .35)', paper)
      // The nib touches the paper at x .3, z -3, exactly where the ink line in the detail code
      // begins.
      set.add('tube(p, vec3(.3, .06, -3.), vec3(1.25, 2.5, -3.7), .012, .1)', ink)
      addPerson(set, {
        at: [0, 0.03, -3],
        turn: 200,
        hair: 'bob',
        wear: 'coat',
        colours: { top: '#b9432f', bottom: '#20242c' },
        handL: [-0.3, 1.05, 0.28],
        handR: [-0.36, 1.25, 0.2],
        footL: [0.09, 0.08, 0.24],
        footR: [-0.09, 0.12, -0.26],
      })
      // The ink line is painted on the paper for z above -3. At z -3 the sway is 0, so path is .3,
      // the nib's x; by z 0 it has swung out to about 1.46. Ruled lines lie 1 / .55, or about 1.82
      // m, apart.
      return set.write({
        sky: 'return mix(vec3(.92, .82, .64), vec3(.72, .74, .7), smoothstep(0., .6, d.y));',
        ambient: ['#fff6e2', '#d8c6a4', 0.5],
        fog: { colour: '#f0dcb4', density: 0.011 },
        lights: [{ at: [-6, 2.6, -5], linearColour: '#ffdca0', power: 1.7, far: true, soft: 0.05 }],
        detail: `if (id == ${paper}) {
          float path = 1.5 * sin((p.z + 3.) * .55) * (1. - exp(-abs(p.z + 3.) * .5)) + .3;
          float line = abs(fract(p.z * .55) - .5);
          s.colour *= 1. - .16 * smoothstep(.012, .0, line);
          float w = .05 + .035 * sin(p.z * 3.1);
          if (p.z > -3. && abs(p.x - path) < w) { s.colour = vec3(.006, .02, .11); s.gloss = .4; }
          if (abs(p.x + 3.4) < .02) s.colour = vec3(.75, .25, .2); }`,
      })
    },
    poster: { from: [1.6, 4.2, 6], to: [0.1, 1.3, -3.4], zoom: 2.1 },
    hero: { from: [-4.5, 2.2, 3], to: [0.4, 0.9, -3], zoom: 2 },
    stills: [
      { from: [1.5, 1.2, 0.2], to: [0.1, 1, -3], zoom: 2.3 },
      { from: [0, 9, 4], to: [0, 0, -1], zoom: 1.8 },
      { from: [0.6, 0.3, 3], to: [0.3, 0.8, -3], zoom: 1.8, aperture: 0.03 },
      { from: [-3, 1, -4.5], to: [0.5, 1.2, -3.2], zoom: 2 },
      { from: [2.4, 2.8, -2], to: [0.4, 0.4, -3], zoom: 2 },
      { from: [5, 1, 4], to: [-1, 0.8, -3], zoom: 2.4 },
    ],
  },
]
