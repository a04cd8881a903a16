import type { ReactNode } from 'react'
import { appSpace } from '../appStyles'
import { KCard } from '../kit/KCard'

const column = { gap: appSpace.block }

export const Card = ({ children }: { children?: ReactNode }) => (
  <KCard outline layout={column}>
    {children}
  </KCard>
)
