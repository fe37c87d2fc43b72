/** Gets the frame's time stamp in milliseconds, and whether anybody will see the frame. */
export type DrawFrame = (time: number, isSeen: boolean) => void;

/** Says when there is a frame to draw. */
export interface FrameSource {
  run(drawFrame: DrawFrame): void;
}

/** The frames of the display. */
export const displayFrames: FrameSource = {
  run(drawFrame) {
    const onFrame = (time: number) => {
      // Asked for first: whatever happens in this frame, there will be a next one.
      requestAnimationFrame(onFrame);
      drawFrame(time, true);
    };
    requestAnimationFrame(onFrame);
  },
};
