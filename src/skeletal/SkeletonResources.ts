import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import { Debug, ReportKind } from "../platform/Debug.ts";
import { HTMLAssetsFilter } from "../platform/files/HTMLAssetsFilter.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import type { TextureAtlas } from "../platform/graphics/TextureAtlas.ts";
import type { Event } from "./animation/EventData.ts";
import { SkeletonEventData } from "./animation/SkeletonEventData.ts";
import { SkeletonBinary } from "./reading/SkeletonBinary.ts";
import type { SkeletonData } from "./SkeletonData.ts";
import { EventTimeline } from "./timelines/SkeletonTimelines.ts";

/** Keys of `eventSoundLists`: endless sounds that stop when the animation changes, and those that play on. */
export const STOPPING_SOUNDS = 1;
const CONTINUING_SOUNDS = 2;

/** Commands get numbers from here on; plain events of the artists stay below. */
const FIRST_COMMAND = 2000;

/** Skeletons in these folders put back what an animation has moved as soon as the next one starts. */
const MIX_OUT_FOLDERS = [
  "vfx",
  "bullets",
  "splashscreen",
  "story",
  "semibosses/crawlerboss",
  "zodiacboss",
  "hud/wave",
];

/**
 * What all instances of one skeleton share: its pictures, its data and the commands in its events. The skeletons made
 * from it are counted: the pictures go with the last of them, and come back when another one is made.
 */
export class SkeletonResources {
  atlas: TextureAtlas | null = null;
  /** None while the bundle with the skeleton's file is on its way. */
  skeletonData: SkeletonData | null = null;
  /** Empty when the resources come from no folder. */
  readonly path: string = "";
  eventSoundLists = new DictionaryKeyValue<number, number[]>();
  eventCommands = new DictionaryKeyValue<number, SkeletonEventData>();
  private readonly scale: number = 1;
  private readonly atlasFolder: string = "";
  private users = 0;

  /**
   * Loads "skeleton.atlas" and "skeleton.skel" of a folder, enlarged by the scale. A skeleton that shares the pictures
   * of another one names that one's folder for the atlas.
   */
  constructor(folder: string, scale: number, atlasFolder?: string);
  /** Takes what somebody else has loaded. Once that is freed, it doesn't come back. */
  constructor(atlas: TextureAtlas, data: SkeletonData);
  constructor(source: string | TextureAtlas, content: number | SkeletonData, atlasFolder?: string) {
    if (typeof source === "string" && typeof content === "number") {
      const base = withSlash(source);
      this.path = `${base}skeleton`;
      this.scale = content;
      this.atlasFolder = atlasFolder ?? source;
      if (content === 0) Debug.reportGameError(`Scale is 0 for skeleton :${base}`, ReportKind.DIALOG);
      this.load();
    } else if (typeof source === "object" && typeof content === "object") {
      this.atlas = source;
      this.skeletonData = content;
      this.preprocessEvents(content);
    }
  }

  private load(): void {
    const file = `${this.path}.skel`.replaceAll("//", "/");
    if (HTMLAssetsFilter.skipLoad(file)) return;
    const atlas = Bitmap.loadTextureAtlas(`${withSlash(this.atlasFolder)}skeleton.atlas`);
    this.atlas = atlas;
    const reader = new SkeletonBinary(atlas);
    // The reader refuses a scale of 0. The player has been told, and the game goes on with a figure too small to see.
    reader.setScale(this.scale || Number.EPSILON);
    this.skeletonData = reader.readSkeletonData(file);
    const path = this.path.toLowerCase();
    this.skeletonData.mixOut = MIX_OUT_FOLDERS.some((folder) => path.includes(folder));
    this.preprocessEvents(this.skeletonData);
  }

  /** A skeleton is made from these resources. */
  addUser(): void {
    this.users++;
    if (this.path !== "" && !this.atlas?.textures.length) this.load();
  }

  /** A skeleton made from these resources is gone. */
  removeUser(): void {
    this.users--;
    this.dispose();
  }

  /** Frees the pictures and the data unless a skeleton still needs them; then they go with it. */
  dispose(): void {
    if (this.users > 0) return;
    this.atlas?.dispose();
    this.atlas = null;
    this.skeletonData = null;
  }

  /** Takes the commands in the events apart; the event's number then leads to its command. */
  private preprocessEvents(data: SkeletonData): void {
    this.eventCommands.clear();
    const stopping: number[] = [];
    const continuing: number[] = [];
    this.eventSoundLists.put(STOPPING_SOUNDS, stopping);
    this.eventSoundLists.put(CONTINUING_SOUNDS, continuing);
    let nextKey = FIRST_COMMAND;
    for (const animation of data.animations) {
      for (const timeline of animation.timelines) {
        if (!(timeline instanceof EventTimeline)) continue;
        for (const event of timeline.events) {
          const command = this.parseCommand(event, animation.name);
          if (!command) continue;
          const mode = event.stringValue?.split("|")[2]?.trim();
          if (command.command === SkeletonEventData.Command.PLAY_SOUND && command.loops === -1) {
            if (mode === "stopOnAnimChange") stopping.push(command.soundId);
            if (mode === "continuePlaying") continuing.push(command.soundId);
          }
          event.intValue = nextKey;
          this.eventCommands.put(nextKey++, command);
        }
      }
    }
  }

  private parseCommand(event: Event, animation: string): SkeletonEventData | null {
    const text = event.stringValue ?? "";
    if (text.includes("trailEffect")) return null;
    try {
      if (event.intValue === 555) return SkeletonEventData.parsePlaySound(text.split("|"));
      if (event.intValue === 556) return SkeletonEventData.parseStopSound(text);
      const fields = text.trim().split(",");
      if (event.floatValue === 6000) return SkeletonEventData.parseSpawnVfx(fields, this.path, animation);
      if (event.floatValue === 6001) return SkeletonEventData.parseStopVfx(fields);
      if (event.intValue === 620) return SkeletonEventData.parseSlowMotion();
    } catch (failure) {
      Debug.printException(`Event "${text}" of ${animation} in ${this.path}`, failure);
    }
    return null;
  }
}

const withSlash = (folder: string) => (folder.endsWith("/") ? folder : `${folder}/`);
