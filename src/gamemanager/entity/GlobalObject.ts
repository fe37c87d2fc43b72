import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { Entity } from "./Entity.ts";
import { EntityMapInfo } from "./EntityMapInfo.ts";
import { type CameraSettings, level } from "./EntityWorld.ts";
import { amount, anything, flag, inside, type Orders, phrase } from "./orders.ts";

/** In an order that shows a warning, the name of the object to point at begins at this index. */
const WARNING_NAME_START = 22;

/**
 * Changes both the settings in use and the stored ones, so that the change remains when the camera node becomes active
 * again.
 */
function set<K extends keyof CameraSettings>(name: K, value: CameraSettings[K]): void {
  for (const settings of level.current?.getCameraSettings() ?? []) settings[name] = value;
}

const hasCameraNode = () => (level.current?.getCameraSettings().length ?? 0) > 0;

function setCameraNode(_object: Entity, name: string): void {
  if (hasCameraNode()) level.current?.setCameraNode(name);
}

/** Receives the orders that switches of a level give to the camera or to the whole game. */
export class GlobalObject extends Entity {
  private static instance: GlobalObject | null = null;

  static getInstance(record: EntityMapInfo | null = null): GlobalObject {
    if (GlobalObject.instance) return GlobalObject.instance;
    const description = record ?? new EntityMapInfo();
    if (!record) description.name = "GlobalObject";
    const made = new GlobalObject(description);
    GlobalObject.instance = made;
    if (!record) level.current?.addEntity(made);
    return made;
  }

  static override readonly orders = {
    drawOrder: amount((object, depth) => {
      object.position.z = depth;
      object.drawOrder = depth;
    }),
    offsetX: amount((_object, value) => set("offsetX", value)),
    offsetY: amount((_object, value) => set("offsetY", value)),
    lerp: amount((_object, value) => set("lerp", value)),
    scaleMax: amount((_object, value) => set("scaleMax", value)),
    isTrapPlayerX: flag((_object, isOn) => set("isTrapPlayerX", isOn)),
    isTrapPlayerY: flag((_object, isOn) => set("isTrapPlayerY", isOn)),
    lockScrollX: flag((_object, isOn) => set("lockScrollX", isOn ? 1 : -1)),
    lockScrollY: flag((_object, isOn) => set("lockScrollY", isOn ? 1 : -1)),
    scrollFunction: phrase((_object, name) => {
      if (name === "scrollOnGround" || name === "scrollAlways") set("scrollFunction", name);
    }),
    setCamNode: phrase(setCameraNode),
    set: phrase(setCameraNode),
    setTargetObject: phrase((_object, name) => {
      if (hasCameraNode()) level.current?.setCameraTarget(name);
    }),
    /** Vibrates for the given seconds. The text may also hold a strength and a pause, which devices don't support. */
    vibrate: phrase((_object, seconds) => {
      if (hasCameraNode()) level.current?.vibrate(Number.parseFloat(seconds) * 1000);
    }),
    enemyBlink: inside(flag((_object, isOn) => level.current?.setEnemyBlink(isOn))),
    /** Shows a warning for the object whose name ends the order. */
    showWarning: inside(
      anything((_object, _value, _source, word) => {
        const target = level.current?.entityByName(word.slice(WARNING_NAME_START));
        if (target) level.current?.showWarning(target);
      }),
    ),
  } satisfies Orders<GlobalObject>;

  protected override deallocateOwn(): void {
    GlobalObject.instance = null;
    super.deallocateOwn();
  }

  override update(): void {}
  override paint(): void {}
}

MapEntityFactory.register({
  name: "GLOBALOBJECT",
  orders: GlobalObject.orders,
  create: (_map, description) => GlobalObject.getInstance(description),
});
