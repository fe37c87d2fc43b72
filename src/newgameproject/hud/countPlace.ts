/** Where the clock and the number of the wave are: between the pause button and a boss's health bar. */
export const COUNT = { x: 1182, y: 118 } as const;
/** Half the size of the plate behind them. */
export const PLATE = { width: 90, height: 22 } as const;
