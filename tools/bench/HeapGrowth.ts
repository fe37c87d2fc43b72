import type { Page } from "playwright-core";

/** The browser's own objects, and everything that its compiler makes while it optimises the game. */
const NOT_DATA = ["native", "code"];
/** Sounds play in real time, however fast the frames are. */
const MILLISECONDS_TO_FALL_SILENT = 2000;

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } };
  nodes: number[];
}

/**
 * Returns by how many bytes the page's data has grown in a frame, after all garbage was collected. `run` runs in the
 * page.
 */
export async function measureHeapGrowth(
  page: Page,
  frames: number,
  run: (frames: number) => unknown,
): Promise<number> {
  const before = await weighHeap(page);
  await page.evaluate(run, frames);
  return ((await weighHeap(page)) - before) / frames;
}

async function weighHeap(page: Page): Promise<number> {
  await page.waitForTimeout(MILLISECONDS_TO_FALL_SILENT);
  const session = await page.context().newCDPSession(page);
  const chunks: string[] = [];
  session.on("HeapProfiler.addHeapSnapshotChunk", ({ chunk }) => chunks.push(chunk));
  await session.send("HeapProfiler.takeHeapSnapshot");
  await session.detach();

  const { snapshot, nodes }: Snapshot = JSON.parse(chunks.join(""));
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, size] = [fields.indexOf("type"), fields.indexOf("self_size")];
  let bytes = 0;
  for (let node = 0; node < nodes.length; node += fields.length) {
    const kind = types[0][nodes[node + type] ?? -1] ?? "";
    if (!NOT_DATA.includes(kind)) bytes += nodes[node + size] ?? Number.NaN;
  }
  return bytes;
}
