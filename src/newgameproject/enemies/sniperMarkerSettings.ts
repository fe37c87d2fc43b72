import { bool, float, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";

/** The settings of a marker. They come from a file that all markers share, and maps may change them. */
export const sniperMarkerSettings = new Settings({
  /** This and the next two are for the missile. */
  HP: optional(integer, 1),
  damage: optional(float, 5),
  speed: optional(float, 30),
  explosionScale: optional(float, 1.5),
  /** How far from the player the marker may appear. */
  range: optional(float, 80),
  rangeY: optional(float, 50),
  leftRange: optional(float, null),
  rightRange: optional(float, null),
  topRange: optional(float, null),
  bottomRange: optional(float, null),
  /** How many markers come each time their creator is switched on. -1 means no end. */
  count: optional(integer, -1),
});

/** Settings of a creator of markers. */
export const markerCreatorSettings = new Settings({
  timeInterval: optional(joined(",", float), [1, 2.5, 0.5]),
  /** True if only players who stay in one place are marked. */
  onlyAtRest: optional(bool, false),
});
