import { ArrayList } from "../platform/collections/ArrayList.ts";
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import { Debug } from "../platform/Debug.ts";
import { GameApp } from "../platform/GameApp.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { STEPS_PER_SECOND } from "../platform/loop/StepClock.ts";
import { PlatformService } from "../platform/page/PlatformService.ts";
import type { AnimationEvent, AnimationEventListener } from "./AnimationEventListener.ts";
import type { Animation } from "./animation/Animation.ts";
import { AnimationState } from "./animation/AnimationState.ts";
import { AnimationStateData } from "./animation/AnimationStateData.ts";
import type { Event } from "./animation/EventData.ts";
import type { AnimationStateListener } from "./animation/EventQueue.ts";
import { SkeletonEventData } from "./animation/SkeletonEventData.ts";
import type { TrackEntry } from "./animation/TrackEntry.ts";
import { BoneData } from "./BoneData.ts";
import { Skeleton } from "./Skeleton.ts";
import { SkeletonData } from "./SkeletonData.ts";
import { skeletonHost } from "./SkeletonHost.ts";
import { SkeletonRenderer } from "./SkeletonRenderer.ts";
import { type SkeletonResources, STOPPING_SOUNDS } from "./SkeletonResources.ts";
import type { DrawnFigure } from "./Slot.ts";

/** The length of one step of the game, in seconds. */
const STEP = 1 / STEPS_PER_SECOND;
const STEPS_BETWEEN_VOLUMES = 30;

/** An owner that has a volume. Sounds of its animations play at that volume. */
interface SoundingOwner extends AnimationEventListener {
  volumeScale: number;
}

/** A skeleton with its animations. The game plays, moves and draws it. */
export class GameSkeleton implements AnimationStateListener {
  private static readonly renderer = new SkeletonRenderer();

  readonly skeleton: Skeleton;
  readonly stateData: AnimationStateData;
  readonly state: AnimationState;
  resources: SkeletonResources | null;
  /** The path of its resources, for messages. */
  readonly name: string;
  listener: AnimationEventListener | null = null;
  /** The id that was set last, even if the skeleton has no such animation. */
  currentAnimation = 0;
  /** How many times the animation plays. -1 repeats it forever. */
  loopCount = 0;
  playCount = 0;
  timeScale = 1;
  speedMultiplier = 1;
  /** True if the sounds of its events repeat until they are stopped. */
  loopsSounds = false;
  /** Objects whose skeletons take over the mixes set here. */
  readonly attachedObjects = new ArrayList<{ readonly gameSkeleton: GameSkeleton | null }>();
  private owner: SoundingOwner | null = null;
  private completePending = false;
  /** True until the first step of the current animation. */
  private isNew = false;
  /** The animation that repeats once the current one has ended. */
  private nextLoop: number | null = null;
  private updateCount = 0;
  private frameSkipCounter = 0;
  /** The sounds that play now, by sound id, with the instance of each. */
  private readonly playingSounds = new DictionaryKeyValue<number, number>();
  private readonly firedEvent: AnimationEvent = { float: 0, int: 0, text: "" };

  constructor(listener: AnimationEventListener | null, resources: SkeletonResources) {
    resources.addUser();
    this.resources = resources;
    this.name = resources.path;
    const data = resources.skeletonData ?? emptyData();
    this.skeleton = new Skeleton(data);
    this.skeleton.setFlipY(true);
    this.stateData = new AnimationStateData(data);
    this.state = new AnimationState(this.stateData);
    this.state.addListener(this);
    this.setListener(listener);
  }

  /** Draws a skeleton in its current pose. A skeleton in a level map needs the map's camera point as well. */
  static drawSkeleton(
    batch: Batch,
    skeleton: DrawnFigure,
    camera?: Readonly<{ x: number; y: number }>,
  ): void {
    GameSkeleton.renderer.draw(batch, skeleton, camera);
  }

  setListener(listener: AnimationEventListener | null): void {
    this.listener = listener;
    this.owner = listener && "volumeScale" in listener ? (listener as SoundingOwner) : null;
  }

  /**
   * Plays an animation from its first moment, and poses the figure at once, so that it can be drawn and touched before
   * its next step. Events of that first moment fire during this call.
   */
  begin(id: number, loopCount: number): void {
    this.setAnimation(id, loopCount);
    this.state.apply(this.skeleton);
    this.skeleton.updateWorldTransform();
    this.isNew = false;
  }

