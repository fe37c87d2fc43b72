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

/** Keys of `eventSoundLists`: repeating sounds that stop when the animation changes, and those that play on. */
export const STOPPING_SOUNDS = 1;
const CONTINUING_SOUNDS = 2;

/** Events that are commands get numbers from here on. The artists' plain events have lower ones. */
const FIRST_COMMAND = 2000;

/** In skeletons from these folders, a new animation puts back at once what the last one has moved. */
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
 * What all instances of one skeleton share: its pictures, its data and the commands in its events. The resources count
 * the skeletons that use them. They free their pictures with the last one, and load them again for the next.
 */
export class SkeletonResources {
  atlas: TextureAtlas | null = null;
  /** Null while the bundle with the skeleton's file is still loading. */
  skeletonData: SkeletonData | null = null;
  /** Empty if the resources come from no folder. */
  readonly path: string = "";
  eventSoundLists = new DictionaryKeyValue<number, number[]>();
  eventCommands = new DictionaryKeyValue<number, SkeletonEventData>();
  private readonly scale: number = 1;
  private readonly atlasFolder: string = "";
  private users = 0;

  /**
   * Loads "skeleton.atlas" and "skeleton.skel" from a folder, enlarged by the scale. A skeleton that shares the
   * pictures of another one names the other's folder as `atlasFolder`.
   */
  constructor(folder: string, scale: number, atlasFolder?: string);
  /** Takes an atlas and data that are already loaded. Once freed, they can't be loaded again. */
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
    // The reader refuses a scale of 0, which was reported above. Go on with a figure that is too small to see.
    reader.setScale(this.scale || Number.EPSILON);
    this.skeletonData = reader.readSkeletonData(file);
    const path = this.path.toLowerCase();
    this.skeletonData.mixOut = MIX_OUT_FOLDERS.some((folder) => path.includes(folder));
    this.preprocessEvents(this.skeletonData);
  }

  /** Call this for each skeleton that is made from these resources. */
  addUser(): void {
    this.users++;
    if (this.path !== "" && !this.atlas?.textures.length) this.load();
  }

  /** Call this when a skeleton made from these resources is disposed of. */
  removeUser(): void {
    this.users--;
    this.dispose();
  }

  /** Frees the pictures and the data, unless a skeleton still uses them. Then the last skeleton frees them. */
  dispose(): void {
    if (this.users > 0) return;
    this.atlas?.dispose();
    this.atlas = null;
    this.skeletonData = null;
  }

  /** Reads the commands in the events. Each such event's number then leads to its command. */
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
