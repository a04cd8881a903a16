import { buildApp } from './prepare.mjs'

buildApp(process.argv[2])
