/*
 * Lays out the drawer of settings: three switches, then keys that lead to the controls, to two
 * pages and out of the hangar. Places are given from the drawer's middle and pass through at,
 * while on holds the options that the switches and keys share.
 */
import { act, button, menuPart, toggle } from "../../maps/mapWorkshop.ts";
import { keyPictures, switchPictures } from "../guiPictures.ts";
import { layer } from "../layer.ts";
import { drawer, ROW_HEIGHTS } from "./settingsPictures.ts";

const { at, on, things } = layer("Settings", drawer, [1054, 366]);

/**
 * In the order of the painted rows, since the index picks the height: sound at -202, music at
 * -126, vibration at -50.
 */
const SWITCHES = [
  ["soundStatus", "soundOn", "soundOff"],
  ["musicStatus", "musicOn", "musicOff"],
  ["vibrationStatus", "vibrationOn", "vibrationOff"],
] as const;

/**
 * Made for two keys: the first goes to -91 and any later one to 91. Together they are 350 wide,
 * like the keys above and below, with 14 between them.
 */
const SMALL_KEYS = [
  ["HELP", "help"],
  ["CREDITS", "credits"],
] as const;

const leave = (name: string) => [act("changeView", name)];

/** The drawer with the settings. It slides down below the cog, over any screen of the hangar. */
export const settings = menuPart("maps/GUI/Settings/Settings", [
  things,
  SWITCHES.map(([data, turnOn, turnOff], row) =>
    toggle(...switchPictures, at(116, ROW_HEIGHTS[row] ?? 0), {
      ...on,
      row: data,
      data,
      updateCheck: true,
      actionsOn: [act("custom", turnOn)],
      actionsOff: [act("custom", turnOff)],
    }),
  ),
  button(...keyPictures("controls", "CONTROLS", 350, 64, { kind: "choose" }, [350, 78]), at(0, 40), {
    ...on,
    row: "controls",
    actions: [act("custom", "setControlSelectScreen")],
  }),
  SMALL_KEYS.map(([name, view], i) =>
    button(
      ...keyPictures(view, name, 168, 60, { kind: "other", size: 29 }, [172, 78]),
      at(i ? 91 : -91, 118),
      {
        ...on,
        row: "pages",
        actions: leave(view),
      },
    ),
  ),
  button(
    ...keyPictures("menu", "MAIN MENU", 350, 64, { kind: "leave", icon: "home" }, [350, 78]),
    at(0, 198),
    {
      ...on,
      row: "menu",
      actions: [act("custom", "leaveHangar")],
    },
  ),
]);
