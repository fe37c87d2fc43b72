/*
 * Lays out the five pictures of the first story, each a Scene with its sounds and its layers from
 * back to front. A still layer paints from the top left corner of the picture, while an alive
 * layer paints around (0, 0), which is then put at the layer's point and moved by its motion. The
 * stories skeleton slices the exported list by position and calls each motion with the seconds
 * since its picture appeared. So the order of layers decides what covers what, and times and
 * points in separate layers have to agree, such as a sound with its flash.
 */
import type { Mood } from "../../cast/faces/Mood.ts";
import { trophy } from "../../cast/portraits/props.ts";
import { HERO, namePlate, PAINTED } from "../../flight/planes/heroName.ts";
import { beetle, jackInTheBox, kettle, top } from "../../flight/toyPictures.ts";
import { downwards } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { INK } from "../../paint/colour.ts";
import { gear } from "../../paint/hardware.ts";
import { word } from "../../paint/letters.ts";
import { halo } from "../../paint/lights.ts";
import { crate } from "../../paint/materials.ts";
import { item } from "../../paint/maths.ts";
import { kerb } from "../../paint/panels.ts";
import { inked, part } from "../../paint/parts.ts";
import { palm } from "../../paint/plants.ts";
import { place, sea, sunburst } from "../../paint/scenery.ts";
import { island } from "../../paint/seaside.ts";
import { box, oval, path, star } from "../../paint/shapes.ts";
import { rays } from "../../paint/skies.ts";
import { spark, WOOD } from "../../paint/trimmings.ts";
import { behind, stand } from "../backdrop.ts";
import { winged } from "../cast/winged.ts";
import {
  after,
  alive,
  arrive,
  beat,
  drift,
  flash,
  grow,
  heard,
  hop,
  hover,
  type Motion,
  type Scene,
  still,
  sway,
  thing,
  together,
} from "./Layer.ts";
import {
  BOLD,
  bunting,
  GLAD,
  heads,
  hen,
  OPEN,
  paper,
  racer,
  SOFT,
  seaside,
  toyHouse,
  UP,
} from "./storyCast.ts";

// The racers celebrate, and on the hill an old toy lady sits alone in her attic. Lightning winds her key far too tight.
// Her toys break out and carry off the cup. So the racers bolt wings to their karts and fly.

/** The same motion for the winner and his cup, so that they jump together. */
const lift = hop(36, 0.8);

/** The toys in the attic stir only once the lightning has struck. */
const wakes: Motion = (seconds) => ({ y: -6 * Math.abs(Math.sin(seconds * 12)) });

/**
 * The racers come before the podium in the list, so its front covers the feet of those who stand
 * low. Three things share x 410: the third racer at 130 + 2 * 140, the cup and the name plate. If
 * one of them moves, the others must follow.
 */
