import type { Player } from "./Tune.ts";

/** The drums and small percussion: the number in the kit, and the loudness compared with the others. */
const DRUMS = {
  kick: [36, 0.84],
  stick: [37, 0.71],
  snare: [38, 0.95],
  clap: [39, 0.8],
  lowTom: [45, 1],
  tom: [47, 1],
  highTom: [50, 1],
  hat: [42, 1],
  openHat: [46, 0.95],
  ride: [51, 0.6],
  crash: [49, 0.63],
  splash: [55, 0.63],
  tambourine: [54, 0.53],
  cowbell: [56, 0.75],
  shaker: [70, 0.6],
  bongo: [60, 0.75],
  lowBongo: [61, 0.75],
  conga: [63, 0.71],
  lowConga: [64, 0.67],
  block: [76, 0.75],
  lowBlock: [77, 0.75],
  triangle: [81, 0.45],
  sleighBells: [83, 0.45],
} as const;

type Drum = keyof typeof DRUMS;

/** Makes the players of a drum kit, such as "Room", "Jazz", "Brush" or "Power": one player for each drum. */
export function kit(instrument: string, level = 1): { readonly [drum in Drum]: Player } {
  const players = Object.entries(DRUMS).map(([name, [drum, own]]) => [
    name,
    { instrument, drum, level: own * level, hall: 0.12 },
  ]);
  return Object.fromEntries(players);
}
