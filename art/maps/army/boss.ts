import {
  armed,
  type Beat,
  type bulletSpawner,
  enemy,
  musicNode,
  type Place,
  type Thing,
  tell,
  trigger,
  warn,
} from "../mapWorkshop.ts";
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

const NOWHERE = [0, 0, 0, 0] as const;
const SECONDS_OF_WARNING = 2.6;

/** After so many seconds a band across the screen, then the tune of bosses, and then he comes. */
export function announced(who: Thing, seconds = 1): readonly Beat[] {
  const tune = musicNode([0, 0], NOWHERE, ["audio/music/bossMusic1"], { playSuddenly: true });
  const entrance = trigger([0, 0], NOWHERE, [tell(tune, "playMusic", 1)], { activationType: "otherSwitch" });
  const alarm = trigger([0, 0], NOWHERE, [warn(entrance)], { activationType: "otherSwitch" });
  return [
    [seconds, { ...alarm, companions: [tune, entrance] }],
    [SECONDS_OF_WARNING, who],
  ];
}
