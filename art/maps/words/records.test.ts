/*
 * Sends saved records through `records` and MapText and expects the identical text back, then
 * checks that an asset absent from the list stops the reading.
 */
import { expect, test } from "vitest";
import { writeMapRecords } from "../../../src/gamemanager/map/mapText.ts";
import { figure, texture } from "./assets.ts";
import { MapText } from "./MapText.ts";
import { records } from "./records.ts";

test("records saved with the developers' tools come back into a map unchanged", () => {
  // The rotation -30 is read as a `turn` of 30, so writing must flip the sign again. `vertices`
  // has no field of its own and travels in `lines`. The gull has no bounds and must not gain any.
  const text = writeMapRecords([
    {
      type: "DECORATIONPOLYGON",
      name: "sea.1",
      position: "(10,20,-5)",
      rotation: "(0,0,-30)",
      scale: "(0.5,-2,1)",
      bounds: "(0,0,128,64)",
      vertices: "(0,0,0),(128,0,0),(128,64,0)",
      texture: "sea",
      attributes: "moveWithPlayer=0.5;lockX=true;",
    },
    {
      type: "DECORATIONANIMATION",
      name: "gull",
      position: "(1,2,3)",
      rotation: "(0,0,0)",
      scale: "(1,1,1)",
      texture: "bird",
      attributes: "",
    },
  ]);
  const sea = texture("sea", { width: 1, height: 1, paint: () => {} });
  const bird = figure("bird", { bones: {}, slots: [], animations: {} });
  expect(new MapText("x", records(text, [sea, bird])).toString()).toBe(text);
  expect(() => records(text, [sea])).toThrow('"bird"');
});