const party: Scene = {
  name: "party",
  sounds: heard("sounds/nice", 0.8, 0.6),
  layers: [
    still((brush) => {
      seaside(brush, 380);
      const hill = path("M760 470Q980 250 1300 330V740H760Z");
      brush.soft(hill, downwards(hill, "#b4ea78", "#5cbc4a"));
      for (const [x, y, r] of [
        [960, 70, 40],
        [1020, 48, 52],
        [1090, 56, 50],
        [1150, 78, 36],
      ] as const)
        brush.soft(oval(x, y, r * 1.3, r * 0.8), "#8f9fd0", 0.85, 7);
      toyHouse(brush, 1060, 446, 1.5, true);
      // seaside passes 380 and 500 to sea, so the ground has to begin at about 500. Its edge bows
      // up to about 478, and sinks below 500 only to the right of x 1050, where the hill already
      // covers the sea.
      const ground = path("M-10 500Q500 446 1300 520V740H-10Z");
      brush.soft(ground, downwards(ground, "#ffe9b8", "#efbf7c"));
    }),
    alive([40, 560], sway(1.6, 2.6), (brush) =>
      place(brush, 0, 0, 1.1, (own) => palm(own, { seed: 5, lean: 60 }), { reach: 420, shadow: 50 }),
    ),
    still((brush) => bunting(brush, [-20, 60], [900, 40], 60, 19)),
    ...heads.map((name, i) => {
      // One height for each of the six heads, measured up from y 620. Index 1 stands at 590, level
      // with the top of the podium, and the winner at index 2 stands at 554. Indexes 0, 4 and 5
      // stand lower than 590, so the podium hides their feet.
      const high = item([0, 30, 66, 46, 14, 0], i);
      // Indexes 1, 2, 3 and 5 raise their arms. The winner needs his own test, because his even
      // index would otherwise stretch his arms to the side, with the cup above him.
      const arms = i === 2 || i % 2 ? "up" : "side";
      // The winner gets the very motion that the cup has. The others hop higher the higher they
      // stand, so index 3 gets 20 + 46 * 0.3 = 33.8, and i * 0.37 keeps them out of step.
      return alive(
        [130 + i * 140, 620 - high],
        i === 2 ? lift : hop(20 + high * 0.3, 0.62, i * 0.37),
        racer(name, 0.92, GLAD, arms),
      );
    }),
    alive(
      [410, 244],
      lift,
      thing(1.16, (own) => own.at(0, 50, 0, 0.8, () => trophy(own)), { reach: 120 }),
    ),
    still((brush) => {
      const podium = box(40, 590, 850, 140, 18);
      brush.line(podium, INK, 14);
      brush.soft(podium, downwards(podium, "#e8b07a", "#b9743f"));
      brush.inside(podium, () => {
        for (let x = 145; x < 890; x += 106) brush.line(path(`M${x} 620V730`), "#8a4f2c", 5);
        kerb(brush, 30, 590, 870, 34);
      });
      brush.moved(410, 648, () => namePlate(brush));
    }),
    paper(50, 4),
    paper(40, 7, 130),
  ],
};

/**
 * Written in the coordinates of the picture. It starts inside the round window and its tip is at
 * (640, 440), close to the key, which hen puts at 760 - 80 * 1.85 = 612 and 690 - 126 * 1.85,
 * about 457. If the hen moves or changes size, the tip has to move too.
 */
const BOLT = "M360 176L520 250L478 286L620 340L548 372L640 440L470 386L530 356L392 300L440 262Z";

/**
 * The numbers from the third on are seconds within this picture. The zaps at 0.1, 1.5 and 2.9 are
 * 1.4 apart, the same 1.4 that both flash layers below are given, so a change of one needs a
 * change of all. As the second picture of its animation, it adds 4.2 to each time, and the first
 * zap falls at 4.3.
 */
