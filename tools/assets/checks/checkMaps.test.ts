/*
 * Runs checkMaps on one small map held in memory, whose records cover the main kinds of things.
 * check() changes one record, writes them all as the text of a map and passes it on with the files
 * that the map refers to. The unchanged map must give no mistake. Each row of the table must give
 * exactly one, so a change must not break a second rule by the way.
 */
import { expect, test } from "vitest";
import { writeMapRecords } from "../../../src/gamemanager/map/mapText.ts";
import { checkMaps } from "./checkMaps.ts";

type Records = Readonly<Record<string, Readonly<Record<string, string>>>>;

/**
 * The records lean on each other: rect belongs to node, flag has hill as its parent, and switch
 * gives an order to flag. Renaming one of these targets would therefore cause more than one
 * mistake.
 */
const sound: Records = {
  info: { type: "MAPINFO", vertices: "(0,0),(9,0),(9,9),(0,9)", attributes: "levelType=air;" },
  node: { type: "CAMNODE", attributes: "lerp=0.1;" },
  rect: { type: "CAMRECT", attributes: "belongsTo=node;" },
  hill: { type: "DECORATIONIMAGE", texture: "hill", attributes: "lockX=true;" },
  sea: { type: "DECORATIONPOLYGON", texture: "waves", uvs: "(0,0),(4,0),(4,4)" },
  flag: { type: "DECORATIONANIMATION", texture: "flag", attributes: "parent=hill;" },
  sign: { type: "DECORATIONTEXT", font: "white", attributes: "text=AB\\nA;" },
  switch: { type: "SWITCH", attributes: "actorAttributes=flag,visible,true,false|currentCam,lerp,---,1;" },
  scene: { type: "CINEMATICNODE", attributes: "activate=true;" },
};

/**
 * The picture hill exists only within the atlas, the font has only A and B, and the snippet needs
 * an actor named flag.
 */
const TEXTS: Readonly<Record<string, string>> = {
  "maps/a/package.atlas": '{"regions":[{"name":"gameData/hill"}]}',
  "maps/a/gameData/white.sprites": '<spr name="A"/><spr name="B"/>',
  "maps/a/Snippets/scene.json": '{"actors":{"flag":{"color":[]}}}',
};

/** An action within another one writes "#" for ">" and "@" for ",". */
const PAGES = "changeView#shop@changeView#trofies";

/** Returns what the build reports after a change of one record. */
function check(name = "", change: Readonly<Record<string, string>> = {}): string[] {
  // The change comes last, so it can replace the position, the type and even the name. An empty
  // name fits no record, which leaves the map as it is; spreading false adds nothing.
  const records = Object.entries(sound).map(([own, record]) => ({
    name: own,
    position: "(0,0,0)",
    ...record,
    ...(own === name && change),
  }));
  const map = "maps/a/a.map";
  // The records are written as text and read again by checkMaps, so the test also passes through
  // the parser.
  const texts: Readonly<Record<string, string>> = { ...TEXTS, [map]: writeMapRecords(records) };
  // The file waves.tex makes that texture a tile, which may repeat, and the skeleton makes flag a
  // figure.
  const paths = new Set([
    ...Object.keys(texts),
    "maps/a/gameData/waves.tex",
    "maps/a/gameData/flag/skeleton.skel",
  ]);
  return checkMaps({ paths, readText: (path) => texts[path] ?? null });
}

test("a map without mistakes passes", () => expect(check()).toEqual([]));

// The changes avoid side effects. The one of rect names hill, which exists, so the reference is
// fine and only the view of the camera is missing. The sea can take the name of hill because
// nothing refers to the sea.
test.each<[record: string, change: Readonly<Record<string, string>>, sentence: string]>([
  ["hill", { position: "(0,0,-1000)" }, "position: The depth must lie"],
  ["hill", { texture: "hole" }, 'texture: There is no picture "hole"'],
  ["hill", { attributes: "lockx=true;" }, "settings.lockx: This setting has no meaning"],
  ["sea", { attributes: "uvScrollSpeedX=fast;" }, 'settings.uvScrollSpeedX must be a number, but is "fast"'],
  ["sea", { texture: "hill" }, "only a tile can scroll or repeat"],
  ["flag", { attributes: "parent=hil;" }, 'settings.parent: There is no "hil"'],
  ["flag", { attributes: "snapToEdge=false;" }, 'settings.snapToEdge: Even "false" switches this on'],
  ["flag", { texture: "hill" }, 'texture: There is no figure "hill"'],
  ["sign", { attributes: "text=ABC;" }, 'The font "white" lacks "C"'],
  ["switch", { attributes: "actorAttributes=flags,visible,true,false;" }, 'There is no "flags"'],
  ["switch", { attributes: "actorAttributes=hill,speed,0,1;" }, '"hill" doesn\'t know the order "speed"'],
  ["switch", { attributes: "actorAttributes=currentCam,visible,0,1;" }, "doesn't know the order"],
  ["switch", { attributes: "actorAttributes=flag,visible,---,2;" }, 'takes 1 or 0, true or false, not "2"'],
  ["switch", { attributes: "actorAttributes=flag,animToSet,---,2;" }, 'takes a text, not "2"'],
  ["switch", { attributes: "actorAttributes=flag,visible;" }, "must be rules of target"],
  ["scene", { name: "scenery" }, "Its snippet is missing: Snippets/scenery.json"],
  ["rect", { attributes: "belongsTo=hill;" }, "The first camera node needs a CAMRECT"],
  ["sea", { name: "hill" }, "Another thing on this map has the same name"],
  ["sign", { type: "GAMEOBJECT" }, "There is no such kind of thing"],
  ["hill", { attributes: "hideCondition=hasFlown|isFrstFlight;" }, 'There is no condition "isFrstFlight"'],
  ["hill", { type: "GUI_TOGGLE_BUTTON", attributes: "data=musicStats;" }, 'no condition "musicStats"'],
  ["hill", { type: "GUI_BUTTON", attributes: "actions=custom>opnAll;" }, 'There is no command "opnAll"'],
  ["hill", { type: "GUI_BUTTON", attributes: `actions=askUser>-^Go?^Now^${PAGES};` }, 'no page "trofies"'],
])("%s with %o is told", (record, change, sentence) => {
  // If nothing is reported, the empty default fails the comparison with a readable result.
  const [mistake = "", ...more] = check(record, change);
  // The empty list at the end makes sure that no second mistake is told.
  expect([mistake.startsWith("maps/a/a.map: "), mistake, more]).toEqual([
    true,
    expect.stringContaining(sentence),
    [],
  ]);
});
