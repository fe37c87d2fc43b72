interface ModeRules {
  readonly name: string;
  /** What the player knows it by. */
  readonly title: string;
  readonly sideMission?: boolean;
}

/** In the order in which the game lists them. */
const rules: ReadonlyMap<number, ModeRules> = new Map([
  [1001, { name: "Story", title: "First Flight" }],
  [1002, { name: "Saviour", title: "Egg Rescue" }],
  [1004, { name: "Mercenary", title: "Toy Storm" }],
  [1005, { name: "BOSS FIGHT", title: "The Hen", sideMission: true }],
  [1007, { name: "TIME ATTACK", title: "Quick!", sideMission: true }],
  [1006, { name: "SURVIVE WAVE", title: "Hold Out", sideMission: true }],
  [1008, { name: "BossRush", title: "Boss Rush" }],
  [1009, { name: "TimeAttack", title: "Beat the Clock" }],
]);

/** How the game is played. The kart races are all of the story. */
export class GameMode {
  static readonly STORY = 1001;
  static readonly BOSS_RUSH = 1008;
  static readonly ids: readonly number[] = [...rules.keys()];
  static current: GameMode | null = null;

  readonly id: number;
  readonly name: string;
  readonly title: string;
  /** The mode takes its rules from the chosen side mission. */
  readonly sideMission: boolean;
  /** Lives that are kept from level to level. */
  savedLives = 0;

  constructor(id: number) {
    const mode = rules.get(id);
    this.id = id;
    this.name = mode?.name ?? "";
    this.title = mode?.title ?? "";
    this.sideMission = mode?.sideMission ?? false;
  }

  /** The mode has lives, gadgets and an armoury of its own: what is won there stays there. */
  get standsAlone(): boolean {
    return this.id !== GameMode.STORY && !this.sideMission;
  }

  toString(): string {
    return this.name;
  }
}