  /**
   * Does the same as `begin`, but first resets a figure that was shown before, so that nothing is left of its old pose.
   */
  beginAnew(id: number, loopCount: number): void {
    this.state.clear();
    this.skeleton.setToSetupPose();
    this.begin(id, loopCount);
  }

  /** Plays an animation from its start. -1 repeats it forever; any other count is reported once it is reached. */
  setAnimation(id: number, loopCount: number): void {
    if (id !== this.currentAnimation) {
      this.stopSoundsOfAnimation();
      this.listener?.onAnimationSwitched?.(this.currentAnimation, id);
    }
    this.currentAnimation = id;
    this.loopCount = loopCount;
    this.playCount = 0;
    this.completePending = false;
    this.nextLoop = null;
    this.isNew = true;
    if (this.stateData.skeletonData.findAnimationById(id)) {
      this.state.setAnimationById(id, loopCount === -1);
      return;
    }
    Debug.noteMissing("animation", PlatformService.getAnimName(id) ?? id, this.name);
    // The skeleton has no such animation. Report its end all the same, or the owner would wait forever.
    this.completePending = loopCount > 0;
  }

  setAnimationLoop(id: number, loop: boolean): void {
    this.setAnimation(id, loop ? -1 : 1);
  }

  setAnimationByName(name: string, loopCount: number): void {
    this.setAnimation(PlatformService.getAnimID(name), loopCount);
  }

  setAnimationLoopByName(name: string, loop: boolean): void {
    this.setAnimationLoop(PlatformService.getAnimID(name), loop);
  }

  /** Plays one animation once and then repeats another, unless a different one is set before. */
  playThenLoop(first: string, loop: string): void {
    this.begin(PlatformService.getAnimID(first), 1);
    this.nextLoop = PlatformService.getAnimID(loop);
  }

  setAnimationIfChanged(id: number): void {
    if (id !== this.currentAnimation) this.setAnimation(id, -1);
  }

  /**
   * Fills a slot with one of its parts, or empties it. If the figure lacks the part, this is logged and the game goes
   * on.
   */
  showPart(slotName: string, part: string | null): void {
    try {
      this.skeleton.setAttachment(slotName, part);
    } catch (failure) {
      Debug.printRepeated(this.name, failure);
    }
  }

  setTimeScale(timeScale: number): void {
    this.timeScale = Math.abs(timeScale);
  }

  setSpeedMultiplier(speedMultiplier: number): void {
    this.speedMultiplier = speedMultiplier;
  }

  setMix(fromId: number, toId: number, seconds: number): void {
    const { skeletonData } = this.stateData;
    this.setMixAnimations(
      skeletonData.findAnimationById(fromId),
      skeletonData.findAnimationById(toId),
      seconds,
    );
  }

  setMixAnimations(from: Animation | null, to: Animation | null, seconds: number): void {
    this.stateData.setMix(from, to, seconds);
  }

  setMixByName(fromName: string, toName: string, seconds: number): void {
    this.stateData.setMixByName(fromName, toName, seconds);
  }

  /** Sets how long one animation takes to turn into another. Does nothing if the skeleton lacks either of them. */
  setMixIfExists(fromId: number, toId: number, seconds: number): void {
    const from = this.stateData.skeletonData.findAnimationById(fromId);
    const to = this.stateData.skeletonData.findAnimationById(toId);
    if (from && to) this.setMixAnimations(from, to, seconds);
    for (const { gameSkeleton } of this.attachedObjects) gameSkeleton?.setMixIfExists(fromId, toId, seconds);
  }

  /** The length of the current animation in seconds. */
  getAnimationDuration(): number {
    return this.getEntry("getting").animationEnd;
  }

  getAnimationTime(): number {
    return this.getEntry("getting").getAnimationTime();
  }

  setAnimationTime(seconds: number): void {
    this.getEntry("setting").trackTime = seconds;
  }

  private getEntry(purpose: string): TrackEntry {
    const entry = this.state.getCurrent();
    if (!entry) throw new Error(`Set animation needs to be called before ${purpose} time`);
    return entry;
  }

  /** Shows the pose of the previous step, which the rest of the game has already worked with, then moves time on. */
  update(): void {
    this.skeleton.updateWorldTransform();
    this.advance();
  }

