export { default } from '../src/routes/verify-age'
