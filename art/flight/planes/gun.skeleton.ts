import { sprite } from "../../paint/picture.ts";
import { box, oval } from "../../paint/shapes.ts";
import { skeleton } from "../../workshop.ts";
import { STEEL, tin } from "../tin.ts";

/** The gun of planes and boats. It is painted ten times as large as it appears. */
export const gun = skeleton("Images/GameObjects/Player/guns/animated/CR_Gun", {
  slots: [
    {
      name: "gun",
      bone: "root",
      picture: sprite({ width: 120, height: 240, density: 0.5 }, (brush) => {
        const barrel = box(-22, -100, 44, 170, 16);
        brush.form(barrel, { fill: tin(STEEL, barrel), base: STEEL, depth: 12 });
        brush.form(oval(0, 78, 42, 30), { fill: "#e8324a", depth: 10 });
      }),
    },
    { name: "boundingbox", bone: "root", box: [-44, -104, 44, 104] },
  ],
  animations: { idle: { length: 1 } },
});
