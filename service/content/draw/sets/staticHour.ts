/*
 * Describes four 3D scenes as data, each with a build function that turns it into shader input. A
 * build calls set.paint for its materials, pairs GLSL distance expressions in p with the returned
 * ids through set.add, and hands the same set to addModel and addPerson for objects and figures.
 * It ends by returning set.write, whose detail code can test those ids again, so a paint has to
 * exist before a string that embeds it. The poster, hero and stills entries are camera views in
 * the coordinates of the geometry, so moving an object may push it out of their frames.
 */
import { addModel, ball, box, tube, wire } from '../model'
import { addPerson } from '../person'
import type { Scene } from '../scene'
import type { Point } from '../set'

/**
 * The centres of a coiled cord: a helix of radius 0.035 round a line that falls from (0.42, 0.82)
 * to (1.17, 0.07). At 1.35 radians a step, one turn takes about 4.7 points, and a larger angle
 * would make the coils angular. No point lies below 0.07 - 0.035 = 0.035, which keeps the cord
 * above the table top at y = 0.
 */
const cord: Point[] = Array.from({ length: 44 }, (_, step) => {
  // Dividing by 43, one less than the number of points, lets the last point reach exactly 1.
  const far = step / 43
  const angle = step * 1.35
  return [
    0.42 + far * 0.75 + 0.035 * Math.cos(angle),
    0.82 - far * 0.75 + 0.035 * Math.sin(angle),
    0.05 + 0.12 * Math.sin(far * 5),
  ]
})

