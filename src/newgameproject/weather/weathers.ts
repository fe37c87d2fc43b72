/** How it blows over an area. All numbers are shares of the worst that there is. */
export interface Weather {
  readonly name: string;
  /** What comes with it: that is on the area's own map, in `art/maps/survival/areas.map.ts`. */
  readonly brings: string;
  readonly wind: number;
  /** How much stronger it gets from time to time. */
  readonly gusts: number;
  readonly rain: number;
  readonly thunder: number;
  readonly gloom: number;
}

type Row = readonly [
  name: string,
  brings: string,
  wind: number,
  gusts?: number,
  rain?: number,
  thunder?: number,
  gloom?: number,
];

const rows: readonly Row[] = [
  ["A light breeze", "Piggy banks go for a walk!", 0.12],
  ["A fresh wind", "Kites ride on the wind!", 0.35, 0.3],
  ["Gusts", "Balloons have torn loose!", 0.45, 0.9],
  ["First drops", "Barrels have slipped away!", 0.3, 0.2, 0.2, 0, 0.25],
  ["Showers", "It rains guns: catch one!", 0.4, 0.3, 0.5, 0, 0.4],
  ["Thunder", "Mind the ball lightning!", 0.25, 0, 0.15, 0.6, 0.7],
  ["Heavy rain", "The mice run for shelter!", 0.2, 0, 1, 0.3, 0.55],
  ["A gale", "Trains have left their rails!", 1, 0.8, 0.35, 0.3, 0.45],
  ["The storm", "Robbers hide their treasure!", 0.8, 0.7, 0.8, 0.7, 0.8],
  ["The worst of it", "Everybody comes at once!", 1, 1, 1, 1, 1],
];

/** From the first area to the last. */
export const weathers: readonly Weather[] = rows.map(
  ([name, brings, wind, gusts = 0, rain = 0, thunder = 0, gloom = 0]) => ({
    name,
    brings,
    wind,
    gusts,
    rain,
    thunder,
    gloom,
  }),
);
