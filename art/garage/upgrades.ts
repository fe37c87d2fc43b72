import { text } from "../gui/look.ts";
import { type Brush, downwards } from "../paint/Brush.ts";
import { dial, needle } from "../paint/badges.ts";
import { along, TURN } from "../paint/maths.ts";
import { medal } from "../paint/panels.ts";
import { box, oval, path, plaque } from "../paint/shapes.ts";
import { sign } from "../paint/signs.ts";

/** Paints a blueprint, white lines on blue paper, which covers the dark garage. */
export function blueprint(brush: Brush): void {
  const whole = box(0, 0, 1280, 720, 0);
  brush.soft(whole, { linear: [0, 0, 1280, 720], stops: ["#3f7ff0", "#2b5fd6", "#2a3fa6"] });
  for (let at = 0; at < 1280; at += 32)
    brush.line(path(`M${at} 0V720M0 ${at}H1280`), "#bfe0ff", at % 160 ? 1 : 2, at % 160 ? 0.16 : 0.26);
  const chalk = (shape: ReturnType<typeof path>, wide = 3) => brush.line(shape, "#e8f6ff", wide, 0.5);
  for (const [x, y, radius] of [
    [1210, 640, 92],
    [60, 660, 74],
    [506, 60, 62],
  ] as const) {
    for (const share of [1, 0.62, 0.2]) chalk(oval(x, y, radius * share));
    for (const turn of along(5, (t) => t * TURN, true))
      brush.at(x, y, turn, 1, () => chalk(path(`M0 ${-radius * 0.2}V${-radius * 0.62}`)));
    const reach = radius + 26;
    chalk(path(`M${x - reach} ${y}H${x + reach}M${x} ${y - reach}V${y + reach}`), 1.6);
  }
  chalk(path("M20 84H470M20 74V94M470 74V94M34 78L20 84L34 90M456 78L470 84L456 90"), 2.4);
  brush.soft(whole, {
    radial: [640, 360, 420, 640, 360, 820],
    stops: ["rgba(30,14,90,0)", "rgba(30,14,90,.5)"],
  });
}

/** Explains why upgrades alone don't win takedown races. The text lies below the vehicle, around (0, 0). */
export function rivalsNote(brush: Brush): void {
  text(brush, "In take downs, faster karts", 0, -17, 28);
  text(brush, "meet faster rivals.", 0, 17, 28);
}

export interface Skill {
  readonly slot: string;
  readonly name: string;
  readonly colour: string;
  readonly icon: (brush: Brush) => void;
}

function wheel(brush: Brush): void {
  const spokes = path("M-20 0H20M0 0V20");
  brush.line(oval(0, 0, 22), "#2b1a5e", 13);
  brush.line(oval(0, 0, 22), "#5fb4ff", 7);
  brush.line(spokes, "#2b1a5e", 11);
  brush.line(spokes, "#5fb4ff", 5.4);
}

/** The four things of a kart that can be upgraded, by the names of their slots in the skeleton. */
export const SKILLS: readonly Skill[] = [
  {
    slot: "topSpeed",
    name: "TOP SPEED",
    colour: "#ff5a3c",
    icon: (brush) => {
      dial(brush);
      brush.at(0, 0, 0.7, 1, () => needle(brush));
    },
  },
  { slot: "handling", name: "HANDLING", colour: "#2b9df5", icon: wheel },
  {
    slot: "acceleration",
    name: "ACCELERATION",
    colour: "#56c53a",
    icon: (brush) => sign(brush, "next", 0, 0, 62, { colour: "#b8f26a", low: "#4fc035", outline: "#2b1a5e" }),
  },
  {
    slot: "boost",
    name: "BOOST",
    colour: "#ffb21f",
    icon: (brush) => sign(brush, "bolt", 0, 0, 60, { colour: "#ffe45a", low: "#ff9a1f", outline: "#2b1a5e" }),
  },
];

/** Paints what never changes in a row: field, sign and name, around the middle of the row. */
export function skillRow(brush: Brush, { name, colour, icon }: Skill): void {
  const row = plaque(0, 0, 704, 116, 24);
  brush.line(row, "#1d0f55", 5);
  brush.form(row, {
    fill: downwards(row, "#7d67dc", "#5540b4"),
    base: "#6a54c8",
    depth: 9,
    line: 0,
    shade: 0.6,
  });
  medal(brush, -294, 0, 42, { ring: colour });
  brush.at(-294, 0, 0, 0.92, () => icon(brush));
  text(brush, name, -232, -27, 32, { align: "left" });
}
