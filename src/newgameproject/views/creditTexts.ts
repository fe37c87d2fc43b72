const PUBLISHER = "Wimbrel Rally team";

/**
 * Who publishes the game. Publishers fill this in: the credits leave out every part without lines. A line has room for
 * about 45 letters.
 */
const publisher = {
  name: PUBLISHER,
  /** The owners of the game, its name and its racers. */
  rights: [
    PUBLISHER,
    "",
    "The name Wimbrel Rally, its logo, and all",
    "racers, planes and toys of this game, with",
    "their names and looks, belong to the",
    `${PUBLISHER}. Nobody may use`,
    "them without its permission.",
    "",
    "All rights reserved.",
  ],
  /** A web site and an address for questions. */
  support: [],
  privacyPage: [],
  disclaimer: [
    "This game is provided as is, without any",
    "warranty. As far as the law allows, the",
    "developer is not liable for damage or loss",
    "that comes from playing it, or from not",
    "being able to play it.",
  ],
} as const;

interface CreditSection {
  readonly title: string;
  readonly lines: readonly string[];
  /** A picture in the gap below the lines. */
  readonly picture?: string;
}

const whenFilledIn = (title: string, lines: readonly string[]): readonly CreditSection[] =>
  lines.length > 0 ? [{ title, lines }] : [];

export const creditSections: readonly CreditSection[] = [
  { title: "Wimbrel Rally", lines: [], picture: "racers1" },
  ...whenFilledIn("", publisher.rights),
  { title: "Made by", lines: [publisher.name], picture: "racers2" },
  ...whenFilledIn("Info and Support", publisher.support),
  ...whenFilledIn("Privacy Policy", publisher.privacyPage),
  ...whenFilledIn("Disclaimer", publisher.disclaimer),
  { title: "Lettering", lines: ["Lilita One by Juan Montoreano"] },
  {
    title: "Instruments",
    lines: [
      "MuseScore General by S. Christian Collins",
      "Fluid R3 Mono by Michael Cowgill",
      "Fluid R3 by Frank Wen",
    ],
    picture: "racers3",
  },
  { title: "THANKS FOR PLAYING!!", lines: [], picture: "logo" },
];
