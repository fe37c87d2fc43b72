import { enterAndLoop } from "../gui/enterAndLoop.ts";
import type { Brush } from "../paint/Brush.ts";
import { sprite } from "../paint/picture.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../paint/scenery.ts";
import { image, skeleton } from "../workshop.ts";
import { ensemble } from "./ensemble.ts";
import { controls } from "./loading/controls.ts";
import { friends } from "./loading/friends.ts";
import { paintSky, seaAndBeach, sunset } from "./loading/sunset.ts";
import { LENGTH } from "./Player.ts";

const wholeScreen = (paint: (brush: Brush) => void) =>
  sprite(
    { width: SCREEN_WIDTH, height: SCREEN_HEIGHT, anchor: [0, 0], finish: null, untrimmed: true },
    paint,
  );

const sky = wholeScreen(paintSky);

/** The sky behind everything that moves while a race loads. There is one picture for phones and one for desktops. */
export const pictures = ["loading", "loadingDesktop"].map((name) =>
  image(`Images/GUI/Title/${name}.png`, sky),
);

const { bones, slots, moment } = ensemble([...sunset, ...friends, controls]);

/** A still picture, shown while a level loads. */
export const title = image(
  "Images/GUI/Title/TitleScreen.png",
  wholeScreen((brush) => {
    paintSky(brush);
    seaAndBeach(brush);
  }),
);

/** The six racers watch the sunset before the race. */
export const loading = skeleton("Images/GUI/LoadingScreen/sunset", {
  bones,
  slots,
  animations: { idle: enterAndLoop(LENGTH, moment).idle },
  needs: { animations: ["idle"], slots: ["keys", "pad"] },
});
