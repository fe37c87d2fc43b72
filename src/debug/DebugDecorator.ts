/*
 * Fills the current map with random decorations and keeps a map record for each one. The settings
 * file names sets of images, and each set is tried on every collider that it does not ignore.
 * Every picture is first written as a record and then created from it, so what is saved matches
 * what was placed. Removing pictures also drops their records, so they are not saved later.
 */
import type { Entity } from "../gamemanager/entity/Entity.ts";
import type { MapRecord } from "../gamemanager/map/mapText.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import { Debug } from "../platform/Debug.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { PlatformService } from "../platform/page/PlatformService.ts";
import { DebugView } from "./DebugView.ts";
import { type DecoratorSettings, decoratorSets } from "./DecoratorSettings.ts";
import { findSpots, type Spot } from "./decorationSpots.ts";
import { saveRecords } from "./editedRecords.ts";
import { addToRunningMap } from "./spawnForDebug.ts";

/** The settings are read again each time, so that they can be changed while the map is open. */
const SETS = new URL("../../art/maps/decorations.json", import.meta.url);

/**
 * A single number is a fixed value: [5] draws between 5 and 5. An empty list gives 0.
 */
const draw = ([low = 0, high = low]: readonly number[]) => PlatformService.getRandomFloat(low, high);

/**
 * Strews pictures over the ground of a map. The key 0 strews them again, R removes them, and switching the tool off
 * saves them.
 */
export class DebugDecorator extends DebugView {
  private readonly placed = new Map<Entity, MapRecord>();

  override keyPressed(key: number): void {
    if (key === GameKey.R) this.remove();
    if (key !== GameKey.DIGIT_0) return;
    this.decorate().catch((failure) => Debug.printException("DebugDecorator", failure));
  }

  override deactivateDebug(): void {
    saveRecords(this.placed.values(), "decorations");
    // Only the records are forgotten here. The pictures stay on the map, and R no longer reaches
    // them.
    this.placed.clear();
  }

  private remove(): void {
    for (const entity of this.placed.keys()) entity.setRemove(true);
    this.placed.clear();
  }

  private async decorate(): Promise<void> {
    const sets = decoratorSets(await (await fetch(SETS)).json(), "decorations.json");
    const map = PolygonMap.currentMap;
    if (!map) return;
    // The old pictures go only after the settings have loaded, so a failed load leaves them in
    // place. Nothing below waits, so two quick presses cannot mix their pictures.
    this.remove();
    for (const [name, { images, settings }] of sets) {
      const known = images.filter((image) => map.resources.getTexture(image, map.mapPaths[0] ?? ""));
      if (known.length === 0) continue;
      for (const collider of map.colliders) {
        if (settings.ignoredCollider.some((part) => collider.name.includes(part))) continue;
        for (const spot of findSpots(collider, settings, draw)) {
          // Rounding can give 0, which leaves the spot empty.
          const amount = Math.round(draw(settings.amount));
          for (let count = 0; count < amount; count++) this.place(map, name, known, settings, spot);
        }
      }
    }
  }

  private place(
    map: PolygonMap,
    set: string,
    images: readonly string[],
    settings: DecoratorSettings,
    { x, y, slope }: Spot,
  ): void {
    const image = images[PlatformService.getRandom(images.length)] ?? "";
    const scale = draw(settings.scale) / 100;
    const [offsetX = 0, offsetY = 0] = settings.positionOffset;
    const height = map.resources.getTexture(image, map.mapPaths[0] ?? "")?.height ?? 0;
    // The scale is a percentage. A picture 200 high at 50 percent is drawn 100 high, so it is
    // lifted by 50 to stand on the spot.
    const lift = settings.attachFromBottom ? (height * scale) / 2 : 0;
    const turn = draw(settings.rotation) + (settings.ignoreTerrainRotation ? 0 : slope);
    // The offsets are given in hundredths. Inserted into the text below, the three rounded numbers
    // are joined by commas, as in (120,340,5).
    const place = [x + offsetX / 100, y + offsetY / 100 - lift, draw(settings.drawOrder)].map(Math.round);
    const record: MapRecord = new DictionaryKeyValue();
    const values = {
      type: "DECORATIONIMAGE",
      name: `${set}.${this.placed.size + 1}`,
      position: `(${place})`,
      rotation: `(0,0,${-turn.toFixed(1)})`,
      scale: `(${scale.toFixed(2)},${scale.toFixed(2)},1)`,
      texture: image,
      attributes: `tintColor=${settings.tintColor.map((part) => (part / 255).toFixed(2))};`,
    };
    for (const [key, value] of Object.entries(values)) record.put(key, value);
    record.put("mapPath", map.mapPaths[0] ?? "");
    const entity = addToRunningMap(map, record);
    // A picture that could not be created gets no record, and its number is used again for the
    // next name.
    if (entity) this.placed.set(entity, record);
  }
}
