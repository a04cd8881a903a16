import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon } from '@/design/icons/Icon'
import { KAgeMark } from '@/design/kit/KAgeMark'
import { KBadge } from '@/design/kit/KBadge'
import { KButton } from '@/design/kit/KButton'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { KIconButton } from '@/design/kit/KIconButton'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { KStatusMark, statusMarkIcon } from '@/design/kit/KStatusMark'
import { KTextButton } from '@/design/kit/KTextButton'
import { TEXT_BUTTON_GLYPH_SHIFT, textButtonIcon } from '@/design/kit/textButtonLook'
import { kit, web } from '@/design/theme'
import { GallerySection, Row } from './_layout'

const VARIANTS = ['primary', 'brand', 'tonal', 'glass', 'text', 'danger'] as const
const SIZES = ['s', 'm', 'l'] as const
const GENRES = ['Romance', 'Revenge', 'Thriller', 'Comedy', 'Fantasy', 'Office', 'Youth', 'History']

const title = (name: string) => `${name[0]?.toUpperCase()}${name.slice(1)}`

function Buttons() {
  const [busy, setBusy] = useState(false)
  function pay(ms: number) {
    setBusy(true)
    setTimeout(() => setBusy(false), ms)
  }
  return (
    <GallerySection name="Buttons">
      {SIZES.map(size => (
        <Row key={size}>
          {VARIANTS.map(variant => (
            <KButton key={variant} size={size} variant={variant}>
              {title(variant)}
            </KButton>
          ))}
          <KButton size={size} disabled>
            Disabled
          </KButton>
          <KButton size={size} variant="brand" loading>
            Loading
          </KButton>
          <KButton size={size} loading disabled>
            Both
          </KButton>
        </Row>
      ))}
      <Row>
        <KButton variant="primary">
          <Icon name="play" size={kit.btn.m.icon} color={kit.primaryFg} filled />
          Watch
        </KButton>
        <KButton loading={busy} onPress={() => pay(150)}>
          Short wait
        </KButton>
        <KButton loading={busy} onPress={() => pay(2000)}>
          Long wait
        </KButton>
        <KButton>{0}</KButton>
        <KLinkButton href="/kit">Link</KLinkButton>
        <KLinkButton href="/kit" size="s" variant="glass">
          <Icon name="info" size={kit.btn.s.icon} color={web.text1} />
          Link
        </KLinkButton>
      </Row>
      <KButton variant="brand" size="l" layout={styles.narrow}>
        A label that is far too long for its button
      </KButton>
    </GallerySection>
  )
}

function IconButtons() {
  return (
    <GallerySection name="Icon buttons">
      {SIZES.map(size => {
        const search = (
          <Icon name="search" size={size === 's' ? kit.ibtnSIcon : kit.ibtnIcon} color={web.text1} />
        )
        return (
          <Row key={size}>
            {(['plain', 'tonal', 'glass', 'overlay'] as const).map(variant => (
              <KIconButton key={variant} label="Search" size={size} variant={variant}>
                {search}
              </KIconButton>
            ))}
            <KIconButton label="Search" size={size} variant="tonal" disabled>
              {search}
            </KIconButton>
          </Row>
        )
      })}
    </GallerySection>
  )
}

function TextButtons() {
  const [liked, setLiked] = useState(true)
  const { size } = textButtonIcon()
  return (
    <GallerySection name="Text buttons">
      <View style={styles.lines}>
        <KTextButton pressed={liked} onPress={() => setLiked(!liked)}>
          <Icon name="heart" {...textButtonIcon('quiet', liked)} filled={liked} />
          {liked ? 128 : 127}
        </KTextButton>
        <KTextButton>
          <View style={{ transform: [{ translateY: size * TEXT_BUTTON_GLYPH_SHIFT.reply }] }}>
            <Icon name="reply" {...textButtonIcon()} />
          </View>
          Reply
        </KTextButton>
        <KTextButton tone="strong">Show more</KTextButton>
        <KTextButton underline>Terms</KTextButton>
        <KTextButton disabled>Disabled</KTextButton>
      </View>
      <View style={styles.lines}>
        <KTextButton size="m">Medium</KTextButton>
        <KTextButton size="m" pressed>
          Pressed
        </KTextButton>
        <KTextButton size="m" tone="strong">
          Strong
        </KTextButton>
        <KTextButton size="m" tone="strong" disabled>
          Disabled
        </KTextButton>
      </View>
    </GallerySection>
  )
}

function Chips() {
  const [genre, setGenre] = useState('Romance')
  const [free, setFree] = useState(true)
  return (
    <GallerySection name="Chips">
      <KChips scroll>
        {GENRES.map(name => (
          <KChip key={name} selected={name === genre} onPress={() => setGenre(name)}>
            {name}
          </KChip>
        ))}
      </KChips>
      <KChips>
        <KChip pressed={free} icon={<Icon name="check" size={16} />} onPress={() => setFree(!free)}>
          Free
        </KChip>
        <KChip icon={<Icon name="clock" size={16} />} count={12}>
          New
        </KChip>
        <KChip pressed count={3}>
          Followed
        </KChip>
        <KChip count={0}>None</KChip>
        <KChip action icon={<Icon name="settings" size={16} />}>
          Action
        </KChip>
        <KChip disabled>Disabled</KChip>
        <KChip disabled pressed>
          Disabled
        </KChip>
        <KChip>A name that is much longer than the row it stands in, so that it is cut off</KChip>
      </KChips>
    </GallerySection>
  )
}

function Marks() {
  return (
    <GallerySection name="Badges and marks">
      <Row>
        {(['ok', 'wait', 'fail', 'brand', 'plain', 'outline'] as const).map(tone => (
          <KBadge key={tone} tone={tone}>
            {title(tone)}
          </KBadge>
        ))}
        <KAgeMark label="Adults only" />
      </Row>
      <Row>
        {(['brand', 'neutral'] as const).map(tone => (
          <KStatusMark key={tone} tone={tone}>
            <Icon name="lock" {...statusMarkIcon(tone)} />
          </KStatusMark>
        ))}
      </Row>
    </GallerySection>
  )
}

/** Buttons, chips and badges. */
export default function ButtonsAndMarks() {
  return (
    <>
      <Buttons />
      <IconButtons />
      <TextButtons />
      <Chips />
      <Marks />
    </>
  )
}

const styles = StyleSheet.create({
  narrow: { width: 220 },
  lines: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 20, rowGap: 12 },
})
