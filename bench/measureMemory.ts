import { withTimeout, type SlowPhone } from './emulateSlowPhone'

interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  nodes: number[]
}

/**
 * Returns the memory that the page uses, in megabytes. Compiled code isn't counted, because browsers create
 * and discard it at any time. Without it, the value grows only if the app leaks memory.
 */
export async function measureMemory({ devtools, atFullSpeed }: SlowPhone) {
  const parts: string[] = []
  const take = ({ chunk }: { chunk: string }) => void parts.push(chunk)
  devtools.on('HeapProfiler.addHeapSnapshotChunk', take)
  const snap = async () => {
    await devtools.send('HeapProfiler.collectGarbage')
    await devtools.send('HeapProfiler.takeHeapSnapshot', { reportProgress: false })
  }
  await withTimeout('Measuring the memory', atFullSpeed(snap))
  devtools.off('HeapProfiler.addHeapSnapshotChunk', take)
  const { snapshot, nodes } = JSON.parse(parts.join('')) as HeapSnapshot
  const { node_fields: fields, node_types: types } = snapshot.meta
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')]
  const code = types[0].indexOf('code')
  let held = 0
  for (let node = 0; node < nodes.length; node += fields.length) {
    if (nodes[node + type] !== code) held += nodes[node + size] ?? 0
  }
  return held / 1_048_576
}
