import { joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { text } from "../../platform/files/shapes.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { truncate } from "../geometry/truncate.ts";

export const cameraRectSettings = new Settings({ belongsTo: joined(",", text) });

/** The part of a level that the screen shows at certain camera nodes. Its height follows from its width. */
export class CameraRect {
  readonly name: string;
  /** The names of those nodes. */
  readonly belongsTo: readonly string[];
  readonly left: number;
  readonly top: number;
  readonly right: number;

  constructor(record: EntityMapInfo) {
    this.name = record.name;
    this.belongsTo = record.read(cameraRectSettings).belongsTo;
    const [left, top, right] = record.bounds ?? [0, 0, 0];
    this.left = truncate(left + record.position.x);
    this.top = truncate(top + record.position.y);
    this.right = truncate(right + record.position.x);
  }
}
