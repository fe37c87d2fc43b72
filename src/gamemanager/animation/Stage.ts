import { cameraView } from "../camera/cameraView.ts";

/** How an effect at some place is seen. */
interface Sight {
  /** Screen units that every effect is drawn wide there; null where each keeps its own size. */
  readonly effectWidth: number | null;
  /** 1 where things are seen in full. */
  readonly visibility: number;
}

/** Where objects live, as the effects around them know it: a stretch of a race's road, or a level map. */
export interface Stage {
  /** Whether something short that begins there now would be seen. */
  isVisible(x: number, y: number): boolean;
  /** Whether the camera has left it for good. */
  isPassed(): boolean;
  /** The answer is good until any stage is asked again. */
  lookAt(position: Readonly<{ x: number; y: number; z: number }>): Sight;
  /** Replaces a position by the place where the figure of whatever stands there is put. */
  projectToScreen(point: { x: number; y: number; z: number }): void;
}

/** An effect of usual size reaches so far into the picture from outside. */
const REACH = 150;
const PLAIN_SIGHT: Sight = { effectWidth: null, visibility: 1 };

/** Figures stand in a level's world as they are, and are drawn less the camera, which may always come back. */
export const levelStage: Stage = {
  isVisible(x, y) {
    const { left, right, top, bottom } = cameraView.rect;
    return x > left - REACH && x < right + REACH && y > top - REACH && y < bottom + REACH;
  },
  isPassed: () => false,
  lookAt: () => PLAIN_SIGHT,
  projectToScreen() {},
};
