import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";

/** Members that don't tell their wave when they go. An endless flight would drag them all along. */
const guests: GameObject[] = [];

export function clearGuests(): void {
  guests.length = 0;
}

export function addGuest(object: GameObject): void {
  if (!guests.includes(object)) guests.push(object);
}

/** Their wave keeps them awake until the screen has come to them. Once it has left them behind, they are gone. */
export function updateGuests(): void {
  const { update } = mapRects;
  for (let index = guests.length - 1; index >= 0; index--) {
    const guest = guests[index]!;
    const isBehind = guest.edges.top > update.bottom;
    if (guest.activated && (isBehind || guest.areObjectBoundsInsideRect(update))) guest.wave = null;
    if (!guest.shouldRemove() && guest.shouldUpdateObject(update)) continue;
    guest.setRemove(true);
    guests.splice(index, 1);
  }
}
