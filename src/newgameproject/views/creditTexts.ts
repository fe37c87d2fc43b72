/**
 * Who offers the game to its players. To be filled in by the publisher: the credits leave out what has no lines. A
 * line has room for about 45 letters.
 */
const publisher = {
  name: "Wimbrel Rally team",
  /** Whose the game, its name and its racers are. */
  rights: [],
  /** Web site and address for questions. */
  support: [],
  privacyPage: [],
  disclaimer: [],
} as const;

interface CreditSection {
  readonly title: string;
  readonly lines: readonly string[];
  /** Stands in the gap below the lines. */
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
