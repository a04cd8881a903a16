import { sampleId } from '../content/sampleId'
import type { SampleEpisode } from '../content/types'
import type { SavedProgress } from '../world/createWorld'
import type { Reader } from './reader'

/** Identifies the video of an episode. When the video is replaced, saved positions no longer apply. */
export const mediaVersionOf = ({ id, video }: Pick<SampleEpisode, 'id' | 'video'>) =>
  sampleId('media version', id, typeof video === 'string' ? video : video.mp4)

const UNWATCHED: SavedProgress = { seconds: 0, revision: 0, writeId: null, mediaVersionId: null }

export const progressOf = ({ account }: Pick<Reader, 'account'>, episodeId: string): SavedProgress =>
  account?.progress.get(episodeId) ?? UNWATCHED
