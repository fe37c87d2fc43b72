import { type Act, type Actor, Stage } from "../../effects/stage.ts";
import { onScreen } from "../../gui/screen.ts";
import { skeleton } from "../../workshop.ts";
import {
  arrowKeys,
  as,
  bang,
  button,
  flying,
  LENGTH,
  land,
  onLand,
  pointer,
  pressed,
  route,
  stick,
  target,
  touch,
  trail,
  until,
  volley,
} from "./actors.ts";
import { wardrobe } from "./wardrobe.ts";

/** The size of the panel's window, and the scale at which it shows the flight. */
const WINDOW = { width: 836, height: 484 } as const;
const SEEN = WINDOW.width / 1280;

/** The place of the button in a scene. It is above the line of text that explains it. */
const KEY = { x: -420, y: 168 } as const;
/** The place of a key of the keyboard, beside the button. */
const CAP = [KEY.x + 128, KEY.y + 6] as const;
const HOME = [0, 150] as const;

const scene = (...actors: readonly (Actor | readonly Actor[])[]): Act => ({
  length: LENGTH,
  loop: true,
  // The last frame is the same as the first one, so that the loop closes.
  actors: actors.flat().map(
    (actor): Actor =>
      (seconds) =>
        actor(seconds < LENGTH - 0.001 ? seconds : 0),
  ),
});
/**
 * Scenes that interrupt a flight run this many times as fast. The flight continues after their first run at the
 * earliest.
 */
const BRISK = 2;
const brisk = ({ length, actors, ...act }: Act): Act => ({
  ...act,
  length: length / BRISK,
  actors: actors.map((actor) => actor && ((seconds) => actor(seconds * BRISK))),
});
const plane = (way: Parameters<typeof flying>[0]) => as("plane", flying(way));
const hover = route([0, ...HOME], [LENGTH, ...HOME]);

/** The player calls an air strike, which clears the sky. */
const airStrike = scene(
  land("canyon"),
  target("drum", -220, -120, 2),
  target("beetle", 30, -190, 1.75),
  target("beetle", 260, -90, 1.5),
  [1.15, 1.4, 1.65].map((time, i) =>
    as("bomb", (seconds) => ({
      x: 260 - i * 235,
      y: -230 + i * -20 + (seconds - time) * 360,
      scale: 1.3 - (seconds - time),
      alpha: seconds > time && seconds < time + 0.36 ? 1 : 0,
    })),
  ),
  as("pelican", (seconds) => ({ ...route([0.7, 900, -230], [2.6, -900, -260])(seconds), rotate: -4 })),
  plane(hover),
  button("airStrikeKey", KEY.x, KEY.y, 0.6),
  pressed("cap4", ...CAP, 0.6),
  touch(() => KEY, 0.6),
);

/** The plane moves twice as far as the finger, or where the keys steer it. */
const finger = route([0.6, 260, 210], [1.5, 380, 60], [2.4, 180, 40], [3.2, 260, 210]);
const led = route([0.6, -120, 200], [1.5, 120, -100], [2.4, -280, -140], [3.2, -120, 200]);
const customControl = scene(
  land("sea"),
  [
    [130, -110, 1.55],
    [-80, -180, 1.95],
    [-290, -150, 2.4],
  ].map(([x = 0, y = 0, taken = 0]) =>
    as(
      "coin",
      until(taken, (seconds) => ({ x, y, scaleX: Math.cos(seconds * Math.PI) })),
    ),
  ),
  plane(led),
  arrowKeys(-410, 262, led),
  stick(-410, 200, led),
  touch(finger, 0.6, 2.6),
);

/** The player changes his gun, and the plane fires in another way. */
const switching = scene(
  land("farm"),
  target("beetle", 0, -200, 1),
  target("beetle", -210, -150, 2.6),
  target("beetle", 210, -150, 2.75),
  volley("dart", hover, { to: 1.3 }),
  volley("star", hover, { from: 1.7, turns: [-34, 0, 34] }),
  plane(hover),
  button("gunKey", KEY.x, KEY.y, 1.4, "nextGunKey"),
  pressed("capZ", ...CAP, 1.4),
  touch(() => KEY, 1.4),
);

/** The plane dives below something that is too high to be hit. */
const dive = route([0.8, 0, -60], [1.5, 0, 200], [2.8, 0, 200], [3.6, 0, -60]);
const skipping = scene(
  land("sea"),
  as("coin", until(1.5, onLand(0, 170, 1.4))),
  as("coin", until(1.9, onLand(0, 170, 1.85))),
  as("coin", until(2.35, onLand(0, 170, 2.3))),
  plane((seconds) => ({ ...dive(seconds), scale: 1 - 0.2 * Math.sin((Math.PI * seconds) / LENGTH) })),
  as("cloud", (seconds) => ({ ...route([0, -1100, -60], [LENGTH, 1100, -60])(seconds) })),
  trail(dive, 0.8, 1.5, 4),
  pressed("capDown", ...CAP, 0.8, 0.7),
  touch(route([0.8, 300, 60], [1.5, 300, 190]), 0.8, 0.8),
);

