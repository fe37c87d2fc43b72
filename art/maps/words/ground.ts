import type { colliderSettings } from "../../../src/gamemanager/collisions/colliderRoles.ts";
import type { pathSettings } from "../../../src/gamemanager/map/PathLine.ts";
import { cornersOf, outlineLines } from "./shapes.ts";
import type { Box, Finished, Place, Point, SettingsOf, Thing } from "./Thing.ts";
import { thing } from "./Thing.ts";

type ColliderSettings = Omit<SettingsOf<typeof colliderSettings>, "belongsTo"> & {
  readonly name?: string;
  readonly belongsTo?: Thing | ((finished: Finished) => string);
  /** What it does to those who touch it. */
  readonly role?: "death" | "hurt" | "hurtNoCollision" | "boss" | "fish" | "deathShock" | "hurtShock";
};

/** Solid ground, a wall or a danger. Make it 100 thick, or fast shots fly through. */
export const collider = (
  place: Place,
  corners: Box | readonly Point[],
  { role, ...settings }: ColliderSettings = {},
): Thing =>
  thing({ type: "COLLIDER", kind: roleWord(role), place, ...outlineLines(cornersOf(corners)) }, settings);

const roleWord = (role = "poly") =>
  role.endsWith("Shock") ? `shock.${role.slice(0, -5)}Collider` : `${role}Collider`;

/** While the player is within, its owner lets the eye pass. */
export const seeThrough = (owner: Thing, place: Place, corners: Box | readonly Point[]): Thing =>
  thing(
    { type: "COLLIDER", kind: "decoOverlapPlayerCollider", place, ...outlineLines(cornersOf(corners)) },
    { belongsTo: owner },
  );

type PathSettings = SettingsOf<typeof pathSettings> & {
  readonly name?: string;
  /** Leads back to its first corner. */
  readonly isClosed?: boolean;
};

/** A way for those that it `belongsTo`, which say themselves how fast they go and what they do at its end. */
export const path = (
  place: Place,
  corners: readonly Point[],
  { isClosed = false, ...settings }: PathSettings,
): Thing => thing({ type: "PATH", kind: "path", place, ...outlineLines(corners, !isClosed) }, settings);
