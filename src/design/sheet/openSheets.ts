let open = 0

/** The sheets that lie over the whole app. What goes on by itself below them waits. */
export const openSheets = {
  /** The answer takes it off again. */
  add(): () => void {
    open += 1
    return () => void (open -= 1)
  },
  any: () => open > 0,
}
