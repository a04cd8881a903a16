module.exports = api => {
  // Metro adds React Compiler itself. Jest gets it here, so that tests run the same code as the app.
  const plugins = api.env('test') ? ['babel-plugin-react-compiler'] : []
  return { presets: ['babel-preset-expo'], plugins }
}
