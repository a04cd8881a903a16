import { StyleSheet } from 'react-native'
import { appColumn } from '../appStyles'
import { theme, web } from '../theme'

const GRABBER_HEIGHT = 4

/** Space above a sheet's content, which contains the grabber. */
export const SHEET_HEAD_ROOM = theme.space[8] + GRABBER_HEIGHT + theme.space[24]

/** Darkens the part of the screen that can't be used while the viewer writes a comment. */
export const WRITING_SCRIM = { backgroundColor: web.scrim, opacity: 0.55 } as const

export const sheetLook = StyleSheet.create({
  root: { flex: 1, justifyContent: 'flex-end' },
  keyboardRoot: { justifyContent: 'flex-start' },
  scrim: { backgroundColor: web.scrim },
  sheet: {
    ...appColumn,
    backgroundColor: web.surface1,
    borderTopLeftRadius: theme.radius.lg,
    borderTopRightRadius: theme.radius.lg,
  },
  headRoom: { paddingTop: SHEET_HEAD_ROOM },
  full: {
    maxWidth: '100%',
    height: '100%',
    maxHeight: '100%',
    backgroundColor: web.canvas,
    borderTopLeftRadius: 0,
    borderTopRightRadius: 0,
  },
  grabberRow: {
    position: 'absolute',
    top: theme.space[8],
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  grabber: {
    width: 36,
    height: GRABBER_HEIGHT,
    borderRadius: theme.radius.pill,
    backgroundColor: web.glassStrong,
  },
})
