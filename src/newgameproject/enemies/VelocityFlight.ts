/*
 * Carries its owner along a list of velocity sets, each with its own duration and ease. The sets,
 * and with moveInScreen also the edges of the screen, change only the target velocity. The real
 * velocity follows it bit by bit, so turns are soft and a toy can drift somewhat past an edge
 * before it comes back.
 */
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import type { CustomAnimSettings } from "./customAnimSettings.ts";

/** One part of the flight. */
interface VelocitySet {
  readonly x: number;
  readonly y: number;
  readonly seconds: number;
  readonly lerp: number;
}

/**
 * Flies at one velocity after the other, and eases from each to the next. Some toys also turn back at the edges of the
 * screen.
 */
export class VelocityFlight extends Part {
  /** The velocity that the toy is approaching. */
  readonly targetVelocity = new Point();
  private readonly velocitySets: readonly VelocitySet[];
  private readonly velocitySetTimer = new Timer(0);
  private velocitySetIndex = 0;
  /** True until the toy has come in from outside. Before that, the edge doesn't turn it back. */
  private enteringScreen = true;

  constructor(
    private readonly owner: Entity,
    private readonly settings: CustomAnimSettings,
  ) {
    super();
    const { velocityX, velocityY, velocityTimer, velocityLerp } = settings;
    const count = velocityX.length;
    // The length of velocityX decides how many sets there are. Three values there need at least
    // three in each other list, and further ones are ignored.
    if (count > 1 && [velocityY, velocityTimer, velocityLerp].some(({ length }) => length < count))
      throw new Error(`${owner}: velocityY, velocityTimer and velocityLerp need ${count} values each.`);
    this.velocitySets = velocityX.map((x, index) => ({
      x,
      y: velocityY[index]!,
      seconds: velocityTimer[index]!,
      lerp: velocityLerp[index]!,
    }));
    this.begin(0);
    // The toy starts at its full first velocity instead of easing up from zero.
    owner.velocity.setPoint(this.targetVelocity);
  }

  private begin(index: number): void {
    const { x, y, seconds } = this.velocitySets[index]!;
    this.velocitySetIndex = index;
    this.targetVelocity.setXY(x, y);
    this.velocitySetTimer.setTime(seconds);
    this.velocitySetTimer.activate();
  }

  update(): void {
    const { owner, targetVelocity, settings } = this;
    const { position, velocity, timeScale } = owner;
    // Moves first, with the velocity of the previous update. With velocity 4, target 0 and ease
    // 0.25, the toy moves by 4, then 3, then 2.25. The time scale slows or speeds up only the
    // movement, not the easing or the timer.
    position.setXY(position.x + velocity.x * timeScale, position.y + velocity.y * timeScale);
    const ease = this.velocitySets[this.velocitySetIndex]!.lerp;
    velocity.setXY(
      Utility.lerp(velocity.x, targetVelocity.x, ease),
      Utility.lerp(velocity.y, targetVelocity.y, ease),
    );
    // A new set overwrites the target velocity, so the edges must be checked after it. Otherwise a
    // toy beyond an edge could head outwards again for a step.
    if (this.velocitySetTimer.update(1)) this.goOn();
    if (settings.moveInScreen) this.turnBackAtEdges();
  }

  private goOn(): void {
    if (this.velocitySetIndex + 1 < this.velocitySets.length) this.begin(this.velocitySetIndex + 1);
    else this.velocitySetTimer.deactivate();
  }

  private turnBackAtEdges(): void {
    const { targetVelocity, owner, settings } = this;
    const { position } = owner;
    const { cameraRect } = CameraController;
    const width = cameraRect.getWidth();
    const height = cameraRect.getHeight();
    // The limits are shares of the screen. With a left edge at 0, a width of 1000 and limits of
    // 0.1, toys turn at 100 and at 900.
    const left = cameraRect.left + width * settings.moveInScreenLeftLimit;
    const right = cameraRect.right - width * settings.moveInScreenRightLimit;
    const top = cameraRect.top + height * settings.moveInScreenTopLimit;
    const bottom = cameraRect.bottom - height * settings.moveInScreenBottomLimit;
    targetVelocity.x = this.turnBack(position.x, targetVelocity.x, left, right);
    const speedY = targetVelocity.y;
    targetVelocity.y = this.turnBack(position.y, speedY, top, bottom);
    // The screen would leave behind toys that are slower than it, so hold them at the edge.
    const climb = Math.abs(PlayerQuery.current?.getMainPlayer()?.flyUpwardVelocity ?? 0);
    // With a climb of 5, a toy with a target speed of 3 is held between the limits, but one with 6
    // isn't. A toy that is still entering must not be held, or it would leap from outside to the
    // edge.
    if (!this.enteringScreen && Math.abs(targetVelocity.y) < climb)
      position.y = Utility.clamp(position.y, top, bottom);
  }

  /**
   * Returns the speed that leads back inside. A toy below the bottom with speed 3 gets -3, and
   * keeps -3 in the next steps while it is still outside, because the sign is set and not flipped.
   * The first turn ends the entering for both axes, as they share the flag.
   */
  private turnBack(place: number, speed: number, low: number, high: number): number {
    if (place > high && (speed > 0 || !this.enteringScreen)) {
      this.enteringScreen = false;
      return -Math.abs(speed);
    }
    if (place < low && (speed < 0 || !this.enteringScreen)) {
      this.enteringScreen = false;
      return Math.abs(speed);
    }
    return speed;
  }
}
