import { armed, type bulletSpawner, enemy, type Place, type Thing } from "../mapWorkshop.ts";
import type { Figure } from "../words/assets.ts";

export interface BossWays {
  /** What each word of its figure fires. */
  readonly guns: Readonly<Record<string, ReturnType<typeof bulletSpawner>>>;
  /** Which move follows which. */
  readonly nextAnim: string;
}

type Settings = NonNullable<Parameters<typeof enemy>[2]>;

/** A boss flies in, and stays in the upper part of the picture until it is beaten. */
export const boss = (
  look: Figure,
  [x, y, depth = 8]: Place,
  hp: number,
  { guns, nextAnim }: BossWays,
  settings: Settings = {},
): Thing =>
  armed(
    enemy(look, [x, y, depth], {
      HP: hp,
      isBoss: true,
      showHPBar: "big",
      animToSet: "arrive",
      nextAnim,
      moveInScreen: true,
      velocityY: 1,
      velocityLerp: 0.04,
      moveInScreenTopLimit: 0.2,
      moveInScreenBottomLimit: 0.77,
      bulletSpawnerToActivate: Object.entries(guns)
        .map(([word, { name }]) => `${word}-${name}`)
        .join(),
      ...settings,
    }),
    ...Object.values(guns),
  );
