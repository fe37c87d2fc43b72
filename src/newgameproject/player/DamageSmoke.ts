import type { VFX } from "../../gamemanager/animation/VFX.ts";
import { FireVFX } from "../effects/FireVFX.ts";
import type { PlayerBody } from "./PlayerBody.ts";
import type { PlayerLook } from "./PlayerLook.ts";

/** A plane begins to smoke and to burn at these parts of its hit points. */
const SMOKES = 0.6;
const BURNS = 0.3;
const NONE = 0;

/** Shows how badly a plane is damaged: it smokes after hard hits, and burns in the end. */
export class DamageSmoke {
  private burningEffect: VFX | null = null;
  private shown: number = NONE;

  constructor(
    private readonly player: PlayerBody,
    private readonly look: PlayerLook,
  ) {}

  update(): void {
    const wanted = this.choose();
    if (wanted === this.shown) return;
    this.stop();
    const bone = this.player.gameSkeleton?.skeleton.findBone("fireBone");
    if (wanted === NONE || !bone) return;
    this.burningEffect = FireVFX.createFireVFX(wanted, bone, { caller: this.player, loopCount: -1 });
    if (this.burningEffect) this.shown = wanted;
  }

  private choose(): number {
    const { hp, maxHp } = this.player;
    if (this.player.isDying() || !this.look.visibleFlag) return NONE;
    if (hp <= BURNS * maxHp) return FireVFX.FIRE_SMOKE_BIG;
    return hp <= SMOKES * maxHp ? FireVFX.FIRE_SMOKE_SMALL : NONE;
  }

  stop(): void {
    this.burningEffect?.setRemove(true);
    this.burningEffect = null;
    this.shown = NONE;
  }
}
