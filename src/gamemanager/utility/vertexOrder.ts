/** Two vertex numbers. */
type Edge = number[];

const USED = -99;

/** The first two vertices that occur in exactly one edge; 0 stands for one that isn't found. */
export function findChainEnds(edges: readonly Edge[]): [number, number] {
  const ends: number[] = [];
  for (let vertex = 0; vertex <= edges.length && ends.length < 2; vertex++) {
    if (edges.filter((edge) => edge.includes(vertex)).length === 1) ends.push(vertex);
  }
  return [ends[0] ?? 0, ends[1] ?? 0];
}

export function findFreeEdgeWithVertex(edges: readonly Edge[], vertex: number): Edge | null {
  return edges.find((edge) => edge[0] !== USED && edge.includes(vertex)) ?? null;
}

/**
 * Puts the vertices into the order in which the edges join them. An open chain starts at its left end. Positions
 * that the walk doesn't reach are (0, 0). The edges are used up.
 */
export function orderVerticesAlongEdges(vertices: readonly number[][], edges: readonly Edge[]): number[][] {
  const order = walk(vertices, edges);
  return vertices.map((_, position) => vertices[order[position] ?? -1] ?? [0, 0]);
}

/** The same, with the former number of every vertex beside it. */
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
  const order: number[] = [];
  let current = x(first) < x(second) ? first : second;
  while (order.length < vertices.length) {
    order.push(current);
    const edge = findFreeEdgeWithVertex(edges, current);
    if (!edge) break;
    current = (edge[0] === current ? edge[1] : edge[0]) ?? 0;
    edge[0] = USED;
  }
  return order;
}