const lightning: Scene = {
  name: "lightning",
  // Thunder with each flash. Only the first and the last flash are close.
  sounds: [...heard("flight/shot/bigZap", 1, 0.1, 1.5, 2.9), ...heard("explosion/machine", 0.6, 0.25, 3.05)],
  layers: [
    still((brush) => {
      const attic = box(0, 0, 1280, 720, 0);
      brush.soft(attic, downwards(attic, "#2b2064", "#4a2f80", "#6a3f78"));
      // The beams all run to one point at (640, -260), above the picture, which gives the attic
      // its depth. They go on down to 740, so the floor must be painted after them to cover their
      // ends.
      for (let x = -300; x < 1500; x += 110) brush.line(path(`M640 -260L${x} 740`), "#1c1448", 5, 0.5);
      const floor = path("M0 600H1280V720H0Z");
      brush.soft(floor, downwards(floor, "#8a5468", "#5f3358"));
      // The two thick lines make the frame: 36 of wood on 46 of ink leaves a rim of 5 on either
      // side. The pane is filled after them and covers their inner half, so the wood that stays
      // visible is 18 wide.
      const pane = oval(300, 250, 168);
      brush.line(pane, INK, 46);
      brush.line(pane, "#d9985c", 36);
      // Clouds and coloured lights reach past the edge of the glass, so they are painted inside
      // the pane to be cut off there.
      brush.inside(pane, () => {
        brush.soft(pane, downwards(pane, "#1d1a5c", "#4a3fa0"));
        for (const [x, y, r] of [
          [180, 150, 60],
          [270, 120, 74],
          [380, 140, 64],
        ] as const)
          brush.soft(oval(x, y, r, r * 0.6), "#5a4fb4", 0.9, 6);
        for (const [x, y, colour] of [
          [250, 380, "#ffd23f"],
          [300, 390, "#ff7fb8"],
          [350, 380, "#5fe07a"],
          [210, 372, "#ff5a3c"],
        ] as const)
          halo(brush, x, y, 26, colour, 1);
      });
      // The bars reach exactly from edge to edge of the pane, 300 and 250 plus or minus its radius
      // of 168. They come after the glass, or it would cover them.
      brush.line(path("M132 250H468M300 82V418"), INK, 24);
      brush.line(path("M132 250H468M300 82V418"), "#d9985c", 15);
      place(
        brush,
        120,
        690,
        1.6,
        (own) => {
          crate(own, 0, 0, 90, 76, WOOD);
          crate(own, 88, 6, 60, 54, "#b57a4c");
        },
        { shadow: 90 },
      );
      for (const [x, y] of [
        [1090, 60],
        [1180, 130],
      ] as const)
        for (const r of [60, 100, 140])
          brush.line(path(`M${x - r} ${y - 60}Q${x} ${y + r * 0.4} ${x + r} ${y - 60}`), "#c9bfee", 2, 0.3);
    }),
    ...(
      [
        [1110, beetle, 0.2],
        [1210, top, 1.2],
        [1010, jackInTheBox, 0],
      ] as const
    ).map(([x, draw, turn], i) =>
      alive(
        [x, 690],
        together(wakes, sway(4, 0.3, i * 0.4)),
        thing(1.15, (own) => draw(own, { mood: -1 }), { turn, reach: 180 }),
      ),
    ),
    alive([604, 330], flash(1.4, 0.9), (brush) => halo(brush, 0, 0, 400, "#ffe45a", 1)),
    ...hen([760, 690], 1.85, sway(1.2, 0.18), { mood: -1 }, 3),
    alive(
      [0, 0],
      flash(1.4, 0.5),
      (brush) => {
        // This layer sits at (0, 0), so that the coordinates of BOLT hold as they are. Its picture
        // is a square around that point, and the reach of 700 has to be larger than 640, the
        // farthest the bolt goes to the right.
        const bolt = path(BOLT);
        brush.line(bolt, "#ffffff", 26, 0.5, 9);
        brush.line(bolt, INK, 12);
        part(brush, bolt, "#ffe45a", 8, { line: 0 });
      },
      { reach: 700 },
    ),
    ...(
      [
        [640, 250, 34],
        [560, 470, 26],
        [700, 360, 20],
        [520, 200, 18],
      ] as const
    ).map(([x, y, size], i) =>
      alive([x, y], together(beat(0.5, 0.5, i * 0.3), drift(0, 0, 60)), (brush) => spark(brush, 0, 0, size)),
    ),
  ],
};

/** The middle of each piece of the roof on the house, its shape, how quickly it flies aside, and how fast it turns. */
const roofPieces = [
  [-82, -116, "M-128 -90L-64 -161L-50 -126L-68 -90Z", 7, -260],
  [82, -116, "M128 -90L64 -161L50 -126L68 -90Z", 7, 300],
  [-30, -146, "M-64 -161L0 -232L10 -180L-8 -140L4 -90H-68L-50 -126Z", 12, -140],
  [30, -146, "M64 -161L0 -232L10 -180L-8 -140L4 -90H68L50 -126Z", 14, 190],
] as const;

/**
 * This is the last picture of its animation, so its motions run on for 16 seconds after its own
 * 4.2. The hen and the toys come before the walls in the list and rise from behind them. Each
 * toy's offset leads back to one point above the house: the toy at (560, 150) gets (320, 280),
 * which makes (880, 430).
 */
