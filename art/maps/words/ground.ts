import type { colliderSettings } from "../../../src/gamemanager/collisions/colliderRoles.ts";
import type { pathSettings } from "../../../src/gamemanager/map/PathLine.ts";
import { cornersOf, outlineLines } from "./shapes.ts";
import type { Box, Finished, Place, Point, SettingsOf, Thing } from "./Thing.ts";
import { thing } from "./Thing.ts";

type ColliderSettings = Omit<SettingsOf<typeof colliderSettings>, "belongsTo"> & {
  readonly name?: string;
  readonly belongsTo?: Thing | ((finished: Finished) => string);
  /** What the collider does to those who touch it. */
  readonly role?: "death" | "hurt" | "hurtNoCollision" | "boss" | "fish" | "deathShock" | "hurtShock";
};

/** Solid ground, a wall or a danger. Make it 100 thick, because fast shots fly through thinner ones. */
export const collider = (
  place: Place,
  corners: Box | readonly Point[],
  { role, ...settings }: ColliderSettings = {},
): Thing =>
  thing({ type: "COLLIDER", kind: roleWord(role), place, ...outlineLines(cornersOf(corners)) }, settings);

const roleWord = (role = "poly") =>
  role.endsWith("Shock") ? `shock.${role.slice(0, -5)}Collider` : `${role}Collider`;

/** Makes its owner transparent while the player is in this area. */
export const seeThrough = (owner: Thing, place: Place, corners: Box | readonly Point[]): Thing =>
  thing(
    { type: "COLLIDER", kind: "decoOverlapPlayerCollider", place, ...outlineLines(cornersOf(corners)) },
    { belongsTo: owner },
  );

type PathSettings = SettingsOf<typeof pathSettings> & {
  readonly name?: string;
  /** True if the path leads back to its first corner. */
  readonly isClosed?: boolean;
};

/** A path for the things that it `belongsTo`. Each of them has its own speed, and its own way to behave at the end. */
export const path = (
  place: Place,
  corners: readonly Point[],
  { isClosed = false, ...settings }: PathSettings,
): Thing => thing({ type: "PATH", kind: "path", place, ...outlineLines(corners, !isClosed) }, settings);
