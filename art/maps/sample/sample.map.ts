// Uses every word for maps in one small flight over the four lands.
// To see it, run `npm start` and open the page with "?map=maps/sample/sample.map".

import { river } from "../../flight/lands/canyon.ts";
import { farSprite } from "../../flight/lands/farSprite.ts";
import { wimbrelKart } from "../../flight/lands/karts.skeleton.ts";
import { figure as kiteFigure } from "../../flight/toys/kite.skeleton.ts";
import { hudFont } from "../../hud/race.font.ts";
import { smallGear } from "../../paint/hardware.ts";
import { sprite } from "../../paint/picture.ts";
import { box, path as line, oval } from "../../paint/shapes.ts";
import { clouds } from "../clouds.ts";
import { journey } from "../journey.ts";
import {
  actor,
  animation,
  autoScroll,
  basket,
  cameraNode,
  cameraObject,
  carrier,
  cinematic,
  collider,
  directionPointer,
  effectSpot,
  figure,
  font,
  group,
  hazard,
  image,
  landSpeed,
  light,
  lorry,
  map,
  mover,
  musicNode,
  type Point,
  path,
  player,
  safePoint,
  seeThrough,
  showPlace,
  soundNode,
  surface,
  teleportNode,
  tell,
  text,
  texture,
  tile,
  trigger,
  tutorialMessage,
} from "../mapWorkshop.ts";

const LANDS = ["sea", "farm", "canyon", "snow"] as const;
/**
 * The first land lies at the bottom, because the plane starts there and y grows downwards.
 */
const land = journey(...LANDS);
/**
 * Where each land starts, 1080 apart and in the opposite order to LANDS. A group at one of these
 * heights can count its own places from the top of its land.
 */
const [SNOW, CANYON, FARM, SEA] = [0, 1080, 2160, 3240];

// ---- pictures --------------------------------------------------------------------------------------------------

const planks = texture(
  "planks",
  farSprite({ width: 170, height: 96 }, (brush) => {
    // Rows are 17 apart but 15 high, which leaves gaps of 2 between the planks.
    for (let row = 0; row < 5; row++)
      brush.form(box(-78, -42 + row * 17, 156, 15, 5), { fill: row % 2 ? "#d99a5b" : "#e8b070", depth: 4 });
    for (const x of [-56, 56]) brush.form(box(x - 6, -45, 12, 90, 4), { fill: "#a8683c", depth: 3 });
  }),
);

const boom = texture(
  "boom",
  farSprite({ width: 40, height: 96 }, (brush) => {
    // The ovals are 24 high but only 22 apart, so they overlap and the boom has no holes.
    for (let part = 0; part < 4; part++)
      brush.form(oval(0, -33 + part * 22, 13, 12), { fill: part % 2 ? "#fff6e0" : "#f0503c", depth: 5 });
  }),
);

const cog = texture(
  "cog",
  farSprite({ width: 120, height: 120 }, (brush) => smallGear(brush, 52)),
);

const glow = texture(
  "glow",
  sprite({ width: 256, height: 256, finish: null, untrimmed: true }, (brush) => {
    brush.soft(box(-128, -128, 256, 256, 0), "#000000");
    // The gradient ends in the same black as the box beneath, so the circle shows no rim.
    brush.soft(oval(0, 0, 124), { radial: [0, 0, 4, 0, 0, 124], stops: ["#a88a40", "#4a3a18", "#000000"] });
  }),
);

const tent = texture(
  "tent",
  farSprite({ width: 160, height: 140 }, (brush) => {
    const roof = oval(0, 0, 70, 58);
    brush.form(roof, { fill: "#fff3da", depth: 12 });
    // The six wedges are 90 long and would stick out of the roof, whose radius is at most 70, so
    // they are clipped to it. Each is about 30 degrees wide and they are 60 apart, which leaves
    // cream stripes of equal width between the red ones.
    brush.inside(roof, () => {
      for (let stripe = 0; stripe < 6; stripe++)
        brush.at(0, 0, (stripe * Math.PI) / 3, 1, () => brush.soft(line("M0 0L90 -24V24Z"), "#e8324a", 0.9));
    });
    // Comes last, because it covers the point where the wedges meet.
    brush.form(oval(0, 0, 9, 8), { fill: "#ffc21f", depth: 3 });
  }),
);

const ripples = tile(
  "ripples",
  sprite({ width: 128, height: 256, finish: null, untrimmed: true }, (brush) => {
    // Each wave reaches 12 to both sides of its x, so they all stay between -56 and 46. None
    // crosses the edge at 64, where it would be cut off when the tile repeats.
    for (const [x, y] of [
      [-44, -90],
      [6, -40],
      [34, 30],
      [-20, 84],
    ] as const)
      brush.line(line(`M${x - 12} ${y}q6 9 12 0q6 -7 12 0`), "#f0fffa", 2.6, 0.5);
  }),
);

