import type { Stand } from "../motion.ts";
import { clamp, degrees, item, rad } from "../paint/maths.ts";
import type { Bone } from "../workshop.ts";
import { skullOf } from "./paintRacer.ts";
import { AT_REST, FULL_TURN, JOINTS, type KartPose, kartRig } from "./pose.ts";
import type { Racer, Ribbon } from "./Racer.ts";
import { ribbonBones, waveRibbon } from "./ribbon.ts";
import { LAYERS, type Layer } from "./Scene.ts";
import { UNIT } from "./views.ts";

/** The bone that carries a layer. Neck and head lean over with the driver's back, all other layers hang on the kart. */
const bearerOf = (layer: Layer) => (layer === "neck" || layer === "head" ? "body" : "kart");

/** A kart that is thrown off the road turns round a point at this height, not round its wheels. */
const BALANCE = 85;

/** A driver ducks while he races, so that the player sees more of the road above his head. */
const DUCKED = { down: 6, size: 0.94 };

/** Height of the sail's hem above the ground. */
const SAIL_HEIGHT = 226;

/** Returns the place of a layer's joint in the picture, seen from the bone that carries it. */
function jointOf(layer: Layer, { turn, pitch }: KartPose): readonly [number, number] {
  const rig = kartRig(turn * FULL_TURN, pitch);
  const [x, y] = rig.project(JOINTS[layer]);
  if (bearerOf(layer) === "kart") return [x * UNIT, y * UNIT];
  const [bodyX, bodyY] = rig.project(JOINTS.body);
  return [(x - bodyX) * UNIT, (y - bodyY) * UNIT];
}

/** The part of the head's turn that the ears follow. If they followed all of it, one ear would hide the other. */
const EARS_FOLLOW = 0.6;

function earOf(racer: Racer, place: number, look: number): readonly [number, number] {
  const { longitude, latitude } = item(racer.ears, place);
  const [x, y] = skullOf(racer, look * EARS_FOLLOW).at(longitude, latitude, 0.93);
  return [x * UNIT, y * UNIT];
}

/**
 * Returns 1 for a ribbon as painted, or -1 if it streams to the other side. A scarf streams away from where the driver
 * looks, a tail out of the bend.
 */
function streamOf({ on, joints }: Ribbon, gaze: number, { look, turn }: KartPose): number {
  const [tip] = item(joints, -1);
  const side = on === "neck" ? look / Math.min(gaze, 0.4) : 1 - 4 * turn * Math.sign(tip);
  return Math.sign(side || 1) * clamp(Math.abs(side), 0.55, 1);
}

/** Height of the aim mark over a rival. It is the height of the camera, where no kart in front hides the mark. */
const AIM_HEIGHT = 226;

export function kartBones(racer: Racer, rival: boolean): Record<string, Bone> {
  const layers = LAYERS.map((layer): [string, Bone] => {
    const [x, y] = jointOf(layer, AT_REST);
    return [
      layer,
      {
        on: bearerOf(layer),
        x,
        y,
        ...(layer === "body" && { y: y + DUCKED.down * UNIT, scaleX: DUCKED.size, scaleY: DUCKED.size }),
      },
    ];
  });
  const ears = racer.ears.map((_, i): [string, Bone] => {
    const [x, y] = earOf(racer, i, racer.gaze);
    return [`ear${i + 1}`, { on: "head", x, y }];
  });
  return {
    // The game moves these two. `ground` stays on the road while the kart flies, and `springs` rocks when the kart is
    // hit.
    ground: {},
    springs: {},
    shadow: { on: "ground" },
    kart: { on: "springs" },
    ...Object.fromEntries([...layers, ...ears]),
    sail: { on: "kart", y: -SAIL_HEIGHT * UNIT, scaleX: 1.2, scaleY: 1.2 },
    ...(racer.ribbon && { stream: { on: racer.ribbon.on }, ...ribbonBones(racer.ribbon, "stream") }),
    vfx: {},
    playerPowerup: rival ? { y: -AIM_HEIGHT * UNIT } : { on: "rear", y: 6 * UNIT },
    collisionVfx_front: { y: -74 * UNIT },
    collisionVfx_back: { y: -22 * UNIT },
    clip: {},
  };
}

/** Returns where all bones are in a pose, as changes from the skeleton as built. */
export function standOf(racer: Racer, pose: KartPose): Record<string, Stand> {
  const move = (layer: Layer, up = 0, rotate = 0): Stand => {
    const [x, y] = jointOf(layer, pose);
    const [restX, restY] = jointOf(layer, AT_REST);
    return { x: x - restX, y: y - restY - up * UNIT, rotate };
  };
  const ears = racer.ears.map(({ longitude }, i): [string, Stand] => {
    const [x, y] = earOf(racer, i, pose.look);
    const [restX, restY] = earOf(racer, i, racer.gaze);
    const outwards = pose.ears * Math.sign(longitude || 1);
    return [
      `ear${i + 1}`,
      { x: x - restX, y: y - restY, rotate: outwards + degrees(pose.look) * 0.12 + pose.sway },
    ];
  });
  const sail = Math.max(0.01, pose.sail);
  const shadow = 1 / (1 + pose.lift / 300);
  const flung = clamp(pose.lift / 10);
  return {
    kart: {
      x: (pose.slide - BALANCE * Math.sin(rad(pose.tilt)) * flung) * UNIT,
      y: -(pose.lift + BALANCE * (1 - Math.cos(rad(pose.tilt))) * flung) * UNIT,
      rotate: pose.tilt,
      scaleX: 1 / Math.sqrt(pose.height),
      scaleY: pose.height,
    },
    shadow: { x: pose.slide * UNIT, scaleX: shadow, scaleY: shadow },
    nose: move("nose"),
    rear: move("rear"),
    body: move("body", pose.hop, pose.lean),
    neck: move("neck"),
    head: move("head", pose.hop * 0.5, pose.nod),
    tail: move("tail", 0, pose.tail),
    sail: { y: (1 - sail) * 110 * UNIT, rotate: -pose.tilt * 0.5, scaleX: sail, scaleY: sail },
    ...Object.fromEntries(ears),
    ...(racer.ribbon && waveRibbon(racer.ribbon, pose)),
    ...(racer.ribbon && { stream: { scaleX: streamOf(racer.ribbon, racer.gaze, pose) } }),
  };
}
