/*
 * Paints every picture that the actors of the tutorial scenes can wear, and collects them under
 * the names by which the actors ask for them. Things of the flight are posed from their own
 * skeletons or drawn with their own paint functions, so they look the same here as there. Controls
 * are drawn from the parts of the GUI. `satisfies` checks that each entry is a picture but keeps
 * the exact names, from which actors.ts derives its type `Wear`, so a misspelt name fails to
 * compile.
 */
import { posed } from "../../cast/posed.ts";
import { tutorialFinger } from "../../gui/finger.skeleton.ts";
import { arrow, cap, letters } from "../../gui/keyCap.ts";
import { labelled } from "../../gui/keys.ts";
import { piece } from "../../gui/piece.ts";
import { GOODS } from "../../hangar/goods/goods.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { hexCoin } from "../../paint/hexCoin.ts";
import { rimmed } from "../../paint/panels.ts";
import { inked, part } from "../../paint/parts.ts";
import { sprite } from "../../paint/picture.ts";
import { oval, path } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import type { Picture, SkeletonThing } from "../../workshop.ts";
import { light } from "../effects/light.ts";
import { BOOSTERS } from "../hud/icons.ts";
import { canyon } from "../lands/canyon.ts";
import { farm } from "../lands/farm.ts";
import { type Land, paintLand, TILE } from "../lands/Land.ts";
import { overcast } from "../lands/overhead.ts";
import { sea } from "../lands/sea.ts";
import { help } from "../machines/airStrike.skeleton.ts";
import { barrels } from "../machines/barrels.skeleton.ts";
import { switches } from "../machines/Switch.skeleton.ts";
import { skins } from "../planes/fleet/dustHopper.skeleton.ts";
import { ride } from "../rides/turtleTank.skeleton.ts";
import { dart, OURS, starShot } from "../shots/family.ts";
import { figure as beetle } from "../toys/beetle.skeleton.ts";
import { figure as drum } from "../toys/drum.skeleton.ts";

/** Paints at a low density, because the window of the scenes is small. */
const small = (width: number, height: number, draw: (brush: Brush) => void, density = 0.9) =>
  piece(width, height, draw, { density });

/** A thing of the flight. It is larger than there, because the window is small. */
const seen = (thing: SkeletonThing | undefined, animation: string, room: number, size = 1.5): Picture =>
  small(room * size, room * size, (brush) => {
    // The first entry of a list such as `skins` may be undefined as far as the types know. The
    // picture then stays empty but keeps its size. `room` is measured before scaling: the beetle's
    // 200 gives a picture of 300.
    if (thing) posed(brush, thing, 0, 0, size, animation, 0.2);
  });

/**
 * Anchored at the top left corner, because the `land` actors place a tile by that corner. A
 * centred anchor would shift the land by half a tile.
 */
const land = (look: Land) =>
  sprite({ ...TILE, anchor: [0, 0], density: 0.7, finish: null, untrimmed: true }, (brush) =>
    paintLand(brush, look),
  );

/** A key of the keyboard. It is a little larger than the fingertips that press it. */
const capOf = (width: number, draw: (brush: Brush) => (x: number, y: number) => void) =>
  small(width * 1.7 + 40, 140, (brush) =>
    brush.at(0, -4, 0, 1.7, () => cap(brush, 0, 0, width, draw(brush))),
  );
/**
 * The picture grows with the cap: 54 gives about 132 pixels, and the 110 of the space bar gives
 * 227.
 */
const letter = (name: string, width = 54) => capOf(width, (brush) => letters(brush, name, 30));
/**
 * The turn is in radians, and here a positive one points up: `capUp` passes a quarter turn and
 * `capDown` the negative one. The `turn` of the arrow keys in actors.ts is in degrees and follows
 * another rule.
 */
const wayCap = (turn: number) => capOf(54, (brush) => arrow(brush, turn));

const key = (draw: (brush: Brush) => void, size: number) =>
  small(170, 180, (brush) =>
    labelled(brush, "", 0, 0, 116, 116, {
      kind: "go",
      // `labelled` hands over the place for the icon, so the icon needs no position of its own.
      over: (x, y) => inked(brush, x, y, size, draw, { look: { contour: 2 } }),
    }),
  );

/**
 * One picture under two names. The name `fingerRing` belongs to the controls, which are shown only
 * to players who use them, while `ring` marks things in the flight, such as the barrel, and must
 * not carry that prefix.
 */
