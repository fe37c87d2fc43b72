import { type Brush, downwards } from "../paint/Brush.ts";
import { rimmed, UI } from "../paint/panels.ts";
import { plaque } from "../paint/shapes.ts";

/** The plate behind the player's coins. The game writes them with their middle at (1190, 72) on the screen. */
export function balancePlate(brush: Brush): void {
  const plate = plaque(1184, 70, 170, 50, 25);
  rimmed(brush, plate, 3.2, UI.cream);
  brush.soft(plate, downwards(plate, "#3a2796", "#2b1a6e"));
}
