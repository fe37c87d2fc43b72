/** In the order in which the game lists them. */
const rules: ReadonlyMap<number, { readonly name: string; readonly sideMission?: boolean }> = new Map([
  [1001, { name: "Story" }],
  [1002, { name: "Saviour" }],
  [1004, { name: "Mercenary" }],
  [1005, { name: "BOSS FIGHT", sideMission: true }],
  [1007, { name: "TIME ATTACK", sideMission: true }],
  [1006, { name: "SURVIVE WAVE", sideMission: true }],
  [1008, { name: "BossRush" }],
  [1009, { name: "TimeAttack" }],
]);

/** How the game is played. The kart races are all of the story. */
export class GameMode {
  static readonly STORY = 1001;
  static readonly BOSS_RUSH = 1008;
  static readonly ids: readonly number[] = [...rules.keys()];
  static current: GameMode | null = null;

  readonly id: number;
  readonly name: string;
  /** The mode takes its rules from the chosen side mission. */
  readonly sideMission: boolean;
  /** Lives that are kept from level to level. */
  savedLives = 0;

  constructor(id: number) {
    const mode = rules.get(id);
    this.id = id;
    this.name = mode?.name ?? "";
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
