/*
 * Checks the race levels named in the list of levels and returns a line of text for each mistake.
 * checkLevels reads the list, builds the path of each level and passes it to checkLevel, which
 * parses the file, looks for unknown keys and measures the road. The level then goes as a Race
 * through the generators in RULES, which share no state and yield sentences without a path;
 * checkLevels puts the path in front. A file that can't be read in the expected shape gives one
 * line with the error instead.
 */
import { configurationFiles } from "../../../src/newgameproject/configuration.ts";
import { type DecoRule, type LevelFile, strictLevel } from "../../../src/TarmacDash/level/LevelFile.ts";
import { RoadSegment } from "../../../src/TarmacDash/road/RoadSegment.ts";

/** The files of the game, which levels refer to. */
export interface GameFiles {
  /**
   * Paths are looked up letter by letter, with forward slashes and from the same root as "Images/"
   * and "maps/".
   */
  readonly paths: ReadonlySet<string>;
  /**
   * Null means that there is no such file. The callers treat that as a mistake, as an empty text,
   * or, for the list of levels, as nothing to check.
   */
  readText(path: string): string | null;
}

interface Race extends LevelFile {
  /** Place in the list of levels, from 0, and the task that the list announces. */
  readonly index: number;
  readonly announced: string;
  /** Number of segments. */
  readonly length: number;
  readonly files: GameFiles;
}

/** One sentence for each rule that is broken, with the key in front. */
type Mistakes = Generator<string, void>;

const LEVEL_LIST = "jsonFiles/levelInfo.json";
/**
 * Levels 0 to 3 of the list belong to the first series, 4 to 7 to the second, and so on.
 */
const LEVELS_PER_SERIES = 4;
/**
 * All times are reckoned with this: three laps of 240 segments take 3 * 240 * 0.133 = 95.76
 * seconds.
 */
const SECONDS_PER_SEGMENT = 0.133;
/** No race should take longer or less. */
const SHORTEST = 60;
const LONGEST = 120;
/** A trial's time as a share of what the road takes without a boost; within these, the robot's results decide. */
const TRIAL_FACTORS = { least: 0.85, most: 1.02 };
/** At least one ramp in four may be missed. */
const MOST_JUMPS = 0.75;
const PLAYER_SPEED = 125;

/** The grid stands at the start, and rivals may wait behind the line. */
const STRAIGHT_START = 40;
const STRAIGHT_END = 20;
const FIRST_BOX = 46;
/** Rivals change their speed neither on the grid nor on their last way to the line. */
const GRID = 20;
const LAST_WAY = 50;
const LANES = [1, 2, 3];
/**
 * The limit for positionX, to either side of the middle. An offsetX is a share of it instead, from
 * -1 to 1.
 */
const HALF_WIDTH = 3500;

const ITEMS = [
  "dropable_0",
  "dropable_1",
  "dropable_2",
  "shootable_1",
  "shootable_2",
  "shootable_3",
  "shield_1",
];
/**
 * What may lie on the road from the start. This list has dropable_3, which boxes and the pool may
 * not give.
 */
const HAZARDS = ["dropable_0", "dropable_1", "dropable_2", "dropable_3"];
const BOX_TYPES = ["---", "shootable", "dropable", "shield"];
/** The pictures of a race lie in one table, in which capitals don't count. The last two are never drawn. */
const TAKEN_NAMES = ["coin", "shadow", "skeleton", "roadtexture", "turning_1", "turningnight_1"];

/**
 * Both numbers are needed, and only the second may have a fraction: "jump=3300-1" fits, "jump=1"
 * doesn't. The anchors rule out anything before or behind.
 */
const RAMP = /^gameobject\|-1\|((?:jump|fly)=\d+-\d+(?:\.\d+)?)$/;
/** Coins in the air hang where a kart flies: so many segments after a ramp of this kind. */
const FLIGHTS: Readonly<Record<string, { ramp: string; segmentsAfterRamp: number; length: number }>> = {
  jumpCurveOne: { ramp: "jump=3300-1", segmentsAfterRamp: 1, length: 5 },
  flyCurveOne: { ramp: "fly=4700-1", segmentsAfterRamp: 2, length: 5 },
  flyStart: { ramp: "fly=4700-1", segmentsAfterRamp: 7, length: 2 },
  flyMid: { ramp: "fly=4700-1", segmentsAfterRamp: 9, length: 2 },
  flyEnd: { ramp: "fly=4700-1", segmentsAfterRamp: 11, length: 2 },
};

