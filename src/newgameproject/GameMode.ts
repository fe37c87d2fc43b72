/** How the game is played. The kart races are all of mode 1001. */
export class GameMode {
  static readonly STORY = 1001;
  static readonly ids: readonly number[] = [1001, 1002, 1004, 1005, 1007, 1006, 1008, 1009];

  readonly id: number;
  readonly name: string;
  /** The mode takes its rules from the chosen side mission. */
  readonly sideMission: boolean;
  /** Lives that are kept from level to level. */
  savedLives = 0;

  constructor(id: number) {
    const [name = "", sideMission = false] = modes[id] ?? [];
    this.id = id;
    this.name = name;
    this.sideMission = sideMission;
  }

  toString(): string {
    return this.name;
  }
}

const modes: Readonly<Record<number, readonly [name: string, sideMission: boolean]>> = {
  1001: ["Story", false],
  1002: ["Saviour", false],
  1004: ["Mercenary", false],
  1005: ["BOSS FIGHT", true],
  1007: ["TIME ATTACK", true],
  1006: ["SURVIVE WAVE", true],
  1008: ["BossRush", false],
  1009: ["TimeAttack", false],
};
