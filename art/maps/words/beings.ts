import { type Box, type Figure, type Looks, type Place, type Settings, type Thing, thing } from "./Thing.ts";

type PlayerSettings = {
  readonly playerType?: "air" | "land" | "swim";
};

const BODY: Box = [-60, -60, 60, 60];

/** Where the player begins. */
export const player = (place: Place, settings: Looks & PlayerSettings = {}): Thing =>
  thing({ type: "GAMEOBJECT", kind: "player", place, box: BODY, settings: { playerType: "air" } }, settings);

/** An enemy whose figure, settings and events say what it does. */
export const enemy = (look: Figure, place: Place, settings: Looks & Settings = {}): Thing =>
  thing({ type: "GAMEOBJECT", kind: "enemyCustomAnim", place, figure: look, box: BODY }, settings);
