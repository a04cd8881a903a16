/** The page that a card opens. */
export type CardTarget = Readonly<{
  /** The whole address, for opening the page without the zoom transition. */
  href: string
  /** The route and its parameters, for opening the page with the zoom transition. */
  pathname: string
  params: Readonly<Record<string, string>>
  /** The work's slug or the clip's id, depending on what the page shows. */
  key: string
}>

export const workTarget = (slug: string): CardTarget => ({
  href: `/work/${slug}`,
  pathname: '/work/[slug]',
  params: { slug },
  key: slug,
})

type Clip = Readonly<{ id: string; work: Readonly<{ slug: string }> }>

export const clipTarget = ({ id, work: { slug } }: Clip): CardTarget => ({
  href: `/clips/${slug}?clip=${encodeURIComponent(id)}`,
  pathname: '/clips/[slug]',
  params: { slug, clip: id },
  key: id,
})
