/** The button of the push setup and of its settings. */
export { Button as PushSetupButton } from '@/design/pieces/Button'