  /** Updates the pose at every call, but moves the animation on only at every (n + 1)-th call. */
  updateWithFrameSkip(n: number): void {
    this.skeleton.updateWorldTransform();
    if (this.frameSkipCounter < n) {
      this.frameSkipCounter++;
      return;
    }
    this.frameSkipCounter = 0;
    this.advance();
  }

  private advance(): void {
    this.state.update(GameApp.speedFactor * STEP * this.timeScale * this.speedMultiplier);
    this.state.apply(this.skeleton);
    if (this.isNew) {
      // Update the pose again, or this frame would show the new animation's pictures on the bones of the old one.
      this.isNew = false;
      this.skeleton.updateWorldTransform();
    }
    if (Debug.isDebugActive) skeletonHost.countUpdate(this.listener);
    if (this.completePending) {
      this.completePending = false;
      if (this.nextLoop === null) this.listener?.onAnimationComplete?.(this.currentAnimation);
      else this.setAnimation(this.nextLoop, -1);
    }
    if (++this.updateCount > STEPS_BETWEEN_VOLUMES) {
      this.updateCount = 0;
      if (this.owner && this.playingSounds.size > 0) this.playingSounds.forEach(this.refreshVolume);
    }
  }

  complete(entry: TrackEntry): void {
    // An earlier play that is still fading out also ends here, but doesn't count.
    if (this.loopCount === -1 || entry !== this.state.getCurrent()) return;
    if (entry.animation?.id !== this.currentAnimation) return;
    this.playCount++;
    if (this.playCount < this.loopCount) this.state.setAnimationById(this.currentAnimation, false);
    else if (this.playCount === this.loopCount) this.completePending = true;
  }

  event(_entry: TrackEntry, event: Event): void {
    if (this.handleSound(event.intValue)) return;
    this.firedEvent.float = event.floatValue;
    this.firedEvent.int = event.intValue;
    this.firedEvent.text = event.stringValue ?? "";
    this.listener?.onAnimationEvent?.(this.firedEvent);
  }

  /** True if the event only played or stopped a sound. */
  private handleSound(key: number): boolean {
    const command = this.resources?.eventCommands.get(key);
    const { sounds } = skeletonHost;
    if (!command) return false;
    if (command.command === SkeletonEventData.Command.STOP_SOUND) {
      this.stopSound(command.soundId);
      return true;
    }
    if (command.command !== SkeletonEventData.Command.PLAY_SOUND) return false;
    if (!sounds) return true;
    const { soundId } = command;
    const loops = this.loopsSounds || command.loops === -1;
    const playing = this.playingSounds.get(soundId);
    if (loops && playing !== null && sounds.isPlaying(soundId, playing)) return true;
    const instance = sounds.playSoundIfAudible(
      soundId,
      command.volume * (this.owner?.volumeScale ?? 1),
      loops,
    );
    if (instance === -1) return true;
    // Keep the volume that the animator chose, because later changes of the owner's volume build on it.
    sounds.getSound(soundId)?.baseVolumes.put(instance, command.volume);
    this.playingSounds.put(soundId, instance);
    return true;
  }

  private readonly refreshVolume = (instance: number, soundId: number): void => {
    const { sounds } = skeletonHost;
    if (sounds?.isPlaying(soundId, instance)) {
      sounds.getSound(soundId)?.setVolume(instance, this.owner?.volumeScale ?? 1);
    } else {
      this.playingSounds.remove(soundId);
    }
  };

  private stopSoundsOfAnimation(): void {
    if (this.playingSounds.size === 0) return;
    const soundIds = this.resources?.eventSoundLists.get(STOPPING_SOUNDS);
    soundIds?.forEach(this.stopSound, this);
  }

  private stopSound(soundId: number): void {
    const instance = this.playingSounds.remove(soundId);
    if (instance !== null) skeletonHost.sounds?.stopSound(soundId, instance);
  }

  /** Stops every sound that events of this skeleton have started. */
  stopAllSounds(): void {
    if (this.playingSounds.size === 0) return;
    for (const soundId of this.playingSounds.keys()) this.stopSound(soundId);
  }

  /** Releases the shared pictures. It is safe to call this twice. */
  dispose(): void {
    this.resources?.removeUser();
    this.resources = null;
  }
}

/** Makes an invisible skeleton with one bone, which the game can move about until the real file has loaded. */
function emptyData(): SkeletonData {
  const data = new SkeletonData();
  data.bones.push(new BoneData(0, "root", null));
  return data;
}
