/*
 * Animates and draws a crowd of 50 skeletons, and times the work. Bones, slots and animations are
 * generated as a skeleton file, which goes into the AssetStore with an atlas and a picture, and is
 * then loaded from there through SkeletonResources. The crowd is made once as the module loads.
 * Both global functions go on with the same members, so a later call continues from the poses the
 * earlier one left.
 */
import { AssetStore } from "../../../src/platform/files/AssetStore.ts";
import { OrthographicCamera } from "../../../src/platform/graphics/OrthographicCamera.ts";
import { WebGlGraphics } from "../../../src/platform/graphics/WebGlGraphics.ts";
import { GameSkeleton } from "../../../src/skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../../src/skeletal/SkeletonResources.ts";
import type { FileAnimation, Key, SkeletonFile } from "../../assets/skeleton/SkeletonFile.ts";
import { writeSkeleton } from "../../assets/skeleton/writeSkeleton.ts";

declare global {
  /** Returns for how many milliseconds the page's own thread works on each frame. */
  function timeSkeletons(frames: number): Promise<number[]>;
  // Draws the frames back to back, without waiting or timing.
  function drawSkeletons(frames: number): void;
}

const BONES = 30;
const SLOTS = 20;

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index);

/** Makes keys for a track that ends as it begins. */
function keys(count: number, duration: number, valuesAt: (key: number) => number[]): Key[] {
  // A single key gets time 0, as the division would otherwise be 0 / 0. Three keys over 1.2
  // seconds lie at 0, 0.6 and 1.2, and the last repeats the values of the first, so a repeat
  // doesn't jump. Curved and linear keys alternate.
  return numbers(count).map((key) => ({
    time: count === 1 ? 0 : (key / (count - 1)) * duration,
    values: valuesAt(key === count - 1 ? 0 : key),
    curve: key % 2 === 0 ? [0.25, 0, 0.75, 1] : "linear",
  }));
}

/**
 * Makes an animation that turns every bone, moves and stretches some, and sets all others at its start, as the asset
 * build does.
 */
function animation(number: number): FileAnimation {
  // Ten different lengths, from 1 to 1.9: animation 13 takes 1.3.
  const duration = 1 + (number % 10) / 10;
  // Picks every third bone, shifted by the animation's number: 0, 3, 6 and so on for animation 0,
  // but 2, 5, 8 for animation 1. The others get one key with no offset and a scale of 1.
  const isMoved = (bone: number) => (bone + number) % 3 === 0;
  return {
    name: `animation${number}`,
    slots: numbers(SLOTS).map((slot) => ({
      slot,
      attachment: [{ time: 0, name: "part" }],
      colour: keys((slot + number) % 5 === 0 ? 3 : 1, duration, (key) => [
        key === 1 ? 0xffffff80 : 0xffffffff,
      ]),
    })),
    bones: numbers(BONES).map((bone) => ({
      bone,
      rotate: keys(5, duration, (key) => [Math.sin(key + bone + number) * 40]),
      translate: keys(isMoved(bone) ? 3 : 1, duration, (key) => [key * 4, key * 2]),
      scale: keys(isMoved(bone) ? 3 : 1, duration, (key) => [1 + key * 0.1, 1 - key * 0.1]),
    })),
    ik: [],
    transforms: [],
    paths: [],
    deforms: [],
    drawOrder: [],
    events: [],
  };
}

/**
 * The name "part" links the slots, their entries and the region in the atlas, so it must be the
 * same in all of them.
 */
function crowdFile(animations: number): SkeletonFile {
  // The bones form a tree with two children to a parent: bones 1 and 2 hang on 0, bones 3 and 4 on
  // 1. Bone 0 gets -1, as it has no parent. Slots use bones 5 to 24, which must stay below BONES.
  return {
    bones: numbers(BONES).map((bone) => ({
      name: `bone${bone}`,
      parent: Math.floor((bone - 1) / 2),
      rotation: bone * 7,
      x: bone === 0 ? 0 : 12,
      y: 0,
      scaleX: 1,
      scaleY: 1,
      shearX: 0,
      shearY: 0,
      length: 12,
    })),
    slots: numbers(SLOTS).map((slot) => ({
      name: `slot${slot}`,
      bone: slot + 5,
      colour: 0xffffffff,
      attachment: "part",
      blend: 0,
    })),
    ik: [],
    transforms: [],
    paths: [],
    entries: numbers(SLOTS).map((slot) => ({
      slot,
      name: "part",
      attachment: {
        kind: "region",
        region: "part",
        rotation: 0,
        x: 6,
        y: 0,
        scaleX: 1,
        scaleY: 1,
        width: 16,
        height: 10,
        colour: 0xffffffff,
      },
    })),
    skins: [],
    events: [],
    animations: numbers(animations).map(animation),
  };
}

/** Makes skeletons that each play an animation of their own. All show the same picture. */
function makeCrowd(size: number, picture: ImageBitmap): GameSkeleton[] {
  const { width: w, height: h } = picture;
  const atlas = {
    pages: [{ file: "skeleton.png", w, h }],
    regions: [{ name: "part", page: 0, x: 0, y: 0, w, h }],
  };
  // The three files have to be in the store under this folder before SkeletonResources is created
  // for it.
  AssetStore.put("crowd/skeleton.atlas", JSON.stringify(atlas));
  AssetStore.put("crowd/skeleton.png", picture);
  AssetStore.put("crowd/skeleton.skel", writeSkeleton(crowdFile(size)));
  const resources = new SkeletonResources("crowd", 1);
  // All members share the resources. The file holds as many animations as there are members, so
  // each name exists. Rows have ten members: number 23 stands at 420, 360.
  return numbers(size).map((number) => {
    const member = new GameSkeleton(null, resources);
    member.skeleton.setPosition(60 + (number % 10) * 120, 100 + Math.floor(number / 10) * 130);
    member.setAnimationByName(`animation${number}`, -1);
    return member;
  });
}

function makePicture(): ImageBitmap {
  const canvas = new OffscreenCanvas(64, 64);
  const context = canvas.getContext("2d");
  if (!context) throw new Error("The browser has no canvas.");
  context.fillStyle = "orange";
  // Leaves a transparent edge one pixel wide.
  context.fillRect(1, 1, 62, 62);
  return canvas.transferToImageBitmap();
}

const canvas = document.createElement("canvas");
canvas.width = 1280;
canvas.height = 720;
document.body.append(canvas);
const graphics = new WebGlGraphics(canvas);
const { batch } = graphics;
const camera = new OrthographicCamera(1280, 720);
const crowd = makeCrowd(50, makePicture());

function drawFrame(): void {
  // All members are updated before the batch begins, so drawing uses this frame's poses.
  for (const member of crowd) member.update();
  batch.startFrame();
  batch.begin();
  batch.setProjection(camera.combined);
  for (const member of crowd) GameSkeleton.drawSkeleton(batch, member.skeleton);
  batch.end();
}

globalThis.drawSkeletons = (frames) => {
  for (let frame = 0; frame < frames; frame++) drawFrame();
};

globalThis.timeSkeletons = async (frames) => {
  const times: number[] = [];
  for (let frame = 0; frame < frames; frame++) {
    // Waiting comes before the clock starts, so idle time isn't counted.
    await new Promise(requestAnimationFrame);
    const start = performance.now();
    drawFrame();
    times.push(performance.now() - start);
    // Waits until the graphics work is done, after the time was taken. That work is thus neither
    // counted here nor left to slow the next frame.
    graphics.gl.finish();
  }
  return times;
};
