interface Guests {
  readonly name: string;
  readonly news: string;
}

/**
 * The special guests that fly along in each area's missions, from the first area to the last. They are on the area's
 * own map, in `art/maps/survival/areas.map.ts`.
 */
export const areaGuests: readonly Guests[] = [
  { name: "Piggy banks", news: "Piggy banks go for a walk!" },
  { name: "Kites", news: "Kites ride on the wind!" },
  { name: "Balloons", news: "Balloons have torn loose!" },
  { name: "Barrels", news: "Barrels have slipped away!" },
  { name: "Guns", news: "It rains guns: catch one!" },
  { name: "Ball lightning", news: "Mind the ball lightning!" },
  { name: "Mice", news: "The mice are on the run!" },
  { name: "Trains", news: "Trains have left their rails!" },
  { name: "Robbers", news: "Robbers hide their treasure!" },
  { name: "Everybody", news: "Everybody comes at once!" },
];
