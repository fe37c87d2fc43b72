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

/** Seconds of one step of the game. */
const STEP = 1 / STEPS_PER_SECOND;
const STEPS_BETWEEN_VOLUMES = 30;

/** An owner whose events sound as loud as it does. */
interface SoundingOwner extends AnimationEventListener {
  volumeScale: number;
}

/** A skeleton with its animations: what the game plays, moves and draws. */
export class GameSkeleton implements AnimationStateListener {
  private static readonly renderer = new SkeletonRenderer();

  readonly skeleton: Skeleton;
  readonly stateData: AnimationStateData;
  readonly state: AnimationState;
  resources: SkeletonResources | null;
  /** For messages. */
  name = "";
  listener: AnimationEventListener | null = null;
  /** The id last set, even when the skeleton doesn't know it. */
  currentAnimation = 0;
  /** -1 plays for ever. */
  loopCount = 0;
  playCount = 0;
  timeScale = 1;
  speedMultiplier = 1;
  /** Sounds of its events go on and on, until they are stopped. */
  loopsSounds = false;
  /** Objects whose skeletons take over the mixes set here. */
  readonly attachedObjects = new ArrayList<{ readonly gameSkeleton: GameSkeleton | null }>();
  private owner: SoundingOwner | null = null;
  private completePending = false;
  /** The next step is the first of its animation. */
  private isNew = false;
  /** The loop that begins when the current animation has ended. */
  private nextLoop: number | null = null;
  private updateCount = 0;
  private frameSkipCounter = 0;
  /** What sounds now: one instance for each sound that events have started. */
  private readonly playingSounds = new DictionaryKeyValue<number, number>();
  private readonly firedEvent: AnimationEvent = { float: 0, int: 0, text: "" };

  constructor(listener: AnimationEventListener | null, resources: SkeletonResources) {
    resources.addUser();
    this.resources = resources;
    const data = resources.skeletonData ?? emptyData();
    this.skeleton = new Skeleton(data);
    this.skeleton.setFlipY(true);
    this.stateData = new AnimationStateData(data);
    this.state = new AnimationState(this.stateData);
    this.state.addListener(this);
    this.setListener(listener);
  }

  /** Draws a skeleton as it is posed now. One that stands in a level map needs the map's camera point as well. */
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
   * For a figure that comes into view with this animation: it is in its first moment at once, and can be drawn and
   * touched before its next step. Events of that moment come within the call.
   */
  begin(id: number, loopCount: number): void {
    this.setAnimation(id, loopCount);
    this.state.apply(this.skeleton);
    this.skeleton.updateWorldTransform();
    this.isNew = false;
  }

  /** The same for one that has been in view before: nothing of that is left. */
  beginAnew(id: number, loopCount: number): void {
    this.state.clear();
    this.skeleton.setToSetupPose();
    this.begin(id, loopCount);
  }

  /** Plays an animation from its start; -1 loops for ever, any other count is reported when it is reached. */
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
    Debug.noteMissing("animation", PlatformService.getAnimName(id) ?? id, this.resources?.path);
    // Whoever waits for the end of an animation that doesn't exist would wait for ever.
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

  /** Plays one animation and goes on with a loop, unless another one is set before. */
  playThenLoop(first: string, loop: string): void {
    this.begin(PlatformService.getAnimID(first), 1);
    this.nextLoop = PlatformService.getAnimID(loop);
  }

  setAnimationIfChanged(id: number): void {
    if (id !== this.currentAnimation) this.setAnimation(id, -1);
  }

  /** Fills a slot with one of its parts, or empties it. What the artist forgot is told, and the game goes on without it. */
  showPart(slotName: string, part: string | null): void {
    try {
      this.skeleton.setAttachment(slotName, part);
    } catch (failure) {
      Debug.printRepeated(String(this.resources?.path), failure);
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

  /** Does nothing when the skeleton lacks one of the animations. */
  setMixIfExists(fromId: number, toId: number, seconds: number): void {
    const from = this.stateData.skeletonData.findAnimationById(fromId);
    const to = this.stateData.skeletonData.findAnimationById(toId);
    if (from && to) this.setMixAnimations(from, to, seconds);
    for (const { gameSkeleton } of this.attachedObjects) gameSkeleton?.setMixIfExists(fromId, toId, seconds);
  }

  /** Seconds that the current animation takes. */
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

  /** Shows the pose of the step before, which everything else in the game has seen too. */
  update(): void {
    this.skeleton.updateWorldTransform();
    this.advance();
  }

  /** Refreshes the picture at every call, but moves the animation on only at every (n + 1)-th. */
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
      // The pictures of one animation on the bones of another would be a frame of jumble.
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
    // An earlier play that is still on its way out ends too, and counts for nobody.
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

  /** Returns whether the event was a sound and nothing else. */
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
    // Later changes of the owner's volume must not lose the volume that the animator chose.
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

  /** Gives the shared pictures back. Safe to call twice. */
  dispose(): void {
    this.resources?.removeUser();
    this.resources = null;
  }
}

/** Stands in while the skeleton's file is on its way: an invisible figure that can be moved about. */
function emptyData(): SkeletonData {
  const data = new SkeletonData();
  data.bones.push(new BoneData(0, "root", null));
  return data;
}
