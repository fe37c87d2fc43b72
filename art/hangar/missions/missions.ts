/*
 * Lays out the board on which the player picks a flight: the story or the guests of a later area
 * on the left, three side missions beside it, and the keys for changing the area and for flying.
 * The list itself is fixed. Texts name what the game should fill in, such as
 * `missionInfo>1006|goal`, and conditions name when a thing is hidden, so variants lie on the same
 * place and the conditions choose between them. The spot on a mission's card leads to `fly`, so
 * that button must exist before the cards are built.
 */
import {
  act,
  button,
  image,
  levelArea,
  sideMissionSpot,
  type Things,
  text,
  toggle,
} from "../../maps/mapWorkshop.ts";
import { keyPictures, shutKey, wayPictures } from "../guiPictures.ts";
import { layer } from "../layer.ts";
import { letters } from "../letters.font.ts";
import { guestPictures } from "./guestPictures.ts";
import {
  card,
  cashSign,
  chosenFrame,
  fuelSign,
  goldSign,
  LINES,
  missionBoard,
  missionsKey,
  nextSeals,
  notice,
  openSeals,
  titleOf,
  weakGunSigns,
  wonSeal,
} from "./missionPictures.ts";

/**
 * Of the two sets of options, `on` goes to what can be pressed and `over` to the pictures and
 * texts.
 */
const { at, on, over, things } = layer("missions", missionBoard, [640, 398]);
const SMALL = { ...over, size: 0.42 } as const;

/** The number of the story's flight among all levels. */
const FIRST_FLIGHT = 1000;

/** The warning before a flight that is too hard for the player's guns. */
export const WEAK_GUNS = "Weak guns|Your weapon power is too low for this flight. It might be hard to win.";

/**
 * The texts and the seals ask for a mission by `mode`, but the frame of the chosen card compares
 * `id`, so both must fit the game. The cards stand 276 apart, as does the story at -414; with a
 * width of 252 that leaves gaps of 24.
 */
const MISSIONS = [
  { name: "holdOut", mode: 1006, id: "SURVIVE WAVE", brings: "cash", x: -138, rays: ["#7be0c8", "#2aa795"] },
  { name: "quick", mode: 1007, id: "TIME ATTACK", brings: "cash", x: 138, rays: ["#ffe08a", "#ff9a2f"] },
  { name: "duel", mode: 1005, id: "BOSS FIGHT", brings: "gold", x: 414, rays: ["#d8a8ff", "#8a3fe0"] },
] as const;

/**
 * The height of the cards' middle on the board. The values of LINES are added to it.
 */
const CARDS = 6;

/** The rewards of a mission, and the energy that it costs. */
const amounts = [
  { kind: "cash", sign: cashSign, dx: -100 },
  { kind: "gold", sign: goldSign, dx: -6 },
  { kind: "fuel", sign: fuelSign, dx: 70 },
] as const;

/** Shows which rounds of the mission are won, and which one comes next. */
const seals = (mode: number, x: number): Things =>
  openSeals.flatMap((seal, round) => {
    // Rounds count from 0 here, so the seals sit at x - 42, x and x + 42. The conditions count the
    // same way: the seal with the number 1 asks `isUnwon>1006 0`.
    const place = at(x + (round - 1) * 42, CARDS + LINES.seals, 2);
    // The open seal has no condition and lies under the other two, which cover it when they are
    // shown. `slice` gives a list with one picture or none, so there is no undefined to handle.
    return [
      image(seal, place, over),
      nextSeals
        .slice(round, round + 1)
        .map((next) => image(next, place, { ...over, hideCondition: `isOtherRound>${mode} ${round}` })),
      image(wonSeal, place, { ...over, hideCondition: `isUnwon>${mode} ${round}` }),
    ];
  });

/**
 * Hidden while no side mission is chosen. The text about the rounds has the same place and the
 * opposite condition, so the two take turns.
 */
const fly = button(...keyPictures("flyMission", "FLY!", 250, 72, { icon: "play" }), at(0, 224, 2), {
  ...on,
  name: "missions.fly",
  hideCondition: "noSideMission",
  askUser: WEAK_GUNS,
  actions: [act("custom", "startGame")],
});

/** Warnings beside FLY that the plane's weapons are too weak for the chosen mission. */
const weakness = (["low", "veryLow"] as const).map((level) =>
  image(weakGunSigns[level], at(-300, 224, 2), {
    ...over,
    data: `${level}Guns`,
    hideCondition: "noSideMission",
  }),
);

