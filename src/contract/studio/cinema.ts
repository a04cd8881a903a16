/*
 * Defines the choices for how a film or shot looks: the camera direction, the style of the film,
 * its movements, colours and lights. Some choices are limited to the fixed lists here, which also
 * supply the enum values. Others are checked only for their form, so an unknown code can pass and
 * must be handled by the code that reads it.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { PRINTABLE_PATTERN, areDistinct } from './values'

/** The choices for the look of a film, by category. */
export const STUDIO_CINEMA_WIRE_FILM_IDS = Object.freeze({
  genre: Object.freeze([
    'AUTO',
    'GENERAL',
    'ACTION',
    'EPIC',
    'DRAMA',
    'COMEDY',
    'HORROR',
    'NOIR',
    'THRILLER',
    'ROMANCE',
    'SCI_FI',
    'WESTERN',
    'DOCUMENTARY',
    'FANTASY',
  ] as const),
  era: Object.freeze([
    'AUTO',
    '1960S',
    '1970S',
    '1980S',
    '1990S',
    '2000S',
    '2010S',
    '2020S',
    '1920S',
    '1950S',
    'CONTEMPORARY',
    'FUTURE',
  ] as const),
  tempo: Object.freeze([
    'AUTO',
    'SINGLE_SHOT',
    'CALM',
    'DYNAMIC',
    'CHAOTIC',
    'CONTEMPLATIVE',
    'STEADY',
    'ENERGETIC',
    'FRENETIC',
  ] as const),
} as const)

/**
 * The movement schema below takes its values from this list, so removing an id makes data that
 * contains it invalid.
 */
export const STUDIO_CINEMA_WIRE_MOVEMENT_IDS = Object.freeze([
  'SNORRICAM',
  'ROBOT_ARM',
  'TILT_UP',
  'RACK_FOCUS',
  'TILT_DOWN',
  'POV',
  'PAN_LEFT',
  'CRANE_UP',
  'PAN_RIGHT',
  'CRANE_DOWN',
  'SIDE_TRACKING',
  'PEDESTAL_UP',
  'PEDESTAL_DOWN',
  'HANDHELD',
  'TRACKING',
  'DRONE_ORBIT',
  'DOLLY_ZOOM',
  'AERIAL_PULLBACK',
  'STATIC',
  'BULLET_TIME',
  'WHIP_PAN',
  'SLOW_ZOOM_IN',
  'ARC_LEFT',
  'SLOW_ZOOM_OUT',
  'ARC_RIGHT',
  'TRUCK_RIGHT',
  'DOLLY_IN',
  'TRUCK_LEFT',
  'DOLLY_OUT',
  'SLIDER_RIGHT',
  'CRUSH_ZOOM',
  'SLIDER_LEFT',
  'HELICOPTER',
  'PUSH_IN',
  'PULL_OUT',
  'PAN',
] as const)

/**
 * Checks the form only: "PAN_LEFT" passes, as does an unknown code such as "X_1", but "pan-left"
 * is refused.
 */
export const StudioCinemaCodeSchema = lazySchema(() => z.string().regex(/^[A-Z\d_]{1,64}$/))

/**
 * Needs all six digits, in either case. The short form "#fff" is refused.
 */
export const StudioHexColorSchema = lazySchema(() => z.string().regex(/^#[\dA-Fa-f]{6}$/))

/**
 * `movement` is a single code of any name here, while the movement list below accepts only the ids
 * listed above.
 */
export const StudioCinemaDirectionSchema = lazySchema(() =>
  z.strictObject({
    camera: StudioCinemaCodeSchema.optional(),
    lens: StudioCinemaCodeSchema.optional(),
    depth: StudioCinemaCodeSchema.optional(),
    movement: StudioCinemaCodeSchema.optional(),
    color: StudioCinemaCodeSchema.optional(),
    light: StudioCinemaCodeSchema.optional(),
  }),
)
export type StudioCinemaDirection = z.infer<typeof StudioCinemaDirectionSchema>

/**
 * A missing choice stays missing and isn't turned into AUTO.
 */
export const StudioCinemaFilmSchema = lazySchema(() =>
  z.strictObject({
    genre: z.enum(STUDIO_CINEMA_WIRE_FILM_IDS.genre).optional(),
    era: z.enum(STUDIO_CINEMA_WIRE_FILM_IDS.era).optional(),
    tempo: z.enum(STUDIO_CINEMA_WIRE_FILM_IDS.tempo).optional(),
  }),
)
export type StudioCinemaFilm = z.infer<typeof StudioCinemaFilmSchema>

/**
 * An empty list is within the limits, unlike an empty palette.
 */
export const StudioCinemaMovementsSchema = lazySchema(() =>
  z.array(z.enum(STUDIO_CINEMA_WIRE_MOVEMENT_IDS)).max(33).refine(areDistinct),
)

/**
 * The same colour may occur twice, as only the number and form of the colours are checked.
 */
export const StudioCinemaPaletteSchema = lazySchema(() => z.array(StudioHexColorSchema).min(1).max(8))

const percent = () => z.number().min(0).max(100)

/**
 * The name isn't trimmed, so spaces count towards the 60 characters, but one character must be
 * something else than white space. Square and angle brackets are refused.
 */
export const StudioCinemaLightSchema = lazySchema(() =>
  z.strictObject({
    name: z
      .string()
      .max(60)
      .regex(/\S/)
      .regex(PRINTABLE_PATTERN)
      .regex(/^[^[\]<>]*$/),
    color: StudioHexColorSchema,
    brightness: percent(),
    diffuse: percent(),
    position: z.enum(['TOP', 'FRONT', 'RIGHT', 'LEFT', 'BACK', 'BOTTOM']),
  }),
)
export type StudioCinemaLight = z.infer<typeof StudioCinemaLightSchema>
