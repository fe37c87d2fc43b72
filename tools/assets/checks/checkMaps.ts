/*
 * Checks the maps of the game and returns a line of text for each mistake. checkMaps first reads
 * all maps, because menus may refer to names in other menus, and then turns each record into a
 * Thing that carries its attributes, its folder and the names it may use. checkMap looks at the
 * map as a whole and passes each thing through the generators in RULES. These yield bare
 * sentences; checkMap adds the type and name of the thing, and checkMaps the path of the map.
 */
import { snippet } from "../../../src/gamemanager/cinematic/snippetFile.ts";
import { colliderSettings } from "../../../src/gamemanager/collisions/colliderRoles.ts";
import { dropSettings } from "../../../src/gamemanager/entity/drops.ts";
import type { Entity } from "../../../src/gamemanager/entity/Entity.ts";
import { commonOrders } from "../../../src/gamemanager/entity/events.ts";
import { GlobalObject } from "../../../src/gamemanager/entity/GlobalObject.ts";
import { findOrder, type Orders } from "../../../src/gamemanager/entity/orders.ts";
import { entitySettings } from "../../../src/gamemanager/entity/record.ts";
import { readAttributes, splitMeshes, splitTuples } from "../../../src/gamemanager/map/describeRecord.ts";
import { type KindOfObject, MapEntityFactory } from "../../../src/gamemanager/map/MapEntityFactory.ts";
import { type MapRecord, parseMap } from "../../../src/gamemanager/map/mapText.ts";
import { followerSettings } from "../../../src/gamemanager/map/PathWay.ts";
import { type SwitchRule_v2, switchRules } from "../../../src/newgameproject/mapobjects/SwitchRule_v2.ts";
import "../../../src/newgameproject/menu/guiMapKinds.ts";
import { waveMemberSettings } from "../../../src/newgameproject/waves/waveSettings.ts";
import { DictionaryKeyValue } from "../../../src/platform/collections/DictionaryKeyValue.ts";
import { given } from "../../../src/platform/files/looseShapes.ts";
import { findMistakes, Settings } from "../../../src/platform/files/Settings.ts";
import { optional, text } from "../../../src/platform/files/shapes.ts";
import { explain, listNames } from "../mistake.ts";
import { findUnknownWords } from "./checkMenuWords.ts";

/** The game's files that maps refer to. */
interface GameFiles {
  readonly paths: ReadonlySet<string>;
  readText(path: string): string | null;
}

/** One sentence for each broken rule. */
type Mistakes = Iterable<string>;

interface Thing {
  readonly record: MapRecord;
  readonly type: string;
  readonly name: string;
  readonly attributes: DictionaryKeyValue<string, string>;
  /** The folder of the thing's map, which also holds its pictures and snippets. */
  readonly folder: string;
  /** The names of all things that this one may refer to. */
  readonly names: ReadonlySet<string>;
  /** The type of each thing on the same map, by name. A switch finds only these, even if several menus are open. */
  readonly neighbours: ReadonlyMap<string, string>;
  readonly files: GameFiles;
}

/**
 * Maps below this folder are menus: they share their names and need no camera view.
 */
const MENUS = "maps/GUI/";
/** The depth beyond which things would move faster than the camera. */
const HORIZON = 1000;

/** Settings that name other things. Some of them name several. */
const REFERENCES = ["parent", "belongsTo", "checkCollisionWith", "parentWave"];
const MAP_INFO = new Settings({
  levelType: optional(text, null),
  cashMultiplier: optional(text, null),
  xpMultiplier: optional(text, null),
  lands: optional(text, null),
  landsAgain: optional(text, null),
});

/**
 * MAPINFO and COLLIDER are answered here, before the factory is asked. Null means that the type is
 * unknown, which checkSettings reports.
 */
function findKind({ type, name }: Thing): Pick<KindOfObject, "settings"> | null {
  if (type === "MAPINFO") return { settings: [MAP_INFO] };
  if (type === "COLLIDER") return { settings: [colliderSettings] };
  return MapEntityFactory.findKind(type, name);
}

function* checkSettings(thing: Thing): Mistakes {
  const kind = findKind(thing);
  if (!kind)
    yield 'There is no such kind of thing. To add one, see "A new kind of object" in art/maps/README.md.';
  // A kind may come without settings; then there is nothing to compare the attributes with.
  if (!kind?.settings) return;
  // These settings are known only on a thing that has a parentWave, so elsewhere they are told as
  // meaningless.
  const member = thing.attributes.containsKey("parentWave") ? [waveMemberSettings] : [];
  const all = [...member, entitySettings, dropSettings, followerSettings, ...kind.settings];
  yield* findMistakes("settings", thing.attributes, ...all);
  // Where two groups share a name, the later one wins, so the settings of the kind itself come
  // before the common ones.
  const shapes = Object.assign({}, ...all.map(({ shapes }) => shapes));
  for (const name of thing.attributes.keys()) {
    const setting = thing.attributes.get(name) ?? "";
    // A setting of this shape counts as soon as it is there, whatever its text.
    if (shapes[name] === given && setting === "false")
      yield `settings.${name}: Even "false" switches this on. To switch it off, leave it out.`;
    for (const sentence of findUnknownWords(shapes[name], setting)) yield `settings.${name}: ${sentence}`;
  }
}

