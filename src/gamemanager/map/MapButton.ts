import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { Entity } from "../entity/Entity.ts";
import type { MapSelectable } from "../gui/Selectable.ts";

/** An object of a menu that takes clicks. */
export interface MapButton extends Entity, MapSelectable {
  readonly name: string;
  setScale(scale: number): void;
  /** Its shape and depth, when the map gives it one of its own. */
  readonly collider: CollisionPoly | null;
  isPointInside(x: number, y: number): boolean;
  /** Between these two, the finger may slide off and come back. */
  isPressing: boolean;
  onPointerPressed(pointer: number, x: number, y: number): void;
  onPointerReleased(pointer: number, x: number, y: number): void;
  onPointerDragged(pointer: number, x: number, y: number): void;
  /** Takes the focus to what whoever has chosen this wants next. */
  leadOn(): void;
  /** The finger has slid off, or has left the glass elsewhere. */
  onDeselect(): void;
}
