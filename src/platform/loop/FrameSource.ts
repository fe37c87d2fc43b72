/** Receives the frame's time stamp in milliseconds, and whether the frame will be shown. */
export type DrawFrame = (time: number, isSeen: boolean) => void;

/** Calls a function for every frame. */
export interface FrameSource {
  run(drawFrame: DrawFrame): void;
}

/** The frames of the display. */
export const displayFrames: FrameSource = {
  run(drawFrame) {
    const onFrame = (time: number) => {
      // Ask for the next frame first, so that a failure in this one can't stop the game.
      requestAnimationFrame(onFrame);
      drawFrame(time, true);
    };
    requestAnimationFrame(onFrame);
  },
};
