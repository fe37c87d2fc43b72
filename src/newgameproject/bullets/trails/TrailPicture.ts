import type { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { Clock } from "../../../platform/loop/Clock.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";

const FOLDER = "Images/trails/";
const FRAME_MILLISECONDS = 25;

const getStill = (number: string) => SharedAssets.getImage(`${FOLDER}t${number}.png`);

/** The picture of a ribbon, with its left end at the shot, or several pictures that alternate. */
export class TrailPicture {
  private readonly frames: readonly Bitmap[];

  /**
   * "trail5" is one picture; other names are folders of animated ones. If neither exists, the first picture is used.
   */
  constructor(name: string) {
    const number = /^trail(\d+)$/.exec(name)?.[1];
    const moving = number ? [] : SharedAssets.getFrames(`${FOLDER}animated/${name}/${name}`);
    const frames = moving.flatMap(({ image }) => image ?? []);
    const still = frames.length > 0 ? null : ((number && getStill(number)) ?? getStill("1"));
    this.frames = still ? [still] : frames;
  }

  getBitmap(): Bitmap | null {
    const { frames } = this;
    if (frames.length < 2) return frames[0] ?? null;
    return frames[Math.trunc(Clock.steady() / FRAME_MILLISECONDS) % frames.length] ?? null;
  }
}
