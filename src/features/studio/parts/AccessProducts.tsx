import { useEffect, useEffectEvent, useState } from 'react'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { errorCopy } from '@/copy/errorCopy'
import { useAction } from '@/design/pieces/useAction'
import { Feedback } from '@/features/creator/Feedback'
import { StudioButton, SupportLink } from '@/features/creator/StudioButton'
import { StudioCard, StudioSection } from '@/features/creator/StudioCard'
import { BlockedReason, StudioText } from '@/features/creator/StudioText'
import { StudioField } from '@/features/creator/StudioField'
import { Toggle } from '@/features/creator/Toggle'
import { useStudioText } from '@/features/creator/useStudioText'
import { DEFAULT_EPISODE_PRICE, episodePriceProblem } from '@/contract/episodePrice'
import { EDITOR_WORDS } from './editorWords'
import { PriceField } from './PriceField'
import { EPISODE_PRICE_WORDS } from './episodePriceWords'
import { episodeOfferOf, saveEpisodePrice, type EpisodePriceInput } from './saveEpisodePrice'

interface AccessProductsProps {
  workId: string
  /** The version of the saved draft. */
  version: number
  disabled: boolean
  /** Called with true when there are unsaved prices, and with false when there are none. */
  onDirty: (dirty: boolean) => void
}

const DEFAULT_PRICE = String(DEFAULT_EPISODE_PRICE)

const priceOf = (coins: string) => (coins === '' ? NaN : Number(coins))

