import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { HintText, type HintWords } from "../tutorial/HintText.ts";
import { calm, mayTeach } from "../tutorial/mayTeach.ts";
import { noteShowings, readShowings } from "../tutorial/showings.ts";

/** A key or a sign over the flight that explains itself once. */
export interface TaughtKey {
  /** Under which it is kept that the player knows it. */
  readonly lesson: string;
  readonly words: HintWords;
  /** In the middle of the words, if there is room for them. */
  readonly wordsX: number;
  readonly wordsY: number;
  /** Planes mostly fly there: the words stand in the half of the picture that the player's leaves free. */
  readonly makesWay?: true;
  /** It would be of use right now. */
  readonly isHandy: boolean;
  /** In this flight. */
  readonly wasUsed: boolean;
}

const STEPS_TO_READ = 5 * STEPS_PER_SECOND;
/** First he sees where he is. */
const STEPS_TO_BEGIN = 2 * STEPS_PER_SECOND;
/** Beside the keys at the edges. */
const SIDES = 104;
/** From the middle of a plane to where words may begin. */
const WINGS = 95;
/** Part of the picture by which a plane has to pass its middle before the words change sides. */
const LEEWAY = 0.03;
const PULSE = { size: 0.09, speed: 0.14 } as const;

/** Explains the keys over a flight to who sees them for the first time, one after the other, while he flies. */
export class KeyLessons {
  private readonly waiting: TaughtKey[];
  private key: TaughtKey | null = null;
  private words: HintText | null = null;
  private isHeard = false;
  private isPlaneLeft = true;
  /** Until the words leave. */
  private steps = 0;

  constructor(keys: readonly TaughtKey[]) {
    this.waiting = keys.filter(({ lesson }) => readShowings("lifetime", lesson) === 0);
    calm.steps = STEPS_TO_BEGIN;
  }

  update(): void {
    const mayBeHeard = mayTeach();
    this.isHeard = mayBeHeard && calm.steps === 0;
    if (this.isHeard) this.steps--;
    else if (mayBeHeard) calm.steps--;
    if (this.key && (this.steps === 0 || this.key.wasUsed)) this.end(this.key);
    // Who evades shots reads nothing.
    else if (!this.key && this.isHeard && CustomBulletManager.customBullets.length === 0) this.begin();
    this.followPlane();
  }

  private followPlane(): void {
    const { cameraRect } = CameraController;
    const plane = PlayerQuery.current?.getMainPlayer();
    const part = plane ? (plane.position.x - cameraRect.left) / cameraRect.getWidth() - 0.5 : 0;
    if (Math.abs(part) > LEEWAY) this.isPlaneLeft = part < 0;
  }

  private begin(): void {
    for (let index = 0; index < this.waiting.length; index++) {
      const key = this.waiting[index]!;
      if (!key.isHandy) continue;
      this.waiting.splice(index, 1);
      this.key = key;
      this.words = new HintText(key.words);
      this.steps = STEPS_TO_READ;
      return;
    }
  }

  private end({ lesson }: TaughtKey): void {
    noteShowings("lifetime", lesson, 1);
    this.key = null;
    calm.begin();
  }

  /** How much larger the key is for a moment, so that the player sees which one is meant. */
  getPulse(key: TaughtKey): number {
    if (key !== this.key || !this.isHeard) return 0;
    return PULSE.size * (1 - Math.cos(this.steps * PULSE.speed));
  }

  /** While one is explained, the others stay in the background. */
  isAside(key: TaughtKey): boolean {
    return this.key !== null && this.isHeard && key !== this.key;
  }

  /** As near to the key as they can. */
  private besidePlane({ wordsX }: TaughtKey, { length }: HintText): number {
    const aside = WINGS + length / 2;
    return this.isPlaneLeft
      ? Math.max(wordsX, SCREEN_CENTER_X + aside)
      : Math.min(wordsX, SCREEN_CENTER_X - aside);
  }

  paint(batch: Batch): void {
    const { key, words, isHeard } = this;
    if (!key || !words || !isHeard) return;
    words.paint(
      batch,
      key.makesWay ? this.besidePlane(key, words) : key.wordsX,
      key.wordsY,
      SCREEN_WIDTH,
      SIDES,
    );
  }
}
