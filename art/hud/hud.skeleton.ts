import { at } from "../gui/screen.ts";
import { needle } from "../paint/badges.ts";
import { type Animation, type Bone, type BoneTracks, skeleton } from "../workshop.ts";
import {
  bolt,
  disc,
  FILLING_X,
  filling,
  floating,
  lapPlate,
  meterFields,
  meterGlass,
  pauseBase,
  pauseCap,
  socket,
  speedDial,
  speedPlate,
  taskPlate,
  taskSigns,
  track,
} from "./hudPieces.ts";
import { COUNT_DOWN, PINS_BELOW } from "./race.ts";

/** A bone at which the game writes a text, at this scale. */
const text = (on: string, x: number, scale: number): Bone => ({ on, x, scaleX: scale, scaleY: scale });

const TRACK = { start: 424, end: 856, y: 74 } as const;
/** Where the meter's glass begins, to the right of its medal. */
const GLASS = 20;
const SMALL = { scaleX: 0.83, scaleY: 0.83 } as const;

/** Seconds; no race takes longer. */
const WHOLE_RACE = 240;

/** A part waits outside the screen until the count-down is over, then swings in. */
const arriving = (x: number, y: number, late = 0): BoneTracks => ({
  move: [
    [0, x, y],
    [COUNT_DOWN + late, x, y],
    [COUNT_DOWN + late + 0.42, 0, 0, "overshoot"],
  ],
});

/** The needle trembles with the engine. */
function trembling(): BoneTracks {
  const beat = [0, 5, -2, 4, -4, 2, -1, 3];
  const every = 0.35;
  const count = Math.floor((WHOLE_RACE - COUNT_DOWN) / every);
  return {
    rotate: Array.from({ length: count }, (_, i) => [
      COUNT_DOWN + i * every,
      beat[i % beat.length] ?? 0,
      "linear",
    ]),
  };
}

/**
 * The game plays only "idle", and starts it with the count-down, when the HUD is still hidden. So "idle" begins with
 * the HUD's arrival, and lasts longer than a race.
 */
const idle: Animation = {
  length: WHOLE_RACE,
  bones: {
    task: arriving(-320, 0),
    meter: arriving(-330, 0, 0.08),
    track: arriving(0, -110, 0.05),
    laps: arriving(320, 0),
    // The pause button comes from above, because the laps pass through its place.
    pause: arriving(0, -110, 0.12),
    speedometer: arriving(260, 0, 0.12),
    socket: {
      scale: [
        [0, 0, 0],
        [COUNT_DOWN + 0.2, 0, 0],
        [COUNT_DOWN + 0.5, 1, 1, "overshoot"],
      ],
    },
    needle: trembling(),
  },
};

/** Everything that lies over a running race. */
export const hud = skeleton("Images/WimbrelHUD/skeleton", {
  bones: {
    task: at(72, 54),
    race: text("task", 116, 0.52),
    time_trial: text("task", 118, 0.55),
    takedown: text("task", 116, 0.52),
    air_time: text("task", 116, 0.52),
    meter: at(72, 128),
    fill: { on: "meter", x: GLASS + FILLING_X },
    track: at(TRACK.start, TRACK.y),
    start: { on: "track", y: PINS_BELOW - 4 },
    end: { on: "track", x: TRACK.end - TRACK.start, y: PINS_BELOW - 4 },
    laps: at(1000, 54),
    lap: text("laps", 109, 0.47),
    speedometer: at(1208, 128),
    needle: { on: "speedometer", y: 3, rotate: 32, scaleX: 0.78, scaleY: 0.78 },
    speed: text("speedometer", -90, 0.39),
    pause: at(1208, 54),
    powerup: at(1182, 322),
    socket: { on: "powerup", ...SMALL },
    // The buttons' images are stored at twice their size on the screen.
    left: { ...at(94, 628), scaleX: 0.5, scaleY: 0.5 },
    right: { ...at(1186, 628), scaleX: 0.5, scaleY: 0.5 },
    shoot: at(1186, 628),
    // The hands point at the lower part of the buttons, so that they don't hide the arrows.
    leftTutorialBone: at(126, 644),
    rightTutorialBone: at(1154, 644),
  },
  slots: [
    { name: "socket", picture: socket },
    { name: "taskPlate", bone: "task", picture: taskPlate, x: 2 },
    { name: "taskDisc", bone: "task", picture: disc },
    { name: "TASK", bone: "task", parts: taskSigns, setByCode: true },
    { name: "glass", bone: "meter", picture: meterGlass, x: GLASS },
    {
      name: "smallFill",
      bone: "fill",
      setByCode: true,
      parts: {
        smallFill: { mesh: filling("#ffdf4a", "#ffc21f", "#ff9a1f") },
        useFill: { mesh: filling("#ff5fd0", "#ff5a3c", "#ffe14d") },
      },
    },
    { name: "fields", bone: "meter", picture: meterFields, x: GLASS },
    { name: "meterDisc", bone: "meter", picture: disc, ...SMALL },
    { name: "bolt", bone: "meter", picture: bolt },
    { name: "track", picture: track(TRACK.end - TRACK.start) },
    { name: "laps", picture: lapPlate },
    { name: "speedPlate", bone: "speedometer", picture: speedPlate, x: -152 },
    { name: "speedDisc", bone: "speedometer", picture: disc, ...SMALL },
    { name: "dial", bone: "speedometer", picture: speedDial, y: 3 },
    { name: "needle", picture: floating(40, 60, needle) },
    { name: "pauseBase", bone: "pause", picture: pauseBase },
    { name: "pauseCap", bone: "pause", picture: pauseCap },
    { name: "pauseButtonBox", bone: "pause", box: [-44, -50, 64, 44] },
  ],
  animations: { idle },
  needs: {
    animations: ["idle"],
    boxes: ["pauseButtonBox"],
    slots: ["TASK", "smallFill"],
    bones: [
      ...["race", "time_trial", "takedown", "air_time", "fill", "speed", "lap", "start", "end", "powerup"],
      ...["left", "right", "shoot", "leftTutorialBone", "rightTutorialBone"],
    ],
  },
});
