/** Codes that hazards, projectiles and power-up boxes send to karts through `onExternalEvent`. */
export const RACE_EVENT_SKID = 619;
export const RACE_EVENT_HIT = 620;
export const RACE_EVENT_ITEM_RECEIVED = 621;
export const RACE_EVENT_SPIKES = 622;
