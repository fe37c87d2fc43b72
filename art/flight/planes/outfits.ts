import type { Brush } from "../../paint/Brush.ts";
import { path } from "../../paint/shapes.ts";
import { onSide, type Side } from "../mirror.ts";
import { CREAM, sheet } from "../tin.ts";
import { strut } from "./parts.ts";

// Things below the wings of a plane, one kind for each kind of level.

/** A float, for landing on water. */
export function float(brush: Brush, side: Side): void {
  strut(brush, `M${side * 30} 20L${side * 50} 34M${side * 24} 30L${side * 50} 46`, 1.4);
  sheet(brush, onSide(side, "50 -64, 60 -48, 61 20, 57 56, 50 64, 43 56, 39 20, 40 -48"), "#ffc21f", {
    depth: 7,
    marks: () => brush.soft(path("M-90 18H90V26H-90Z"), CREAM),
  });
}

/** A rocket, for levels high in the air. */
export function rocketPack(brush: Brush, side: Side): void {
  brush.form(onSide(side, "50 42, 58 46, 56 64, 50 84, 44 64, 42 46"), {
    fill: { linear: [0, 44, 0, 84], stops: ["#ffffff", "#8ff0ff", "#2f8cf5"] },
    base: "#45d4ff",
    depth: 4,
    shade: 0.3,
  });
  sheet(brush, onSide(side, "50 -64, 60 -44, 61 38, 57 44, 43 44, 39 38, 40 -44"), "#e9e2ff", {
    depth: 7,
    marks: () => brush.soft(path("M-90 -80H90V-42H-90ZM-90 26H90V34H-90Z"), "#2f8cf5"),
  });
}
