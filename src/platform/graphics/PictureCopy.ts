import { type Batch, Blend, VERTEX_FLOATS } from "./Batch.ts";
import type { Texture } from "./Texture.ts";

/** One run of triangles, or a quad if it has no indexes. */
interface Piece {
  texture: Texture;
  source: number;
  destination: number;
  vertices: Float32Array;
  floats: number;
  triangles: Uint16Array;
  indexCount: number;
}

/**
 * Where and how a copy is drawn. The rotation is in degrees, in the direction of shots: 90 turns a figure that faces
 * left so that it faces down.
 */
interface PicturePlace {
  x: number;
  y: number;
  rotation: number;
  scaleX: number;
  scaleY: number;
}

/**
 * Records figures that are painted into its `batch`, and paints them again. This way, a figure that is posed once can
 * be shown in a hundred places.
 */
export class PictureCopy implements Pick<Batch, "setBlendFunction" | "drawTriangles" | "drawQuad"> {
  private static moved = new Float32Array(4 * VERTEX_FLOATS);

  /** Paint figures into this. They only use the operations that this class has. */
  readonly batch = this as unknown as Batch;
  pieceCount = 0;
  private readonly pieces: Piece[] = [];
  private source = 0;
  private destination = 0;

  clear(): void {
    this.pieceCount = 0;
  }

  /**
   * Paints one piece at a place. Paint each piece at all places before the next one, so that equal pictures share a
   * draw call.
   */
  paintPiece(batch: Batch, index: number, place: Readonly<PicturePlace>): void {
    const piece = this.pieces[index]!;
    const { vertices, floats } = piece;
    if (PictureCopy.moved.length < floats) PictureCopy.moved = new Float32Array(floats);
    const { moved } = PictureCopy;
    const angle = (place.rotation * Math.PI) / 180;
    const cosine = Math.cos(angle);
    const sine = Math.sin(angle);
    for (let at = 0; at < floats; at += VERTEX_FLOATS) {
      const x = vertices[at]! * place.scaleX;
      const y = vertices[at + 1]! * place.scaleY;
      moved[at] = place.x + x * cosine + y * sine;
      moved[at + 1] = place.y - x * sine + y * cosine;
      moved[at + 2] = vertices[at + 2]!;
      moved[at + 3] = vertices[at + 3]!;
      moved[at + 4] = vertices[at + 4]!;
    }
    paint(batch, piece, moved);
  }

  /**
   * Paints all pieces where they were recorded. Added light comes first, so that many small figures need few draw
   * calls.
   */
  paintLightFirst(batch: Batch): void {
    this.paintPieces(batch, true);
    this.paintPieces(batch, false);
  }

  private paintPieces(batch: Batch, isLight: boolean): void {
    for (let index = 0; index < this.pieceCount; index++) {
      const piece = this.pieces[index]!;
      if ((piece.destination === Blend.ONE) === isLight) paint(batch, piece, piece.vertices);
    }
  }

  // These are the operations that figures use on a batch.

  setBlendFunction(source: number, destination: number): void {
    this.source = source;
    this.destination = destination;
  }

  drawQuad(texture: Texture, vertices: Float32Array): void {
    this.add(texture, vertices, 4 * VERTEX_FLOATS).indexCount = 0;
  }

  drawTriangles(
    texture: Texture,
    vertices: Float32Array,
    floats: number,
    triangles: Uint16Array,
    indexCount: number,
  ): void {
    const piece = this.add(texture, vertices, floats);
    if (piece.triangles.length < indexCount) piece.triangles = new Uint16Array(indexCount);
    for (let index = 0; index < indexCount; index++) piece.triangles[index] = triangles[index]!;
    piece.indexCount = indexCount;
  }

  private add(texture: Texture, vertices: Float32Array, floats: number): Piece {
    const piece = this.pieces[this.pieceCount] ?? this.addPiece(texture);
    this.pieceCount++;
    if (piece.vertices.length < floats) piece.vertices = new Float32Array(floats);
    for (let index = 0; index < floats; index++) piece.vertices[index] = vertices[index]!;
    piece.texture = texture;
    piece.floats = floats;
    piece.source = this.source;
    piece.destination = this.destination;
    return piece;
  }

  private addPiece(texture: Texture): Piece {
    const piece: Piece = {
      texture,
      source: 0,
      destination: 0,
      vertices: new Float32Array(4 * VERTEX_FLOATS),
      floats: 0,
      triangles: new Uint16Array(0),
      indexCount: 0,
    };
    this.pieces.push(piece);
    return piece;
  }
}

function paint(batch: Batch, piece: Piece, vertices: Float32Array): void {
  batch.setBlendFunction(piece.source, piece.destination);
  if (piece.indexCount === 0) batch.drawQuad(piece.texture, vertices);
  else batch.drawTriangles(piece.texture, vertices, piece.floats, piece.triangles, piece.indexCount);
}