const flake = texture(
  "flake",
  sprite({ width: 40, height: 40, finish: null }, (brush) => brush.soft(oval(0, 0, 9), "#ffffff", 0.85, 2)),
);

// ---- the sea: a raft carries a kart through a barrier, which opens for it -----------------------------------------

const raft = mover(planks, [120, 590], [-85, -48, 85, 48], {
  name: "raft",
  isSolid: true,
  speed: 1.5,
  pathType: "pingPong",
});
/**
 * The halves stand still at speed 0 until the raft's trigger in the bay gives them speed 2. The
 * upper one must stay first, because the bay picks the direction of each path by index. They move
 * 70 apart, which opens a gap from 524 to 656 for the raft, whose box reaches from 542 to 638.
 */
const booms = [-1, 1].map((side) =>
  mover(boom, [430, 590 + side * 44, -1], [-20, -48, 20, 48], {
    name: side < 0 ? "upper boom" : "lower boom",
    speed: 0,
    pathType: "once",
    snapToEdge: true,
  }),
);

// Once the raft has passed, the parcel on the beach disappears, and an arrow shows the way on.
const parcels = basket([800, 470]);
/**
 * As a child of the basket, the parcel links the bay's two triggers: the raft's trigger removes
 * it, and the trigger that belongs to the basket then activates the arrow.
 */
const parcel = animation(figure("wimbrelKart", wimbrelKart), [800, 470, 5], {
  name: "parcel",
  parent: parcels,
});
const wayOn = directionPointer([640, 300], { name: "way on", turn: -90 });

/**
 * Places count from the top of the sea, even for things with a parent: the passenger stands at
 * 606, not at 16 from the raft. The points of a path, however, are offsets from the place where
 * its mover starts, so each path repeats that place.
 */
const bay = group(
  [0, SEA, -10],
  raft,
  animation(figure("wimbrelKart", wimbrelKart), [120, 606, 1], { name: "passenger", parent: raft }),
  path(
    [120, 590],
    [
      [0, 0],
      [640, 0],
    ],
    { belongsTo: raft },
  ),
  booms,
  booms.map((half, index) =>
    path(
      half.place,
      [
        [0, 0],
        [0, index ? 70 : -70],
      ],
      { belongsTo: half },
    ),
  ),
  trigger(
    [330, 590],
    [-30, -60, 30, 60],
    [...booms.map((half) => tell(half, "speed", 2)), tell(parcel, "remove", 1)],
    { checkCollisionWith: raft, deactivationType: "never" },
  ),
  light(glow, [1135, 50], [-110, -110, 110, 110]),
  parcels,
  parcel,
  wayOn,
  trigger([800, 470], [-10, -10, 10, 10], [tell(wayOn, "activate", 1, 0)], {
    activationType: "rewardBasket",
    deactivationType: "never",
    belongsTo: parcels,
  }),
);

// ---- the farm: a kite of the toy army is loose --------------------------------------------------------------------

const kite = animation(figure("kite", kiteFigure), [800, 480, 4], { name: "kite" });
const roundabout = carrier([480, 708], { angularVelocity: 0.8 });
const riders = [0, 1, 2].map((rider) => {
  // Three riders, a third of a turn apart on a circle of 36 around the carrier. Rider 1 is at 120
  // degrees, which gives x = 480 - 18 = 462 and y = 708 + 31 = 739. If the carrier moves, its
  // centre must change here too.
  const angle = (rider * 2 * Math.PI) / 3;
  const place = [480 + 36 * Math.cos(angle), 708 + 36 * Math.sin(angle), 3] as const;
  return animation(figure("wimbrelKart", wimbrelKart), place, { parent: roundabout });
});
/**
 * The moves of the kite are offsets from its own place, so the key at 1.5 seconds brings it to
 * [540, 300]. Both lists end with the values they begin with, because the flight would jump at
 * each repeat otherwise.
 */
const meadow = group(
  [0, FARM],
  kite,
  effectSpot([800, 530, 4], { parent: kite }),
  roundabout,
  riders,
  cinematic(
    [640, 540],
    [-640, -540, 640, 540],
    [
      actor(kite, {
        move: [
          [0, [0, 0]],
          [1.5, [-260, -180], "inOut"],
          [3, [-480, 60], "inOut"],
          [4.5, [-200, 200], "inOut"],
          [6, [0, 0], "inOut"],
        ],
        turn: [
          [0, 0],
          [1.5, -24],
          [3, 0],
          [4.5, 24],
          [6, 0],
        ],
      }),
    ],
    { activate: true, loopCount: 0 },
  ),
);

// ---- the canyon: its river flows, and cogs turn -------------------------------------------------------------------

/** The part of the land's river between two heights. */
function water(top: number, bottom: number): Point[] {
  // Keeps the order of the river's points, on which the outline depends. A point between 490 and
  // 500 falls into both calls below, so that the two pieces of water meet there.
  const middle = river.filter(([, y]) => y >= top && y <= bottom);
  const bank = (side: number) => middle.map(([x, y]): Point => [x + side * 28, y]);
  // Down one bank and back up the other. Without the reversal, the outline would cross itself.
  return [...bank(-1), ...bank(1).reverse()];
}
/**
 * The bounds repeat the size of the ripples picture, so change both together.
 */
