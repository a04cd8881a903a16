/*
 * Describes two 3D scenes, a classroom and a running track, each as camera data plus a build
 * function that fills a set. A build paints materials first, because shapes and the id tests in
 * the detail GLSL refer to them by the index that paint returns. It then adds shapes, models and
 * people, and returns the result of set.write. That call comes last because it turns the paints
 * and shapes into GLSL text as they stand at that moment.
 */
import { addModel, ball, box, tube } from '../model'
import { addPerson } from '../person'
import type { Scene } from '../scene'
import type { Point, StageSet } from '../set'

/**
 * Adds a desk with its chair on the +z side, so a pupil sits facing -z. All positions are offsets
 * from `at`, a point on the floor. The rear chair legs continue past the seat at 0.42 up to 0.78
 * to carry the back rest.
 */
function addSchoolDesk(set: StageSet, at: Point) {
  addModel(set, at, {}, [
    {
      bodies: [
        box([0, 0.7, 0], [0.32, 0.018, 0.22], 0.008),
        box([0, 0.43, 0.42], [0.19, 0.015, 0.18], 0.01),
        box([0, 0.7, 0.6], [0.18, 0.11, 0.012], 0.01),
      ],
      colour: '#b8824a',
      gloss: 0.15,
    },
    {
      bodies: [-0.28, 0.28].flatMap(x => [
        tube([x, 0.02, -0.18], [x, 0.69, -0.18], 0.013),
        tube([x, 0.02, 0.18], [x, 0.69, 0.18], 0.013),
        tube([x * 0.6, 0.02, 0.28], [x * 0.6, 0.42, 0.28], 0.011),
        tube([x * 0.6, 0.02, 0.58], [x * 0.6, 0.78, 0.6], 0.011),
      ]),
      colour: '#5a6a6c',
      gloss: 0.3,
    },
  ])
}

