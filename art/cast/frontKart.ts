import { type Brush, downwards } from "../paint/Brush.ts";
import { contour, darker, lighter } from "../paint/colour.ts";
import { along, lerp, type Point, SIDES, type Spot } from "../paint/maths.ts";
import { Rig, type RigPose } from "../paint/Rig.ts";
import { curve, oval, path, polygon } from "../paint/shapes.ts";
import { DRIVERS, type Driver, type DriverName, type Ride } from "./drivers.ts";
import { FACE_LINE } from "./faces/features.ts";
import type { Mood } from "./faces/Mood.ts";
import { chassis, FRONT_CAMERA, steeringWheel, WHEEL_Y, WHEEL_Z } from "./frontChassis.ts";
import type { Paintwork } from "./parts.ts";
import { flatten, Scene } from "./Scene.ts";

// Karts that drive towards the viewer. Here z = 0 is the nose, and the rear axle is at z = 108.

export interface FrontPose extends Pick<RigPose, "yaw" | "roll" | "pitch"> {
  /** How far the front wheels are turned, in radians. */
  readonly steer?: number;
  /** How far the wheels have rolled on towards the next groove, from 0 to 1. */
  readonly spin?: number;
  /** How far the driver leans over, from -1 to 1. */
  readonly lean?: number;
  readonly headTurn?: number;
  readonly mood?: Mood;
}

/** Faces are painted 230 units wide. On a kart they are half that size. */
const HEAD_SIZE = 0.5;

/** Returns where the head is on the kart. */
const headSpot = (lean: number): Spot => [lean * 20, 140 - Math.abs(lean) * 2, 66];

/**
 * Builds the kart in the layers "nose" (kart and body), "tail" (the hero's scarf) and "head". Its point (0, 0) is the
 * road between the front wheels. The driver sits in his own kart, unless `ride` gives him another one.
 */
export function frontScene(name: DriverName, pose: FrontPose = {}, ride: Partial<Ride> = {}): Scene {
  const { yaw = 0, roll = 0, pitch = 0, steer = 0, spin = 0, lean = 0, headTurn = 0, mood } = pose;
  const driver: Driver = { ...DRIVERS[name], ...ride };
  const rig = new Rig({ yaw, roll, pitch, pivot: [0, 20, 50], camera: FRONT_CAMERA });
  const scene = new Scene(rig, { spin, steer: -steer, drop: 0 });
  chassis(scene, driver.colours);
  seat(scene, driver.colours);
  torso(scene, driver, name === "wimbrel", lean);
  driver.kart(scene, driver);

  const [x, y, scale] = rig.project(headSpot(lean));
  const onHead = (draw: (brush: Brush) => void) => (brush: Brush) => {
    const { lineWidth } = brush;
    brush.lineWidth = FACE_LINE;
    brush.at(x, y, headTurn, HEAD_SIZE * scale, () => draw(brush));
    brush.lineWidth = lineWidth;
  };
  if (name === "wimbrel") scene.add("tail", [0, 100, 84], onHead(streamers), 14);
  scene.add(
    "head",
    [0, 100, 40],
    onHead((brush) => {
      collar(brush, driver.cloth);
      brush.contact(oval(4, 66, 92, 48), 0.4, 10);
      driver.face(brush, { goggles: "on", ...mood });
    }),
    16,
  );
  return scene;
}

/** Paints the whole kart onto one picture. */
export const paintFront = (brush: Brush, name: DriverName, pose?: FrontPose) =>
  flatten(frontScene(name, pose), brush);

/** Returns where the middle of the head is in the picture, and how large a unit of the face is there. */
export function headOf({
  yaw = 0,
  roll = 0,
  pitch = 0,
  lean = 0,
}: FrontPose): readonly [number, number, number] {
  const [x, y, scale] = new Rig({ yaw, roll, pitch, pivot: [0, 20, 50], camera: FRONT_CAMERA }).project(
    headSpot(lean),
  );
  return [x, y, HEAD_SIZE * scale];
}

function seat(scene: Scene, colours: Paintwork): void {
  const shape = scene.rig.body([-30, 42, 96, 10], [30, 42, 96, 10], [-25, 84, 104, 13], [25, 84, 104, 13]);
  scene.add("nose", [0, 70, 98], (brush) =>
    brush.form(shape, {
      fill: downwards(shape, lighter(colours.seat, 0.25), colours.seat, darker(colours.seat, 0.3)),
      base: colours.seat,
      depth: 11,
    }),
  );
}

