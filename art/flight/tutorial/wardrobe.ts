import { posed } from "../../cast/posed.ts";
import { inked } from "../../hangar/craft.ts";
import { tutorialFinger } from "../../hangar/finger.skeleton.ts";
import { GOODS } from "../../hangar/goods.ts";
import { labelled } from "../../hangar/kit/keys.ts";
import type { Brush } from "../../paint/Brush.ts";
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
import { hexCoin } from "../pickups/hexCoin.ts";
import { skins } from "../planes/fleet/dustHopper.skeleton.ts";
import { ride } from "../rides/turtleTank.skeleton.ts";
import { dart, OURS, starShot } from "../shots/family.ts";
import { figure as beetle } from "../toys/beetle.skeleton.ts";
import { figure as drum } from "../toys/drum.skeleton.ts";

const piece = (width: number, height: number, draw: (brush: Brush) => void, density = 0.9) =>
  sprite({ width, height, density, finish: null }, draw);

/** A thing of the flight, somewhat larger than there: the window is small. */
const seen = (thing: SkeletonThing | undefined, animation: string, room: number, size = 1.5): Picture =>
  piece(room * size, room * size, (brush) => {
    if (thing) posed(brush, thing, 0, 0, size, animation, 0.2);
  });

const land = (look: Land) =>
  sprite({ ...TILE, anchor: [0, 0], density: 0.7, finish: null, untrimmed: true }, (brush) =>
    paintLand(brush, look),
  );

const key = (draw: (brush: Brush) => void, size: number) =>
  piece(170, 180, (brush) =>
    labelled(brush, "", 0, 0, 116, 116, {
      kind: "go",
      over: (x, y) => inked(brush, x, y, size, draw, { look: { contour: 2 } }),
    }),
  );

/** What the little scenes show, in pixels of the flight. */
export const wardrobe = {
  ...light,
  sea: land(sea),
  farm: land(farm),
  canyon: land(canyon),
  cloud: piece(700, 400, (brush) => overcast(brush, 0, 0, 560, 3), 0.6),
  plane: seen(skins[0], "idle", 260),
  beetle: seen(beetle, "default", 200),
  drum: seen(drum, "default", 220),
  drone: piece(90, 90, (brush) => brush.at(0, 0, 0, 1.5, () => BOOSTERS.drone(brush))),
  pelican: seen(help, "idle", 420, 1),
  tank: seen(ride, "T4_stand", 300),
  emptyTank: seen(ride, "T4_playerRide", 300),
  barrel: seen(barrels[0], "idle", 160),
  switchOff: seen(switches, "off", 140),
  switchOn: seen(switches, "on", 140),
  bomb: piece(90, 90, (brush) => inked(brush, 0, 0, 0.8, GOODS.airstrike.draw, { shadow: 0 })),
  dart: piece(30, 70, (brush) => dart(brush)),
  star: piece(50, 50, (brush) => starShot(brush, 15, OURS)),
  coin: piece(80, 80, (brush) => inked(brush, 0, 0, 1, (own) => hexCoin(own, 24), { shadow: 0.4 })),
  airStrikeKey: key(BOOSTERS.airStrike, 1),
  droneKey: key(BOOSTERS.drone, 1),
  gunKey: key(GOODS.wideGun.draw, 0.8),
  keyFree: piece(120, 130, (brush) => labelled(brush, "", 0, 0, 86, 86, { kind: "choose" })),
  keyHeld: piece(120, 130, (brush) => labelled(brush, "", 0, 0, 86, 86, { kind: "pay", pressed: 1 })),
  arrow: piece(70, 70, (brush) => sign(brush, "arrow", 0, 0, 50, { turn: Math.PI / 2 })),
  finger: piece(240, 260, (brush) => posed(brush, tutorialFinger, -20, -40, 0.5, "click", 0.4)),
  ring: piece(160, 160, (brush) => {
    brush.line(oval(0, 0, 60), "#ffe45a", 12, 0.6, 3);
    brush.line(oval(0, 0, 60), "#ffffff", 6);
  }),
  trace: piece(300, 40, (brush) => brush.line(path("M-130 0H130"), "#ffffff", 12, 0.7, 3)),
} satisfies Record<string, Picture>;
