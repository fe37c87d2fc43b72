import type { FigureScales } from "../../assets/figureScales.ts";
import type { Bullet } from "../../bullets/Bullet.ts";
import type { BulletKind } from "../../bullets/BulletKind.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import type { RideMotion } from "./RideMotion.ts";
import type { RideSettings } from "./rideSettings.ts";

/** The names of the animations for each move. */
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

/** The traits that differ between rides of one class. */
export interface RideKind {
  readonly typeId: number;
  readonly figure: string;
  readonly scale: keyof FigureScales;
  readonly moves: RideMoves;
  readonly LandMotion: new (ride: PlayerRide, settings: RideSettings) => RideMotion;
  /** The number of the event in which the ride turns round. */
  readonly flipEvent: number;
  readonly gunBoneName: string;
  readonly mainGun: {
    readonly bone: string;
    readonly shots: BulletKind<Bullet>;
    /** Its shots on land, if they differ. Such shots have their own speed. */
    readonly landShots?: BulletKind<Bullet>;
    readonly sound: number;
    /** The animation of its shots in the player's colour, for kinds of shots that the army fires, too. */
    readonly animation?: string;
    /** How many times faster than the army's its shots fly. The army's are only as fast as the climbing screen. */
    readonly pace?: number;
    /** Degrees of shots that are fired together, relative to the aim. */
    readonly spreadAngles?: readonly number[];
  };
  /** True if a driver who is still inside at the end falls with the ride. */
  readonly takesRiderAlong: boolean;
}
