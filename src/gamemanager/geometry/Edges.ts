/**
 * Where something begins and ends. Objects of all kinds keep their edges in this one class: a fraction that a browser
 * has to look up in objects of many kinds is garbage each time.
 */
export class Edges {
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;
}

/** Makes them a square round a place. */
export function surround(
  edges: Edges,
  { x, y }: { readonly x: number; readonly y: number },
  reach: number,
): void {
  edges.left = x - reach;
  edges.right = x + reach;
  edges.top = y - reach;
  edges.bottom = y + reach;
}
