import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";

/**
 * How long a guest may wait for the screen to reach it, if its wave comes again. A screen that moves sideways may never
 * get there, and the guests would pile up.
 */
const STEPS_TO_WAIT = 30 * STEPS_PER_SECOND;

/**
 * Members of waves that have been released. They are removed here once the screen has left them behind, because some
 * never tell their wave that they are gone, and an endless flight would collect them.
 */
const guests: GameObject[] = [];
/** For how many more steps each guest may wait, in the same order. */
const stepsLeft: number[] = [];

export function clearGuests(): void {
  guests.length = 0;
  stepsLeft.length = 0;
}

export function addGuest(object: GameObject, comesAgain: boolean): void {
  if (!guests.includes(object)) guests.push(object);
  stepsLeft[guests.indexOf(object)] = comesAgain ? STEPS_TO_WAIT : Number.POSITIVE_INFINITY;
}

/**
 * Guests stay active until the screen has reached them, because they belong to a wave. After that, a guest that is left
 * behind is removed.
 */
export function updateGuests(): void {
  const { update } = mapRects;
  for (let index = guests.length - 1; index >= 0; index--) {
    const guest = guests[index]!;
    const left = stepsLeft[index]! - 1;
    stepsLeft[index] = left;
    const isLost = guest.edges.top > update.bottom || left < 0;
    if (guest.activated && (isLost || guest.areObjectBoundsInsideRect(update))) guest.wave = null;
    if (!guest.shouldRemove() && guest.shouldUpdateObject(update)) continue;
    guest.setRemove(true);
    guests.splice(index, 1);
    stepsLeft.splice(index, 1);
  }
}
