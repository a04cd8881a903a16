import { useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState, trueOrUndefined } from '@/design/kit/control'
import { KAvatar } from '@/design/kit/KAvatar'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { linkProps } from '@/design/navigation/linkProps'
import { Copy } from '@/design/pieces/Copy'
import { useScrollClearOfOverlay } from '@/design/screen/useScrollClearOfOverlay'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { ShareButton } from '@/features/attribution/ShareButton'
import { SaveControl } from '@/features/channels/SaveControl'
import { genreHref } from '@/rules/catalog/catalogSearchIntent'
import type { WorkSections } from '@/rules/catalog/workSections'
import { workWords } from '@/rules/catalog/workWords'
import { keywordLabel } from '@/rules/keywords/keywords'
import { phrase } from '@/rules/phrase'
import { useWorkPosterLayout } from './useWorkPosterLayout'
import { WorkAvailability } from './WorkAvailability'
import { WorkMeta } from './WorkMeta'
import { WorkPrimaryAction } from './WorkPrimaryAction'
import { WorkSynopsis } from './WorkSynopsis'

const KEYWORDS = 5

interface WorkHeroProps {
  detail: WorkDetail
  sections: WorkSections
  draft: boolean
  poster: ReactNode
}

/**
 * The top of a work's page: poster, channel, title, synopsis and the play button. After a change of its height,
 * also change `OTHER_CONTENT_HEIGHT` in `useWorkPosterLayout`.
 */
export function WorkHero({ detail, sections, draft, poster }: WorkHeroProps) {
  const { locale } = useVorda()
  const { work, creator } = detail
  const { top } = useWorkPosterLayout()
  const [saveError, setSaveError] = useState<string | null>(null)
  const actionsProps = useScrollClearOfOverlay()
  const isLargeText = useLargeText()
  // With large text, keywords and synopsis follow the buttons, so that the play button is on the first screen.
  const keywordsAndSynopsis = (
    <>
      {work.tags.length > 0 && (
        <KChips
          scroll
          layout={[styles.keywords, isLargeText && styles.belowActions]}
          lineLayout={styles.keywordLine}
        >
          {work.tags.slice(0, KEYWORDS).map(tag => {
            const label = `#${keywordLabel(tag, locale)}`
            return (
              <KChip
                key={tag}
                action
                {...linkProps(genreHref({ tag }))}
                accessibilityLabel={label}
                disabled={draft}
              >
                {label}
              </KChip>
            )
          })}
        </KChips>
      )}
      {!!work.synopsis && (
        <View style={styles.synopsis}>
          <WorkSynopsis key={work.synopsis} text={work.synopsis} />
        </View>
      )}
    </>
  )
  return (
    <View style={[styles.column, { paddingTop: top }]}>
      {poster}
      <Pressable
        {...linkProps(`/creator/${creator.slug}`)}
        accessibilityLabel={creator.name}
        {...ariaState({ disabled: draft })}
        disabled={trueOrUndefined(draft)}
        hitSlop={CHANNEL_HIT_SLOP}
        style={({ pressed }) => [styles.channel, pressed && styles.pressed]}
      >
        <KAvatar size={28} tone="channel" name={creator.name} imageUrl={creator.imageUrl} />
        <Text numberOfLines={1} style={styles.name}>
          {creator.name}
        </Text>
        <Icon name="chevron" size={16} color={web.text3} />
      </Pressable>
      <Text accessibilityRole="header" style={styles.title}>
        {work.title}
      </Text>
      <WorkMeta detail={detail} episodes={sections.main.length} />
      {!isLargeText && keywordsAndSynopsis}
      <WorkAvailability detail={detail} />
      {sections.posterOnly && (
        <View style={styles.notice}>
          <Text style={styles.noticeText}>{phrase(workWords.posterOnly, locale)}</Text>
        </View>
      )}
      <View {...actionsProps} collapsable={false} style={styles.actions}>
        <WorkPrimaryAction detail={detail} preview={draft} firstClip={sections.firstClip} />
        <SaveControl
          appearance="icon"
          workId={work.id}
          initialSaved={detail.saved}
          disabled={draft}
          onFailure={setSaveError}
        />
        <ShareButton target={{ kind: 'work', detail }} disabled={draft} />
      </View>
      {saveError && (
        <View style={styles.unsaved}>
          <Copy spoken>{saveError}</Copy>
        </View>
      )}
      {isLargeText && keywordsAndSynopsis}
    </View>
  )
}

const CHANNEL_HIT_SLOP = { top: 8, bottom: 8 }

const styles = StyleSheet.create({
  unsaved: { alignSelf: 'flex-end', marginTop: theme.space[12] },
  column: { alignItems: 'center', paddingHorizontal: web.gutter },
  channel: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    minHeight: appSize.target,
    gap: theme.space[8],
    marginTop: theme.space[24],
  },
  pressed: { opacity: 0.6 },
  name: { ...appText.labelMedium, flexShrink: 1, color: web.text1 },
  title: { ...appText.display, color: web.text1, textAlign: 'center', marginTop: theme.space[12] },
  /** One line that scrolls, so that the play button below stays on the first screen. */
  keywords: { alignSelf: 'stretch', marginHorizontal: -web.gutter, marginTop: theme.space[12] },
  belowActions: { marginTop: theme.space[20] },
  keywordLine: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: web.gutter },
  synopsis: { alignSelf: 'stretch', marginTop: theme.space[20] },
  notice: {
    alignSelf: 'stretch',
    marginTop: theme.space[20],
    padding: theme.space[16],
    borderRadius: appRadius.card,
    backgroundColor: web.glass,
  },
  noticeText: { ...appText.label, color: web.text2, textAlign: 'center' },
  actions: {
    flexDirection: 'row',
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: theme.space[10],
    marginTop: theme.space[22],
  },
})
