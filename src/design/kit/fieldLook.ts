import { appInput } from '../appStyles'
import { kit } from '../theme'

const { color, fontSize, ...box } = appInput.box

/** The box and the text of a field, for a control that only looks like one. */
export const fieldBox = box
export const fieldText = { color, fontSize }

/** Android gives its text fields room of their own, and browsers draw a ring around the one in use. */
export const plainField = { paddingVertical: 0, outlineStyle: 'solid', outlineWidth: 0 } as const

export type FieldSize = 'm' | 'l'

export const FIELD_SIZES = { m: {}, l: { minHeight: kit.btn.l.height } } as const
