// Views with maps import this file: whatever a map may hold enters itself when its own file is loaded.
import "../gamemanager/map/mapKinds.ts";
import "./enemies/EnemyCustomAnim.ts";
import "./levels/mapRules.ts";
import "./mapobjects/DecorationTruck.ts";
import "./mapobjects/DirectionPointer.ts";
import "./mapobjects/EmptyObject.ts";
import "./mapobjects/EnemyDamagingObject.ts";
import "./mapobjects/RewardBasket.ts";
import "./mapobjects/SimpleObject.ts";
import "./mapobjects/Switch_v2.ts";
import "./player/playerKind.ts";
import "./sound/MusicNode.ts";
import "./sound/SoundNode.ts";
import "./spawners/BulletSpawner.ts";
import "./waves/linkWaves.ts";
import "./mapobjects/GoldRewardsForSurvival.ts";
