import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { DecorationImage } from "./DecorationImage.ts";
import { specialImages } from "./decorationKinds.ts";

/** Shows that a video is on its way, and goes when it has come. The record says which of the two it is for. */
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
