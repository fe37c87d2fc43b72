import { during, hump, out, pop, wave } from "../effects/moves.ts";
import { spark } from "../effects/sparks.ts";
import type { Act, Actor } from "../effects/stage.ts";
import type { Brush } from "../paint/Brush.ts";
import { item, lerp, rad, TURN } from "../paint/maths.ts";
import { inked } from "../paint/parts.ts";
import { sprite } from "../paint/picture.ts";
import { type BoneTracks, type Picture, signal } from "../workshop.ts";
import { buttonShape, type ItemKind, itemCard } from "./card.ts";
import { peel, spikeBomb } from "./hazards.ts";
import { FUSE_END, finBomb, fireball, fuseSpark, roundBomb } from "./shots.ts";
import { oilDrop, shield } from "./signs.ts";

/** The game draws the button at half its size, so one pixel of the screen takes this many units. */
const UNIT = 2;
/** Scale of an item's sign on its card. */
const SIGN = 0.86;

interface Item {
  readonly kind: ItemKind;
  readonly paint: (brush: Brush) => void;
  /** How far above the painter's (0, 0) the item's middle lies. Things that are painted from their foot need this. */
  readonly up?: number;
  readonly size?: number;
}

/** The items, by their names in the game's code. */
const items: Readonly<Record<string, Item>> = {
  shield: { kind: "guard", paint: shield },
  oilSpill: { kind: "drop", paint: oilDrop },
  banana: { kind: "drop", paint: peel, up: 42, size: 0.72 },
  redSpikeBomb: { kind: "drop", paint: spikeBomb, up: 48 },
  fireBall: { kind: "fire", paint: fireball, size: 0.95 },
  dropBomb: { kind: "fire", paint: (brush) => finBomb(brush, 40) },
  purpleBomb: {
    kind: "fire",
    size: 0.96,
    paint: (brush) => {
      roundBomb(brush);
      brush.at(...FUSE_END, 0, 1, () => fuseSpark(brush));
    },
  },
};
const names = Object.keys(items);
const itemOf = (name: string): Item => items[name] ?? { kind: "guard", paint: shield };

/** Paints an item on its card, as it looks when it is ready to be used. */
export function readyItem(brush: Brush, name: string): void {
  const { kind, paint, up = 0, size = 1 } = itemOf(name);
  itemCard(brush, kind);
  inked(brush, 0, up * size * SIGN, size * SIGN, paint);
}

const onButton = (width: number, paint: (brush: Brush) => void, finished = false): Picture =>
  sprite(
    {
      width: width * UNIT,
      height: width * UNIT,
      unit: UNIT,
      density: 1,
      ...(!finished && { finish: null }),
    },
    paint,
  );

const iconOf = ({ paint, up = 0, size = 1 }: Item) =>
  onButton(130, (brush) => brush.at(0, up * size * SIGN, 0, size * SIGN, () => paint(brush)), true);

const cardOf = (name: string) => `${itemOf(name).kind}Card`;

/** The signs turn past as if they were glued to a drum: its radius, and the degrees from one sign to the next. */
const DRUM = { radius: 34, step: 96 };
/** Seconds after which the last sign stands still, the item can be used, and the animation ends. */
const [TURNED, READY, LENGTH] = [0.8, 0.9, 1.1];

/** The signs that rush past. The last one stays. */
const rush = (name: string): readonly string[] => {
  const others = names.filter((other) => other !== name);
  return [...others, ...others.slice(2), name];
};

/** How many signs have gone past. They are fast at first, and the last one swings a little past its place. */
const turned = (seconds: number, signs: readonly string[]) =>
  (signs.length - 1) * (1 - (1 - during(seconds, 0, TURNED)) ** 2.2) +
  0.16 * hump(during(seconds, TURNED - 0.06, TURNED + 0.14));

/** Two actors take turns as the sign in front. This makes one of them. */
const onDrum =
  (signs: readonly string[], turn: 0 | 1): Actor =>
  (seconds) => {
    const gone = turned(seconds, signs);
    const place = turn + 2 * Math.round((gone - turn) / 2);
    const angle = (gone - place) * DRUM.step;
    return {
      wears: item(signs, place),
      y: DRUM.radius * Math.sin(rad(angle)),
      scaleY: Math.max(0.05, Math.cos(rad(angle))),
      alpha: Math.abs(angle) < 78 ? 1 : 0,
    };
  };

