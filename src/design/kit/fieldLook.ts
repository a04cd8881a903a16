import { appInput } from '../appStyles'
import { kit } from '../theme'

const { color, fontSize, ...box } = appInput.box

/** Styles of a text field's box and text, for a control that only looks like one. */
export const fieldBoxStyle = box
export const fieldTextStyle = { color, fontSize, fontWeight: '400' } as const

/** Removes Android's default padding and the browser's focus ring. */
export const fieldResetStyle = { paddingVertical: 0, outlineStyle: 'solid', outlineWidth: 0 } as const

export type FieldSize = 'm' | 'l'

export const FIELD_SIZES = { m: {}, l: { minHeight: kit.btn.l.height } } as const
