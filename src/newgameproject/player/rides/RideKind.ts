import type { FigureScales } from "../../assets/figureScales.ts";
import type { Bullet } from "../../bullets/Bullet.ts";
import type { BulletKind } from "../../bullets/BulletKind.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import type { RideMotion } from "./RideMotion.ts";
import type { RideSettings } from "./rideSettings.ts";

/** What its figure calls what it does. */
export interface RideMoves {
  readonly stand: string;
  readonly forward?: string;
  readonly backward?: string;
  readonly shoot?: string;
  readonly hurt: string;
  readonly empty: string;
  readonly enter: string;
  readonly leave: string;
  readonly flip: string;
  readonly destroyed: string;
}

/** What tells a ride from others of its class. */
export interface RideKind {
  readonly typeId: number;
  readonly figure: string;
  readonly scale: keyof FigureScales;
  readonly moves: RideMoves;
  readonly LandMotion: new (ride: PlayerRide, settings: RideSettings) => RideMotion;
  /** The event in which it turns round. */
  readonly flipEvent: number;
  readonly gunBoneName: string;
  readonly mainGun: {
    readonly bone: string;
    readonly shots: BulletKind<Bullet>;
    /** What it fires on land, if that differs. Such shots move at a speed of their own. */
    readonly landShots?: BulletKind<Bullet>;
    readonly sound: number;
    /** In the colour of the player's side, where the army fires the same. */
    readonly animation?: string;
    /** How many times as fast as the army's: the screen climbs as quickly as those. */
    readonly pace?: number;
    /** Degrees between shots that leave together. */
    readonly spreadAngles?: readonly number[];
  };
  /** Who is still in it at the end falls with it. */
  readonly takesRiderAlong: boolean;
}