/** Lists and edits the rental prices of a work's episodes. */
export function AccessProducts({ workId, version, disabled, onDirty }: AccessProductsProps) {
  const { locale } = useVorda()
  const ask = useAsk()
  const say = useStudioText(EPISODE_PRICE_WORDS)
  const sayEditor = useStudioText(EDITOR_WORDS)
  const products = useRead<'studioCoinOffers'>(`/api/beta/works/${workId}/access-products?draft=${version}`)
  const { data } = products
  const [title, setTitle] = useState('')
  const [episodeId, setEpisodeId] = useState<string | null>(null)
  const [coins, setCoins] = useState(DEFAULT_PRICE)
  const { busy, failure, run } = useAction()
  const [message, setMessage] = useState<string | null>(null)
  // The last request that was sent, until it succeeds. A retry sends it unchanged, even if newer data has
  // loaded.
  const [keptPrice, setKeptPrice] = useState<EpisodePriceInput | null>(null)
  // Why the last press of the save button sent no request. Null if it sent one.
  const [refusal, setRefusal] = useState<string | null>(null)

  const eligibleEpisodes = data?.episodes.filter(episode => !episode.free && episode.rightsCovered) ?? []
  const selectedEpisode = eligibleEpisodes.find(({ id }) => id === episodeId)
  const priceProblem = episodePriceProblem(priceOf(coins))
  const currentOffer = data && selectedEpisode && episodeOfferOf(data, selectedEpisode.id)
  const locked = busy || keptPrice !== null || disabled

  const dirty = title !== '' || episodeId !== null || busy || keptPrice !== null
  const reportDirty = useEffectEvent((isDirty: boolean) => onDirty(isDirty))
  useEffect(() => reportDirty(dirty), [dirty])

  function findBlockReason() {
    if (!data) return null
    if (!data.paymentsEnabled) return say('paymentsOff')
    if (data.draftVersion !== version) return say('saveDraftFirst')
    return episodeId === null ? say('choose') : null
  }
  const blockReason = findBlockReason()
  const ownError = refusal ?? failure
  const error = ownError ?? products.error

  function selectEpisode(id: string, isSelected: boolean) {
    setEpisodeId(isSelected ? id : null)
    if (isSelected && data) setCoins(String(episodeOfferOf(data, id)?.coins ?? DEFAULT_PRICE))
  }

  function resetForm() {
    setKeptPrice(null)
    setTitle('')
    setEpisodeId(null)
    setCoins(DEFAULT_PRICE)
    setMessage(say('saved'))
  }

  async function send(body: EpisodePriceInput) {
    setMessage(null)
    setKeptPrice(body)
    await saveEpisodePrice(ask, workId, body)
    resetForm()
    await products.reload()
  }

  function save() {
    const episode = data?.episodes.find(({ id }) => id === episodeId)
    const priceError = priceProblem ? errorCopy({ code: 'EPISODE_PRICE_INVALID' }, locale) : null
    setRefusal(episode ? priceError : say('choose'))
    if (!data || !episode || priceProblem) return
    const body = keptPrice ?? {
      title: title.trim() || episode.title,
      coins: priceOf(coins),
      unit: 'EPISODE',
      episodeIds: [episode.id],
      accessDurationDays: null, // creators can't choose the rental period
      expectedOfferVersion: data.offerVersion,
      expectedDraftVersion: data.draftVersion,
    }
    void run(() => send(body))
  }

  const refreshVersions = () =>
    run(() => {
      setKeptPrice(null)
      setRefusal(null)
      return products.reload()
    })

  // Screen readers announce the save button by this name, even while its visible text is another.
  const spokenLabel = say('saveNew')
  return (
    <StudioSection title={say('title')} description={say('about')}>
      <Feedback
        error={error}
        busy={busy || products.loading}
        message={message}
        scrollsToError={ownError !== null}
      />
      {data?.offers.map(offer => (
        <StudioCard key={offer.id}>
          <StudioText>{say('offer', { title: offer.title, coins: offer.coins })}</StudioText>
          <StudioText muted>
            {say(offer.unit === 'WORK_PASS' ? 'pass' : 'rental', {
              version: offer.version,
            })}
          </StudioText>
          {!offer.rightsCurrent && (
            <>
              <StudioText>{say('rightsChanged')}</StudioText>
              <SupportLink>{say('askRights')}</SupportLink>
            </>
          )}
        </StudioCard>
      ))}
      {data?.canManage && (
        <>
          <StudioField label={say('productTitle')} value={title} onChange={setTitle} disabled={locked} />
          {eligibleEpisodes.map(({ id, number, title: name }) => (
            <Toggle
              key={id}
              testID={`product-episode-${number}`}
              label={`${number}. ${name}`}
              value={id === episodeId}
              onChange={on => selectEpisode(id, on)}
              disabled={locked}
            />
          ))}
          {selectedEpisode && (
            <PriceField
              coins={coins}
              onChange={setCoins}
              problem={priceProblem}
              durationSeconds={selectedEpisode.durationSeconds}
              disabled={locked}
            />
          )}
          <StudioButton
            variant="primary"
            testID="save-access-product"
            accessibilityLabel={
              blockReason ? sayEditor('blocked', { action: spokenLabel, reason: blockReason }) : spokenLabel
            }
            disabled={busy || blockReason !== null}
            onPress={save}
          >
            {keptPrice ? say('retry') : currentOffer ? say('savePrice') : say('saveNew')}
          </StudioButton>
          <BlockedReason testID="save-access-product-reason" reason={blockReason} />
          {eligibleEpisodes.length === 0 && (
            <>
              <StudioText muted>{say('noRights')}</StudioText>
              <SupportLink testID="studio-rights-support">{say('requestRights')}</SupportLink>
            </>
          )}
          {keptPrice && (
            <StudioButton variant="quiet" disabled={busy} onPress={() => void refreshVersions()}>
              {say('refreshVersions')}
            </StudioButton>
          )}
        </>
      )}
      {!data?.canManage && (
        <StudioText muted>{say(!data && products.loading ? 'loading' : 'ownerOnly')}</StudioText>
      )}
      <StudioButton variant="quiet" disabled={busy} onPress={() => void products.reload()}>
        {say('refresh')}
      </StudioButton>
    </StudioSection>
  )
}
