// The words in which maps are written: flights, and the screens of the hangar. README.md shows the way in.
export * from "./words/beings.ts";
export * from "./words/camera.ts";
export * from "./words/decorations.ts";
export { map } from "./words/map.ts";
export {
  type Box,
  type Figure,
  figure,
  group,
  type Place,
  type Point,
  type Texture,
  type Thing,
  type Things,
  texture,
  tile,
} from "./words/Thing.ts";
