import type { GameObject } from "../GameObject.ts";

/** Knows which layers touch each other, and lets objects that do touch meet. */
export class CollisionManager {
  static initLayers(): void {}
  static setCollide(_name: string, _partners: readonly string[]): void {}
  static getLayerIndex(_name: string): number {
    return 0;
  }
  /** Without asking for layers: everything in the list counts. */
  static checkEntityAgainstList(_entity: GameObject, _list: readonly GameObject[]): void {}
  static checkListAgainstEntity(_list: readonly GameObject[], _entity: GameObject): void {}
  static checkListAgainstEntityNear(_list: readonly GameObject[], _entity: GameObject): void {}
  static checkAllPairs(_list: readonly GameObject[]): void {}
  static update(): void {}
}
