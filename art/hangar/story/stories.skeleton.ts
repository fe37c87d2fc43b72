import { during, out } from "../../effects/moves.ts";
import { keysOf, type Stand } from "../../motion.ts";
import { smooth } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { type Animation, type Bone, type Picture, type Slot, signal, skeleton } from "../../workshop.ts";
import { end } from "./end.ts";
import type { Layer, Scene } from "./Layer.ts";
import { middle } from "./middle.ts";
import { start } from "./start.ts";

/** The game draws stories at two thirds of their size. */
const UNIT = 1.5;
const WIDTH = 1280;
const HEIGHT = 720;
const SECONDS = 4.2;
/** Seconds for which the last picture goes on moving, while the player takes his time. */
const REST = 16;
/** Seconds in which a picture pushes the previous one aside. */
const TURN = 0.4;
/** How much a picture grows while it is shown, as a share of its size. */
const NEARER = 0.08;
/**
 * How much larger than the screen each picture is. Without this, the edges would show, because the game draws at 0.666,
 * which is a little less than two thirds.
 */
const MARGIN = 0.004;

/** At these events, the game shows the button that skips the story, and the one that goes on. */
const SKIP = signal(2);
const NEXT = signal(19);

const nameOf = (scene: Scene, index: number) => `${scene.name}${index}`;

function picture({ paint, motion, reach }: Layer, { name, width = WIDTH }: Scene): Picture {
  const size = motion ? [2 * reach, 2 * reach] : [width, HEIGHT];
  return sprite(
    {
      width: (size[0] ?? 0) * UNIT,
      height: (size[1] ?? 0) * UNIT,
      anchor: motion ? [reach * UNIT, reach * UNIT] : [0, 0],
      unit: UNIT,
      density: 1 / UNIT,
      finish: null,
      palette: name,
    },
    paint,
  );
}

/** Moves the view over a picture. It travels along a wide picture to its end, and moves closer to any other. */
function pan({ width = WIDTH }: Scene, seconds: number, index: number): Stand {
  const way = smooth(during(seconds, 0, SECONDS));
  const nearer = width > WIDTH ? 0 : NEARER * way;
  const scale = 1 + MARGIN + nearer;
  const aside = 0.2 + (index % 2) * 0.6;
  const further = (width - WIDTH) * scale * way;
  return {
    x: -(WIDTH * (MARGIN / 2 + nearer * aside) + further) * UNIT,
    y: (-HEIGHT * UNIT * (MARGIN + nearer)) / 2,
    scaleX: scale,
    scaleY: scale,
  };
}

/** The pictures come in from the right, one after the other. The first is there at once. */
function show(scenes: readonly Scene[]): Animation {
  const told = scenes.length * SECONDS;
  const moment = (time: number) => {
    const bones: Record<string, Stand> = {};
    const shown: Record<string, string | null> = {};
    const alpha: Record<string, number> = {};
    scenes.forEach((scene, index) => {
      const seconds = time - index * SECONDS;
      const isLast = index === scenes.length - 1;
      const isSeen = seconds >= 0 && (isLast || seconds < SECONDS + TURN);
      const now = isSeen ? seconds : 0;
      const aside = index === 0 ? 0 : WIDTH * UNIT * (1 - out(now / TURN));
      const eye = pan(scene, now, index);
      bones[scene.name] = { ...eye, x: (eye.x ?? 0) + aside };
      scene.layers.forEach(({ motion }, place) => {
        const name = nameOf(scene, place);
        const { x = 0, y = 0, alpha: light = 1, ...stand } = motion?.(now) ?? {};
        if (motion) bones[name] = { ...stand, x: x * UNIT, y: y * UNIT };
        shown[name] = isSeen ? name : null;
        alpha[name] = light;
      });
    });
    return { bones, show: shown, alpha };
  };
  return {
    ...keysOf(told + REST, moment, 2),
    events: [
      [1, SKIP],
      [told - 0.8, NEXT],
      ...scenes.flatMap(({ sounds = [] }, index) =>
        sounds.map(([seconds, sound]) => [index * SECONDS + seconds, sound] as const),
      ),
    ],
  };
}

function story(
  name: string,
  scenes: readonly Scene[],
  parts: Readonly<Record<string, readonly [number, number]>>,
) {
  const bones: Record<string, Bone> = {};
  const slots: Slot[] = [];
  for (const scene of scenes) {
    bones[scene.name] = { x: (-WIDTH / 2) * UNIT, y: (-HEIGHT / 2) * UNIT };
    scene.layers.forEach((layer, place) => {
      const own = nameOf(scene, place);
      const [x, y] = layer.at;
      if (layer.motion) bones[own] = { on: scene.name, x: x * UNIT, y: y * UNIT, rotate: layer.turn };
      slots.push({
        name: own,
        bone: layer.motion ? own : scene.name,
        picture: picture(layer, scene),
        hidden: true,
      });
    });
  }
  return skeleton(`Images/GUI/story/${name}`, {
    bones,
    slots,
    animations: Object.fromEntries(
      Object.entries(parts).map(([part, [from, to]]) => [part, show(scenes.slice(from, to))]),
    ),
    needs: { animations: Object.keys(parts), events: [2, 19] },
  });
}

export const stories = [
  story("start", start, { seen_ABC: [0, 3], seen_DE: [3, 5] }),
  story("mid", middle, { seen_ABC: [0, 3] }),
  story("end", end, { seen_ABC: [0, 3] }),
];
