import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appButton, appRadius, appSize, appType } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { useButtonPadding } from '@/design/kit/buttonLook'
import {
  ariaState,
  trueOrUndefined,
  disabledStyle,
  verticalHitSlop,
  hitSlopFor,
  type LayoutProps,
} from '@/design/kit/control'
import { KButton } from '@/design/kit/KButton'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { kit, theme, web } from '@/design/theme'
import { relationshipLabels } from '@/rules/channels/relationshipWords'
import {
  AnimatedPressable,
  FillingBookmark,
  RollingLabel,
  usePressScale,
  useToggleFill,
  useToggleProgress,
} from './relationshipMotion'
import { useFollowOrSave, type FollowOrSaveOptions } from './useFollowOrSave'

export interface RelationshipToggleOptions extends LayoutProps {
  appearance?: 'default' | 'pill' | 'light' | 'channel' | 'clip' | 'icon' | 'text' | 'hero' | 'column'
  size?: 's' | 'm'
  disabled?: boolean
  /**
   * Called with the error, or with null when a new attempt starts. Without this callback, the error appears
   * below the button.
   */
  onFailure?: FollowOrSaveOptions['onFailure']
}

/** The button that follows a channel or saves a series, in one of several designs. */
export function RelationshipToggle({
  appearance = 'default',
  size = 'm',
  disabled = false,
  layout,
  onFailure,
  ...relationship
}: Omit<FollowOrSaveOptions, 'onFailure'> & RelationshipToggleOptions) {
  const { locale } = useVorda()
  const { kind } = relationship
  const [failure, setFailure] = useState<string | null>(null)
  const { on, guest, busy, press } = useFollowOrSave({
    ...relationship,
    onFailure: onFailure ?? setFailure,
  })
  const isDisabled = disabled || busy
  const labels = relationshipLabels(kind, on, guest, locale)
  const state: ToggleState = {
    kind,
    on,
    guest,
    dimmed: disabled,
    shortLabel: labels.short,
    fullLabel: labels.full,
    control: {
      accessibilityRole: 'button',
      disabled: trueOrUndefined(isDisabled),
      ...ariaState({ disabled: isDisabled, selected: on }),
      onPress: press,
    },
  }
  return (
    <View style={[styles.place, appearance === 'hero' && styles.hero, layout]}>
      <ToggleVariant appearance={appearance} size={size} state={state} />
      {failure && <Copy spoken>{failure}</Copy>}
    </View>
  )
}

interface ToggleState {
  kind: FollowOrSaveOptions['kind']
  on: boolean
  guest: boolean
  /** True when the control is disabled, but not while it waits for a response. */
  dimmed: boolean
  shortLabel: string
  fullLabel: string
  control: {
    accessibilityRole: 'button'
    disabled: boolean | undefined
    onPress: () => void
  } & ReturnType<typeof ariaState>
}

interface ToggleVariantProps extends Required<Pick<RelationshipToggleOptions, 'appearance' | 'size'>> {
  state: ToggleState
}

function ToggleVariant({ appearance, size, state }: ToggleVariantProps) {
  const { fullLabel, control } = state
  switch (appearance) {
    case 'pill':
    case 'light':
    case 'channel':
      return (
        <BoxToggle
          state={state}
          size={size}
          colors={BOX_COLORS[appearance]}
          withIcon={appearance === 'pill'}
        />
      )
    case 'clip':
      return <BoxToggle state={state} size="s" colors={BOX_COLORS.clip} />
    case 'icon':
      return <RoundToggle state={state} />
    case 'text':
      return <TextToggle state={state} />
    case 'default':
      return (
        <Button disabled={control.disabled} onPress={control.onPress}>
          {fullLabel}
        </Button>
      )
    case 'hero':
      return (
        <KButton {...control} layout={styles.hero}>
          <Icon name={state.on ? 'check' : 'plus'} size={18} color={web.text1} />
          {fullLabel}
        </KButton>
      )
    case 'column':
      return <ColumnToggle state={state} />
  }
}

/** Colours of the button before and after the viewer follows the channel or saves the series. */
interface BoxColors {
  fill: readonly [off: string, on: string]
  ink: readonly [off: string, on: string]
}

const LIGHT_COLORS: BoxColors = { fill: [kit.primaryBg, kit.tonalBg], ink: [kit.primaryFg, web.text2] }

