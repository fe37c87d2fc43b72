/*
 * Paints the goods and lists them in one table that ties an id to a painter, a name and, for
 * launchers, a turn. Painters work straight on the brush, so later calls cover earlier ones and
 * their order decides what lies in front. Helpers, crates and calendars come from makers that take
 * colours, a kind or a callback and return a finished painter. The launchers' painters come from a
 * module of their own.
 */
import { fuelCan, goldBar } from "../../gui/money.ts";
import { finBomb } from "../../items/shots.ts";
import type { Brush } from "../../paint/Brush.ts";
import { coin } from "../../paint/coin.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { BRASS, STEEL, screw } from "../../paint/hardware.ts";
import { word } from "../../paint/letters.ts";
import { along } from "../../paint/maths.ts";
import { part } from "../../paint/parts.ts";
import { box, limb, oval, path, plaque, star } from "../../paint/shapes.ts";
import { GLASS, glint, plume, spark, WOOD } from "../../paint/trimmings.ts";
import * as launcher from "./launchers.ts";

// Everything that can be bought or won. Each thing is painted around (0, 0) and is about 100 units wide.

const coins = (brush: Brush, places: readonly (readonly [number, number, number, number])[]) => {
  // Each place is x, y, radius and turn. Coins are painted in list order, so a later one overlaps
  // its earlier neighbours.
  for (const [x, y, radius, turn] of places) brush.moved(x, y, () => coin(brush, radius, turn));
};

const cash = (brush: Brush) => coin(brush, 40);

function purse(brush: Brush): void {
  // The coins come before the bag, whose brass band then hides their lower edges: the left one, at
  // y -22 with radius 13, reaches down to y -9, below the band's upper edge there.
  coins(brush, [
    [-16, -22, 13, 0.3],
    [16, -24, 13, -0.3],
    [0, -28, 14, 0.1],
  ]);
  part(
    brush,
    path("M-24 -14Q-46 14 -36 32Q-24 44 0 43Q24 44 36 32Q46 14 24 -14Q0 -6 -24 -14Z"),
    "#f5402f",
    13,
  );
  part(brush, path("M-27 -18Q0 -8 27 -18V-9Q0 1 -27 -9Z"), BRASS, 4);
  brush.moved(0, 17, () => coin(brush, 13, 0.1));
}

function jar(brush: Brush): void {
  part(brush, path("M-27 -24Q-40 -14 -38 10V30Q-37 43 -24 43H24Q37 43 38 30V10Q40 -14 27 -24Z"), GLASS, 8, {
    marks: () =>
      coins(brush, [
        [-24, 32, 13, 0.4],
        [2, 34, 13, -0.2],
        [26, 31, 13, 0.3],
        [-12, 16, 13, -0.3],
        [15, 15, 13, 0.2],
        [-27, 9, 12, 0.1],
        [0, 0, 13, 0.4],
        [26, -2, 12, -0.3],
      ]),
  });
  // This pale streak follows the jar and its coins, so it lies over them like light on glass.
  // Painted earlier, it would vanish behind them.
  brush.soft(path("M-29 -10Q-33 8 -30 30L-23 30Q-25 6 -22 -12Z"), "#ffffff", 0.75, 1);
  part(brush, plaque(0, -30, 62, 15, 6), "#2b8cf5", 5);
}

function chest(brush: Brush, colour: string, fill: () => void): void {
  part(brush, path("M-40 -8L-34 -34Q0 -46 34 -34L40 -8Z"), darker(colour, 0.3), 8, {
    marks: () => brush.soft(path("M-34 -8L-30 -27Q0 -36 30 -27L34 -8Z"), "#5a2a3a", 0.7),
  });
  // The contents arrive as a callback because they belong between two layers, in front of the open
  // lid and behind the front wall. Called sooner they would disappear behind the lid, called later
  // they would cover the wall.
  fill();
  part(brush, box(-43, -2, 86, 42, 7), colour, 11, {
    // The seam runs from x -50 to 50 although the wall ends at -43 and 43, and the straps are also
    // longer than the wall is high. Such marks rely on the part to cut them off at its outline.
    marks: () => {
      brush.line(path("M-50 19H50"), darker(colour, 0.45), 2.4, 0.7);
      for (const x of [-28, 28]) brush.soft(box(x - 5, -9, 10, 60, 0), BRASS);
    },
  });
  part(brush, plaque(0, 8, 18, 20, 5), BRASS, 5);
  brush.soft(oval(0, 7, 3.2, 4.4), "#5a2a3a");
}

