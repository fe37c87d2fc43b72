import { alpha } from "../paint/colour.ts";
import { degrees, item } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { oval } from "../paint/shapes.ts";
import {
  type Animation,
  type Bone,
  type PicturePart,
  type SkeletonDescription,
  type Slot,
  skeleton,
} from "../workshop.ts";
import { type Film, kartAnimations, NEEDED } from "./kartAnimations.ts";
import { keysOf, type Moment, type Stand } from "./motion.ts";
import { skullOf } from "./paintRacer.ts";
import { AT_REST, FULL_TURN, JOINTS, type KartPose, kartRig } from "./pose.ts";
import type { Racer } from "./Racer.ts";
import { ribbonBones, ribbonMesh, waveRibbon } from "./ribbon.ts";
import type { Layer } from "./Scene.ts";
import { paintSail } from "./sail.ts";
import { DENSITY, LOOKS, nearest, paintViews, SPINS, TURNS, UNIT } from "./views.ts";

/** The layers that turn with the driver's back hang on it, the others on the kart. */
const ON_BODY: readonly Layer[] = ["neck", "head"];
/** Steps of 1/60 s for which each picture of a rolling wheel stays. */
const SPIN_STEPS = 2;
/** Height of the sail's hem over the ground. */
const SAIL = 214;

/** Where a layer's joint lies on the picture, seen from the bone that carries it. */
function jointOf(layer: Layer, { turn, pitch }: Pick<KartPose, "turn" | "pitch">): readonly [number, number] {
  const rig = kartRig(turn * FULL_TURN, pitch);
  const [x, y] = rig.project(JOINTS[layer]);
  if (!ON_BODY.includes(layer)) return [x * UNIT, y * UNIT];
  const [bodyX, bodyY] = rig.project(JOINTS.body);
  return [(x - bodyX) * UNIT, (y - bodyY) * UNIT];
}

const earOf = (racer: Racer, place: number, look: number) => {
  const { longitude, latitude } = item(racer.ears, place);
  const [x, y] = skullOf(racer, look).at(longitude, latitude, 0.93);
  return [x * UNIT, y * UNIT] as const;
};

function bonesOf(racer: Racer): Record<string, Bone> {
  const joint = (layer: Layer): Bone => {
    const [x, y] = jointOf(layer, AT_REST);
    return { on: ON_BODY.includes(layer) ? "body" : "kart", x, y };
  };
  return {
    kart: {},
    nose: joint("nose"),
    body: joint("body"),
    rear: joint("rear"),
    tail: joint("tail"),
    neck: joint("neck"),
    head: joint("head"),
    sail: { on: "kart", y: -SAIL * UNIT },
    ...Object.fromEntries(
      racer.ears.map((_, i) => {
        const [x, y] = earOf(racer, i, racer.gaze);
        return [`ear${i + 1}`, { on: "head", x, y }];
      }),
    ),
    ...(racer.ribbon && ribbonBones(racer.ribbon, racer.ribbon.on)),
    vfx: {},
    playerPowerup: { on: "kart", y: -36 * UNIT },
    collisionVfx_front: { y: -74 * UNIT },
    collisionVfx_back: { y: -22 * UNIT },
    clip: {},
  };
}

/** How all bones and slots stand in a pose, as a change from the skeleton as built. */
function standIn(racer: Racer, pose: KartPose, seconds: number): Moment {
  const moved = (layer: Layer): Stand => {
    const [x, y] = jointOf(layer, pose);
    const [restX, restY] = jointOf(layer, AT_REST);
    return { x: x - restX, y: y - restY };
  };
  const turn = nearest(TURNS, pose.turn);
  const spin = Math.floor((seconds * 60) / SPIN_STEPS + 0.01) % SPINS;
  const side = Math.sign(pose.look || 1) * Math.min(1, Math.max(0.35, Math.abs(pose.look) * 2.5));
  const body = moved("body");
  const head = moved("head");
  return {
    bones: {
      kart: {
        y: -pose.lift * UNIT,
        rotate: pose.tilt,
        scaleX: 1 / Math.sqrt(pose.height),
        scaleY: pose.height,
      },
      nose: moved("nose"),
      rear: moved("rear"),
      body: { ...body, y: (body.y ?? 0) - pose.hop * UNIT, rotate: pose.lean },
      neck: moved("neck"),
      head: { ...head, y: (head.y ?? 0) - pose.hop * 0.5 * UNIT, rotate: pose.nod },
      tail: { ...moved("tail"), rotate: pose.tail },
      sail: {
        rotate: -pose.tilt * 0.5,
        scaleX: Math.max(0.01, pose.sail),
        scaleY: Math.max(0.01, pose.sail),
      },
      ...Object.fromEntries(
        racer.ears.map(({ longitude }, i) => {
          const [x, y] = earOf(racer, i, pose.look);
          const [restX, restY] = earOf(racer, i, racer.gaze);
          const out = Math.sign(longitude || 0.5);
          return [
            `ear${i + 1}`,
            { x: x - restX, y: y - restY, rotate: pose.ears * out + degrees(pose.look) * 0.12 },
          ];
        }),
      ),
      ...(racer.ribbon && waveRibbon(racer.ribbon, pose)),
      ...(racer.ribbon?.on === "neck" && { scarf: { scaleX: side } }),
    },
    show: {
      nose: `nose${turn}`,
      rear: `rear${turn}`,
      wheelLeft: spin ? `wheelLeft${turn}_${spin}` : null,
      wheelRight: spin ? `wheelRight${turn}_${spin}` : null,
      body: pose.cheer ? "cheer" : pose.turn < -0.5 ? "left" : pose.turn > 0.5 ? "right" : "ahead",
      head: `head${nearest(LOOKS, pose.look)}`,
      sail: pose.sail > 0.02 ? "sail" : null,
    },
    alpha: { shadow: pose.shadow },
  };
}

