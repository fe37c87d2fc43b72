/*
 * Builds the marker of a level: a plane, a boss or a lock, with rays behind it when the level is
 * next and a seal when it is won. The pictures are painted once as sprites and put into slots that
 * share the bone `figure`, apart from the glow and the seal. `rest` makes the looping animations
 * out of a look and a state, and spells out in each pose which of these pictures show and which
 * are hidden. `popUp` is an overlay that only scales the figure, so it names no pictures.
 */
import { motherHen } from "../../flight/toyPictures.ts";
import { doneSeal, lockBadge } from "../../gui/badges.ts";
import type { Fill } from "../../paint/Brush.ts";
import { along, TURN } from "../../paint/maths.ts";
import { inked } from "../../paint/parts.ts";
import { sprite } from "../../paint/picture.ts";
import { oval, path } from "../../paint/shapes.ts";
import { type Animation, skeleton } from "../../workshop.ts";
import { winged } from "../cast/winged.ts";

const SIZE = { width: 260, height: 240, density: 2, finish: null } as const;

const plane = sprite(SIZE, (brush) =>
  inked(brush, -4, 60, 0.54, (own) => winged(own, "wimbrel", { yaw: 0.2, blades: 0.5 }), { reach: 270 }),
);
const boss = sprite(SIZE, (brush) => inked(brush, 4, 84, 0.62, (own) => motherHen(own), { reach: 260 }));
const lock = sprite(SIZE, (brush) => lockBadge(brush, 0, 0, 1.3));
const glow = sprite(SIZE, (brush) => {
  // The glow turns, and mustn't leave the window of the card at any angle.
  const reach = 88;
  // The fill is centred on the point about which the rays turn, so the disc and the rays can share
  // it. It is clear at `reach`, which leaves the disc without a hard edge.
  const fading: Fill = {
    radial: [0, 0, 20, 0, 0, reach],
    stops: ["rgba(255,240,150,.9)", "rgba(255,240,150,0)"],
  };
  brush.soft(oval(0, 0, reach), fading);
  // The outer corners of a ray lie about 88.7 from the middle, a little beyond `reach`. Half the
  // window's height of 186 is 93, so there is little room for longer or wider rays.
  for (const turn of along(6, (t) => t * TURN, true))
    brush.at(0, 0, turn, 1, () => brush.soft(path(`M-11 ${-reach}H11L0 0Z`), fading));
});

const seal = sprite({ ...SIZE, width: 90, height: 90 }, (brush) => doneSeal(brush, 0, 0, 0.7));

type Look = "plane" | "boss" | "lock";
/**
 * These names serve as slot names and as picture names in `rest`, so they must match the slots of
 * the skeleton.
 */
const LOOKS: readonly Look[] = ["plane", "boss", "lock"];

/**
 * A closed level gets neither rays nor a seal.
 */
type State = "next" | "won" | "closed";

/** The animation of a waiting level. The next level has moving rays, and one that was won has a seal. */
const rest = (shown: Look, state: State): Animation => {
  const isNext = state === "next";
  // The glow turns twenty times as far as the figure: while the figure rocks from -2 to 2, the
  // rays swing from -40 to 40.
  const pose = (rotate: number, scale: number) => ({
    bones: { figure: { rotate, scale }, glow: { rotate: rotate * 20 } },
    slots: {
      ...Object.fromEntries(LOOKS.map((name) => [name, { show: name === shown ? name : null }])),
      glow: { show: isNext ? "glow" : null },
      seal: { show: state === "won" ? "seal" : null },
    },
  });
  // The last pose repeats the first, so the loop closes without a jump.
  return {
    loop: true,
    poses: [
      [0, pose(-2, 1)],
      [1, pose(2, isNext ? 1.05 : 1)],
      [2, pose(-2, 1)],
    ],
  };
};

/** The marker of a level on a map of the menus. */
export const levelMarker = skeleton("Images/GUI/viewLevelSelect", {
  bones: { glow: {}, figure: {}, seal: { x: 82, y: 66 } },
  slots: [
    { name: "glow", picture: glow, hidden: true },
    { name: "plane", bone: "figure", picture: plane },
    { name: "boss", bone: "figure", picture: boss, hidden: true },
    { name: "lock", bone: "figure", picture: lock, hidden: true },
    { name: "seal", picture: seal, hidden: true },
    { name: "boundingbox", bone: "root", box: [-112, -94, 112, 94] },
  ],
  animations: {
    levelOpened1: rest("plane", "next"),
    levelOpened: rest("plane", "won"),
    levelRunningWeel: rest("plane", "won"),
    lockIcon: rest("lock", "closed"),
    bossOpened: rest("boss", "next"),
    bossRunningWeel: rest("boss", "won"),
    bossLockIcon: rest("lock", "closed"),
    popUp: {
      overlay: true,
      bones: {
        figure: {
          scale: [
            [0, 1, 1],
            [0.1, 0.86, 0.86, "out"],
            [0.3, 1.16, 1.16, "overshoot"],
            [0.4, 1, 1],
          ],
        },
      },
    },
  },
  needs: {
    animations: [
      "levelOpened1",
      "levelOpened",
      "lockIcon",
      "popUp",
      "bossOpened",
      "bossLockIcon",
      "bossRunningWeel",
    ],
    boxes: ["boundingbox"],
  },
});
