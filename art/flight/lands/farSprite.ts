import { Brush } from "../../paint/Brush.ts";
import { finish } from "../../paint/finish.ts";
import { type SpriteFrame, sprite } from "../../paint/picture.ts";
import { box } from "../../paint/shapes.ts";
import type { Picture } from "../../workshop.ts";

type Frame = Omit<SpriteFrame, "finish">;

/** Something on the land that moves. It is covered with pale air, so that it doesn't stand out from the land. */
export const veiled = (frame: Frame, draw: (brush: Brush) => void): Picture =>
  sprite({ ...frame, finish: null }, (brush) => {
    draw(brush);
    const { width, height, anchor: [x, y] = [width / 2, height / 2] } = frame;
    brush.ctx.globalCompositeOperation = "source-atop";
    brush.soft(box(-x, -y, width, height, 0), "#d8ecf5", 0.22);
  });

/** Does the same as `veiled`, and adds the thin contour of things on the land. */
export const farSprite = (frame: Frame, draw: (brush: Brush) => void): Picture =>
  veiled(frame, (brush) => {
    const { width, height, anchor: [x, y] = [width / 2, height / 2] } = frame;
    const inner = new Brush(width, height, brush.zoom, x, y);
    draw(inner);
    brush.stamp(finish(inner, { contour: 0.9, colour: "#3d2a66" }));
  });
