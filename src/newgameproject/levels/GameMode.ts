import { ShellHooks } from "../ShellHooks.ts";
import { ItemKind } from "../shop/ItemKind.ts";

interface ModeRules {
  readonly name: string;
  /** The name that the player sees. */
  readonly title: string;
  readonly sideMission?: boolean;
  readonly rifleMinRank?: number;
  readonly neededGunPower?: number;
  readonly defaultMelee?: string;
  readonly defaultRifles?: readonly [string, string];
}

const HARD = {
  rifleMinRank: 7000,
  defaultMelee: "bat",
  defaultRifles: ["wideGun", "machineGun5"],
} as const satisfies Partial<ModeRules>;

/** The way in which the game is played. All kart races belong to the story. */
export class GameMode {
  static readonly STORY = 1001;
  static readonly SAVIOUR = 1002;
  static readonly MERCENARY = 1004;
  static readonly BOSS_RUSH = 1008;
  static readonly TIME_TRIAL = 1009;
  // The modes of side missions.
  static readonly BOSS_CHALLENGE = 1005;
  static readonly WAVE_CHALLENGE = 1006;
  static readonly TIME_CHALLENGE = 1007;

  /**
   * The modes, in the order in which the game lists them. The weapons here only fill gaps if the player has none that
   * are strong enough. The weapons that a mode lends him are in `armoriesInDifferentModes.json`; some modes lend no
   * gun.
   */
  private static readonly rules: ReadonlyMap<number, ModeRules> = new Map<number, ModeRules>([
    [GameMode.STORY, { name: "Story", title: "First Flight" }],
    [
      GameMode.SAVIOUR,
      {
        name: "Saviour",
        title: "Egg Rescue",
        defaultMelee: "bat",
        defaultRifles: ["laserGun", "plasmaGun"],
      },
    ],
    [GameMode.MERCENARY, { name: "Mercenary", title: "Toy Storm", ...HARD }],
    [GameMode.BOSS_CHALLENGE, { name: "BOSS FIGHT", title: "Duel", sideMission: true, ...HARD }],
    [GameMode.TIME_CHALLENGE, { name: "TIME ATTACK", title: "Quick!", sideMission: true, ...HARD }],
    [GameMode.WAVE_CHALLENGE, { name: "SURVIVE WAVE", title: "Hold Out", sideMission: true, ...HARD }],
    // Any gun from the shop is strong enough, but the darts are too weak.
    [GameMode.BOSS_RUSH, { name: "BossRush", title: "Boss Rush", ...HARD, neededGunPower: 2000 }],
    [GameMode.TIME_TRIAL, { name: "TimeAttack", title: "Beat the Clock", ...HARD }],
  ]);

  static readonly ids: readonly number[] = [...GameMode.rules.keys()];
  static current: GameMode | null = null;

  readonly id: number;
  readonly name: string;
  readonly title: string;
  /** True if the rules of the mode come from the chosen side mission. */
  readonly sideMission: boolean;
  /** How strong a weapon must be to be chosen for this mode. */
  readonly rifleMinRank: number;
  readonly pistolMinRank = 0;
  readonly meleeMinRank = 0;
  /** With guns that are much weaker than this, the player gets a warning. */
  readonly neededGunPower: number;
  /** Used if the player owns no weapon that is strong enough. */
  readonly defaultMelee: string | null;
  readonly defaultRifle: string | null;
  readonly defaultRifle2: string | null;
  readonly defaultPistol: string | null = null;
  chosenMelee: string | null = null;
  chosenPistol: string | null = null;
  chosenRifle: string | null = null;
  chosenRifle2: string | null = null;
  /** The player's lives in this mode, which are kept from level to level. */
  savedLives = 0;

  constructor(id: number) {
    const mode = GameMode.rules.get(id);
    this.id = id;
    this.name = mode?.name ?? "";
    this.title = mode?.title ?? "";
    this.sideMission = mode?.sideMission ?? false;
    this.rifleMinRank = mode?.rifleMinRank ?? 0;
    this.neededGunPower = mode?.neededGunPower ?? this.rifleMinRank;
    this.defaultMelee = mode?.defaultMelee ?? null;
    [this.defaultRifle, this.defaultRifle2] = mode?.defaultRifles ?? [null, null];
  }

  /** True if the mode is the story, or no mode is chosen. */
  static get isStory(): boolean {
    return (GameMode.current?.id ?? GameMode.STORY) === GameMode.STORY;
  }

  /** True if the mode has its own lives, gadgets and armoury, which the player can't take to other modes. */
  get standsAlone(): boolean {
    return this.id !== GameMode.STORY && !this.sideMission;
  }

  /** Chooses the player's own weapons if they are strong enough for this mode, otherwise its default weapons. */
  selectLoadout(): void {
    const { getNthItemOfKind } = ShellHooks;
    this.chosenPistol = getNthItemOfKind(this.pistolMinRank, ItemKind.PISTOL, 1) ?? this.defaultPistol;
    this.chosenRifle = getNthItemOfKind(this.rifleMinRank, ItemKind.RIFLE, 1) ?? this.defaultRifle;
    this.chosenRifle2 = getNthItemOfKind(this.rifleMinRank, ItemKind.RIFLE, 2) ?? this.defaultRifle2;
    this.chosenMelee = getNthItemOfKind(this.meleeMinRank, ItemKind.MELEE, 1) ?? this.defaultMelee;
  }

  /** Chooses the weapons again. In the story, the player chooses them himself. */
  refreshLoadout(): void {
    if (this.id !== GameMode.STORY) this.selectLoadout();
  }

  toString(): string {
    return this.name;
  }
}