const ring = small(160, 160, (brush) => {
  brush.line(oval(0, 0, 60), "#ffe45a", 12, 0.6, 3);
  brush.line(oval(0, 0, 60), "#ffffff", 6);
});

/**
 * The pictures of the little scenes, in pixels of the flight. The game shows only the controls that the player uses:
 * "finger..." for a screen or a mouse, "cap..." and "key..." for a keyboard, "stick..." for a pad.
 */
export const wardrobe = {
  ...light,
  sea: land(sea),
  farm: land(farm),
  canyon: land(canyon),
  cloud: small(700, 400, (brush) => overcast(brush, 0, 0, 560, 3), 0.6),
  plane: seen(skins[0], "idle", 260),
  beetle: seen(beetle, "default", 200),
  drum: seen(drum, "default", 220),
  drone: small(120, 100, (brush) => brush.at(0, 0, 0, 0.85, () => BOOSTERS.drone(brush))),
  pelican: seen(help, "idle", 420, 1),
  tank: seen(ride, "T4_stand", 300),
  emptyTank: seen(ride, "T4_playerRide", 300),
  barrel: seen(barrels[0], "idle", 160),
  switchOff: seen(switches, "off", 140),
  switchOn: seen(switches, "on", 140),
  bomb: small(120, 110, (brush) => inked(brush, 0, 0, 0.8, GOODS.airstrike.draw, { shadow: 0 })),
  dart: small(30, 70, (brush) => brush.at(0, 0, Math.PI / 2, 1, () => dart(brush))),
  star: small(50, 50, (brush) => starShot(brush, 15, OURS)),
  coin: small(80, 80, (brush) => inked(brush, 0, 0, 1, (own) => hexCoin(own, 24), { shadow: 0.4 })),
  airStrikeKey: key(BOOSTERS.airStrike, 0.76),
  droneKey: key(BOOSTERS.drone, 0.76),
  gunKey: key(GOODS.laserGun.draw, 0.8),
  nextGunKey: key(GOODS.wideGun.draw, 0.8),
  keyFree: small(120, 130, (brush) => labelled(brush, "", 0, 0, 86, 86, { kind: "choose" })),
  keyHeld: small(120, 130, (brush) => labelled(brush, "", 0, 0, 86, 86, { kind: "pay", pressed: 1 })),
  keyArrow: small(70, 70, (brush) => sign(brush, "arrow", 0, 0, 50, { turn: Math.PI / 2 })),
  stickWell: small(210, 210, (brush) => {
    // The radius of 88 leaves room for the knob: it leans by at most 34 and has a radius of 48, so
    // it reaches 82.
    part(brush, oval(0, 0, 88), "#fff3da", 12, { line: 4 });
    brush.soft(oval(0, 0, 62), "#2b1a5e");
  }),
  stickKnob: small(130, 130, (brush) => {
    part(brush, oval(0, 0, 48), "#4a3f6e", 10, { line: 4 });
    // The top lies 3 units higher than the base, which makes the knob look raised.
    part(brush, oval(0, -3, 30), "#8f83c8", 8, { line: 3 });
  }),
  cap4: letter("4"),
  cap6: letter("6"),
  capZ: letter("Z"),
  capSpace: letter("SPACE", 110),
  capUp: wayCap(Math.PI / 2),
  capDown: wayCap(-Math.PI / 2),
  pointer: small(130, 150, (brush) => {
    // The tip is 58 below the middle. The `pointer` actor keeps the middle 130 to 156 above its
    // target, so the tip hops between 72 and 98 above it.
    const shape = path("M-20 -62H20V-4H50L0 58L-50 -4H-20Z");
    rimmed(brush, shape, 6, "#ffffff", 4);
    // It has no outline of its own, since the rim painted before it already surrounds the shape.
    brush.form(shape, { fill: downwards(shape, "#ffe45a", "#ff9a1f"), base: "#ffb21f", depth: 12, line: 0 });
  }),
  drop: small(40, 40, (brush) => {
    brush.line(oval(0, 0, 9), "#2b1a5e", 6);
    // Covers the inner half of the dark line, so 3 units of it remain as an edge and the drop has
    // a radius of 12.
    brush.soft(oval(0, 0, 9), "#ffe45a");
  }),
  finger: small(240, 340, (brush) => posed(brush, tutorialFinger, -20, -40, 0.5, "click", 0.4)),
  ring,
  fingerRing: ring,
} satisfies Record<string, Picture>;