const current = { uvScrollSpeedY: 1.4, originalBounds: [0, 0, 128, 256] } as const;

const gorge = group(
  [0, CANYON, -10],
  surface(ripples, [0, 0], water(190, 500), current),
  surface(ripples, [0, 0], water(490, 830), current),
  mover(cog, [360, 96], [-60, -60, 60, 60], {
    rotationType: "loop",
    angularVelocity: 1.5,
    stopTimer: 1,
    stopDivisions: 4,
  }),
  mover(cog, [452, 118], [-60, -60, 60, 60], {
    rotationType: "pingPong",
    angularVelocity: -1.5,
    destinationAngle: 180,
  }),
  lorry([250, 900]),
  collider([250, 960], [-130, 0, 130, 100]),
  hazard([690, 470], { box: [-30, -60, 30, 60], damage: 1 }),
  soundNode([1050, 540], [-200, -540, 200, 540], ["audio/surrounding/nitroLooped"], {
    activateBy: "player",
    volume: 0.2,
  }),
);

// ---- the pass: snow falls in front of the land --------------------------------------------------------------------

const flurry = [100, 200, 300, 400, 500, 600].flatMap((depth) =>
  [0, 1, 2].map((column) =>
    image(flake, [(depth * 2.7 + column * 430) % 1280, SNOW + ((depth * 5 + column * 370) % 1080), depth], {
      size: 0.6 + depth / 500,
    }),
  ),
);

// ---- the whole ----------------------------------------------------------------------------------------------------

const letters = font("letters", hudFont);
/**
 * The titles follow the order of LANDS: the first stands 250 above the bottom of the map, and each
 * further one 1080 higher.
 */
const titles = (["SANDY BAY", "SUNFLOWER FARM", "RED CANYON", "SNOWBELL PASS"] as const).map((title, index) =>
  text(title, letters, [640, land.height - index * 1080 - 250, 3], { size: 0.5 }),
);

/**
 * This lies outside the meadow's group, so FARM is added by hand. The see-through area takes the
 * same place and repeats the box, which must stay equal to this one.
 */
const roof = surface(tent, [1180, FARM + 600, 12], [-80, -70, 80, 70]);

/**
 * The boxes of the camera nodes lie side by side: first the way, then the end of the land, and behind that the way
 * back.
 */
const [END, TOP] = [360, 120];
const screen = { ignoreLimits: true, isTrapPlayerX: true, isTrapPlayerY: true };
/**
 * Boxes count from the node's own place, hence the subtraction: this one reaches from END down to
 * the bottom of the map. The view starts on the lowest screen, whose centre is 360 above the
 * bottom.
 */
const start = cameraNode([640, land.height / 2], [-640, END - land.height / 2, 640, land.height / 2], {
  ...screen,
  view: [0, land.height / 2 - 360],
});
/**
 * Reaches from TOP to END, that is from 120 to 360, and so touches the first box above it without
 * a gap. The teleport node fills the rest from 0 to 120.
 */
const end = showPlace([640, END], [-640, TOP - END, 640, 0], { ...screen, view: [0, 0] });
/**
 * Starts at the centre of the first view. Its path below goes up by land.height - 720 and so ends
 * at 360, which is END, the centre of the last view.
 */
const ride = autoScroll([640, land.height - 360], { speed: 2 });

/**
 * Groups bring their own land's offset, while the things listed singly use heights of the whole
 * map. The teleport node's view is an offset from its place at 60, so 60 + land.height - 420 leads
 * back to the height of the first view.
 */
export const sample = map("maps/sample/sample", {
  width: 1280,
  height: land.height,
  things: [
    start,
    end,
    teleportNode([640, 60], [-640, -60, 640, TOP - 60], {
      spawn: [0, land.height - 300],
      view: [0, land.height - 420],
    }),
    land.things,
    bay,
    meadow,
    gorge,
    flurry,
    titles,
    roof,
    seeThrough(roof, roof.place, [-80, -70, 80, 70]),
    clouds(LANDS),
    player([640, land.height - 200, 10]),
    tutorialMessage([640, land.height - 420, 12], { showActionsInWorld: "LEFT,RIGHT" }),
    safePoint([640, land.height - 200]),
    safePoint([640, CANYON + 200], { activation: "enterScreen" }),
    musicNode(
      [640, land.height / 2],
      [-640, -land.height / 2, 640, land.height / 2],
      ["audio/music/levelMusic2.ogg"],
    ),
    cameraObject([640, FARM + 540]),
    landSpeed([640, land.height / 2]),
    ride,
    path(
      [640, land.height - 360],
      [
        [0, 0],
        [0, 720 - land.height],
      ],
      { belongsTo: ride },
    ),
  ],
});
