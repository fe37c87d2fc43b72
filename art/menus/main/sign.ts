/*
 * Builds the title from separate pieces on a chain of bones and works out its landing, wing beats
 * and letter waves from the time. The landing depends on the seconds since the entrance, the rest
 * mostly on the time in the loop. Values from at are relative to the resting bones, so a scale of
 * 1 keeps the given size.
 */
import { degrees, lerp, smooth } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import type { Slot } from "../../workshop.ts";
import { FACES, GOGGLES, goggles, nameBack, nameFace, rally, wing, wingRoot } from "../logo.ts";
import { type Player, swing } from "../Player.ts";

/** How many seconds the sign falls, and from which height. */
const [FALL, HEIGHT] = [0.23, 48];

/** Returns how high above its place the sign is, and how much it is squashed when it lands. */
function landing(since: number): { readonly y: number; readonly squash: number } {
  // Falls ever faster: -48 at the start, -36 at half the time and 0 at FALL.
  if (since < FALL) return { y: -HEIGHT * (1 - (since / FALL) ** 2), squash: 0 };
  const after = since - FALL;
  // Begins at 0.12, swings over to about -0.05, which stretches the sign, and fades out.
  return { y: 0, squash: 0.12 * Math.exp(-after * 7) * Math.cos(after * 22) };
}

/** The title. It lands on its place, its wings beat, and waves run through its letters. */
export function sign(middleX: number, middleY: number, size: number, density: number): Player {
  // The sign bone scales the pieces by size, so they need only that share of the density.
  const piece = { density: density * size, finish: null } as const;
  const whole = { ...piece, width: 960, height: 510, anchor: [480, 272] } as const;

  const faces = FACES.map((_, i): Slot => {
    const { x, y } = FACES[i] ?? { x: 0, y: 0 };
    // nameFace paints a letter at its place in the whole name. This moves it to the middle of its
    // own picture, and its bone carries it back.
    const picture = sprite({ ...piece, width: 220, height: 240 }, (brush) =>
      brush.moved(-x, -y, () => nameFace(brush, i)),
    );
    return { name: `face${i}`, picture };
  });

  // The sign turns and squashes about a point 110 below its middle. Dividing by size undoes the
  // bone's scale, so signTop lies exactly at middleY again.
  return {
    bones: {
      sign: { x: middleX, y: middleY + 110, scaleX: size, scaleY: size },
      signTop: { on: "sign", y: -110 / size },
      ...Object.fromEntries(
        [-1, 1].map((side) => {
          const [x, y] = wingRoot(side);
          return [`wing${side}`, { on: "signTop", x, y }];
        }),
      ),
      goggles: {
        on: "signTop",
        x: GOGGLES.x,
        y: GOGGLES.y,
        rotate: degrees(GOGGLES.turn),
        scaleX: GOGGLES.size,
        scaleY: GOGGLES.size,
      },
      ...Object.fromEntries(FACES.map(({ x, y }, i) => [`face${i}`, { on: "signTop", x, y }])),
    },
    slots: [
      ...[-1, 1].map(
        (side): Slot => ({
          name: `wing${side}`,
          picture: sprite(
            { ...piece, width: 360, height: 260, anchor: [side < 0 ? 320 : 40, 130] },
            (brush) => wing(brush, side),
          ),
        }),
      ),
      { name: "rally", bone: "signTop", picture: sprite(whole, rally) },
      { name: "name", bone: "signTop", picture: sprite(whole, nameBack) },
      ...faces,
      { name: "goggles", picture: sprite({ ...piece, width: 340, height: 160 }, goggles) },
    ],
    at(seconds, since) {
      const { y, squash } = landing(since);
      // The sine reaches 0 just at FALL, so the extra beat ends without a jump.
      const beat = since < FALL ? Math.sin((since - FALL) * 26) * 9 : 0;
      const flap = beat + 2.2 * swing(seconds, 4);
      return {
        bones: {
          sign: { y, scaleX: 1 + squash, scaleY: 1 - squash },
          "wing-1": { rotate: flap },
          wing1: { rotate: -flap },
          goggles: { rotate: squash * 70 + 1.6 * swing(seconds, 3, 0.2) },
          ...Object.fromEntries(FACES.map((_, i) => [`face${i}`, { y: -hop(seconds, i) }])),
        },
      };
    },
  };
}

/** How high a letter hops. Every three seconds, a wave runs through the letters. */
function hop(seconds: number, letter: number): number {
  // The 9 is three whole waves: it leaves the rhythm alone but keeps the number before % positive.
  // Letter 0 starts at 0.35 seconds, letter 1 at 0.425, and a hop lasts 0.42.
  const since = ((seconds + 9 - 0.35 - letter * 0.075) % 3) / 0.42;
  return since < 1 ? lerp(0, 11, smooth(1 - Math.abs(2 * since - 1))) : 0;
}