/**
 * The front wall begins at y -2 and each of these coins reaches below that, so the coins seem to
 * stand inside the chest. A coin moved much higher would float.
 */
const cashChest = (brush: Brush) =>
  chest(brush, "#b5643c", () =>
    coins(brush, [
      [-24, -8, 14, 0.4],
      [22, -9, 14, -0.4],
      [0, -16, 15, 0.1],
      [-10, -4, 14, -0.2],
      [12, -3, 14, 0.2],
    ]),
  );

function cashCart(brush: Brush): void {
  coins(brush, [
    [-26, -12, 14, 0.4],
    [26, -12, 14, -0.3],
    [-10, -26, 14, 0.2],
    [12, -28, 14, -0.2],
    [0, -40, 13, 0.1],
    [0, -12, 15, 0],
  ]);
  // The tub hides the lower coins, and the wheels follow it because they overlap its bottom: they
  // begin at y 16, while the tub ends at y 24.
  part(brush, path("M-46 -8H46L36 24H-36Z"), "#12bdb4", 10);
  brush.line(path("M-41 4H41"), "#fff3da", 4);
  for (const x of [-24, 24]) {
    part(brush, oval(x, 30, 14), "#4a3f6e", 6);
    part(brush, oval(x, 30, 6), BRASS, 3);
  }
  spark(brush, 38, -34, 11);
}

/**
 * Takes the places first and returns a painter, so that the result fits the table of goods
 * directly. The third number is the size of a bar.
 */
const bars = (places: readonly (readonly [number, number, number])[]) => (brush: Brush) => {
  for (const [x, y, size] of places) goldBar(brush, x, y, size);
};

function lollipop(brush: Brush): void {
  // The stick goes first, as its upper end at (6, 10) lies within the disc, about 24 units from
  // the centre of a circle with radius 32.
  part(
    brush,
    limb([
      [6, 10, 3.6],
      [16, 46, 3.6],
    ]),
    "#fff3da",
    4,
  );
  const disc = oval(-3, -12, 32);
  part(brush, disc, "#ff5a3c", 9, {
    marks: () => {
      // The same swirl is turned around the disc's own centre, (-3, -12). Whoever moves the disc
      // must move this point and the disc's outline together.
      for (const turn of along(5, (t) => t * Math.PI * 2, true))
        brush.at(-3, -12, turn, 1, () => brush.soft(path("M0 0Q22 -4 26 -32L6 -40Q8 -14 0 0Z"), "#ffe45a"));
    },
  });
  glint(brush, -16, -28, 8);
  part(brush, path("M2 -34L-17 -8H-4L-9 12L13 -15H0Z"), "#ffffff", 3, { line: 2.6, lineColour: "#8a1a34" });
}

/** The same bombs that fall in a flight. */
function skyDrop(brush: Brush): void {
  brush.at(20, -4, 0, 0.66, () => finBomb(brush, 202));
  brush.at(-20, 12, 0, 0.72, () => finBomb(brush, 196));
}

function skyDrops(brush: Brush): void {
  // Sizes multiply when painters are nested: the larger bomb of each pair ends up at 0.6 x 0.72 =
  // 0.432 of its full size, and the gaps within a pair shrink by 0.6, too.
  for (const [x, y] of [
    [0, -26],
    [-32, 24],
    [32, 24],
  ] as const)
    brush.at(x, y, 0, 0.6, () => skyDrop(brush));
}

function health(brush: Brush): void {
  part(
    brush,
    path("M0 40C-62 4 -44 -42 -14 -36C-6 -34 -1 -28 0 -22C1 -28 6 -34 14 -36C44 -42 62 4 0 40Z"),
    "#f5402f",
    13,
  );
  part(brush, path("M-7 -18H7V-6H19V8H7V20H-7V8H-19V-6H-7Z"), "#ffffff", 4);
}

function heartBalloon(brush: Brush): void {
  brush.line(path("M0 22Q8 32 0 38T2 50"), "#6b3a5a", 2.6);
  part(
    brush,
    path("M0 24C-56 -6 -38 -48 -12 -42C-5 -40 -1 -35 0 -30C1 -35 5 -40 12 -42C38 -48 56 -6 0 24Z"),
    "#ff4f7a",
    13,
  );
  part(brush, path("M0 21L7 31H-7Z"), "#ff4f7a", 3);
  glint(brush, -20, -24, 10, -0.8);
}

