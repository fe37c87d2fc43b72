import { RARITIES } from "../../gui/look.ts";
import { act, button, image, type Place, type Things, text, toggle } from "../../maps/mapWorkshop.ts";
import type { Texture } from "../../maps/words/assets.ts";
import { GOODS } from "../goods/goods.ts";
import { keyCaption } from "../guiPictures.ts";
import { letters } from "../letters.font.ts";
import {
  countBadge,
  emptySlot,
  putOnKey,
  SLOT,
  SMALL_SLOT,
  slotLockPicture,
  slotTile,
} from "./armouryPictures.ts";

const tile = slotTile("slot", SLOT, RARITIES.common.rays);
const gadgetTile = slotTile("gadgetSlot", SMALL_SLOT, RARITIES.rare.rays);

interface Slot {
  /** The category, and the item in it, that the armoury shows first. */
  readonly shows: readonly string[];
  readonly place?: number;
  readonly needs?: string;
  readonly name?: string;
  readonly column?: string;
}

const slotKey = (picture: Texture, place: Place, { shows, place: number, needs, name, column }: Slot) =>
  toggle(picture, picture, place, {
    opensLayer: "armoury_board",
    actionsOn: [
      ...(number ? [act("custom", `setSlot|${number}`)] : []),
      act("purchaseButtonClick", ...shows),
      act("playCinematic", "armoury_open"),
    ],
    actionsOff: [act("playCinematic", "armoury_close"), act("custom", "leaveArmoury")],
    ...(name && { name }),
    ...(column && { column }),
    ...(needs && { checkLock: needs, lockImage: slotLock }),
  });

const SECOND_MOUNT = "secondPrimaryGunSlot";
const slotLock = image(slotLockPicture, [84, 308, 2]);
/** The captions matter on phones, where nothing else says what a button is for. */
const WEAPONS = [
  { y: 180, caption: "Gun", picture: "currentPrimaryGun1", shows: ["rifle"], place: 1, name: "armoury.guns" },
  {
    y: 320,
    caption: "2nd gun",
    picture: "currentPrimaryGun2",
    shows: ["rifle"],
    place: 2,
    needs: SECOND_MOUNT,
    name: "armoury.secondGuns",
  },
  { y: 460, caption: "Bumper", picture: "currentMelee", shows: ["melee"] },
];
const GADGETS = [
  ["adrenaline", "gadgets"],
  ["airstrike", "gadgets"],
  ["chaserDrone", "drones"],
  ["machineGunDrone", "drones"],
  ["heavyDrone", "drones"],
] as const;

export const weaponKeys = WEAPONS.map((slot) => slotKey(tile, [84, slot.y], { ...slot, column: "weapons" }));
const gadgetX = (index: number) => 196 + index * 106;
export const gadgetKeys = GADGETS.map(([gadget, category], index) =>
  slotKey(gadgetTile, [gadgetX(index), 658], {
    shows: [category, gadget],
    // The arrow key up leads from the first gadget to the weapons.
    ...(index > 0 && { column: "middle" }),
  }),
);

/** A button over the corner of a gun's place, while the player owns a better gun than the one there. */
const recommendations = [1, 2].flatMap((place) => {
  const at: Place = [138, 140 * place - 10, 3];
  const hideCondition = `noRecommendedGun>${place}`;
  return [
    button(...putOnKey, at, {
      hideCondition,
      // This button hides once it is pressed, and the nearest one costs an energy drink.
      standIn: place === 1 ? "armoury.guns" : "armoury.secondGuns",
      actions: [act("custom", `putOnRecommended|${place}`)],
    }),
    image(emptySlot, [at[0] - 4, at[1], 4], {
      size: 0.28,
      data: `playerInfo>recommendedGun${place}`,
      hideCondition,
    }),
  ];
});

/** The guns, the bumper and the gadgets that the plane carries. Each place opens the armoury with what fits there. */
export const plane: Things = [
  weaponKeys,
  WEAPONS.map(({ y, picture }) => image(emptySlot, [84, y, 1], { size: 0.5, data: `playerInfo>${picture}` })),
  slotLock,
  text("", letters, [84, 352, 3], {
    size: 0.44,
    data: "itemRC",
    refdata: `${SECOND_MOUNT}|100|PC`,
    hideCondition: `isOwned>${SECOND_MOUNT}`,
  }),
  WEAPONS.map(({ y, caption }) => image(keyCaption(caption), [84, y + 60, 3])),
  recommendations,
  gadgetKeys,
  GADGETS.map(([gadget], index) => image(keyCaption(GOODS[gadget].name), [gadgetX(index), 610, 2])),
  GADGETS.map(([gadget], index) => [
    image(emptySlot, [gadgetX(index), 660, 1], { size: 0.36, data: `itemInfo>${gadget}` }),
    image(countBadge, [gadgetX(index) + 34, 690, 2]),
    text("", letters, [gadgetX(index) + 34, 690, 3], { size: 0.4, data: `playerInfo>${gadget}Count` }),
  ]),
];
