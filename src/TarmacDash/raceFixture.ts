/*
 * Builds a small race that tests can run without the game's own artwork or levels. startRace
 * stores plain figures and pictures in AssetStore under the paths that the game reads, clears the
 * state of the last race, then lays, measures and projects the road before it places the kart.
 * That state is shared by the whole program, so a test calls startRace before it makes objects of
 * its own, and touch only afterwards.
 */
import { NEEDED } from "../../art/cast/kartAnimations.ts";
import type { FileAttachment } from "../../tools/assets/skeleton/SkeletonFile.ts";
import { writeSkeleton } from "../../tools/assets/skeleton/writeSkeleton.ts";
import { Camera2D } from "../gamemanager/camera/Camera2D.ts";
import { CollisionManager } from "../gamemanager/collisions/CollisionManager.ts";
import type { GameObject } from "../gamemanager/entity/GameObject.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { AssetStore } from "../platform/files/AssetStore.ts";
import { animation, bone, file, picture, slot } from "../skeletal/skeletonFileFixture.ts";
import type { Kart } from "./karts/Kart.ts";
import { PlayerCar } from "./karts/PlayerCar.ts";
import { KartAssetCache } from "./level/KartAssetCache.ts";
import { projectRoad } from "./RaceStep.ts";
import { initRace, race } from "./race.ts";
import { RoadSegment } from "./road/RoadSegment.ts";
import { RoadSegmentManager } from "./road/RoadSegmentManager.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/** All bones that a race needs in its skeletons. */
const BONES = [
  "main",
  "clip",
  "ground",
  "shadow",
  "springs",
  "vfx",
  "playerPowerup",
  "collisionVfx_front",
  "collisionVfx_back",
  "flameLeft",
  "flameRight",
];
const FOLDERS = [
  "Images/Player/gamePlay/1",
  "Images/GameObjects/enemies/ai/ai_1",
  "Images/GameObjects/enemies/ai/ai_2",
  "Images/GameObjects/enemies/ai/ai_3",
  "Images/GameObjects/bullets",
  "Images/GameObjects/powerUp",
  "Images/GameObjects/switches/jumpRamp",
];
const IMAGES = [
  "Images/Sprites/shadow.png",
  "Images/close.png",
  "Images/GUI/hud/aiMark.png",
  "Images/GUI/hud/hazardSign.png",
];

/**
 * These animations get no timelines. They exist so that a lookup by name finds something.
 */
const ANIMATIONS = ["idle", "pressed", ...NEEDED];

/**
 * The position is the middle of the image: y = 50 with a height of 100 reaches from 0 to 100, the
 * same area as the square in storeFigure.
 */
const BODY: FileAttachment = {
  kind: "region",
  region: "square",
  colour: 0xffffffff,
  rotation: 0,
  x: 0,
  y: 50,
  scaleX: 1,
  scaleY: 1,
  width: 100,
  height: 100,
};

/**
 * Stores a figure of 100 x 100 where the game looks for it, with its lower edge on the root. Its mask hides everything
 * below the bone "clip".
 */
function storeFigure(folder: string) {
  const square = [-50, 0, 50, 0, 50, 100, -50, 100];
  // Bones and slots are referred to by their index. The root is 0 and "main" is 1, so the 2 of the
  // mask slot means "clip"; a new name before it in BONES would hang the mask elsewhere. The mask
  // starts without an attachment and cuts nothing until CrestMask sets it. Its endSlot of 1 is the
  // body.
  const skeleton = file({
    bones: [bone("root", -1), ...BONES.map((name) => bone(name, 0))],
    slots: [slot("mask", 2, { attachment: null }), slot("body", 0), slot("boundingbox", 0)],
    entries: [
      { slot: 0, name: "mask", attachment: { kind: "clip", endSlot: 1, vertices: square } },
      { slot: 1, name: "body", attachment: BODY },
      { slot: 2, name: "boundingbox", attachment: { kind: "box", vertices: square } },
    ],
    animations: ANIMATIONS.map((name) => animation(name, {})),
  });
  const atlas = {
    pages: [{ file: "page.png" }],
    regions: [{ name: "square", page: 0, x: 0, y: 0, w: 8, h: 8 }],
  };
  AssetStore.put(`${folder}/skeleton.atlas`, JSON.stringify(atlas));
  AssetStore.put(`${folder}/page.png`, picture(8, 8));
  AssetStore.put(`${folder}/skeleton.skel`, writeSkeleton(skeleton));
}

/**
 * For tests: makes an empty race on a closed road, with the player already at top speed. Each piece of road is given as
 * enter, hold, exit, curve and height.
 */
export function startRace(...pieces: [number, number, number, number, number][]): PlayerCar {
  // The layers outlast a single race, so they are set up only if the index is still 0.
  if (CollisionManager.getLayerIndex("playerLayer") === 0) CollisionManager.initLayers();
  GameManager.camera = new Camera2D();
  for (const folder of FOLDERS) storeFigure(folder);
  for (const image of IMAGES) AssetStore.put(image, picture(100, 50));
  AssetStore.put("Images/Sprites/coinSprites1/coin.png", picture(100, 100));
  AssetStore.put(
    "Images/Sprites/coinSprites1/coin.sprites",
    ' <spr name="coin" x="0" y="0" w="100" h="100" fx="0" fy="0" fw="100" fh="100"/>',
  );
  // This replaces the race object and drops the road and the cached images, so pieces, level
  // images and playerCar must be set after it.
  initRace();
  for (const piece of pieces) RoadSegmentManager.addRoad(...piece);
  // The length comes from the number of segments, so all pieces must be laid first. The race is
  // one round long.
  TarmacDashMap.trackLength = RoadSegmentManager.getInstance().segments.length * RoadSegment.segmentLength;
  TarmacDashMap.raceLength = TarmacDashMap.trackLength;
  KartAssetCache.loadLevelImages([]);
  projectRoad();
  PlayerCar.playerSpeed = 125;
  PlayerCar.basePlayerSpeed = 125;
  const player = new PlayerCar();
  player.speed = 125;
  race.playerCar = player;
  return player;
}

/** For tests: moves the kart to the object and lets the two touch. */
export function touch(object: GameObject | undefined, kart: Kart): void {
  if (!object) throw new Error("There is nothing to touch");
  // Only z is matched. The kart keeps its x, and onCollision runs directly, whether or not the
  // bounds overlap.
  kart.position.z = object.position.z;
  object.onCollision(kart);
}
