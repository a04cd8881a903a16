import { StyleSheet } from 'react-native'
import { theme } from '@/design/theme'

/** The size of a work's poster on its page. */
export const WORK_POSTER = { width: 220, height: 330 } as const

/** From the top of the page's content. */
export const POSTER_TOP = theme.space[32]

export const posterLook = StyleSheet.create({
  box: { ...WORK_POSTER, borderRadius: theme.radius.md, overflow: 'hidden' },
})
