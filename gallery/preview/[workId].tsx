export { default } from '../../src/routes/preview/[workId]'
