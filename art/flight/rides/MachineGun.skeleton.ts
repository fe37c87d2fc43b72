import { downwards } from "../../paint/Brush.ts";
import { sprite } from "../../paint/picture.ts";
import { box, oval, star } from "../../paint/shapes.ts";
import { signal, skeleton } from "../../workshop.ts";
import { Order } from "../orders.ts";
import { BRASS, CREAM, STEEL } from "../tin.ts";

/**
 * Two barrels on a turntable. They are painted to the right, because 180 degrees is straight ahead for a ride, which
 * faces left.
 */
const gun = sprite({ width: 110, height: 50, density: 2 }, (brush) => {
  for (const y of [-5, 5]) {
    const tube = box(6, y - 3.4, 38, 6.8, 2);
    brush.form(tube, { fill: downwards(tube, "#ffffff", STEEL, "#8a7fb8"), base: STEEL, depth: 3 });
    brush.form(box(40, y - 4.6, 6, 9.2, 2), { fill: "#2fc4ff", depth: 2 });
  }
  brush.form(oval(0, 0, 14, 13), { fill: BRASS, depth: 6 });
  brush.form(star(0, 0, 7, 3.6), { fill: CREAM, depth: 2, line: 1 });
});

/** The gun on top of every ride. The game turns it round its pivot. */
export const machineGun = skeleton("Images/GameObjects/Player/MachineGun", {
  bones: { explosionBoneFireBone: {}, gun: { on: "explosionBoneFireBone" }, bone4: { on: "gun", x: 46 } },
  slots: [
    { name: "gun", picture: gun },
    { name: "boundingbox", bone: "root", box: [-20, -16, 20, 16] },
  ],
  animations: {
    stand: {
      loop: true,
      length: 1,
      poses: [
        [0, {}],
        [0.5, { bones: { gun: { scaleY: 1.04 } } }],
      ],
    },
    shoot: {
      loop: true,
      length: 0.16,
      poses: [
        [0, {}],
        [0.04, { bones: { gun: { x: -5 } } }, "out"],
      ],
      events: [[0, signal(Order.MOUNTED_GUN)]],
    },
  },
  needs: {
    animations: ["stand", "shoot"],
    bones: ["bone4", "explosionBoneFireBone"],
    boxes: ["boundingbox"],
    events: [Order.MOUNTED_GUN],
  },
});
