/*
 * Paints the parts of a card that depend on what it offers: the key at its foot and the strip for
 * its name. `priceKey` picks a key by the state of the offer, and each state carries just the data
 * that its key needs. The strip takes its measures from `CARD`, seen from the middle of the card.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { box } from "../../paint/shapes.ts";
import { sign } from "../../paint/signs.ts";
import { doneSeal, rankBadge } from "./badges.ts";
import { gauge } from "./bars.ts";
import { labelled } from "./keys.ts";
import { text } from "./look.ts";
import { type Money, price } from "./money.ts";

type Price =
  | { readonly state: "cost"; readonly kind: Money; readonly amount: string; readonly short?: boolean }
  | { readonly state: "free" | "owned" | "equipped" | "equip" | "full" }
  | { readonly state: "locked"; readonly rank: number }
  | { readonly state: "building"; readonly time: string; readonly share: number }
  | { readonly state: "upgrade"; readonly kind: Money; readonly amount: string };

/** The key at the foot of a card in each of its states. */
export function priceKey(brush: Brush, offer: Price, x: number, y: number, width: number, height = 58): void {
  const size = height * 0.56;
  // Each case paints and returns, and there is no default, so a state added to `Price` without a
  // case here would paint nothing.
  switch (offer.state) {
    case "cost":
      labelled(brush, "", x, y, width, height, {
        kind: offer.short ? "off" : "pay",
        // The key gets no words, so the price takes their place, at the point that `labelled`
        // hands over. Too little money turns the price red and the key to "off".
        over: (atX, atY) =>
          price(
            brush,
            offer.kind,
            offer.amount,
            atX,
            atY,
            size * 1.06,
            offer.short ? { style: "red", outline: "#4a1238" } : { outline: "#7a3a12" },
          ),
      });
      return;
    case "upgrade":
      labelled(brush, "", x, y, width, height, {
        kind: "go",
        over: (atX, atY) => {
          sign(brush, "arrow", atX - width / 2 + 30, atY, size * 0.95, {
            outline: "#135a2c",
            turn: Math.PI / 2,
          });
          // The price moves 18 to the right to make room for the arrow at the left end.
          price(brush, offer.kind, offer.amount, atX + 18, atY, size, { outline: "#135a2c" });
        },
      });
      return;
    case "free":
      labelled(brush, "FREE", x, y, width, height, { kind: "go", icon: "play" });
      return;
    case "equip":
      labelled(brush, "EQUIP", x, y, width, height, { kind: "choose" });
      return;
    case "equipped":
      labelled(brush, "ON", x + 6, y, width, height, { kind: "go" });
      // The seal is placed from the unmoved x while the key sits 6 further right, so the middle of
      // the seal lies 8 inside the key's left edge.
      doneSeal(brush, x - width / 2 + 14, y + 2, 0.56);
      return;
    case "owned":
      labelled(brush, "YOURS", x + 4, y, width, height, { kind: "other" });
      doneSeal(brush, x - width / 2 + 14, y + 2, 0.56);
      return;
    case "full":
      labelled(brush, "MAX", x, y, width, height, { kind: "other", icon: "star" });
      return;
    case "locked":
      labelled(brush, "LEVEL", x - 8, y, width, height, { kind: "off" });
      // Here the key moves 8 left instead, and the badge sits 18 inside its right edge.
      rankBadge(brush, x + width / 2 - 26, y + 2, offer.rank, 0.74);
      return;
    case "building":
      // A running job shows a bar in place of a key. The time is written afterwards, so that the
      // fill doesn't cover it.
      gauge(brush, x, y + 2, width - 6, height - 8, offer.share, ["#5fe0ff", "#2b8cf5"]);
      text(brush, offer.time, x, y + 2, size);
      return;
  }
}

export const CARD = { width: 264, height: 404 } as const;

/** The strip along the top of a card, for its name. */
export function cardBanner(brush: Brush, colour: string): void {
  const { width, height } = CARD;
  // On a card 264 wide the strip is 248 wide and keeps 8 from the edges. Only its upper corners
  // are round.
  const strip = box(-width / 2 + 8, -height / 2 + 8, width - 16, 54, [22, 22, 0, 0]);
  brush.form(strip, {
    fill: downwards(strip, lighter(colour, 0.3), colour, darker(colour, 0.12)),
    base: colour,
    depth: 7,
    line: 1.6,
    lineColour: INK,
  });
}
