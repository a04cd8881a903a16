/*
 * Stacks buttons, forms and display components, and passes on two layout helpers.
 */
import Buttons from './buttons'
import Display from './display'
import Forms from './forms'

export { GallerySection, Row } from './_layout'

export default function Kit() {
  return (
    <>
      <Buttons />
      <Forms />
      <Display />
    </>
  )
}
