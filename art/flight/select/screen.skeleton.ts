/*
 * Builds the screen on which the player chooses a plane and a booster. Two calls of row give the
 * scrolling tags their bones, touch boxes and bands, and the skeleton joins these with the play
 * button, the boards and the purse. Places given to at count from the top left corner, while those
 * on the root count from the middle, hence the many "- 640" and "- 360". The back key's picture
 * hangs on a bone below the one with its box, so it can move without the box.
 */
import { wayKey } from "../../gui/keys.ts";
import { go } from "../../gui/marks.ts";
import { area } from "../../gui/piece.ts";
import { plain } from "../../gui/plain.ts";
import { beating, pressed, pushButton } from "../../gui/pressable.ts";
import { at, SHARP } from "../../gui/screen.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { hexCoin } from "../../paint/hexCoin.ts";
import { word } from "../../paint/letters.ts";
import { menuBoard } from "../../paint/menus.ts";
import { UI } from "../../paint/panels.ts";
import { inked } from "../../paint/parts.ts";
import { sprite } from "../../paint/picture.ts";
import { plaque } from "../../paint/shapes.ts";
import { type Bone, type Part, type Slot, skeleton } from "../../workshop.ts";
import { BOOSTERS } from "../hud/icons.ts";
import { TAG } from "./tag.skeleton.ts";

/**
 * The distance from one tag to the next in a row.
 */
const STEP = 190;
const LOOP = 2.4;

/** A row of tags that scrolls. */
function row(name: "plane" | "booster", count: number, y: number) {
  // The numbers have two digits: plane01 to plane13. The same names serve for the bones, with
  // "_box" added for the boxes, and in the needs.
  const names = Array.from({ length: count }, (_, i) => `${name}${String(i + 1).padStart(2, "0")}`);
  const list = `${name}Select`;
  // All tags hang on this one bone, so moving it scrolls the row. The last plane starts at 200 +
  // 12 * 190 = 2480, far outside the screen.
  const bones: Record<string, Bone> = { [list]: at(200, y) };
  names.forEach((one, i) => {
    bones[one] = { on: list, x: i * STEP };
  });
  const { width, height } = TAG;
  // Each box hangs on the bone of its tag and scrolls along with it.
  const boxes = names.map(
    (one): Slot => ({
      name: `${one}_box`,
      bone: one,
      box: area(width, height),
    }),
  );
  // The bands are on the root, so they stay while the tags scroll. The divisor of 16 turns a size
  // into a scale: a height of 168 gives 10.5.
  const band = (from: number, height: number, colour: `#${string}`): Slot => ({
    name: `${name}Band${from}`,
    bone: "root",
    picture: plain,
    x: 0,
    y: y - 360 + from,
    scaleX: 1320 / 16,
    scaleY: height / 16,
    colour,
  });
  // The thin lines end at 82 + 2 = 84 from the middle, level with the edges of the wide band.
  // Their offsets also keep the slot names apart.
  const bands = [band(0, 168, "#1d0f5599"), band(-82, 4, "#fff3dabf"), band(82, 4, "#fff3dabf")];
  return { bones, slots: [...bands, ...boxes], names };
}

/**
 * The second number is the middle of the row. The bands end at 541 and begin again at 547, so 6
 * remain between the rows.
 */
const planes = row("plane", 13, 457);
const boosters = row("booster", 10, 631);

/**
 * The button has the same x as the equipped booster, so the two stand in one column.
 */
const play = pushButton({
  name: "play",
  box: "play_box",
  on: "root",
  place: [1098 - 640, 270 - 360, 252, 100],
  colour: UI.green,
  label: (brush) => {
    brush.at(-84, 0, 0, 0.6, () => go(brush));
    word(brush, "PLAY", 22, 0, 62, { from: "middle", outline: "#135a2c" });
  },
});

