import type { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { flight } from "../flight/flight.ts";
import { LaserBeam } from "../laserNode/LaserBeam.ts";
import type { SpawnerSettings } from "./bulletSpawnerSettings.ts";

/** How many steps an enemy's beam takes to reach its full length, so that a player in its way sees it coming. */
const STEPS_TO_GROW = 45;

/** The beam of a spawner. The player's beam reaches to the top of the screen, an enemy's as far as its settings say. */
export class SpawnerBeam extends Part {
  readonly beam: LaserBeam;
  private readonly isPlayerBeam: boolean;
  /** The part of its full length that the beam has reached, from 0 to 1. */
  private share = 1;

  constructor(
    private readonly owner: Entity,
    private readonly settings: SpawnerSettings,
    impact: VFXData | null,
  ) {
    super();
    const { animation, laserAnticipation, bulletDamage } = settings;
    this.isPlayerBeam = owner.parent.typeId === ObjectType.PLAYER;
    const look = { animation, texture: laserAnticipation, impact };
    const record = owner.mapInfo ?? new EntityMapInfo();
    this.beam = new LaserBeam(record, bulletDamage, this.isPlayerBeam, look);
    // Draw the beam below the object that carries the spawner.
    this.beam.drawOrder = (owner.hasParent() ? owner.parent : owner).drawOrder - 1;
    owner.addChild(this.beam);
    this.comeBack();
  }

  override comeBack(): void {
    this.beam.enterMap();
  }

  update(isOn: boolean): void {
    const { beam, owner, settings } = this;
    const { x, y } = owner.position;
    this.share = isOn ? Math.min(1, this.share + 1 / STEPS_TO_GROW) : 0;
    const length = settings.laserLenght * (this.isPlayerBeam ? 1 : this.share);
    const angle = (owner.rotation * Math.PI) / 180;
    const endY = this.isPlayerBeam ? CameraController.cameraRect.top : y - length * Math.sin(angle);
    beam.disabled = !isOn || (this.isPlayerBeam && flight.isLaserOn);
    beam.aim(x, y, x + length * Math.cos(angle), endY);
  }

  remove(): void {
    this.beam.setRemove(true);
  }
}
