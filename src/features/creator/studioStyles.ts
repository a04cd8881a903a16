import { StyleSheet } from 'react-native'
import { appLine, appRadius, appSize, appSpace, appText, appType } from '@/design/appStyles'
import { kit, theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'

const { stroke, fg } = vordaTheme.color

export const studioColor = {
  fieldLine: kit.input.line,
  line: stroke['neutral-muted'],
  error: web.brandText,
  positive: fg.positive,
} as const

const buttonText = { ...appText.label, fontWeight: '700', textAlign: 'center', flexShrink: 1 } as const

/**
 * Styles of the creators' forms, also for pages that draw their own controls like them. Some styles are not
 * used yet.
 */
export const studioStyles = StyleSheet.create({
  page: { flex: 1, backgroundColor: web.canvas },
  content: { gap: theme.space[16], padding: theme.space[20], paddingBottom: 60 },
  title: { ...appText.display, color: web.text1 },

  text: { ...appType.body, color: web.text1 },
  muted: { fontSize: theme.fontSize[13], lineHeight: 19, fontWeight: '400', color: web.text2 },
  label: { ...appText.label, fontWeight: '700', color: web.text2 },
  error: { ...appText.label, color: studioColor.error },

  card: {
    gap: theme.space[14],
    padding: theme.space[16],
    borderRadius: 14,
    borderWidth: appLine.width,
    borderColor: studioColor.line,
    backgroundColor: web.surface1,
  },
  sectionHead: { gap: appSpace.tight },
  sectionTitle: { ...appText.title, color: web.text1 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[10] },

  checkGrid: { flexDirection: 'row', flexWrap: 'wrap' },
  checkCell: { width: '50%' },
  check: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12], minHeight: appSize.target },
  checkBox: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    borderWidth: theme.borderWidth[2],
    borderColor: studioColor.fieldLine,
  },
  checkBoxOn: { borderColor: theme.accent, backgroundColor: theme.accent },
  checkMark: { ...appText.captionBold, color: web.onBrand },

  input: {
    minHeight: 46,
    paddingHorizontal: theme.space[14],
    borderRadius: 10,
    borderWidth: appLine.width,
    borderColor: studioColor.fieldLine,
    backgroundColor: web.surface2,
    color: web.text1,
    fontSize: theme.fontSize[16],
  },

  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[6],
    maxWidth: '100%',
    minHeight: appSize.target,
    paddingVertical: theme.space[8],
    paddingHorizontal: theme.space[16],
    borderRadius: appRadius.pill,
  },
  primary: { backgroundColor: theme.accent },
  secondary: { backgroundColor: web.glassStrong },
  /** The negative margin aligns the button's label with other texts. */
  quiet: {
    alignSelf: 'flex-start',
    paddingHorizontal: theme.space[4],
    marginHorizontal: -theme.space[4],
  },
  compact: { alignSelf: 'flex-start' },
  buttonText: { ...buttonText, color: web.text1 },
  primaryText: { color: web.onBrand },
  quietText: { color: web.text2, textAlign: 'left' },
  dangerText: { color: web.brandText, textAlign: 'left' },

  select: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[8],
    paddingRight: theme.space[12],
    paddingVertical: theme.space[4],
  },
  selectValue: { flex: 1, color: kit.input.color, fontSize: kit.input.fontSize, fontWeight: '400' },
  menu: {
    marginTop: theme.space[4],
    paddingVertical: theme.space[4],
    borderWidth: appLine.width,
    borderColor: studioColor.line,
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
    overflow: 'hidden',
  },
  menuItem: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[12],
    minHeight: appSize.target,
    paddingVertical: theme.space[8],
    paddingHorizontal: kit.input.paddingX,
  },
})
