const shot = (name: string) => `audio/flight/shot/${name}.ogg`;

/** What spawners sound like. The plops are the army's: dozens of toys must not drown what hits. */
export const shotSounds = {
  pea: shot("pea1"),
  plop: shot("plop1"),
  highPlop: shot("plop2"),
  zap: shot("zap"),
  bigZap: shot("bigZap"),
  rocket: shot("rocket"),
  cannon: shot("bigRocket"),
  scatter: shot("scatter"),
  spin: shot("spin"),
  gather: shot("gather"),
} as const;
