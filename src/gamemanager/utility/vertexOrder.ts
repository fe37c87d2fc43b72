/** Two vertex numbers. */
type Edge = number[];

const USED = -99;

/** Returns the first two vertices that are in exactly one edge. 0 stands for one that isn't found. */
export function findChainEnds(edges: readonly Edge[]): [number, number] {
  const counts = new Uint32Array(edges.length + 1);
  for (const edge of edges) for (const vertex of new Set(edge)) counts[vertex] = (counts[vertex] ?? 0) + 1;
  const first = counts.indexOf(1);
  const second = first === -1 ? -1 : counts.indexOf(1, first + 1);
  return [Math.max(first, 0), Math.max(second, 0)];
}

export function findFreeEdgeWithVertex(edges: readonly Edge[], vertex: number): Edge | null {
  return edges.find((edge) => edge[0] !== USED && edge.includes(vertex)) ?? null;
}

/**
 * Sorts vertices in the order in which the edges join them. An open chain starts at its left end. Vertices that can't
 * be reached become (0, 0). The edges are marked as used.
 */
export function orderVerticesAlongEdges(vertices: readonly number[][], edges: readonly Edge[]): number[][] {
  const order = walk(vertices, edges);
  return vertices.map((_, position) => vertices[order[position] ?? -1] ?? [0, 0]);
}

/** Does the same, and also returns each vertex's old number. */
export function orderVerticesAlongEdgesWithIndices(
  vertices: readonly number[][],
  edges: readonly Edge[],
): { verts: number[][]; indices: number[] } {
  const order = walk(vertices, edges);
  return {
    verts: vertices.map((_, position) => vertices[order[position] ?? -1] ?? [0, 0]),
    indices: vertices.map((_, position) => order[position] ?? 0),
  };
}

function walk(vertices: readonly number[][], edges: readonly Edge[]): number[] {
  const x = (vertex: number) => vertices[vertex]?.[0] ?? 0;
  const [first, second] = findChainEnds(edges);
  const edgesAt = sortByVertex(edges);
  const order: number[] = [];
  let current = x(first) < x(second) ? first : second;
  while (order.length < vertices.length) {
    order.push(current);
    const edge = findFreeEdgeWithVertex(edgesAt.get(current) ?? [], current);
    if (!edge) break;
    current = (edge[0] === current ? edge[1] : edge[0]) ?? 0;
    edge[0] = USED;
  }
  return order;
}

/**
 * Lists the edges at each vertex, because the road of a long flight has thousands, too many to search at each corner.
 */
function sortByVertex(edges: readonly Edge[]): ReadonlyMap<number, readonly Edge[]> {
  const edgesAt = new Map<number, Edge[]>();
  for (const edge of edges)
    for (const vertex of edge) {
      const known = edgesAt.get(vertex);
      if (known) known.push(edge);
      else edgesAt.set(vertex, [edge]);
    }
  return edgesAt;
}
