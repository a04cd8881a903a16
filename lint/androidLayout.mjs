/** Reports styles that work in browsers, but that Yoga, Android's layout, treats differently. */
const GROWS_AND_SHRINKS =
  'In a row that wraps, Android ignores the width of a child that grows and shrinks: use maxWidth: "100%" instead of flexShrink.'
const CENTERED_BY_MARGIN =
  'Android ignores automatic margins of absolutely positioned views: center the view inside a positioned one.'

export const androidLayout = {
  create: context => ({
    ObjectExpression(node) {
      const style = new Map(node.properties.map(({ key, value }) => [key?.name, value?.value]))
      if (style.get('flexGrow') && style.get('flexShrink'))
        context.report({ node, message: GROWS_AND_SHRINKS })
      const hasAutoMargin = [...style].some(([name, value]) => name?.startsWith('margin') && value === 'auto')
      if (style.get('position') === 'absolute' && hasAutoMargin)
        context.report({ node, message: CENTERED_BY_MARGIN })
    },
  }),
}
