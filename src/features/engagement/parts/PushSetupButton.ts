/** The button used in the push setup and in the notification settings. */
export { Button as PushSetupButton } from '@/design/pieces/Button'
