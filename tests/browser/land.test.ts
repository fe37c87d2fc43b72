/*
 * Writes a small map and a scene as text, puts both into the page's asset store and opens them as
 * a view of their own. The test then starts the scene itself and steps through it, looking twice:
 * once before the scene's action is due and once well after it. Each look reads the camera and the
 * two gates together, so that width, position and visibility belong to the same step.
 */
import { expect, test } from "vitest";
import type * as MapView from "../../src/debug/ViewMap.ts";
import type * as Controller from "../../src/gamemanager/camera/CameraController.ts";
import type * as Scenes from "../../src/gamemanager/cinematic/Cinematic.ts";
import type * as Globals from "../../src/gamemanager/GameGlobals.ts";
import { writeMapRecords } from "../../src/gamemanager/map/mapText.ts";
import type * as Maps from "../../src/gamemanager/map/PolygonMap.ts";
import type * as Store from "../../src/platform/files/AssetStore.ts";
import { GamePage } from "./GamePage.ts";

const FOLDER = "maps/sample";
/** The number of a view that only this test opens. */
const VIEW = 9001;

/**
 * Only the left and right edges vary. The two nodes meet at 2500 and together span the map's width
 * from 0 to 4000, without a gap.
 */
const node = (name: string, left: number, right: number, attributes = "") => ({
  type: "CAMNODE",
  name,
  position: "(0,0,0)",
  bounds: `(${left},0,${right},1000)`,
  attributes,
});
const picture = (name: string, x: number) => ({
  type: "DECORATIONIMAGE",
  name,
  position: `(${x},400,5)`,
  rotation: "(0,0,0)",
  texture: "gate",
});

/** Two gates, and a scene with them. In the right half of the map, the camera shows twice as much. */
const records: Readonly<Record<string, string>>[] = [
  { type: "MAPINFO", position: "(0,0,0)", vertices: "(0,0,0),(4000,0,0),(4000,1000,0),(0,1000,0)" },
  node("near", 0, 2500),
  node("wide", 2500, 4000, "scale=2;"),
  picture("actor", 1600),
  picture("target", 2200),
  { ...picture("spoilt", 1800), texture: "nowhere" },
  { type: "CINEMATICNODE", name: "scene", position: "(2000,400,0)", bounds: "(-10,-10,10,10)" },
];
/**
 * y and z repeat those of the pictures, so the two keys move the actor along x alone, from 1600 to
 * 1900.
 */
const key = (time: number, x: number) => ({ time, x, y: 400, z: 5, interpolation: "LINEAR" });
const scene = {
  actors: { actor: { Location: [key(0, 1600), key(60, 1900)], gameAction: [{ time: 60, action: "hide" }] } },
};

test("the camera follows through its nodes, and a scene moves its actor and hides its target", async () => {
  const game = await GamePage.open();
  await game.run(
    async (load, { folder, map, snippet, id }) => {
      const { AssetStore } = await load<typeof Store>("src/platform/files/AssetStore.ts");
      const { GameGlobals } = await load<typeof Globals>("src/gamemanager/GameGlobals.ts");
      const { registerMapView } = await load<typeof MapView>("src/debug/ViewMap.ts");
      AssetStore.put(`${folder}/land.map`, map);
      // The snippet is named after the CINEMATICNODE record, scene. Both files are stored before
      // the view that uses them is opened.
      AssetStore.put(`${folder}/Snippets/scene.json`, snippet);
      registerMapView(id, `${folder}/land.map`);
      GameGlobals.changeView(id);
    },
    { folder: FOLDER, map: writeMapRecords(records), snippet: JSON.stringify(scene), id: VIEW },
  );
  const look = () =>
    game.run(async (load) => {
      const { CameraController } = await load<typeof Controller>(
        "src/gamemanager/camera/CameraController.ts",
      );
      const { PolygonMap } = await load<typeof Maps>("src/gamemanager/map/PolygonMap.ts");
      const { x } = CameraController.getTarget()?.position ?? { x: 0 };
      const { cameraRect } = CameraController;
      const [actor, target] = ["actor", "target"].map((name) => PolygonMap.entityByName.get(name));
      return {
        width: Math.round(cameraRect.width),
        distance: Math.abs(x - cameraRect.getCenterX()),
        actor: actor?.position.x,
        hidden: [actor?.hidden, target?.hidden],
      };
    });
  // The condition also starts the scene, as soon as the map has its target. It holds only if there
  // is exactly one cinematic, so a map without its scene doesn't count as ready.
  await game.stepUntil(async (load) => {
    const { Cinematic } = await load<typeof Scenes>("src/gamemanager/cinematic/Cinematic.ts");
    const { PolygonMap } = await load<typeof Maps>("src/gamemanager/map/PolygonMap.ts");
    const target = PolygonMap.entityByName.get("target");
    if (!target) return false;
    for (const cinematic of Cinematic.cinematicsById.values()) cinematic.playWithTarget(target);
    return Cinematic.cinematicsById.size === 1;
  });
  // Early enough that the hide action, at time 60, is still to come: both gates are visible, and
  // the camera has its plain width of 1280.
  await game.step(40);
  expect(await look()).toMatchObject({ width: 1280, hidden: [false, false] });
  // The broken record is logged, and all others are there.
  expect(game.failures.splice(0).join()).toContain('DECORATIONIMAGE "spoilt"');
  await game.step(120);
  const later = await look();
  // The width is 1280 times the scale of 2 from the node "wide", and the actor stands at its last
  // key. The hide action is in the actor's track, yet it hides the gate given to playWithTarget.
  expect(later).toMatchObject({ width: 2560, actor: 1900, hidden: [false, true] });
  expect(later.distance).toBeLessThan(100);
});