const outbreak: Scene = {
  name: "outbreak",
  sounds: [...heard("explosion/boss", 0.7, 0.6), ...heard("explosion/toy3", 0.7, 1.2, 1.8)],
  layers: [
    still((brush) => {
      const sky = box(0, 0, 1280, 720, 0);
      brush.soft(sky, downwards(sky, "#4a2f9a", "#c85a9a", "#ffb47a"));
      rays(brush, 800, 420, 1100, 18, "#ffe27a", { strength: 0.34, seed: 3 });
      cloud(brush, 220, 460, 460, { seed: 8, light: "#ffe2d0", middle: "#d68ab8", shade: "#9a5aa8" });
      const hill = path("M-10 740Q420 500 900 490T1300 540V740Z");
      brush.soft(hill, downwards(hill, "#8ac86a", "#3f8f5a"));
    }),
    // She and her toys burst out of the house, whose roof flies away.
    ...hen(
      [880, 500],
      1.36,
      together(arrive(0, 100, 0.6), grow(0.6), sway(1.5, 0.9)),
      { mood: 1, open: true },
      1.4,
    ),
    ...(
      [
        [560, 150, 0.2],
        [700, 90, -0.3],
        [1150, 130, 0.3],
        [1210, 300, 0.2],
        [470, 300, -0.2],
        [1050, 70, 0],
      ] as const
    ).map(([x, y, turn], i) =>
      alive(
        [x, y],
        together(arrive(880 - x, 430 - y, 0.7 + i * 0.12, 0.6), hover(12, 1.5, i * 0.3)),
        thing(1.05, (own) => own.moved(0, 36, () => item([beetle, kettle, top], i)(own, { mood: 1 })), {
          turn,
          reach: 120,
        }),
      ),
    ),
    still((brush) =>
      inked(
        brush,
        880,
        640,
        1.6,
        (own) => {
          // The jagged upper edge replaces the straight one of toyHouse, as the roof has been torn
          // off. The path uses the same units, with (0, 0) at the middle of the foot, and the roof
          // pieces rely on the same foot at (880, 640) and the same size of 1.6.
          const walls = path(
            "M-104 -104L-84 -120L-62 -98L-36 -118L-12 -100L14 -120L40 -98L66 -118L104 -100V0H-104Z",
          );
          part(own, walls, "#a86ad0", 18, {
            marks: () => {
              // The planks, their colours and the door below repeat those of toyHouse, so that the
              // house is recognised from the first picture. Change them in both places.
              for (const at of [-60, -20, 20, 60]) own.line(path(`M${at} -160V10`), "#7a43ac", 4, 0.6);
            },
          });
          part(own, box(-24, -62, 48, 62, 8), "#6a3f2f", 7);
          for (const x of [-64, 64])
            part(own, box(x - 18, -66, 36, 34, 6), "#ffcf5a", 5, {
              marks: () => own.line(path(`M${x - 20} -49H${x + 20}M${x} -70V-30`), "#fff3da", 4),
            });
        },
        { reach: 160, look: { contour: 1.8 } },
      ),
    ),
    ...roofPieces.map(([x, y, shape, speed, turn]) =>
      alive(
        [880 + x * 1.6, 640 + y * 1.6],
        after(0.6, drift(x * speed, -900, turn)),
        thing(1.6, (own) =>
          own.moved(-x, -y, () =>
            part(own, path(shape), "#5a3f9a", 10, {
              // The brush has been moved by (-x, -y), so these heights count from the foot of the
              // house and not from the piece. The rows of tiles therefore line up across all four
              // pieces until they fly apart, while each piece still turns about its own middle.
              marks: () => {
                for (const at of [-120, -150, -180, -210])
                  own.line(path(`M-130 ${at}H130`), "#3f2a78", 5, 0.6);
              },
            }),
          ),
        ),
      ),
    ),
    alive(
      [300, 250],
      together(drift(0, -30), hover(9, 1.1)),
      thing(
        1.9,
        (own) => {
          // The beetle on the right is mirrored, so the two face each other across the cup, and
          // their tilts of 0.1 and -0.1 mirror each other as well.
          for (const x of [-58, 58])
            own.at(x, -18, x < 0 ? 0.1 : -0.1, 0.62, () =>
              own.at(0, 20, 0, x < 0 ? 1 : -1, () => beetle(own), 1),
            );
          // Painted after the beetles, so that the cup is in front of them.
          own.at(0, 66, 0, 0.82, () => trophy(own));
        },
        { reach: 130, look: { contour: 1.5 } },
      ),
    ),
    ...heads.map((name, i) =>
      alive(
        // The row begins to the right of the button that skips the story.
        [268 + i * 79, 770 - (i % 2) * 16],
        hop(9, 0.4, i * 0.41),
        racer(name, 0.66, UP, i % 2 ? "up" : "down"),
      ),
    ),
  ],
};