/** The driver below his head, with both hands on the steering wheel. */
function torso(scene: Scene, driver: Driver, winged: boolean, lean: number): void {
  const { rig } = scene;
  const { coat, belly, paws = lighter(coat, 0.08) } = driver;
  scene.add("nose", [0, 70, 80], (brush) => {
    const shape = rig.body([0, 58, 78, 29], [lean * 10, 92, 74, 22]);
    const [left, , right, bottom] = shape.getBounds();
    brush.form(shape, {
      fill: winged ? "#f9c581" : coat,
      depth: 16,
      marks: () => brush.soft(oval((left + right) / 2, bottom - 14, 17, 34), belly, 1, 3),
    });
  });
  steeringWheel(scene);
  for (const side of SIDES)
    scene.add(
      "nose",
      [side * 34, 84, 62],
      (brush) => {
        const shoulder: Spot = [side * 22 + lean * 8, 79, 76];
        const elbow: Spot = [side * 40 + lean * 4, 66, 62];
        const hand: Spot = [side * 19, WHEEL_Y + 4 - side * lean * 5, WHEEL_Z];
        brush.form(rig.body([...elbow, 9.5], [...hand, 8.5]), { fill: coat, depth: 8 });
        brush.form(rig.body([...shoulder, 11], [...elbow, 10]), { fill: coat, depth: 8 });
        const [x, y, scale] = rig.project(hand);
        brush.at(
          x,
          y,
          side * 0.2,
          scale * Math.max(0.3, Math.cos(rig.yaw)),
          () =>
            winged
              ? wingTip(brush)
              : brush.form(oval(0, 0, 10.5, 9.5), {
                  fill: paws,
                  depth: 6,
                  gloss: () => brush.line(path("M-3 2V10M3 2V10"), contour(darker(paws, 0.2)), 1.5, 0.8),
                }),
          scale,
        );
      },
      22,
    );
}

function wingTip(brush: Brush): void {
  brush.form(oval(0, 1, 11.5, 10.5), {
    fill: "#c67f45",
    depth: 6,
    marks: () => brush.soft(oval(0, 12, 14, 8), "#fff0cc", 1, 0.6),
    gloss: () => brush.line(path("M-4 1V13M4 1V13"), "#6b3626", 1.6, 0.85),
  });
}

/** The scarf that every driver wears, painted around the middle of the head. */
function collar(brush: Brush, cloth: string): void {
  brush.contact(oval(4, 100, 84, 26), 0.4, 10);
  const band = curve([
    [-78, 78],
    [0, 92],
    [78, 78],
    [84, 106],
    [0, 128],
    [-84, 106],
  ]);
  brush.form(band, {
    fill: cloth,
    depth: 16,
    marks: () =>
      brush.line(path("M-70 108Q-30 100 10 114M-40 122Q20 108 70 100"), darker(cloth, 0.5), 3, 0.6),
  });
}

/** The ends of the hero's scarf, which stream back over his right shoulder. */
function streamers(brush: Brush): void {
  const cloth = DRIVERS.wimbrel.cloth;
  streamer(brush, -14, 0.86, 1.4, darker(cloth, 0.26));
  streamer(brush, 0, 1, 0, cloth);
}

function streamer(brush: Brush, drop: number, long: number, wave: number, colour: string): void {
  const spine = (t: number): Point => [
    -(50 + t * 150 * long),
    92 + drop - t * 58 + Math.sin(t * 5 + wave) * 20 * t,
  ];
  const across = (t: number, far: number): Point => {
    const [from, to] = [spine(t), spine(t + 0.01)];
    const step = Math.hypot(to[0] - from[0], to[1] - from[1]);
    return [from[0] - ((to[1] - from[1]) / step) * far, from[1] + ((to[0] - from[0]) / step) * far];
  };
  const edge = (way: number) => along(27, (t) => across(t, way * lerp(12.2, 20.7, t)));
  brush.form(polygon([...edge(-1), spine(0.84), ...edge(1).reverse()]), {
    fill: colour,
    depth: 12,
    marks: () => {
      const fold = (t: number, tone: string, wide: number, strength: number, blur: number) =>
        brush.line(polygon([across(t, -34), across(t, 34)], false), tone, wide, strength, blur);
      fold(0.24, darker(colour, 0.5), 15, 0.45, 4);
      fold(0.5, lighter(colour, 0.6), 15, 0.45, 4);
      fold(0.76, darker(colour, 0.5), 15, 0.45, 4);
      fold(0.7, "#fff0cc", 9, 1, 0);
    },
  });
}
