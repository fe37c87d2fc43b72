/** How it blows over an area. All but the name are shares of the worst that there is. */
export interface Weather {
  readonly name: string;
  readonly wind: number;
  /** How much stronger it gets from time to time. */
  readonly gusts: number;
  readonly rain: number;
  readonly thunder: number;
  readonly gloom: number;
}

const calm = { wind: 0, gusts: 0, rain: 0, thunder: 0, gloom: 0 } as const;

/** From the first area to the last. */
export const weathers: readonly Weather[] = [
  { ...calm, name: "A light breeze", wind: 0.12 },
  { ...calm, name: "A fresh wind", wind: 0.35, gusts: 0.3 },
  { ...calm, name: "Gusts", wind: 0.45, gusts: 0.9 },
  { ...calm, name: "First drops", wind: 0.3, gusts: 0.2, rain: 0.2, gloom: 0.25 },
  { ...calm, name: "Showers", wind: 0.4, gusts: 0.3, rain: 0.5, gloom: 0.4 },
  { ...calm, name: "Thunder", wind: 0.25, rain: 0.15, thunder: 0.6, gloom: 0.7 },
  { ...calm, name: "Heavy rain", wind: 0.2, rain: 1, gloom: 0.55 },
  { name: "A gale", wind: 1, gusts: 0.8, rain: 0.35, thunder: 0, gloom: 0.45 },
  { name: "The storm", wind: 0.8, gusts: 0.7, rain: 0.8, thunder: 0.7, gloom: 0.8 },
  { name: "The worst of it", wind: 1, gusts: 1, rain: 1, thunder: 1, gloom: 1 },
];
