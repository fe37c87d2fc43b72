import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import type { Information } from "../../shop/Information.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { ItemBuilder } from "../../shop/ItemBuilder.ts";
import { ItemKind } from "../../shop/ItemKind.ts";
import { GUIDataBarAbstract, UNLIMITED, UNLIMITED_SIGN } from "./GUIDataBarAbstract.ts";

const FULL = 0.99;

/** The unit behind a lone value; or between a value and what the next level adds, and behind that. */
type Unit = readonly [alone: string, between: string, behind: string];
const PLAIN: Unit = ["", "+", ""];
const PERCENT: Unit = ["%", "%+", "%"];
const SECONDS: Unit = ["sec", "sec +", " sec"];

/** Units of attributes that aren't plain numbers, by the item or its kind. */
const units: readonly (readonly [
  attributes: readonly number[],
  unit: Unit,
  of: readonly (string | number)[],
])[] = [
  [[3, 4], PERCENT, [ItemKind.RIFLE, ItemKind.PISTOL]],
  [[1, 2], PERCENT, [ItemKind.MELEE, "airstrike"]],
  [[1], SECONDS, ["adrenaline"]],
];

/** Shows an attribute of an item, and behind it what the next level would add. */
export class GUIDataBarUpgradable extends GUIDataBarAbstract {
  /** Null for a bar that shows the item that the player has chosen. */
  private readonly ownItem: string | null;
  private readonly attribute: number;
  private nextValue = 0;
  private most = 0;
  private boost = 0;
  private share = 0;
  private nextShare = 0;

  constructor(record: EntityMapInfo) {
    super(record);
    const [attribute = "", item = null] = this.dataText.split("|").reverse();
    this.ownItem = item;
    this.attribute = Number(attribute);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    this.refresh();
  }

  override onMapEvent(): void {
    this.refresh();
  }

  /** True if the bar shows the next level: the player looks at this attribute, or has paid for its upgrade. */
  private isGrowing({ id }: Information): boolean {
    const { attribute } = this;
    if (!InformationUnit.canUpgradeAttribute(id, attribute)) return false;
    return (
      (InformationUnit.getSingleId(GUIDecoImages.selectedItem) === id &&
        GUIDecoImages.selectedIndex === attribute) ||
      ItemBuilder.isBuilding(id, attribute)
    );
  }

  private refresh(): void {
    const { attribute } = this;
    const id = InformationUnit.getSingleId(this.ownItem ?? GUIDecoImages.selectedItem);
    const item = InformationUnit.isValidAttribute(id, attribute) ? InformationUnit.getItem(id) : null;
    this.hidden = item === null;
    this.linkedText?.setHidden(this.hidden);
    if (!item) return;
    this.currentValue = Number(item.getAttributeValue(attribute));
    this.nextValue = this.isGrowing(item) ? Number(item.getNextLevel(attribute)?.value) : this.currentValue;
    this.most = item.getMaxValue(attribute);
    this.boost = InformationUnit.getBarBoost(id, attribute, this.currentValue / this.most);
    this.linkedText?.setText(this.describe(item));
  }

  private describe(item: Information): string {
    const { attribute, currentValue, nextValue } = this;
    if (currentValue === UNLIMITED) return UNLIMITED_SIGN;
    const [, unit = PLAIN] =
      units.find(
        ([attributes, , of]) =>
          attributes.includes(attribute) && (of.includes(item.kind) || of.includes(item.id)),
      ) ?? [];
    const [alone, between, behind] = unit;
    const write = (value: number) => round(value * item.getDisplayScale(attribute));
    const growth = nextValue - currentValue;
    return growth > 0
      ? `${write(currentValue)}${between}${write(growth)}${behind}`
      : `${write(currentValue)}${alone}`;
  }

  protected override updateFill(): void {
    const { most, boost, currentValue, nextValue } = this;
    if (most === 0) return;
    const fill = (value: number) => (value === UNLIMITED ? 1 : value / most + boost);
    this.share = this.ease(this.share, fill(currentValue));
    if (this.share > FULL) this.share = 1;
    this.nextShare = Math.min(this.ease(this.nextShare, fill(nextValue)), 1);
  }

  protected override paintFillings(batch: Batch, camera: Point): void {
    this.paintFilling(batch, camera, this.images[3], this.nextShare);
    this.paintFilling(batch, camera, this.images[2], this.share);
  }
}

/** Keeps decimals of small values, because the reach of a gun is less than one. */
const round = (value: number) => (value < 1 ? Math.round(value * 100) / 100 : Math.round(value));
