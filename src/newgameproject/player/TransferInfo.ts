import type { Player } from "./Player.ts";

export interface Place {
  readonly x: number;
  readonly y: number;
}

/** A request that one player takes another's place, by boarding an empty ride or leaving one. */
export type TransferRequest =
  | { readonly kind: "enter"; readonly source: Player; readonly ride: Player }
  | {
      readonly kind: "leave";
      readonly source: Player;
      /** Where the rider gets out. Null is the middle of the ride. */
      readonly exit: Place | null;
      /** True if the ride was lost with its rider inside. */
      readonly dies: boolean;
      readonly respawns: boolean;
    };

/**
 * Hands everything that stays the same from one player to the next. The direction in which a figure looks isn't part of
 * it: rides look to a side, and a plane that did so would be a mirror image.
 */
export class TransferInfo {
  private readonly x: number;
  private readonly y: number;

  constructor(private readonly source: Player) {
    this.x = source.position.x;
    this.y = source.position.y;
  }

  apply(target: Player, place: Place | null): void {
    const { source } = this;
    target.playerId = source.playerId;
    target.drawOrder = source.drawOrder;
    target.setPosition([place?.x ?? this.x, place?.y ?? this.y]);
    target.clampToCameraX = source.clampToCameraX;
    target.clampToCameraY = source.clampToCameraY;
    target.flyUpwardVelocity = source.flyUpwardVelocity;
    target.guns.inventory.takeOver(source.guns.inventory);
    if (source.hasParent()) source.parent.addChild(target);
    for (const child of source.children.toArray()) target.addChild(child);
    for (const drone of source.drones.list.splice(0)) {
      drone.setOwner(target);
      target.drones.list.push(drone);
    }
    if (target.movementType !== source.movementType) target.setMovementType(source.movementType);
  }
}