function boltBox(brush: Brush): void {
  // The bolts are painted before the box so that its front hides their lower ends. The middle
  // shank ends at about y -2, just below the box's upper edge at y -4; raised by a few units, it
  // would hang in the air.
  for (const [x, y, turn] of [
    [-20, -18, -0.4],
    [0, -26, 0.1],
    [21, -18, 0.5],
  ] as const)
    brush.at(x, y, turn, 1, () => {
      part(brush, box(-4.5, -6, 9, 30, 2), STEEL, 4);
      part(brush, path("M-11 -8L-8 -18H8L11 -8Q0 -4 -11 -8Z"), "#aeb6e6", 4);
    });
  part(brush, box(-42, -4, 84, 42, 7), WOOD, 10, {
    marks: () => {
      brush.line(path("M-50 17H50"), darker(WOOD, 0.5), 2.4, 0.7);
      brush.soft(box(-50, -6, 100, 9, 0), lighter(WOOD, 0.4), 0.7);
    },
  });
  part(brush, oval(0, 18, 13), "#2b8cf5", 5);
  part(brush, star(0, 19, 9, 4.5), "#ffffff", 2, { line: 1.2 });
}

function lemonade(brush: Brush): void {
  // The same path is painted twice, broad and dark, then narrow and bright. What remains of the
  // first is an outline of (8 - 4.6) / 2 = 1.7 on either side.
  brush.line(path("M10 -38L18 -54L28 -56"), "#a81c3c", 8);
  brush.line(path("M10 -38L18 -54L28 -56"), "#ff7f6a", 4.6);
  part(brush, path("M-26 -34H26L24 40Q0 47 -24 40Z"), "#ffe14d", 11, {
    marks: () => {
      brush.soft(path("M-34 -12Q0 -2 34 -12V20Q0 30 -34 20Z"), "#56c53a");
      brush.soft(path("M-22 -40H-12L-13 50H-20Z"), "#ffffff", 0.45, 1);
    },
  });
  part(brush, oval(0, -35, 26, 7), STEEL, 4);
  part(brush, path("M6 -12L-12 8H-2L-6 24L13 2H3Z"), "#ffffff", 3, { line: 2.4, lineColour: "#1f6a34" });
}

/** A tin helper between two small propellers. */
const helper = (colour: string, fittings: (brush: Brush) => void) => (brush: Brush) =>
  brush.at(0, 6, 0, 1.08, () => {
    // Multiplying by the side mirrors the arms: they span 24 to 42 on the right and -42 to -24 on
    // the left. The body, 28 wide to each side, later covers their inner ends.
    for (const side of [-1, 1]) {
      part(brush, box(side * 33 - 9, -4, 18, 8, 3), STEEL, 3);
      part(brush, oval(side * 43, 0, 5, 23), "#dfe8ff", 4);
    }
    // The fittings are painted behind the body, so they must reach into it to look attached. Those
    // of the chaser end at y -12, while the body's top is at y -26.
    fittings(brush);
    part(brush, oval(0, 0, 28, 26), colour, 12);
    part(brush, oval(0, -2, 16, 15), "#ffffff", 6);
    brush.soft(oval(2, -1, 8.4, 9.5), "#2b1a5e");
    brush.soft(oval(-1, -5, 3.2), "#ffffff");
    // The outer screws sit higher, at 19 - 12 x 0.2 = 16.6, which follows the round lower edge of
    // the body.
    for (const x of [-12, 0, 12]) screw(brush, x, 19 - Math.abs(x) * 0.2, 2.4);
  });

const chaser = helper("#eef3ff", (brush) => {
  for (const side of [-1, 1])
    part(brush, path(`M${side * 4} -20L${side * 22} -46L${side * 26} -12Z`), "#2b8cf5", 5);
});
const heavy = helper("#8a5cf0", (brush) => {
  part(brush, box(-10, -44, 20, 26, 4), "#a68af0", 5);
  part(brush, box(-14, -50, 28, 10, 4), BRASS, 4);
});
const rattler = helper("#ffc21f", (brush) => {
  for (const side of [-1, 1]) part(brush, box(side * 10 - 5.5, -48, 11, 30, 3), STEEL, 4);
});

const twice = (brush: Brush) => word(brush, "x2", 20, 44, 42, { style: "gold", shadow: false });

// ---- helpers of the race ---------------------------------------------------------------------------------------

