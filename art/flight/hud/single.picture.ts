import type { Brush } from "../../paint/Brush.ts";
import { oval, plaque } from "../../paint/shapes.ts";
import { dart, OURS } from "../shots/family.ts";
import { BOOSTERS } from "./icons.ts";
import { shown } from "./shown.ts";

function bubble(brush: Brush): void {
  const rim = oval(0, 0, 20);
  brush.soft(rim, { radial: [0, 0, 6, 0, 0, 20], stops: ["rgba(190,240,255,.15)", "rgba(190,240,255,.6)"] });
  brush.line(rim, "#2f8fc0", 3.4, 0.75);
  brush.line(oval(0, 0, 19), "#ffffff", 1.8);
  brush.soft(oval(-7, -8, 5, 3, -0.7), "#ffffff");
}

/** Single pictures of a flight. */
export const pictures = [
  shown("Images/bubbles.png", [48, 48], [24, 24], bubble),
  // The bullet beside the ammunition of a drone.
  shown("Images/GameObjects/Player/Drones/bullet.png", [26, 26], [13, 13], (brush) =>
    brush.at(0, 0, Math.PI / 2, 0.54, () => dart(brush, 30, 7, OURS)),
  ),
  // Covers a booster that the player can't use now.
  shown("Images/GUI/overlay.png", [68, 58], [34, 29], (brush) =>
    brush.soft(plaque(0, 0, 62, 52, 16), "#2b2440", 0.55),
  ),
];

/** A picture of each booster, for places where only one is on offer. */
export const offers = (["airStrike", "magnet", "shield", "laser", "drone"] as const).map((name, i) =>
  shown(`Images/GUI/SkinSelect/booster${i + 1}.png`, [92, 92], [46, 46], (brush) =>
    brush.at(0, 0, 0, 0.8, () => BOOSTERS[name](brush)),
  ),
);
