import { CollisionPoly } from "../../../../gamemanager/collisions/CollisionPoly.ts";
import type { Entity } from "../../../../gamemanager/entity/Entity.ts";
import { moveFamily } from "../../../../gamemanager/entity/family.ts";
import { ButtonSelector } from "../../../../gamemanager/gui/ButtonSelector.ts";
import { createEntity } from "../../../../gamemanager/map/createEntity.ts";
import { readAttributes } from "../../../../gamemanager/map/describeRecord.ts";
import type { MapRecord } from "../../../../gamemanager/map/mapText.ts";
import { PolygonMap } from "../../../../gamemanager/map/PolygonMap.ts";
import { DictionaryKeyValue } from "../../../../platform/collections/DictionaryKeyValue.ts";
import { GOLD } from "../../../profile/CurrencyWallet.ts";
import { InformationUnit } from "../../../shop/InformationUnit.ts";
import { findAnyEntity, findEntity } from "../../findEntity.ts";
import { GUIButtonMultiState } from "./GUIButtonMultiState.ts";

/** This attribute lists for each state its two pictures, and then the names of its texts. */
const STATES = "textureAndTextObjects";
const PICTURES = 2;

const nameTwin = (name: string) => `${name}_PC`;

/** Copies the record of a thing that now lies `shift` pixels further right, and changes some of its attributes. */
function copyRecord(thing: Entity, shift: number, changes: Readonly<Record<string, string>>): MapRecord {
  const copy: MapRecord = new DictionaryKeyValue();
  thing.mapInfo?.entry?.forEach((value, key) => {
    copy.put(key, value);
  });
  const { x, y, z } = thing.position;
  const attributes = Object.entries({ ...Object.fromEntries(readAttributes(copy)), ...changes });
  copy.put("name", nameTwin(thing.name));
  copy.put("position", `(${x + shift},${y},${z})`);
  copy.put("attributes", attributes.map((pair) => `${pair.join("=")};`).join(""));
  return copy;
}

function findTexts(states: string): readonly Entity[] {
  const names = new Set(states.split(";").flatMap((state) => state.split(",").slice(PICTURES)));
  return [...names].flatMap((name) => findAnyEntity(name) ?? []);
}

/**
 * Gives a button that sells for cash a twin on its left, which sells the same for gold. Each of them hides if the item
 * has no price in its currency.
 */
export class MultiStateDuplicationManager {
  private twin: GUIButtonMultiState | null = null;

  constructor(
    protected readonly button: GUIButtonMultiState,
    private readonly side: 1 | -1 = -1,
  ) {}

  /** Adds the twin, and shows both prices. */
  split(): void {
    this.addTwin();
    this.button.showPrice();
    this.twin?.showPrice();
  }

  /** Puts the twin beside the button, or in its place while the button itself has nothing to sell. */
  placeTwin(): void {
    const { button, side, twin } = this;
    if (!twin) return;
    const x = button.position.x + (button.isEmpty ? 0 : side * button.getSelectableWidth());
    if (twin.position.x !== x) moveFamily(twin, x, twin.position.y);
  }

  protected addTwin(): void {
    const map = PolygonMap.currentMap;
    const { collider } = this.button;
    if (map && collider) this.twin ??= makeTwin(map, this.button, collider, this.side);
  }
}

/** Puts the twin of an upgrade button on its right, and adds it as soon as an upgrade has a price in gold. */
export class MultiStateDuplicationManagerUpgrade extends MultiStateDuplicationManager {
  constructor(button: GUIButtonMultiState) {
    super(button, 1);
  }

  update(): void {
    const { item, index, isValid } = this.button.offer;
    if (isValid && InformationUnit.getPrice(item, index, GOLD) > 0) this.addTwin();
    this.placeTwin();
  }
}

function makeTwin(
  map: PolygonMap,
  button: GUIButtonMultiState,
  area: CollisionPoly,
  side: number,
): GUIButtonMultiState | null {
  const shift = side * button.getSelectableWidth();
  const [item = "", index = ""] = button.dataText.split("|");
  const record = copyRecord(button, shift, { data: `${item}|${index}|PC` });
  const states = record.get(STATES) ?? "";
  const texts = findTexts(states);
  for (const text of texts) createEntity(map, copyRecord(text, shift, { belongsTo: nameTwin(button.name) }));
  const isText = (word: string) => texts.some((text) => text.name === word);
  record.put(
    STATES,
    states.replace(/[^;,=]+/g, (word) => (isText(word) ? nameTwin(word) : word)),
  );
  createEntity(map, record);
  const twin = findEntity(nameTwin(button.name), GUIButtonMultiState);
  if (!twin) return null;
  twin.isTwin = true;
  const collider = CollisionPoly.copyOf(area, `${twin.name}_Collider`);
  collider.setPosition(collider.position.x + shift, collider.position.y);
  twin.setCollider(collider);
  button.addChild(twin);
  for (const text of texts) {
    const copy = findAnyEntity(nameTwin(text.name));
    if (copy) twin.addChild(copy);
    copy?.initializeAfterLoad();
  }
  twin.initializeAfterLoad();
  ButtonSelector.addSelectableIfAbsent(twin, false);
  return twin;
}
