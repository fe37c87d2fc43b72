/** The kinds of hits. They decide how the player falls. */
export const DamageKind = { BLOW: 1, SHOCK: 2, CRUSH: 3 } as const;
