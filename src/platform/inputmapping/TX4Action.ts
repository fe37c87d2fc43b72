/** Everything that a player can do, whichever key or pad button triggers it. Bindings are stored in this order. */
const ACTIONS = [
  "RIGHT",
  "LEFT",
  "UP",
  "DOWN",
  "SHOOT",
  "JUMP",
  "THROW",
  "STOP_PLAYER",
  "CHARGE_GUN",
  "SELECT_GUN_1",
  "SELECT_GUN_2",
  "SELECT_GUN_3",
  "CYCLE_GUNS",
  "PAUSE",
  "USE_GADGET",
] as const;

export type TX4Action = (typeof ACTIONS)[number];

const PREFIX = "TX4ACTION_";

export const TX4Action = {
  RIGHT: "RIGHT",
  LEFT: "LEFT",
  UP: "UP",
  DOWN: "DOWN",
  SHOOT: "SHOOT",
  JUMP: "JUMP",
  THROW: "THROW",
  STOP_PLAYER: "STOP_PLAYER",
  CHARGE_GUN: "CHARGE_GUN",
  SELECT_GUN_1: "SELECT_GUN_1",
  SELECT_GUN_2: "SELECT_GUN_2",
  SELECT_GUN_3: "SELECT_GUN_3",
  CYCLE_GUNS: "CYCLE_GUNS",
  PAUSE: "PAUSE",
  USE_GADGET: "USE_GADGET",

  values: ACTIONS,

  /** Finds an action by its name, with or without "TX4ACTION_", in capitals or small letters. Null if there is none. */
  fromString(name: string): TX4Action | null {
    const upper = name.toUpperCase();
    const plain = upper.includes(PREFIX) ? upper.slice(PREFIX.length) : upper;
    return ACTIONS.find((action) => action === plain) ?? null;
  },
} as const;
