import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { ariaState } from '@/design/kit/control'
import { TabScrollerContext, useScrollTabIntoView, useTabScroller } from '@/design/rows/TabScrollerContext'
import { theme, web } from '@/design/theme'
import { studioColor } from '@/features/creator/studioStyles'
import { useStudioText } from '@/features/creator/useStudioText'
import { editorTabLabel, type EditorTab } from '@/rules/studio/editorTabs'
import { EDITOR_WORDS } from './editorWords'

type ByTab<Value> = Readonly<Partial<Record<EditorTab, Value>>>

interface EditorTabsProps {
  tabs: readonly EditorTab[]
  current: EditorTab
  onSelect: (tab: EditorTab) => void
  done: ByTab<boolean>
  counts: ByTab<number>
  issues: ByTab<number>
}

interface Badge {
  text: string
  spoken?: string
  wrong?: boolean
}

/** The tabs of a work's editor, each with its number of errors, a check mark or its number of items. */
export function EditorTabs({ tabs, current, onSelect, done, counts, issues }: EditorTabsProps) {
  const { locale } = useVorda()
  const say = useStudioText(EDITOR_WORDS)
  const { scroller, scrollToTab } = useTabScroller()

  function badgeOf(tab: EditorTab): Badge | null {
    const issueCount = issues[tab] ?? 0
    if (issueCount > 0)
      return { text: String(issueCount), spoken: say('toFix', { count: issueCount }), wrong: true }
    if (done[tab]) return { text: '✓', spoken: say('done') }
    const count = counts[tab]
    return count === undefined ? null : { text: String(count) }
  }

  return (
    <ScrollView
      ref={scroller}
      horizontal
      testID="studio-editor-tabs"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
    >
      <TabScrollerContext value={scrollToTab}>
        <View accessibilityRole="tablist" style={styles.tabs}>
          {tabs.map((tab, index) => (
            <TabButton
              key={tab}
              testID={`studio-tab-${tab}`}
              number={index + 1}
              label={editorTabLabel(tab, locale)}
              badge={badgeOf(tab)}
              selected={tab === current}
              onPress={() => onSelect(tab)}
            />
          ))}
        </View>
      </TabScrollerContext>
    </ScrollView>
  )
}

interface TabButtonProps {
  testID: string
  number: number
  label: string
  badge: Badge | null
  selected: boolean
  onPress: () => void
}

function TabButton({ number, label, badge, selected, ...rest }: TabButtonProps) {
  const scrollIntoView = useScrollTabIntoView(selected)
  return (
    <Pressable
      {...rest}
      accessibilityRole="tab"
      accessibilityLabel={[label, badge && (badge.spoken ?? badge.text)].filter(Boolean).join(', ')}
      {...ariaState({ selected }, 'aria-selected')}
      onLayout={scrollIntoView}
      style={[styles.tab, selected && styles.selected]}
    >
      <View style={styles.step}>
        <Text style={styles.stepText}>{number}</Text>
      </View>
      <Text style={[styles.label, selected && styles.selectedLabel]}>{label}</Text>
      {badge && <Text style={[styles.badge, badge.wrong && styles.wrong]}>{badge.text}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', gap: theme.space[8] },
  tab: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[8],
    minHeight: appSize.target,
    paddingHorizontal: theme.space[12],
    borderRadius: appRadius.pill,
    backgroundColor: web.surface1,
  },
  selected: { backgroundColor: web.surface3 },
  step: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    backgroundColor: web.glassStrong,
  },
  stepText: { ...appText.caption, lineHeight: 16, color: web.text1 },
  label: { ...appText.labelMedium, color: web.text2 },
  selectedLabel: { color: web.text1 },
  badge: { ...appText.captionBold, color: web.text2 },
  wrong: { color: studioColor.error },
})
