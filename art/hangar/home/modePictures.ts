/*
 * Paints the rows for the home screen's game modes and says where the game must write each record.
 * `MODES` holds the data of the modes, and `paintRow` turns one entry and a look into a picture
 * 500 by 104, seen from its middle. `modePictures` wraps that into three textures, of which `row`
 * in home.map.ts gives two to a toggle and the third to the image of the lock. `paintRow` and
 * `recordPlace` share `BEST`, so that the painted name of a record and the number written by the
 * game stay on one line.
 */
import { openingRanks } from "../../../src/newgameproject/levels/openingRanks.ts";
import { beetle, egg, motherHen, top } from "../../flight/toyPictures.ts";
import { lockBadge, rankBadge } from "../../gui/badges.ts";
import { rayWindow } from "../../gui/boards.ts";
import { text } from "../../gui/look.ts";
import { clock } from "../../gui/marks.ts";
import { money } from "../../gui/money.ts";
import type { Texture } from "../../maps/words/assets.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { textWidth } from "../../paint/letters.ts";
import { UI } from "../../paint/panels.ts";
import { inked } from "../../paint/parts.ts";
import { box, plaque } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import { guiPicture } from "../guiPictures.ts";
import { titleOf } from "../missions/missionPictures.ts";

export interface Mode {
  /**
   * It names the textures here, and home.map.ts also builds the toggle's name and the strings
   * `isGameMode|` and `gameMode|` from it, so it must be unique and match what the game expects.
   */
  readonly id: string;
  readonly title: string;
  /** The rank that opens it. */
  readonly rank?: number | undefined;
  readonly rays: readonly [light: string, dark: string];
  /** The name of what the mode's record counts. */
  readonly record: string;
  /** Paints the mode's picture around the middle of its window. */
  readonly draw: (brush: Brush) => void;
}

const MODE_SIZE = { width: 500, height: 104 } as const;
const { width, height } = MODE_SIZE;
/** Where the words begin, seen from the middle of the row. */
const WORDS = -width / 2 + 160;
/**
 * With the row 500 wide, words begin at -90 and the record's name at -52, which leaves 38 for the
 * star. A change of the size here also moves the number, because `recordPlace` measures the name
 * at this size.
 */
const BEST = { x: WORDS + 38, y: 25, size: 28 } as const;

/**
 * One number fetches both the title and the opening rank of a mode, so change them together. The
 * first mode has no rank, and home.map.ts gives its row no lock.
 */
export const MODES = {
  mercenary: {
    id: "Mercenary",
    title: titleOf(1004),
    rays: ["#8fd8ff", "#3a8ff0"],
    record: "Best wave",
    draw: (brush) => {
      brush.at(-24, 30, -0.1, 0.62, () => beetle(brush));
      brush.at(28, 34, 0.2, 0.58, () => top(brush));
    },
  },
  saviour: {
    id: "Saviour",
    title: titleOf(1002),
    rank: openingRanks.get(1002),
    rays: ["#ffc4e2", "#f06aa8"],
    record: "Best wave",
    draw: (brush) => {
      brush.at(-24, 30, -0.16, 0.8, () => egg(brush));
      brush.at(24, 32, 0.14, 0.7, () => egg(brush, "#5fc7ff", "#fff3da"));
    },
  },
  timeAttack: {
    id: "TimeAttack",
    title: titleOf(1009),
    rank: openingRanks.get(1009),
    rays: ["#ffe08a", "#ff9a2f"],
    record: "Best wave",
    draw: clock,
  },
  bossRush: {
    id: "BossRush",
    title: titleOf(1008),
    rank: openingRanks.get(1008),
    rays: ["#d8a8ff", "#8a3fe0"],
    record: "Most bosses",
    // The hen's origin lies at 56 × 0.92 = 51.5 below the middle, lower than the window's edge at
    // 42, so she depends on `paintRow` cutting her off there.
    draw: (brush) => brush.at(4, 56, 0, 0.44, () => motherHen(brush)),
  },
} as const satisfies Record<string, Mode>;

type Look = "on" | "off" | "locked";

/**
 * Colours run from top to bottom. The second also serves as the base of the form, so each look
 * needs at least two.
 */
const FIELDS: Readonly<Record<Look, readonly string[]>> = {
  on: ["#5fd0ff", "#2b7cf5", "#2a5fd6"],
  off: ["#7d67dc", "#5540b4", "#45339e"],
  locked: ["#9690b8", "#6a6394"],
};

function paintRow(brush: Brush, mode: Mode, look: Look): void {
  const row = plaque(0, 0, width, height, 26);
  // The glow goes under everything else. Its shape ends 62 below the middle, still within the 68
  // that `guiPicture` leaves with its spare 16.
  if (look === "on") brush.soft(plaque(0, 2, width + 16, height + 16, 34), "#38d6ff", 0.9, 7);
  brush.line(row, INK, 17);
  brush.line(row, look === "on" ? "#dff8ff" : UI.cream, 11);
  const field = FIELDS[look];
  brush.form(row, {
    fill: downwards(row, ...field),
    base: field[1] ?? UI.violet,
    depth: 10,
    line: 1.6,
    lineColour: INK,
    shade: 0.6,
  });
  // The window runs from -240 to -108, so its middle is -174, which is the same as -250 + 76.
  // Change the two lines together, or the picture and the lock slip out of the centre.
  const window = box(-width / 2 + 10, -height / 2 + 10, 132, height - 20, 18);
  const middle = -width / 2 + 76;
  rayWindow(brush, window, look === "locked" ? ["#b9b2d6", "#7f78a6"] : mode.rays, 12);
  brush.inside(window, () =>
    inked(brush, middle, 0, 0.92, mode.draw, { reach: 130, shadow: 0.35, look: { contour: 1.8 } }),
  );
  const style = look === "locked" ? ({ style: "grey" } as const) : {};
  text(brush, mode.title, WORDS, -20, 34, { align: "left", ...style });
  // The veil has to come after the mode's picture and before the badge, so that it dulls only the
  // picture. The early return leaves out the record and the price in energy; home.map.ts hides the
  // record's number under the same condition.
  if (look === "locked") {
    brush.soft(window, "#5a5288", 0.5);
    lockBadge(brush, middle, -2, 0.66);
    text(brush, "Opens at Level", WORDS, 24, 28, { align: "left", ...style });
    if (mode.rank) rankBadge(brush, WORDS + 300, 4, mode.rank, 0.84);
    return;
  }
  sign(brush, "star", WORDS + 14, 24, 32, { colour: "#ffe45a", low: "#ff9a1f" });
  text(brush, mode.record, BEST.x, BEST.y, BEST.size, { align: "left" });
  money(brush, "fuel", width / 2 - 66, 22, 42);
  text(brush, "1", width / 2 - 40, 24, 34, { align: "left" });
}

const picture = (mode: Mode, look: Look): Texture =>
  guiPicture(`${mode.id}.${look}`, width, height, (brush) => paintRow(brush, mode, look));

/** The row of a mode: chosen, not chosen, and locked because the player's rank is too low. */
export const modePictures = (mode: Mode) => ({
  on: picture(mode, "on"),
  off: picture(mode, "off"),
  locked: picture(mode, "locked"),
});

/** The place of the record, right after its name. The game writes it with a colon in front. */
export const recordPlace = ({ record }: Mode) =>
  ({ x: BEST.x + textWidth(record, BEST.size) - 2, y: BEST.y }) as const;
