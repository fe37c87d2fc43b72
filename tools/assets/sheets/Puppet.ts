/*
 * Turns a compiled skeleton into one that can be posed, measured and drawn on a canvas. The
 * constructor writes it to bytes and reads these back with the game's reader, so what is shown has
 * passed through the file format. Posing changes the one skeleton held here, and measuring and
 * drawing use whatever pose was set last, so the pose has to be set first. The skeleton's y axis
 * points up and the canvas's points down, so the methods that measure or draw turn it over.
 */
import type { SKRSContext2D } from "@napi-rs/canvas";
import { TextureAtlas } from "../../../src/platform/graphics/TextureAtlas.ts";
import { SkeletonBinary } from "../../../src/skeletal/reading/SkeletonBinary.ts";
import { Skeleton } from "../../../src/skeletal/Skeleton.ts";
import { SkeletonBounds } from "../../../src/skeletal/SkeletonBounds.ts";
import { SkeletonRenderer } from "../../../src/skeletal/SkeletonRenderer.ts";
import { MixBlend, TimelinePass } from "../../../src/skeletal/timelines/TimelinePass.ts";
import { listNames, mistake } from "../mistake.ts";
import type { CompiledSkeleton } from "../skeleton/compileSkeleton.ts";
import { writeSkeleton } from "../skeleton/writeSkeleton.ts";
import { CanvasBatch, CanvasTexture } from "./CanvasBatch.ts";

export interface Bounds {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

/** A skeleton that the game's own code reads, poses and draws on a canvas. */
export class Puppet {
  private readonly skeleton: Skeleton;
  private readonly renderer = new SkeletonRenderer();

  constructor({ file, regions }: CompiledSkeleton) {
    const atlas = new TextureAtlas();
    for (const [name, painted] of regions) {
      const texture = new CanvasTexture(name, painted);
      // Each region fills a texture of its own, which suits CanvasBatch, as it draws the whole
      // picture for a quad.
      atlas.addRegion(name, texture, 0, 0, texture.width, texture.height);
    }
    this.skeleton = new Skeleton(new SkeletonBinary(atlas).readBytes(writeSkeleton(file), "skeleton"));
  }

  get animations(): string[] {
    return this.skeleton.data.animations.map(({ name }) => name);
  }

  private find(name: string) {
    const animation = this.skeleton.data.findAnimation(name);
    return animation ?? mistake(`There is no animation "${name}", only ${listNames(this.animations)}.`);
  }

  durationOf(animation: string): number {
    return this.find(animation).duration;
  }

  /** Poses the skeleton as at this moment of an animation, or as it was built. */
  pose(animation: string | null, time = 0): void {
    // Timelines change only what they animate, so without this reset, the rest would keep the
    // values of the previous pose.
    this.skeleton.setToSetupPose();
    if (animation !== null) {
      const pass = new TimelinePass();
      pass.blend = MixBlend.setup;
      pass.time = time;
      for (const timeline of this.find(animation).timelines) timeline.apply(this.skeleton, pass);
    }
    // Drawing needs the bones' world positions, which have to be worked out again after their
    // local values have changed.
    this.skeleton.updateWorldTransform();
  }

  /** Returns the edges of what the skeleton shows now, in screen directions. */
  measure(): Bounds {
    const batch = new CanvasBatch(null);
    this.renderer.draw(batch, this.skeleton);
    // Turning the y axis over also swaps top and bottom: y from -10 to 90 becomes top -90 and
    // bottom 10. If nothing was drawn, the edges are still infinite, with left greater than right.
    return { left: batch.left, right: batch.right, top: -batch.bottom, bottom: -batch.top };
  }

  draw(context: SKRSContext2D): void {
    context.save();
    context.scale(1, -1);
    this.renderer.draw(new CanvasBatch(context), this.skeleton);
    context.restore();
  }

  /** Draws boxes as outlines and bones as dots, with their names. */
  drawInnards(context: SKRSContext2D): void {
    // One pixel of the canvas in the current units, so that lines and text keep their size at any
    // scale. At scale 0.5 it is 2, and the font of 24 units shows 12 pixels high.
    const pixel = 1 / context.getTransform().a;
    const label = (text: string, x: number, y: number, colour: string) => {
      context.font = `${12 * pixel}px sans-serif`;
      context.lineWidth = 3 * pixel;
      context.strokeStyle = "#00000080";
      context.strokeText(text, x, y);
      context.fillStyle = colour;
      context.fillText(text, x, y);
    };
    const bounds = new SkeletonBounds();
    bounds.update(this.skeleton);
    bounds.boundingBoxes.forEach((box, index) => {
      const polygon = bounds.polygons[index] ?? [];
      context.beginPath();
      // A polygon is a flat list of x and y in turn. Each y is negated here, because flipping the
      // context would also mirror the labels.
      for (let at = 0; at < polygon.length; at += 2)
        context.lineTo(polygon[at] ?? 0, -(polygon[at + 1] ?? 0));
      context.closePath();
      context.lineWidth = 1.5 * pixel;
      context.strokeStyle = "#00ff88";
      context.stroke();
      label(box.name, (polygon[0] ?? 0) + 3 * pixel, -(polygon[1] ?? 0) + 12 * pixel, "#00ff88");
    });
    for (const bone of this.skeleton.bones) {
      context.beginPath();
      context.arc(bone.worldX, -bone.worldY, 2.5 * pixel, 0, 2 * Math.PI);
      context.fillStyle = "#ff00aa";
      context.fill();
      label(bone.data.name, bone.worldX + 4 * pixel, -bone.worldY, "#ffc0ea");
    }
  }
}
