import { beetle, crab, cuckoo, drum, jack, kettle, kite, mouse, top, urchin, worm } from "../army/army.ts";
import { course } from "../army/course.ts";
import { motherClank } from "../army/motherClank.ts";
import { checkpoint, map, type Place, powerUp, type Thing } from "../mapWorkshop.ts";

const { map: size, frame, at } = course("sea", "sea", "sea", "farm", "farm", "farm", "canyon", "canyon");
const MIDDLE = 640;
const GATE = [-640, -40, 640, 40] as const;

/** An arrow that points at the player; its toys are so far apart. */
const wedge = (toy: (place: Place) => Thing, count: number, gap: number, x = MIDDLE) =>
  Array.from({ length: count }, (_, i) => {
    const side = i - (count - 1) / 2;
    return toy([x + side * gap, -Math.abs(side) * gap * 0.6, 8]);
  });

/** Dives in from one side, and out on the other. */
const swoop = (side: 1 | -1) => (place: Place) =>
  kite(place, {
    velocityX: [4.4 * side, -3 * side],
    velocityY: [2.4, 3],
    velocityTimer: [1.7, 9],
    velocityLerp: [0.05, 0.03],
  });

/** The first flight: over the sea, past the farms and into the canyon, where somebody broods. */
export const prologue = map("maps/episode1/prologue/prologue", {
  ...size,
  things: [
    frame,
    // Something to hit, to collect and to dodge.
    at(640, ...wedge(beetle, 3, 120)),
    at(900, powerUp([MIDDLE, 0, 12])),
    at(1100, ...wedge(beetle, 5, 130)),
    at(1400, top([420, 0, 8])),
    at(1700, ...wedge(swoop(1), 4, 90, 200)),
    at(2000, ...wedge(swoop(-1), 4, 90, 1080)),
    at(2350, urchin([330, 0, 8]), urchin([640, -90, 8]), urchin([950, 0, 8])),
    at(2700, kettle([500, 0, 8]), ...wedge(beetle, 3, 100, 900)),
    // The farms.
    at(3350, jack([300, 0, 5]), mouse([980, -150, 8])),
    at(3750, mouse([240, 0, 8]), mouse([1040, -160, 8]), drum([640, -240, 5])),
    at(4100, checkpoint([MIDDLE, 0], { box: GATE }), powerUp([400, -60, 12])),
    at(4400, worm([420, 0, 8]), worm([420, -170, 8]), worm([420, -340, 8])),
    at(4900, cuckoo([900, 0, 8]), ...wedge(beetle, 5, 110, 420)),
    at(5500, drum([320, 0, 5]), drum([960, -260, 5])),
    // The canyon.
    at(6050, crab([640, 0, 5]), ...wedge(swoop(1), 3, 90, 160)),
    at(6500, powerUp([MIDDLE, 0, 12]), top([300, -200, 8]), top([980, -200, 8])),
    at(7000, ...wedge(beetle, 9, 100), checkpoint([MIDDLE, -60], { box: GATE })),
    motherClank([MIDDLE, 360], 2400),
  ],
});
