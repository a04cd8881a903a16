/*
 * Describes five scenes, each with a build function for its geometry and light and a list of
 * camera views. In a build, set.paint returns ids, set.add ties a GLSL distance expression to an
 * id, and addModel and addPerson add their parts to the same set before set.write returns the
 * result. Figures and models are placed independently of each other, so wherever a person sits in,
 * stands on or holds something, the positions agree by their numbers alone. A change to one of
 * them has to be carried over to the other by hand.
 */
import { addModel, ball, box, disc, tube, wire } from '../model'
import { addPerson } from '../person'
import type { Scene } from '../scene'
import type { Point } from '../set'

/**
 * The two ends of a straight vertical piece at z = 0, in the point list that wire takes.
 */
const chain = (x: number, top: number, bottom: number): Point[] => [
  [x, top, 0],
  [x, bottom, 0],
]

export const twoUmbrellas: Scene[] = [
  {
    slug: 'second-pour',
    build(set) {
      const floor = set.paint('#6a4a34', { gloss: 0.2 })
      const wall = set.paint('#d8b890')
      const counter = set.paint('#8a5430', { gloss: 0.25 })
      const frame = set.paint('#2c1e16')
      set.add('p.y', floor)
      // The cutting block is 1 deep to each side against the wall's .12, so the window goes right
      // through. It spans x from -2.4 to 1.8 and y from .6 to 3.3.
      set.add(
        'carve(block(p - vec3(0., 3., -3.), vec3(30., 6., .12), .01), block(p - vec3(-.3, 1.95, -3.), vec3(2.1, 1.35, 1.), .01))',
        wall,
      )
      // Cuts panes 1.34 wide out of a slab, one every 1.4, which leaves bars .06 wide at x = -2.4,
      // -1, .4 and 1.8. The offset .4 puts the outer bars exactly on the window's edges, so window
      // and offset have to change together. The slab is .1 larger than the window on each side,
      // and the wall hides its rim.
      set.add(
        'carve(block(p - vec3(-.3, 1.95, -3.), vec3(2.2, 1.45, .06), .01), block(vec3(mod(p.x - .4, 1.4) - .7, p.y - 1.95, p.z + 3.), vec3(.67, 1.3, 1.), .01))',
        frame,
      )
      set.add('block(p - vec3(0., .53, 0.), vec3(3.4, .53, .36), .02)', counter)
      // The top ends at 1.07 + .03 = 1.1, which is the height at which the coffee things are
      // placed below.
      set.add('block(p - vec3(0., 1.07, 0.), vec3(3.5, .03, .44), .01)', frame)
      for (const x of [-1.7, 1.7]) {
        // toFixed(2) prints 1.7 as 1.70, so the value reaches GLSL with a decimal point whatever
        // number is in the list. The shade ends at 2.32 + .2 = 2.52 and the cable starts at 2.5,
        // so the two overlap without a gap.
        set.add(`funnel(p - vec3(${x.toFixed(2)}, 2.32, 0.), .17, .04, .2)`, frame)
        set.add(`tube(p, vec3(${x.toFixed(2)}, 2.5, 0.), vec3(${x.toFixed(2)}, 6., 0.), .007, .007)`, frame)
      }
      // Positions count from the counter top, and the vessels stand at about y = 0. The thin tube
      // at the end is the poured water. It belongs to this model, while the kettle belongs to the
      // man who holds it, so moving him does not move the stream.
      addModel(set, [0, 1.1, 0.02], {}, [
        {
          bodies: [disc([0, 0.09, 0], 0.065, 0.085), tube([0, 0.2, 0], [0, 0.32, 0], 0.03, 0.1)],
          colour: '#f4ece0',
          gloss: 0.4,
        },
        {
          bodies: [
            disc([0.62, 0.04, 0.1], 0.055, 0.04),
            disc([0.85, 0.04, 0.05], 0.055, 0.04),
            disc([-0.72, 0.1, 0], 0.08, 0.1),
          ],
          colour: '#c8502c',
          gloss: 0.35,
        },
        { bodies: [tube([0.12, 0.44, 0], [0.02, 0.36, 0], 0.007)], colour: '#a8d0e0', gloss: 0.6 },
      ])
      // The kettle and its spout use the man's own coordinates, like his hands. handL at z = 0.36
      // is just behind the kettle's body, which starts at 0.5 - 0.09 = 0.41, so hand and kettle
      // have to move together.
      addPerson(set, {
        at: [0.56, 0, -0.62],
        turn: -68,
        broad: true,
        height: 1.82,
        hair: 'short',
        wear: 'shirt',
        colours: { top: '#f2e8d8', bottom: '#3a2c24' },
        lean: [0, -0.01, 0.04],
        nod: [0, -0.015, 0.025],
        handL: [0.02, 1.42, 0.36],
        handR: [-0.22, 1.1, 0.3],
        holds: [
          { body: ball([0.04, 1.43, 0.5], [0.075, 0.085, 0.09]), colour: '#22262a', gloss: 0.5 },
          { body: tube([0.04, 1.4, 0.58], [0.05, 1.49, 0.72], 0.014, 0.009), colour: '#22262a', gloss: 0.5 },
        ],
      })
      addPerson(set, {
        at: [-0.62, 0, -0.66],
        turn: 74,
        broad: true,
        height: 1.76,
        hair: 'short',
        wear: 'shirt',
        colours: { top: '#3c5a52', bottom: '#26221e', hair: '#2a2018' },
        lean: [0, 0, 0.02],
        nod: [0, 0, 0.015],
        handL: [0.24, 1.12, 0.3],
        handR: [-0.2, 1.12, 0.34],
      })
      // The detail code draws a dark groove on the counter every 1 / 3 metre. The test is on the
      // counter's id, so the top board, which has the frame's paint, stays plain.
      return set.write({
        sky: `vec3 c = mix(vec3(1.5, 1.15, .72), vec3(.9, 1., 1.05), smoothstep(0., .4, d.y)); return mix(c, vec3(.8, .52, .34), smoothstep(.01, 0., d.y - .03 - .09 * hash(vec2(floor(d.x * 11.), 5.)))) * 1.15;`,
        ambient: ['#ffe2b8', '#8a5a38', 0.24],
        fog: { colour: '#ffd8a0', density: 0.006 },
        lights: [
          { at: [-3.2, 3.9, -6], linearColour: '#ffd494', power: 2.6, far: true, soft: 0.035 },
          { at: [0, 2.3, 1], linearColour: '#ffb070', power: 1.7 },
        ],
        shafts: 0.012,
        detail: `if (id == ${counter}) s.colour *= .7 + .3 * step(.05, fract(p.x * 3.));`,
      })
    },
    poster: { from: [0.03, 1.5, 3.3], to: [0, 1.78, -0.6], zoom: 2.45 },
    hero: { from: [-1.5, 1.6, 2.6], to: [0.15, 1.42, -0.6], zoom: 2 },
    stills: [
      { from: [0.2, 1.6, 1.3], to: [0, 1.35, -0.2], zoom: 1.8, aperture: 0.02 },
      { from: [-1.5, 1.7, 0.4], to: [0.4, 1.5, -0.5], zoom: 1.8, aperture: 0.03 },
      { from: [0, 3.4, 1.6], to: [0, 1, -0.3], zoom: 1.7 },
      { from: [0.9, 1.4, 1.1], to: [0.75, 1.15, 0], zoom: 1.7, aperture: 0.04 },
      { from: [2.4, 1.5, -2], to: [-0.4, 1.4, -0.4], zoom: 1.8 },
      { from: [-0.5, 1.55, 1.1], to: [-0.5, 1.5, -0.6], zoom: 1.7 },
    ],
    weather: 'dust',
  },
  {
    slug: 'objection-sustained',
    bright: true,
    build(set) {
      const ground = set.paint('#a81c1e')
      // Floor and back wall flow into one curve without a corner. blend changes a distance where
      // the two differ by less than 3.5, so along the floor the curve begins at z = -1.5, where
      // the scales stand. In the corner it lifts the surface by up to 3.5 / 4 = 0.875.
      set.add('blend(p.y, p.z + 5., 3.5)', ground)
      // A pair of scales that tips to the left. The beam's ends are at 1.34 and 1.7, and the pans
      // at 0.49 and 0.85 differ by the same 0.36, so both hang equally far below the beam. All
      // these numbers are multiplied by 2.6 in the scene.
      addModel(set, [0, 0, -1.5], { scale: 2.6 }, [
        {
          bodies: [
            disc([0, 0.04, 0], 0.3, 0.04),
            disc([0, 0.1, 0], 0.2, 0.03),
            tube([0, 0.1, 0], [0, 1.62, 0], 0.035, 0.024),
            ball([0, 1.66, 0], [0.06, 0.07, 0.06]),
            tube([-0.92, 1.34, 0], [0.92, 1.7, 0], 0.022),
            ...wire(chain(-0.92, 1.34, 1.28), 0.012),
            disc([-0.92, 0.49, 0], 0.29, 0.018),
            disc([0.92, 0.85, 0], 0.29, 0.018),
          ],
          colour: '#e0a83c',
          gloss: 0.5,
        },
        {
          bodies: ([-0.92, 0.92] as const).flatMap(x => {
            // Each cord starts 0.01 below its beam end and stops 0.01 above the centre of its pan,
            // so these pairs follow from the beam and pan heights above. The cords meet the pan at
            // 0.28 from its centre, just inside its radius of 0.29.
            const [top, bottom] = x < 0 ? [1.33, 0.5] : [1.69, 0.86]
            return [
              tube([x, top, 0], [x - 0.28, bottom, 0], 0.0045),
              tube([x, top, 0], [x + 0.28, bottom, 0], 0.0045),
              tube([x, top, 0], [x, bottom, -0.28], 0.0045),
            ]
          }),
          colour: '#e0a83c',
          gloss: 0.4,
        },
      ])
      // His place is worked out from the left pan: x is -0.92 * 2.6 = -2.39, and the pan's upper
      // face is at (0.49 + 0.018) * 2.6 = 1.32. At 1.31 the shoes sink in slightly and do not
      // float.
      addPerson(set, {
        at: [-2.4, 1.31, -1.5],
        turn: 62,
        broad: true,
        height: 1.56,
        hair: 'short',
        wear: 'suit',
        colours: { top: '#1a1e2c', hair: '#120e0e' },
        handL: [0.14, 1.2, 0.2],
        handR: [-0.12, 1.16, 0.22],
      })
      // The same sum for the right pan gives x = 2.39 and a face at (0.85 + 0.018) * 2.6 = 2.26. A
      // new scale or tilt needs new values for both men.
      addPerson(set, {
        at: [2.4, 2.25, -1.5],
        turn: -66,
        broad: true,
        height: 1.6,
        hair: 'short',
        wear: 'suit',
        colours: { top: '#e8e2d6', hair: '#3a2418', shoes: '#5a3018' },
        handR: [-0.32, 1.26, 0.34],
        lean: [0, 0, 0.05],
      })
      return set.write({
        sky: 'return vec3(.5, .02, .02);',
        ambient: ['#ffd8c8', '#c82420', 0.42],
        fog: { colour: '#a81c1e', density: 0 },
        lights: [
          { at: [-4, 7, 5], linearColour: '#ffe8d0', power: 1.5, far: true, soft: 0.05 },
          { at: [4, 4, -4], linearColour: '#ff8a4c', power: 16 },
        ],
      })
    },
    poster: { from: [0, 2.4, 11.5], to: [0, 3.75, -1.5], zoom: 2.4 },
    hero: { from: [-2.2, 2, 7.4], to: [0.1, 2.6, -1.5], zoom: 2.1 },
    stills: [
      { from: [-1.2, 2.7, 1.8], to: [-2.4, 2.3, -1.5], zoom: 2.1, aperture: 0.03 },
      { from: [1.3, 3.4, 1.8], to: [2.4, 3.2, -1.5], zoom: 2.1, aperture: 0.03 },
      { from: [-3.6, 2.9, -1.1], to: [2, 3, -1.5], zoom: 1.7, aperture: 0.03, focus: 6 },
      { from: [0, 8, 5], to: [0, 1.6, -1.5], zoom: 1.7 },
      { from: [0, 0.5, 4], to: [0, 3, -1.5], zoom: 1.2 },
      { from: [3.6, 3.9, -0.6], to: [-2, 2.2, -1.5], zoom: 1.7, aperture: 0.02, focus: 6 },
    ],
  },
  {
    slug: 'the-bodyguard-reads-poetry',
    build(set) {
      const floor = set.paint('#1c2230', { gloss: 0.75 })
      const wall = set.paint('#141a28')
      const leather = '#5a2418'
      set.add('p.y', floor)
      // One post repeated every 2.2 along x, at -1.1, 1.1, 3.3 and so on. Nothing fills the spaces
      // between, so the city in the sky function shows through.
      set.add('block(vec3(mod(p.x, 2.2) - 1.1, p.y - 2.4, p.z + 3.8), vec3(.05, 2.6, .08), .01)', wall)
      set.add('block(p - vec3(0., .06, -3.8), vec3(30., .06, .1), .01)', wall)
      // An armchair from four rounded boxes: seat, back and two arms. The seat's top is at 0.36 +
      // 0.1 = 0.46, and the arms end at 0.45 + 0.2 = 0.65.
      addModel(set, [-0.35, 0, -1], { turn: 158 }, [
        {
          bodies: [
            box([0, 0.36, 0.05], [0.36, 0.1, 0.34], 0.05),
            box([0, 0.6, -0.34], [0.4, 0.3, 0.08], 0.07),
            box([0.42, 0.45, 0.02], [0.07, 0.2, 0.36], 0.05),
            box([-0.42, 0.45, 0.02], [0.07, 0.2, 0.36], 0.05),
          ],
          colour: leather,
          gloss: 0.25,
        },
      ])
      // Shares the chair's turn of 158 and nearly its position, so both have to change together.
      // The hips at 0.55 rest over the seat, and the hands, at x = 0.42 and -0.42 and a height of
      // 0.68, lie on the arms.
      addPerson(set, {
        at: [-0.35, 0, -1.05],
        turn: 158,
        broad: true,
        hair: 'short',
        wear: 'suit',
        colours: { top: '#e6e0d4', hair: '#2c1a10' },
        hips: [0, 0.55, -0.04],
        lean: [0, 0, -0.05],
        footL: [0.14, 0.07, 0.5],
        footR: [-0.1, 0.07, 0.42],
        handL: [0.42, 0.68, 0.2],
        handR: [-0.42, 0.68, 0.2],
      })
      // The small book is placed between and slightly above the two hands, in the same
      // coordinates, so it has to follow them if the pose changes.
      addPerson(set, {
        at: [0.78, 0, 0.15],
        turn: 186,
        broad: true,
        height: 1.9,
        hair: 'short',
        wear: 'suit',
        colours: { top: '#0c0e14' },
        nod: [0.01, -0.02, 0.03],
        handL: [0.1, 1.16, 0.24],
        handR: [-0.14, 1.18, 0.26],
        holds: [
          { body: box([-0.02, 1.2, 0.3], [0.1, 0.014, 0.075], 0.006, -25), colour: '#e8c878', gloss: 0.1 },
        ],
      })
      // The sky paints two rows of houses, back to front: the second call gets the result of the
      // first as its background. The farther row uses .3 and the nearer one .17. Since a house
      // reaches at most 1.25 times that value, .375 against .2125, taller houses stay visible over
      // the front row.
      return set.write({
        sky: `vec3 c = mix(vec3(.16, .12, .26), vec3(.012, .02, .06), smoothstep(-.02, .4, d.y));
          c = skyline(d, c, vec3(.03, .035, .08), vec3(1.1, .75, .4), .3, 2.);
          return skyline(d, c, vec3(.012, .016, .035), vec3(1.9, 1.15, .5), .17, 7.);`,
        ambient: ['#5a6ca0', '#1a1c2c', 0.16],
        fog: { colour: '#141c34', density: 0.006 },
        lights: [
          { at: [-2.2, 2.2, -2.6], linearColour: '#ffb45c', power: 15, haze: 0.002, soft: 0.07 },
          { at: [2.8, 2.6, -2.6], linearColour: '#6c8cff', power: 16, soft: 0.07 },
          { at: [-2.4, 2.8, 3], linearColour: '#ffc898', power: 4.5 },
        ],
      })
    },
    poster: { from: [0.35, 1.2, 3.8], to: [0.16, 1.82, -2], zoom: 2.05, aperture: 0.02, focus: 4.2 },
    hero: { from: [-1.6, 1.3, 2.7], to: [0.35, 1.25, -1], zoom: 1.8, aperture: 0.02 },
    stills: [
      { from: [0.3, 1.75, 1.4], to: [0.8, 1.55, 0.1], zoom: 1.7, aperture: 0.03 },
      { from: [-1.8, 1.2, -0.2], to: [0.1, 1.1, -0.9], zoom: 1.6, aperture: 0.03 },
      { from: [1.6, 1.7, -0.5], to: [0.8, 1.3, 0.1], zoom: 1.6, aperture: 0.03 },
      { from: [0.2, 4, 2], to: [0.2, 0.5, -0.8], zoom: 1.7 },
      { from: [0.2, 0.3, 1.8], to: [0.2, 1.3, -1.4], zoom: 1.3 },
      { from: [0.9, 1.8, 0.9], to: [-0.4, 1, -1.1], zoom: 2, aperture: 0.04 },
    ],
  },
  {
    slug: 'low-tide-high-tide',
    build(set) {
      const rock = set.paint('#24484a')
      const weed = set.paint('#2c7a5a')
      const buoy = set.paint('#ff6a1c', { gloss: 0.3, glow: 0.3 })
      // The sea floor lies between about -4.4 and -2.6 in the middle and rises by 3 towards x = -6
      // and 6, which makes a channel. The factor .55 makes up for a height field overstating the
      // distance on steep ground.
      set.add(
        '(p.y + 4.4 - 1.5 * noise(vec3(p.xz * .45, 0.)) - .3 * noise(p * 2.) - smoothstep(1.8, 6., abs(p.x)) * 3.) * .55',
        rock,
      )
      // Weed stalks on a grid of 1.7 by 2.1, swaying with height and thinning from .07 to nothing
      // at y = -1.6. Above -1.5 the added 2 keeps the distance positive, which ends them. The last
      // term adds .6 where x is within 1.4 of the middle, more than a stalk's depth of .035, so
      // the swimmer's lane stays empty.
      set.add(
        '(length(vec2(mod(p.x + .3 * sin(p.y * 1.4 + p.z), 1.7) - .85, mod(p.z, 2.1) - 1.05)) - .07 * (1. - smoothstep(-3.9, -1.6, p.y)) + step(-1.5, p.y) * 2.) * .5 + step(abs(p.x), 1.4) * .6',
        weed,
      )
      set.add('ball(p - vec3(.95, 1.28, -1.6), vec3(.32, .3, .32))', buoy)
      // The rope starts at y = 1, inside the buoy, whose underside is at 1.28 - .3 = .98, so no
      // gap shows.
      set.add('tube(p, vec3(.95, 1., -1.6), vec3(.42, -.9, -1.4), .01, .01)', buoy)
      // The negative z of both feet trails the legs behind the body. The fins are the two held
      // tubes, which start at the feet and widen from 0.035 to 0.085, so new foot positions need
      // new tubes.
      addPerson(set, {
        at: [-0.35, -2.05, -1.5],
        turn: 32,
        hair: 'ponytail',
        wear: 'shirt',
        colours: { top: '#141c24', bottom: '#141c24', skin: '#e0a888', shoes: '#f0b428', hair: '#0c0c10' },
        hips: [0, 1, -0.15],
        lean: [0.02, -0.02, 0.16],
        nod: [0, 0.02, 0.02],
        footL: [0.12, 0.26, -0.5],
        footR: [-0.1, 0.34, -0.16],
        handL: [0.3, 1.86, 0.3],
        handR: [-0.34, 0.98, 0.24],
        holds: [
          { body: tube([0.12, 0.26, -0.52], [0.14, -0.08, -0.7], 0.035, 0.085), colour: '#f0b428' },
          { body: tube([-0.1, 0.34, -0.18], [-0.12, 0.02, -0.4], 0.035, 0.085), colour: '#f0b428' },
        ],
      })
      // The .12 added to up keeps the cloud coordinates finite at the horizon. The glow direction
      // (.2, 1, -.55) roughly matches the far light at (1.4, 7, -3.4), which is 7 times (.2, 1,
      // -.49), so change both together. In the detail code the factor n.y weakens the light
      // pattern on steep rock.
      return set.write({
        sky: `float up = max(d.y, 0.); float w = clouds(vec3(d.xz / (up + .12) * 1.6, 1.));
          vec3 c = mix(vec3(.005, .11, .16), vec3(.03, .36, .4), smoothstep(-.1, .7, d.y));
          return c + vec3(.9, 1.2, 1.) * smoothstep(.5, .72, w) * smoothstep(.25, .8, d.y) * .8 + vec3(.8, 1., .85) * pow(max(dot(d, normalize(vec3(.2, 1., -.55))), 0.), 14.);`,
        ambient: ['#8ce8dc', '#0c3c48', 0.34],
        fog: { colour: '#0a4c5a', density: 0.06 },
        lights: [
          { at: [1.4, 7, -3.4], linearColour: '#d0fff0', power: 2.4, far: true, soft: 0.05 },
          { at: [-2, -1, 2], linearColour: '#3ca8b0', power: 2 },
        ],
        shafts: 0.0022,
        detail: `if (id == ${rock}) s.colour *= .6 + .9 * clouds(p * 3.) + 1.4 * smoothstep(.06, 0., abs(clouds(vec3(p.xz * 1.4, 2.)) - .47)) * n.y;`,
      })
    },
    poster: { from: [0.15, -1.9, 3.4], to: [0.1, -0.35, -1.5], zoom: 1.65 },
    hero: { from: [-2.3, -1.6, 1.9], to: [0.4, -0.7, -1.6], zoom: 1.5 },
    stills: [
      { from: [0.8, -0.9, 0.6], to: [-0.2, -0.85, -1.5], zoom: 1.6 },
      { from: [0.2, -2.6, 0.9], to: [0.2, -0.2, -1.7], zoom: 1.2 },
      { from: [2.6, -1.6, 1.8], to: [-0.2, -0.8, -1.6], zoom: 1.8 },
      { from: [0, 2.2, 0.4], to: [-0.1, -1.6, -1.5], zoom: 1.5 },
      { from: [-2.4, -2.3, -2], to: [0.2, -1, -1.5], zoom: 1.4 },
      { from: [0.6, -0.2, -0.3], to: [0.8, 0.9, -1.6], zoom: 1.3 },
    ],
    weather: 'dust',
  },
  {
    slug: 'the-scholar-of-willow-gate',
    build(set) {
      const paper = set.paint('#ffd08a', { glow: 1.15 })
      const wood = set.paint('#2a1812')
      const ground = set.paint('#1a2428', { gloss: 0.3 })
      const leaf = set.paint('#6a8c3c')
      set.add('p.y', ground)
      // The paper is larger than the opening in the wood below, 2.5 against 2.42 and 1.3 against
      // 1.25, so its edges stay hidden behind the frame.
      set.add('block(p - vec3(0., 1.75, -3.), vec3(2.5, 1.3, .05), .01)', paper)
      set.add(
        'carve(block(p - vec3(0., 2., -2.94), vec3(30., 9., .12), .01), block(p - vec3(0., 1.75, -3.), vec3(2.42, 1.25, 2.), .01))',
        wood,
      )
      set.add('block(p - vec3(0., .32, -2.2), vec3(3.4, .09, .85), .02)', wood)
      // abs(p.x) makes two posts from one, at x = -2.75 and 2.75.
      set.add('drum(vec3(abs(p.x) - 2.75, p.y - 2., p.z + 1.6), .13, 2.6, .02)', wood)
      // Hanging willow strands, one for every .34 along x. The number of its cell gives each
      // strand its own depth, from z = 0 to 1, and its own lower end, from y = 1.45 to 2.85. Below
      // that end 1.5 is added, so nothing is drawn. The sway term inside mod has to equal the one
      // in the floors for depth and length, or a strand would change its cell halfway down.
      set.add(
        '(length(vec2(mod(p.x + .12 * sin(p.y * 1.7 + p.z), .34) - .17, p.z - .5 - .5 * sin(floor((p.x + .12 * sin(p.y * 1.7 + p.z)) / .34) * 2.3))) - .016 - .02 * abs(sin(p.y * 21. + floor(p.x / .34)))+ step(p.y, 2.15 + .7 * sin(floor((p.x + .12 * sin(p.y * 1.7 + p.z)) / .34) * 4.1)) * 1.5) * .5',
        leaf,
      )
      // The readers, table, candle and book are no geometry but shadows painted on the paper.
      // reader is called twice, the second time with -q.x, so the two men face each other, and its
      // last argument picks the hat or the topknot. The order in the detail code matters: shadows
      // dim the glow, the flame then replaces it, and the lattice comes last so that its bars
      // cross everything.
      return set.write({
        sky: 'return mix(vec3(.03, .07, .1), vec3(.005, .015, .03), smoothstep(0., .5, d.y));',
        ambient: ['#3c6478', '#101a20', 0.22],
        fog: { colour: '#14262c', density: 0.02 },
        lights: [
          { at: [0, 1.8, -2.4], linearColour: '#ffb45c', power: 3.2, haze: 0.003, soft: 0.2 },
          { at: [-4, 6, 4], linearColour: '#7ca8c8', power: 0.22, far: true },
        ],
        extra: `
          float oval(vec2 q, vec2 r) { return length(q / r) - 1.; }
          /** A man in profile who sits, looks along x and wears a wide hat of horsehair. */
          bool reader(vec2 q, float hat) {
            if (oval(q - vec2(0., .22), vec2(.5, .25)) < 0. || oval(q - vec2(-.04, .56), vec2(.27, .42)) < 0.) return true;
            if (abs(q.x - .02 - q.y * .02) < .065 && q.y > .8 && q.y < 1.06) return true;
            if (oval(q - vec2(.045, 1.15), vec2(.125, .165)) < 0.) return true;
            if (abs(q.y - 1.13) < .035 && q.x > .1 && q.x < .2 - abs(q.y - 1.12)) return true;
            if (hat > .5) return abs(q.y - 1.285 + q.x * .05) < .014 && abs(q.x - .03) < .37 || abs(q.x - .01) < .1 - (q.y - 1.3) * .12 && q.y > 1.28 && q.y < 1.52;
            return oval(q - vec2(-.02, 1.26), vec2(.13, .09)) < 0. || oval(q - vec2(.01, 1.385), vec2(.045, .06)) < 0.;
          }`,
        detail: `if (id == ${paper}) {
          vec2 q = p.xy - vec2(0., .62); float lamp = exp(-1.1 * length(q - vec2(.02, .72))); s.glow *= .35 + 1.1 * lamp;
          bool table = abs(q.y - .47) < .022 && abs(q.x) < .42 || abs(abs(q.x) - .34) < .02 && q.y > .05 && q.y < .47;
          bool candle = abs(q.x - .02) < .018 && q.y > .47 && q.y < .68;
          bool book = abs(q.y - .51) < .018 && abs(q.x + .2) < .13;
          if (reader(q * .92 - vec2(-.86, 0.), 0.) || reader(vec2(-q.x, q.y) * .92 - vec2(-.9, 0.), 1.) || table || candle || book) { s.glow *= .045; s.colour *= .05; }
          if (length((q - vec2(.02, .74)) * vec2(1.9, 1.)) < .05) s.glow = vec3(3., 2., .8);
          vec2 g = abs(fract(vec2(p.x * 2.9, p.y * 1.93)) - .5);
          if (max(g.x, g.y) > .468 || abs(fract(p.x / 1.25 + .5) - .5) < .02) { s.glow *= .12; s.colour = vec3(.03, .016, .01); } }`,
      })
    },
    poster: { from: [0, 1.35, 3.1], to: [0, 2.05, -3], zoom: 1.85, aperture: 0.02, focus: 6 },
    hero: { from: [-1.4, 1.5, 1.9], to: [0.1, 1.6, -3], zoom: 1.75, aperture: 0.02, focus: 5 },
    stills: [
      { from: [-0.9, 1.6, 0.2], to: [-0.75, 1.5, -3], zoom: 1.9 },
      { from: [0.9, 1.6, 0.2], to: [0.75, 1.5, -3], zoom: 1.9 },
      { from: [-4, 2, 3.4], to: [0, 1.6, -3], zoom: 1.9 },
      { from: [0.05, 1.4, -0.9], to: [0, 1.3, -3], zoom: 1.7 },
      { from: [2.2, 0.6, 0.8], to: [-0.2, 1.7, -3], zoom: 1.4 },
      { from: [0.3, 2.6, 2], to: [0, 2.3, -1], zoom: 1.7, aperture: 0.04, focus: 1.6 },
    ],
  },
]
