import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Entity } from "../entity/Entity.ts";
import type { MapSelectable } from "../gui/Selectable.ts";

/** A button in a menu. */
export interface MapButton extends Entity, MapSelectable {
  readonly name: string;
  setScale(scale: number): void;
  /** The collider that gives the button its shape and depth, or null if the map has none for it. */
  readonly collider: CollisionPoly | null;
  isPointInside(x: number, y: number): boolean;
  /** True if players tap it fast and often, so that each tap counts. */
  readonly isHammered: boolean;
  /** True if a click only leads back to the last page. */
  readonly isWayBack: boolean;
  /** True from press to release, even while the finger is off the button. */
  isPressing: boolean;
  onPointerPressed(pointer: number, x: number, y: number): void;
  onPointerReleased(pointer: number, x: number, y: number): void;
  onPointerDragged(pointer: number, x: number, y: number): void;
  /** Moves the focus to the control that the player will want next. */
  leadOn(): void;
  /** The finger has left the button, or was lifted somewhere else. */
  onDeselect(): void;
}