/**
 * Gold is listed only for a mission that brings it, so the duel shows three amounts and the others
 * show cash and energy, with the place between them left empty.
 */
const mission = ({ name, mode, id, x, rays, brings }: (typeof MISSIONS)[number]): Things => {
  // The kinds in `amounts` double as keys here, so renaming one changes what the game is asked
  // for.
  const info = (key: string) => `missionInfo>${mode}|${key}`;
  const y = CARDS + LINES.reward;
  return [
    image(card({ name: titleOf(mode), rays }), at(x, CARDS), over),
    image(chosenFrame, at(x, CARDS, 1), { ...over, hideCondition: `isOtherMode>${id}` }),
    sideMissionSpot(at(x, CARDS + LINES.icon, 1), { ...on, name, gameMode: mode, leadsTo: fly }),
    seals(mode, x),
    text("", letters, at(x, CARDS + LINES.goal, 1), { ...SMALL, data: info("goal") }),
    amounts
      .filter(({ kind }) => kind !== "gold" || brings === "gold")
      .flatMap(({ kind, sign, dx }) => [
        image(sign, at(x + dx, y, 1), { ...over, size: 0.86 }),
        text("", letters, at(x + dx + 19, y, 1), { ...over, size: 0.37, align: "left", data: info(kind) }),
      ]),
  ];
};

/**
 * The shut key of the board acts on this toggle, so the steps for closing are listed here alone.
 */
export const openMissions = toggle(...missionsKey, [402, 42], {
  name: "missions.open",
  blackLayer: true,
  opensLayer: "missions_board",
  column: "middle",
  actionsOn: [act("playCinematic", "missions_open"), act("custom", "noteMissions")],
  actionsOff: [act("playCinematic", "missions_close"), act("custom", "leaveMissions")],
});

const [back, forth] = wayPictures;
/**
 * The story's card and the notice for later areas share one place on the left, so these two
 * conditions must stay opposites. The guest pictures each test their own area instead, starting
 * with 2.
 */
const inFirstArea = { ...over, hideCondition: "isOtherArea>1" } as const;
const inOtherAreas = { ...over, hideCondition: "hideOnLevel1" } as const;

/** Everything that can be flown besides the modes: the story, and the side missions of one area after the other. */
export const missions: Things = [
  things,
  // The story takes place in the first area.
  image(card({ name: "THE STORY", rays: ["#8fd8ff", "#3a8ff0"] }), at(-414, CARDS), inFirstArea),
  levelArea(at(-414, CARDS + LINES.icon, 1), { ...on, ...inFirstArea, levelID: FIRST_FLIGHT }),
  text("First flight", letters, at(-414, CARDS + LINES.goal, 1), { ...SMALL, ...inFirstArea }),
  image(notice({ name: "ON THE WAY", rays: ["#8fd8ff", "#3a8ff0"] }), at(-414, CARDS), inOtherAreas),
  text("", letters, at(-414, CARDS + LINES.goal, 1), {
    ...SMALL,
    ...inOtherAreas,
    data: "missionInfo>guests",
  }),
  guestPictures.map((picture, index) =>
    image(picture, at(-414, CARDS + LINES.icon, 1), { ...over, hideCondition: `isOtherArea>${index + 2}` }),
  ),
  MISSIONS.map(mission),
  text("", letters, at(0, -211, 1), { ...over, size: 0.5, data: "missionInfo>area" }),
  text("", letters, at(-526, -211, 1), { ...SMALL, align: "left", data: "missionInfo>won" }),
  text("In this area", letters, at(500, -240, 1), { ...SMALL, align: "right" }),
  text("", letters, at(500, -206, 1), { ...over, size: 0.4, align: "right", data: "missionInfo>guestNews" }),
  button(back, back, at(-118, -211), {
    ...on,
    name: "missions.back",
    standIn: "missions.forth",
    isHammered: true,
    hideCondition: "hideOnLevel1",
    actions: [act("custom", "rightSwipe")],
  }),
  button(forth, forth, at(118, -211), {
    ...on,
    name: "missions.forth",
    standIn: "missions.back",
    isHammered: true,
    hideCondition: "hideOnLastLevel",
    actions: [act("custom", "leftSwipe")],
  }),
  fly,
  weakness,
  text("", letters, at(0, 224, 1), {
    ...SMALL,
    data: "missionInfo>rounds",
    hideCondition: "isSideMission",
  }),
  // This button comes last, because the focus begins on the first one.
  button(...shutKey, at(548, -258), {
    ...on,
    isBackKey: true,
    actions: [act("toggleButtons", openMissions)],
  }),
];
