import { beforeAll, expect, test, vi } from "vitest";
import { CameraController } from "../../src/gamemanager/camera/CameraController.ts";
import { Entity } from "../../src/gamemanager/entity/Entity.ts";
import { EntityMapInfo } from "../../src/gamemanager/entity/EntityMapInfo.ts";
import { GameGlobals } from "../../src/gamemanager/GameGlobals.ts";
import { BulletData } from "../../src/newgameproject/bullets/BulletData.ts";
import { BulletKind } from "../../src/newgameproject/bullets/BulletKind.ts";
import { ViewId } from "../../src/newgameproject/ids/ViewId.ts";
import { PlayerQuery } from "../../src/newgameproject/player/PlayerQuery.ts";
import { Party } from "../../src/newgameproject/waves/Party.ts";
import type { ManualFrames } from "../../src/platform/loop/ManualFrames.ts";
import { Bone } from "../../src/skeletal/Bone.ts";
import { GameSkeleton } from "../../src/skeletal/GameSkeleton.ts";
import { Skeleton } from "../../src/skeletal/Skeleton.ts";
import { openHeadlessGame } from "../robot/headlessGame.ts";
import { chooseFlight, findFlight, readMaps } from "./flights.ts";

let frames: ManualFrames;
const { remember } = Party.prototype;

// This test plays the built game with its figures, so it needs npm run assets.
beforeAll(async () => {
  frames = openHeadlessGame();
  await frames.step(10, false);
  await readMaps();
}, 60_000);

type State = Map<string, unknown>;

/** For values of these classes, only the identity is compared. Shots and outlines are described again each time. */
const OTHERS = [Entity, EntityMapInfo, Skeleton, Bone, BulletKind, BulletData, Float64Array, Map];
/** Properties for the map's own lists, which may differ. */
const FLEETING = ["gridCells", "updatedStep", "listedStep"];

/** Reads all values of an object and its parts, and the pose of its figure. */
function readState(entity: Entity): State {
  const state: State = new Map();
  const seen = new Set<unknown>([entity]);
  const read = (thing: object, place: string) => {
    for (const [name, value] of Object.entries(thing)) {
      const path = `${place}.${name}`;
      const isPart =
        typeof value === "object" && value !== null && !OTHERS.some((other) => value instanceof other);
      if (FLEETING.includes(name) || seen.has(value)) continue;
      if (isPart) seen.add(value);
      if (value instanceof GameSkeleton) continue;
      if (isPart) read(value, path);
      // A ride that is free for use may still be driven, so another one of its kind will do.
      else if (value instanceof Entity) state.set(path, String(value));
      // The game makes no difference between 0 and -0.
      else state.set(path, value === 0 ? 0 : value);
    }
  };
  read(entity, entity.constructor.name);
  const { bones = [], slots = [] } = entity.gameSkeleton?.skeleton ?? {};
  for (const { data, x, y, rotation, scaleX, scaleY } of bones)
    state.set(`bone ${data.name}`, [x, y, rotation, scaleX, scaleY].join());
  for (const { data, attachment } of slots) state.set(`slot ${data.name}`, attachment);
  return state;
}

const listFamily = (entity: Entity): Entity[] => [
  entity,
  ...entity.getAttendants(),
  ...entity.children.toArray().flatMap(listFamily),
];

const readAll = ({ object }: Party) => [...new Set(listFamily(object))].map(readState);

/** Lists what differs between two states. */
function compare(before: readonly State[], after: readonly State[]): string[] {
  const changes = before.flatMap((state, index) =>
    [...state]
      .filter(([path, value]) => !Object.is(after[index]?.get(path), value))
      .map(([path, value]) => `${path}: ${after[index]?.get(path)} instead of ${value}`),
  );
  return after.length === before.length ? changes : [`${after.length} instead of ${before.length}`];
}

async function step(count: number) {
  for (let done = 0; done < count; done++) {
    const player = PlayerQuery.current?.getMainPlayer();
    if (player) player.health.ignoreHits = true;
    await frames.step(1, false);
  }
}

/** Brings toys onto the map, hits them, beats them, and waits until they are gone. */
async function live(parties: readonly Party[]) {
  for (const party of parties) {
    party.beginAnew();
    party.placeAt(CameraController.cameraRect.getCenterX(), CameraController.cameraRect.getCenterY());
    party.enterMap();
  }
  await step(90);
  for (const { object } of parties) object.takeDamage(object, 10);
  await step(20);
  for (const { object } of parties) {
    object.isImmune = false;
    object.takeDamage(object, 9999);
  }
  for (let tries = 0; tries < 60 && !parties.every((party) => party.isFree()); tries++) await step(10);
}

test.each(["mercenary", "saviour", "1-1_cyborg"])(
  "a toy that is used again on %s is like new",
  { timeout: 60_000 },
  async (name) => {
    vi.restoreAllMocks();
    const first = new Map<Party, ReturnType<typeof readAll>>();
    vi.spyOn(Party.prototype, "remember").mockImplementation(function (this: Party) {
      remember.call(this);
      first.set(this, readAll(this));
    });
    chooseFlight(findFlight(name));
    GameGlobals.requestViewChange(ViewId.PLAY);
    await step(300);
    // One toy of each kind is enough.
    const kinds = new Map<string, Party>();
    for (const party of first.keys()) {
      const family = listFamily(party.object).map((entity) => entity.constructor.name);
      kinds.set([party.object.mapInfo?.animationPath, ...family].join(), party);
    }
    const parties = [...kinds.values()];
    expect(parties.length).toBeGreaterThan(5);
    await live(parties);
    for (const party of parties) {
      expect(party.isFree(), party.object.name).toBe(true);
      party.beginAnew();
      expect(compare(first.get(party) ?? [], readAll(party)), party.object.name).toEqual([]);
    }
  },
);