export const staticHour: Scene[] = [
  {
    slug: 'floor-minus-four',
    build(set) {
      const floor = set.paint('#3c4a44', { gloss: 0.6 })
      const wall = set.paint('#4c6258')
      const steel = set.paint('#7c8684', { gloss: 0.35 })
      const button = set.paint('#ff2a1c', { glow: 5 })
      set.add('p.y', floor)
      // The room is seen from inside, so its distances have to be positive there: the ceiling is
      // 2.75 - p.y, and one abs gives both side walls, at x = -1.7 and 1.7.
      set.add('2.75 - p.y', wall)
      set.add('1.7 - abs(p.x)', wall)
      // The wall is solid behind z = -5, and the carved block hollows a cabin into it, back to -5
      // - 1.9 = -6.9. The opening starts at 1.1 - 1.15 = -0.05, just under the floor, so no sill
      // is left.
      set.add('carve(p.z + 5., block(p - vec3(0., 1.1, -5.), vec3(.85, 1.15, 1.9), .01))', wall)
      // abs(p.x) mirrors one door leaf into two. Each covers x from 0.38 to 0.98, so the gap
      // between them is 0.76 wide and their outer edges disappear into the wall, whose opening
      // ends at 0.85.
      set.add('block(vec3(abs(p.x) - .68, p.y - 1.1, p.z + 5.05), vec3(.3, 1.12, .03), .005)', steel)
      set.add('block(vec3(abs(p.x) - .93, p.y - 1.12, p.z + 4.97), vec3(.07, 1.2, .07), .01)', steel)
      set.add('block(vec3(p.x, p.y - 2.32, p.z + 4.97), vec3(1., .07, .07), .01)', steel)
      // A drum stands along y. Swapping y and z with xzy turns its axis to z, so the button faces
      // out of the wall.
      set.add('drum((p - vec3(1.22, 1.2, -4.98)).xzy, .045, .02, .005)', button)
      addPerson(set, {
        at: [-0.42, 0, -1.9],
        turn: 176,
        hair: 'bun',
        wear: 'dress',
        colours: { top: '#dfe8e4', bottom: '#dfe8e4', shoes: '#ffffff' },
      })
      // Stands inside the cabin, at z = -6.1, with the red light at z = -6.5 behind it.
      addPerson(set, {
        at: [0.1, 0, -6.1],
        turn: 0,
        hair: 'long',
        wear: 'gown',
        height: 1.95,
        colours: { top: '#0a0304', bottom: '#0a0304', skin: '#1a0506' },
      })
      // The floor gets tiles 1 / 1.6 = 0.625 wide. Ceiling, side walls, back wall and cabin share
      // one paint id, so the stripe is limited by position: the height range leaves out the
      // ceiling, and p.z > -4.98 the back wall and the cabin.
      return set.write({
        sky: 'return vec3(0.);',
        ambient: ['#5a8c78', '#1c2c26', 0.16],
        fog: { colour: '#122019', density: 0.03 },
        lights: [
          { at: [0, 2.0, -6.5], linearColour: '#ff2414', power: 11, haze: 0.004, soft: 0.04 },
          { at: [0, 2.5, -0.6], linearColour: '#9cf0c8', power: 1.9, soft: 0.1 },
        ],
        shafts: 0.05,
        detail: `if (id == ${floor}) { vec2 g = fract(p.xz * 1.6); s.colour *= .6 + .4 * step(.025, min(g.x, g.y)); }
          if (id == ${wall} && p.y < 1.15 && p.y > 1.05 && p.z > -4.98) s.colour = vec3(.1, .22, .17);`,
      })
    },
    poster: { from: [0, 1.15, 2.1], to: [0, 1.5, -4], zoom: 1.5 },
    hero: { from: [0.75, 1.35, 0.7], to: [-0.05, 1.2, -5], zoom: 1.5 },
    stills: [
      { from: [0.5, 1.5, -0.6], to: [0, 1.25, -4], zoom: 1.5 },
      { from: [0.9, 1.3, -3.9], to: [1.25, 1.2, -5], zoom: 1.5, aperture: 0.02 },
      { from: [0, 0.25, 0.3], to: [0, 1.1, -5], zoom: 1.3 },
      { from: [1.3, 2.4, 0], to: [-0.2, 1, -4], zoom: 1.3 },
      { from: [0, 1.5, -3.9], to: [0.1, 1.5, -6], zoom: 1.3 },
      { from: [0.2, 1.6, -4.6], to: [0, 1.4, -1], zoom: 1.7 },
    ],
  },
  {
    slug: 'do-not-answer-after-two',
    build(set) {
      const table = set.paint('#2a1c18', { gloss: 0.5 })
      // The table's top face is at -0.06 + 0.06 = 0, so heights in this scene count from the table
      // and not from a floor.
      set.add('block(p - vec3(0., -.06, -1.), vec3(6., .06, 1.9), .02)', table)
      // The telephone and its handset are two models because a turn applies to a whole model: -16
      // here, 8 for the handset that hangs above.
      addModel(set, [0, 0, 0], { turn: -16 }, [
        {
          bodies: [
            box([0, 0.13, 0], [0.34, 0.13, 0.28], 0.08),
            box([0, 0.3, -0.1], [0.2, 0.09, 0.12], 0.05),
            tube([-0.25, 0.44, -0.1], [-0.25, 0.36, -0.1], 0.03),
            tube([0.25, 0.44, -0.1], [0.25, 0.36, -0.1], 0.03),
          ],
          colour: '#8c120e',
          gloss: 0.55,
        },
        { bodies: [ball([0, 0.15, 0.275], [0.115, 0.1, 0.03])], colour: '#e8dcc8', gloss: 0.3 },
        {
          bodies: Array.from({ length: 10 }, (_, index) => {
            // Ten dots from 0.6 to 5.46 radians, 0.54 apart, leave a wider gap of about 1.42
            // before the circle closes, as on a telephone dial.
            const angle = (index / 10) * 5.4 + 0.6
            return ball(
              [0.076 * Math.cos(angle), 0.15 + 0.064 * Math.sin(angle), 0.297],
              [0.02, 0.02, 0.02],
              0.001,
            )
          }),
          colour: '#1a0e0c',
        },
      ])
      addModel(set, [0, 0, 0], { turn: 8 }, [
        {
          bodies: [
            tube([-0.28, 0.98, 0.02], [0.28, 0.98, 0.02], 0.045),
            tube([-0.32, 0.99, 0.02], [-0.34, 0.87, 0.03], 0.075, 0.09),
            tube([0.32, 0.99, 0.02], [0.34, 0.87, 0.03], 0.075, 0.09),
          ],
          colour: '#8c120e',
          gloss: 0.55,
        },
        { bodies: wire(cord, 0.014), colour: '#2a0a08', gloss: 0.3 },
      ])
      // The feet are 1.05 below the table top, so a height of 2.05 shows about 1.0 above it. At z
      // = -3.3 the figure is just behind the table's far edge at -2.9.
      addPerson(set, {
        at: [0.15, -1.05, -3.3],
        turn: 4,
        hair: 'long',
        wear: 'shirt',
        height: 2.05,
        colours: { top: '#3c6470', skin: '#0c0a0a', bottom: '#000000' },
      })
      return set.write({
        sky: 'return vec3(.002, .004, .006);',
        ambient: ['#3c5c64', '#100c0c', 0.06],
        fog: { colour: '#05090a', density: 0.06 },
        lights: [
          { at: [-1.7, 2.3, 1.2], linearColour: '#ffd0a0', power: 5, soft: 0.05 },
          { at: [0.25, 1.15, -5.2], linearColour: '#5cc0c8', power: 9, haze: 0.009 },
        ],
      })
    },
    poster: { from: [0, 0.75, 3.1], to: [0.02, 0.9, -1], zoom: 2.1, aperture: 0.03, focus: 3 },
    hero: { from: [-0.9, 0.8, 2.4], to: [0.3, 0.65, -1], zoom: 1.9, aperture: 0.03, focus: 2.5 },
    stills: [
      { from: [0.6, 0.7, 1.3], to: [0, 0.45, 0], zoom: 1.6, aperture: 0.03 },
      { from: [0, 1.1, -0.6], to: [0.15, 1.05, -3.3], zoom: 1.7 },
      { from: [0, 2.4, 1], to: [0, 0.2, 0], zoom: 1.7 },
      { from: [-1.6, 0.5, 0.5], to: [0.2, 0.5, -0.4], zoom: 1.5, aperture: 0.03 },
      { from: [1.6, 0.9, 0.8], to: [0.3, 0.5, 0], zoom: 1.7, aperture: 0.04 },
      { from: [0.2, 0.8, 1.5], to: [0.1, 0.95, -3.3], zoom: 2.1, aperture: 0.04 },
    ],
  },
  {
    slug: 'the-copy-that-stayed',
    bright: true,
    build(set) {
      const floor = set.paint('#dfe6e8', { gloss: 0.55 })
      const ring = set.paint('#eafcff', { glow: 2.2 })
      const wall = set.paint('#b8ccd2')
      set.add('p.y', floor)
      set.add('p.z + 4.6', wall)
      // A ring that faces z, written out because hoop lies flat round the y axis. Its lowest point
      // is 1.55 - 1.75 = -0.2, so the floor hides a short piece.
      set.add('length(vec2(length(p.xy - vec2(0., 1.55)) - 1.75, p.z + 3.4)) - .035', ring)
      // Builds two mirrored figures: x, turn and the raised hand change sign with side. Hands that
      // reach 0.44 from x = -0.62 and 0.62 stop 0.36 apart.
      for (const side of [-1, 1]) {
        addPerson(set, {
          at: [side * 0.62, 0, -1.6],
          turn: side * -90,
          hair: 'bob',
          wear: 'dress',
          colours:
            side < 0
              ? { top: '#e2553c', bottom: '#e2553c' }
              : { top: '#f4fbfc', bottom: '#f4fbfc', skin: '#dfeef0', hair: '#8ca8b0' },
          gloss: side < 0 ? 0.02 : 0.3,
          handL: side < 0 ? [0.1, 1.36, 0.44] : undefined,
          handR: side > 0 ? [-0.1, 1.36, 0.44] : undefined,
        })
      }
      return set.write({
        sky: 'return vec3(.5, .66, .72);',
        ambient: ['#dff4f8', '#8cacb4', 0.36],
        fog: { colour: '#a8c8d0', density: 0.012 },
        lights: [
          { at: [0, 1.55, -3.1], linearColour: '#c8f4ff', power: 7, haze: 0.002, soft: 0.15 },
          { at: [-3, 3.4, 2.4], linearColour: '#ffd0b8', power: 9, soft: 0.08 },
          { at: [3, 3, 2], linearColour: '#8cd8e8', power: 5 },
        ],
      })
    },
    poster: { from: [0, 1.2, 3.7], to: [0, 1.72, -2], zoom: 2 },
    hero: { from: [-1.3, 1.3, 2.6], to: [0.2, 1.25, -2], zoom: 1.9 },
    stills: [
      { from: [0, 1.5, 0.1], to: [0, 1.42, -1.6], zoom: 1.7 },
      { from: [-1.5, 1.6, -1], to: [0.6, 1.4, -1.7], zoom: 1.8, aperture: 0.03 },
      { from: [1.6, 1.6, -1], to: [-0.6, 1.4, -1.7], zoom: 1.8, aperture: 0.03 },
      { from: [0, 4.8, 0.6], to: [0, 0.6, -1.8], zoom: 1.8 },
      { from: [0, 0.2, 1], to: [0, 1.3, -2], zoom: 1.3 },
      { from: [0.3, 1.4, -0.4], to: [0, 1.36, -1.6], zoom: 2.1, aperture: 0.02 },
    ],
  },
  {
    slug: 'light-delay',
    build(set) {
      const dune = set.paint('#c25428')
      // A plain colour and not a paint, since addPerson takes colour strings while set.add takes
      // ids.
      const suit = '#f2efe8'
      // A height field: p.y minus the height of the dunes, which climb 0.06 per metre beyond z =
      // -9. On a slope this overstates the true distance, and the factor .7 reduces it so that a
      // march by distance is less likely to step through a crest.
      set.add(
        '(p.y - .9 * noise(vec3(p.xz * .16, 1.)) - .05 * sin(p.x * 5. + 3. * noise(vec3(p.xz * .5, 2.))) - max(0., -p.z - 9.) * .06 + .4) * .7',
        dune,
      )
      addPerson(set, {
        at: [0, 0.09, -2.4],
        turn: 186,
        height: 1.75,
        broad: true,
        hair: 'none',
        wear: 'shirt',
        colours: { top: suit, bottom: suit, skin: suit, shoes: '#4a4a50' },
        hips: [0, 0.2, 0],
        lean: [0, -0.02, 0.03],
        footL: [0.2, 0.07, 0.62],
        footR: [-0.18, 0.07, 0.58],
        handL: [0.26, 0.42, 0.34],
        handR: [-0.24, 0.42, 0.34],
        holds: [
          { body: ball([0, 0.9, 0.02], [0.16, 0.165, 0.165]), colour: suit, gloss: 0.25 },
          { body: box([0, 0.56, -0.18], [0.16, 0.22, 0.085], 0.04), colour: '#d8d4cc' },
          { body: box([0, 0.6, -0.27], [0.05, 0.05, 0.01], 0.005), colour: '#e8502c' },
        ],
      })
      // The blue light at (0.8, 3, -6) lies almost in the direction of the bright disc in the sky,
      // since (.12, .5, -1) times 6 is (0.72, 3, -6), so move them together. The .0006 in the halo
      // keeps it finite at the centre of the disc, at .00028 / .0006 = 0.47.
      return set.write({
        sky: `float h = max(d.y, 0.); vec3 c = mix(vec3(.86, .34, .14), vec3(.07, .025, .05), smoothstep(0., .62, h));
          c = mix(c, vec3(.42, .13, .06), smoothstep(.01, 0., h - .12 * ridge(d, 6., 1.)));
          vec3 e = normalize(vec3(.12, .5, -1.)); float m = length(d - e);
          c += vec3(.5, .8, 1.4) * (smoothstep(.0075, .005, m) * 2.4 + .00028 / (m * m + .0006));
          return c + vec3(.9) * step(.9988, hash(floor(d.xy / abs(d.z) * 190.))) * smoothstep(.25, .6, h);`,
        ambient: ['#c87850', '#6a2410', 0.26],
        fog: { colour: '#c8562a', density: 0.016 },
        lights: [
          { at: [-6, 1.7, -5], linearColour: '#ffb080', power: 2.1, far: true, soft: 0.03 },
          { at: [0.8, 3, -6], linearColour: '#78b4ff', power: 3.5 },
        ],
        detail: `if (id == ${dune}) s.colour *= .82 + .3 * noise(p * 5.);`,
      })
    },
    poster: { from: [0.2, 0.9, 1.1], to: [0.12, 1.75, -3], zoom: 1.75 },
    hero: { from: [-1.4, 0.9, 1.6], to: [0.4, 1.5, -4], zoom: 1.7 },
    stills: [
      { from: [0.8, 0.9, -0.6], to: [0, 0.7, -2.6], zoom: 1.8 },
      { from: [-4, 2.4, 4], to: [0, 0.8, -2.6], zoom: 2.2 },
      { from: [0.4, 1.4, 1], to: [0.75, 3.6, -6], zoom: 1.7 },
      { from: [2.2, 0.8, -4.4], to: [0, 0.6, -2.4], zoom: 1.7 },
      { from: [0, 8, 3], to: [0, 0, -2.6], zoom: 1.9 },
      { from: [-0.5, 1.1, -1], to: [0.2, 1.05, -3], zoom: 1.7, aperture: 0.02 },
    ],
    weather: 'dust',
  },
]
