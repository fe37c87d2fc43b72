const nothing = () => {};

export interface SideMissionRules {
  /** Counted from 1. */
  readonly area: number;
  /** Counted from 1, too: one more with each area, and with each size of the mission. */
  readonly step: number;
  /** What the area adds to the map that is flown; null where the map stays as it is. */
  readonly areaMap: string | null;
  /** What has to be done, in a few words. */
  readonly goal: string;
  /** What kills are worth. */
  readonly cashMultiplier: number;
  readonly xpMultiplier: number;
  /** How tough enemies are. */
  readonly hpMultiplier: number;
  /** Fuel that it takes. */
  readonly staminaCost: number;
  /** How strong the player's weapons should be. */
  readonly riflePower: number;
  readonly pistolPower: number;
  readonly meleePower: number;
  /** So many waves have to be survived; null where they don't count. */
  readonly waves: number | null;
  /** In which it has to be won; null where time doesn't count. */
  readonly seconds: number | null;
}

/** A button of a menu that has asked for something. */
export interface PressedButton {
  resetButton(): void;
}

export interface MissionReward {
  readonly cash: number;
  readonly gold: number;
}

/**
 * What the shell asks of files that only come with a flight or the hangar. Each of them puts its functions here when it is
 * loaded, so a player who only races doesn't wait for them. Until then, the functions below answer.
 */
export class ShellHooks {
  // Filled in by shop/InformationUnit.ts:

  /** The n-th weapon of a kind, from 1, that the player owns and that is at least this strong. */
  static getNthItemOfKind: (leastPower: number, kind: number, n: number) => string | null = () => null;
  /** What a gadget costs more with every further one that is bought in the same level. */
  static setPriceMultiplier: (item: string, multiplier: number) => void = nothing;

  // Filled in by shop/PurchaseDialogs.ts:

  /** The player takes it at once, if he can pay for it and carry it. */
  static purchase: (item: string, currency: number) => void = nothing;
  /** Asks the player whether he wants to buy it; a button that was pressed for it is let go afterwards. */
  static confirmGoldPurchase: (item: string, button: PressedButton | null) => void = nothing;

  // Filled in by shop/GunLoadout.ts:

  /** The player carries again what he chose for the story. */
  static resetWeapons: () => void = nothing;
  /** Hands out the weapons, lives and prices that a mode prescribes. */
  static applyModeLoadout: (modeId: number) => void = nothing;

  // Filled in by menu/actions/ButtonAction.ts:

  /** Runs a text of menu actions on the map that is shown. */
  static runMenuActions: (actions: string) => void = nothing;

  // Filled in by menu/missions/SideMission.ts:

  /** The map that the chosen side mission is played on. */
  static getSideMissionMap: () => string | null = () => null;
  /** Null outside of side missions. */
  static getSideMissionRules: () => SideMissionRules | null = () => null;
  /** The side mission is won. Answers what the player got for it. */
  static rewardSideMission: () => MissionReward | null = () => null;
  /** Ends the side mission when its time is up and nothing lies over it. Answers whether it did. */
  static endOverdueMission: () => boolean = () => false;

  // Filled in by screens/flight/ScreenLoading.ts:

  /** While a level is made behind its loading screen, no sound starts. */
  static isLoadingLevel: () => boolean = () => false;
}
