import Buttons from './buttons'
import Display from './display'
import Forms from './forms'

export { GallerySection, Row } from './_layout'

/** The kit's components, in every state. */
export default function Kit() {
  return (
    <>
      <Buttons />
      <Forms />
      <Display />
    </>
  )
}
