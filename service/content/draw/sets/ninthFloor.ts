/*
 * Builds three scenes, each a list entry that holds camera views and a build function which fills
 * the set it is given. A build first asks set.paint for ids, then pairs GLSL distance expressions
 * with those ids through set.add, or places bodies through addModel and addPerson. It ends by
 * returning the result of set.write, which takes sky, fog and lights. Paint ids can also go into
 * the shader text of write, so paints must come first.
 */
import { addModel, ball, box, disc, tube, wire } from '../model'
import { addPerson } from '../person'
import type { Scene } from '../scene'
import type { Point, StageSet } from '../set'

/** Returns the shape of an upright paper clip: a wire with three bends. */
function clip(): Point[] {
  // Samples a half circle in 15 points, since steps 0 to 14 include both ends. The points run from
  // x + radius to x - radius, over the centre when up is true and under it otherwise.
  const bend = (x: number, y: number, radius: number, up: boolean): Point[] =>
    Array.from({ length: 15 }, (_, step) => {
      const angle = (step / 14) * Math.PI
      return [x + radius * Math.cos(angle), y + (up ? 1 : -1) * radius * Math.sin(angle), 0]
    })
  // The order of the points is the path of the wire. The first bend ends at x = -0.3; the lower
  // one is reversed so that it starts at 0.06 - 0.36 = -0.3 and ends at 0.42, where the outer bend
  // begins. The joins are therefore straight uprights, and without the reversal the wire would
  // jump across the clip.
  return [
    [0.3, 0.75, 0],
    ...bend(0, 1.75, 0.3, true),
    ...bend(0.06, 0.35, 0.36, false).toReversed(),
    ...bend(0, 1.95, 0.42, true),
    [-0.42, 0.55, 0],
  ]
}

/**
 * The desk top ends at y = 0.74 + 0.02 = 0.76, the height at which the screen's stand starts and
 * on which callers rest other objects. The chair is part of the model, on its positive z side.
 */
function desk(set: StageSet, at: Point, turn: number, colour: string) {
  addModel(set, at, { turn }, [
    { bodies: [box([0, 0.74, 0], [0.75, 0.02, 0.38], 0.01)], colour, gloss: 0.15 },
    {
      bodies: [
        box([-0.7, 0.37, 0], [0.02, 0.37, 0.34], 0.005),
        box([0.7, 0.37, 0], [0.02, 0.37, 0.34], 0.005),
        box([0.05, 1.06, -0.12], [0.31, 0.19, 0.012], 0.01),
        tube([0.05, 0.76, -0.14], [0.05, 0.95, -0.14], 0.025),
      ],
      colour: '#1a1c20',
      gloss: 0.2,
    },
    {
      bodies: [
        box([0, 0.5, 0.75], [0.23, 0.035, 0.22], 0.03),
        box([0, 0.86, 0.95], [0.2, 0.28, 0.03], 0.03, 8),
        tube([0, 0.08, 0.77], [0, 0.48, 0.77], 0.03),
        disc([0, 0.05, 0.77], 0.25, 0.03),
      ],
      colour: '#22262c',
    },
  ])
}