/** Sparks that fly off the rim of the card. */
const burst = (from: number, reach: number): Actor[] =>
  [0, 1, 2, 3, 4, 5].map((place) => (seconds) => {
    const t = during(seconds, from, from + 0.34);
    const angle = (place / 6) * TURN + 0.5;
    const far = lerp(54, reach, out(t));
    return {
      wears: "spark",
      x: Math.cos(angle) * far,
      y: Math.sin(angle) * far,
      rotate: 90 * t,
      scale: (place % 2 ? 1.1 : 0.8) * hump(0.2 + 0.8 * t),
      alpha: t > 0 && t < 1 ? 1 : 0,
    };
  });

function shuffle(name: string): Act {
  const signs = rush(name);
  // A shield is used as soon as it is ready, so its card disappears by itself.
  const ready = name === "shield" ? LENGTH - 0.05 : READY;
  const size = (seconds: number) =>
    (pop(during(seconds, 0, 0.2)) + 0.14 * hump(during(seconds, TURNED - 0.02, TURNED + 0.2))) *
    (name === "shield" ? 1 - during(seconds, ready - 0.1, ready) ** 2 : 1);
  const onCard =
    (actor: Actor): Actor =>
    (seconds) => {
      const look = actor(seconds);
      return { ...look, y: (look.y ?? 0) * size(seconds), scale: size(seconds) };
    };
  return {
    length: LENGTH,
    events: [[ready, signal(7)]],
    actors: [
      onCard((seconds) => ({ wears: cardOf(item(signs, Math.round(turned(seconds, signs)))) })),
      onCard(onDrum(signs, 0)),
      onCard(onDrum(signs, 1)),
      onCard((seconds) => ({
        wears: "flash",
        alpha: seconds < TURNED ? 0 : 0.8 * (1 - during(seconds, TURNED, TURNED + 0.2)),
      })),
      ...burst(TURNED, 104),
    ],
  };
}

/** A card that is ready swells once in a while, to remind the player of it. */
const ready = (name: string): Act => ({
  length: 1.4,
  loop: true,
  actors: [
    (seconds) => ({ wears: cardOf(name), scale: 1 + 0.05 * hump(during(seconds, 0, 0.25)) }),
    (seconds) => ({
      wears: name,
      y: -2 * wave(seconds, 1 / 1.4),
      scale: 1 + 0.12 * hump(during(seconds, 0.03, 0.33)),
      rotate: 5 * Math.sin(during(seconds, 0.05, 0.5) * TURN * 1.5) * (1 - during(seconds, 0.05, 0.5)),
    }),
  ],
});

/** How many actors play the card and what lies on it. The press leaves them as they are. */
export const ON_CARD = 4;

const press: Act = {
  length: 0.4,
  overlay: true,
  actors: [
    ...Array.from({ length: ON_CARD }, () => null),
    (seconds) => ({ wears: "flash", scale: 1.04 + seconds, alpha: 0.9 * (1 - during(seconds, 0, 0.14)) }),
    ...burst(0.06, 116),
  ],
};

/** The card shrinks under the finger, springs up and disappears. */
export const used: BoneTracks = {
  scale: [
    [0, 1, 1],
    [0.05, 0.84, 0.84, "out"],
    [0.15, 1.14, 1.14, "out"],
    [0.3, 0, 0, "in"],
  ],
  rotate: [
    [0.15, 0],
    [0.3, 25, "in"],
  ],
};

const acts: Readonly<Record<string, Act>> = {
  blank: { length: 0.1, actors: [] },
  powerUpPress: press,
  ...Object.fromEntries(
    names.flatMap((name) => [
      [`powerupShuffle_${name}`, shuffle(name)],
      [`powerupShuffle_${name}_idle`, ready(name)],
    ]),
  ),
};

export const itemButton = {
  acts: Object.fromEntries(Object.entries(acts).map(([name, act]) => [name, { ...act, unit: UNIT }])),
  wardrobe: {
    ...Object.fromEntries(names.map((name) => [name, iconOf(itemOf(name))])),
    fireCard: onButton(170, (brush) => itemCard(brush, "fire")),
    dropCard: onButton(170, (brush) => itemCard(brush, "drop")),
    guardCard: onButton(170, (brush) => itemCard(brush, "guard")),
    flash: onButton(150, (brush) => brush.soft(buttonShape, "#ffffff", 0.95, 1)),
    spark: onButton(50, (brush) => spark(brush, 15)),
  },
};
