/**
 * The game's own numbers for keys, whatever key of the player's keyboard or button of a pad sends them. Letters have
 * 150 to 175, digits from 1 on 104 to 112; some of them are what players shoot or throw with.
 */
export const GameKey = {
  DIGIT_1: 104,
  DIGIT_2: 105,
  DIGIT_3: 106,
  DIGIT_4: 107,
  DIGIT_5: 108,
  DIGIT_0: 113,
  UP: 114,
  DOWN: 115,
  LEFT: 116,
  RIGHT: 117,
  ENTER: 118,
  BACKSPACE: 122,
  PAGE_UP: 123,
  PAGE_DOWN: 124,
  CHARGE_GUN: 125,
  BACK: 131,
  A: 150,
  E: 154,
  SHOOT: 150,
  THROW: 155,
  L: 161,
  CYCLE_GUNS: 175,
  JUMP: 176,
  TAB: 178,
  STOP_PLAYER: 179,
} as const;