/** Segments from a ramp to where a kart lands, without a boost and with one. */
const JUMPS = [5, 9];
/** From the camera to the kart. */
const CAMERA_DISTANCE = 4;
/** So far may the road fall between the two: the camera has risen with the jump, and looks down from there. */
const DEEPEST_LANDING = 0.8;

/**
 * The last segment is left out: on a road of 240, segments 0 to 238 count.
 */
const isOnRoad = (segment: number, { length }: Race) => segment >= 0 && segment < length - 1;
/**
 * An empty choice passes, because every() is true for an empty list.
 */
const areLanes = (choices: readonly (readonly number[])[]) =>
  choices.flat().every((lane) => LANES.includes(lane));
/**
 * Switches whose attributes are badly written are no ramps here, so they count neither as jumps
 * nor for coins and landings. checkObstacles reports them.
 */
const getRamps = ({ switches }: LevelFile) =>
  switches.filter(({ actorAttributes }) => RAMP.test(actorAttributes));

function* checkLaps({ laps, length }: Race): Mistakes {
  // Rounded before it is compared, so 59.5 seconds still pass as 60.
  const seconds = Math.round(laps * length * SECONDS_PER_SEGMENT);
  // The time is judged only if the number of laps is allowed, so a wrong number gives one
  // sentence, not two.
  if (laps < 1 || laps > 3) yield "laps: There must be 1 to 3.";
  else if (seconds < SHORTEST || seconds > LONGEST)
    yield `laps: The race takes ${seconds} seconds, and should take ${SHORTEST} to ${LONGEST}.`;
}

function* checkSettings({ playerSpeed, musicPath }: Race): Mistakes {
  if (playerSpeed !== PLAYER_SPEED)
    yield `playerSpeed: It must be ${PLAYER_SPEED}, which times and the coins over ramps are made for.`;
  if (musicPath) yield "musicPath: Leave it out: whatever it says, the same tune would play.";
}

function* checkRoads({ roads, length }: Race): Mistakes {
  // The length is the sum over all pieces, so a piece of 3 segments added to 240 makes 243 and
  // breaks the rule of tens.
  if (length % 10 !== 0 || length < 150)
    yield `roads: The road has ${length} segments; it needs 150 or more, in tens, or its texture has a seam.`;
  const climb = roads.reduce((sum, piece) => sum + piece[4], 0);
  if (climb !== 0)
    yield `roads: The heights add up to ${climb}, not to 0: there would be a cliff at the start line.`;
  // Where the current piece begins. It moves on at the end of each turn of the loop, so the pieces
  // must be read in their order.
  let start = 0;
  for (const [index, [enter, hold, exit, curve, height]] of roads.entries()) {
    const place = `roads[${index}]`;
    const segments = enter + hold + exit;
    const end = start + segments;
    // A straight and flat piece may lie anywhere. One with a curve or a height may not even reach
    // into the protected ends: on a road of 240 it must lie between 40 and 220.
    const isPlain = curve === 0 && height === 0;
    if (Math.min(enter, hold, exit) < 0 || segments === 0) yield `${place}: A piece needs segments.`;
    if (!isPlain && (start < STRAIGHT_START || end > length - STRAIGHT_END))
      yield `${place}: The first ${STRAIGHT_START} and the last ${STRAIGHT_END} segments must be straight and flat.`;
    // The sign only tells the two directions apart, so the limits apply to the size.
    const bend = Math.abs(curve);
    if (curve !== 0 && (bend < 5 || bend > 60))
      yield `${place}: A curve must be between 5 and 60, not ${bend}.`;
    if (segments > 40 && bend > 40)
      yield `${place}: In a bend of more than 40 segments the curve may be 40 at most, or the road leaves the screen.`;
    // A piece of 30 segments may rise or fall by 5 at most, so a height of 6 is reported there but
    // passes on 36 segments.
    if (Math.abs(height) > segments / 6)
      yield `${place}: A height of ${height} is too steep for ${segments} segments.`;
    start = end;
  }
}

