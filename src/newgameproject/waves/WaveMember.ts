import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";
import { Party, PartyPool } from "./Party.ts";
import { waveMemberSettings } from "./waveSettings.ts";

/** An object that waits for its wave. */
export class WaveMember {
  readonly order: number;
  readonly spawnLocations: readonly string[];
  readonly comesByParachute: boolean;
  private party: Party;
  private readonly pool: PartyPool;

  constructor(map: PolygonMap, object: GameObject) {
    const settings = waveMemberSettings.read(object.name, object.mapInfo?.attributes ?? null);
    this.order = settings.order_in_wave;
    this.spawnLocations = settings.spawnlocations.map((name) => name.toLowerCase());
    this.comesByParachute = settings.spawnWithParachute;
    this.party = new Party(map, object);
    this.pool = new PartyPool(this.party, [this.party]);
    if (!this.isSwitch) this.party.hold();
  }

  get object(): GameObject {
    return this.party.object;
  }

  /** True for a switch, which is on the map from the start. */
  get isSwitch(): boolean {
    return this.object.typeId === FlightObjectType.SWITCH;
  }

  placeAt(x: number, y: number): void {
    this.party.placeAt(x, y);
  }

  enterMap(): void {
    this.party.enterMap();
  }

  initialize(): void {
    this.party.initialize();
  }

  /** Remembers the member as it is now, because its wave will have more than one turn. */
  remember(): void {
    if (!this.isSwitch) this.party.remember();
  }

  /** Replaces the member by a fresh one for another turn of its wave. */
  renew(): void {
    if (!this.isSwitch) this.party = this.pool.take() ?? this.party;
  }
}
