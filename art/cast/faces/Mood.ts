/** How one eye looks. */
export interface Eye {
  /** How far the upper lid is open, from 0 to 1. */
  readonly open?: number;
  /** How far a smile pushes up the lower lid, from 0 to 1. */
  readonly smile?: number;
  /** How far the lid slants. Above 0 the eye looks fierce, below 0 sad. */
  readonly slant?: number;
  /** Where the eye looks, in shares of its size. */
  readonly look?: readonly [x: number, y: number];
  /** The shape of a closed eye: bent up as in laughing, bent down as in sleeping, or pressed shut. */
  readonly closed?: "laughing" | "sleeping" | "pressed";
  /** How full of tears it is, from 0 to 1. The lights in it grow. */
  readonly wet?: number;
}

export type Mouth = "open" | "tongue" | "grin" | "smirk" | "small" | "sad" | "clenched" | "oh";

/** What a face shows. Anything that is missing is as usual for this racer. */
export interface Mood {
  readonly left?: Eye;
  readonly right?: Eye;
  readonly mouth?: Mouth;
  /** How far the face is turned to the viewer's right, and up, in degrees. */
  readonly yaw?: number;
  readonly pitch?: number;
  /** Only for racers with goggles. */
  readonly goggles?: "up" | "on";
}