/** The plate for the number of the player's coins. */
const purse = sprite({ width: 260, height: 80, anchor: [40, 40], density: SHARP, finish: null }, (brush) => {
  const plate = plaque(76, 0, 180, 42, 21);
  // This line must come before the plate, which covers its inner half and leaves a dark edge
  // outside.
  brush.line(plate, INK, 13);
  brush.form(plate, {
    fill: downwards(plate, "#37268a", "#4a37a0"),
    base: "#4a37a0",
    depth: 6,
    line: 4,
    lineColour: UI.cream,
    shade: 0.4,
  });
  // The coin is at (0, 0), which the anchor puts 40 from the left and the top. The purse bone is
  // therefore in the middle of the coin, and scoreBone lies 90 to its right.
  hexCoin(brush, 26, 0.2);
});

/**
 * The canvas is 30 wider and 40 higher than the board, so 390 by 56 needs 420 by 96.
 */
const board = (width: number, height: number, radius: number, lip: number) =>
  sprite({ width: width + 30, height: height + 40, density: SHARP, finish: null }, (brush) =>
    menuBoard(brush, 0, 0, width, height, { radius, rimWidth: 6, lip }),
  );

const icon = (draw: (brush: Brush) => void): Part => ({
  picture: sprite({ width: 140, height: 130, density: SHARP, finish: null }, (brush) =>
    inked(brush, 0, 0, 0.92, draw, { reach: 80, look: { contour: 1.6 } }),
  ),
});

/**
 * The keys become the names of the parts in the "booster" slot, where code picks one. That is why
 * airStrike is renamed to airstrike here.
 */
const { airStrike: airstrike, magnet, shield, laser, drone } = BOOSTERS;
const icons = Object.entries({ airstrike, magnet, shield, laser, drone });

/** Everything in the selection except the tags, the large plane and the texts. The game hangs those on its bones. */
export const selectScreen = skeleton("Images/GUI/SkinSelect/shipSelectScreen_skeleton", {
  bones: {
    ...planes.bones,
    ...boosters.bones,
    ...play.bones,
    playerPlane: at(640, 168),
    playerPlaneName: { ...at(640, 326), scaleX: 1.2, scaleY: 1.2 },
    purse: at(164, 60),
    scoreBone: { on: "purse", x: 90, scaleX: 1.1, scaleY: 1.1 },
    back: at(74, 66),
    back_box_held: { on: "back" },
    equipped: at(1098, 128),
    boosterName: { ...at(1098, 32), scaleX: 0.9, scaleY: 0.9 },
    boosterCount: { ...at(1158, 176), scaleX: 1.1, scaleY: 1.1 },
  },
  slots: [
    ...planes.slots,
    ...boosters.slots,
    { name: "name", bone: "root", picture: board(390, 56, 26, 5), x: 0, y: 326 - 360 },
    { name: "purse", picture: purse },
    {
      name: "back",
      bone: "back_box_held",
      picture: sprite({ width: 120, height: 124, density: SHARP, finish: null }, (brush) =>
        wayKey(brush, 0, 0, 84, -1),
      ),
    },
    { name: "back_box", bone: "back", box: [-48, -48, 48, 48] },
    { name: "equipped", picture: board(190, 142, 28, 6) },
    {
      name: "booster",
      bone: "equipped",
      parts: Object.fromEntries(icons.map(([name, draw]) => [name, icon(draw)])),
      setByCode: true,
    },
    ...play.slots,
  ],
  animations: {
    idle: { length: LOOP, loop: true, bones: { play: beating(LOOP, 2, 1.04) } },
    play: { length: 0.25, bones: pressed("play") },
  },
  needs: {
    animations: ["idle", "play"],
    bones: [
      ...planes.names,
      ...boosters.names,
      "planeSelect",
      "boosterSelect",
      "playerPlane",
      "playerPlaneName",
      "boosterName",
    ],
    slots: ["booster"],
    boxes: ["play_box", "back_box", ...[...planes.names, ...boosters.names].map((name) => `${name}_box`)],
  },
});
