import { useEffect, useEffectEvent } from 'react'

const AUTOPLAY_MS = 6000

/** Draws nothing and turns the hero on after a while, which a new key begins anew. */
export function Autoplay({ onTurn }: { onTurn: () => void }) {
  const turn = useEffectEvent(() => onTurn())
  useEffect(() => {
    const timer = setTimeout(() => turn(), AUTOPLAY_MS)
    return () => clearTimeout(timer)
  }, [])
  return null
}