function magnet(brush: Brush): void {
  brush.at(0, 4, 0.5, 1, () => {
    // The outer arc has a radius of 36 and the inner one 14, so each arm is 22 wide. The white
    // tips below use the same 22 and start at x -36 and 14; these numbers must change together.
    const bow = path("M-36 -30V0A36 36 0 0 0 36 0V-30H14V0A14 14 0 0 1 -14 0V-30Z");
    part(brush, bow, "#f5402f", 11);
    for (const x of [-36, 14]) part(brush, box(x, -40, 22, 20, 3), "#ffffff", 5);
  });
  // The sparks stand outside the turned block, so their places are not tilted with the magnet.
  for (const [x, y] of [
    [8, -44],
    [36, -30],
    [44, -6],
  ] as const)
    spark(brush, x, y, 9);
}
function shield(brush: Brush): void {
  const plate = path("M0 -44Q20 -32 38 -32Q42 16 0 44Q-42 16 -38 -32Q-20 -32 0 -44Z");
  part(brush, plate, "#ffc21f", 8);
  // The same outline at 0.76 leaves a yellow border. This works because the plate is drawn around
  // (0, 0), the point that the scale shrinks towards.
  brush.at(0, 0, 0, 0.76, () => part(brush, plate, "#2b8cf5", 9));
  part(brush, star(0, 0, 19, 9.5), "#ffffff", 4);
}
function doubleCash(brush: Brush): void {
  brush.moved(-8, -8, () => coin(brush, 32));
  twice(brush);
}
function secondMount(brush: Brush): void {
  brush.at(-2, -20, 0, 0.8, () => launcher.peaPopper(brush));
  brush.at(-2, 20, 0, 0.8, () => launcher.peaPopper(brush));
  part(brush, oval(34, 32, 16), "#4fc035", 6);
  brush.line(path("M25 32H43M34 23V41"), "#ffffff", 6);
}

const CRATES = {
  common: { body: "#c98a52", band: "#8d86b4", glow: "#bff2ff" },
  rare: { body: "#2b8cf5", band: "#e9e4ff", glow: "#7fe0ff" },
  legendary: { body: "#a02fd0", band: "#ffc21f", glow: "#ffe45a" },
} as const;
type CrateKind = keyof typeof CRATES;

const crate = (kind: CrateKind) => (brush: Brush) => {
  const { body, band } = CRATES[kind];
  part(brush, path("M-42 -20L-30 -38H30L42 -20Z"), lighter(body, 0.2), 6);
  part(brush, box(-44, -20, 88, 60, 6), body, 12, {
    marks: () => {
      // The two lines split the front, which spans y -20 to 40, into three boards of about 20
      // each.
      for (const y of [-1, 19]) brush.line(path(`M-50 ${y}H50`), darker(body, 0.5), 2.6, 0.7);
    },
  });
  for (const x of [-44, 30]) part(brush, box(x, -21, 14, 62, 4), band, 5);
  part(brush, box(-45, -23, 90, 11, 4), band, 4);
  // A common crate gets a round steel plate, the others an eight-pointed star. The last colour is
  // a fallback: a kind added to the table would get the brass star without any error.
  if (kind === "common") part(brush, oval(0, 11, 15), STEEL, 5);
  else part(brush, star(0, 11, 22, 14, 8), kind === "rare" ? "#ffffff" : BRASS, 5);
  part(brush, star(0, 12, 11, 5.5), kind === "legendary" ? "#fff6c4" : "#ffd23f", 3, { line: 1.6 });
};

function shootingRange(brush: Brush): void {
  // The legs spread from x 12 at the top to x 26 at the foot, mirrored. The target covers their
  // upper ends, which is why they come first.
  for (const x of [-20, 20])
    part(
      brush,
      limb([
        [x * 0.6, 14, 4],
        [x * 1.3, 46, 4],
      ]),
      WOOD,
      4,
    );
  for (const [radius, colour] of [
    [38, "#f5402f"],
    [28, "#ffffff"],
    [18, "#f5402f"],
    [8, "#ffe45a"],
  ] as const)
    part(brush, oval(0, -8, radius), colour, 5, { line: radius === 38 ? 2.4 : 0 });
  brush.at(7, -13, 0.7, 1, () => plume(brush, 0, -22, 0, 1, "#5fc7ff"));
}

const calendar = (sheet: (brush: Brush) => void) => (brush: Brush) => {
  part(brush, box(-38, -34, 76, 76, 9), "#ffffff", 8);
  part(brush, path("M-38 -12V-25Q-38 -34 -29 -34H29Q38 -34 38 -25V-12Z"), "#f5402f", 5);
  for (const x of [-19, 19]) part(brush, box(x - 4, -44, 8, 19, 4), STEEL, 3);
  // The sheet is painted around (0, 15), below the red header, so a callback can use (0, 0) as its
  // middle.
  brush.moved(0, 15, () => sheet(brush));
};

const hearts = (brush: Brush) => {
  brush.at(-16, 6, -0.2, 0.74, () => heartBalloon(brush));
  brush.at(18, -4, 0.15, 0.86, () => heartBalloon(brush));
};