function* checkTask(race: Race): Mistakes {
  const { laps, length, announced, powerUps, powerUpPool, opponentInfo } = race;
  const { task, target } = race.objective;
  // The level may write its task in small letters, but the announced one is compared in capitals.
  const type = task.toUpperCase();
  // Every lap passes all ramps again: 3 ramps in 3 laps are 9 jumps.
  const jumps = getRamps(race).length * laps;
  if (type !== announced) yield `objective.task: It is "${task}", but levelInfo.json announces ${announced}.`;
  if (type === "RACE" && target !== 3)
    yield 'objective.target: It must be 3, as the text says: "Aim for top 3 position".';
  if (type === "TIME_TRIAL") {
    // The target divided by the time without a boost. With 95.76 seconds for the road, targets
    // from 82 to 97 whole seconds pass.
    const factor = target / (SECONDS_PER_SEGMENT * laps * length);
    if (factor < TRIAL_FACTORS.least || factor > TRIAL_FACTORS.most)
      yield `objective.target: ${target} seconds are ${Math.round(factor * 100)} % of what the road takes.`;
    if (target >= 100) yield "objective.target: It must be below 100 seconds, or the text is too long.";
  }
  if (type === "TAKEDOWN") {
    if (target < 2 || target > 6) yield "objective.target: Take-downs must be 2 to 6.";
    // Boxes on the same segment make one row, so the set counts segments, not boxes.
    const rows = new Set(powerUps.map(({ segment }) => segment)).size;
    // One box of the type "shootable" is enough to make its row count. Of 4 rows 2 must have one,
    // of 5 rows 3, because 2 is less than 2.5.
    const forShots = new Set(powerUps.filter((box) => box.type === "shootable").map(({ segment }) => segment))
      .size;
    if (rows < 4 || rows > 5 || forShots < rows / 2)
      yield "powerUps: Take-downs need 4 or 5 rows, half of them for shots.";
    if (!powerUpPool.some((key) => key.includes("shootable")))
      yield "powerUpPool: Take-downs need something to shoot.";
  }
  if (type === "AIR_TIME") {
    // The laps stand on both sides, so this compares the number of ramps with 3.
    if (jumps < 3 * laps) yield "switches: A race for jumps needs 3 ramps or more.";
    // With 9 jumps the limit is 6.75, so the target may be 6 at most. Without ramps no target
    // passes.
    if (target < 1 || target > MOST_JUMPS * jumps)
      yield `objective.target: ${target} of ${jumps} jumps are too many or too few.`;
  }
  if (!opponentInfo) yield "opponentInfo: Nobody races alone.";
}

function* checkLooks(race: Race): Mistakes {
  const { files, roadAssetsPath, bgs, deco, index, length, gradient } = race;
  // Index 5 gives floor(5 / 4) + 1 = 2, so that level must use "level2".
  const world = `level${Math.floor(index / LEVELS_PER_SERIES) + 1}`;
  if (roadAssetsPath !== world)
    yield `roadAssetsPath: The levels of this series lie in the world "${world}".`;
  for (const image of ["roadTexture", "sky"]) {
    if (!files.paths.has(`Images/roadAssets/${roadAssetsPath}/${image}.png`))
      yield `roadAssetsPath: ${image}.png of "${roadAssetsPath}" is missing.`;
  }
  if (!bgs.some((background) => background.startsWith("sky,"))) yield 'bgs: It must hold "sky,0,0,0".';
  const sides = [
    race.groundRGBLightLeft,
    race.groundRGBDarkLeft,
    race.groundRGBLightRight,
    race.groundRGBDarkRight,
  ];
  // Both sides need their light and dark colour, four values in all; one to three of them are a
  // mistake.
  if (sides.some(Boolean) && !sides.every(Boolean))
    yield "groundRGBLightLeft: Give the colours of both sides, or none.";
  if ((race.groundTextureIterations === null) !== (race.textureScale === null))
    yield "textureScale: Give it with groundTextureIterations, or neither.";
  // Pictures may be packed into this atlas instead of lying in a folder. Without an atlas the
  // empty text contains none, so only the single files count.
  const packed = files.readText(`Images/levelPackage/${world}/package.atlas`) ?? "";
  for (const { random, specific } of deco) {
    for (const rule of [random, specific]) if (rule) yield* checkImages(rule, files, packed);
    if (random && random.increment < 1) yield "deco: increment must be 1 or more.";
    if (specific) yield* checkPlaces(specific.segments, length);
  }
  // The names of all rules are compared together, because two pictures that clash may come from
  // different rules.
  yield* checkNames(
    deco.flatMap(({ random, specific }) => [random, specific].flatMap((rule) => rule?.images ?? [])),
  );
  yield* checkGradient(gradient, length);
}

function* checkNames(images: readonly string[]): Mistakes {
  for (const image of new Set(images)) {
    // Finds the first spelling of a name. For "palm1" and "Palm1" that is "palm1", so the second
    // is reported and the first isn't. Using exactly the same name twice is allowed.
    const first = images.find((other) => other.toLowerCase() === image.toLowerCase());
    if (first !== image) yield `deco: "${first}" and "${image}" must differ in more than capitals.`;
  }
}

