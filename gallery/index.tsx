/*
 * Puts the parts of the gallery on one long page, with a row of chips on top that scroll to them.
 * Each part reports its vertical position when it is laid out, and a chip looks that position up
 * when pressed and passes it to the function from `ScrollToContext`.
 */
import { use, useRef } from 'react'
import { View } from 'react-native'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { Title } from '@/design/pieces/Title'
import { kit } from '@/design/theme'
import { ScrollToContext } from './_layout'
import Catalog from './catalog'
import Creators from './creators'
import Icons from './icons'
import Kit from './kit'
import Pictures from './pictures'
import Pieces from './pieces'
import Screens from './screens'
import Sheets from './sheets'
import Studio from './studio'
import Transport from './transport'

/**
 * The order of the keys is the order of both chips and parts. Each key is also the visible title
 * and the name under which the position is stored, so renaming one here is enough.
 */
const PARTS = {
  Kit,
  Icons,
  'Pictures and skeletons': Pictures,
  'Pieces and rows': Pieces,
  Sheets,
  'Hero, shelves and cards': Catalog,
  'Toasts and screens': Screens,
  'Player controls': Transport,
  'Forms for creators': Creators,
  Studio,
}

/** The start page of the gallery, with all components in all states. */
export default function Gallery() {
  // Positions are measured relative to the parent of the parts, so `scrollTo` must count from the
  // same origin.
  const scrollTo = use(ScrollToContext)
  // A ref, because nothing on screen depends on the positions and storing one must not cause a
  // render. Layout events come again when a part moves, for instance once data above it has
  // loaded, and overwrite the old number. A part not yet laid out falls back to 0, the top.
  const places = useRef(new Map<string, number>())
  return (
    <>
      <KChips>
        {Object.keys(PARTS).map(name => (
          <KChip key={name} action onPress={() => scrollTo(places.current.get(name) ?? 0)}>
            {name}
          </KChip>
        ))}
      </KChips>
      {Object.entries(PARTS).map(([name, Part]) => (
        <View
          key={name}
          onLayout={({ nativeEvent }) => void places.current.set(name, nativeEvent.layout.y)}
          style={{ gap: kit.sectionGap }}
        >
          <Title>{name}</Title>
          <Part />
        </View>
      ))}
    </>
  )
}
