/** A catalog may arrive while a screen is open: what reads the catalogs must be asked anew at each render. */
const readsCatalogs = {
  kind: 'function',
  positionalParams: [],
  restParam: 'read',
  calleeEffect: 'read',
  returnType: { kind: 'type', name: 'Primitive' },
  returnValueKind: 'primitive',
}

const CATALOG_READERS = {
  '@/copy/message': { message: readsCatalogs },
  '@/copy/errorMessage': { errorMessage: readsCatalogs },
  '@/client/useVorda': { errorMessage: readsCatalogs },
}

const moduleTypeProvider = name =>
  Object.hasOwn(CATALOG_READERS, name) ? { kind: 'object', properties: CATALOG_READERS[name] } : null

module.exports = api => {
  api.cache(true)
  return { presets: [['babel-preset-expo', { 'react-compiler': { environment: { moduleTypeProvider } } }]] }
}
