interface Guests {
  readonly name: string;
  readonly news: string;
}

/**
 * The special guests that fly along in each area's missions, from the first area to the last. They are on the area's
 * own map, in `art/maps/survival/areas.map.ts`.
 */
export const areaGuests: readonly Guests[] = [
  { name: "Piggy banks", news: "Piggy banks out for a walk!" },
  { name: "Kites", news: "Kites are riding the wind!" },
  { name: "Balloons", news: "Balloons are on the loose!" },
  { name: "Barrels", news: "Runaway barrels!" },
  { name: "Guns", news: "It's raining guns! Catch one!" },
  { name: "Ball lightning", news: "Watch out: ball lightning!" },
  { name: "Mice", news: "The mice are on the run!" },
  { name: "Trains", news: "Trains off the rails!" },
  { name: "Robbers", news: "Robbers are hiding treasure!" },
  { name: "Everybody", news: "Here they come, all at once!" },
];
