import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { Entity } from "./Entity.ts";
import { EntityMapInfo } from "./EntityMapInfo.ts";
import { type CameraSettings, level } from "./EntityWorld.ts";

/** An attribute that shows a warning ends in the name of the object that it points to, from this place on. */
const WARNING_NAME_START = 22;

/** Takes the orders that a level's switches give to the camera and to the game as a whole. */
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

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    if (typeof value === "number") this.setNumber(attribute, value);
    else this.setText(attribute, value);
    if (attribute.includes("showWarning")) showWarning(attribute.slice(WARNING_NAME_START));
    else if (attribute.includes("enemyBlink") && typeof value === "string") {
      level.current?.setEnemyBlink(value === "true");
    }
  }

  private setNumber(attribute: string, value: number): void {
    if (attribute === "drawOrder") {
      this.position.z = value;
      this.drawOrder = value;
      return;
    }
    for (const settings of level.current?.getCameraSettings() ?? []) {
      if (attribute === "offsetX") settings.offsetX = value;
      if (attribute === "offsetY") settings.offsetY = value;
      if (attribute === "lerp") settings.lerp = value;
      if (attribute === "scaleMax") settings.scaleMax = value;
    }
  }

  private setText(attribute: string, value: string): void {
    const world = level.current;
    const allSettings = world?.getCameraSettings() ?? [];
    if (!world || allSettings.length === 0) return;
    if (attribute === "setCamNode" || attribute === "set") world.setCameraNode(value);
    if (attribute === "setTargetObject") world.setCameraTarget(value);
    // The text may name a strength and a pause as well, which no device knows.
    if (attribute === "vibrate") world.vibrate(Number.parseFloat(value) * 1000);
    for (const settings of allSettings) applyText(settings, attribute, value);
  }

  protected override deallocateOwn(): void {
    GlobalObject.instance = null;
    super.deallocateOwn();
  }

  override update(): void {}
  override paint(): void {}
}

function applyText(settings: CameraSettings, attribute: string, value: string): void {
  const isOn = value === "true";
  if (attribute === "isTrapPlayerX") settings.isTrapPlayerX = isOn;
  if (attribute === "isTrapPlayerY") settings.isTrapPlayerY = isOn;
  if (attribute === "lockScrollX") settings.lockScrollX = isOn ? 1 : -1;
  if (attribute === "lockScrollY") settings.lockScrollY = isOn ? 1 : -1;
  if (attribute === "scrollFunction" && (value === "scrollOnGround" || value === "scrollAlways")) {
    settings.scrollFunction = value;
  }
}

function showWarning(name: string): void {
  const target = level.current?.entityByName(name);
  if (target) level.current?.showWarning(target);
}

MapEntityFactory.register({
  name: "GLOBALOBJECT",
  create: (_map, description) => GlobalObject.getInstance(description),
});