const downy = (brush: Brush) => launcher.pillow(brush);

export interface Good {
  readonly draw: (brush: Brush) => void;
  readonly name: string;
  /** Degrees by which a card turns the thing. */
  readonly turn?: number;
}

/**
 * Launchers get a turn in degrees, unlike the radians that the painters pass to the brush. Other
 * goods lack the key entirely, so whoever reads it must cope with undefined.
 */
const gun = (draw: (brush: Brush) => void, name: string): Good => ({ draw, name, turn: -24 });
const good = (draw: (brush: Brush) => void, name: string): Good => ({ draw, name });

/** The goods by their ids in the shop's catalogue. */
export const GOODS = {
  smg1: gun(launcher.peaPopper, "Pea Popper"),
  smg4: gun(launcher.bubbleBlower, "Bubbler"),
  machineGun5: gun(launcher.popcornPopper, "Popcorn"),
  pistol: gun(launcher.corkPopper, "Cork Pop"),
  shotGun5: gun(launcher.confettiCannon, "Confetti"),
  wideGun: gun(launcher.starFan, "Star Fan"),
  laserGun: gun(launcher.sunTorch, "Sun Torch"),
  plasmaGun: gun(launcher.jellySquirter, "Jelly Jet"),
  fireGun: gun(launcher.pepperPuffer, "Hot Pepper"),
  hammerGun: gun(launcher.boingHammer, "Boing!"),
  homingGun: gun(launcher.beeHive, "Busy Bees"),
  thunderGun: gun(launcher.stormHorn, "Storm Horn"),
  rocketLauncher1: gun(launcher.fireworkTube, "Firework"),
  grenadeLauncher: gun(launcher.melonMortar, "Melon Lob"),
  weaponX: gun(launcher.mysteryMixer, "Mixer X"),
  bouncyGun: gun(launcher.ballBouncer, "Bouncer"),
  alienGun: gun(launcher.saucerHorn, "Saucer"),
  nuclearBlaster: gun(launcher.sunflowerCannon, "Sunflower"),
  knife: good((brush) => launcher.propeller(brush), "Propeller"),
  bat: good(downy, "Pillow"),
  adrenaline: good(lollipop, "Zip Pop"),
  airstrike: good(skyDrop, "Sky Drop"),
  airstrikeX3: good(skyDrops, "3 x Sky Drop"),
  life: good(health, "Spare Life"),
  LIVES: good(hearts, "Hearts"),
  bullets: good(boltBox, "Box of Bolts"),
  energyDrink: good(lemonade, "Energy Drink"),
  chaserDrone: good(chaser, "Chaser"),
  heavyDrone: good(heavy, "Thumper"),
  machineGunDrone: good(rattler, "Rattler"),
  refillEnergyBar: good(fuelCan, "Energy"),
  RC: good(cash, "Cash"),
  PC: good((brush) => goldBar(brush, 0, 0, 1.15), "Gold"),
  CashPack1: good(
    (brush) =>
      coins(brush, [
        [-20, 14, 22, 0.3],
        [20, 16, 22, -0.3],
        [0, -12, 24, 0.1],
      ]),
    "Pocket",
  ),
  CashPack2: good(purse, "Purse"),
  CashPack3: good(jar, "Jar"),
  CashPack4: good(cashChest, "Chest"),
  CashPack5: good(cashCart, "Cart"),
  GoldPack1: good(
    bars([
      [-12, 14, 0.85],
      [14, -8, 0.85],
    ]),
    "Two Bars",
  ),
  doubleCash: good(doubleCash, "Double Cash"),
  secondPrimaryGunSlot: good(secondMount, "2nd Gun Holder"),
  commonCrate: good(crate("common"), "Common Crate"),
  rareCrate: good(crate("rare"), "Rare Crate"),
  legendaryCrate: good(crate("legendary"), "Legendary"),
  enterGunTryMap: good(shootingRange, "Try It"),
  dailyPack: good(
    calendar((brush) => coin(brush, 18, 0)),
    "Daily Cash",
  ),
  dailyGold: good(
    calendar((brush) => goldBar(brush, 0, 0, 0.56)),
    "Daily Gold",
  ),
  Magnet: good(magnet, "Magnet"),
  Shield: good(shield, "Shield"),
} satisfies Record<string, Good>;

/**
 * The table is checked with "satisfies" and not annotated as a record, so its exact keys survive.
 * This type is therefore a union of the ids, and a misspelt id fails to compile instead of passing
 * as a string.
 */
export type GoodId = keyof typeof GOODS;
