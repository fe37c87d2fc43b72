/*
 * Builds the skeleton of a garage panel and a separate skeleton for each vehicle. The drawings
 * come from `panel.ts` in panel units, while bones and boxes are placed in units twice as fine, so
 * their positions are multiplied by UNIT. No slot of the panel hangs on the bones `bike`, `name`
 * and `coin`: they only mark places and carry movement. The button slots start out showing nothing
 * and are set by code.
 */
import { piece } from "../gui/piece.ts";
import { SHARP } from "../gui/screen.ts";
import type { Brush } from "../paint/Brush.ts";
import { along } from "../paint/maths.ts";
import { type Animation, type BonePose, skeleton } from "../workshop.ts";
import { BAY, bay, KEY, NAME_Y, PANEL, panelFrame, panelKey, parked, type VehicleState } from "./panel.ts";
import { VEHICLES } from "./vehicles.ts";

/** The game draws panels and vehicles at half their size. */
const UNIT = 2;
/** The middle panel is drawn larger than the others. */
const LARGEST = 1.2;

/**
 * Pictures are drawn at half size to undo UNIT, with density raised by LARGEST so that the
 * enlarged middle panel keeps its detail. `anchor` is left out altogether when none is given.
 */
const part = (
  width: number,
  height: number,
  draw: (brush: Brush) => void,
  anchor?: readonly [number, number],
) => piece(width, height, draw, { drawnAt: 1 / UNIT, density: SHARP * LARGEST, ...(anchor && { anchor }) });

const frame = (active: boolean) =>
  part(PANEL.width + 60, PANEL.height + 80, (brush) => panelFrame(brush, active));
/**
 * Covers the panel's full height although the button is small, because `panelKey` paints at KEY.y
 * from the panel's middle. The slot can then sit on the root without an offset.
 */
const key = (state: VehicleState) => part(PANEL.width, PANEL.height + 80, (brush) => panelKey(brush, state));
/**
 * Gives left, top, right and bottom, doubled. For the button, y 163, width 340 and height 62
 * become [-340, 264, 340, 388].
 */
const boxAt = (y: number, width: number, height: number) =>
  [-width / 2, y - height / 2, width / 2, y + height / 2].map((edge) => edge * UNIT) as [
    number,
    number,
    number,
    number,
  ];
const keyBox = boxAt(KEY.y, KEY.width, KEY.height);

/** The middle panel's vehicle swells and shrinks a little; its neighbours stand still. */
const breathing: Animation = {
  length: 2.4,
  loop: true,
  poses: [
    [0, { slots: { frame: { show: "active" } } }],
    [1.2, { slots: { frame: { show: "active" } }, bones: { bike: { scale: 1.02 } } }],
  ],
};

/**
 * Part names and vehicle states differ: in the slot `play`, the part `play` shows the state
 * "equipped", and the part `equipped` shows "purchased". Both boxes cover the same area, so code
 * has to choose between them.
 */
export const panel = skeleton("Images/GUI/BikeSelect", {
  bones: {
    bike: {},
    name: { y: NAME_Y * UNIT },
    coin: { y: (KEY.y - 3) * UNIT },
  },
  slots: [
    {
      name: "frame",
      bone: "root",
      parts: { idle: { picture: frame(false) }, active: { picture: frame(true) } },
    },
    {
      name: "play",
      bone: "root",
      setByCode: true,
      show: null,
      parts: { play: { picture: key("equipped") }, equipped: { picture: key("purchased") } },
    },
    {
      name: "greenButton",
      bone: "root",
      setByCode: true,
      show: null,
      parts: { greenButton: { picture: key("purchasable") }, tooDear: { picture: key("tooDear") } },
    },
    { name: "play_box", bone: "root", setByCode: true, hidden: true, box: keyBox },
    { name: "coin_box", bone: "root", setByCode: true, hidden: true, box: keyBox },
    { name: "boundingbox", bone: "root", box: boxAt(0, PANEL.width, PANEL.height) },
  ],
  animations: { idle: { length: 1, loop: true, poses: [[0, {}]] }, active: breathing },
  needs: {
    animations: ["active", "idle"],
    bones: ["bike", "coin", "name"],
    slots: ["play", "play_box", "greenButton", "coin_box"],
  },
});

/** A vehicle hops a little as its engine runs. */
const engine = along(13, (t, i): readonly [number, BonePose] => [
  t * 1.2,
  { y: i % 2 ? -2 * UNIT : 0, scaleY: i % 2 ? 1.006 : 1 },
]);

/**
 * Window and kart have separate bones, so only the kart hops. The first and last of the 13 engine
 * poses have even numbers, 0 and 12, and thus the same height, which lets the loop close without a
 * jump.
 */
export const vehicles = VEHICLES.map((vehicle) =>
  skeleton(`Images/GUI/BikeSelect/bikes/${vehicle.id}`, {
    bones: { bay: {}, kart: { y: 92 * UNIT } },
    slots: [
      { name: "bay", picture: part(BAY.width + 12, BAY.height + 40, (brush) => bay(brush, vehicle)) },
      { name: "kart", picture: part(420, 380, (brush) => parked(brush, vehicle), [210, 300]) },
    ],
    animations: {
      idle: { length: 1, loop: true, poses: [[0, {}]] },
      active: {
        length: 1.2,
        loop: true,
        poses: engine.map(([time, kart]) => [time, { bones: { kart } }, "linear"] as const),
      },
    },
    needs: { animations: ["active", "idle"] },
  }),
);
