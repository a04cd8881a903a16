import type { Catalog } from '@/contract/catalog'
import { homeKeywordPlaces } from './keywordPlaces'
import { curatedRows } from './keywordRows'
import { recentVideos } from './recentVideos'
import { autoEditorPick, heroWorks, homeEditorPick } from './workPicks'

type Chosen = Partial<
  Pick<Catalog, 'works' | 'hero' | 'featured' | 'top10' | 'editorPick' | 'keywordShelves'>
>

const RANKED = 10

/** The home screen is first drawn without a catalog, and then needs nothing that sorts one. */
const NOTHING: HomeContent = {
  works: [],
  heroes: [],
  latest: [],
  top: [],
  shelves: [],
  automaticPick: null,
  pick: null,
}

/** What the shelves of the home screen hold. A list that the catalog leaves empty on purpose stays empty. */
export const homeContent = (catalog: Chosen | null): HomeContent => (catalog ? sortedOut(catalog) : NOTHING)

function sortedOut({ works = [], hero, featured = null, top10, editorPick, keywordShelves }: Chosen) {
  const places = homeKeywordPlaces(keywordShelves)
  const rows = curatedRows(
    works,
    places.map(({ keyword }) => keyword),
  )
  const automaticPick = autoEditorPick(works)
  return {
    works,
    heroes: hero ?? heroWorks(featured, works),
    latest: recentVideos(works),
    top: top10 ?? works.slice(0, RANKED),
    /** One for each place; a keyword that no work carries leaves its place without works. */
    shelves: places.map(place => ({
      place,
      works: rows.find(row => row.keyword === place.keyword)?.works ?? [],
    })),
    automaticPick,
    /** The slug of a work; an empty text is the editors' wish for none. */
    pick: homeEditorPick(editorPick, automaticPick),
  }
}

export type HomeContent = ReturnType<typeof sortedOut>
export type HomeShelf = HomeContent['shelves'][number]
