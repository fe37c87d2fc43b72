/** Where time and waves are counted: between the pause key and a boss's bar. */
export const COUNT = { x: 1182, y: 118 } as const;
/** Half the size of the plate behind each number. */
export const PLATE = { width: 90, height: 22 } as const;
