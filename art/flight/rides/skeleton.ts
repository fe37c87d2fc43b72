/*
 * Turns the description of a ride into a full skeleton. The pieces first get a rotor if they have
 * none, and this larger set then feeds the shadow, the bones, the slots, the break-up and the
 * animations, so all of them know the same names. The looping moves combine the habits of the
 * pieces with a hop and a sway of the whole ride, while the short moves touch only the whole ride
 * and the driver. The destroyed animation comes from fallApart and is added last.
 */
import { wimbrel } from "../../cast/racers/wimbrel.ts";
import { rad } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import {
  type Animation,
  type Bone,
  type BoneTracks,
  playSound,
  type SkeletonThing,
  type Slot,
  type SlotTracks,
  signal,
  skeleton,
} from "../../workshop.ts";
import { fallApart } from "../fallApart.ts";
import { flares, switched } from "../flares.ts";
import { all, hopping, ROUND, spinning, swaying } from "../habits.ts";
import { Order } from "../orders.ts";
import { paintPilot } from "../planes/paintPlane.ts";
import { FAR_SHADOW, shadowOf } from "../shadow.ts";
import { rotor } from "../toys/parts.ts";
import { bonesOf } from "../toys/Toy.ts";
import type { Moves, Ride, RidePiece } from "./Ride.ts";

/**
 * The last name takes no prefix: tankMoves("T3_") gives "T3_stand" and "T3_hurt", but plain
 * "destroyed".
 */
export const tankMoves = (prefix: string): Moves => ({
  stand: `${prefix}stand`,
  forward: `${prefix}runForward`,
  backward: `${prefix}runBackward`,
  shoot: `${prefix}shoot`,
  hurt: `${prefix}hurt`,
  empty: `${prefix}playerRide`,
  enter: `${prefix}playerRideToStand`,
  leave: `${prefix}standToPlayerRide`,
  flip: `${prefix}flip`,
  destroyed: "destroyed",
});

/**
 * Without forward and backward, movesOf leaves those two animations out, and the needs do not ask
 * for them either.
 */
export const submarineMoves: Moves = {
  stand: "_idle",
  shoot: "_shoot",
  hurt: "_hurt",
  empty: "_playerRide",
  enter: "_playerRideToStand",
  leave: "_standToPlayerRide",
  flip: "_flip",
  destroyed: "_destroyed",
};

/**
 * Pairs of a time and an event for the destroyed animation. The rider is sent out at 0.05, before
 * the big blast at 0.1.
 */
const LAST_WORDS: Animation["events"] = [
  [0, playSound("audio/explosion/machine")],
  [0, signal(Order.SIREN_ENDS)],
  [0.05, signal(Order.RIDER_OUT)],
  [0.1, signal(Order.BIG_BLAST)],
];

/** The driver's head. He looks ahead, which is to the left. */
const driver = sprite({ width: 110, height: 110, density: 2 }, (brush) =>
  brush.at(0, 0, 0, 0.9, () => paintPilot(brush, { pilot: wimbrel, gaze: -0.9 }, 0)),
);

/** Adds a rotor to a ride, so that it can fly anywhere. On maps with ground, the game hides this rotor. */
const airborne = ({ pieces, seat: [x, y] }: Ride): Ride["pieces"] => ({
  ...pieces,
  ...(!("rotor" in pieces) && {
    flightRotor: {
      at: [x, y - 22],
      flat: 0.34,
      habit: spinning(),
      glass: true,
      // The rotor hangs 22 above the seat, so a seat at y -54 puts it at -76. As glass it is left
      // out of the shadow, and its sprite gets no finish.
      paint: (brush) => rotor(brush, 66),
    },
  }),
});

/**
 * The order matters: airborne returns a new set of pieces and leaves the ride as it was, so
 * everything below has to use that set and not ride.pieces.
 */
