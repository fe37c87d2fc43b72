import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { DecorationImage } from "./DecorationImage.ts";
import { specialImages } from "./decorationKinds.ts";

/**
 * An image about the loading of a video. It is visible if its data says "adDownloading", and hidden if it says
 * "adDownloaded".
 */
class DecorationImageADDOWNLOAD extends DecorationImage {
  private readonly data: string;

  constructor(record: EntityMapInfo) {
    super(record);
    this.data = record.attributes.getOrDefault("data", "");
  }

  override changesByItself(): boolean {
    return true;
  }

  override update(): void {
    super.update();
    const isDone = this.data.includes("adDownloaded");
    if (!isDone && !this.data.includes("adDownloading")) return;
    this.hidden = isDone;
    this.visible = !isDone;
  }
}

specialImages.register("DecorationImageADDOWNLOAD", (record) => new DecorationImageADDOWNLOAD(record));
