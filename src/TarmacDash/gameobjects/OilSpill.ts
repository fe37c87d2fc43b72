import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { SharedAssets } from "../../newgameproject/assets/SharedAssets.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { race } from "../race.ts";
import type { Racer } from "../racers.ts";
import { shareSkeleton } from "../road/RoadFigure.ts";
import type { RoadSegment } from "../road/RoadSegment.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import type { PowerUpData } from "./PowerUpData.ts";
import { RACE_EVENT_HIT, RACE_EVENT_SKID, RACE_EVENT_SPIKES } from "./RaceEvents.ts";
import { isRival, RaceObjectType } from "./RaceObjectTypes.ts";
import type { RoadObjectSettings } from "./RoadObject.ts";
import { RoadWeapon } from "./RoadWeapon.ts";

const KEY = "dropable";
const SPIKES = PlatformService.getAnimID("spikes");
/** After this many seconds, the kart that was hit first can be hit again. */
const RELEASE_SECONDS = 5;
const OWNER_SAFE_SECONDS = 7;
/** How likely a hazard is to hit rivals behind the camera, in percent. */
const CHANCE_OF_UNSEEN_HITS = 29;

const SETTINGS: RoadObjectSettings = {
  typeId: RaceObjectType.hazard,
  key: KEY,
  layer: "layerPowerUp",
  tilt: { x: 60, y: 60, nearSegments: 15, mirrors: false },
};

/** Oil, a banana, a bomb or spikes on the road, which hit karts that drive into them. */
export class OilSpill extends RoadWeapon {
  private readonly hitList: GameObject[] = [];
  private readonly releaseTimer = new Timer(RELEASE_SECONDS);
  private readonly ownerTimer = new Timer(OWNER_SAFE_SECONDS);
  private hitsUnseen = false;

  constructor(item: PowerUpData) {
    super(SETTINGS, shareSkeleton(KEY, "Images/GameObjects/bullets/", SharedAssets.getScale(KEY)), item);
    this.name = KEY;
  }

  drop(segment: RoadSegment, owner: Racer | null, x: number, item: PowerUpData): void {
    this.arm(owner, item);
    this.layOn(segment, x);
    this.hitList.length = 0;
    this.releaseTimer.activate();
    this.ownerTimer.activate();
    this.hitsUnseen = PlatformService.getRandom(100) < CHANCE_OF_UNSEEN_HITS;
    race.namedObjects.set(KEY, this);
    segment.objects.push(this);
    race.hazards.push(this);
    this.standOn(segment);
  }

  override update(): void {
    if (this.ownerTimer.update(1)) this.ownerTimer.deactivate();
    super.update();
    if (this.releaseTimer.update(1)) this.hitList.shift();
    if (this.hitsUnseen && this.segment) this.hitBehindCamera(this.segment);
  }

  /**
   * Hits a rival behind the camera. Contacts aren't tested there, so some hazards hit a rival on their segment without
   * touching it.
   */
  private hitBehindCamera(segment: RoadSegment) {
    if (segment.isVisible() || segment.near.worldZ >= TarmacDashMap.position) return;
    const rival = segment.objects.find(isRival);
    if (rival) this.hitKart(rival);
  }

  protected override onContact(other: GameObject): void {
    this.hitKart(other);
  }

  hitKart(other: GameObject): void {
    if (this.shouldRemove() || (other === this.owner && this.ownerTimer.active)) return;
    if (this.hitList.includes(other)) return;
    this.hitList.push(other);
    other.onExternalEvent(this.getEvent(), this);
    if (this.item.removeOnHit) this.leaveRoad(race.hazards);
  }

  private getEvent(): number {
    if (this.item.skid) return RACE_EVENT_SKID;
    return this.item.animation === SPIKES ? RACE_EVENT_SPIKES : RACE_EVENT_HIT;
  }
}
