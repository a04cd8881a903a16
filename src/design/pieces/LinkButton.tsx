import { KLinkButton, type KLinkButtonProps } from '../kit/KLinkButton'
import { shrinkableStyle } from './shrinkableStyle'

/** A button that opens a page of the app. */
export const LinkButton = (props: Pick<KLinkButtonProps, 'href' | 'children' | 'testID'>) => (
  <KLinkButton {...props} layout={shrinkableStyle} />
)
