// Takes a picture of every world at its landmark, in the running game, and puts all ten on one sheet:
// npm run assets && node tools/run.mjs tools/worlds.ts
import { writeFileSync } from "node:fs";
import { createCanvas, loadImage } from "@napi-rs/canvas";
import { OUTLINE } from "../art/paint/letters.ts";
import { cloudIsles } from "../art/worlds/cloudIsles/world.ts";
import { picturesOf } from "../art/worlds/Decoration.ts";
import { emberPeak } from "../art/worlds/emberPeak/world.ts";
import { jungleRuins } from "../art/worlds/jungleRuins/world.ts";
import { lanternHarbour } from "../art/worlds/lanternHarbour/world.ts";
import { midnightFunfair } from "../art/worlds/midnightFunfair/world.ts";
import { pineLake } from "../art/worlds/pineLake/world.ts";
import { redCanyon } from "../art/worlds/redCanyon/world.ts";
import { sandyBay } from "../art/worlds/sandyBay/world.ts";
import { snowbellPass } from "../art/worlds/snowbellPass/world.ts";
import { sunflowerFarm } from "../art/worlds/sunflowerFarm/world.ts";
import { encodeIndexed } from "./assets/pictures/png.ts";
import { quantise } from "./assets/pictures/quantise.ts";
import { servedPath, withBrowser } from "./withBrowser.ts";

const SHEET = "art/worlds/worlds.png";
/** The race in which each world is shown, and how many segments before the landmark the picture is taken. */
const WORLDS = [
  { name: "Sandy Bay", land: sandyBay, race: 1, distance: 13 },
  { name: "Sunflower Farm", land: sunflowerFarm, race: 5, distance: 13 },
  { name: "Pine Lake", land: pineLake, race: 12, distance: 12 },
  { name: "Red Canyon", land: redCanyon, race: 14, distance: 12 },
  { name: "Lantern Harbour", land: lanternHarbour, race: 17, distance: 18 },
  { name: "Snowbell Pass", land: snowbellPass, race: 21, distance: 13 },
  { name: "Jungle Ruins", land: jungleRuins, race: 25, distance: 23 },
  { name: "Midnight Funfair", land: midnightFunfair, race: 32, distance: 16 },
  { name: "Ember Peak", land: emberPeak, race: 33, distance: 13 },
  { name: "Cloud Isles", land: cloudIsles, race: 39, distance: 17 },
];
/**
 * The number of worlds has to be a multiple of this, because the height of the sheet is computed
 * from their quotient.
 */
const COLUMNS = 2;
const [WIDTH, HEIGHT, GAP] = [576, 324, 8];

/**
 * Each picture brings one gap, and one more closes the row: 2 * 584 + 8 = 1176 wide and, with 5
 * rows, 5 * 332 + 8 = 1668 high.
 */
const sheet = createCanvas(COLUMNS * (WIDTH + GAP) + GAP, (WORLDS.length / COLUMNS) * (HEIGHT + GAP) + GAP);
const context = sheet.getContext("2d");
context.fillStyle = OUTLINE;
context.fillRect(0, 0, sheet.width, sheet.height);
// Set after the background is filled, since `fillStyle` turns from the outline's colour to white
// here.
Object.assign(context, {
  imageSmoothingQuality: "high",
  font: "26px Lilita One",
  fillStyle: "#ffffff",
  strokeStyle: OUTLINE,
  lineWidth: 7,
  lineJoin: "round",
});

await withBrowser(async (browser, address) => {
  for (const [index, { name, land, race, distance }] of WORLDS.entries()) {
    // Each world gets a fresh page, so no race starts in the middle of the one before.
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    await page.goto(`${address}?manual`);
    await page.addScriptTag({ type: "module", url: servedPath("tools/worlds/page.ts") });
    // The added script sets `driveToSight`, which steps the game through `wimbrel`, so both must
    // be there before the call.
    await page.waitForFunction(() => window.wimbrel && "driveToSight" in window);
    // Races count from 1 here, levels from 0.
    const sight = { level: race - 1, pictures: land.landmark.things.flatMap(picturesOf), distance };
    // The function runs in the browser and can't see the variables here, so what it needs is
    // passed as plain data.
    await page.evaluate(
      ({ level, pictures, distance }) => window.driveToSight(level, pictures, distance),
      sight,
    );
    // Fills the sheet row by row: index 3 is in column 1 and row 1, so x is 8 + 584 = 592 and y is
    // 8 + 332 = 340.
    const x = GAP + (index % COLUMNS) * (WIDTH + GAP);
    const y = GAP + Math.floor(index / COLUMNS) * (HEIGHT + GAP);
    context.drawImage(await loadImage(await page.screenshot()), x, y, WIDTH, HEIGHT);
    // The outline goes first; the fill then covers its inner half, which would otherwise eat into
    // the letters.
    for (const draw of ["strokeText", "fillText"] as const)
      context[draw](`${index + 1}  ${name}`, x + 14, y + HEIGHT - 14);
    await page.close();
  }
});

writeFileSync(SHEET, encodeIndexed(quantise(context.getImageData(0, 0, sheet.width, sheet.height))));
console.log(SHEET);