export function rideSkeleton(ride: Ride): SkeletonThing {
  const { folder, size, hooks, seat, moves, turns, soles } = ride;
  const pieces = airborne(ride);
  const [width, height] = size;
  const room = Math.max(width, height) + 40;
  const ending = fallApart([...Object.keys(pieces), "driver"], width / 2);
  const lights = flares("whole", width * 0.45, height * 0.45);
  const shadow = shadowOf(width + 60, height + 60, (brush) => {
    for (const { at, turn = 0, flat = 1, glass, paint } of Object.values(pieces))
      if (!glass) brush.at(at[0], at[1], rad(turn), 1, () => paint(brush, 0), flat);
  });
  // Later entries replace earlier ones of the same name, so hooks and pieces must not reuse a
  // fixed name such as "whole". The driver hangs on playerIn, so his tracks count from the seat.
  // The soles do not hang on "whole" and therefore keep their height while the ride hops. They are
  // tested against undefined, so a height of 0 still makes a bone.
  const bones: Record<string, Bone> = {
    shadow: FAR_SHADOW,
    whole: {},
    playerIn: { on: "whole", x: seat[0], y: seat[1] },
    driver: { on: "playerIn" },
    ...(soles !== undefined && { soles: { y: soles } }),
    explosion1: { on: "whole", x: -width * 0.2 },
    explosion2: { on: "whole", x: width * 0.2 },
    fire1: { on: "whole", x: -width * 0.22 },
    fire2: { on: "whole", x: width * 0.24, y: -height * 0.1 },
    ...Object.fromEntries(Object.entries(hooks).map(([name, [x, y]]) => [name, { on: "whole", x, y }])),
    ...Object.assign({}, ...Object.entries(pieces).map(([name, piece]) => bonesOf(name, piece, "whole"))),
    ...lights.bones,
    ...ending.bones,
  };
  // The ride is passed on with the larger set of pieces. With the plain ride, the added rotor
  // would have a bone and a slot but would never spin.
  const animations = movesOf({ ...ride, pieces });
  return skeleton(`Images/GameObjects/enemies/${folder}`, {
    bones,
    slots: [
      { name: "shadow", picture: shadow, colour: "#ffffff48" },
      ...ending.smoke,
      ...Object.entries(pieces).map(([name, piece]) => slotOf(name, piece, room)),
      { name: "driver", picture: driver },
      switched("gun", "whole"),
      ...lights.slots,
      {
        name: "boundingbox",
        bone: "root",
        box: [-width * 0.42, -height * 0.34, width * 0.42, height * 0.34],
      },
      ...ending.sparks,
    ],
    animations: { ...animations, [moves.destroyed]: { ...ending.animation, events: LAST_WORDS } },
    needs: {
      animations: ["exit", ...Object.values(moves)],
      bones: ["playerIn", ...Object.keys(hooks)],
      slots: ["gun", ...lights.names],
      boxes: ["boundingbox"],
      events: [turns, Order.SIREN_ENDS, Order.RIDER_OUT, Order.BIG_BLAST],
    },
  });
}

/**
 * All pieces of a ride get a square canvas of the same size, the longer side plus 40. A ride of
 * 150 by 170 has a room of 210.
 */
function slotOf(name: string, { glass, rolls, paint }: RidePiece, room: number): Slot {
  const drawing = (step: number) => ({
    picture: sprite({ width: room, height: room, density: 2, ...(glass && { finish: null }) }, (brush) =>
      paint(brush, step),
    ),
  });
  // The resting drawing has the name of the slot itself. A rolling piece gets a second one with
  // "On" at the end, and the names in drawings must match these.
  return { name, parts: { [name]: drawing(0), ...(rolls && { [`${name}On`]: drawing(1) }) } };
}

/**
 * Returns how all parts move while the engine runs. `way` is 1 while the ride drives forwards, -1 backwards and 0 while
 * it stands.
 */
function engine({ pieces }: Ride, way: number): Pick<Animation, "bones" | "slots"> {
  const bones: Record<string, BoneTracks> = {};
  const slots: Record<string, SlotTracks> = {};
  // A stride replaces the habit of the same piece, since both write to one bone. With strides of
  // -1, driving forwards gives swaying(-24) and backwards swaying(24). At a standstill only the
  // habits remain, so legs and wheels rest.
  for (const [name, { habit, strides, rolls }] of Object.entries(pieces)) {
    if (habit) bones[name] = habit(1);
    if (way === 0) continue;
    if (strides) bones[name] = swaying(24 * strides * way)(1);
    if (rolls) slots[name] = { show: drawings(name) };
  }
  return { bones, slots };
}

