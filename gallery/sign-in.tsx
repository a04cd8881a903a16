export { default } from '../src/routes/sign-in'
