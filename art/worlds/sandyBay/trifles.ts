/*
 * Paints the small finds beside the sandyBay road and the feather flags, and wraps both as
 * decorations for the rows in world.ts. In finds the looks are painters themselves: the chosen
 * entry of FINDS arrives as the second argument and is called with the brush. The flag has one
 * painter, and its looks carry colours. Things are painted from back to front, so the order of the
 * calls decides what covers what.
 */
import type { Brush } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { along, item } from "../../paint/maths.ts";
import { blade } from "../../paint/plants.ts";
import { box, oval, path, star, tube } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";

// The small things that lie closest to the road, and the flags between them.

function duneGrass(brush: Brush, x: number): void {
  // The list runs from the outside in, so the middle blade is painted last, over its neighbours.
  // It gets 62 and the lightest green, while the outermost two get 62 - 28 = 34.
  for (const i of [-4, 4, -3, 3, -2, 2, -1, 1, 0])
    blade(brush, x + i * 5, 62 - Math.abs(i) * 7, i * 9, lighter("#4aa83c", 0.3 - Math.abs(i) * 0.07), 6);
}

function shell(brush: Brush, x: number, colour: string): void {
  brush.form(path(`M${x - 7} 2L${x - 22} -14Q${x} -44 ${x + 22} -14L${x + 7} 2Z`), {
    fill: colour,
    depth: 5,
    marks: () => {
      for (const rib of [-14, -5, 5, 14]) brush.line(path(`M${x} 2l${rib} -30`), darker(colour, 0.3), 1.6);
    },
  });
}

function crab(brush: Brush): void {
  const red = { fill: "#ff5a40", depth: 5 };
  for (const side of [-1, 1]) {
    for (const leg of [0, 9])
      brush.form(tube(`${side * 14} -16 3, ${side * (28 + leg)} -14 3, ${side * (30 + leg)} 1 2`), red);
    brush.form(tube(`${side * 20} -24 3, ${side * 36} -32 3, ${side * 38} -44 3`), red);
    brush.at(side * 39, -52, side * 0.3, 1, () =>
      brush.form(path("M-4 -13L0 -1L5 -13A13 13 0 1 1 -4 -13Z"), red),
    );
  }
  // The body comes after the legs and arms because it hides their inner ends.
  brush.form(oval(0, -22, 27, 17), { ...red, depth: 9 });
  for (const x of [-9, 9]) {
    brush.form(oval(x, -41, 7, 8), { fill: "#ffffff", depth: 2 });
    brush.soft(oval(x + 1, -41, 3, 4), INK);
  }
  brush.line(path("M-8 -23Q0 -15 8 -23"), INK, 2.2);
}

const FINDS = {
  grass(brush: Brush) {
    duneGrass(brush, 0);
  },
  shells(brush: Brush) {
    duneGrass(brush, 14);
    shell(brush, -40, "#ffd9e4");
  },
  starfish(brush: Brush) {
    shell(brush, 36, "#fff6e4");
    brush.at(
      -18,
      -12,
      0,
      1,
      () => brush.form(star(0, 0, 32, 15, 5, 0.2), { fill: "#ff8a4a", depth: 6 }),
      0.55,
    );
  },
  crab,
};

export const finds = decoration("beachFinds", (brush: Brush, paint: (brush: Brush) => void) => paint(brush), {
  room: [76, 76, 84],
  looks: FINDS,
});

/**
 * A look without colours, such as teal, takes the default pair: the first is the cloth, the second
 * its star and stripes.
 */
function featherFlag(brush: Brush, { colours = ["#17b5c0", "#fff6e0"] }): void {
  const cloth = path("M4 -70V-250Q6 -330 74 -336Q84 -200 58 -96Z");
  brush.form(cloth, {
    fill: item(colours, 0),
    depth: 12,
    marks: () => {
      brush.soft(star(42, -246, 24, 12), item(colours, 1));
      for (const y of along(2, (t) => -150 + t * 30))
        brush.soft(path(`M0 ${y}l90 -34v14l-90 34Z`), item(colours, 1));
    },
  });
  // The pole follows the curved left edge of the cloth and is painted over it.
  brush.form(tube("0 0 4, 1 -150 4, 4 -262 3.4, 28 -320 3, 74 -338 2.4"), { fill: "#fff6e4", depth: 3 });
  brush.form(box(-18, -12, 36, 14, 6), { fill: "#7b6fb0", depth: 4 });
}

export const flags = decoration("beachFlag", featherFlag, {
  room: [26, 348, 90],
  looks: { teal: {}, red: { colours: ["#f5402f", "#fff6e0"] }, gold: { colours: ["#ffc21f", "#f5402f"] } },
});
