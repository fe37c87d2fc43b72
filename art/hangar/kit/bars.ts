/*
 * Paints two kinds of progress bar: `segments` lays out a row of separate steps and has `step`
 * paint each, while `gauge` fills one glass by a share. Both take the middle of the bar as their
 * place.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { INK, lighter } from "../../paint/colour.ts";
import { item } from "../../paint/maths.ts";
import { dropShadow, rimmed } from "../../paint/panels.ts";
import { part } from "../../paint/parts.ts";
import { box, path, plaque } from "../../paint/shapes.ts";

/** One step of a bar, round (x, y): it leans like the letters. */
export function step(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  state: "full" | "next" | "empty",
  colour: string,
): void {
  // The slant is a fifth of the height: a step 30 high has its upper left corner 6 further right
  // than its lower one.
  const [left, top, slant] = [x - width / 2, y - height / 2, height * 0.2];
  const shape = path(
    `M${left + slant} ${top}H${left + width - 2}Q${left + width + 1} ${top} ${left + width} ${top + 5}L${left + width - slant} ${top + height}H${left + 2}Q${left - 1} ${top + height} ${left} ${top + height - 5}Z`,
  );
  const full = state === "full";
  brush.line(shape, INK, 6);
  brush.line(shape, full ? "#fff3da" : "#7f6fc8", 2.6);
  if (full) {
    part(brush, shape, colour, 5, {
      line: 0,
      gloss: () => brush.soft(box(left - 4, top + 3, width + 8, height * 0.26, 0), "#ffffff", 0.5),
    });
    return;
  }
  // An empty step ends with this dark field. A "next" step adds a half clear, lighter tint of the
  // colour and a white rim on top, so this order matters.
  brush.soft(shape, downwards(shape, "#1c0f52", "#33217e"));
  if (state === "empty") return;
  brush.soft(shape, lighter(colour, 0.5), 0.5);
  brush.line(shape, "#ffffff", 2.6, 0.9);
}

/** Bar of steps; `next` of them are what could be had now. */
export function segments(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  count: number,
  filled: number,
  { colour = "#ffb21f" as string, next = 0, gap = 5 } = {},
): void {
  // Five steps in a width of 200 with gaps of 5 are (200 - 20) / 5 = 36 wide, and the last ends
  // exactly at the right edge. With a count of 0 nothing is painted.
  const wide = (width - gap * (count - 1)) / count;
  for (let i = 0; i < count; i++)
    step(
      brush,
      x - width / 2 + i * (wide + gap) + wide / 2,
      y,
      wide,
      height,
      i < filled ? "full" : i < filled + next ? "next" : "empty",
      colour,
    );
}

/** A bar that grows evenly: experience, timers. */
export function gauge(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  share: number,
  colours: readonly string[],
): void {
  const glass = plaque(x, y, width, height, height / 2);
  dropShadow(brush, glass, 0.3, 4);
  rimmed(brush, glass, 2.8);
  brush.soft(glass, downwards(glass, "#1a0d4a", "#3a2490"));
  // A share of 0 leaves the glass empty. At 1 the fill stops 4 short of the glass on each side.
  if (share > 0) {
    const fill = box(
      x - width / 2 + 4,
      y - height / 2 + 4,
      (width - 8) * share,
      height - 8,
      (height - 8) / 2,
    );
    // The colours are spread over the whole glass and not over the fill, so a half full bar shows
    // only the first half of them.
    brush.form(fill, {
      fill: { linear: [x - width / 2, 0, x + width / 2, 0], stops: colours },
      base: item(colours, -1),
      depth: height * 0.2,
      line: 0,
      shade: 0.6,
      gloss: () =>
        brush.soft(box(x - width / 2, y - height / 2 + 6, width, height * 0.22, 4), "#ffffff", 0.5, 0.6),
    });
  }
  brush.inside(glass, () => brush.edge(glass, "#0c0430", 0.4, 3, 2.4));
}