export const afterBell: Scene[] = [
  {
    slug: 'window-seat-row-nine',
    bright: true,
    build(set) {
      const floor = set.paint('#a87848', { gloss: 0.25 })
      const wall = set.paint('#e6e4d0')
      const board = set.paint('#24584a')
      const curtain = set.paint('#fbf6e8')
      // The max keeps the floor where x is above -2.5, and the next shape cuts the ceiling in the
      // same way. Sunlight arrives from the -x side at a slope, so a ceiling that went on outside
      // would block it.
      set.add('max(p.y, -p.x - 2.5)', floor)
      set.add('max(3.2 - p.y, -p.x - 2.5)', wall)
      set.add(
        'carve(block(p - vec3(-2.4, 1.6, -3.), vec3(.12, 2., 30.), .01), block(vec3(p.x + 2.4, p.y - 1.9, mod(p.z, 2.2) - 1.1), vec3(1., .95, .98), .01))',
        wall,
      )
      // Bars repeat every 1.1 m and the window openings every 2.2 m. The opening centred on z 1.1
      // gets bars at 0.55 and 1.65, which split it into three; keep the two spacings in step.
      set.add('block(vec3(p.x + 2.36, p.y - 1.9, mod(p.z, 1.1) - .55), vec3(.04, .95, .025), .005)', curtain)
      set.add('p.z + 8.6', wall)
      set.add('block(p - vec3(1., 1.65, -8.55), vec3(2.4, .65, .05), .01)', board)
      // The sine bends the curtain into folds about 0.21 m apart. Its slope reaches .05 * 30 =
      // 1.5, so the value can change 1.8 times as fast as the real distance; halving brings that
      // to 0.9, so it doesn't overstate the distance.
      set.add(
        '(block(p - vec3(-2.12 + .05 * sin(p.z * 30.), 1.7, .2), vec3(.02, 1.2, .36), .01)) * .5',
        curtain,
      )
      // Sixteen places less the two at x 2.35 with z -3.4 and -5.1 leave 14 desks.
      for (const x of [-1.55, -0.25, 1.05, 2.35])
        for (const z of [0, -1.7, -3.4, -5.1]) if (!(z < -3 && x > 2)) addSchoolDesk(set, [x, 0, z])
      addPerson(set, {
        at: [-1.55, 0, 0.42],
        turn: 196,
        hair: 'short',
        wear: 'shirt',
        colours: { top: '#fbfaf4', bottom: '#28344c', hair: '#1c1412' },
        hips: [0, 0.53, 0],
        lean: [0, -0.02, 0.07],
        nod: [0.015, -0.03, 0.05],
        footL: [0.12, 0.07, 0.32],
        footR: [-0.12, 0.07, 0.2],
        handL: [0.16, 0.77, 0.42],
        handR: [-0.12, 0.77, 0.44],
      })
      // Shares its origin with the desk at x -1.55, z 0, so move them together. The sheet rests on
      // the wood: 0.722 - 0.004 equals 0.7 + 0.018.
      addModel(set, [-1.55, 0, 0], {}, [
        {
          bodies: [
            box([0.1, 0.722, 0.02], [0.11, 0.004, 0.08], 0.002),
            ball([-0.2, 0.74, -0.1], [0.03, 0.02, 0.05]),
          ],
          colour: '#ffffff',
        },
      ])
      // The sun has to stay first in `lights`, since the beams set by `shafts` come from the first
      // light.
      return set.write({
        sky: `vec3 c = mix(vec3(1.7, 1.4, .95), vec3(.62, .95, 1.15), smoothstep(-.05, .4, d.y)); return mix(c, vec3(.3, .42, .2), smoothstep(.02, -.02, d.y - .16 * noise(vec3(d.z * 9., 1., 1.)) - .03));`,
        ambient: ['#e8f4f0', '#b88a5a', 0.2],
        fog: { colour: '#f4dca8', density: 0.004 },
        lights: [
          { at: [-6, 4.3, 0.9], linearColour: '#ffd890', power: 3.4, far: true, soft: 0.025 },
          { at: [1, 2.8, 2.5], linearColour: '#bcd8d0', power: 2.2 },
        ],
        shafts: 0.009,
        detail: `if (id == ${floor}) s.colour *= .75 + .25 * step(.04, fract(p.x * 5.)) - .12 * noise(p * vec3(30., 1., 2.));`,
      })
    },
    poster: { from: [0.05, 1.65, 3.1], to: [-1.2, 1.62, -1.8], zoom: 1.5 },
    hero: { from: [1.6, 1.5, 2.6], to: [-1.2, 1.15, -1], zoom: 1.5 },
    stills: [
      { from: [-0.4, 1.4, 1.5], to: [-1.5, 0.95, 0.1], zoom: 1.6, aperture: 0.02 },
      { from: [2.6, 1.8, 1.5], to: [-1.5, 1, -2], zoom: 1.3 },
      { from: [-1.3, 1.3, 0.9], to: [-1.5, 0.72, -0.05], zoom: 1.5, aperture: 0.02 },
      { from: [0.6, 1.2, -7.6], to: [-1, 1, 0], zoom: 1.6 },
      { from: [0.5, 0.4, 1.6], to: [-1.6, 0.9, -0.6], zoom: 1.4 },
      { from: [-0.9, 1.5, -2.6], to: [-1.6, 1.1, 0.3], zoom: 1.7, aperture: 0.03 },
    ],
    weather: 'dust',
  },
  {
    slug: 'last-place-relay',
    bright: true,
    build(set) {
      const track = set.paint('#c84a34')
      set.add('p.y', track)
      const runners = [
        { x: -1.1, z: -3.2, top: '#f2c83a' },
        { x: -0.1, z: -1.2, top: '#f2c83a' },
        { x: 0.9, z: 0.8, top: '#f2c83a' },
        { x: 1.9, z: 2.8, top: '#f2c83a' },
      ]
      // Odd and even runners take opposite strides, with the forward hand opposite the forward
      // foot. The baton is placed at the forward left hand of an odd runner, so giving it to an
      // even index would leave it floating.
      runners.forEach(({ x, z, top }, index) =>
        addPerson(set, {
          at: [x, 0, z],
          turn: 208,
          height: 1.68 + 0.05 * (index % 3),
          hair: index % 2 ? 'ponytail' : 'short',
          wear: 'shirt',
          colours: { top, bottom: '#1c3a6a', shoes: '#ffffff' },
          lean: [0, -0.01, 0.09],
          footL: index % 2 ? [0.08, 0.34, -0.44] : [0.08, 0.09, 0.36],
          footR: index % 2 ? [-0.08, 0.09, 0.36] : [-0.08, 0.34, -0.44],
          handL: index % 2 ? [0.2, 1.25, 0.42] : [0.3, 1.05, -0.26],
          handR: index % 2 ? [-0.3, 1.05, -0.26] : [-0.2, 1.25, 0.42],
          holds:
            index === 1 ? [{ body: tube([0.2, 1.2, 0.48], [0.2, 1.42, 0.52], 0.02), colour: '#ffffff' }] : [],
        }),
      )
      // The track is painted as rings around x -16, z 6, and the runners stand 17.4 to 18.2 m from
      // that centre. Lane lines fall at r = .2 + 1.25n, for example 15.2 for n = 12. Grass
      // replaces the colour last, so it covers the speckle applied before the id test.
      return set.write({
        sky: `vec3 c = mix(vec3(1.1, .72, .46), vec3(.3, .52, .72), smoothstep(0., .55, d.y));
          c = mix(c, vec3(1.1, .9, .78), smoothstep(.45, .65, clouds(vec3(d.xy / (abs(d.z) + .3) * vec2(2., 6.), 1.))) * smoothstep(.03, .2, d.y) * .8);
          return mix(c, vec3(.1, .2, .16), smoothstep(.006, 0., d.y - .05 - .05 * noise(vec3(atan(d.x, d.z) * 40., 0., 0.))));`,
        ambient: ['#ffe8d8', '#e88a6a', 0.42],
        fog: { colour: '#f0b890', density: 0.004 },
        lights: [{ at: [-5, 2.5, -2], linearColour: '#ffe0b0', power: 2.1, far: true, soft: 0.02 }],
        detail: `float r = length(p.xz - vec2(-16., 6.)); float lane = abs(fract((r - .2) / 1.25) - .5);
          s.colour *= .86 + .28 * noise(vec3(p.xz * 40., 0.));
          if (id == ${track}) { if (lane > .47 && r > 13. && r < 22.) s.colour = vec3(.95, .93, .88); if (r > 21.8 || r < 12.9) s.colour = vec3(.16, .42, .16) * (.8 + .4 * noise(p * 9.)); }`,
      })
    },
    poster: { from: [2, 11.5, 6.5], to: [0.2, 0, 0.1], zoom: 2.3 },
    hero: { from: [5.5, 1.4, 5.5], to: [-0.2, 0.9, -0.6], zoom: 2 },
    stills: [
      { from: [-1.6, 1.2, -5.6], to: [0.2, 1, 0], zoom: 1.9, aperture: 0.03 },
      { from: [0, 9, 1], to: [0, 0, -0.4], zoom: 1.7 },
      { from: [-2.4, 0.3, 0.6], to: [0, 1, -0.9], zoom: 1.6 },
      { from: [2.6, 1.4, 1], to: [-0.2, 1.1, -1.2], zoom: 2 },
      { from: [4, 4, 7], to: [0.4, 0.4, 0], zoom: 2.1 },
      { from: [0.9, 1.35, -0.2], to: [-0.1, 1.2, -1.2], zoom: 1.8, aperture: 0.03 },
    ],
  },
]
