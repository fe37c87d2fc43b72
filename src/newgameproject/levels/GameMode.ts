interface ModeRules {
  readonly name: string;
  /** What the player knows it by. */
  readonly title: string;
  readonly sideMission?: boolean;
}

/** How the game is played. The kart races are all of the story. */
export class GameMode {
  static readonly STORY = 1001;
  static readonly SAVIOUR = 1002;
  static readonly MERCENARY = 1004;
  static readonly BOSS_RUSH = 1008;
  static readonly TIME_TRIAL = 1009;
  // Those of the side missions.
  static readonly BOSS_CHALLENGE = 1005;
  static readonly WAVE_CHALLENGE = 1006;
  static readonly TIME_CHALLENGE = 1007;

  /** In the order in which the game lists them. */
  private static readonly rules: ReadonlyMap<number, ModeRules> = new Map([
    [GameMode.STORY, { name: "Story", title: "First Flight" }],
    [GameMode.SAVIOUR, { name: "Saviour", title: "Egg Rescue" }],
    [GameMode.MERCENARY, { name: "Mercenary", title: "Toy Storm" }],
    [GameMode.BOSS_CHALLENGE, { name: "BOSS FIGHT", title: "The Hen", sideMission: true }],
    [GameMode.TIME_CHALLENGE, { name: "TIME ATTACK", title: "Quick!", sideMission: true }],
    [GameMode.WAVE_CHALLENGE, { name: "SURVIVE WAVE", title: "Hold Out", sideMission: true }],
    [GameMode.BOSS_RUSH, { name: "BossRush", title: "Boss Rush" }],
    [GameMode.TIME_TRIAL, { name: "TimeAttack", title: "Beat the Clock" }],
  ]);

  static readonly ids: readonly number[] = [...GameMode.rules.keys()];
  static current: GameMode | null = null;

  readonly id: number;
  readonly name: string;
  readonly title: string;
  /** The mode takes its rules from the chosen side mission. */
  readonly sideMission: boolean;
  /** Lives that are kept from level to level. */
  savedLives = 0;

  constructor(id: number) {
    const mode = GameMode.rules.get(id);
    this.id = id;
    this.name = mode?.name ?? "";
    this.title = mode?.title ?? "";
    this.sideMission = mode?.sideMission ?? false;
  }

  /** Also while no mode is chosen. */
  static get isStory(): boolean {
    return (GameMode.current?.id ?? GameMode.STORY) === GameMode.STORY;
  }

  /** The mode has lives, gadgets and an armoury of its own: what is won there stays there. */
  get standsAlone(): boolean {
    return this.id !== GameMode.STORY && !this.sideMission;
  }

  toString(): string {
    return this.name;
  }
}
