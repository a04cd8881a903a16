import { StyleSheet, Text, View } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { theme, web } from '@/design/theme'

const SHIELD = 'M24 1.5 42 8v14.5c0 11.2-7.2 19.4-18 24-10.8-4.6-18-12.8-18-24V8z'
const SHIELD_TICK = 'm15.5 23.8 6.2 6.2L33 18.4'
const CIRCLE_TICK = 'm15 24.5 6.3 6.3L33.5 18'
const EXCLAMATION = 'M24 12v15M24 34v2'

const DEFAULT_SIZE = 52
const DEFAULT_DRAWING_SIZE = 48

interface VerificationMarkProps {
  kind?: 'shield' | 'check' | 'error' | 'age'
  /** Adds a lock to the 'age' icon, for a viewer who is too young. */
  locked?: boolean
  /** Side of the box. Icons other than 'age' fill it, but have a small margin at the default size. */
  size?: number
}

/**
 * The icon at the top of a verification view. Hidden from screen readers, because the title says the same.
 */
export function VerificationMark({
  kind = 'shield',
  locked = false,
  size = DEFAULT_SIZE,
}: VerificationMarkProps) {
  const drawingSize = size === DEFAULT_SIZE ? DEFAULT_DRAWING_SIZE : size
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.box, { width: size, height: size }]}
    >
      {kind === 'age' ? <Age locked={locked} /> : <Drawing kind={kind} side={drawingSize} />}
    </View>
  )
}

/** The app's sign for adults-only content. Its 19 is fixed, even if the texts beside it name another age. */
const Age = ({ locked }: { locked: boolean }) => (
  <>
    <View style={styles.age}>
      <Text maxFontSizeMultiplier={1.2} style={styles.number}>
        19
      </Text>
    </View>
    {locked && (
      <View style={styles.badge}>
        <Icon name="lock" size={14} color={web.text1} />
      </View>
    )}
  </>
)

const Drawing = ({ kind, side }: { kind: 'shield' | 'check' | 'error'; side: number }) => (
  <Svg
    width={side}
    height={side}
    viewBox="0 0 48 48"
    fill="none"
    stroke={web.brand}
    strokeWidth={2}
    strokeLinecap="round"
    strokeLinejoin="round"
  >
    {kind === 'shield' ? <Path d={SHIELD} /> : <Circle cx={24} cy={24} r={21} />}
    <Path d={{ shield: SHIELD_TICK, check: CIRCLE_TICK, error: EXCLAMATION }[kind]} />
  </Svg>
)

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  age: {
    width: 50,
    height: 50,
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[2],
    borderColor: web.brand,
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { ...appText.headline, color: web.text1, includeFontPadding: false },
  badge: {
    position: 'absolute',
    right: -5,
    bottom: -5,
    width: 28,
    height: 28,
    borderRadius: appRadius.pill,
    backgroundColor: web.surface3,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
