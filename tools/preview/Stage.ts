/*
 * Plays a skeleton's animation with WebGL on one canvas and draws guide lines, hit boxes and bones
 * on a second, 2D one. A zoom and an origin, kept in CSS pixels, are shared by the pointer
 * handlers, the fitting and both drawings, so that the two pictures stay aligned. A skeleton has
 * to be loaded first, then an animation chosen, then the view fitted, because fitting measures
 * whatever animation is current. After that, the caller advances time by stepping once for each
 * frame.
 */
import { AssetStore } from "../../src/platform/files/AssetStore.ts";
import { TextureAtlas } from "../../src/platform/graphics/TextureAtlas.ts";
import { WebGlGraphics } from "../../src/platform/graphics/WebGlGraphics.ts";
import { AnimationState } from "../../src/skeletal/animation/AnimationState.ts";
import { AnimationStateData } from "../../src/skeletal/animation/AnimationStateData.ts";
import { BoundingBoxAttachment } from "../../src/skeletal/attachments/BoundingBoxAttachment.ts";
import { MeshAttachment } from "../../src/skeletal/attachments/MeshAttachment.ts";
import { RegionAttachment } from "../../src/skeletal/attachments/RegionAttachment.ts";
import { SkeletonBinary } from "../../src/skeletal/reading/SkeletonBinary.ts";
import { Skeleton } from "../../src/skeletal/Skeleton.ts";
import { SkeletonBounds } from "../../src/skeletal/SkeletonBounds.ts";
import { SkeletonRenderer } from "../../src/skeletal/SkeletonRenderer.ts";
import type { Slot } from "../../src/skeletal/Slot.ts";
import { TimelinePass } from "../../src/skeletal/timelines/TimelinePass.ts";

/** The share of the stage that a skeleton fills, and the moments of its animation at which it is measured for that. */
const FILL = 0.8;
const MOMENTS = [0.25, 0.5, 0.75, 1];
/** The size for a skeleton that shows nothing. */
const USUAL_SIZE = 600;

/** What an artist can show on top of the pictures. */
interface Extras {
  readonly boxes: boolean;
  readonly bones: boolean;
}

/** Plays one skeleton as the game does. The pointer moves it, and the wheel enlarges it. */
export class Stage {
  private readonly graphics: WebGlGraphics;
  private readonly context: CanvasRenderingContext2D;
  private readonly renderer = new SkeletonRenderer();
  private readonly bounds = new SkeletonBounds();
  private readonly projection = new Float32Array(16);
  private atlas: TextureAtlas | null = null;
  private skeleton: Skeleton | null = null;
  private state: AnimationState | null = null;
  /** Screen pixels for each unit, and the place of the skeleton's origin. */
  private zoom = 1;
  /**
   * Counted from the top left corner of the overlay, with y growing downwards. The skeleton's own
   * y grows upwards, so conversions add to x but subtract from y.
   */
  private x = 0;
  private y = 0;

  constructor(
    canvas: HTMLCanvasElement,
    private readonly overlay: HTMLCanvasElement,
    private readonly onEvent: (text: string) => void,
  ) {
    this.graphics = new WebGlGraphics(canvas);
    const context = overlay.getContext("2d");
    if (!context) throw new Error("The browser has no canvas.");
    this.context = context;
    overlay.addEventListener("wheel", (event) => {
      event.preventDefault();
      // A power makes equal turns cancel out: a deltaY of -100 enlarges by about 1.105, and 100
      // shrinks by the same factor.
      const factor = 1.001 ** -event.deltaY;
      this.zoom *= factor;
      // Keeps the point under the pointer in place. With the origin at 200, the pointer at 300 and
      // a factor of 1.1, the origin moves to 190, and the point that was 100 pixels away is now
      // 110 away, still at 300.
      this.x = event.offsetX + (this.x - event.offsetX) * factor;
      this.y = event.offsetY + (this.y - event.offsetY) * factor;
    });
    overlay.addEventListener("pointermove", (event) => {
      if (event.buttons === 0) return;
      this.x += event.movementX;
      this.y += event.movementY;
    });
  }

