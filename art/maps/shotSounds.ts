const shot = (name: string) => `audio/flight/shot/${name}.ogg`;

/** The sounds of spawners. The army's plops are soft, because dozens of toys mustn't drown the sound of hits. */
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
