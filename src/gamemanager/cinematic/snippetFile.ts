/*
 * Checks a snippet's JSON and brings it into a uniform form, from which the types at the end are
 * derived. The small shapes at the top strip quotes and parse numbers, the key shapes use them for
 * single entries, and `snippet` joins them into actors by name.
 */
import { float, integer } from "../../platform/files/looseShapes.ts";
import {
  entries,
  list,
  optional,
  record,
  type Shape,
  type Shaped,
  text,
} from "../../platform/files/shapes.ts";

// A snippet is the script of a cinematic. Its numbers may be written as texts, and its texts in single quotes.

const bare: Shape<string> = (value, place) => text(value, place).replaceAll("'", "");
/**
 * Quotes go first, so 1.5, "1.5" and "'1.5'" all give 1.5.
 */
const number: Shape<number> = (value, place) => float(bare(value, place), place);
/**
 * Frames are whole numbers. A time of 3.7 becomes 3.
 */
const frame: Shape<number> = (value, place) => Math.trunc(number(value, place));

const handles = record({ handle_left_y: number, handle_right_y: number });

const placeKey = record({
  time: frame,
  x: number,
  y: number,
  z: number,
  interpolation: bare,
  /** The members are for x, y and z. */
  bezier_handles: optional(
    record({ "0": optional(handles, null), "1": optional(handles, null), "2": optional(handles, null) }),
    null,
  ),
});

const colorKey = record({
  time: frame,
  red: number,
  green: number,
  blue: number,
  alpha: number,
  interpolation: bare,
});

const soundKey = record({
  time: frame,
  action: text,
  /** A sound needs both a path and a name. */
  path: optional(bare, null),
  name: optional(text, null),
  loopCount: optional((value, place) => integer(bare(value, place), place), 1),
  volume: optional(number, 1),
});

/**
 * A missing track becomes an empty list, so the readers can map over it without a check.
 */
const keys = <T>(key: Shape<T>) => optional(list(key), []);

/**
 * The default setup has scale 1 and angle 0, which leaves sizes and angles unchanged when the
 * readers divide and subtract.
 */
const actor = record({
  setup: optional(
    record({
      scale: optional(record({ x: number, y: number }), { x: 1, y: 1 }),
      rotation: optional(record({ z: number }), { z: 0 }),
    }),
    { scale: { x: 1, y: 1 }, rotation: { z: 0 } },
  ),
  Location: keys(placeKey),
  ROTATION: keys(placeKey),
  gameAction: keys(record({ time: frame, action: bare })),
  UVS: keys(record({ time: frame, interpolation: bare, UVS: bare })),
  Vertices: keys(record({ time: frame, interpolation: bare, verts: bare })),
  Scale: keys(placeKey),
  color: keys(colorKey),
  sound: keys(soundKey),
});

export const snippet = record({ actors: entries(actor) });

export type SnippetActor = Shaped<typeof actor>;
export type PlaceEntry = Shaped<typeof placeKey>;
