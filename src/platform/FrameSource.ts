/** Who says when a frame is drawn. */
export interface FrameSource {
  /** Calls back for every frame with its time stamp in milliseconds. */
  run(drawFrame: (time: number) => void): void;
}

/** The frames of the display. */
export const displayFrames: FrameSource = {
  run(drawFrame) {
    const onFrame = (time: number) => {
      // Asked for first: whatever happens in this frame, there will be a next one.
      requestAnimationFrame(onFrame);
      drawFrame(time);
    };
    requestAnimationFrame(onFrame);
  },
};
