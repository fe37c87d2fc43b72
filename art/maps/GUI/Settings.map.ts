/*
 * Lays out the settings drawer and the two cinematics that move it. Everything is placed where it
 * hangs when closed, above the screen. Only the board and the veil are moved, and the switches and
 * keys ride along as children of the board. The cog in TopPanel.map.ts plays Settings_open and
 * Settings_close by name, so these names must stay the same in both files.
 */
import { keyPictures, switchPictures } from "../../hangar/guiPictures.ts";
import { dimmer, drawer, ROW_HEIGHTS } from "../../hangar/settingsPictures.ts";
import { act, actor, button, cinematic, image, menuPart, type Place, toggle } from "../mapWorkshop.ts";

/** Where the drawer hangs while it is open; closed, it is above the screen. */
const OPEN = 366;
const AWAY = -800;
/** Over everything but the cog. */
const OVER = 12;

/**
 * Counts from the middle of the closed drawer. The help key at (92, 118) lies at 1146, -682, and
 * at a height of 484 once the drawer is open.
 */
const at = (x: number, y: number): Place => [1054 + x, AWAY + y, OVER + 1];

// A tap on the drawer itself is no tap beside it.
const board = button(drawer, drawer, at(0, 0), { name: "Settings_drawer", blackLayer: true });
/**
 * A part without this parent would stay above the screen when the drawer comes down.
 */
const common = { parent: board, blackLayer: true } as const;
/**
 * Starts clear and away from the screen; the cinematics bring it in and tint it.
 */
const veil = image(dimmer, [640, AWAY, OVER], { size: [90, 60], tintColor: [1, 1, 1, 0] });

/**
 * Each row names the value that is shown, then the actions for on and off. The order matches
 * ROW_HEIGHTS.
 */
const SWITCHES = [
  ["soundStatus", "soundOn", "soundOff"],
  ["musicStatus", "musicOn", "musicOff"],
  ["vibrationStatus", "vibrationOn", "vibrationOff"],
] as const;

const leave = (name: string) => [act("changeView", name)];
/**
 * Both cinematics share these first two arguments.
 */
const scene = [
  [640, 360],
  [-640, -360, 640, 360],
] as const;
/**
 * 366 - (-800) = 1166. Moves are offsets from the closed place, so opening ends and closing starts
 * at this same value; otherwise the drawer would jump.
 */
const way = OPEN - AWAY;

/** Slides down below the cog, over any screen of the hangar. */
export const settings = menuPart("maps/GUI/Settings/Settings", [
  veil,
  board,
  SWITCHES.map(([data, on, off], row) =>
    toggle(...switchPictures, at(116, ROW_HEIGHTS[row] ?? 0), {
      ...common,
      data,
      updateCheck: true,
      actionsOn: [act("custom", on)],
      actionsOff: [act("custom", off)],
    }),
  ),
  button(...keyPictures("controls", "CONTROLS", 350, 64, { kind: "choose" }), at(0, 40), {
    ...common,
    actions: [act("custom", "setControlSelectScreen")],
  }),
  button(...keyPictures("credits", "CREDITS", 166, 60, { kind: "other", size: 28 }), at(-92, 118), {
    ...common,
    actions: leave("credits"),
  }),
  button(...keyPictures("help", "HELP", 166, 60, { kind: "other", size: 28 }), at(92, 118), {
    ...common,
    actions: leave("help"),
  }),
  button(...keyPictures("menu", "MAIN MENU", 350, 64, { kind: "leave", icon: "home" }), at(0, 198), {
    ...common,
    actions: leave("menu"),
  }),
  cinematic(
    ...scene,
    [
      actor(board, {
        move: [
          [0, [0, 0]],
          [0.3, [0, way], "overshoot"],
        ],
      }),
      actor(veil, {
        move: [[0, [0, way]]],
        tint: [
          [0, [1, 1, 1, 0]],
          [0.2, [1, 1, 1, 0.62]],
        ],
      }),
    ],
    { name: "Settings_open" },
  ),
  cinematic(
    ...scene,
    [
      actor(board, {
        move: [
          [0, [0, way]],
          [0.2, [0, 0], "in"],
        ],
      }),
      actor(veil, {
        move: [
          [0, [0, way], "step"],
          [0.2, [0, 0], "step"],
        ],
        tint: [
          [0, [1, 1, 1, 0.62]],
          [0.2, [1, 1, 1, 0]],
        ],
      }),
    ],
    { name: "Settings_close" },
  ),
]);
