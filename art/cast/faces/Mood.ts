/** How one eye looks. */
export interface Eye {
  /** 0 to 1: how far the upper lid is up. */
  readonly open?: number;
  /** 0 to 1: how far a smile pushes up the lower lid. */
  readonly smile?: number;
  /** The lid slants: above 0 it looks fierce, below 0 sad. */
  readonly slant?: number;
  /** Where it looks, in shares of its size. */
  readonly look?: readonly [x: number, y: number];
  /** A closed eye is an arc: up for laughing, down for sleeping; or it is pressed shut. */
  readonly closed?: "laughing" | "sleeping" | "pressed";
  /** 0 to 1: how full of tears it is; the light in it grows. */
  readonly wet?: number;
}

export type Mouth = "open" | "tongue" | "grin" | "smirk" | "small" | "sad" | "clenched" | "oh";

/** What a face shows; whatever is missing is the racer's own way. */
export interface Mood {
  readonly left?: Eye;
  readonly right?: Eye;
  readonly mouth?: Mouth;
  /** Degrees by which the face is turned to the viewer's right, and up. */
  readonly yaw?: number;
  readonly pitch?: number;
  /** Only for who wears some. */
  readonly goggles?: "up" | "on";
}
