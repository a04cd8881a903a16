import { KLinkButton, type KLinkButtonProps } from '../kit/KLinkButton'
import { shrinking } from './shrinking'

/** A button that opens a page of the app. */
export const LinkButton = (props: Pick<KLinkButtonProps, 'href' | 'children' | 'testID'>) => (
  <KLinkButton {...props} layout={shrinking} />
)
