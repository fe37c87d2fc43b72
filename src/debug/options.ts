import { savedFlag } from "../platform/files/SavedValue.ts";

export const TOP_LEVEL = "Top Level Debug (9)";
export const BITMAPS = "Bitmap debug";

/** The names of all switches. They are read at the next start, in this order. Some don't switch anything yet. */
export const optionNames = [
  "Free Scroller",
  "Gestures",
  "Logger",
  "Relation Viewer (P)",
  "Ruler",
  "Display All Attributes",
  "Display Performance Attributes",
  "Display Gameplay Attributes",
  "Screen Recorder",
  "Collisions And Paths (C)",
  "Show Grid (G)",
  "Speed Controller",
  TOP_LEVEL,
  "Decoration Transparent",
  "Infinite HP",
  "Infinite Lives",
  BITMAPS,
  "Entity names",
  "Infinite Jumps",
  "Hide GameObjects",
  "Show Entity Properties",
  "FPS",
  "Infinite Ammo",
  "Sounds",
  "Spawn Points",
  "High Damage",
  "Keyboard",
] as const;

/** These switches are off at every start, whatever they were when the page was closed. */
export const UNSAVED_OPTIONS = [
  "Display Cinematic Attributes",
  "Entity Selector",
  "Entity Editor",
  "Decorator",
] as const;

const findSaved = (name: string) => savedFlag(`debug_${name}`);

export function readSavedOption(name: string): boolean {
  return findSaved(name).value;
}

export function saveOption(name: string, isOn: boolean): void {
  findSaved(name).value = isOn;
}
