import { keysOf, type Moment, type Stand } from "../motion.ts";
import type { Animation, Bone, Event, Picture, Slot } from "../workshop.ts";

/** How an actor looks at one moment. It is hidden while its alpha is 0. */
export interface Look extends Stand {
  /** The name of its picture in the wardrobe. */
  readonly wears: string;
  /** Scales it in both directions. */
  readonly scale?: number;
  readonly alpha?: number;
}

/** One picture's part in an act: how it looks, as a function of the seconds since the act began. */
export type Actor = (seconds: number) => Look;

export interface Act {
  /** In seconds. A loop needs a whole number of frames. */
  readonly length: number;
  readonly loop?: boolean;
  /** Replaces the unit of the stage. */
  readonly unit?: number;
  readonly events?: readonly (readonly [time: number, event: Event])[];
  /** From back to front. In an overlay, a null actor leaves its slot as the previous act left it. */
  readonly actors: readonly (Actor | null)[];
  readonly overlay?: boolean;
}

const PICTURES_A_SECOND = 60;

/**
 * Plays many short animations with the same slots: the first actor of every act uses the first slot, and so on. If each
 * act had slots of its own, the game would have to move all of them in every step.
 */
export class Stage {
  readonly bones: Readonly<Record<string, Bone>>;
  /** Empty until an act begins. */
  readonly slots: readonly Slot[];
  readonly animations: Readonly<Record<string, Animation>>;
  /** The name of the slot in front of all others. */
  readonly last: string;

  /**
   * `on` is the bone that carries all actors. `unit` is how many units of the skeleton one unit of the actors takes.
   * The first `lights` actors of each act brighten what lies below them. A larger `near` saves keys, but moves the
   * actors less exactly; use it for effects that are small or short.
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

/** Returns all pictures that the actor with this number wears in any of the acts. */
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
  // The last frame must show the very end of the act, otherwise pictures that should be gone would stay.
  const pictures = Math.ceil(length * PICTURES_A_SECOND - 1e-6);
  return { ...keysOf(pictures / PICTURES_A_SECOND, at, near), loop, overlay, events };
}
