/**
 * The edges of an object. All kinds of objects use this one class, because browsers allocate memory for a fraction that
 * they read from objects of many different classes.
 */
export class Edges {
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;
}

/** Puts the edges around a place, `reach` away from it on all sides. */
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
