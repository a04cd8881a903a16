/** The button of the places where viewers choose their news. */
export { Button as PushSetupButton } from '@/design/pieces/Button'