const BOX_COLORS = {
  pill: { fill: [kit.tonalBg, kit.tonalBg], ink: [web.text1, web.text1] },
  light: LIGHT_COLORS,
  channel: LIGHT_COLORS,
  clip: { fill: [kit.primaryBg, web.glassStrong], ink: [kit.primaryFg, web.text1] },
} as const satisfies Record<string, BoxColors>

interface BoxToggleProps {
  state: ToggleState
  size: 's' | 'm'
  colors: BoxColors
  withIcon?: boolean
}

function BoxToggle({ state, size, colors: { fill, ink }, withIcon = false }: BoxToggleProps) {
  const { kind, on, guest, shortLabel, control } = state
  const { box, text } = appButton[size]
  const padding = useButtonPadding(size)
  const color = ink[on ? 1 : 0]
  const fillStyle = useToggleFill(useToggleProgress(on), fill[0], fill[1])
  const showsIcon = withIcon && !guest
  return (
    <AnimatedPressable
      {...control}
      accessibilityLabel={shortLabel}
      hitSlop={verticalHitSlop(kit.btn[size].height)}
      style={[box, padding, fillStyle, state.dimmed && disabledStyle]}
    >
      <RollingLabel text={shortLabel} on={on} style={[text, { color }]} gap={box.gap}>
        {showsIcon &&
          (kind === 'saves' ? (
            <Icon name="bookmark" filled={on} size={18} color={color} />
          ) : (
            <Icon name={on ? 'check' : 'plus'} size={18} color={color} />
          ))}
      </RollingLabel>
    </AnimatedPressable>
  )
}

function RoundToggle({ state: { kind, on, shortLabel, control, dimmed } }: { state: ToggleState }) {
  const progress = useToggleProgress(on)
  const fillStyle = useToggleFill(progress, kit.tonalBg, kit.tonalHover)
  const { style, ...pressHandlers } = usePressScale()
  return (
    <AnimatedPressable
      {...control}
      {...pressHandlers}
      accessibilityLabel={shortLabel}
      hitSlop={hitSlopFor(kit.ibtn)}
      style={[styles.round, fillStyle, style, dimmed && disabledStyle]}
    >
      {kind === 'saves' ? (
        <FillingBookmark progress={progress} size={22} />
      ) : (
        <Icon name={on ? 'check' : 'plus'} size={22} color={web.text1} />
      )}
    </AnimatedPressable>
  )
}

function TextToggle({ state: { kind, on, shortLabel, fullLabel, control, dimmed } }: { state: ToggleState }) {
  // For example "Follow" for a channel, and "My list" for a series.
  const label = kind === 'follows' ? shortLabel : fullLabel
  return (
    <AnimatedPressable
      {...control}
      accessibilityLabel={label}
      hitSlop={TEXT_HIT_SLOP}
      style={[styles.line, dimmed && disabledStyle]}
    >
      <RollingLabel
        text={on ? label : `+ ${label}`}
        on={on}
        style={[styles.lineText, { color: on ? web.text3 : web.text1 }]}
      />
    </AnimatedPressable>
  )
}

function ColumnToggle({ state: { on, fullLabel, control, dimmed } }: { state: ToggleState }) {
  return (
    <AnimatedPressable
      {...control}
      accessibilityLabel={fullLabel}
      style={[styles.column, dimmed && disabledStyle]}
    >
      <Icon name={on ? 'check' : 'plus'} color={web.text1} />
      <Text numberOfLines={1} style={styles.columnText}>
        {fullLabel}
      </Text>
    </AnimatedPressable>
  )
}

const TEXT_HIT_SLOP = { top: 6, bottom: 6, left: 8, right: 8 }

const styles = StyleSheet.create({
  place: { alignItems: 'flex-start', flexShrink: 1, gap: theme.space[6] },
  round: {
    width: kit.ibtn,
    height: kit.ibtn,
    borderRadius: appRadius.pill,
    alignItems: 'center',
    justifyContent: 'center',
  },
  line: { minHeight: 32, justifyContent: 'center' },
  lineText: { ...appType.label, fontWeight: kit.btn.weight },
  hero: { flex: 1 },
  column: {
    minHeight: appSize.button.l,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[4],
  },
  columnText: { ...appType.micro, color: web.text1 },
})
