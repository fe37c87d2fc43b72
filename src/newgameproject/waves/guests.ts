import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";

/** How long a guest waits for the screen. A screen that moves sideways may never come. */
const STEPS_TO_WAIT = 30 * STEPS_PER_SECOND;

/** Members that don't tell their wave when they go. An endless flight would drag them all along. */
const guests: GameObject[] = [];
/** How many steps each of them has been there, in the same order. */
const ages: number[] = [];

export function clearGuests(): void {
  guests.length = 0;
  ages.length = 0;
}

export function addGuest(object: GameObject): void {
  if (!guests.includes(object)) guests.push(object);
  ages[guests.indexOf(object)] = 0;
}

/** Their wave keeps them awake until the screen has come to them. Once it has left them behind, they are gone. */
export function updateGuests(): void {
  const { update } = mapRects;
  for (let index = guests.length - 1; index >= 0; index--) {
    const guest = guests[index]!;
    const age = ages[index]! + 1;
    ages[index] = age;
    const isLost = guest.edges.top > update.bottom || age > STEPS_TO_WAIT;
    if (guest.activated && (isLost || guest.areObjectBoundsInsideRect(update))) guest.wave = null;
    if (!guest.shouldRemove() && guest.shouldUpdateObject(update)) continue;
    guest.setRemove(true);
    guests.splice(index, 1);
    ages.splice(index, 1);
  }
}
