import { ArrayList } from "../../platform/collections/ArrayList.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import type { Entity } from "../entity/Entity.ts";
import type { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { players } from "../map/LevelPlayers.ts";
import { Utility } from "../Utility.ts";
import { cameraView } from "./cameraView.ts";
import { LiveConfiguration } from "./LiveConfiguration.ts";
import type { MapView } from "./MapView.ts";

const ASPECT = SCREEN_WIDTH / SCREEN_HEIGHT;
/** The types of players. The camera looks ahead of them, and zooms out to keep them visible. */
const PLAYER_TYPES = [100, 1010];
const LEAD_EASING = 0.02;
/** A player who moves less than this in a step counts as standing. The camera then keeps its direction. */
const STANDSTILL = 2;
const ZOOM_EASING = 0.3;
const NEARLY_SAME_ZOOM = 0.001;
/** The camera zooms out when the player is nearer than this to the edge of the screen. */
const MARGIN = 50;
const TRANSITION_END = 0.98;
const LINEAR_TRANSITION_STEP = 0.02;

/** An object that keeps its place on the screen while the camera moves. */
export interface ScreenRelative extends Entity {
  updateScreenRelativePosition(): void;
}

/** How the camera moves to the rectangle of a node. */
export type Transition = "eased" | "linear";

/** Moves the camera's rectangle after its target, as the current settings say. */
export class CameraRig {
  /** The part of the world that is on the screen. */
  readonly rect = cameraView.rect;
  live = new LiveConfiguration();
  target: Entity | null = null;
  readonly screenRelativeObjects = new ArrayList<ScreenRelative>();
  objectsOnMap: MapView["entities"] | null = null;
  /** True in menus, where the camera moves from node to node and takes its target along. */
  menuMode = false;
  private readonly before = new Rect();
  private zoom = 1;
  /** How far the camera looks ahead of its target, as a share of the visible width. */
  private leadOffsetX = 0;
  /**
   * If an axis is locked, the camera zooms out away from this edge when the player leaves the screen on the other side.
   */
  anchorSide: "left" | "top" | "right" | "bottom" | null = null;
  private transition: Transition | null = null;
  private transitionProgress = 0;
  private readonly transitionStart = new Rect();

  resetTargetToPlayer(): void {
    this.target = players.current?.getMainPlayer() ?? this.target;
  }

  /**
   * Puts these objects back in place after a jump of the camera, and their children with them. Members of waves that
   * have yet to come are left out, because they keep the place on the screen where they come in.
   */
  placeScreenRelativeObjects(): void {
    const objects = [...this.screenRelativeObjects].filter((object) => this.objectsOnMap?.has(object));
    // Parents go first, because they take their children along, even those that are in place already.
    objects.sort((one, other) => countAncestors(one) - countAncestors(other));
    for (const object of objects) {
      object.savePreviousPosition();
      object.updateScreenRelativePosition();
      object.moveChildren();
    }
  }

  /** Follows the changed settings from now on. With a transition, the camera moves to the rectangle named there. */
  changeCourse(transition: Transition | null): void {
    this.anchorSide = null;
    this.transition = transition;
    this.transitionProgress = 0;
    this.transitionStart.copyFrom(this.rect);
    if (transition && this.menuMode) this.takeTargetAlong();
  }

  /** Moves the target to the new place. Otherwise it would call the camera back to the old node. */
  private takeTargetAlong(): void {
    const { camPosition, zoom } = this.live;
    const { x, y } = camPosition;
    this.target?.position.setXY(x + SCREEN_WIDTH / zoom / 2, y + SCREEN_HEIGHT / zoom / 2);
  }

  /** Jumps to the corner of a rectangle. Without one, the camera starts around `middle`. */
  cut(corner: Point | null, middle = this.target?.position): void {
    const { live, rect } = this;
    const width = SCREEN_WIDTH / live.zoom;
    const height = SCREEN_HEIGHT / live.zoom;
    const x = (middle?.x ?? 0) - width * live.offsetX;
    const y = (middle?.y ?? 0) - height * live.offsetY;
    rect.setBounds(corner?.x ?? x, corner?.y ?? y, width, height);
    this.zoom = live.zoom;
    this.leadOffsetX = 0;
    this.changeCourse(this.transition);
  }

  /** Jumps to a rectangle and goes on from there in the next step. */
  jumpTo(rect: Rect): void {
    this.rect.setBounds(rect.getLeft(), rect.getTop(), rect.getWidth(), rect.getHeight());
    this.zoom = SCREEN_WIDTH / rect.getWidth();
    this.transitionStart.copyFrom(this.rect);
    this.transitionProgress = 0;
  }

  update(): void {
    const { rect, before, live } = this;
    before.copyFrom(rect);
    this.computeFollowRect();
    this.approachZoom();
    if (this.mustHold()) {
      rect.copyFrom(before);
    } else if (this.transition) {
      this.updateTransition(this.transition);
      return;
    } else {
      blend(rect, before, rect, live.lerp);
    }
    if (!this.followsPlayer()) return;
    this.lock();
    this.holdAnchor();
    this.updateAnchors();
    this.zoom = Math.max(SCREEN_WIDTH / rect.width, live.minZoom ?? 0);
  }

  private followsPlayer(): boolean {
    return !this.menuMode && this.target !== null && PLAYER_TYPES.includes(this.target.typeId);
  }

  /** Moves the target to its place on the screen, within the hard limits. */
  private computeFollowRect(): void {
    const { rect, live, target } = this;
    if (!target) return;
    const { width, height } = rect;
    this.updateLeadOffset(target);
    let x = target.position.x + (this.leadOffsetX - 0.5) * width;
    let { y } = rect;
    if (live.scrollFunction === "scrollAlways" || players.current?.getMainPlayer()?.grounded) {
      y = target.position.y - height * live.offsetY;
    }
    const { left, top, right, bottom } = live.hardLimits;
    if (live.lockScrollX !== 1) {
      if (left !== null && x <= left) x = left;
      else if (right !== null && x + width >= right) x = right - width;
    }
    if (live.lockScrollY !== 1) {
      if (bottom !== null && y + height >= bottom) y = bottom - height;
      else if (top !== null && y <= top) y = top;
    }
    rect.setBounds(x, y, width, height);
  }

  private updateLeadOffset(target: Entity): void {
    let lead = 0.5 - this.live.offsetX;
    const player = PLAYER_TYPES.includes(target.typeId) ? players.current?.getMainPlayer() : null;
    if (player) {
      if (Math.abs(player.position.x - player.previous.x) <= STANDSTILL) return;
      lead *= player.facing;
    }
    this.leadOffsetX = Utility.lerp(this.leadOffsetX, lead, LEAD_EASING);
  }

  private approachZoom(): void {
    const { rect, live } = this;
    this.zoom = Utility.lerp(this.zoom, live.zoom, ZOOM_EASING);
    if (Math.abs(this.zoom - live.zoom) < NEARLY_SAME_ZOOM) this.zoom = live.zoom;
    rect.width = SCREEN_WIDTH / this.zoom;
    rect.height = SCREEN_HEIGHT / this.zoom;
    rect.updateEdges();
  }

  /** True if the camera would have to zoom out beyond its limit to keep the player visible. */
  private mustHold(): boolean {
    const { before, live, anchorSide, target } = this;
    if (!anchorSide || !target || live.minZoom === null || live.minZoom === live.zoom) return false;
    const { x, y } = target.position;
    if (anchorSide === "bottom" || anchorSide === "top") {
      const reach = anchorSide === "bottom" ? before.bottom - y : y - before.top;
      return reach + MARGIN > SCREEN_HEIGHT / live.minZoom;
    }
    const reach = anchorSide === "right" ? before.right - x : x - before.left;
    return reach + MARGIN > SCREEN_WIDTH / live.minZoom;
  }

  private updateTransition(transition: Transition): void {
    const { rect, live, transitionStart, menuMode } = this;
    const width = SCREEN_WIDTH / live.zoom;
    const height = width / ASPECT;
    let { x, y } = live.camPosition;
    if (!menuMode && transition === "eased") {
      // Move only along the locked axis. On the other one, the camera still follows its target.
      if (live.lockScrollX !== 1) x = rect.x;
      if (live.lockScrollY !== 1) y = rect.y;
    }
    rect.setBounds(x, y, width, height);
    blend(rect, transitionStart, rect, this.transitionProgress);
    if (this.transitionProgress > TRANSITION_END) this.transition = null;
    this.transitionProgress =
      transition === "eased"
        ? Utility.lerp(this.transitionProgress, 1, live.lerp)
        : this.transitionProgress + LINEAR_TRANSITION_STEP;
    this.zoom = live.zoom;
  }

  private lock(): void {
    const { rect, before, live } = this;
    if (live.lockScrollX !== 1 && live.lockScrollY !== 1) return;
    if (live.lockDelay > 0) {
      live.lockDelay--;
      return;
    }
    if (live.lockScrollX === 1) rect.setX(before.x);
    if (live.lockScrollY === 1) rect.setY(before.y);
  }

  private holdAnchor(): void {
    const { rect, before, anchorSide } = this;
    if (anchorSide === "bottom") rect.setY(before.bottom - rect.height);
    if (anchorSide === "top") rect.setY(before.top);
    if (anchorSide === "right") rect.setX(before.right - rect.width);
    if (anchorSide === "left") rect.setX(before.left);
  }

  /** Zooms out along a locked axis when the player is about to leave the screen there. */
  private updateAnchors(): void {
    const { rect, live, target } = this;
    if (!target || live.minZoom === null || live.lockDelay > 0) return;
    const { x, y } = target.position;
    let { left, top, width, height } = rect;
    if (live.lockScrollY === 1) {
      if (y < rect.top + MARGIN) {
        height = rect.bottom - y + MARGIN;
        top = y - MARGIN;
        this.anchorSide = "bottom";
      } else if (y > rect.bottom - MARGIN) {
        height = y + MARGIN - rect.top;
        this.anchorSide = "top";
      }
      width = height * ASPECT;
    }
    if (live.lockScrollX === 1) {
      if (x < rect.left + MARGIN) {
        width = rect.right - x + MARGIN;
        left = x - MARGIN;
        this.anchorSide = "right";
      } else if (x > rect.right - MARGIN) {
        width = x + MARGIN - rect.left;
        this.anchorSide = "left";
      }
      height = width / ASPECT;
    }
    const zoom = SCREEN_WIDTH / width;
    if (zoom > live.minZoom) rect.setBounds(left, top, width, height);
    const isLocked = live.lockScrollX === 1 || live.lockScrollY === 1;
    if (!isLocked || Math.abs(zoom - live.zoom) < NEARLY_SAME_ZOOM) this.anchorSide = null;
  }
}

const countAncestors = (object: Entity): number =>
  object.hasParent() ? 1 + countAncestors(object.parent) : 0;

function blend(result: Rect, from: Rect, to: Rect, part: number): void {
  result.setBounds(
    Utility.lerp(from.x, to.x, part),
    Utility.lerp(from.y, to.y, part),
    Utility.lerp(from.width, to.width, part),
    Utility.lerp(from.height, to.height, part),
  );
}
