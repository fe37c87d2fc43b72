import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { HintText, type HintWords } from "../tutorial/HintText.ts";
import { calm, mayTeach } from "../tutorial/mayTeach.ts";
import { noteShowings, readShowings } from "../tutorial/showings.ts";

/** A button or sign over the flight that is explained to the player once. */
export interface TaughtKey {
  /** The name under which the game remembers that the player had this lesson. */
  readonly lesson: string;
  readonly words: HintWords;
  /** The middle of the hint, as long as it fits on the screen there. */
  readonly wordsX: number;
  readonly wordsY: number;
  /**
   * Set if planes mostly fly where the hint is. Then it moves to the half of the screen where the player's plane isn't.
   */
  readonly makesWay?: true;
  /** True if the player could use it right now. */
  readonly isHandy: boolean;
  /** True if the player has used it in this flight. */
  readonly wasUsed: boolean;
}

const STEPS_TO_READ = 5 * STEPS_PER_SECOND;
/** How long a flight runs before the first lesson, so that the player first sees where he is. */
const STEPS_TO_BEGIN = 2 * STEPS_PER_SECOND;
/** How far hints stay away from the screen's sides, where buttons are. */
const SIDES = 104;
/** The distance between the middle of a plane and a hint. */
const WINGS = 95;
/** How far the plane must pass the middle before the hint changes sides, as a part of the screen's width. */
const LEEWAY = 0.03;
const PULSE = { size: 0.09, speed: 0.14 } as const;

/** Explains the buttons over a flight while the player flies, one after the other, each one only once. */
export class KeyLessons {
  private readonly waiting: TaughtKey[];
  private key: TaughtKey | null = null;
  private words: HintText | null = null;
  private isHeard = false;
  private isPlaneLeft = true;
  /** How many steps the current hint still stays. */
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
    // Begin no lesson while there are shots in the air, because the player has to dodge them.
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

  /** Returns how much larger the button is drawn now. It pulses, so that the player sees which one is meant. */
  getPulse(key: TaughtKey): number {
    if (key !== this.key || !this.isHeard) return 0;
    return PULSE.size * (1 - Math.cos(this.steps * PULSE.speed));
  }

  /** True if another button is being explained, so that this one stays in the background. */
  isAside(key: TaughtKey): boolean {
    return this.key !== null && this.isHeard && key !== this.key;
  }

  /** Returns the place of a hint that is as near to its button as the plane allows. */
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
