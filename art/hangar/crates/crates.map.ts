import { CRATE_PRICES } from "../../balance/cratePrices.ts";
import { lockBadge } from "../../gui/badges.ts";
import { gauge } from "../../gui/bars.ts";
import { wingSign } from "../../gui/boards.ts";
import { labelled } from "../../gui/keys.ts";
import { KEYS, text as write } from "../../gui/look.ts";
import { price } from "../../gui/money.ts";
import { act, button, image, menu, text } from "../../maps/mapWorkshop.ts";
import type { Texture } from "../../maps/words/assets.ts";
import { halo } from "../../paint/lights.ts";
import { medal, UI } from "../../paint/panels.ts";
import { oval } from "../../paint/shapes.ts";
import { stand } from "../backdrop.ts";
import { KINDS, type Kind, toyCrate } from "../goods/toyCrate.ts";
import { backKey, guiPicture, hangarPicture, keyPictures } from "../guiPictures.ts";
import { letters } from "../letters.font.ts";

interface Place {
  readonly kind: Kind;
  readonly x: number;
  /** The timer of a crate that the player gets for free from time to time. */
  readonly timer?: string;
  /** The rank from which the crate can be bought, and the condition that hides the lock. */
  readonly rank?: readonly [rank: number, condition: string];
}

const FEET = 448;
const SIZE = 1.08;
const shelf: readonly Place[] = [
  { kind: "common", x: 248, timer: "commonCrate" },
  { kind: "rare", x: 640, timer: "rareCrate", rank: [4, "isRareCrateLocked"] },
  { kind: "legendary", x: 1032, rank: [6, "isLegendaryCrateLocked"] },
];

const backdrop = hangarPicture("crates", 0.24, (brush) => {
  wingSign(brush, "CRATES", 566, 58, 380, { size: 50 });
  for (const { kind, x } of shelf) {
    stand(brush, x, FEET + 6, 176 * SIZE);
    halo(brush, x, FEET - 100, 230 * SIZE, KINDS[kind].light, 0.55);
    brush.soft(oval(x + 14, FEET + 4, 130 * SIZE, 17 * SIZE), "#2a0f4a", 0.55, 8);
    toyCrate(brush, kind, x, FEET, SIZE);
  }
});
/** The same crate as in the backdrop. A tutorial lifts it out of the dark. */
const warehouse = guiPicture("warehouse", 330, 250, (brush) => toyCrate(brush, "common", 0, 100, SIZE));
const countMedal = guiPicture("count", 72, 72, (brush) =>
  medal(brush, 0, 0, 32, { ring: UI.white, face: UI.green }),
);
const clock = guiPicture("clock", 250, 34, (brush) => {
  gauge(brush, 0, 0, 250, 34);
  write(brush, "FREE IN", -108, 0, 19, { align: "left" });
});
const open = keyPictures("open", "OPEN", 260, 74, { icon: "play", size: 42 });

/** The crate's name below it. The picture is tall enough for a finger to press the crate, too. */
const crateName = (kind: Kind) =>
  [37, 40].map((size) =>
    guiPicture(`${kind}Name${size}`, 330, 380, (brush) =>
      write(brush, kind.toUpperCase(), 0, 160, size, { style: kind === "legendary" ? "gold" : "white" }),
    ),
  ) as [Texture, Texture];

const lockedKey = (kind: Kind, rank: number) =>
  guiPicture(`${kind}Locked`, 260, 62, (brush) =>
    labelled(brush, "", 0, 0, 260, 62, {
      kind: "off",
      over(x, y) {
        lockBadge(brush, x - 88, y - 2, 0.5);
        write(brush, `LEVEL ${rank}`, x + 20, y, 34, { outline: KEYS.off.outline });
      },
    }),
  );

/** A button that opens a crate if the player has one, and sells him one if he has none. */
function crate({ kind, x, timer, rank }: Place, index: number) {
  const id = `${kind}Crate`;
  const name = `${kind[0]?.toUpperCase()}${kind.slice(1)}`;
  const [currency, amount] = CRATE_PRICES[kind];
  const actions = [act("openCrate", id, 100, currency === "gold" ? "PC" : "RC")];
  const pay = [1, 0].map((pressed) =>
    guiPicture(`buy${name}${pressed}`, 260, 62, (brush) =>
      labelled(brush, "", 0, 0, 260, 62, {
        kind: "pay",
        pressed,
        over: (atX, atY) => price(brush, currency, String(amount), atX, atY, 38, { outline: "#7a3a12" }),
      }),
    ),
  ) as [Texture, Texture];
  const title = crateName(kind);
  const hasNone = `no${name}LootCrates`;
  const hasSome = { hideCondition: `has${name}LootCrates` } as const;
  const lock = rank && image(lockedKey(kind, rank[0]), [x, 634, 1], hasSome);
  const explained = {
    ...hasSome,
    ...(rank && {
      showLockCondition: rank[1],
      titleForLock: "Not for sale yet",
      reasonForLock: `You can buy these from Level ${rank[0]}. Gifts may bring one earlier!`,
    }),
  } as const;
  return [
    image(countMedal, [x + 124, FEET - 194], { hideCondition: hasNone }),
    text("", letters, [x + 123, FEET - 193], {
      size: 0.42,
      data: "crateNumber",
      refdata: id,
      hideCondition: hasNone,
    }),
    button(...open, [x, 610], {
      name: index === 0 ? "chest_GUI_Button.001" : `${id}.open`,
      hideCondition: hasNone,
      actions,
    }),
    button(...pay, [x, 634], {
      ...explained,
      name: `${id}.buy`,
      actions,
      ...(lock && { lockImage: lock }),
    }),
    lock ? [lock] : [],
    // While the tutorial explains the first crate, a tap on that crate doesn't open it.
    button(...title, [x, 364], {
      name: `${id}.touch`,
      hideCondition: index === 0 ? `${hasNone}|isCrateExplained` : hasNone,
      actions,
    }),
    // A player who has just opened a crate may tap there once too often, so a tap on the crate itself never buys one.
    button(...title, [x, 364], { ...explained, name: `${id}.touchEmpty` }),
    timer
      ? [
          image(clock, [x, 576], hasSome),
          text("", letters, [x + 46, 576], {
            ...hasSome,
            size: 0.4,
            data: "lootCrateRemainingTime",
            refdata: timer,
          }),
        ]
      : [],
  ];
}

export const chestScreen = menu("maps/GUI/chestScreen/chestScreen", [
  image(backdrop, [0, 0, -10]),
  // The focus is on this crate if the player has none left. One press too many only plays a sound, so he buys nothing
  // by mistake.
  button(warehouse, warehouse, [shelf[0]?.x ?? 0, FEET - 100, -5], {
    name: "chest_GUI_Button.010",
    row: "crates",
    actions: [act("playSound", 380)],
  }),
  shelf.map(crate),
  backKey([act("changeView", "survival")]),
]);
