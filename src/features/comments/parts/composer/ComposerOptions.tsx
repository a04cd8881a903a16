import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'
import { useVorda } from '@/client/useVorda'
import type { CommunityAnchor } from '@/contract/communityInputs'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { ariaState, disabledStyle } from '@/design/kit/control'
import { theme, web } from '@/design/theme'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { SpoilerEye } from '../../SpoilerEye'
import { parseAnchor } from './createCommentSender'

const SAMPLE_MS = 1000

interface ComposerOptionsProps {
  anchor: CommunityAnchor | null
  spoiler: boolean
  currentScene: (() => CommunityAnchor | null | undefined) | undefined
  onChange: (patch: { anchor: CommunityAnchor | null } | { spoiler: boolean }) => void
}

/** The buttons that attach the playing scene to a comment and mark the comment as a spoiler. */
export function ComposerOptions({ anchor, spoiler, currentScene, onChange }: ComposerOptionsProps) {
  const { locale } = useVorda()
  const [playingScene, setPlayingScene] = useState(() => parseAnchor(currentScene?.()))
  const updateScene = useEffectEvent(() => setPlayingScene(parseAnchor(currentScene?.())))
  const followsVideo = currentScene !== undefined && anchor === null
  useEffect(() => {
    if (!followsVideo) return
    // The first scene doesn't wait for the interval.
    const timeout = setTimeout(updateScene)
    const interval = setInterval(updateScene, SAMPLE_MS)
    return () => {
      clearTimeout(timeout)
      clearInterval(interval)
    }
  }, [followsVideo])

  const scene = anchor ?? playingScene
  return (
    <View style={styles.row}>
      {currentScene && (
        <Option
          testID="comment-scene"
          role="button"
          on={anchor !== null}
          disabled={!scene}
          onPress={() => onChange({ anchor: anchor ? null : parseAnchor(currentScene()) })}
        >
          <SceneClock color={anchor ? web.text1 : web.text2} />
          <Text style={[styles.label, anchor && styles.labelOn]}>
            {message(locale, anchor ? 'community.removeScene' : 'community.addCurrentScene')}
            {scene && <Text style={styles.time}>{` ${clockLabel(scene.offsetSeconds)}`}</Text>}
          </Text>
        </Option>
      )}
      <Option
        testID="comment-spoiler"
        role="checkbox"
        on={spoiler}
        label={message(locale, 'thanks.spoiler')}
        onPress={() => onChange({ spoiler: !spoiler })}
      >
        <SpoilerEye color={spoiler ? web.text1 : web.text2} />
        <Text style={[styles.label, spoiler && styles.labelOn]}>{message(locale, 'community.spoiler')}</Text>
      </Option>
    </View>
  )
}

interface OptionProps {
  testID: string
  role: 'button' | 'checkbox'
  on: boolean
  label?: string
  disabled?: boolean
  onPress: () => void
  children: ReactNode
}

const Option = ({ testID, role, on, label, disabled = false, onPress, children }: OptionProps) => (
  <Pressable
    testID={testID}
    accessibilityRole={role}
    accessibilityLabel={label}
    {...ariaState({ ...(role === 'checkbox' ? { checked: on } : { selected: on }), disabled })}
    disabled={disabled}
    hitSlop={4}
    onPress={onPress}
    style={[styles.option, on && styles.on, disabled && disabledStyle]}
  >
    {children}
  </Pressable>
)

const SceneClock = ({ color }: { color: string }) => (
  <Svg
    width={14}
    height={14}
    viewBox="0 0 24 24"
    fill="none"
    stroke={color}
    strokeWidth={2}
    strokeLinecap="round"
  >
    <Circle cx={12} cy={12} r={8.5} />
    <Path d="M12 7v5l3.2 2" />
  </Svg>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    gap: theme.space[6],
    minHeight: 32,
    paddingHorizontal: theme.space[10],
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[1],
    borderColor: web.line,
  },
  on: { backgroundColor: web.surface3 },
  label: { ...appText.label, flexShrink: 1, color: web.text2 },
  labelOn: { color: web.text1 },
  time: { color: web.scene, fontWeight: '700' },
})