  /** Loads a skeleton, and returns the names of its animations. */
  async show(folder: string, files: Readonly<Record<string, string>>): Promise<string[]> {
    for (const [path, content] of Object.entries(files)) {
      // The contents come as base64, and atob gives one character for each byte.
      const bytes = Uint8Array.from(atob(content), (character) => character.charCodeAt(0));
      const isPicture = path.endsWith(".png");
      AssetStore.put(
        path,
        isPicture ? await createImageBitmap(new Blob([bytes]), { premultiplyAlpha: "premultiply" }) : bytes,
      );
    }
    // From here on nothing is awaited, so no frame can be drawn between the disposal of the old
    // atlas and the arrival of the new skeleton. While the files above are decoded, the old one
    // can still be played.
    this.atlas?.dispose();
    this.atlas = TextureAtlas.load(`${folder}/skeleton.atlas`);
    const data = new SkeletonBinary(this.atlas).readSkeletonData(`${folder}/skeleton.skel`);
    this.skeleton = new Skeleton(data);
    this.state = new AnimationState(new AnimationStateData(data));
    this.state.addListener({
      complete: () => {},
      event: (_, { data: { name }, stringValue }) =>
        this.onEvent(stringValue ? `${name}: ${stringValue}` : name),
    });
    return data.animations.map(({ name }) => name);
  }

  play(name: string, loop: boolean): void {
    const animation = this.skeleton?.data.findAnimation(name);
    if (!animation) return;
    // An animation changes only what its timelines touch, so without this the changes of the
    // previous one would linger. An unknown name returns earlier and leaves the current animation
    // running.
    this.skeleton?.setToSetupPose();
    this.state?.setAnimation(animation, loop);
  }

  /** Fits everything that the current animation shows into the middle of the stage. */
  fit(): void {
    const { skeleton, overlay } = this;
    if (!skeleton) return;
    const animation = this.state?.getCurrent()?.animation;
    // The timelines are applied directly, not through the state, so measuring doesn't move the
    // playback time. An animation of 2 seconds is measured at 0.5, 1, 1.5 and 2.
    const pass = new TimelinePass();
    const corners = MOMENTS.flatMap((share) => {
      pass.time = share * (animation?.duration ?? 0);
      for (const timeline of animation?.timelines ?? []) timeline.apply(skeleton, pass);
      skeleton.updateWorldTransform();
      return skeleton.slots.flatMap((slot) => [...cornersOf(slot)]);
    });
    const [across, up] = [spanOf(corners, 0), spanOf(corners, 1)];
    // The tighter direction decides. On a stage of 1000 by 800, a skeleton of 500 by 1000 gets 0.8
    // * min(2, 0.8) = 0.64, and so fills 640 of the 800 pixels in height.
    this.zoom = FILL * Math.min(overlay.clientWidth / across.length, overlay.clientHeight / up.length);
    this.x = overlay.clientWidth / 2 - across.middle * this.zoom;
    this.y = overlay.clientHeight / 2 + up.middle * this.zoom;
  }

  /** Moves the animation on by this many seconds and draws it. Returns its time. */
  step(seconds: number, extras: Extras): number {
    const { skeleton, state, graphics, projection, overlay, zoom } = this;
    const { batch } = graphics;
    graphics.fitSurface();
    batch.startFrame();
    // A middle tone, on which both dark outlines and bright glints show.
    graphics.gl.clearColor(0.56, 0.62, 0.75, 1);
    graphics.gl.clear(graphics.gl.COLOR_BUFFER_BIT);
    // Without a skeleton, the stage is still cleared, and the time counts as 0.
    if (!skeleton || !state) return 0;
    state.update(seconds);
    state.apply(skeleton);
    // Bones get their world places from the pose just applied, and both the renderer and the
    // extras below read those.
    skeleton.updateWorldTransform();
    const [width, height] = [overlay.clientWidth, overlay.clientHeight];
    // The matrix is written column by column and turns units into the range from -1 to 1. With a
    // width of 800, a zoom of 2 and the origin at 400, a unit x of 100 lies at pixel 600, which
    // becomes 0.5.
    projection.set([(2 * zoom) / width, 0, 0, 0, 0, (2 * zoom) / height, 0, 0, 0, 0, 1, 0]);
    projection.set([(2 * this.x) / width - 1, 1 - (2 * this.y) / height, 0, 1], 12);
    batch.setProjection(projection);
    batch.begin();
    this.renderer.draw(batch, skeleton);
    batch.end();
    this.drawExtras(skeleton, extras);
    return state.getCurrent()?.getAnimationTime() ?? 0;
  }

