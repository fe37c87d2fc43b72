import { startArch } from "../paint/arch.ts";
import { type Brush, downwards } from "../paint/Brush.ts";
import { darker, lighter } from "../paint/colour.ts";
import { halo } from "../paint/lights.ts";
import { post } from "../paint/materials.ts";
import { box, path, plaque } from "../paint/shapes.ts";
import { type Decoration, decoration } from "./Decoration.ts";

interface BendSignLook {
  readonly board?: string;
  readonly arrow?: string;
  readonly posts?: string;
  /** True if the arrows are lights. */
  readonly shines?: boolean;
}

/** Three boards with arrows to the left. The game mirrors them on the other side of the road. */
function arrows(
  brush: Brush,
  { board = "#ffc21f", arrow = "#f5402f", posts = "#a9a2dc", shines = false }: BendSignLook,
): void {
  for (const x of [-78, 78]) post(brush, x, 2, 70, 7, posts);
  for (const x of [-69, 0, 69]) {
    const plate = plaque(x, -86, 66, 72, 11);
    brush.form(plate, {
      fill: downwards(plate, lighter(board, 0.25), board, darker(board, 0.12)),
      base: board,
      depth: 9,
      gloss: () => brush.soft(box(x - 24, -117, 26, 6, 3), "#ffffff", 0.7, 1),
    });
    const head = path(`M${x + 18} -110L${x - 6} -110L${x - 20} -86L${x - 6} -62L${x + 18} -62L${x + 4} -86Z`);
    brush.form(head, { fill: arrow, depth: 5, line: 1.6 });
    if (!shines) continue;
    brush.shine(() => {
      halo(brush, x, -86, 44, arrow, 0.6);
      brush.soft(head, lighter(arrow, 0.4));
    });
  }
}

/** The sign for sharp bends. Each world has it in its own colours. */
export const bendSign = (name: string, look: BendSignLook = {}): Decoration =>
  decoration(name, arrows, { room: [112, 130, 112], looks: { arrows: look } });

/** The arch over the start line, in the light of its world. */
export const archOver = (name: string): Decoration =>
  decoration(name, startArch, { room: [590, 586, 590], side: "across", looks: { start: {} } });
