/*
 * Lays out the screen where the player looks up and changes the controls, with one tab each for
 * keyboard, pad and touch. The tabs share the same space: an item that belongs to some of them
 * carries a hideCondition with the mapping types under which it disappears, and each tab has one
 * of these types as its data. Places for rows come from one grid, which the keys, the gestures and
 * the row of boosters use alike. Presses are described as named actions, and the volumes and the
 * full-screen switch are tied to data by name.
 */
import { tutorialFinger } from "../../gui/finger.skeleton.ts";
import { act, animation, bar, button, figure, image, menu, text, toggle } from "../../maps/mapWorkshop.ts";
import { backKey, hangarPicture, keyPictures, screenPicture, switchPictures } from "../guiPictures.ts";
import { letters } from "../letters.font.ts";
import {
  boosterRow,
  controlsBoard,
  DEEDS,
  fullScreenWords,
  GESTURES,
  keyboardPicture,
  musicBar,
  padPicture,
  phonePictures,
  rowPictures,
  soundBar,
  tabPictures,
} from "./controlsPictures.ts";

const [switchOn, switchOff] = switchPictures;
const backdrop = hangarPicture("hangar", 0.5);
/**
 * The signs beside the volume bars and the title are part of this picture, so they don't move
 * along when places in this menu change.
 */
const board = screenPicture("controls", controlsBoard);

/**
 * Device, words, data, middle and width. The device names the pictures and the toggle, and is also
 * what setCurrentControlMapping receives. The places are set by hand to fit the widths: the first
 * tab ends at 248 + 125 = 373 and the second begins at 478 - 95 = 383, so a wider tab needs its
 * neighbours moved.
 */
const tabs = [
  ["keyboard", "KEYBOARD", "mappingTypeKeyboard", 248, 250],
  ["controller", "PAD", "mappingTypeController", 478, 190],
  ["touch", "TOUCH", "mappingTypeTouch", 674, 184],
] as const;
/** Only the tab for touch screens shows these things. */
const forFingers = { hideCondition: "mappingTypeKeyboard|mappingTypeController" } as const;

const small = { kind: "choose", size: 44 } as const;
const less = keyPictures("less", "-", 56, 56, small, [82, 82]);
const more = keyPictures("more", "+", 56, 56, small, [82, 82]);
/**
 * Each name is built into others: "Sound" gives decSoundMultiplier, incSoundMultiplier and the
 * data soundMultiplier. The heights 382 and 464 are also those of the two signs painted on the
 * board, so both must change together.
 */
const volumes = [
  ["Sound", soundBar, 382],
  ["Music", musicBar, 464],
] as const;

const LINES = 5;
const placeOf = (index: number) =>
  [252 + Math.floor(index / LINES) * 344, 205 + (index % LINES) * 77] as const;
/**
 * With this alignment a text ends at its x. The rows are 332 wide, so x + 152 stops 14 before the
 * right edge, however long the name of a key is.
 */
const words = { size: 0.42, align: "right" } as const;

/**
 * A row that shows the keys for one action. Once chosen, it waits for a new key. The buttons of a pad can't be changed.
 */
const row = (deed: (typeof DEEDS)[number], index: number) => {
  const [x, y] = placeOf(index);
  // Both texts are handed to the toggle and also returned as items of the menu. They have to be
  // the same objects in both places, so each is made once here.
  const keys = text("", letters, [x + 152, y, 1], words);
  const waiting = text("Press Any Key", letters, [x + 152, y, 1], words);
  // A press names the same action whether the row is waiting or at rest.
  return [
    toggle(...rowPictures(deed), [x, y], {
      name: `controls.${deed.action}`,
      data: deed.action,
      hideCondition: "mappingTypeTouch",
      // The top of each column has a row of its own. Otherwise the left and right keys would lead there from the tabs.
      ...(index % LINES === 0 && { row: "first" }),
      actionsOn: [act("mappingButton")],
      actionsOff: [act("mappingButton")],
      onText: waiting,
      offText: keys,
      showLockCondition: "mappingTypeController",
      noClickMsg: "You can change the keys, but not the buttons of a pad.",
    }),
    keys,
    waiting,
  ];
};

const inBrowsersThatCan = { hideCondition: "cannotFillScreen" } as const;
/**
 * The boosters take the place after the last deed. With nine deeds that is [596, 513], the foot of
 * the second column; a tenth would push them to [940, 205], onto the picture of the keyboard or
 * pad.
 */
