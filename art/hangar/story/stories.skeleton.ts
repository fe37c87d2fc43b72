import { sprite } from "../../paint/picture.ts";
import { type Animation, type Picture, type Point, signal, skeleton } from "../../workshop.ts";
import { end } from "./end.ts";
import { middle } from "./middle.ts";
import { start } from "./start.ts";
import type { Scene } from "./storyCast.ts";

/** The game draws stories at two thirds. */
const UNIT = 1.5;
const HEIGHT = 720;
const SECONDS = 3.4;
const FADE = 0.5;

/** What the game shows when it hears of them. */
const SKIP = signal(2);
const NEXT = signal(19);

interface Panel {
  readonly name: string;
  readonly scene: Scene;
  readonly width: number;
}

const picture = ({ scene, width }: Panel): Picture =>
  sprite(
    {
      width: width * UNIT,
      height: HEIGHT * UNIT,
      anchor: [0, 0],
      unit: UNIT,
      density: 1 / UNIT,
      finish: null,
      palette: scene.name,
    },
    scene,
  );

/** The picture's upper left corner, so that it fills the screen while the eye goes over it. */
function way({ width }: Panel, index: number): { from: Point; to: Point; grow: number } {
  const [x, y] = [-640 * UNIT, -360 * UNIT];
  if (width > 1280) return { from: [x, y], to: [x - (width - 1280) * UNIT, y], grow: 1 };
  const grow = 1.08;
  const [dx, dy] = [1280 * UNIT * (grow - 1), HEIGHT * UNIT * (grow - 1)];
  return { from: [x, y], to: [x - dx * ((index % 2) * 0.6 + 0.2), y - dy / 2], grow };
}

/** One picture after the other: each fades in over the last one, and the eye moves slowly over it. */
function show(panels: readonly Panel[], isFirst: boolean): Animation {
  const length = panels.length * SECONDS;
  return {
    length,
    ease: "linear",
    slots: Object.fromEntries(
      panels.map(({ name }, index) => [
        name,
        {
          show: [[0, index === 0 ? name : null], ...(index === 0 ? [] : [[index * SECONDS, name] as const])],
          alpha: [
            [index * SECONDS, index === 0 && isFirst ? 1 : 0],
            [index * SECONDS + FADE, 1],
          ],
        },
      ]),
    ),
    bones: Object.fromEntries(
      panels.map((panel, index) => {
        const { from, to, grow } = way(panel, index);
        const [begin, last] = [index * SECONDS, (index + 1) * SECONDS];
        return [
          panel.name,
          {
            move: [
              [begin, 0, 0],
              [last, to[0] - from[0], to[1] - from[1], "inOut"],
            ],
            scale: [
              [begin, 1, 1],
              [last, grow, grow, "inOut"],
            ],
          },
        ];
      }),
    ),
    events: [
      [1, SKIP],
      [length - 0.8, NEXT],
    ],
  };
}

function story(
  name: string,
  scenes: readonly Scene[],
  parts: Readonly<Record<string, readonly [number, number]>>,
) {
  const panels = scenes.map((scene, index) => ({
    name: `picture${index + 1}`,
    scene,
    width: index === 4 ? 2560 : 1280,
  }));
  const [x, y] = [-640 * UNIT, -360 * UNIT];
  return skeleton(`Images/GUI/story/${name}`, {
    bones: Object.fromEntries(panels.map((panel) => [panel.name, { x, y }])),
    slots: panels.map((panel) => ({ name: panel.name, picture: picture(panel), hidden: true })),
    animations: Object.fromEntries(
      Object.entries(parts).map(([part, [from, to]]) => [part, show(panels.slice(from, to), from === 0)]),
    ),
    needs: { animations: Object.keys(parts), events: [2, 19] },
  });
}

export const stories = [
  story("start", start, { seen_ABC: [0, 3], seen_DE: [3, 5] }),
  story("mid", middle, { seen_ABC: [0, 3] }),
  story("end", end, { seen_ABC: [0, 3] }),
];