/**
 * The hammer strikes every 0.7 seconds, the same 0.7 that the hammer's sway and the flash of the
 * star are given. The wing's sound at 1.9 comes just before 1.4 + 0.6 = 2, the sum of the two
 * times in its arrive. The panda has the same two times and the same 260, so he and the wing come
 * in together.
 */
const workshop: Scene = {
  name: "workshop",
  // The hammer, and the wing that snaps into place.
  sounds: [
    ...heard("explosion/hit2", 1, 0.1, 0.8, 1.5, 2.2, 2.9, 3.6),
    ...heard("flight/plane/gunEquipped", 0.9, 1.9),
  ],
  layers: [
    still((brush) => {
      behind(brush);
      stand(brush, 640, 600, 300);
      brush.soft(oval(660, 606, 220, 26), "#2a0f4a", 0.5, 10);
    }),
    // One wing is on, the other is just coming.
    alive(
      [640, 600],
      sway(0.7, 0.5),
      thing(1.7, (own) => winged(own, "wimbrel", { yaw: 0, isUnfinished: true, mood: BOLD }), {
        reach: 270,
        look: { contour: 1.3 },
      }),
    ),
    alive(
      [640, 529],
      drift(0, 0, 540),
      thing(1.7, (own) => {
        // Two equal blades, the second turned by half a circle. Both start at (0, 0), the point
        // about which the layer turns, so the propeller spins in place.
        for (const turn of [0, Math.PI])
          own.at(0, 0, turn, 1, () =>
            part(own, path("M-5 0Q-14 -26 -8 -52Q0 -60 8 -52Q12 -24 5 0Z"), "#d9924a", 6),
          );
      }),
    ),
    alive(
      [990, 404],
      together(arrive(260, -60, 0.6, 1.4), sway(2, 0.9)),
      thing(
        1.9,
        (own) => {
          const wing = path("M-96 -16Q-100 -32 -80 -34L84 -30Q104 -20 92 4L-84 12Q-98 8 -96 -16Z");
          part(own, wing, "#f5402f", 10, {
            marks: () => {
              // The stripes run from -50 to 40, past the wing above and below, so they cross it
              // fully wherever its edges slope.
              for (const x of [-78, 66]) own.soft(box(x, -50, 10, 90, 0), "#fff0d2");
            },
          });
          // place comes after the spread and so wins over any place in PAINTED. It steps the
          // letters down along the wing: the first is 1 higher, the second level, the third 1
          // lower.
          word(own, HERO, -1, -11, 40, { ...PAINTED, place: (i) => ({ y: i - 1 }) });
        },
        { turn: -0.08, reach: 120, look: { contour: 1.4 } },
      ),
    ),
    alive([1000, 690], together(arrive(260, 0, 0.6, 1.4), hop(8, 0.5)), racer("panda", 1.06, SOFT, "up")),
    alive([272, 690], sway(2.5, 0.7), racer("pig", 1.06, GLAD, "side")),
    alive(
      [394, 560],
      sway(20, 0.7, 0.25),
      thing(
        1.2,
        (own) => {
          // The handle ends at -40 and the head reaches down to -34, so the head, painted second,
          // covers the joint.
          part(own, box(-6, -40, 12, 80, 4), WOOD, 5);
          part(own, box(-34, -66, 68, 32, 7), "#8fa3d6", 8);
        },
        { turn: 0.7, reach: 110 },
      ),
    ),
    alive(
      [440, 430],
      flash(0.7, 0.3, 0.05),
      thing(0.9, (own) => part(own, star(0, 0, 56, 26, 9), "#ffe45a", 5), { reach: 90 }),
    ),
    alive([1190, 700], hop(14, 0.66, 0.2), racer("corgi", 0.9, GLAD, "side")),
    alive([92, 600], hop(16, 0.6), racer("bunny", 0.8, { ...OPEN, mouth: "open" } as Mood, "up")),
    ...(
      [
        [560, 690, 50],
        [700, 700, -50],
      ] as const
    ).map(([x, y, turn]) =>
      alive(
        [x, y],
        drift(0, 0, turn),
        thing(0.7, (own) => gear(own, 0, 0, 30, "#ffc23d")),
      ),
    ),
  ],
};