const [boosterX, boosterY] = placeOf(DEEDS.length);
/**
 * One condition that holds is enough to hide an item. The lists name the tabs to hide for, so a
 * further mapping type would have to be added to each of them.
 */
const forKeys = { hideCondition: "mappingTypeController|mappingTypeTouch" } as const;
const forPads = { hideCondition: "mappingTypeKeyboard|mappingTypeTouch" } as const;
/**
 * Keyboard and pad can share this place because their conditions never let both show on one tab.
 */
const IN_HAND = [1000, 248] as const;

/**
 * The third number of a place is its depth: the backdrop lies at -10, the tabs at -5, the board at
 * -4 and the texts at 1. Tabs in front of -4 would show their feet over the board.
 */
export const controlsMapping = menu("maps/GUI/controlsMapping/controlsMapping", [
  image(backdrop, [0, 0, -10]),
  image(board, [0, 0, -4]),
  tabs.map(([device, words, data, x, width]) =>
    toggle(...tabPictures(device, words, width), [x, 135, -5], {
      name: `controls.${device}`,
      data,
      row: "tabs",
      restrictOff: true,
      actionsOn: [act("setCurrentControlMapping", device)],
    }),
  ),
  DEEDS.map(row),
  image(boosterRow, [boosterX, boosterY], { hideCondition: "mappingTypeTouch" }),
  text("4 to 9", letters, [boosterX + 152, boosterY, 1], { ...words, ...forKeys }),
  ["D-pad,", "then View"].map((line, index) =>
    text(line, letters, [boosterX + 152, boosterY - 12 + index * 24, 1], {
      ...words,
      size: 0.34,
      ...forPads,
    }),
  ),
  GESTURES.map(([picture, gesture], index) => {
    // The five gestures fill just the first column. A sixth would land at [596, 205] and run into
    // the phone, whose picture begins at height 209.
    const [x, y] = placeOf(index);
    // Picture and text are hidden separately, so both need the condition.
    return [
      image(picture, [x, y], forFingers),
      text(gesture, letters, [x + 152, y, 1], { ...words, ...forFingers }),
    ];
  }),
  ([-1, 1] as const).map((side) =>
    button(...phonePictures(side === 1 ? "phoneRight" : "phoneLeft", side), [596, 359], {
      name: side === 1 ? "controls.right" : "controls.left",
      hideCondition: `${forFingers.hideCondition}|${side === 1 ? "keysAtLeft" : "keysAtRight"}`,
      actions: [act("custom", "chooseTouchControls")],
    }),
  ),
  image(keyboardPicture, IN_HAND, forKeys),
  image(padPicture, IN_HAND, forPads),
  // The figure's place is its fingertip.
  animation(figure("tappingFinger", tutorialFinger), [970, 186], {
    size: 0.36,
    animToSet: "click",
    ...forFingers,
  }),
  volumes.map(([name, pictures, y]) => [
    button(...less, [868, y], {
      isHammered: true,
      actions: [act("custom", `dec${name}Multiplier`)],
    }),
    bar(pictures, [1022, y], { data: `${name.toLowerCase()}Multiplier` }),
    button(...more, [1176, y], {
      isHammered: true,
      actions: [act("custom", `inc${name}Multiplier`)],
    }),
  ]),
  image(fullScreenWords, [896, 540], inBrowsersThatCan),
  // The switch is on while the game does NOT fill the screen, so its two pictures are swapped.
  toggle(switchOff, switchOn, [1140, 540], {
    ...inBrowsersThatCan,
    data: "windowedMode",
    updateCheck: true,
    actionsOn: [act("custom", "windowedModeOn")],
    actionsOff: [act("custom", "windowedModeOff")],
  }),
  button(...keyPictures("default", "DEFAULT", 240, 76, { kind: "other", icon: "again" }), [420, 650], {
    name: "controls.default",
    hideCondition: "mappingTypeTouch",
    actions: [act("custom", "controlsToDefault")],
  }),
  button(...keyPictures("cancel", "CANCEL", 240, 76, { kind: "leave" }), [800, 650], {
    name: "controls.cancel",
    actions: [act("custom", "controlScreenCancel")],
  }),
  button(...keyPictures("accept", "ACCEPT", 240, 76, { kind: "go", icon: "tick" }), [1070, 650], {
    name: "controls.accept",
    actions: [act("custom", "controlScreenAccept")],
  }),
  backKey([act("changeView", "lastView")]),
]);