  private drawExtras(skeleton: Skeleton, extras: Extras): void {
    const { context, overlay, bounds, zoom } = this;
    // Setting the size also wipes the canvas and resets its context, so the font and colours must
    // be set again for each frame.
    overlay.width = overlay.clientWidth;
    overlay.height = overlay.clientHeight;
    const across = (x: number) => this.x + x * zoom;
    const down = (y: number) => this.y - y * zoom;
    context.fillStyle = "#ffffff30";
    context.fillRect(0, this.y, overlay.width, 1);
    context.fillRect(this.x, 0, 1, overlay.height);
    context.font = "12px system-ui";
    if (extras.boxes) {
      bounds.update(skeleton);
      context.strokeStyle = context.fillStyle = "#00ff88";
      bounds.polygons.forEach((polygon, index) => {
        context.beginPath();
        // Corners are stored as x and y in turn. The first lineTo of an empty path only sets the
        // starting point.
        for (let at = 0; at < polygon.length; at += 2)
          context.lineTo(across(polygon[at] ?? 0), down(polygon[at + 1] ?? 0));
        context.closePath();
        context.stroke();
        context.fillText(
          bounds.boundingBoxes[index]?.name ?? "",
          across(polygon[0] ?? 0) + 4,
          down(polygon[1] ?? 0) + 14,
        );
      });
    }
    if (!extras.bones) return;
    for (const { data, worldX, worldY, a, c } of skeleton.bones) {
      const [x, y] = [across(worldX), down(worldY)];
      context.strokeStyle = context.fillStyle = "#ff7ad0";
      context.beginPath();
      context.arc(x, y, 3, 0, 2 * Math.PI);
      // Without this, the line would start at the circle's right edge, where the arc ends.
      context.moveTo(x, y);
      // The pair a and c is the direction of the bone's own x axis in the world, scale included.
      // With a = 0, c = 1 and a length of 50, the line goes straight up for 50 units.
      context.lineTo(across(worldX + a * data.length), down(worldY + c * data.length));
      context.stroke();
      context.fillText(data.name, x + 5, y - 4);
    }
  }
}

/** Returns the corners of what the slot shows, x and y in turn. */
function cornersOf(slot: Slot): Float32Array {
  const { attachment } = slot;
  const hasPoints = attachment instanceof MeshAttachment || attachment instanceof BoundingBoxAttachment;
  const isRegion = attachment instanceof RegionAttachment;
  // A region has four corners, which makes 8 numbers. An empty slot or another kind of attachment
  // gives none, so it doesn't affect the fit.
  const corners = new Float32Array(hasPoints ? attachment.worldVerticesLength : isRegion ? 8 : 0);
  if (hasPoints) attachment.computeAllWorldVertices(slot, corners);
  if (isRegion) attachment.computeWorldVertices(slot.bone, corners, 0, 2);
  return corners;
}

function spanOf(corners: readonly number[], axis: 0 | 1): { middle: number; length: number } {
  const values = corners.filter((_, at) => at % 2 === axis);
  // For [0, 5, 10, 25] and axis 1, the values are 5 and 25, so the middle is 15 and the length 20.
  // Without corners, these are Infinity and -Infinity, which leads to the usual size, as does a
  // flat span that would otherwise make the zoom divide by zero.
  const [least, most] = [Math.min(...values), Math.max(...values)];
  return most > least
    ? { middle: (least + most) / 2, length: most - least }
    : { middle: 0, length: USUAL_SIZE };
}