/** The plane flies over a switch, which opens something. */
const toSwitch = route([0.6, 0, 150], [1.6, -220, 60], [2.5, -100, -110], [3.4, 300, -110], [LENGTH, 0, 150]);
const bell = onLand(-220, 60, 1.6);
const activating = scene(
  land("farm"),
  as("switchOff", until(1.6, bell)),
  as("switchOn", until(LENGTH, bell, 1.6)),
  as("ring", (seconds) => ({
    ...bell(seconds),
    scale: 0.6 + (seconds - 1.6) * 4,
    alpha: seconds > 1.6 ? Math.max(0, 1 - (seconds - 1.6) * 2) : 0,
  })),
  trail(toSwitch, 0.6, 1.6),
  [0, 1, 2, 3, 4].map((i) =>
    as("coin", (seconds) => ({
      x: -80 + i * 90,
      y: -120 - 40 * Math.sin((i / 4) * Math.PI),
      scale: Math.min(1, Math.max(0, (seconds - 1.7 - i * 0.1) * 6)),
      alpha: seconds > 1.7 + i * 0.1 && seconds < 2.6 + i * 0.18 ? 1 : 0,
    })),
  ),
  plane(toSwitch),
  pointer(bell, 1.5),
);

const tank = route([0, 60, 60], [LENGTH, 60, 60]);

/** The player flies to a ride and taps it to get in. */
const toRide = route([0.2, -160, 230], [1, 60, 50]);
const entering = scene(
  land("canyon"),
  target("drum", -330, 40, 3.1),
  as("emptyTank", until(1.8, tank)),
  as("tank", until(LENGTH, tank, 1.8)),
  as("dart", (seconds) => ({
    x: -40 - (((seconds - 2.3) * 700) % 290),
    y: 40,
    rotate: -90,
    alpha: seconds > 2.3 && seconds < 3.1 ? 1 : 0,
  })),
  plane((seconds) => ({
    ...toRide(seconds),
    scale: 1 - Math.min(1, Math.max(0, (seconds - 1.6) * 3)) * 0.7,
    alpha: seconds < 1.9 ? 1 : 0,
  })),
  pointer(tank, 1.2),
  trail(toRide, 0.2, 1, 4),
  pressed("capUp", KEY.x, CAP[1], 1.1, 0.8),
  touch(() => ({ x: 60, y: 60 }), 1.5),
);

/** Another tap lets the player out of the ride. */
const outOfRide = route([1.4, 60, 50], [2.4, -160, -120], [3.6, -160, -120]);
const leaving = scene(
  land("canyon"),
  as("tank", until(1.3, tank)),
  as("emptyTank", until(LENGTH, tank, 1.3)),
  plane((seconds) => ({
    ...outOfRide(seconds),
    scale: 0.3 + Math.min(1, Math.max(0, (seconds - 1.2) * 2)) * 0.7,
    alpha: seconds > 1.2 ? 1 : 0,
  })),
  trail(outOfRide, 1.4, 2.4, 5),
  pressed("capDown", KEY.x, CAP[1], 1, 0.4),
  pressed("capSpace", KEY.x + 170, CAP[1], 1.1, 0.3),
  touch(() => ({ x: 60, y: 60 }), 1.1),
);

/** A shot at a barrel destroys everything round it. */
const explosive = scene(
  land("farm"),
  target("beetle", -150, -170, 1.85),
  target("beetle", 150, -170, 1.85),
  target("drum", 0, -260, 1.9),
  as(
    "barrel",
    until(1.7, () => ({ x: 0, y: -130 })),
  ),
  bang(0, -140, 1.7, 1.7),
  as(
    "ring",
    until(1.7, (seconds) => ({ x: 0, y: -130, scale: 0.9 + 0.12 * Math.sin(seconds * 4 * Math.PI) })),
  ),
  volley("dart", hover, { from: 0.9, to: 1.7, reach: 260 }),
  plane(route([0, -220, 150], [0.9, ...HOME], [3, ...HOME], [LENGTH, -220, 150])),
);

/** A friendly drone that shoots as well. */
const wing = route([0.9, 700, 200], [1.5, 190, 140], [3.5, 190, 140], [LENGTH, 700, 200]);
const drone = scene(
  land("sea"),
  target("beetle", 190, -200, 2.1),
  target("beetle", 0, -210, 1.3),
  target("beetle", -170, -190, 3.1),
  volley("dart", hover),
  volley("star", wing, { from: 1.6, to: 3.4, reach: 340 }),
  as("drone", wing),
  plane(hover),
  button("droneKey", KEY.x, KEY.y, 0.6),
  pressed("cap6", ...CAP, 0.6),
  touch(() => KEY, 0.6),
);

/** The scenes, in the order of the help's pages. */
const acts = {
  airStrike,
  customControl,
  gun_switching: switching,
  jumpToLowerPlatform: skipping,
  switchActivation: activating,
  tankEntry: brisk(entering),
  tankExit: leaving,
  explosive: brisk(explosive),
  drone,
};
const stage = new Stage(wardrobe, acts, { on: "play", near: 2 });

const [right, low] = [WINDOW.width / 2, WINDOW.height / 2];

/** The little scenes of the flight. Each fills the window of the panel. */
export const scenes = skeleton("Images/GUI/Tutorial/Scene", {
  bones: {
    screen: { y: 18 / 0.45, ...onScreen(0.45) },
    play: { on: "screen", scaleX: SEEN, scaleY: SEEN },
    ...stage.bones,
  },
  slots: [
    {
      name: "window",
      bone: "screen",
      clip: [
        [-right, -low],
        [right, -low],
        [right, low],
        [-right, low],
      ],
      until: stage.last,
    },
    ...stage.slots,
    { name: "boundingbox", bone: "root", box: [-900, -500, 900, 500] },
  ],
  animations: stage.animations,
  needs: { animations: Object.keys(acts), boxes: ["boundingbox"] },
});
