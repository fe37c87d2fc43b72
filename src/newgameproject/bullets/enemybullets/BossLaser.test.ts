/*
 * Checks that two boss beams warn before they hurt. The player stands 60 units from the beam's
 * start, and must be unhurt after 45 steps but hit exactly once, for 1, after 90. Each beam is
 * fired twice, so state left over from the first shot would show in the second.
 */
import { expect, test } from "vitest";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { BulletData } from "../BulletData.ts";
import { join, openRange, setPlayer, step, Target } from "../shotFixture.ts";
import { scorpioBossLasers, wallMachineBossLasers } from "./BossLaser.ts";

test.each([scorpioBossLasers, wallMachineBossLasers])(
  "a player in the way of a boss's beam has time to leave",
  (kind) => {
    deallocateStatics();
    PlatformService.replaceRandom(() => 0.5);
    const map = openRange();
    const player = join(map, new Target(1400, 360, "playerLayer"));
    setPlayer(player);
    kind.fillPool();
    const data = new BulletData();
    Object.assign(data, { positionX: 1340, positionY: 360, velocityX: 1 });
    // The second shot reuses the first one, which was removed at its full length.
    for (const _ of [1, 2]) {
      const beam = kind.generateBullet(data);
      step(map, 45);
      expect(player.hits).toEqual([]);
      step(map, 45);
      expect(player.hits).toEqual([1]);
      // Empties the record, or the next round's check for no hits would fail.
      player.hits.length = 0;
      beam?.killBullet();
      step(map);
      player.hits.length = 0;
    }
  },
);
