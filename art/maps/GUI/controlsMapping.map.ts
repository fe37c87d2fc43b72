/*
 * Lays out the screen where keys are looked up and changed, with the volumes and the window switch
 * beside them. The tabs choose the device, and the value mappingTypeController then decides what a
 * pad may not do: its rows are locked and the booster row is hidden. The rows come from DEEDS and
 * fill a grid, and the booster row takes the next free place in it. Default, cancel and accept
 * only send actions.
 */
import { behind } from "../../hangar/backdrop.ts";
import {
  boosterRow,
  controlsBoard,
  DEEDS,
  musicBar,
  rowPictures,
  soundBar,
  tabPictures,
} from "../../hangar/controlsPictures.ts";
import { letters } from "../../hangar/gui.font.ts";
import { backKey, keyPictures, switchPictures } from "../../hangar/guiPictures.ts";
import { sprite } from "../../paint/picture.ts";
import { act, bar, button, image, menu, text, texture, toggle } from "../mapWorkshop.ts";

/**
 * Taken apart because the window switch below needs the two pictures the other way round.
 */
const [switchOn, switchOff] = switchPictures;
const screen = { width: 1280, height: 720, anchor: [0, 0], finish: null } as const;
const backdrop = texture(
  "hangar",
  sprite(screen, (brush) => behind(brush, 0.5)),
);
const board = texture("controls", sprite(screen, controlsBoard));

/**
 * Device, label, the value that marks the tab as chosen, x and width.
 */
const tabs = [
  ["keyboard", "KEYBOARD", "mappingTypeKeyboard", 248, 250],
  ["controller", "PAD", "mappingTypeController", 478, 190],
] as const;

/**
 * Only the second picture is needed, because touch is a plain button here and looks the same
 * pressed or not.
 */
const [, touchTab] = tabPictures("touch", "TOUCH", 160);

const small = { kind: "choose", size: 38 } as const;
const less = keyPictures("less", "-", 46, 46, small);
const more = keyPictures("more", "+", 46, 46, small);
/**
 * The names also build the actions and the data: "Sound" gives decSoundMultiplier,
 * incSoundMultiplier and soundMultiplier. Their capital letters therefore matter.
 */
const volumes = [
  ["Sound", soundBar, 426],
  ["Music", musicBar, 480],
] as const;

const LINES = 5;
const placeOf = (index: number) =>
  [252 + Math.floor(index / LINES) * 344, 205 + (index % LINES) * 77] as const;
/**
 * For the texts in the rows. Inside tabs.map the same name means the label of a tab.
 */
const words = { size: 0.42, align: "right" } as const;

/** A row waits for the next key when it is chosen. Pads are only shown. */
const row = (deed: (typeof DEEDS)[number], index: number) => {
  const [x, y] = placeOf(index);
  // Both texts lie on the same spot; the toggle gets one for on and one for off, so that they take
  // turns.
  const keys = text("", letters, [x + 152, y, 1], words);
  const waiting = text("Press Any Key", letters, [x + 152, y, 1], words);
  // The texts are listed beside the toggle as well, because they are things of the menu in their
  // own right.
  return [
    toggle(...rowPictures(deed), [x, y], {
      data: deed.action,
      actionsOn: [act("mappingButton")],
      onText: waiting,
      offText: keys,
      showLockCondition: "mappingTypeController",
      noClickMsg: "The buttons of a pad stay as they are. Keys can be changed.",
    }),
    keys,
    waiting,
  ];
};

/**
 * The index after the last deed. With nine deeds it would be the last line of the second column,
 * at 596, 513.
 */
const [boosterX, boosterY] = placeOf(DEEDS.length);

/**
 * Higher numbers lie in front: the tabs at -5 are over the backdrop at -10 but behind the board at
 * -4, which covers them where they overlap.
 */
export const controlsMapping = menu("maps/GUI/controlsMapping/controlsMapping", [
  image(backdrop, [0, 0, -10]),
  image(board, [0, 0, -4]),
  tabs.map(([device, words, data, x, width]) =>
    toggle(...tabPictures(device, words, width), [x, 126, -5], {
      data,
      restrictOff: true,
      actionsOn: [act("setCurrentControlMapping", device)],
    }),
  ),
  button(touchTab, touchTab, [662, 126, -5], { actions: [act("custom", "chooseTouchControls")] }),
  DEEDS.map(row),
  image(boosterRow, [boosterX, boosterY], { hideCondition: "mappingTypeController" }),
  text("4 to 9", letters, [boosterX + 152, boosterY, 1], {
    ...words,
    hideCondition: "mappingTypeController",
  }),
  volumes.map(([name, pictures, y]) => [
    button(...less, [868, y], {
      actions: [act("custom", `dec${name}Multiplier`)],
    }),
    bar(pictures, [1022, y], { data: `${name.toLowerCase()}Multiplier` }),
    button(...more, [1176, y], {
      actions: [act("custom", `inc${name}Multiplier`)],
    }),
  ]),
  // Its condition says the opposite of the words beside it.
  toggle(switchOff, switchOn, [1140, 537], {
    data: "windowedMode",
    updateCheck: true,
    actionsOn: [act("custom", "windowedModeOn")],
    actionsOff: [act("custom", "windowedModeOff")],
  }),
  button(...keyPictures("default", "DEFAULT", 240, 76, { kind: "other", icon: "again" }), [420, 650], {
    actions: [act("custom", "controlsToDefault")],
  }),
  button(...keyPictures("cancel", "CANCEL", 240, 76, { kind: "leave" }), [800, 650], {
    actions: [act("custom", "controlScreenCancel")],
  }),
  button(...keyPictures("accept", "ACCEPT", 240, 76, { kind: "go", icon: "tick" }), [1070, 650], {
    name: "controlsMapping_accept",
    actions: [act("custom", "controlScreenAccept")],
  }),
  backKey([act("changeView", "lastView")]),
]);
