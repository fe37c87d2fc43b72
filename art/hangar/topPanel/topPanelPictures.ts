/*
 * Paints the plates, fuel can, refill button, energy blocks and cog that the top panel lays out.
 * Each picture is made by guiPicture from a name, a size and a function that draws around the
 * middle. The plates share one painter, and the three parts of a block share one outline. Pictures
 * that belong together are exported as tuples, which the panel hands on by position, so their
 * order matters.
 */
import { cogKey } from "../../gui/keys.ts";
import { KEYS, text } from "../../gui/look.ts";
import { money } from "../../gui/money.ts";
import type { Texture } from "../../maps/words/assets.ts";
import { downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { rimmed, UI } from "../../paint/panels.ts";
import { inked } from "../../paint/parts.ts";
import { path, plaque } from "../../paint/shapes.ts";
import { GOODS } from "../goods/goods.ts";
import { guiPicture } from "../guiPictures.ts";

const PLATE = 46;

const plate = (name: "fuel" | "gold" | "cash", width: number) =>
  guiPicture(`${name}Plate`, width, PLATE, (brush) => {
    const shape = plaque(0, 0, width, PLATE, PLATE / 2);
    rimmed(brush, shape, 3.2, UI.cream);
    brush.soft(shape, downwards(shape, "#3a2796", "#2b1a6e"));
    brush.inside(shape, () => brush.edge(shape, "#12063d", 0.5, 4, 3));
    // The fuel plate gets no icon here, because the can is a picture of its own that the panel
    // lays over the blocks. The other icons, at size 62, are larger than the plate's height of 46.
    if (name !== "fuel") money(brush, name, -width / 2 + 14, 0, 62);
  });

export const fuelPlate = plate("fuel", 330);
export const goldPlate = plate("gold", 168);
export const cashPlate = plate("cash", 194);

export const fuelCan = guiPicture("fuelCan", 70, 72, (brush) => money(brush, "fuel", 0, 0, 66));

/** The button that drinks an energy drink, which fills the tank. The number of drinks is written beside it. */
export const refillKey = [0.3, 0].map((pressed) =>
  guiPicture(`refill${pressed}`, 172, 36, (brush) => {
    const tag = plaque(0, -3, 168, 25, 12);
    const { colour, outline } = KEYS.go;
    // The fill hides the inner half of both lines, so 2 of cream and then 2 of ink remain visible
    // around the tag.
    brush.line(tag, INK, 8);
    brush.line(tag, UI.cream, 4);
    // The first picture, with 0.3, runs from the plain colour to one darkened by 0.3. The second,
    // with 0, runs from a colour lightened by 0.3 to the plain one.
    brush.soft(tag, downwards(tag, lighter(colour, 0.3 - pressed), darker(colour, pressed)));
    inked(brush, -74, -4, 0.32, GOODS.energyDrink.draw, { look: { contour: 3 } });
    text(brush, "REFILL", -6, -3, 26, { align: "left", outline });
  }),
) as [Texture, Texture];

const BLOCK = { width: 14, height: 22 } as const;
/**
 * A reach of 5 gives a top edge from -5 to 8 and a bottom edge from -8 to 5: 13 wide, and leaning
 * to the right.
 */
const slanted = (reach: number) => path(`M${-reach} -11H${reach + 3}L${reach} 11H${-reach - 3}Z`);
const blockShape = slanted(5);

/** One of the ten blocks of energy, in the parts that a bar needs. */
export const fuelBlock = [
  guiPicture("blockFrame", BLOCK.width, BLOCK.height, (brush) => brush.line(blockShape, "#c9bfee", 2), 3),
  guiPicture(
    "blockEmpty",
    BLOCK.width,
    BLOCK.height,
    (brush) => {
      brush.line(blockShape, INK, 5);
      brush.soft(blockShape, downwards(blockShape, "#1c0f52", "#33217e"));
    },
    3,
  ),
  guiPicture(
    "blockFull",
    BLOCK.width,
    BLOCK.height,
    (brush) => brush.soft(blockShape, downwards(blockShape, lighter("#ffb21f", 0.5), "#ffb21f", "#f08a1c")),
    3,
  ),
] as const;

const cog = (isOpen: boolean) =>
  guiPicture(isOpen ? "cogOpen" : "cog", 78, 80, (brush) => cogKey(brush, 0, 0, 64, isOpen));
/**
 * The open cog comes first, as the pressed picture does in refillKey.
 */
export const cogPictures = [cog(true), cog(false)] as const;
