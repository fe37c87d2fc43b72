import { keysOf, type Moment, type Stand } from "../motion.ts";
import type { Animation, Bone, Event, Picture, Slot } from "../workshop.ts";

/** How an actor appears at one moment. It is hidden while its alpha is 0. */
export interface Look extends Stand {
  /** Name of the picture that it wears. */
  readonly wears: string;
  /** Both scales at once. */
  readonly scale?: number;
  readonly alpha?: number;
}

/** A picture's way through an act, as a function of the seconds since it began. */
export type Actor = (seconds: number) => Look;

export interface Act {
  /** Seconds; a loop needs a whole number of pictures. */
  readonly length: number;
  readonly loop?: boolean;
  /** Where it isn't that of the stage. */
  readonly unit?: number;
  readonly events?: readonly (readonly [time: number, event: Event])[];
  /** From back to front. In an overlay, null stays as the act before has left it. */
  readonly actors: readonly (Actor | null)[];
  readonly overlay?: boolean;
}

const PICTURES_A_SECOND = 60;

/**
 * A skeleton's animations, played by one troupe: the first actor of every act is the same slot, and so on. Slots of
 * their own for each act would all be moved in every step of each of them.
 */
export class Stage {
  readonly bones: Readonly<Record<string, Bone>>;
  /** Empty until an act begins. */
  readonly slots: readonly Slot[];
  readonly animations: Readonly<Record<string, Animation>>;
  /** Name of the slot in front of all others. */
  readonly last: string;

  /**
   * `on` is the bone that carries all actors; `unit` tells how many of the skeleton's units theirs takes. The first so
   * many of each act are `lights`, which brighten what lies below them. What is small or gone at once may lie less
   * `near` to its way, with fewer keys.
   */
  constructor(
    wardrobe: Readonly<Record<string, Picture>>,
    acts: Readonly<Record<string, Act>>,
    { on = "root", unit = 1, lights = 0, near = 1 } = {},
  ) {
    const troupe = Math.max(...Object.values(acts).map(({ actors }) => actors.length));
    const names = Array.from({ length: troupe }, (_, i) => `actor${i + 1}`);
    this.last = names.at(-1) ?? "";
    this.bones = Object.fromEntries(names.map((name) => [name, { on }]));
    this.slots = names.map((name, i) => ({
      name,
      parts: costumes(wardrobe, acts, i),
      show: null,
      ...(i < lights && { blend: "additive" }),
    }));
    this.animations = Object.fromEntries(
      Object.entries(acts).map(([name, act]) => [name, film({ unit, ...act }, names, near)] as const),
    );
  }
}

/** What the actor of this number wears in any of the acts. */
function costumes(
  wardrobe: Readonly<Record<string, Picture>>,
  acts: Readonly<Record<string, Act>>,
  number: number,
): Record<string, { readonly picture: Picture }> {
  const worn = new Set<string>();
  for (const { actors, length } of Object.values(acts))
    for (let frame = 0; frame <= length * PICTURES_A_SECOND; frame++) {
      const look = actors[number]?.(frame / PICTURES_A_SECOND);
      if (look) worn.add(look.wears);
    }
  return Object.fromEntries(
    [...worn].map((name) => {
      const picture = wardrobe[name];
      if (!picture) throw new Error(`An actor wants to wear "${name}", which isn't in the wardrobe.`);
      return [name, { picture }];
    }),
  );
}

function film(act: Act, names: readonly string[], near: number): Animation {
  const { actors, length, loop = false, overlay = false, unit = 1, events = [] } = act;
  const at = (seconds: number): Moment => {
    const bones: Record<string, Stand> = {};
    const show: Record<string, string | null> = {};
    const alphas: Record<string, number> = {};
    actors.forEach((actor, i) => {
      if (!actor) return;
      const name = names[i] ?? "";
      const { wears, x = 0, y = 0, rotate = 0, scale = 1, alpha = 1, ...own } = actor(seconds);
      const [scaleX, scaleY] = [scale * (own.scaleX ?? 1), scale * (own.scaleY ?? 1)];
      bones[name] = { x: x * unit, y: y * unit, rotate, scaleX, scaleY };
      show[name] = alpha > 0.004 ? wears : null;
      alphas[name] = Math.max(0, alpha);
    });
    return { bones, show, alpha: alphas };
  };
  // The last picture must show the very end: what is to vanish would stay otherwise.
  const pictures = Math.ceil(length * PICTURES_A_SECOND - 1e-6);
  return { ...keysOf(pictures / PICTURES_A_SECOND, at, near), loop, overlay, events };
}
