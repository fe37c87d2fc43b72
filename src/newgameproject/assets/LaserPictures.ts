import { FrameAnimation } from "../../gamemanager/animation/FrameAnimation.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SpriteFrame } from "../../platform/graphics/SpriteFrame.ts";
import { loadImage } from "./looseLoading.ts";

const BEAMS = "Images/lasers/animated";
const WARNINGS = "Images/lasers/anticipations";
const SPEEDS = "Configs/GameObjects/Bullets/laserAnimSpeeds.csv";
const FRAME_MILLISECONDS = 150;

const byNumber = new Intl.Collator("en", { numeric: true });

/** The pictures of all laser beams. Each folder of pictures is a beam, so artists can add more without any code. */
export class LaserPictures {
  /** The beams by the names of their folders. The pictures of a folder are shown one after the other. */
  readonly animations = new Map<string, FrameAnimation>();
  /** The pictures that announce a beam, by the names of their files. */
  readonly anticipations = new Map<string, Bitmap>();
  private readonly frames: SpriteFrame[] = [];

  constructor() {
    this.loadBeams();
    for (const path of listPictures(WARNINGS))
      this.anticipations.set(path.slice(path.lastIndexOf("/") + 1), loadStrip(path));
  }

  private loadBeams() {
    const beams = new Map<string, SpriteFrame[]>();
    for (const path of listPictures(BEAMS)) {
      const name = path.split("/").at(-2) ?? "";
      const frames = beams.get(name) ?? [];
      beams.set(name, [...frames, SpriteFrame.fromBitmap(loadStrip(path))]);
    }
    if (beams.size === 0) return;
    const speeds = TextFileIO.readKeyValueFile(SPEEDS);
    for (const [name, frames] of beams) {
      const milliseconds = Number.parseFloat(speeds.getOrDefault(name, "")) || FRAME_MILLISECONDS;
      const animation = new FrameAnimation(null);
      animation.addAnimation(frames, milliseconds * frames.length);
      this.animations.set(name, animation);
      this.frames.push(...frames);
    }
  }

  deallocate(): void {
    for (const animation of this.animations.values()) animation._deallocateClass();
    for (const image of this.anticipations.values()) Bitmap.dispose(image);
    SpriteFrame.disposeFrames(this.frames);
  }
}

/** Loads a picture that repeats along the beam. */
function loadStrip(path: string): Bitmap {
  const image = loadImage(path);
  image.texture?.setWrap("repeat", "clamp");
  return image;
}

function listPictures(folder: string): string[] {
  const paths: string[] = [];
  GameApp.instance.platformUtilities.listPngFiles(folder, paths);
  return paths.sort(byNumber.compare);
}
