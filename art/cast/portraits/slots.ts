/*
 * Builds the list of slots for a portrait, whose order decides what covers what. Rigid parts
 * become pictures, while arms, ribbons, long ears and bending props become meshes on the hoses
 * that the rig describes. Slots with several pictures start empty, and the animations name the
 * picture to show, so the names here have to match those in the poses. Whatever stands behind the
 * sill is clipped at its edge, and only the front props come after the clip.
 */
import { item } from "../../paint/maths.ts";
import type { Part, Picture, Slot } from "../../workshop.ts";
import type { Mood } from "../faces/Mood.ts";
import { ARM_LENGTH } from "./arm.ts";
import { HIP, NECK } from "./follow.ts";
import { endOf, hoseMesh } from "./hose.ts";
import type { Hand, Portrait, PropLayer, Ribbon } from "./Portrait.ts";
import { piece, rootless, UNIT } from "./piece.ts";
import { armOf, earHose, earsOf, HANDS, HAT, propHose, ribbonsOf, type Side } from "./rig.ts";
import { windowSlots } from "./window.ts";

/** More room above the sill than any racer takes up, to either side and upwards. */
const ROOM = 900;

/** A slot that shows one of several pictures, or none. */
const choice = (name: string, parts: readonly (readonly [string, Part])[], bone = name): Slot => ({
  name,
  bone,
  parts: Object.fromEntries(parts),
  show: null,
});

/** Makes each picture once, because both hands and some props share them. */
function remembered<Key, Value>(make: (key: Key) => Value): (key: Key) => Value {
  // The key is the drawing function itself, not what it draws. Four tear props that share one
  // `drop` get one picture, but two functions made by separate calls would get two.
  const made = new Map<Key, Value>();
  return (key) => {
    const value = made.get(key) ?? make(key);
    made.set(key, value);
    return value;
  };
}

/** Returns all slots of a portrait, from back to front. */
export function slotsOf(portrait: Portrait): Slot[] {
  const { face, eyes, mouths, hands, props = {} } = portrait;
  // There are two memories because the same drawing may be wanted both with and without ink.
  const inkedPiece = remembered(piece);
  const barePiece = remembered((draw: Hand["paint"]) => piece(draw, { inked: false }));
  // Within a layer, the order of the portrait's `props` is kept, so a later prop covers an earlier
  // one.
  const propsOn = (layer: PropLayer): Slot[] =>
    Object.entries(props)
      .filter(([, prop]) => prop.layer === layer)
      .map(([name, prop]) => {
        const { looks, inked = true } = prop;
        const hose = propHose(name, prop);
        const parts = Object.entries(looks).map(([look, draw]) => {
          const picture = (inked ? inkedPiece : barePiece)(draw);
          // A prop with `bends` has bones of its own and needs a mesh that follows them. Other
          // props stay plain pictures.
          return [look, hose ? { mesh: hoseMesh(hose, picture) } : { picture }] as const;
        });
        return choice(name, parts);
      });
  const ribbonsOn = (layer: Ribbon["layer"]): Slot[] =>
    ribbonsOf(portrait)
      .filter(({ ribbon }) => ribbon.layer === layer)
      .map(({ name, ribbon, hose }) => ({
        name,
        bone: `${name}1`,
        mesh: hoseMesh(hose, piece(ribbon.paint)),
      }));
  const armPicture = piece((brush) => portrait.arm(brush, ARM_LENGTH));
  // Each arm is drawn twice: whole behind the body, for its outline, and again in front of it, without a seam at the
  // shoulder.
  const seamless = portrait.roundShoulders ? armPicture : rootless(armPicture, 5, -11);
  const arm = (side: Side, name: string, picture: Picture): Slot => ({
    name: side + name,
    bone: `${side}1`,
    mesh: hoseMesh(armOf(portrait, side), picture),
  });
  // Both slots of a side hang from the end of the arm and divide the hands by `under`.
  // `handsShown` uses the same test to fill one slot and empty the other. A raised hand is turned
  // by half a circle.
  const hand = (side: Side, isUnder: boolean) =>
    choice(
      `${side}${isUnder ? "Under" : "Hand"}`,
      Object.entries(hands)
        .filter(([, { under = false }]) => under === isUnder)
        .map(([name, { paint, raised }]) => [
          name,
          { picture: inkedPiece(paint), ...(raised && { rotate: 180 }) },
        ]),
      endOf(armOf(portrait, side)),
    );
  const limb = (side: Side) => [hand(side, true), arm(side, "Arm", seamless)];
  // Arms listed in `farArms` are placed whole behind the ears and the head. The others go in front
  // of the head, and props of the layer "hand" fit between the arm and the hand that grips them.
  const isNear = (side: Side) => !portrait.farArms?.includes(side);
  const near = HANDS.filter(isNear);
  const eyeParts = Object.entries(eyes).map(([name, eye]) => {
    // A single eye stands for both. Only an entry with `left` describes the two eyes separately.
    const mood: Mood = "left" in eye ? eye : { left: eye, right: eye };
    return [name, { picture: piece((brush) => face.eyes(brush, mood), { inked: false }) }] as const;
  });
  const mouthParts = mouths.map(
    (mouth) =>
      [
        mouth,
        {
          picture: piece((brush) => face.mouth(brush, mouth === "own" ? {} : { mouth }), {
            inked: portrait.beaked ?? false,
          }),
        },
      ] as const,
  );
  // The bones of body, head and hat have their origins at the hip, the neck and the hat's turning
  // point, while the drawings keep the coordinates of the whole figure. The shifts by `-HIP`,
  // `-NECK` and `-HAT` cancel that difference, so they must change together with the rig.
  const behindSill = [
    ...propsOn("back"),
    ...ribbonsOn("back"),
    ...HANDS.map((side) => arm(side, "Shoulder", armPicture)),
    { name: "body", picture: piece((brush) => portrait.body(brush)), y: -HIP * UNIT },
    ...propsOn("body"),
    ...HANDS.filter((side) => !isNear(side)).flatMap((side) => [...limb(side), hand(side, false)]),
    ...ribbonsOn("neck"),
    ...earsOf(portrait).map((ear): Slot => {
      const { name, paint } = ear;
      const hose = earHose(portrait, ear);
      return hose
        ? { name, bone: `${name}1`, mesh: hoseMesh(hose, piece(paint)) }
        : { name, picture: piece(paint) };
    }),
    { name: "head", picture: piece((brush) => face.skin(brush, {})), y: -NECK * UNIT },
    choice("eyes", eyeParts),
    ...propsOn("mouth"),
    choice("mouth", mouthParts),
    ...(face.hat ? [{ name: "hat", picture: piece((brush) => face.hat?.(brush, {})), y: -HAT * UNIT }] : []),
    ...propsOn("head"),
    ...near.flatMap(limb),
    ...propsOn("hand"),
    ...near.map((side) => hand(side, false)),
  ] satisfies Slot[];
  // The clip keeps what is above y = 0 of the sill and ends with the last slot of `behindSill`.
  // That name is looked up because it depends on the portrait: with two near arms it is
  // "rightHand". A slot added at the end of the list is thus clipped too.
  return [
    ...windowSlots(portrait.colour),
    {
      name: "sill",
      clip: [
        [-ROOM, -ROOM],
        [ROOM, -ROOM],
        [ROOM, 0],
        [-ROOM, 0],
      ],
      until: item(behindSill, -1).name,
    },
    ...behindSill,
    ...propsOn("front"),
  ];
}
