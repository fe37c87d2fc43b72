/*
 * Builds the pause panel, its three buttons and three switches, and the countdown back into the
 * race. Everything painted on the panel hangs on the screen bone, so moving the panel bone carries
 * it all away. The leaving animations end with the panel at y = -1150, and the countdown starts
 * from there with the caption shrunk as well. The switch animations only move the switch: its two
 * pictures are parts of a slot that the game's code sets.
 */
import { plain } from "../gui/plain.ts";
import { beating, CLICK, pressed, pushButton, squeezed } from "../gui/pressable.ts";
import { onScreen, SHARP } from "../gui/screen.ts";
import { countSign } from "../paint/count.ts";
import { OUTLINE, textWidth, word } from "../paint/letters.ts";
import { board, button, plate, ribbon, UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { box, oval, path, union } from "../paint/shapes.ts";
import { type SIGNS, sign, soundWaves } from "../paint/signs.ts";
import { type Animation, type Picture, playSound, skeleton } from "../workshop.ts";

/**
 * Bones on screen use the units of the drawing. A bone hung directly on panel does not, so its
 * distance is divided by this: missionName lies at -154 / 0.67, about -230.
 */
const DRAWN_AT = 0.67;
const WIDTH = 504;
/**
 * With TOP at -248 the lower edge is at 272, which puts the middle of the board 12 below zero.
 */
const HEIGHT = 520;
/** The board lies a little below the middle of the screen, because the ribbon is above it. */
const TOP = -248;

/**
 * The frame reaches 320 to each side and 340 up and down, while the board ends at 252, -248 and
 * 272. That leaves at least 68 units for whatever stands out over its edge.
 */
const panel = sprite(
  { width: 640, height: 680, anchor: [320, 340], density: SHARP, finish: null },
  (brush) => {
    board(brush, -WIDTH / 2, TOP, WIDTH, HEIGHT);
    // The field behind the caption. Its middle is at y = -154, the same number as in the
    // missionName bone, so the two have to change together.
    plate(brush, box(-112, -179, 224, 50, 25), { top: "#1f1157", low: "#2d1a78" });
  },
);

const heading = sprite(
  { width: 520, height: 180, anchor: [260, 90], density: SHARP, finish: null },
  (brush) => {
    ribbon(brush, 0, 0, 360, 84, UI.red);
    word(brush, "PAUSE", 0, 23, 70, {
      style: "gold",
      gap: 0.03,
      // Sets the letters on an arch: raised by 8 where across is 0, and not at all where it is
      // -0.5 or 0.5. The turn changes sign in the middle, so the two halves lean opposite ways.
      place: (_, __, across) => ({ y: -8 * (1 - 4 * across * across), turn: across * 0.08 }),
    });
  },
);

/** Paints a sign and a word side by side, in the middle of a button. */
const labelled =
  (name: keyof typeof SIGNS, text: string, size: number) => (brush: Parameters<typeof sign>[0]) => {
    // Sign and gap grow with the letters. At size 34 they take 41.48 and 10.2 units.
    const icon = size * 1.22;
    const gap = size * 0.3;
    // Half of the whole width, to the left of zero, so the pair is centred whatever the word. If a
    // word at size 34 were 100 wide, the pair would run from -75.84 to 75.84.
    const left = -(icon + gap + textWidth(text, size)) / 2;
    sign(brush, name, left + icon / 2, -1, icon);
    word(brush, text, left + icon + gap, 0, size, { align: "left", from: "middle" });
  };

/**
 * RESTART reaches from -210 to 4 and EXIT from 22 to 210, so together they end flush with RESUME,
 * which is 420 wide. The names are also the bone names that the leaving animations and the beat of
 * RESUME refer to.
 */
const buttons = [
  pushButton({
    name: "resume",
    box: "resume_box",
    place: [0, -58, 420, 96],
    on: "screen",
    colour: UI.green,
    label: labelled("play", "RESUME", 58),
  }),
  pushButton({
    name: "restart",
    box: "restart_box",
    place: [-103, 62, 214, 84],
    on: "screen",
    colour: UI.gold,
    label: labelled("again", "RESTART", 34),
  }),
  pushButton({
    name: "exit",
    box: "exit_box",
    // EXIT lies this far to the left so that the arrow keys find RESTART beside it, and not the wide button above.
    place: [116, 62, 188, 84],
    on: "screen",
    colour: UI.red,
    label: labelled("door", "EXIT", 34),
  }),
];

/** A telephone that shakes. */
const buzzing = union(
  box(-15, -32, 30, 64, 7),
  ...[-46, -31, 24, 39].map((x) => {
    // Adding 3.5 gives the middle of a bar that is 7 wide. The outer bars, at 42.5 from the
    // centre, are 18 tall, and the inner ones, at 27.5, are 38.
    const reach = Math.abs(x + 3.5) > 30 ? 9 : 19;
    return box(x, -reach, 7, 2 * reach, 3);
  }),
);

/** A round switch. It is coloured while it is on, and grey and crossed out while it is off. */
const toggle = (name: "sound" | "note" | "vibration", on: boolean): Picture =>
  sprite({ width: 130, height: 130, density: SHARP, finish: null }, (brush) => {
    button(brush, oval(0, -4, 44), on ? UI.teal : UI.grey, { lip: 7, gloss: on ? 0.5 : 0.3 });
    // Only the sound switch has waves, and only while it is on. The sign then moves 9 to the left
    // to make room for them.
    const waves = name === "sound" && on;
    // Left empty while the switch is on, so sign uses its own colours and the telephone falls back
    // to white below.
    const look = on ? {} : { colour: "#e2dcf5", low: "#b9b0da" };
    if (name !== "vibration") sign(brush, name, waves ? -9 : 0, -5, 54, look);
    else
      brush.at(0, -5, 0, 0.54, () => {
        // The outline goes first, because the filling then covers its inner half. The scale of
        // 0.54 makes the 17 about 9 units wide.
        brush.line(buzzing, OUTLINE, 17);
        brush.soft(buzzing, look.colour ?? "#ffffff");
      });
    if (waves) brush.at(2, -5, 0, 0.54, () => soundWaves(brush));
    // What follows is the stroke that crosses the sign out, which belongs to the off picture
    // alone.
    if (on) return;
    const stroke = path("M-24 20L24 -30");
    // The dark line is 7 wider than the red one on top, which leaves an edge of 3.5 on either
    // side.
    brush.line(stroke, UI.night, 15);
    brush.line(stroke, "#ff5a4a", 8);
  });

/**
 * The digits share one frame, so the slot can change from one to the next without a shift.
 */
const digit = (text: "3" | "2" | "1") =>
  sprite({ width: 340, height: 240, density: 1, finish: null }, (brush) => countSign(brush, text));

/** The panel is above the screen, and its caption has shrunk to nothing. */
const GONE = { bones: { panel: { y: -1150 }, missionName: { scale: 0 } } };

/** A button sinks, then the panel flies away. */
const leaving = (key: string): Animation => ({
  poses: [
    [0, {}],
    [0.16, {}],
    [0.26, { bones: { panel: { y: 26 } } }, "out"],
    [0.46, { bones: { panel: { y: -1150 } } }, "in"],
  ],
  bones: pressed(key),
});

/** A switch sinks and comes up changed. */
const switching = (name: string): Animation => ({
  bones: squeezed(name),
  events: [[0, CLICK]],
});

/**
 * The length of one count, and not a true second: the three take 2.4 seconds. Within a count, the
 * digit has faded in at 0.1, when its sound plays, rests from 0.24 and is gone at 0.78. Those last
 * 0.02 seconds keep its final key apart from the first key of the next digit, so a shorter count
 * needs the inner times changed too.
 */
const SECOND = 0.8;

/** Each number stamps in, stays and bursts. */
const countdown: Animation = {
  length: 3 * SECOND,
  poses: [[0, GONE]],
  events: [0, 1, 2].map((i) => [i * SECOND + 0.1, playSound("audio/sounds/count", { volume: 0.7 })]),
  bones: {
    digit: {
      scale: [0, 1, 2].flatMap((i) => [
        [i * SECOND, 2.2, 2.2, "step"] as const,
        [i * SECOND + 0.14, 0.92, 0.92, "in"] as const,
        [i * SECOND + 0.24, 1, 1] as const,
        [i * SECOND + 0.62, 1.04, 1.04, "linear"] as const,
        [(i + 1) * SECOND - 0.02, 1.5, 1.5, "in"] as const,
      ]),
    },
  },
  slots: {
    dusk: {
      alpha: [
        [0, 0.31],
        [SECOND, 0],
      ],
    },
    digit: {
      show: [
        [0, "3"],
        [SECOND, "2"],
        [2 * SECOND, "1"],
      ],
      alpha: [0, 1, 2].flatMap((i) => [
        [i * SECOND, 0, "step"] as const,
        [i * SECOND + 0.1, 1] as const,
        [i * SECOND + 0.64, 1] as const,
        [(i + 1) * SECOND - 0.02, 0] as const,
      ]),
    },
  },
};

/**
 * The pause panel. It has no button for settings, because there is nothing that it could do. Only flights show the
 * switch for vibration.
 */
export const pause = skeleton("Images/GUI/PauseScreen/skeleton", {
  bones: {
    panel: {},
    screen: { on: "panel", ...onScreen(DRAWN_AT) },
    heading: { on: "screen", y: TOP },
    missionName: { on: "panel", y: -154 / DRAWN_AT, scaleX: 0.8, scaleY: 0.8 },
    sound: { on: "screen", x: -100, y: 186 },
    sound_box_held: { on: "sound" },
    music: { on: "screen", x: 100, y: 186 },
    music_box_held: { on: "music" },
    vibration: { on: "screen", y: 186 },
    vibration_box_held: { on: "vibration" },
    digit: { y: -230, ...onScreen(DRAWN_AT) },
    ...Object.assign({}, ...buttons.map(({ bones }) => bones)),
  },
  slots: [
    // The game only darkens the race. This gives it a violet tint.
    { name: "dusk", bone: "root", picture: plain, colour: "#5a30d850", scaleX: 190, scaleY: 110 },
    { name: "panel", bone: "screen", picture: panel },
    { name: "heading", picture: heading },
    ...buttons.flatMap(({ slots }) => slots),
    {
      name: "sound",
      bone: "sound_box_held",
      setByCode: true,
      parts: { SOUND: { picture: toggle("sound", true) }, SOUND_off: { picture: toggle("sound", false) } },
    },
    {
      name: "music",
      bone: "music_box_held",
      setByCode: true,
      parts: { MUSIC: { picture: toggle("note", true) }, MUSIC_off: { picture: toggle("note", false) } },
    },
    {
      name: "vibration",
      bone: "vibration_box_held",
      setByCode: true,
      parts: {
        VIBRATION: { picture: toggle("vibration", true) },
        VIBRATION_off: { picture: toggle("vibration", false) },
      },
    },
    {
      name: "digit",
      show: null,
      parts: { 3: { picture: digit("3") }, 2: { picture: digit("2") }, 1: { picture: digit("1") } },
    },
    { name: "sound_box", bone: "sound", box: [-54, -50, 54, 50] },
    { name: "music_box", bone: "music", box: [-54, -50, 54, 50] },
    { name: "vibration_box", bone: "vibration", setByCode: true, box: [-46, -50, 46, 50] },
  ],
  animations: {
    pauseScreenIdle: {
      length: 4.2,
      loop: true,
      bones: {
        resume: beating(4.2, 3, 1.03),
        heading: {
          rotate: [
            [0, 0],
            [1.05, -1.2, "out"],
            [3.15, 1.2],
            [4.2, 0, "in"],
          ],
        },
      },
    },
    resumeClick: { ...leaving("resume"), events: [[0, CLICK]] },
    // These animations follow a dialog, whose button has already clicked.
    restartClick: leaving("restart"),
    exitClick: leaving("exit"),
    pauseExit: leaving("exit"),
    countdown,
    sound_off: switching("sound"),
    sound_on: switching("sound"),
    music_off: switching("music"),
    music_on: switching("music"),
    vibration_off: switching("vibration"),
    vibration_on: switching("vibration"),
  },
  needs: {
    animations: [
      "pauseScreenIdle",
      "resumeClick",
      "countdown",
      "restartClick",
      "exitClick",
      "pauseExit",
      "sound_off",
      "sound_on",
      "music_off",
      "music_on",
      "vibration_off",
      "vibration_on",
    ],
    bones: ["missionName"],
    slots: ["sound", "music", "vibration"],
    boxes: ["resume_box", "restart_box", "exit_box", "sound_box", "music_box", "vibration_box"],
  },
});
