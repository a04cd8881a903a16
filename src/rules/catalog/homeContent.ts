import type { Catalog } from '@/contract/catalog'
import { homeKeywordPlaces } from './keywordPlaces'
import { curatedRows } from './keywordRows'
import { recentVideos } from './recentVideos'
import { autoEditorPick, heroWorks, homeEditorPick } from './workPicks'

type Chosen = Partial<
  Pick<Catalog, 'works' | 'hero' | 'featured' | 'top10' | 'editorPick' | 'keywordShelves'>
>

const MAX_RANKED = 10

/** Used for the first render, before the catalog is loaded. */
const NOTHING: HomeContent = {
  works: [],
  heroes: [],
  latest: [],
  top: [],
  shelves: [],
  automaticPick: null,
  pick: null,
}

/**
 * Returns the content of the home screen's shelves. A shelf whose list is missing in the catalog is filled
 * from `works`. An empty list stays empty, because the editors chose that.
 */
export const homeContent = (catalog: Chosen | null): HomeContent =>
  catalog ? buildHomeContent(catalog) : NOTHING

function buildHomeContent({ works = [], hero, featured = null, top10, editorPick, keywordShelves }: Chosen) {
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
    top: top10 ?? works.slice(0, MAX_RANKED),
    /** One shelf for each keyword. `works` is empty when no work has the keyword. */
    shelves: places.map(place => ({
      place,
      works: rows.find(row => row.keyword === place.keyword)?.works ?? [],
    })),
    automaticPick,
    /** The slug of the recommended work. Empty when the editors want none. */
    pick: homeEditorPick(editorPick, automaticPick),
  }
}

export type HomeContent = ReturnType<typeof buildHomeContent>
export type HomeShelf = HomeContent['shelves'][number]
