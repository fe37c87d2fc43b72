import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { race } from "../race.ts";
import type { Racer } from "../racers.ts";
import { shareSkeleton } from "../road/RoadFigure.ts";
import type { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { RoadThing } from "../road/RoadThing.ts";
import { isKart, RaceObjectType } from "./RaceObjectTypes.ts";
import { getLaneX, RoadObject } from "./RoadObject.ts";

export interface SwitchSettings {
  readonly name: string;
  /** The folder of the skeleton, and its key in the table of sizes. */
  readonly assetId: string;
  /** What the switch does when a kart touches it. `parseActions` reads this text. */
  readonly actorAttributes: string;
  readonly animToSet: string;
  /** 1 is left, 3 is right. Any other number is the middle. */
  readonly lane: number;
}

/** Sets an attribute of all objects with a name, on a segment or on one of its lanes. */
interface SwitchAction {
  readonly target: string;
  /** If null, the whole road is searched. If no object has that name, the kart itself is meant. */
  readonly segmentIndex: number | null;
  readonly lane: number | null;
  readonly key: string;
  readonly value: string;
}

const PLAY_ANIMATION = 6969;

/** An object on the road that acts when a kart touches it. A ramp throws the kart into the air. */
export class Switch3D extends RoadObject {
  private readonly actions: readonly SwitchAction[];

  constructor(segment: RoadSegment, settings: SwitchSettings) {
    const { name, assetId, actorAttributes, animToSet, lane } = settings;
    super(
      {
        typeId: RaceObjectType.switch,
        key: assetId,
        // Rivals only touch objects of the first of these layers.
        layer: actorAttributes.includes("gameobject") ? "environmentalDamage" : "switch",
        tilt: { x: 100, y: 25, nearSegments: 12, mirrors: true },
      },
      shareSkeleton(assetId, `Images/GameObjects/switches/${assetId}`, 1),
    );
    this.name = name;
    this.lane = lane;
    this.actions = parseActions(actorAttributes);
    this.layOn(segment, getLaneX(lane));
    this.play(animToSet);
    race.namedObjects.set(name, this);
  }

  override update(): void {
    super.update();
    const player = race.playerCar?.segment;
    if (this.segment && player) this.saveWork(Math.abs(this.segment.index - player.index));
  }

  /** Saves work far away from the player, where the animation moves in fewer, larger steps. */
  private saveWork(distance: number) {
    const isFar = distance > 30;
    const isVeryFar = distance >= 80;
    this.figure.gameSkeleton.setTimeScale(isVeryFar ? 5 : isFar ? 2 : 1);
    this.animationFrameSkip = isVeryFar ? 5 : isFar ? 2 : 0;
  }

  protected override onContact(other: GameObject): void {
    if (isKart(other) && this.isFirstContact(other)) this.applyActorAttributes(other);
  }

  private applyActorAttributes(kart: Racer) {
    this.play("pressed");
    for (const action of this.actions) {
      const { target, segmentIndex, key, value } = action;
      if (segmentIndex === null) {
        const object = race.namedObjects.get(target) ?? kart;
        object.handleSwitchEventString(null, key, value);
      } else {
        setAttributeOfNamed(RoadSegmentManager.getSegment(segmentIndex), action);
      }
    }
  }

  /** Plays the animation that an event of the current one names. "idle*-1" repeats "idle" forever. */
  override animationEvent({ int, text }: Readonly<AnimationEvent>): void {
    if (int !== PLAY_ANIMATION) return;
    const [name = "", loops = "1"] = text.split("*");
    this.figure.begin(PlatformService.getAnimID(name), Number.parseInt(loops, 10));
  }
}

/**
 * Reads a list of "target|segment|key=value", joined by ",". The segment may be "12=2" for lane 2 of segment 12, or -1
 * for none.
 */
function parseActions(text: string): SwitchAction[] {
  return text.split(",").map((entry) => {
    const [target = "", place = "", attribute = ""] = entry.split("|");
    const [segment = "", lane] = place.split("=");
    const [key = "", value = ""] = attribute.split("=");
    return {
      target,
      segmentIndex: segment === "-1" ? null : Number(segment),
      lane: lane === undefined ? null : Number(lane),
      key,
      value,
    };
  });
}

function setAttributeOfNamed({ objects }: RoadSegment, { target, lane, key, value }: SwitchAction) {
  for (const object of objects) {
    if (object.name !== target || (lane !== null && getLane(object) !== lane)) continue;
    object.handleSwitchEventString(null, key, value);
  }
}

function getLane(object: GameObject): number {
  return object instanceof RoadThing ? object.lane : -1;
}

export function addSwitch(segment: RoadSegment, settings: SwitchSettings): void {
  segment.objects.push(new Switch3D(segment, settings));
}