function* checkImages({ images }: DecoRule, files: GameFiles, packed: string): Mistakes {
  for (const image of images) {
    const path = `Images/decoImages/${image}`;
    // The quotes around the path keep "palm1" from being found within "palm10".
    if (!files.paths.has(`${path}.png`) && !packed.includes(`"${path}"`))
      yield `deco: There is no picture "${image}".`;
    if (TAKEN_NAMES.includes(image.toLowerCase())) yield `deco: The name "${image}" is taken.`;
  }
}

function* checkPlaces(segments: string, length: number): Mistakes {
  // Ranges and lists are taken apart alike: "6," gives 6, and "3-9,12" gives 3, 9 and 12. The
  // empty piece behind a last comma is dropped, or it would count as the number 0.
  const places = segments.split(/[,-]/).filter((place) => place.trim() !== "");
  if (!/[,-]/.test(segments)) yield `deco: A single segment needs a comma behind it: "${segments},".`;
  // The test for an empty list is needed, because every() would let it pass. Words become NaN,
  // which is no integer.
  if (
    places.length === 0 ||
    !places.every((place) => Number.isInteger(Number(place)) && Number(place) < length)
  )
    yield `deco: "${segments}" must name segments below ${length}.`;
}

function* checkGradient(ranges: LevelFile["gradient"], length: number): Mistakes {
  const [first, last] = [ranges[0], ranges.at(-1)];
  // A level without a gradient has nothing to check.
  if (!first || !last) return;
  let end = 0;
  for (const range of ranges) {
    const colours = [range.rgbLightLeft, range.rgbDarkLeft, range.rgbLightRight, range.rgbDarkRight];
    if (!colours.every(Boolean)) yield `gradient: ${range.start}-${range.end} needs all four colours.`;
    // Ranges must come in rising order and may touch: 0-90 and 90-240 pass, 0-90 and 80-240 don't.
    // An empty or reversed range is told with the same sentence.
    if (range.start < end || range.end <= range.start)
      yield `gradient: ${range.start}-${range.end} overlaps.`;
    end = range.end;
  }
  // Start and end are taken out, so that only the colours of the first and the last range are
  // compared.
  const describe = ({ start: _start, end: _end, ...colours }: typeof first) => Object.values(colours).join();
  if (first.start !== 0 || last.end !== length || describe(first) !== describe(last))
    yield `gradient: It must run from 0 to ${length} and end in the colours of its start, which the next lap begins with.`;
}

function* checkCoins(race: Race): Mistakes {
  // Lives across the loop, because a run with a segmentOffset is placed from the end of the run
  // before it. The first run counts from 0.
  let end = 0;
  for (const [
    index,
    { startingSegment, segmentOffset, increment, count, profile, lanes },
  ] of race.coins.entries()) {
    const place = `coins[${index}]`;
    const start = segmentOffset === null ? (startingSegment ?? 0) : end + segmentOffset;
    const flight = profile === null ? null : FLIGHTS[profile];
    // A known profile has a fixed length; otherwise the count and the step decide, and a step of 0
    // counts as 1. From 230, nine coins with a step of 2 end at 248, which is beyond a road of
    // 240.
    end = start + (flight?.length ?? count * (increment || 1));
    if (end === start) yield `${place}.count: It must be 1 or more.`;
    // The end is the first segment behind the run, so the one before it must still be on the road.
    if (!isOnRoad(start, race) || !isOnRoad(end - 1, race)) yield `${place}: The run goes beyond the road.`;
    if (!areLanes(lanes)) yield `${place}.lanes: Lanes are 1, 2 and 3.`;
    if (profile === null) continue;
    // The kind of ramp and the distance must both fit: "jumpCurveOne" on 156 needs "jump=3300-1"
    // on 155. For an unknown profile "?" is compared, which no ramp ends with, so it is reported
    // as well.
    const isOverRamp = getRamps(race).some(
      (ramp) =>
        ramp.actorAttributes.endsWith(flight?.ramp ?? "?") &&
        ramp.segment + (flight?.segmentsAfterRamp ?? 0) === start,
    );
    if (!isOverRamp) yield `${place}.profile: No ramp before it throws karts along "${profile}".`;
  }
}

