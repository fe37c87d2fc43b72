import type { GameObject } from "../../gamemanager/entity/GameObject.ts";

/** What shots ask of a player. */
export interface Shooter extends GameObject {
  isShielded(): boolean;
}
