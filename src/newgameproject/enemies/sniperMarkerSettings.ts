import { bool, float, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";

/** What a map may set of a marker, and the file that all markers share. */
export const sniperMarkerSettings = new Settings({
  /** Of the missile, as are the next two. */
  HP: optional(integer, 1),
  damage: optional(float, 5),
  speed: optional(float, 30),
  explosionScale: optional(float, 1.5),
  /** How far from the player it may appear. */
  range: optional(float, 80),
  rangeY: optional(float, 50),
  leftRange: optional(float, null),
  rightRange: optional(float, null),
  topRange: optional(float, null),
  bottomRange: optional(float, null),
  /** How many come each time that their creator is set off; -1 for no end. */
  count: optional(integer, -1),
});

/** Seconds between two markers, drawn at random. */
export const markerCreatorSettings = new Settings({
  timeInterval: optional(joined(",", float), [1, 2.5, 0.5]),
  /** Only for a player who stays in one place: whoever moves is left alone. */
  onlyAtRest: optional(bool, false),
});
