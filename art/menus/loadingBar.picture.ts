import { paintFront } from "../cast/frontKart.ts";
import { fineImage } from "../gui/fineImage.ts";
import { downwards } from "../paint/Brush.ts";
import { TASKS } from "../paint/badges.ts";
import { INK } from "../paint/colour.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { box, oval, plaque, star } from "../paint/shapes.ts";
import { image } from "../workshop.ts";

const FOLDER = "Images/GUI/LoadingScreen";
const [WIDTH, HEIGHT] = [800, 76];
/** The width of the slice that the game stretches to fill the bar. The left end in front of it is twice as wide. */
const SLICE = 5;
const FILLING = 22;
/** Where the filling begins, seen from the middle of the frame, and how long it gets. */
const START = SLICE * 6 + 25 - WIDTH / 2;
const FULL = WIDTH * 0.86;
/** The filling is a little above the middle. */
const UP = -3;

/** The radius of the medals at both ends of the frame, and the width of their contours. */
const [MEDAL, CONTOUR] = [25, 3.2];
const MEDALS = [START - MEDAL - CONTOUR + 1, START + FULL + MEDAL] as const;

const GOLD = ["#fff6b0", "#ffdf4a", "#ffb91f", "#f0801c"] as const;
const golden = { linear: [0, -FILLING / 2, 0, FILLING / 2], stops: GOLD } as const;

export const frame = fineImage(
  `${FOLDER}/loadingbarframe.png`,
  sprite({ width: WIDTH, height: HEIGHT, finish: null, untrimmed: true }, (brush) => {
    const middle = START + FULL / 2;
    const tube = plaque(middle, 0, FULL + 50, 48, 24);
    brush.moved(0, 5, () => brush.soft(tube, "#1b0b45", 0.5, 4));
    brush.form(tube, {
      fill: downwards(tube, UI.white, UI.cream, "#dcc6a8"),
      base: UI.cream,
      depth: 5,
      line: 3.4,
      lineColour: INK,
    });
    const groove = plaque(middle, UP, FULL + 30, FILLING + 6, 14);
    brush.form(groove, {
      fill: downwards(groove, "#241549", "#45339e"),
      base: "#37268a",
      depth: 5,
      line: 2.2,
      lineColour: INK,
      shade: 0.3,
    });
    for (const x of MEDALS) brush.form(oval(x, 0, MEDAL), { fill: UI.cream, depth: 10, line: CONTOUR });
    brush.form(star(MEDALS[0], 1.5, 18, 9), { fill: UI.gold, depth: 6, line: 2.2 });
    brush.at(MEDALS[1], 1, 0, 0.6, () => TASKS.RACE(brush));
  }),
);

export const filling = image(
  `${FOLDER}/loadingframefill.png`,
  sprite({ width: SLICE, height: FILLING, finish: null, untrimmed: true }, (brush) =>
    brush.soft(box(-SLICE, -FILLING, 2 * SLICE, 2 * FILLING, 0), golden),
  ),
);

/** The hero rides at the front of the filling. */
export const rider = fineImage(
  `${FOLDER}/LBplane.png`,
  sprite(
    {
      width: 120,
      height: 96,
      anchor: [66, 86],
      unit: 0.36,
      untrimmed: true,
      finish: { contour: 4, colour: UI.cream },
    },
    (brush) => paintFront(brush, "wimbrel", { yaw: -0.8, steer: -0.2 }),
  ),
);

/**
 * The left end of the filling. The round edge of the medal is cut out of it, so that it seems to begin behind the
 * medal.
 */
export const leftEnd = image(
  `${FOLDER}/leftCorner_fill.png`,
  sprite({ width: 2 * SLICE, height: FILLING, finish: null, untrimmed: true }, (brush) => {
    brush.soft(box(-SLICE, -FILLING, 2 * SLICE, 2 * FILLING, 0), golden);
    const medal = oval(MEDALS[0] - START + SLICE, -UP, MEDAL + CONTOUR);
    brush.soft(medal, INK, 1, 0, "destination-out");
  }),
);
