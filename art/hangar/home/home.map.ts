import { tutorialFinger } from "../../gui/finger.skeleton.ts";
import {
  act,
  animation,
  bar,
  button,
  figure,
  image,
  menu,
  type Place,
  text,
  toggle,
} from "../../maps/mapWorkshop.ts";
import { oval } from "../../paint/shapes.ts";
import { stand } from "../backdrop.ts";
import { firstPlane } from "../cast/planes.skeleton.ts";
import { entrance } from "../entrance.ts";
import { backKey, hangarPicture, keyCaption, keyPictures } from "../guiPictures.ts";
import { letters } from "../letters.font.ts";
import { missions, openMissions, WEAK_GUNS } from "../missions/missions.ts";
import { countMedal, crateSign, cratesKey, flyKey, garageKey, shopKey } from "./homeKeys.ts";
import { MODES, type Mode, modePictures, recordPlace } from "./modePictures.ts";
import { experienceBar, nextPlace, PLACES, pilotPlate } from "./pilotPlate.ts";

const backdrop = hangarPicture("hangar", 0, (brush) => {
  stand(brush, 428, 548, 236);
  brush.soft(oval(446, 552, 190, 22), "#2a0f4a", 0.5, 10);
});
const finger = figure("tutorialFinger", tutorialFinger);
/** The plane that every player has. The game replaces it with the one that he has chosen. */
const plane = figure("plane", firstPlane);

const fly = button(...flyKey, [1000, 638], {
  name: "survivalOptionPanel_GUI_Button.001",
  hideCondition: "isFirstFlight",
  column: "modes",
  askUser: WEAK_GUNS,
  actions: [act("custom", "prepareFlight")],
});

/** The row of a mode. A press chooses the mode, and FLY plays the chosen one. */
function row(mode: Mode, y: number, isLocked: string | undefined, record: string) {
  const { on, off, locked } = modePictures(mode);
  const place = recordPlace(mode);
  const lock = image(locked, [1000, y, 1]);
  return [
    toggle(on, off, [1000, y], {
      name: `home.${mode.id}`,
      data: `isGameMode|${mode.id}`,
      restrictOff: true,
      leadsTo: fly,
      row: "modes",
      column: "modes",
      actionsOn: [act("custom", `gameMode|${mode.id}`)],
      ...(isLocked && {
        showLockCondition: isLocked,
        lockImage: lock,
        noClickMsg: `Fly to earn XP! This opens at Level ${mode.rank}.`,
      }),
    }),
    text("", letters, [1000 + place.x, y + place.y], {
      size: 0.44,
      align: "left",
      data: `playerInfo>${record}`,
      ...(isLocked && { hideCondition: isLocked }),
    }),
    ...(isLocked ? [lock] : []),
  ];
}

const PLATE = [428, 162] as const;
const onPlate = (dx: number, dy: number): Place => [PLATE[0] + dx, PLATE[1] + dy, 1];
const left = { align: "left" } as const;
/** The last rank has no next one, so this hides what belongs to it. */
const unlessLast = { hideCondition: "isHighestRank" } as const;

/** The pilot with his rank, and the gift that comes with the next one. */
const plate = [
  image(pilotPlate, PLATE),
  text("", letters, onPlate(PLACES.rank, 5), { size: 0.48, data: "playerInfo>currentRank" }),
  text("", letters, onPlate(PLACES.words, -PLACES.line), {
    ...left,
    size: 0.46,
    data: "playerInfo>currentRankName",
  }),
  image(nextPlace, onPlate(PLACES.next, 0), unlessLast),
  image(crateSign, onPlate(PLACES.next, -1), { ...unlessLast, size: 0.4, data: "playerInfo>nextRankGift" }),
  image(keyCaption("Next"), onPlate(PLACES.next, 50), unlessLast),
  bar(experienceBar, onPlate(PLACES.bar, 2), { data: "xp" }),
  text("", letters, onPlate(PLACES.words, PLACES.line), {
    ...left,
    size: 0.38,
    data: "playerInfo>experience",
  }),
];

/** The captions of the buttons along the top, which are too small for words. */
const captions = Object.entries({ Missions: 402, Crates: 499, Garage: 596, Shop: 693 }).map(([name, x]) =>
  image(keyCaption(name), [x, 90, 1]),
);

const modes = [
  row(MODES.mercenary, 146, undefined, "mercenaryBestWave"),
  row(MODES.saviour, 262, "isSurvivalUnlocked", "saviorBestWave"),
  row(MODES.timeAttack, 378, "isTimeTrialLocked", "timeTrialBestWave"),
  row(MODES.bossRush, 494, "isBossRushUnlocked", "bossRushBestWave"),
];
export const survivalOptionPanel = menu("maps/GUI/survivalOptionPanel/survivalOptionPanel", [
  image(backdrop, [0, 0, -10]),
  animation(plane, [428, 548, -9], { data: "playerSkin", animToSet: "heavyGunStand" }),
  modes,
  plate,
  openMissions,
  captions,
  button(...cratesKey, [499, 42], {
    name: "home.crates",
    column: "middle",
    actions: [act("changeView", "selectCrate")],
  }),
  image(countMedal, [537, 20, 1], { hideCondition: "isNoCrateAvailable" }),
  text("", letters, [536, 20, 2], {
    size: 0.32,
    data: "playerInfo>crates",
    hideCondition: "isNoCrateAvailable",
  }),
  button(...garageKey, [596, 42], {
    name: "home.garage",
    column: "middle",
    actions: [act("changeView", "character")],
  }),
  button(...shopKey, [693, 42], {
    name: "home.shop",
    column: "middle",
    actions: [act("changeView", "shop")],
  }),
  // Every player's first flight is the same, whichever mode is chosen.
  button(...keyPictures("firstFlight", "FIRST FLIGHT", 500, 100, { icon: "play", size: 48 }), [1000, 638], {
    hideCondition: "hasFlown",
    actions: [act("custom", "startPrologue")],
  }),
  animation(finger, [1200, 616, 3], { size: 0.26, animToSet: "click", hideCondition: "hasFlown" }),
  // After the first flight, a hand points once at the missions. It comes in between the energy and the rank, so that it
  // hides neither of them, nor the button's caption.
  animation(finger, [374, 60, 3], {
    size: 0.2,
    turn: 85,
    animToSet: "click",
    hideCondition: "knowsMissions|isLayerOpen",
  }),
  fly,
  entrance("survivalOptionPanel_Cinematic_Node.001", [[560, 0], ...modes], [[0, -260], plate]),
  backKey([act("custom", "leaveHangar")]),
  missions,
]);