export const ninthFloor: Scene[] = [
  {
    slug: 'please-find-attached',
    bright: true,
    build(set) {
      const ground = set.paint('#ffc21f')
      set.add('blend(p.y, p.z + 4., 2.5)', ground)
      addModel(set, [-0.25, -0.05, -1.2], { turn: 14, scale: 1.45 }, [
        { bodies: wire(clip(), 0.052), colour: '#d8281e', gloss: 0.25 },
      ])
      // The hands and the sheet are set separately in the person's own axes, with the hands at z =
      // 0.24 just behind the sheet at 0.28, so they have to be moved together.
      addPerson(set, {
        at: [1.02, 0, -0.3],
        turn: -148,
        hair: 'ponytail',
        wear: 'dress',
        height: 1.5,
        colours: { top: '#f7f4ee', bottom: '#2a3f8f', shoes: '#d8281e' },
        handL: [0.12, 1.02, 0.24],
        handR: [-0.1, 1.0, 0.24],
        holds: [{ body: box([0, 1.08, 0.28], [0.17, 0.22, 0.012], 0.004), colour: '#ffffff' }],
      })
      for (const [x, z, turn] of [
        [-1.6, 0.4, 20],
        [1.9, -2, -35],
        [-0.6, 1.1, 60],
        [0.35, 0.6, 100],
      ] as const) {
        addModel(set, [x, 0, z], { turn, scale: 0.9 }, [
          { bodies: [box([0, 0.012, 0], [0.2, 0.003, 0.28], 0.002, 1.5)], colour: '#ffffff' },
        ])
      }
      return set.write({
        sky: 'return vec3(1., .5, .02);',
        ambient: ['#fff3d0', '#ffc840', 0.75],
        fog: { colour: '#ffc21f', density: 0 },
        lights: [{ at: [4, 7, 5], linearColour: '#fff4e0', power: 1.15, far: true, soft: 0.07 }],
      })
    },
    poster: { from: [0.1, 1.7, 7.2], to: [0.12, 2.25, -1], zoom: 2.3 },
    hero: { from: [-1.8, 1.4, 5], to: [0.35, 1.3, -1], zoom: 1.9 },
    stills: [
      { from: [0.4, 1.5, 2.4], to: [0.9, 1.1, -0.4], zoom: 2.1, aperture: 0.03 },
      { from: [3.5, 3.4, 3], to: [0, 0.9, -1], zoom: 1.9 },
      { from: [-2, 0.3, 2.4], to: [0.2, 1.4, -1], zoom: 1.5 },
      { from: [0.2, 5.5, 1.6], to: [0.3, 0, -0.4], zoom: 1.5 },
      { from: [1.9, 1.4, 1.8], to: [0.6, 1.3, -0.8], zoom: 2, aperture: 0.04 },
      { from: [-0.9, 0.25, 2.4], to: [-0.5, 0.35, 0.6], zoom: 1.5, aperture: 0.04 },
    ],
  },
  {
    slug: 'the-night-audit',
    build(set) {
      const floor = set.paint('#1a2420', { gloss: 0.35 })
      const ceiling = set.paint('#232c29')
      const glowing = set.paint('#d8ffe8', { glow: 0.12 })
      const cup = set.paint('#f2efe6', { gloss: 0.2 })
      set.add('p.y', floor)
      set.add('2.9 - p.y', ceiling)
      // One block makes two endless rows: abs mirrors it to x = 2.4 and -2.4, and mod repeats it
      // every 3.2 units of z. At 2 units long it leaves gaps of 1.2, and its top, 2.88 + .02,
      // meets the ceiling.
      set.add(
        'block(vec3(abs(p.x) - 2.4, p.y - 2.88, mod(p.z, 3.2) - 1.6), vec3(.12, .02, 1.), .01)',
        glowing,
      )
      set.add('block(vec3(abs(p.x) - 4.6, p.y - 1.4, mod(p.z, 4.) - 2.), vec3(.3, 1.5, .3), .02)', ceiling)
      for (const z of [-1, -4, -7])
        for (const x of [-1.7, 0.25, 2.2])
          desk(set, [x, 0, z], 0, z === -1 && x === 0.25 ? '#6d5a3c' : '#39423e')
      // Uses the same origin as the front middle desk, so the lamp's foot starts on the desk top
      // at 0.76. The glowing ball comes to about x = -0.01, y = 1.27, z = -0.98, and the first
      // light below is placed just under it as a separate entry, so move both together.
      addModel(set, [0.25, 0, -1], {}, [
        {
          bodies: [
            tube([-0.55, 0.76, -0.1], [-0.5, 1.18, -0.16], 0.012),
            tube([-0.5, 1.18, -0.16], [-0.3, 1.3, 0], 0.012),
          ],
          colour: '#0e1010',
        },
        { bodies: [ball([-0.26, 1.27, 0.02], [0.09, 0.05, 0.09])], colour: '#ffdf9a', glow: 5 },
      ])
      // This expression is in world coordinates, so the cup does not follow the desk if that is
      // moved.
      set.add('funnel(p - vec3(.62, .76, -.82), .035, .045, .09)', cup)
      return set.write({
        sky: 'return vec3(.01, .02, .018);',
        ambient: ['#4f8a70', '#24382e', 0.24],
        fog: { colour: '#0c1a15', density: 0.07 },
        lights: [
          { at: [0, 1.18, -0.95], linearColour: '#ffcb7a', power: 3, haze: 0.006, soft: 0.06 },
          { at: [1, 2.2, -15], linearColour: '#6affc0', power: 22, haze: 0.003 },
          { at: [0, 2.6, 3], linearColour: '#58a088', power: 0.8 },
        ],
      })
    },
    poster: { from: [0.25, 1.45, 2.7], to: [0.28, 1.28, -2], zoom: 1.25, aperture: 0.02, focus: 3.4 },
    hero: { from: [-1.5, 1.5, 1.6], to: [0.6, 1, -2], zoom: 1.4, aperture: 0.02, focus: 3 },
    stills: [
      { from: [0.9, 1.15, 0.3], to: [0.3, 0.85, -0.9], zoom: 1.5, aperture: 0.03 },
      { from: [-3.4, 1.6, 2], to: [0, 1.1, -6], zoom: 1.4 },
      { from: [0.2, 2.6, 0.8], to: [0.2, 0.7, -1], zoom: 1.3 },
      { from: [3.4, 0.6, 1], to: [0, 0.9, -2.4], zoom: 1.4 },
      { from: [0.25, 1.2, -8.5], to: [0.25, 1, -1], zoom: 1.5 },
      { from: [0.68, 0.92, -0.35], to: [0.6, 0.8, -0.9], zoom: 1.6, aperture: 0.02 },
    ],
  },
  {
    slug: 'rival-desk',
    bright: true,
    build(set) {
      const floor = set.paint('#d9cfc6', { gloss: 0.12 })
      const wall = set.paint('#e8e2da')
      const partition = set.paint('#f4f1ea')
      set.add('p.y', floor)
      set.add('p.z + 3.4', wall)
      set.add('block(p - vec3(0., .75, 0.), vec3(.035, .75, 2.2), .015)', partition)
      // The turn takes its sign from side, so the two people stand back to back with the partition
      // between them. At 82 degrees rather than 90, both are angled a little towards the cameras
      // at positive z.
      for (const side of [-1, 1]) {
        addPerson(set, {
          at: [side * 0.34, 0, 0.1],
          turn: side * 82,
          hair: side < 0 ? 'short' : 'bob',
          wear: 'suit',
          broad: side < 0,
          height: side < 0 ? 1.82 : 1.68,
          colours: side < 0 ? { top: '#1d4e6b' } : { top: '#c23a22', bottom: '#26282c' },
          handL: [0.13, 1.13, 0.2],
          handR: [-0.13, 1.08, 0.23],
          nod: [0, 0.008, 0.012],
        })
      }
      // The detail code replaces the colour of wall and floor, blue-green where x is below 0 and
      // orange elsewhere, so the colours given to those two paints do not show. The partition has
      // another id and keeps its own.
      return set.write({
        sky: 'return vec3(.8);',
        ambient: ['#fff8f0', '#d8c8bc', 0.3],
        fog: { colour: '#d8ccc0', density: 0 },
        lights: [
          { at: [-3.2, 3.4, 3.4], linearColour: '#48b4e8', power: 16, soft: 0.05 },
          { at: [3.2, 3.4, 3.4], linearColour: '#ff7a3c', power: 16, soft: 0.05 },
        ],
        detail: `if (id == ${wall} || id == ${floor}) s.colour = p.x < 0. ? vec3(.2, .5, .62) : vec3(.95, .42, .2);`,
      })
    },
    poster: { from: [0, 1.25, 4.6], to: [0, 1.42, 0], zoom: 2.6 },
    hero: { from: [0, 1.3, 3.8], to: [0, 1.12, 0], zoom: 2 },
    stills: [
      { from: [-1.4, 1.6, 1.6], to: [0, 1.45, 0], zoom: 2.2, aperture: 0.03 },
      { from: [1.4, 1.6, 1.6], to: [0, 1.45, 0], zoom: 2.2, aperture: 0.03 },
      { from: [0, 3.6, 1.2], to: [0, 1, 0], zoom: 1.9 },
      { from: [0, 0.5, 2.6], to: [0, 1.1, 0], zoom: 1.6 },
      { from: [-0.5, 1.5, 1.7], to: [-0.35, 1.3, 0], zoom: 2.1 },
      { from: [0.5, 1.4, 1.7], to: [0.35, 1.25, 0], zoom: 2.1 },
    ],
  },
]
