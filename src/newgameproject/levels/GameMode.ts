import { ShellHooks } from "../ShellHooks.ts";
import { ItemKind } from "../shop/Information.ts";

interface ModeRules {
  readonly name: string;
  readonly sideMission?: boolean;
  readonly rifleMinRank?: number;
  readonly defaultMelee?: string;
  readonly defaultRifles?: readonly [string, string];
}

const HARD = {
  rifleMinRank: 7000,
  defaultMelee: "bat",
  defaultRifles: ["wideGun", "machineGun5"],
} as const satisfies Partial<ModeRules>;

/** In the order in which the game lists them. */
const rules: ReadonlyMap<number, ModeRules> = new Map<number, ModeRules>([
  [1001, { name: "Story" }],
  [1002, { name: "Saviour", defaultMelee: "bat", defaultRifles: ["laserGun", "plasmaGun"] }],
  [1004, { name: "Mercenary", ...HARD }],
  [1005, { name: "BOSS FIGHT", sideMission: true, ...HARD }],
  [1007, { name: "TIME ATTACK", sideMission: true, ...HARD }],
  [1006, { name: "SURVIVE WAVE", sideMission: true, ...HARD }],
  [1008, { name: "BossRush", ...HARD }],
  [1009, { name: "TimeAttack", ...HARD }],
]);

/** How the game is played, and with which weapons. The kart races are all of the story. */
export class GameMode {
  static readonly STORY = 1001;
  static readonly BOSS_RUSH = 1008;
  static readonly ids: readonly number[] = [...rules.keys()];
  static current: GameMode | null = null;

  readonly id: number;
  readonly name: string;
  /** The mode takes its rules from the chosen side mission. */
  readonly sideMission: boolean;
  /** How strong a weapon must be at least to be picked. */
  readonly rifleMinRank: number;
  readonly pistolMinRank = 0;
  readonly meleeMinRank = 0;
  /** What the player gets who owns nothing strong enough. */
  readonly defaultMelee: string | null;
  readonly defaultRifle: string | null;
  readonly defaultRifle2: string | null;
  readonly defaultPistol: string | null = null;
  chosenMelee: string | null = null;
  chosenPistol: string | null = null;
  chosenRifle: string | null = null;
  chosenRifle2: string | null = null;
  /** Lives that are kept from level to level. */
  savedLives = 0;

  constructor(id: number) {
    const mode = rules.get(id);
    this.id = id;
    this.name = mode?.name ?? "";
    this.sideMission = mode?.sideMission ?? false;
    this.rifleMinRank = mode?.rifleMinRank ?? 0;
    this.defaultMelee = mode?.defaultMelee ?? null;
    [this.defaultRifle, this.defaultRifle2] = mode?.defaultRifles ?? [null, null];
  }

  /** The mode has lives, gadgets and an armoury of its own: what is won there stays there. */
  get standsAlone(): boolean {
    return this.id !== GameMode.STORY && !this.sideMission;
  }

  selectLoadout(): void {
    const { getNthItemOfKind } = ShellHooks;
    this.chosenPistol = getNthItemOfKind(this.pistolMinRank, ItemKind.PISTOL, 1) ?? this.defaultPistol;
    this.chosenRifle = getNthItemOfKind(this.rifleMinRank, ItemKind.RIFLE, 1) ?? this.defaultRifle;
    this.chosenRifle2 = getNthItemOfKind(this.rifleMinRank, ItemKind.RIFLE, 2) ?? this.defaultRifle2;
    this.chosenMelee = getNthItemOfKind(this.meleeMinRank, ItemKind.MELEE, 1) ?? this.defaultMelee;
  }

  /** In the story the player carries what he likes. */
  refreshLoadout(): void {
    if (this.id !== GameMode.STORY) this.selectLoadout();
  }

  toString(): string {
    return this.name;
  }
}