function* checkBoxes(race: Race): Mistakes {
  const { powerUps, powerUpPool } = race;
  const isWeapon = (key: string) => !key.includes("shield");
  if (!powerUpPool.every((key) => ITEMS.includes(key)))
    yield `powerUpPool: There is only ${ITEMS.join(", ")}.`;
  // A pool of shields alone is reported, and so is an empty one.
  if (!powerUpPool.some(isWeapon)) yield "powerUpPool: It needs something to drop or to shoot.";
  for (const [index, { segment, type, lanes, shootable, dropable }] of powerUps.entries()) {
    const place = `powerUps[${index}]`;
    if (segment < FIRST_BOX || !isOnRoad(segment, race))
      yield `${place}.segment: Boxes stand from segment ${FIRST_BOX} to the end of the road.`;
    if (!areLanes(lanes)) yield `${place}.lanes: Lanes are 1, 2 and 3.`;
    if (!BOX_TYPES.includes(type)) yield `${place}.type: There is no box "${type}".`;
    // "---" stands for no particular item and passes.
    for (const item of [shootable, dropable])
      if (item !== "---" && !ITEMS.includes(item)) yield `${place}: There is no item "${item}".`;
  }
}

function* checkOpponents({ opponentInfo: info, length }: Race): Mistakes {
  // checkTask already reports that the rivals are missing.
  if (!info) return;
  const { totalRacers, playerPosition, minSpeed, maxSpeed } = info;
  // The result board has signs for twelve places.
  if (totalRacers < 4 || totalRacers > 11) yield "opponentInfo.totalRacers: It must be 4 to 11.";
  // The player isn't among totalRacers, so with 5 rivals there are 6 places on the grid.
  if (playerPosition < 1 || playerPosition > totalRacers + 1)
    yield `opponentInfo.playerPosition: It must be 1 to ${totalRacers + 1}.`;
  if (minSpeed <= 0 || minSpeed > maxSpeed)
    yield "opponentInfo.minSpeed: It must be positive, and not above maxSpeed.";
  // The comparison with == catches null and undefined alike. The two ends of a range must differ,
  // too.
  for (const [least, most] of [
    [info.minShootRange, info.maxShootRange],
    [info.minDropRange, info.maxDropRange],
  ])
    if (least == null || most == null || least >= most)
      yield "opponentInfo.minDropRange: Give both ranges for shots and for drops, or those of the last race stay.";
  // The end of the range before; the first range may begin where the grid ends. On a road of 240
  // the last may reach 190. After 55-90 a range 80-99 is told, because 80 is below 90, but one
  // from 90 would pass.
  let last = GRID;
  for (const { start } of info.speedMultipliers) {
    const [from, to] = start;
    if (from < last || to <= from || to > length - LAST_WAY)
      yield `opponentInfo.speedMultipliers: ${from}-${to} must follow the one before, between ${GRID} and ${length - LAST_WAY}.`;
    last = to;
  }
}

function* checkObstacles(race: Race): Mistakes {
  const { files, switches, dropable } = race;
  // Without this file each figure is reported as missing in it.
  const scales = files.readText("Configs/GameObjects/Scales.csv") ?? "";
  for (const [index, { assetId, actorAttributes, segment, lane }] of switches.entries()) {
    const place = `switches[${index}]`;
    if (!files.paths.has(`Images/GameObjects/switches/${assetId}/skeleton.skel`))
      yield `${place}.assetId: There is no figure "${assetId}".`;
    // The line break in front lets the first line match like the others. With the semicolon
    // behind, only the whole first field of a line fits, not a part of a longer name.
    if (!`\n${scales}`.includes(`\n${assetId};`))
      yield `${place}.assetId: "${assetId}" is missing in Scales.csv.`;
    if (!RAMP.test(actorAttributes))
      yield `${place}.actorAttributes: It must be like "gameobject|-1|jump=3300-1", not "${actorAttributes}".`;
    if (!isOnRoad(segment, race)) yield `${place}.segment: The road ends before ${segment}.`;
    if (!areLanes(lane)) yield `${place}.lane: Lanes are 1, 2 and 3.`;
  }
  for (const [index, { segment, name, positionX, offsetX }] of dropable.entries()) {
    const place = `dropable[${index}]`;
    if (!HAZARDS.includes(name)) yield `${place}.name: There is only ${HAZARDS.join(", ")}.`;
    if (positionX === undefined && offsetX === undefined)
      yield `${place}.offsetX: Say where across the road it lies.`;
    if (!isOnRoad(segment, race)) yield `${place}.segment: The road ends before ${segment}.`;
    // A place that isn't given counts as 0, the middle of the road, and passes.
    if (Math.abs(positionX ?? 0) > HALF_WIDTH)
      yield `${place}.positionX: The road reaches from -${HALF_WIDTH} to ${HALF_WIDTH}.`;
    if (Math.abs(offsetX ?? 0) > 1) yield `${place}.offsetX: The road reaches from -1 to 1.`;
    // Any switch on the segment counts, whichever lanes it covers.
    if (switches.some((ramp) => ramp.segment === segment))
      yield `${place}.segment: The ramp there would remove it.`;
  }
}