/**
 * The sky's colours end at this height, and the sea and the island start from it. Moving it does
 * not move the clouds, whose heights are written out below.
 */
const HORIZON = 470;

/** This picture is twice as wide as the others. */
const takeOff: Scene = {
  name: "takeOff",
  sounds: heard("flight/plane/takeOff", 0.8, 0.1, 1.1, 2.3),
  width: 2560,
  layers: [
    still((brush) => {
      const sky = box(-10, 0, 2640, 740, 0);
      brush.soft(sky, { linear: [0, 0, 0, HORIZON], stops: ["#1c78e8", "#5fb8f8", "#c8f0f8", "#fff2cf"] });
      sunburst(brush, 300, 80, 1700, { count: 22, strength: 0.24 });
      halo(brush, 300, 60, 420, "#fff6c0", 0.9);
      // Three of these clouds have their base just above the horizon, and the sea is painted after
      // them to cover whatever hangs below it.
      for (const [x, y, wide, seed] of [
        [300, 450, 620, 8],
        [1100, 460, 700, 5],
        [1800, 456, 640, 12],
        [760, 210, 360, 21],
      ] as const)
        cloud(brush, x, y, wide, { seed, peak: 0.5 });
      // One sea serves a picture of 1280, so this double width takes two side by side. Adding x to
      // the seed gives 4 and 1284, so that the glints of the first half are not repeated in the
      // second.
      for (const x of [0, 1280])
        brush.moved(x, 0, () => sea(brush, HORIZON, 760, { glints: 130, seed: 4 + x }));
      brush.at(1300, HORIZON + 4, 0, 1.5, () => island(brush, 260, 80, { tone: "#8fc3e6", seed: 4 }));
      // A dark cloud, where the toys have gone.
      cloud(brush, 2280, 440, 820, {
        seed: 5,
        light: "#b79ae8",
        middle: "#6a4fb4",
        shade: "#3f2a86",
        peak: 0.5,
        height: 0.5,
      });
    }),
    ...hen([2290, 330], 1.25, hover(8, 2.2), { mood: 1 }, 1.2),
    ...(
      [
        [2010, 250],
        [2500, 210],
        [2080, 400],
        [2500, 400],
      ] as const
    ).map(([x, y], i) =>
      alive(
        [x, y],
        hover(14, 1.3, i * 0.3),
        thing(0.9, (own) => beetle(own), { reach: 90 }),
      ),
    ),
    ...(
      [
        ["panda", 180, 300, 0.86],
        ["corgi", 470, 500, 1.02],
        ["tiger", 560, 190, 0.86],
        ["bunny", 1010, 560, 1.1],
        ["pig", 1040, 230, 1],
        ["wimbrel", 1500, 440, 1.5],
      ] as const
    ).map(([name, x, y, size], i) =>
      alive([x - 160, y], together(drift(50 + i * 5, 0), hover(12, 1.9, i * 0.27)), (brush) => {
        // The start of the two trails and their thickness grow with the plane, but their length
        // stays 190. For a size of 1.5 they start at x -225, at heights of -60 and 0.
        for (const dy of [-40, 0])
          brush.line(path(`M${-150 * size} ${dy * size}q-90 -12 -190 6`), "#ffffff", 8 * size, 0.6, 2);
        // The plane comes after its trails and covers the ends next to it.
        inked(
          brush,
          0,
          0,
          size * 1.12,
          (own) => winged(own, name, { yaw: 0.42, roll: -0.12, pitch: 0.06, mood: BOLD }),
          { reach: 290, look: { contour: 1.5 } },
        );
      }),
    ),
  ],
};

/**
 * The order matters: the stories skeleton shows places 0 to 2 as one animation and 3 and 4 as
 * another, so a picture added or moved here shifts that split. The names must differ, because they
 * become the names of bones in one skeleton.
 */
export const start: readonly Scene[] = [party, lightning, outbreak, workshop, takeOff];