function* checkPlace({ record }: Thing): Mistakes {
  // A position of two numbers gets the depth 0. Without a readable position x and y stay
  // undefined, which is reported.
  const [x, y, depth = 0] = splitTuples(record.get("position") ?? "")[0] ?? [];
  if (x === undefined || y === undefined) yield "position: It is missing.";
  // The limits themselves are excluded: -1000 is told, -999 passes.
  if (Math.abs(depth) >= HORIZON) yield `position: The depth must lie between -${HORIZON} and ${HORIZON}.`;
}

function* checkPictures({ record, type, folder, files }: Thing): Mistakes {
  // A texture may name several pictures, parted by commas. A thing without one has nothing to
  // check.
  const names = record.get("texture")?.split(",") ?? [];
  const isFigure =
    type === "DECORATIONANIMATION" || record.get("name")?.toLowerCase().includes("enemycustomanim");
  const packed = files.readText(`${folder}/package.atlas`) ?? "";
  for (const name of names) {
    const path = `${folder}/gameData/${name}`;
    // A figure is a folder with a skeleton, so the rules for pictures and tiles don't apply to it.
    if (isFigure) {
      if (!files.paths.has(`${path}/skeleton.skel`)) yield `texture: There is no figure "${name}".`;
      continue;
    }
    const isPicture = files.paths.has(`${path}.png`) || packed.includes(`"gameData/${name}"`);
    if (!isPicture && !files.paths.has(`${path}.tex`)) yield `texture: There is no picture "${name}".`;
    // Only for a name that exists as a picture, so that a missing one isn't told twice.
    if (isPicture && repeats(record))
      yield `texture: "${name}" is a picture, but only a tile can scroll or repeat.`;
  }
}

/** Finds letters that the font lacks. The game would leave a gap for them. */
function* checkText({ record, attributes, folder, files }: Thing): Mistakes {
  const font = record.get("font");
  if (font === null) return;
  const letters = files.readText(`${folder}/gameData/${font}.sprites`);
  if (letters === null) yield `font: There is no font "${font}".`;
  // Each letter is looked up once. The backslash and n that stand for a line break become a space,
  // and spaces need no sign in the font.
  const missing = [...new Set((attributes.get("text") ?? "").replaceAll("\\n", " "))].filter(
    (letter) => letter !== " " && !letters?.includes(`<spr name="${letter}"`),
  );
  // Without the font every letter would be missing, so only the font is reported then.
  if (letters !== null && missing.length > 0)
    yield `settings.text: The font "${font}" lacks ${listNames(missing)}.`;
}

function repeats(record: MapRecord): boolean {
  const places = splitMeshes(record.get("uvs") ?? "")
    .flatMap(splitTuples)
    .flat();
  // Corners outside 0 to 1 repeat the texture: (0,0),(4,0),(4,4) does so four times. Scrolling
  // needs the same, and is found by its setting.
  return (
    places.some((place) => place < 0 || place > 1) || /uvScrollSpeed[XY]/.test(record.get("attributes") ?? "")
  );
}

/**
 * For a menu, names holds the things of all menus; for another map, only its own.
 */
function* checkReferences({ attributes, names }: Thing): Mistakes {
  for (const key of REFERENCES)
    for (const name of attributes.get(key)?.split(",") ?? [])
      if (!names.has(name)) yield `settings.${key}: There is no "${name}".`;
}

/** Returns the rules of a switch, or none if they are badly written, because the check of the settings reports that. */
function readRules({ attributes }: Thing): readonly SwitchRule_v2[] {
  try {
    return switchRules(attributes.get("actorAttributes") ?? "", "");
  } catch {
    return [];
  }
}

/** Returns the orders that a thing takes, or null if there is no such thing. */
function findOrders(target: string, neighbours: Thing["neighbours"]): Orders<Entity> | null {
  const type = neighbours.get(target);
  // A known thing without orders of its own gives an empty table, not null, because it still takes
  // the common orders. For the caller null means that the target doesn't exist.
  if (type !== undefined) return MapEntityFactory.findKind(type, target)?.orders ?? {};
  return target.includes("currentCam") ? GlobalObject.orders : null;
}

