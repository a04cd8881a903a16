/*
 * Builds four scenes from people, small models and raw GLSL distance expressions. In each build
 * the ids from set.paint tie a surface to its colour, and some are written into the detail shader
 * text, where they select the surface to change. Everything placed goes into the one set, and the
 * returned set.write adds sky, fog and lights. Positions that belong together, such as riders and
 * scooter or lamp shades and lights, are separate numbers that must be changed together.
 */
import { addModel, ball, box, disc, tube, wheel } from '../model'
import { addPerson } from '../person'
import type { Scene } from '../scene'
import type { Point, StageSet } from '../set'

/** Adds a cat that sits with its back to the camera. */
function addCat(set: StageSet, at: Point, colour: string, { turn = 0, scale = 1, tail = 1 } = {}) {
  // The head is at positive z and the tail at negative z, so a turn near 180 shows the cat's back
  // to a camera at positive z. The factor tail multiplies only x, so -1 swaps the side on which
  // the tail lies. Both tail pieces use the same middle point, which keeps them joined for either
  // sign.
  addModel(set, at, { turn, scale }, [
    {
      bodies: [
        ball([0, 0.16, 0], [0.15, 0.17, 0.17]),
        ball([0, 0.34, 0.05], [0.1, 0.17, 0.1], 0.1),
        ball([0, 0.53, 0.08], [0.105, 0.09, 0.09], 0.05),
        tube([-0.066, 0.58, 0.08], [-0.085, 0.665, 0.07], 0.036, 0.008, 0.02),
        tube([0.066, 0.58, 0.08], [0.085, 0.665, 0.07], 0.036, 0.008, 0.02),
        tube([0, 0.05, -0.15], [tail * 0.2, 0.04, -0.24], 0.032, 0.03),
        tube([tail * 0.2, 0.04, -0.24], [tail * 0.34, 0.1, -0.2], 0.03, 0.022),
      ],
      colour,
    },
  ])
}

/**
 * The front is at positive z, where the lamp and handlebar are. Heights count from the ground
 * under the wheels, so the caller passes the road height as y.
 */
function addScooter(set: StageSet, at: Point, turn: number) {
  addModel(set, at, { turn }, [
    {
      bodies: [
        box([0, 0.34, 0.05], [0.15, 0.035, 0.26], 0.03),
        box([0, 0.55, -0.38], [0.16, 0.17, 0.3], 0.1),
        box([0, 0.66, 0.4], [0.17, 0.34, 0.03], 0.03, 12),
        ball([0, 0.34, 0.62], [0.085, 0.14, 0.24]),
        ball([0, 1.02, 0.38], [0.1, 0.09, 0.09]),
      ],
      colour: '#e0261c',
      gloss: 0.3,
    },
    {
      bodies: [
        wheel([0, 0.21, 0.62], 0.16, 0.05),
        wheel([0, 0.21, -0.5], 0.16, 0.05),
        box([0, 0.76, -0.35], [0.13, 0.04, 0.36], 0.035),
        tube([-0.3, 1.06, 0.28], [0.3, 1.06, 0.28], 0.018),
      ],
      colour: '#1d1d20',
      gloss: 0.15,
    },
    { bodies: [ball([0, 1.03, 0.46], [0.06, 0.06, 0.03])], colour: '#fff2c8', glow: 1.5 },
    { bodies: [box([0, 0.95, -0.86], [0.24, 0.2, 0.2], 0.03)], colour: '#3fa05a' },
    {
      bodies: [
        ball([-0.1, 1.18, -0.82], [0.08, 0.08, 0.08], 0.001),
        ball([0.08, 1.2, -0.88], [0.09, 0.08, 0.08], 0.001),
        tube([0.14, 1.15, -0.75], [0.24, 1.48, -0.7], 0.025),
      ],
      colour: '#f4e6c0',
    },
  ])
}

