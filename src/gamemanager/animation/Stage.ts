import { cameraView } from "../camera/cameraView.ts";

/** How the player sees effects at a place. */
interface Sight {
  /** The width of every effect there, in screen units, or null if effects keep their own size. */
  readonly effectWidth: number | null;
  /** 1 if things there are fully visible, less if they are faint. */
  readonly visibility: number;
}

/** What effects need to know of the place where objects are: a stretch of a race's road, or a level map. */
export interface Stage {
  /** True if the player would see a short effect that begins there now. */
  isVisible(x: number, y: number): boolean;
  /** True if the camera has left the stage for good. */
  isPassed(): boolean;
  /** The answer is only valid until any stage is asked again. */
  lookAt(position: Readonly<{ x: number; y: number; z: number }>): Sight;
  /** Replaces the position of an object by the place where its figure is drawn. */
  projectToScreen(point: { x: number; y: number; z: number }): void;
}

/** How far an effect of usual size reaches, so that it can be seen while its middle is still off the screen. */
const REACH = 150;
const PLAIN_SIGHT: Sight = { effectWidth: null, visibility: 1 };

/**
 * In a level map, figures are drawn in their own places and sizes. The camera can always come back, so no place is ever
 * passed.
 */
export const levelStage: Stage = {
  isVisible(x, y) {
    const { left, right, top, bottom } = cameraView.rect;
    return x > left - REACH && x < right + REACH && y > top - REACH && y < bottom + REACH;
  },
  isPassed: () => false,
  lookAt: () => PLAIN_SIGHT,
  projectToScreen() {},
};
