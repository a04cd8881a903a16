import { PRETEND_TV_KEY } from '@/rules/playback/pretendTv'
import { dialogs } from '../dialogs/index.web'
import { createPretendTv } from './createPretendTv.web'
import type { TvSender } from './types'

export type { TvClient, TvSession } from './types'

const pretendTv = createPretendTv('Living room')
const isNear = () => localStorage.getItem(PRETEND_TV_KEY) === 'near'

async function showDialog() {
  const action = pretendTv.isConnected() ? 'Stop playing there' : 'Play on “Living room”'
  const buttonIndex = await dialogs.ask('Pretend TV', 'This TV is in the room.', [
    { label: action },
    { label: 'Close', role: 'cancel' },
  ])
  if (buttonIndex !== 0) return
  if (pretendTv.isConnected()) await pretendTv.disconnect()
  else pretendTv.connect()
}

const CAST =
  'M3 8V6a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2h-4M3 12a8 8 0 0 1 8 8M3 16a4 4 0 0 1 4 4M3 20h.01'

/** Connects to a simulated TV. The local service's page turns that TV on and off. */
export const tv: TvSender | null = {
  sessions: pretendTv.sessions,
  endSession: pretendTv.disconnect,
  watchTvs(listener) {
    const tell = () => listener(isNear())
    tell()
    window.addEventListener('storage', tell)
    return () => window.removeEventListener('storage', tell)
  },
  Button: ({ color }) => (
    <button
      type="button"
      aria-label="Pretend TV"
      onClick={() => void showDialog()}
      style={{ width: '100%', height: '100%', padding: 0, border: 0, background: 'none', cursor: 'pointer' }}
    >
      <svg
        viewBox="0 0 24 24"
        width={24}
        height={24}
        fill="none"
        stroke={color}
        strokeWidth={2}
        strokeLinecap="round"
        style={{ display: 'block', margin: 'auto' }}
      >
        <path d={CAST} />
      </svg>
    </button>
  ),
}
