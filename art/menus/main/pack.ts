/*
 * Places five karts on the coast road and lets them gain and lose ground. Each racer gets two
 * bones: one at the vanishing point, and on it one for the kart. Scaling the first makes the kart
 * grow and slide along its line of sight together, while the second only adds small shakes. The
 * order of RIVALS is also the order of the slots, from far to near.
 */
import type { DriverName } from "../../cast/drivers.ts";
import { type FrontPose, paintFront } from "../../cast/frontKart.ts";
import { SHARP } from "../../gui/screen.ts";
import { Brush } from "../../paint/Brush.ts";
import { finish } from "../../paint/finish.ts";
import { sprite } from "../../paint/picture.ts";
import { oval } from "../../paint/shapes.ts";
import type { Picture } from "../../workshop.ts";
import { CoastRoad } from "../CoastRoad.ts";
import { type Player, swing } from "../Player.ts";

const road = new CoastRoad();

interface Rival {
  /**
   * Also the key of the racer's bones and slot, so a name may occur only once.
   */
  readonly name: DriverName;
  readonly across: number;
  /**
   * Sizes and shakes are divided by this, so it must not be zero.
   */
  readonly distance: number;
  readonly size: number;
  /**
   * Fields given here replace those of TURN one by one. The panda's yaw becomes 0.4, but its steer
   * stays 0.25.
   */
  readonly pose?: FrontPose;
  /** How often in a loop this racer gains and loses ground, and when he is ahead. */
  readonly rounds: number;
  readonly shift: number;
}

const TURN: FrontPose = { yaw: 0.5, steer: 0.25 };

/** From the last racer to the first. */
const RIVALS: readonly Rival[] = [
  { name: "panda", across: 90, distance: 3.9, size: 1.2, pose: { yaw: 0.4 }, rounds: 2, shift: 0.3 },
  { name: "corgi", across: 170, distance: 2.4, size: 1.1, rounds: 3, shift: 0.6 },
  {
    name: "bunny",
    across: -262,
    distance: 1.97,
    size: 0.92,
    pose: { mood: { right: {} } },
    rounds: 2,
    shift: 0.8,
  },
  { name: "tiger", across: -10, distance: 1.75, size: 1.05, rounds: 3, shift: 0.1 },
  { name: "pig", across: 212, distance: 1.4, size: 1.05, pose: { lean: 0.4 }, rounds: 2, shift: 0.45 },
];

function picture({ name, distance, size, pose }: Rival): Picture {
  // Perspective: twice as far is half as large. The pig gets 1.05 / 1.4 = 0.75, so its frame is
  // 247.5 wide.
  const unit = size / distance;
  const frame = { width: 330 * unit, height: 330 * unit, anchor: [165 * unit, 280 * unit] as const, unit };
  return sprite({ ...frame, density: SHARP, finish: null }, (brush) => {
    brush.soft(oval(22, -4, 112, 22), "#2b1458", 0.5, 7);
    brush.soft(oval(4, -2, 96, 11), "#190a38", 0.6, 3);
    // The kart has a brush of its own so that finish works on it without the two shadows, which
    // are already painted below.
    const kart = new Brush(330, 330, brush.density, 165, 280);
    paintFront(kart, name, { ...TURN, ...pose });
    brush.stamp(finish(kart));
  });
}

const places = RIVALS.map((rival) => ({ ...rival, at: road.at(rival.across, rival.distance) }));

/** The other five racers fight for second place. */
export const pack: Player = {
  bones: Object.fromEntries(
    places.flatMap(({ name, at: [x, y] }) => [
      [`${name}Road`, { x: road.vanishingX, y: road.horizon }],
      [name, { on: `${name}Road`, x: x - road.vanishingX, y: y - road.horizon }],
    ]),
  ),
  slots: RIVALS.map((rival) => ({ name: rival.name, picture: picture(rival) })),
  at: (seconds) => ({
    bones: Object.fromEntries(
      RIVALS.flatMap(({ name, rounds, shift, distance }, i) => {
        const size = 1 + 0.05 * swing(seconds, rounds, shift);
        // The absolute value gives two hops for each swing, and the cube keeps them short: 0.5
        // becomes 0.125. Adding i gives each racer another rhythm.
        const bump = Math.abs(swing(seconds, 14 + i, shift)) ** 3;
        return [
          [`${name}Road`, { scaleX: size, scaleY: size }],
          [
            name,
            {
              x: (7 / distance) * swing(seconds, rounds + 1, shift),
              y: (-5 / distance) * bump,
              rotate: 1.2 * swing(seconds, rounds + 4, shift),
            },
          ],
        ];
      }),
    ),
  }),
};
