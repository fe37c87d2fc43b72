import { FloatList } from "./FloatList.ts";

/**
 * Cuts simple polygons into triangles, and joins these into convex pieces. Polygons are lists of x and y, clockwise.
 * Triangles and pieces refer to corners by their number.
 */
export class Triangulator {
  /** The first `pieceCount` are the pieces of the last polygon. The others are kept for reuse. */
  readonly pieces: FloatList[] = [];
  pieceCount = 0;

  private polygon = new FloatList();
  private readonly triangles = new FloatList();
  /** The corners that are not cut off yet, and for each of them 1 if the polygon bends inwards there. */
  private readonly corners = new FloatList();
  private readonly concave = new FloatList();

  triangulate(polygon: FloatList): FloatList {
    this.polygon = polygon;
    const { triangles, corners, concave } = this;
    triangles.clear();
    corners.clear();
    concave.clear();
    for (let i = 0; i < polygon.size / 2; i++) corners.add(i);
    for (let i = 0; i < corners.size; i++) concave.add(this.isConcave(i) ? 1 : 0);
    while (corners.size > 3) this.cutOff(this.findEar());
    if (corners.size === 3) this.addTriangle(2, 0, 1);
    return triangles;
  }

  private cornerAt(place: number): number {
    const { corners } = this;
    return corners.items[(place + corners.size) % corners.size]!;
  }

  private isConcave(place: number): boolean {
    return !this.isClockwise(this.cornerAt(place - 1), this.cornerAt(place), this.cornerAt(place + 1));
  }

  private addTriangle(first: number, second: number, third: number): void {
    this.triangles.add(this.cornerAt(first));
    this.triangles.add(this.cornerAt(second));
    this.triangles.add(this.cornerAt(third));
  }

  private findEar(): number {
    const { corners, concave } = this;
    for (let place = 0; place < corners.size; place++) {
      if (!concave.items[place] && this.isEmptyEar(place)) return place;
    }
    // A polygon that crosses itself has no clean ear, so take any outward corner.
    let place = corners.size - 1;
    while (place > 0 && concave.items[place]) place--;
    return place;
  }

  /** True if no other corner lies in the triangle that would be cut off. */
  private isEmptyEar(place: number): boolean {
    const { corners, concave } = this;
    const before = this.cornerAt(place - 1);
    const ear = this.cornerAt(place);
    const after = this.cornerAt(place + 1);
    for (let other = place + 2; other < place + corners.size - 1; other++) {
      if (!concave.items[other % corners.size]) continue;
      const corner = this.cornerAt(other);
      if (
        this.isClockwise(after, before, corner) &&
        this.isClockwise(before, ear, corner) &&
        this.isClockwise(ear, after, corner)
      ) {
        return false;
      }
    }
    return true;
  }

  private cutOff(place: number): void {
    const { corners, concave } = this;
    this.addTriangle(place - 1, place, place + 1);
    corners.items.copyWithin(place, place + 1, corners.size);
    concave.items.copyWithin(place, place + 1, concave.size);
    corners.size--;
    concave.size--;
    const before = (place - 1 + corners.size) % corners.size;
    const after = place % corners.size;
    concave.items[before] = this.isConcave(before) ? 1 : 0;
    concave.items[after] = this.isConcave(after) ? 1 : 0;
  }

  /** Joins the triangles of a polygon into convex pieces, as far as one pass over them can. */
  decompose(polygon: FloatList, triangles: FloatList): void {
    this.polygon = polygon;
    this.pieceCount = 0;
    this.growFans(triangles);
    for (let i = 0; i < this.pieceCount; i++) this.takeInTriangles(i);
    this.removeEmptyPieces();
  }

  private growFans(triangles: FloatList): void {
    let fan: FloatList | null = null;
    let winding = false;
    for (let i = 0; i < triangles.size; i += 3) {
      const first = triangles.items[i]!;
      const second = triangles.items[i + 1]!;
      const third = triangles.items[i + 2]!;
      if (fan && fan.items[0] === first && this.fits(fan, third, winding)) {
        fan.add(third);
        continue;
      }
      winding = this.isClockwise(first, second, third);
      fan = this.startPiece();
      fan.add(first);
      fan.add(second);
      fan.add(third);
    }
  }

  private startPiece(): FloatList {
    const piece = this.pieces[this.pieceCount] ?? new FloatList();
    this.pieces[this.pieceCount++] = piece;
    piece.clear();
    return piece;
  }

  /** True if a convex piece stays convex with one more corner at its end. */
  private fits(piece: FloatList, corner: number, winding: boolean): boolean {
    const { items, size } = piece;
    return (
      this.isClockwise(items[size - 2]!, items[size - 1]!, corner) === winding &&
      this.isClockwise(corner, items[0]!, items[1]!) === winding
    );
  }

  /** Adds lone triangles that share the edge between the piece's last and first corner. */
  private takeInTriangles(index: number): void {
    const piece = this.pieces[index]!;
    if (piece.size === 0) return;
    const { items, size } = piece;
    const first = items[0]!;
    const last = items[size - 1]!;
    const winding = this.isClockwise(items[size - 2]!, last, first);
    for (let i = 0; i < this.pieceCount; i++) {
      const other = this.pieces[i]!;
      if (i === index || other.size !== 3 || other.items[0] !== first || other.items[1] !== last) continue;
      const corner = other.items[2]!;
      if (!this.fits(piece, corner, winding)) continue;
      other.clear();
      piece.add(corner);
      i = 0;
    }
  }

  private removeEmptyPieces(): void {
    const { pieces } = this;
    let kept = 0;
    for (let i = 0; i < this.pieceCount; i++) {
      const piece = pieces[i]!;
      if (piece.size === 0) continue;
      pieces[i] = pieces[kept]!;
      pieces[kept++] = piece;
    }
    this.pieceCount = kept;
  }

  /** True if three corners are in clockwise order (with y up) or on one line. */
  private isClockwise(first: number, second: number, third: number): boolean {
    const { items } = this.polygon;
    const x1 = items[first * 2]!;
    const y1 = items[first * 2 + 1]!;
    const x2 = items[second * 2]!;
    const y2 = items[second * 2 + 1]!;
    const x3 = items[third * 2]!;
    const y3 = items[third * 2 + 1]!;
    return x1 * (y3 - y2) + x2 * (y1 - y3) + x3 * (y2 - y1) >= 0;
  }
}