function* checkOrders(thing: Thing): Mistakes {
  const place = "settings.actorAttributes";
  for (const { targetName, attribute, offValue, onValue } of readRules(thing)) {
    const own = findOrders(targetName, thing.neighbours);
    // An order may be found in the common table, in the table of the kind, or in both. A value
    // passes if one of them accepts it; the first found words the complaint.
    const orders = [commonOrders, own ?? {}].flatMap((table) => findOrder(table, attribute) ?? []);
    const [order] = orders;
    if (!own) yield `${place}: There is no "${targetName}".`;
    else if (!order) yield `${place}: "${targetName}" doesn't know the order "${attribute}".`;
    else
      for (const value of [offValue, onValue])
        if (value !== null && !orders.some((known) => known.accepts(value)))
          yield `${place}: The order "${attribute}" takes ${order.takes}, not "${value}".`;
  }
}

function* checkSnippet({ type, name, folder, names, files }: Thing): Mistakes {
  // Only these things have a snippet, and it is found by the name of the thing, so renaming one
  // means renaming its file.
  if (type !== "CINEMATICNODE") return;
  const written = files.readText(`${folder}/Snippets/${name}.json`);
  // A snippet that can't be parsed throws here, and checkMap turns that into a sentence.
  if (written === null) yield `Its snippet is missing: Snippets/${name}.json.`;
  else
    for (const [actor] of snippet(JSON.parse(written), "snippet").actors)
      if (!names.has(actor)) yield `snippet: There is no actor "${actor}".`;
}

const RULES = [
  checkPlace,
  checkSettings,
  checkPictures,
  checkText,
  checkReferences,
  checkOrders,
  checkSnippet,
];

function* checkMap(things: readonly Thing[], isMenu: boolean): Mistakes {
  // None is as wrong as two.
  const infos = things.filter(({ type }) => type === "MAPINFO").length;
  if (infos !== 1) yield `It needs one MAPINFO record, not ${infos}.`;
  // Only the first camera node in the order of the file needs a view.
  const node = things.find(({ type }) => type === "CAMNODE");
  const hasView = things.some(
    ({ type, attributes }) =>
      type === "CAMRECT" &&
      attributes
        .get("belongsTo")
        ?.split(",")
        .includes(node?.name ?? ""),
  );
  // A map without a camera node passes, and so does a menu.
  if (!isMenu && node && !hasView)
    yield `"${node.name}": The first camera node needs a CAMRECT, which shows where the game begins.`;
  const taken = new Set<string>();
  for (const thing of things) {
    const what = `${thing.type} "${thing.name}"`;
    // The first thing with a name passes; every later one is told.
    if (taken.has(thing.name)) yield `${what}: Another thing on this map has the same name.`;
    taken.add(thing.name);
    // Each thing has its own try, so a failure ends the rules for this thing only. Sentences that
    // it gave before are kept.
    try {
      for (const rule of RULES) for (const sentence of rule(thing)) yield `${what}: ${sentence}`;
    } catch (failure) {
      yield `${what}: ${explain(failure)}`;
    }
  }
}

/**
 * Types are compared in capitals throughout, however the map writes them.
 */
const typeOf = (record: MapRecord) => (record.get("type") ?? "").toUpperCase();

function readMap(path: string, files: GameFiles): MapRecord[] {
  return parseMap(files.readText(path) ?? "", path, path.startsWith(MENUS));
}

/** Finds the mistakes on all maps. Each line names the file and the record. */
export function checkMaps(files: GameFiles): string[] {
  const paths = [...files.paths].filter((path) => path.endsWith(".map"));
  // Everything is read before anything is checked, because the names of all menus must be known
  // for the first of them.
  const maps = paths.map((path) => ({ path, isMenu: path.startsWith(MENUS), records: readMap(path, files) }));
  const namesOf = (records: readonly MapRecord[]) => records.map((record) => record.get("name") ?? "");
  // Several menus are loaded together, so they may refer to each other.
  const menuNames = new Set(maps.filter(({ isMenu }) => isMenu).flatMap(({ records }) => namesOf(records)));
  return maps.flatMap(({ path, isMenu, records }) => {
    const folder = path.slice(0, path.lastIndexOf("/"));
    // Of two things with the same name only the last stays in this table. checkMap therefore looks
    // for doubles in the list of things, not here.
    const neighbours = new Map(records.map((record) => [record.get("name") ?? "", typeOf(record)]));
    const names = isMenu ? menuNames : new Set(neighbours.keys());
    const things = records.map((record): Thing => {
      const attributes = new DictionaryKeyValue<string, string>();
      for (const [key, value] of readAttributes(record)) attributes.put(key, value);
      return {
        record,
        type: typeOf(record),
        name: record.get("name") ?? "",
        attributes,
        folder,
        names,
        neighbours,
        files,
      };
    });
    return [...checkMap(things, isMenu)].map((mistake) => `${path}: ${mistake}`);
  });
}
