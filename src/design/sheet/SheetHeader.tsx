import type { ReactNode } from 'react'
import {
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type LayoutChangeEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { appText } from '../appStyles'
import { Icon } from '../icons/Icon'
import { kit, theme, web } from '../theme'
import { BackButton } from './BackButton'
import { DialogClose } from './DialogClose'
import { DialogTitle } from './DialogTitle'

interface SheetHeaderBaseProps {
  title?: ReactNode
  titleLines?: number
  /** A number, or a text such as "1.2K". */
  count?: number | string
  eyebrow?: string
  sub?: string
  subTestID?: string
  /** A picture or badge above the title. It centres the header. */
  mark?: ReactNode
  /** With `head`, the mark is close to the title. With `body`, there is more space between them. */
  markIn?: 'head' | 'body'
  /** Shown before the close button. A header with a `mark` does not show it. */
  action?: ReactNode
  testID?: string
  layout?: StyleProp<ViewStyle>
  onLayout?: (event: LayoutChangeEvent) => void
}

interface BackButtonProps {
  /** For a page within a sheet: a back button instead of the close button. */
  back: { testID?: string; label: string; onBack: () => void }
  mark?: undefined
}

interface CloseButtonProps {
  back?: undefined
  closeLabel: string
  onClose: () => void
  closeDisabled?: boolean
  closeTestID?: string
}

type SheetHeaderProps = SheetHeaderBaseProps & (BackButtonProps | CloseButtonProps)

/** The title of a sheet, which gets the screen reader focus, with its close or back button. */
export function SheetHeader({
  title,
  titleLines,
  count,
  eyebrow,
  sub,
  subTestID,
  mark,
  markIn = 'head',
  action,
  testID,
  layout,
  onLayout,
  ...buttonProps
}: SheetHeaderProps) {
  const { fontScale } = useWindowDimensions()
  // True when the mark is further from the title, and the text below the title is larger.
  const isMarkApart = !!mark && markIn === 'body' && !!title
  const centred = mark ? styles.centred : undefined

  const eyebrowLine = !!eyebrow && (
    <Text numberOfLines={1} style={[styles.quiet, centred]}>
      {eyebrow}
    </Text>
  )
  const heading = !!title && (
    <DialogTitle
      numberOfLines={titleLines}
      style={[styles.title, centred, isMarkApart && styles.clearOfClose]}
    >
      {title}
      {count !== undefined && <Text style={styles.count}>{`  ${count}`}</Text>}
    </DialogTitle>
  )
  const subtitle = !!sub && (
    <Text testID={subTestID} style={[isMarkApart ? styles.bodySub : styles.quiet, centred]}>
      {sub}
    </Text>
  )
  const texts = (
    <>
      {eyebrowLine}
      {heading}
      {subtitle}
    </>
  )
  const renderClose = (closeLayout?: StyleProp<ViewStyle>) =>
    !buttonProps.back && (
      <DialogClose
        label={buttonProps.closeLabel}
        onClose={buttonProps.onClose}
        disabled={buttonProps.closeDisabled}
        testID={buttonProps.closeTestID}
        layout={closeLayout}
      />
    )

  if (mark) {
    return (
      <View
        testID={testID}
        onLayout={onLayout}
        style={[styles.column, { gap: theme.space[isMarkApart ? 16 : 12] }, layout]}
      >
        {/* Centres a badge, which would otherwise align itself to the start. */}
        <View>{mark}</View>
        {isMarkApart ? <View style={styles.words}>{texts}</View> : texts}
        {renderClose(styles.corner)}
      </View>
    )
  }

  const { back } = buttonProps
  const firstLineHeight = (eyebrow ? appText.label : appText.headline).lineHeight
  // Centres the first line of text beside the buttons.
  const paddingTop = Math.max(0, (kit.ibtn - firstLineHeight * fontScale) / 2)
  return (
    <View testID={testID} onLayout={onLayout} style={[styles.row, layout]}>
      {back && (
        <BackButton
          label={back.label}
          testID={back.testID}
          onPress={back.onBack}
          layout={styles.outwardStart}
        >
          <Icon name="back" size={kit.ibtnIcon} color={web.text1} />
        </BackButton>
      )}
      <View style={[styles.rowWords, { paddingTop }]}>{texts}</View>
      {(action || !back) && (
        <View style={styles.controls}>
          {action}
          {renderClose()}
        </View>
      )}
    </View>
  )
}

/**
 * Space between an icon and the edge of its button. The button is moved outwards by this space, so that the
 * icon lines up with the sheet's content.
 */
const OUTWARD = (kit.ibtn - kit.ibtnIcon) / 2

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', minHeight: kit.ibtn, gap: theme.space[4] },
  rowWords: { flex: 1, gap: theme.space[4] },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    height: kit.ibtn,
    gap: theme.space[4],
    marginRight: -OUTWARD,
  },
  outwardStart: { marginLeft: -OUTWARD },
  column: { alignItems: 'center' },
  words: { alignSelf: 'stretch', gap: theme.space[8] },
  corner: { position: 'absolute', top: -theme.space[4], right: -OUTWARD },
  centred: { textAlign: 'center' },
  clearOfClose: { marginHorizontal: theme.space[32] },
  title: { ...appText.headline, color: web.text1 },
  count: { ...appText.body, color: web.text3 },
  quiet: { ...appText.label, color: web.text3 },
  bodySub: { ...appText.body, color: web.text3 },
})
