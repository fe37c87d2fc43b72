import { piece } from "../../gui/piece.ts";
import { rad } from "../../paint/maths.ts";
import { chequers, glassTube, rimmed, UI } from "../../paint/panels.ts";
import { box, path } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import type { Animation, Bone, Slot } from "../../workshop.ts";
import { captain } from "../boss/captainClaw.skeleton.ts";
import { clock } from "../boss/grandfatherTick.skeleton.ts";
import { paintPlane } from "../planes/paintPlane.ts";
import { planes } from "../planes/planes.ts";
import { motherHen } from "../toyPictures.ts";
import { paintToy } from "../toys/Toy.ts";

const [FROM, TO, Y] = [-226, 152, 4];
const HEIGHT = 26;

const way = piece(620, 240, (brush) => {
  glassTube(brush, FROM, Y - HEIGHT / 2, TO - FROM, HEIGHT);
  brush.ctx.save();
  brush.ctx.setLineDash([16, 14]);
  brush.line(path(`M${FROM + 18} ${Y}H${TO - 30}`), "#8d7fd0", 4);
  brush.ctx.restore();
});

/** The bosses that may wait at the end, by the names of their icons in the health bar. */
const bosses = {
  bossIcon: { picture: piece(230, 170, (brush) => brush.at(0, 48, 0, 0.52, () => motherHen(brush))) },
  captainClaw: {
    picture: piece(190, 170, (brush) => brush.at(0, 0, 0, 0.5, () => paintToy(brush, captain))),
  },
  grandfatherTick: {
    picture: piece(180, 240, (brush) => brush.at(0, 0, 0, 0.5, () => paintToy(brush, clock))),
  },
};
const flag = piece(130, 150, (brush) => {
  brush.line(path("M-30 -48V52"), UI.night, 15);
  brush.line(path("M-30 -48V52"), UI.cream, 8);
  const cloth = box(-27, -50, 76, 54, 4);
  rimmed(brush, cloth, 4);
  brush.inside(cloth, () => chequers(brush, -27, -50, 76, 54, 3));
});

const plane = piece(150, 150, (brush) => {
  const [first] = planes;
  if (first) brush.at(0, 0, rad(90), 0.62, () => paintPlane(brush, first));
});

/** Marks where the next try begins. It is the same sign as on the button that begins it. */
const gate = piece(70, 70, (brush) => sign(brush, "again", 0, 0, 36, { colour: UI.gold, low: "#ff9a1f" }));

/** A bar that replaces the stars after a lost flight. It shows how far the player came, and what waits at the end. */
export const wayBar = {
  bones: {
    wayFrom: { x: FROM + 26, y: Y },
    wayTo: { x: TO - 26, y: Y },
    // The game moves `wayPlane` and `wayGate` along the bar.
    wayPlane: { x: FROM, y: Y },
    wayGate: { x: FROM, y: Y + 50 },
    wayEnd: { x: TO + 44, y: Y },
    wayPart: { on: "wayPlane", y: -62, scaleX: 1.1, scaleY: 1.1 },
  },
  slots: [
    { name: "way", bone: "root", picture: way, hidden: true },
    // The boss at the end, or a flag if there is none.
    {
      name: "wayEnd",
      parts: { ...bosses, flag: { picture: flag } },
      show: null,
      setByCode: true,
    },
    { name: "wayGate", picture: gate, setByCode: true, hidden: true },
    { name: "wayPlane", picture: plane, hidden: true },
  ],
  shown: Object.fromEntries(["way", "wayPlane"].map((name) => [name, { show: [[0, name]] }] as const)),
  needs: ["wayFrom", "wayTo", "wayPlane", "wayGate", "wayPart"],
} satisfies {
  bones: Readonly<Record<string, Bone>>;
  slots: readonly Slot[];
  shown: Animation["slots"];
  needs: readonly string[];
};
