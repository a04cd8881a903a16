import { askAs } from '@/client/ask'
import { mediaUrl } from '@/client/media'
import { prepareCast, type EpisodeToCast, type PreparedCast } from '@/rules/playback/prepareCast'
import { probeSegments } from '@/rules/playback/probeSegments'

/** Requests the addresses from which a TV can load the episode and its subtitles without the phone. */
export const prepareEpisodeCast = (
  grant: EpisodeToCast,
  subtitleLanguage: string | null,
  viewerId: string | null,
): Promise<PreparedCast> =>
  prepareCast(grant, subtitleLanguage, viewerId, {
    castSource: (episodeId, subtitleLanguages, owner) =>
      askAs(owner)<'castSource'>(`/api/episodes/${encodeURIComponent(episodeId)}/cast`, {
        body: { subtitleLanguages },
        ifLost: 'sendAgain',
      }),
    mediaUrl,
    // The TV loads the playlist without a session, so this request has no session either.
    probe: url => probeSegments(url, (address, init) => fetch(address, init)),
  })
