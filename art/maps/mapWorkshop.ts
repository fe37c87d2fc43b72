// The words for writing maps: flights, and the screens of the hangar. Begin with README.md.
export { figure, font, texture, tile } from "./words/assets.ts";
export * from "./words/beings.ts";
export * from "./words/buttons.ts";
export * from "./words/camera.ts";
export { actor, cinematic } from "./words/cinematic.ts";
export * from "./words/ground.ts";
export * from "./words/land.ts";
export * from "./words/machines.ts";
export { map, maps, menu, menuPart } from "./words/map.ts";
export * from "./words/missions.ts";
export { records } from "./words/records.ts";
export * from "./words/scenery.ts";
export * from "./words/sound.ts";
export {
  type Box,
  group,
  type Place,
  type Point,
  type SettingsOf,
  type Thing,
  type Things,
} from "./words/Thing.ts";
export * from "./words/trigger.ts";
export * from "./words/waves.ts";
export * from "./words/weapons.ts";
