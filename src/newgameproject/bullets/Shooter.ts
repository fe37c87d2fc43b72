import type { GameObject } from "../../gamemanager/entity/GameObject.ts";

/** The part of a player that shots need to know. */
export interface Shooter extends GameObject {
  isShielded(): boolean;
}
