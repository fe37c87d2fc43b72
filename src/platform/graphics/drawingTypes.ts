/** A place on the screen or in the world. */
export interface Position {
  x: number;
  y: number;
}

/** Channels from 0 to 255. */
export interface Color {
  r: number;
  g: number;
  b: number;
  a: number;
}
