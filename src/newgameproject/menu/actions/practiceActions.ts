/*
 * Registers one action, which goes through both bullet lists and then the entities of the current
 * map, and treats each entity by its class.
 */
import { VFX } from "../../../gamemanager/animation/VFX.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { CustomBulletManager } from "../../bullets/CustomBulletManager.ts";
import { Enemy } from "../../enemies/Enemy.ts";
import { FormationAttack } from "../../formations/FormationAttack.ts";
import { WaveManager } from "../../waves/WaveManager.ts";
import { registerAction } from "./ButtonAction.ts";

/** Clears a practice range: removes all enemies, shots and effects, and stops further waves. */
registerAction("pausePlayerTutsSwitch", () => () => {
  const { customBullets, playerCustomBullets } = CustomBulletManager;
  // Loops over a fresh array, so that the loop doesn't depend on changes to the two lists.
  for (const shot of [...customBullets, ...playerCustomBullets]) shot.setRemove(true);
  for (const entity of PolygonMap.currentMap?.entities ?? []) {
    // A wave manager is put to rest and not marked for removal like the others.
    if (entity instanceof WaveManager) entity.rest();
    else if (entity instanceof Enemy || entity instanceof FormationAttack || entity instanceof VFX)
      entity.setRemove(true);
  }
});
