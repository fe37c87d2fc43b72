/*
 * Derives, at compile time only, the union of words that a map may send as orders to its things.
 * Kind gathers the classes, WordsOf takes the keys of each class's static `orders` table, and
 * Order joins them with the keys of `commonOrders`. The words therefore come straight from the
 * tables: a key added to or renamed in a listed class changes Order without an edit here. As every
 * import is an `import type`, none of these game classes is loaded when a map is built.
 */
import type { CameraAutoScroll } from "../../../src/gamemanager/camera/CameraAutoScroll.ts";
import type { CameraObject } from "../../../src/gamemanager/camera/CameraObject.ts";
import type { Cinematic } from "../../../src/gamemanager/cinematic/Cinematic.ts";
import type { DecorationAnimation } from "../../../src/gamemanager/decorations/DecorationAnimation.ts";
import type { DecorationPolygonMoving } from "../../../src/gamemanager/decorations/DecorationPolygonMoving.ts";
import type { commonOrders } from "../../../src/gamemanager/entity/events.ts";
import type { GlobalObject } from "../../../src/gamemanager/entity/GlobalObject.ts";
import type { SlowMoDrawOrder } from "../../../src/gamemanager/entity/SlowMoDrawOrder.ts";
import type { HelpText } from "../../../src/gamemanager/gui/HelpText.ts";
import type { SafePoint } from "../../../src/gamemanager/spawnpoints/SafePoint.ts";
import type { AdditiveObjectManager } from "../../../src/newgameproject/effects/AdditiveObjectManager.ts";
import type { CustomVFX } from "../../../src/newgameproject/effects/CustomVFX.ts";
import type { EnemyCustomAnim } from "../../../src/newgameproject/enemies/EnemyCustomAnim.ts";
import type { SniperMarker } from "../../../src/newgameproject/enemies/SniperMarker.ts";
import type { SniperMarkerCreator } from "../../../src/newgameproject/enemies/SniperMarkerCreator.ts";
import type { FormationAttack } from "../../../src/newgameproject/formations/FormationAttack.ts";
import type { SmallHealthBar } from "../../../src/newgameproject/hud/SmallHealthBar.ts";
import type { BombSite } from "../../../src/newgameproject/mapobjects/BombSite.ts";
import type { DirectionPointer } from "../../../src/newgameproject/mapobjects/DirectionPointer.ts";
import type { EmptyObject } from "../../../src/newgameproject/mapobjects/EmptyObject.ts";
import type { EnemyDamagingObject } from "../../../src/newgameproject/mapobjects/EnemyDamagingObject.ts";
import type { ExplosiveObject } from "../../../src/newgameproject/mapobjects/ExplosiveObject.ts";
import type { SimpleObject } from "../../../src/newgameproject/mapobjects/SimpleObject.ts";
import type { Switch_v2 } from "../../../src/newgameproject/mapobjects/Switch_v2.ts";
import type { TruceCall } from "../../../src/newgameproject/mapobjects/TruceCall.ts";
import type { PlayerAircraft } from "../../../src/newgameproject/player/rides/PlayerAircraft.ts";
import type { MusicNode } from "../../../src/newgameproject/sound/flight/MusicNode.ts";
import type { SoundNode } from "../../../src/newgameproject/sound/flight/SoundNode.ts";
import type { BulletSpawner } from "../../../src/newgameproject/spawners/BulletSpawner.ts";
import type { ObjectSpawner } from "../../../src/newgameproject/spawners/ObjectSpawner.ts";
import type { TutorialMessage } from "../../../src/newgameproject/tutorial/TutorialMessage.ts";
import type { TutorialPanel } from "../../../src/newgameproject/tutorial/TutorialPanel.ts";
import type { Wave } from "../../../src/newgameproject/waves/Wave.ts";
import type { WaveManager } from "../../../src/newgameproject/waves/WaveManager.ts";
import type { WaveManagerSpawnPoint } from "../../../src/newgameproject/waves/WaveManagerSpawnPoint.ts";

/**
 * `typeof` names the class itself rather than its instances, because WordsOf looks for `orders` on
 * the static side. A class that isn't in this union adds nothing to Order, so a word that only its
 * table has is rejected until the class is listed here.
 */
type Kind =
  | typeof AdditiveObjectManager
  | typeof BombSite
  | typeof BulletSpawner
  | typeof CameraAutoScroll
  | typeof CameraObject
  | typeof Cinematic
  | typeof CustomVFX
  | typeof DecorationAnimation
  | typeof DecorationPolygonMoving
  | typeof DirectionPointer
  | typeof EmptyObject
  | typeof EnemyCustomAnim
  | typeof EnemyDamagingObject
  | typeof ExplosiveObject
  | typeof FormationAttack
  | typeof GlobalObject
  | typeof HelpText
  | typeof MusicNode
  | typeof ObjectSpawner
  | typeof PlayerAircraft
  | typeof SafePoint
  | typeof SimpleObject
  | typeof SlowMoDrawOrder
  | typeof SmallHealthBar
  | typeof SniperMarker
  | typeof SniperMarkerCreator
  | typeof SoundNode
  | typeof Switch_v2
  | typeof TruceCall
  | typeof TutorialMessage
  | typeof TutorialPanel
  | typeof Wave
  | typeof WaveManager
  | typeof WaveManagerSpawnPoint;

/**
 * K stands bare before `extends`, so the condition runs for each member of Kind separately and the
 * results are joined. With tables { a, b } and { b, c } that gives "a" | "b" | "c"; `keyof` on the
 * union of both tables would leave just "b". A class without a readable static `orders` yields
 * `never`, which vanishes from the union. The tables must keep their literal keys: one typed as
 * Record<string, ...> would widen the whole of Order to plain string.
 */
type WordsOf<K> = K extends { readonly orders: infer Table } ? keyof Table : never;

/** All orders that things of a map can get. The build fails if a thing doesn't know its order. */
export type Order = keyof typeof commonOrders | Exclude<WordsOf<Kind>, "showWarning">;
