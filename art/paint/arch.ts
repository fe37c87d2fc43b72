import { type Brush, downwards } from "./Brush.ts";
import { INK } from "./colour.ts";
import { word } from "./letters.ts";
import { chequers, UI } from "./panels.ts";
import { oval, path, star } from "./shapes.ts";

/** Height of one ring of a column. */
export const RING = 52;

/** An inflated column of fat rings, 54 units thick. (0, 0) is the middle of its foot. */
export function column(brush: Brush, rings: number): void {
  const ring = path("M-21 0Q-27 -26 -21 -52H21Q27 -26 21 0Q0 7 -21 0Z");
  for (let i = 0; i < rings; i++)
    brush.moved(0, -i * RING, () =>
      brush.form(ring, {
        fill: i % 2 ? UI.cream : UI.red,
        depth: 13,
        line: 2.6,
        gloss: () => brush.soft(oval(-12, -29, 3.4, 13), UI.white, 0.85, 1.2),
      }),
    );
}

interface Banner {
  /** Half its width. */
  readonly half: number;
  readonly height: number;
  /** How much higher its middle is than its ends. */
  readonly bow: number;
}

/** A blue banner with chequers and a star at each end. (0, 0) is the middle between its upper corners. */
export function banner(brush: Brush, { half, height, bow }: Banner): void {
  const cloth = path(
    `M${-half} 0Q0 ${-2 * bow} ${half} 0V${height}Q0 ${height - 2 * bow} ${-half} ${height}Z`,
  );
  const rise = (x: number) => -bow * (1 - (x / half) ** 2);
  brush.moved(0, 9, () => brush.soft(cloth, "#1b0b45", 0.35, 5));
  brush.form(cloth, {
    fill: downwards(cloth, "#43c3ff", "#1f7df0", "#2a57d0"),
    base: "#1f7df0",
    depth: 20,
    line: 3.4,
    lineColour: INK,
    gloss: () => {
      chequers(brush, -half, height - 28, 2 * half, 24, 2, rise);
      brush.line(path(`M${14 - half} 9Q0 ${9 - 2 * bow} ${half - 14} 9`), UI.white, 5, 0.5, 1.2);
    },
  });
  for (const side of [-1, 1]) {
    brush.form(oval(side * (half - 40), 36, 38), { fill: UI.cream, depth: 12, line: 3 });
    brush.form(star(side * (half - 40), 38, 27, 14), { fill: UI.gold, depth: 7, line: 2.4 });
  }
}

/** The arch over a start line. (0, 0) is the road under its middle. */
export function startArch(brush: Brush, { half = 500, rings = 5, text = "WIMBREL RALLY" } = {}): void {
  const size = 1.6;
  const top = -rings * RING * size - 90;
  for (const side of [-1, 1]) brush.at(side * half, 0, 0, size, () => column(brush, rings));
  const cloth = { half: half + 62, height: 120, bow: 38 };
  brush.moved(0, top, () => banner(brush, cloth));
  word(brush, text, 0, top + 46, 92, {
    from: "middle",
    style: "gold",
    lean: 0,
    gap: 0.06,
    shadow: false,
    place: (_, __, across) => ({ y: -cloth.bow * (1 - (across * 1.7) ** 2), turn: across * 0.26 }),
  });
}