/** How high the road is where each segment begins, in lengths of a segment. */
function measureHeights({ roads }: LevelFile): number[] {
  let top = 0;
  return roads.flatMap(([enter, hold, exit, , height]) => {
    // The old height is taken before the next line changes it, so each piece starts where the one
    // before ended. This relies on flatMap going through the pieces in order.
    const [length, from] = [enter + hold + exit, top];
    top += height;
    // The share runs from 0 to just below 1, because the full height belongs to the first segment
    // of the next piece.
    return Array.from({ length }, (_, index) => RoadSegment.easeInOut(from, top, index / length));
  });
}

function* checkLandings(race: Race): Mistakes {
  const heights = measureHeights(race);
  // A landing beyond the line wraps into the next lap: on a road of 240, segment 244 is segment 4.
  const heightAt = (segment: number) => heights[segment % heights.length] ?? 0;
  // Positive if the kart's segment lies lower than the camera's. For a ramp on 162 and a landing 5
  // segments on, the heights at 163 and 167 are compared.
  const getFall = (end: number) => heightAt(end - CAMERA_DISTANCE) - heightAt(end);
  for (const { segment, actorAttributes } of getRamps(race)) {
    // One bad landing of the two is enough. Only jump ramps are reported; fly ramps may stand
    // before any slope.
    const isTooSteep = JUMPS.some((length) => getFall(segment + length) > DEEPEST_LANDING);
    if (isTooSteep && actorAttributes.includes("jump"))
      yield `switches: Behind the ramp on segment ${segment} the road falls so steeply that karts leave the screen.`;
  }
}

/**
 * The order here is the order of the sentences for a level, and the tests that read the first
 * sentence depend on it.
 */
const RULES = [
  checkLaps,
  checkSettings,
  checkRoads,
  checkTask,
  checkLooks,
  checkCoins,
  checkBoxes,
  checkOpponents,
  checkObstacles,
  checkLandings,
];

function* checkLevel(path: string, index: number, announced: string, files: GameFiles): Mistakes {
  // checkLevels has made sure that the file exists. A text that isn't JSON throws, which ends the
  // check of this level.
  const written: object = JSON.parse(files.readText(path) ?? "");
  const level = strictLevel(written, path);
  // Capitals don't matter for a key. A misspelt one is missing among the keys of the level that
  // was read, and so is found.
  const known = Object.keys(level).map((key) => key.toLowerCase());
  for (const key of Object.keys(written))
    if (!known.includes(key.toLowerCase())) yield `${key}: This key has no meaning.`;
  // Enter, hold and exit of every piece together. It is reckoned once, so that all rules use the
  // same length.
  const length = level.roads.reduce((sum, [enter, hold, exit]) => sum + enter + hold + exit, 0);
  for (const rule of RULES) yield* rule({ ...level, index, announced, length, files });
}

/** Finds what would spoil a race: one line for each mistake, with the file and the key. */
export function checkLevels(files: GameFiles): string[] {
  const list = files.readText(LEVEL_LIST);
  // Without a list there are no levels to check, so this is no mistake.
  if (list === null) return [];
  const levels = configurationFiles[LEVEL_LIST](JSON.parse(list), LEVEL_LIST);
  // The index counts through the whole list, not within an area, and decides which world a level
  // must use.
  return levels.flatMap(({ area, Mission, objective }, index) => {
    const path = `maps/tarmacDash/area${area}/level${Mission}/level${Mission}.json`;
    if (files.readText(path) === null)
      return [`${path}: levelInfo.json names this level, but there is no file.`];
    try {
      // Spreading runs the generator within the try. If it were returned unread, its errors would
      // be thrown outside. When one is thrown, the sentences found before it are dropped and only
      // the error is told.
      return [...checkLevel(path, index, objective, files)].map((mistake) => `${path}: ${mistake}`);
    } catch (error) {
      return [error instanceof Error ? error.message : String(error)];
    }
  });
}