/**
 * The two drawings take turns every 0.1. The last key, at 1.1, shows the "On" drawing, so the
 * change goes on when the loop starts again with the plain one. Two drawings are enough because
 * wheels and chains look alike again after two half steps.
 */
const drawings = (name: string): SlotTracks["show"] =>
  Array.from({ length: 12 }, (_, i) => [i / 10, i % 2 ? `${name}On` : name]);

/** Returns all animations but the one in which the ride is destroyed. */
function movesOf(ride: Ride): Record<string, Animation> {
  // The number in turns is sent at 0.09 of the flip, when the ride is at its narrowest with a
  // width of 0.45.
  const { moves, turns } = ride;
  const idling = engine(ride, 0);
  // The track for "whole" comes after the pieces' own bones, so it always wins. Without a third
  // argument the loop uses the idling engine.
  const loop = (reach: number, lean: number, { bones, slots } = idling): Animation => ({
    loop: true,
    length: ROUND,
    bones: {
      ...bones,
      whole: all(hopping(reach), swaying(lean))(1),
    },
    ...(slots && { slots }),
  });
  // The pieces get no tracks here. What is spread over the result replaces whole entries, so
  // enter, which sets its own bones, has to name the hop again, and flip can shorten the length to
  // 0.3.
  const once = (whole: BoneTracks, more: Pick<Animation, "events" | "slots"> = {}): Animation => ({
    length: 0.5,
    bones: { whole },
    ...more,
  });
  /** The ride sinks under the driver and springs back. */
  const hop: BoneTracks = {
    scale: [
      [0, 1, 1],
      [0.15, 1.08, 0.9, "out"],
      [0.3, 0.95, 1.07],
      [0.5, 1, 1],
    ],
  };
  // Negative y is up: the ride dips by 30 and then leaves over the top. The exit gives the shadow
  // the same track, so both go together.
  const away: BoneTracks = {
    move: [
      [0, 0, 0],
      [0.3, 0, 30, "out"],
      [ROUND, 0, -900, "in"],
    ],
  };
  // Null shows no picture, here from the first moment. The enter animation brings the driver back
  // at 0.04, while he is still dropping from 46 above the seat.
  const vacant: SlotTracks = { show: [[0, null]] };
  const empty = loop(3, 1);
  // The keys are the names the game asks for. Forward, backward and shoot appear only if the ride
  // has names for them, while the exit has the same name for all rides.
  return {
    exit: {
      length: ROUND,
      bones: { ...idling.bones, whole: away, shadow: away },
      events: [[0.2, playSound("audio/flight/plane/takeOff")]],
    },
    [moves.stand]: loop(3, 1),
    ...(moves.forward && { [moves.forward]: loop(2.5, 1.2, engine(ride, 1)) }),
    ...(moves.backward && { [moves.backward]: loop(2.5, -1.2, engine(ride, -1)) }),
    ...(moves.shoot && {
      [moves.shoot]: once({
        move: [
          [0, 0, 0],
          [0.08, 9, 0, "out"],
          [0.5, 0, 0],
        ],
      }),
    }),
    [moves.hurt]: once({
      rotate: [
        [0, 0],
        [0.1, 5, "out"],
        [0.25, -3],
        [0.5, 0],
      ],
    }),
    [moves.empty]: { ...empty, slots: { ...empty.slots, driver: vacant } },
    [moves.enter]: {
      ...once(hop, { slots: { driver: { show: [[0.04, "driver"]] } } }),
      bones: {
        whole: hop,
        // The driver drops into his seat.
        driver: {
          move: [
            [0, 0, -46],
            [0.14, 0, 0, "in"],
          ],
        },
      },
    },
    [moves.leave]: once(hop, { slots: { driver: { show: [[0.1, null]] } } }),
    // Half-way round, the ride would only be a line, so this takes just a moment.
    [moves.flip]: {
      ...once(
        {
          scale: [
            [0, 1, 1],
            [0.09, 0.45, 1.08, "in"],
            [0.2, 1.07, 0.97, "out"],
            [0.3, 1, 1],
          ],
          rotate: [
            [0, 0],
            [0.09, -9, "in"],
            [0.2, 3, "out"],
            [0.3, 0],
          ],
        },
        { events: [[0.09, signal(turns)]] },
      ),
      length: 0.3,
    },
  };
}