function slotsOf(racer: Racer, rival: boolean): Slot[] {
  const views = paintViews(racer);
  const choice = (
    name: string,
    pictures: Record<string, PicturePart["picture"]>,
    show: string | null,
    bone = name,
  ): Slot => ({
    name,
    bone,
    show,
    parts: Object.fromEntries(Object.entries(pictures).map(([part, picture]) => [part, { picture }])),
  });
  const numbered = <T>(name: string, list: readonly T[]) =>
    Object.fromEntries(list.map((entry, i) => [`${name}${i}`, entry]));
  const wheel = (side: "left" | "right", name: string) =>
    choice(
      name,
      Object.fromEntries(
        views.karts.flatMap(({ wheels }, turn) =>
          wheels.map((half, i) => [`${name}${turn}_${i + 1}`, half[side]]),
        ),
      ),
      null,
      "rear",
    );
  const small = { density: DENSITY / UNIT, unit: UNIT };
  const ears = racer.ears.map(
    ({ paint, turn = 0 }, i): Slot => ({
      name: `ear${i + 1}`,
      picture: sprite(
        { width: 130 * UNIT, height: 110 * UNIT, anchor: [65 * UNIT, 90 * UNIT], ...small },
        paint,
      ),
      rotate: turn,
    }),
  );
  const ribbon: Slot[] = racer.ribbon
    ? [
        {
          name: "ribbon",
          bone: racer.ribbon.on === "neck" ? "scarf" : "tail",
          mesh: ribbonMesh(racer.ribbon),
        },
      ]
    : [];
  const shade = alpha("#2b1458", 1);
  const shadow = sprite(
    { width: 230 * UNIT, height: 60 * UNIT, density: 1 / UNIT, unit: UNIT, finish: null },
    (brush) => {
      brush.soft(oval(10, -4, 94, 15), "#4a2f86", 0.3, 6);
      brush.soft(oval(2, -1, 84, 8), shade, 0.45, 3.5);
    },
  );
  const last = "head";
  return [
    ...(rival
      ? [
          {
            name: "mask",
            bone: "clip",
            hidden: true,
            setByCode: true,
            clip: [
              [-2000, -4000],
              [2000, -4000],
              [2000, 0],
              [-2000, 0],
            ],
            until: last,
          } satisfies Slot,
        ]
      : []),
    { name: "shadow", bone: "root", picture: shadow },
    choice(
      "sail",
      {
        sail: sprite(
          {
            width: 250 * UNIT,
            height: 210 * UNIT,
            anchor: [125 * UNIT, 70 * UNIT],
            density: 1.5 / UNIT,
            unit: UNIT,
          },
          (brush) => paintSail(brush, racer.colours),
        ),
      },
      null,
    ),
    choice(
      "nose",
      numbered(
        "nose",
        views.karts.map(({ nose }) => nose),
      ),
      "nose4",
    ),
    choice("body", views.bodies, "ahead"),
    choice(
      "rear",
      numbered(
        "rear",
        views.karts.map(({ rear }) => rear),
      ),
      "rear4",
    ),
    wheel("left", "wheelLeft"),
    wheel("right", "wheelRight"),
    ...(views.tail ? [{ name: "tail", picture: views.tail }] : []),
    ...(racer.ribbon?.on === "tail" ? ribbon : []),
    ...(views.neck ? [{ name: "neck", picture: views.neck }] : []),
    ...(racer.ribbon?.on === "neck" ? ribbon : []),
    ...ears,
    choice(last, numbered("head", views.heads), "head3"),
    { name: "boundingbox", bone: "root", box: [-220, -640, 220, 0] },
  ];
}

const animationOf = (racer: Racer, film: Film): Animation => ({
  ...keysOf(film.length, (seconds) => standIn(racer, film.at(seconds), seconds)),
  loop: film.loop ?? false,
  events: film.events ?? [],
});

/** A racer's kart as the race drives it. */
export function kart(path: string, racer: Racer, { rival = false } = {}) {
  const bones = bonesOf(racer);
  const description: SkeletonDescription = {
    bones:
      racer.ribbon?.on === "neck"
        ? { ...bones, scarf: { on: "neck" }, ...ribbonBones(racer.ribbon, "scarf") }
        : bones,
    slots: slotsOf(racer, rival),
    animations: Object.fromEntries(
      Object.entries(kartAnimations(racer, rival)).map(([name, film]) => [name, animationOf(racer, film)]),
    ),
    needs: {
      animations: NEEDED,
      bones: rival
        ? ["playerPowerup", "clip"]
        : ["vfx", "playerPowerup", "collisionVfx_front", "collisionVfx_back"],
      slots: rival ? ["boundingbox", "mask"] : ["boundingbox"],
      boxes: ["boundingbox"],
      events: rival ? [] : [15],
    },
  };
  return skeleton(path, description);
}
