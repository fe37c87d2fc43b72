const nothing = () => {};

export interface SideMissionRules {
  /** The number of the area, from 1. */
  readonly area: number;
  /** How hard the mission is, from 1. It is one more for each area, and for each size of the mission. */
  readonly step: number;
  /** A map that the area adds to the mission's map, or null if it adds none. */
  readonly areaMap: string | null;
  /** What the player has to do, in a few words. */
  readonly goal: string;
  /** How much kills are worth. */
  readonly cashMultiplier: number;
  readonly xpMultiplier: number;
  /** How many hit points enemies have, compared to the usual. */
  readonly hpMultiplier: number;
  /** The energy that the mission costs. */
  readonly staminaCost: number;
  /** How strong the player's weapons should be. */
  readonly riflePower: number;
  readonly pistolPower: number;
  readonly meleePower: number;
  /** How many waves the player has to survive, or null if waves don't count. */
  readonly waves: number | null;
  /** The time limit, or null if there is none. */
  readonly seconds: number | null;
}

/** A button of a menu. It stays pressed until its task is done. */
export interface PressedButton {
  resetButton(): void;
}

export interface MissionReward {
  readonly cash: number;
  readonly gold: number;
}

/**
 * Functions that the shell needs, but whose files only load with a flight or the hangar. Those files put their
 * functions here when they load, so that a player who only races doesn't have to wait for them. Until then, the
 * defaults below answer.
 */
export class ShellHooks {
  // Filled in by shop/InformationUnit.ts:

  /** Returns the player's n-th weapon of a kind that is at least this strong. `n` counts from 1. */
  static getNthItemOfKind: (leastPower: number, kind: number, n: number) => string | null = () => null;
  /** Sets how much more a gadget costs each time that one is bought in the same level. */
  static setPriceMultiplier: (item: string, multiplier: number) => void = nothing;

  // Filled in by shop/PurchaseDialogs.ts:

  /** Buys the item at once, if the player can pay for it and carry it. */
  static purchase: (item: string, currency: number) => void = nothing;
  /** Asks the player if he wants to buy the item, and then releases the button that he pressed for it. */
  static confirmGoldPurchase: (item: string, button: PressedButton | null) => void = nothing;

  // Filled in by shop/GunLoadout.ts:

  /** Gives the player back the weapons that he has chosen for the story. */
  static resetWeapons: () => void = nothing;
  /** Gives the player the weapons, lives and prices of a mode. */
  static applyModeLoadout: (modeId: number) => void = nothing;

  // Filled in by menu/actions/ButtonAction.ts:

  /** Runs a text of menu actions on the current map. */
  static runMenuActions: (actions: string) => void = nothing;

  // Filled in by menu/missions/SideMission.ts:

  /** Returns the map of the chosen side mission. */
  static getSideMissionMap: () => string | null = () => null;
  /** Returns null outside of side missions. */
  static getSideMissionRules: () => SideMissionRules | null = () => null;
  /** Marks the side mission as won, and returns the player's reward. */
  static rewardSideMission: () => MissionReward | null = () => null;
  /** Ends the side mission if its time is up and no overlay is open. Returns true if it did. */
  static endOverdueMission: () => boolean = () => false;

  // Filled in by screens/flight/ScreenLoading.ts:

  /** True while a level loads behind its picture. No sound may start then. */
  static isLoadingLevel: () => boolean = () => false;
}