export const oddSocks: Scene[] = [
  {
    slug: 'three-grandmothers-one-scooter',
    bright: true,
    build(set) {
      const road = set.paint('#8d8a8e')
      const field = set.paint('#f2b01e')
      set.add('p.y - .02', road)
      // Up to 2.1 units from the middle the ground lies at -0.1 or lower, under the road at .02.
      // Beyond that it climbs by half a unit per unit; with noise at 0 it comes through the road
      // at a distance of 2.34, since .24 * .5 = .12. Slopes and noise make the value change faster
      // than a true distance would, and the factor .7 shrinks it so that a marching ray is less
      // likely to step through the surface.
      set.add(
        'blend(p.y + .1 - max(0., abs(p.x) - 2.1) * .5 + .1 * noise(p * 6.), p.y - .55 - .3 * sin(p.x * .4 + p.z * .3) + smoothstep(4.5, 2.4, abs(p.x)) * 1.5, .4) * .7',
        field,
      )
      addScooter(set, [0, 0.02, 0], 14)
      // The riders run from front to back: z falls along the scooter while y rises, so each sits a
      // little higher than the one before. A reach of 1 marks the one who holds the handlebar.
      const riders = [
        { z: 0.02, top: '#e85a8c', bottom: '#4a3a7c', hair: '#e4e0de', y: 0.02, reach: 1 },
        { z: -0.33, top: '#38a8a0', bottom: '#7c3a4c', hair: '#c8c4c8', y: 0.07, reach: 0 },
        { z: -0.66, top: '#f0e4d0', bottom: '#2c5a8c', hair: '#f4f0ee', y: 0.13, reach: 0 },
      ]
      for (const { z, top, bottom, hair, y, reach } of riders) {
        // Moves each rider along the turned axis of the scooter instead of the world's z. For z =
        // -0.66 this gives x = -0.16 and z = -0.64. The angle 14 is also passed to addScooter and
        // to each person, and all three must agree.
        const turn = (14 * Math.PI) / 180
        // The test z < -0.5 matches just the last rider, at -0.66, who raises the left hand to
        // 1.95. Despite its name, holds is not tied to a hand: the ball at 1.68 sits at the head,
        // in the colour of the top.
        addPerson(set, {
          at: [Math.sin(turn) * z, y, Math.cos(turn) * z],
          turn: 14,
          height: 1.5,
          hair: 'bob',
          wear: 'shirt',
          colours: { top, bottom, hair, skin: '#e0a684' },
          hips: [0, 0.98, 0],
          footL: [0.24, 0.42, 0.34],
          footR: [-0.24, 0.42, 0.34],
          handL: reach ? [0.28, 1.2, 0.33] : z < -0.5 ? [0.5, 1.95, 0.1] : [0.2, 1.25, 0.32],
          handR: reach ? [-0.28, 1.2, 0.33] : [-0.2, 1.25, 0.32],
          holds: [{ body: ball([0, 1.68, 0.005], [0.135, 0.115, 0.14]), colour: top, gloss: 0.35 }],
        })
      }
      // The road line repeats every 1 / .35 = 2.86 units of z and is painted for .55 of that,
      // about 1.57 units. In the sky, the added .2 keeps the division finite when a ray has no z
      // part.
      return set.write({
        sky: `vec3 c = mix(vec3(.62, .85, .9), vec3(.08, .42, .72), smoothstep(0., .6, d.y));
          return mix(c, vec3(1.), smoothstep(.5, .62, clouds(vec3(d.xy / (abs(d.z) + .2) * vec2(2.2, 4.6), 3.))) * smoothstep(.02, .2, d.y) * .9);`,
        ambient: ['#d8f0ff', '#ffd880', 0.55],
        fog: { colour: '#f4d890', density: 0.008 },
        lights: [{ at: [4, 6, 5], linearColour: '#fff0d0', power: 1.5, far: true, soft: 0.05 }],
        detail: `if (id == ${road} && abs(p.x) < .07 && fract(p.z * .35) < .55) s.colour = vec3(.95);
          if (id == ${field}) s.colour *= .7 + .6 * noise(p * 14.);`,
      })
    },
    poster: { from: [3.3, 0.7, 3.7], to: [0.1, 1.6, -0.15], zoom: 2.05 },
    hero: { from: [-2.2, 0.8, 4], to: [0.5, 1.1, -0.2], zoom: 1.9 },
    stills: [
      { from: [1.8, 1.5, 2.2], to: [-0.05, 1.25, -0.2], zoom: 1.9, aperture: 0.02 },
      { from: [-6, 3.6, 7], to: [0, 0.8, 0], zoom: 2.4 },
      { from: [-2.6, 1.3, -0.3], to: [0, 1.05, -0.2], zoom: 1.6 },
      { from: [0.4, 1.6, -3.4], to: [0, 1.1, 0], zoom: 1.7 },
      { from: [0.3, 0.3, 2.4], to: [0.1, 0.9, 0], zoom: 1.5 },
      { from: [1.2, 1.9, -2], to: [-0.2, 1.2, -0.6], zoom: 1.8, aperture: 0.03 },
    ],
  },
  {
    slug: 'dads-debut',
    build(set) {
      const floor = set.paint('#2a1440', { gloss: 0.7 })
      const star = set.paint('#ff4fa8', { glow: 1.5 })
      const blue = set.paint('#3fd8ff', { glow: 1.3 })
      set.add('p.y', floor)
      // Each ring is a hexagon round (0, 1.5), with the larger of the two terms as the distance
      // from its centre. It lies at z = -(radius + .5), so the ring of 2.3 is at -2.8 and larger
      // ones stand further back; .045 is the thickness of the line. The radius is printed as it
      // is, so a whole number such as 3 would reach the shader as an integer, which GLSL ES does
      // not subtract from a float.
      for (const [radius, paint] of [
        [2.3, star],
        [3.1, blue],
        [3.9, star],
      ] as const)
        set.add(
          `length(vec2(max(dot(abs(p.xy - vec2(0., 1.5)), vec2(.866, .5)), abs(p.y - 1.5)) - ${radius}, p.z + ${radius} + .5)) - .045`,
          paint,
        )
      // At 178 degrees he faces negative z, so of these cameras only the still from z = -2.3 looks
      // at his front. The tube starts beside the right hand and rises towards the face, so it has
      // to follow changes to handR.
      addPerson(set, {
        at: [0, 0, -0.6],
        turn: 178,
        broad: true,
        height: 1.74,
        hair: 'short',
        wear: 'shirt',
        colours: { top: '#9cc4e8', bottom: '#1c2440', hair: '#2a2422' },
        handL: [0.3, 1.98, 0.04],
        handR: [-0.12, 1.42, 0.3],
        footL: [0.24, 0.07, 0.03],
        footR: [-0.2, 0.07, 0],
        holds: [
          { body: disc([0, 1.735, 0.02], 0.128, 0.05), colour: '#18203c' },
          { body: box([0, 1.69, 0.13], [0.085, 0.008, 0.06], 0.006), colour: '#0c1020', gloss: 0.4 },
          {
            body: tube([-0.12, 1.44, 0.32], [-0.06, 1.58, 0.22], 0.018, 0.03),
            colour: '#dddddd',
            gloss: 0.5,
          },
        ],
      })
      // The sky is cut into cells by angle and height, and a cell gets a dot if its hash reaches
      // .82. The colour comes from a second hash, at c + 9, so that it does not depend on the
      // value that lit the dot.
      return set.write({
        sky: `vec2 g = vec2(atan(d.x, -d.z) * 34., d.y * 34.); vec2 c = floor(g); float on = step(.82, hash(c)) * smoothstep(.3, .1, length(fract(g) - .5));
          return vec3(.03, .008, .06) + on * mix(vec3(1.4, .5, .9), vec3(.4, .9, 1.5), hash(c + 9.)) * smoothstep(.26, -.05, d.y);`,
        ambient: ['#7a3c9c', '#2a1040', 0.25],
        fog: { colour: '#2a0c3c', density: 0.02 },
        lights: [
          { at: [1.8, 5, -4.2], linearColour: '#ff58b0', power: 46, haze: 0.004, soft: 0.04 },
          { at: [-2.2, 5, -4], linearColour: '#38c8ff', power: 40, haze: 0.004, soft: 0.04 },
          { at: [0.5, 3, 4], linearColour: '#ffd8b0', power: 5 },
        ],
        shafts: 0.004,
      })
    },
    poster: { from: [0.2, 0.55, 4.4], to: [0, 1.75, -1], zoom: 1.85 },
    hero: { from: [-2, 0.9, 2.9], to: [0.4, 1.4, -1.2], zoom: 1.7 },
    stills: [
      { from: [0.6, 1.7, 0.9], to: [0, 1.5, -0.7], zoom: 1.8, aperture: 0.03 },
      { from: [0, 4.4, 3.4], to: [0, 1, -1], zoom: 1.7 },
      { from: [2.4, 0.4, 0.6], to: [-0.2, 1.3, -1], zoom: 1.5 },
      { from: [0, 0.3, 2], to: [0, 1.2, -1], zoom: 1.4 },
      { from: [0.2, 1.9, -2.3], to: [0, 1.55, 0], zoom: 1.8 },
      { from: [-0.8, 1.8, 0.5], to: [0.05, 1.75, -0.6], zoom: 2.1, aperture: 0.03 },
    ],
  },
  {
    slug: 'the-lease-says-cats',
    bright: true,
    build(set) {
      const floor = set.paint('#c98e5a', { gloss: 0.15 })
      const wall = set.paint('#7fb8a8')
      const sill = set.paint('#fbf4e6')
      const plant = set.paint('#3c7a3c')
      set.add('p.y', floor)
      // The cutting block is 1 deep to either side against the wall's .15, so it goes right
      // through. The opening spans x from -1.75 to 1.75 and y from .95 to 3.25.
      set.add(
        'carve(block(p - vec3(0., 2., -2.2), vec3(30., 8., .15), .01), block(p - vec3(0., 2.1, -2.2), vec3(1.75, 1.15, 1.), .01))',
        wall,
      )
      // The top of the sill is at .93 + .05 = .98. The cats on it are placed at 0.97, slightly
      // sunk in, so no gap shows beneath them.
      set.add('block(p - vec3(0., .93, -1.95), vec3(1.95, .05, .34), .02)', sill)
      // Mirroring one cutter with abs(p.x) makes two panes, each from .07 to 1.67 off the middle.
      // What stays between them is the centre bar, .14 wide.
      set.add(
        'carve(block(p - vec3(0., 2.1, -2.14), vec3(1.85, 1.25, .08), .02), block(vec3(abs(p.x) - .87, p.y - 2.1, p.z + 2.14), vec3(.8, 1.08, 1.), .01))',
        sill,
      )
      set.add(
        '(length((p - vec3(2.6, 1.5, -1.5)) * vec3(1., .7, 1.)) - .5 - .22 * sin(p.x * 13.) * sin(p.y * 9.) * sin(p.z * 11.)) * .45',
        plant,
      )
      set.add('funnel(p - vec3(2.6, 0., -1.5), .22, .32, .7)', sill)
      const coats = ['#e8883a', '#2a2624', '#f6efe2', '#8a8c92', '#d8a868', '#3c3430', '#f0d8b8']
      coats.forEach((coat, index) => {
        // The first five coats go on the sill, 0.74 apart from x = -1.5 to 1.46. Their turns run
        // from 162 to 198, which angles the outer cats towards the middle, while the scale cycles
        // through 0.95, 1.08 and 1.21 so that neighbours differ in size.
        if (index < 5)
          addCat(set, [-1.5 + index * 0.74, 0.97, -1.95], coat, {
            turn: 180 + (index - 2) * 9,
            tail: index % 2 ? 1 : -1,
            scale: 0.95 + 0.13 * (index % 3),
          })
      })
      // Coats 5 and 6 are the two left over by the loop above. Both entries exist, so the fallback
      // is not reached unless the list is cut below seven.
      addCat(set, [-1.15, 0, -0.5], coats[5] ?? '', { turn: 200, scale: 1.15 })
      addCat(set, [1.25, 0, -0.2], coats[6] ?? '', { turn: 150, scale: 1.05, tail: -1 })
      // The roofs are columns of the view direction, .02 high plus 0 to 3 steps of .035 chosen by
      // a hash. On the floor, a dark seam falls every 1 / 2.4 = .42 units of x.
      return set.write({
        sky: `vec3 c = mix(vec3(1., .86, .66), vec3(.5, .78, .92), smoothstep(-.05, .35, d.y)); return mix(c, vec3(.78, .5, .42), smoothstep(.005, 0., d.y - .02 - .07 * floor(4. * hash(vec2(floor(d.x * 14.), 2.))) * .5)) * 1.1;`,
        ambient: ['#fff0dc', '#e8b48c', 0.42],
        fog: { colour: '#ffe4c0', density: 0 },
        lights: [
          { at: [-2.6, 3.6, -5], linearColour: '#ffdca0', power: 2.4, far: true, soft: 0.03 },
          { at: [0, 2.6, 3.4], linearColour: '#ffe8d8', power: 4 },
        ],
        shafts: 0.008,
        detail: `if (id == ${floor}) s.colour *= .78 + .22 * step(.03, fract(p.x * 2.4)) - .1 * noise(p * vec3(20., 1., 2.));`,
      })
    },
    poster: { from: [0, 1.3, 3.6], to: [0, 1.72, -2], zoom: 1.75 },
    hero: { from: [-1.4, 1.2, 2.4], to: [0.35, 1.35, -2], zoom: 1.6 },
    stills: [
      { from: [-1, 1.6, -0.3], to: [-0.9, 1.3, -2], zoom: 1.6, aperture: 0.02 },
      { from: [1.3, 0.5, 1], to: [1.1, 0.4, -0.4], zoom: 1.7, aperture: 0.04 },
      { from: [0, 3.6, 1.4], to: [0, 0.7, -1.4], zoom: 1.5 },
      { from: [-2.4, 0.4, 0.6], to: [0, 1.1, -1.6], zoom: 1.5 },
      { from: [0.7, 1.5, -0.6], to: [0.4, 1.3, -2], zoom: 1.7, aperture: 0.03 },
      { from: [-1.3, 0.6, 0.7], to: [-1.1, 0.35, -0.6], zoom: 1.7, aperture: 0.04 },
    ],
  },
  {
    slug: 'one-table-eleven-nights',
    build(set) {
      const ground = set.paint('#3c3a3a', { gloss: 0.3 })
      const concrete = set.paint('#5c5a58')
      const wood = set.paint('#8a5a34', { gloss: 0.1 })
      set.add('p.y', ground)
      // The cutter ignores z, so the arch runs through the whole depth of the block. Its top is at
      // 3.3 and its half width is 3.3 / .62 = 5.3.
      set.add(
        'carve(block(p - vec3(0., 4., -2.), vec3(30., 3., 3.2), .02), length(vec2(p.x, max(p.y, 0.)) * vec2(.62, 1.)) - 3.3)',
        concrete,
      )
      set.add('block(p - vec3(0., .74, 0.), vec3(.5, .03, 2.6), .01)', wood)
      // Two mirrorings turn one block into four legs, which end at .72, just inside the table top
      // that starts at .71.
      set.add('block(vec3(abs(p.x) - .4, p.y - .36, abs(p.z) - 2.3), vec3(.04, .36, .04), .01)', wood)
      // Six places on two sides would give twelve stools; leaving out index 3 on the positive side
      // makes eleven.
      for (const [index, z] of [-2, -1.2, -0.4, 0.4, 1.2, 2].entries())
        for (const side of [-1, 1])
          if (!(index === 3 && side === 1))
            addModel(set, [side * 0.82, 0, z], {}, [
              {
                bodies: [disc([0, 0.45, 0], 0.17, 0.025), tube([0, 0.02, 0], [0, 0.44, 0], 0.035)],
                colour: index % 2 ? '#c83a2a' : '#2c5a7a',
              },
            ])
      // The scale applies to positions as well as sizes: a dish at z = 1.35 lands at 2.16, and y =
      // 0.495 becomes 0.79, just above the table top at .77.
      addModel(set, [0, 0, 0], { scale: 1.6 }, [
        {
          bodies: [-1.3, -0.85, -0.4, 0.1, 0.55, 1, 1.35].flatMap((z, index) => [
            disc([(index % 2 ? 1 : -1) * 0.11, 0.495, z], 0.075, 0.022),
          ]),
          colour: '#f2ece0',
          gloss: 0.3,
        },
        {
          bodies: [disc([0, 0.53, -0.1], 0.1, 0.05), disc([0.02, 0.53, 0.8], 0.09, 0.045)],
          colour: '#d8a028',
          gloss: 0.5,
        },
      ])
      for (const z of [-1.4, 0, 1.4]) {
        // With toFixed(1), 0 is written as 0.0, a float like the other values, but a z with two
        // decimals would be rounded. The lights below repeat these three z values.
        set.add(`funnel(p - vec3(0., 2.05, ${z.toFixed(1)}), .24, .05, .2)`, ground)
        set.add(`tube(p, vec3(0., 2.2, ${z.toFixed(1)}), vec3(0., 4., ${z.toFixed(1)}), .008, .008)`, ground)
      }
      // The place matches the stool at x = -0.82, z = -0.4. A turn of 90 faces the table, and
      // hands 0.46 ahead come to about x = -0.46, just over its edge at -0.5.
      addPerson(set, {
        at: [-0.92, 0, -0.4],
        turn: 90,
        hair: 'short',
        wear: 'shirt',
        broad: true,
        colours: { top: '#b8583a', bottom: '#24262c' },
        hips: [0, 0.53, 0],
        lean: [0, 0, 0.06],
        footL: [0.14, 0.07, 0.4],
        footR: [-0.12, 0.07, 0.36],
        handL: [0.12, 0.86, 0.46],
        handR: [-0.14, 0.86, 0.46],
      })
      return set.write({
        sky: 'return skyline(d, mix(vec3(.06, .1, .2), vec3(.01, .015, .05), d.y * 2.), vec3(.012, .02, .04), vec3(1.5, .9, .4), .16, 3.);',
        ambient: ['#4a5c84', '#241c1a', 0.22],
        fog: { colour: '#141c30', density: 0.015 },
        lights: [
          { at: [0, 2, 0], linearColour: '#ffb868', power: 3.4, haze: 0.004, soft: 0.08 },
          { at: [0, 2, 1.4], linearColour: '#ffb868', power: 3.4, haze: 0.004, soft: 0.08 },
          { at: [0, 2, -1.4], linearColour: '#ffb868', power: 3.4, haze: 0.004, soft: 0.08 },
        ],
      })
    },
    poster: { from: [0.3, 1.75, 5.2], to: [0, 1.85, -1], zoom: 1.75 },
    hero: { from: [2.9, 1.5, 3.6], to: [-0.2, 1.05, -0.5], zoom: 1.7 },
    stills: [
      { from: [0.9, 1.3, 1.4], to: [-0.5, 0.9, -0.4], zoom: 1.6, aperture: 0.02 },
      { from: [0, 1.9, 2.9], to: [0, 0.75, 0], zoom: 1.6, aperture: 0.03 },
      { from: [-5, 1.5, 6], to: [0, 1.5, 0], zoom: 1.7 },
      { from: [2.2, 1.2, 0.2], to: [-0.8, 1, -0.4], zoom: 1.7 },
      { from: [0.3, 1.1, -2.9], to: [0, 0.9, 0.6], zoom: 1.5 },
      { from: [0.5, 1.2, 1.1], to: [0.05, 0.8, 0.2], zoom: 1.6, aperture: 0.03 },
    ],
  },
]
