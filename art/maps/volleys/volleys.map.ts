/*
 * Builds a map that shows each entry of `forms` as a spawner with its key as a caption. The
 * spawner settings drive everything: a new entry gets its own place in the grid, its label and its
 * start. The guns go to the stage twice, as things on the map and as the list in `begin`.
 */
import { hudFont } from "../../hud/race.font.ts";
import { journey } from "../journey.ts";
import { bulletSpawner, font, text } from "../mapWorkshop.ts";
import { stage } from "../stage.ts";

const land = journey("sea");
const letters = font("letters", hudFont);
const COLUMNS = 4;
const UP = 90;

/** Settings of spawners, and the form that each gives to a volley. */
const forms: Readonly<Record<string, Parameters<typeof bulletSpawner>[1]>> = {
  fan: { simultaneousBullets: 3, angleRange: "60,90,120" },
  ring: { simultaneousBullets: 7, omnidirectionalShoot: true },
  row: { simultaneousBullets: 4, offsetXNoOfBullets: 3, offsetXGap: 20, angleRange: UP },
  swing: {
    simultaneousBullets: 7,
    offsetXNoOfBullets: 3,
    offsetXGap: 20,
    offsetXDirectionChange: "reverse",
    angleRange: UP,
  },
  aimed: { targetPlayer: true },
  turning: { angularVelocity: 3, spawnInterval: 0.1, maxNoOfBullets: 5 },
  counted: { simultaneousBullets: 3, spawnInterval: 0.2, maxNoOfBullets: 5, angleRange: UP },
  tails: { trailEffect: "root,trail12,10,8", angleRange: UP },
  speeds: { simultaneousBullets: 2, bulletSpeedRange: "2,4", angleRange: UP },
};

/**
 * Index 5 stands in the second column of the second row: x is 160 + 1 * 320 = 480, y is
 * `land.height` - 320. `form` is spread last, so "2,4" in `speeds` replaces the common speed of 2.
 */
const stands = Object.entries(forms).map(([name, form], index) => {
  const x = 160 + (index % COLUMNS) * 320;
  const y = land.height - 620 + Math.floor(index / COLUMNS) * 300;
  return {
    gun: bulletSpawner([x, y, 9], { name, bulletSpeedRange: 2, ...form }),
    label: text(name, letters, [x, y + 60, 3], { size: 0.3 }),
  };
});

/** Shows every form that a volley can have. */
export const volleys = stage("maps/volleys/volleys", land, {
  things: stands.flatMap(({ gun, label }) => [gun, label]),
  begin: stands.map(({ gun }) => gun),
});
