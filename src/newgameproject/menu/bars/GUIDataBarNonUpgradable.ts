/*
 * Fills a bar with the player's current value as a share of its maximum, and writes that value as
 * text when the menus announce a change. updateFill reads both numbers and stores the value and
 * the share. onMapEvent and paintFillings only use what was stored, so the text is as fresh as the
 * last updateFill.
 */
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { GuiEvent } from "../../ids/GuiEvent.ts";
import { type GuiValue, getGuiValue } from "../guiValues.ts";
import { GUIDataBarAbstract, UNLIMITED, UNLIMITED_SIGN } from "./GUIDataBarAbstract.ts";

/** Shows a value of the player, such as energy, experience or the volume. */
export class GUIDataBarNonUpgradable extends GUIDataBarAbstract {
  private readonly value: GuiValue;
  /** True for blocks of energy, which are full or empty, and never fill gradually. */
  private readonly jumps: boolean;
  private share = 0;

  constructor(record: EntityMapInfo) {
    super(record);
    this.value = getGuiValue(this.dataText, this);
    this.jumps = this.dataText.includes("stamina");
  }

  protected override updateFill(): void {
    this.currentValue = this.value.now();
    const most = this.value.most();
    // Without a maximum there is nothing to divide by, so the bar keeps its last share.
    if (most === 0) return;
    // A value of 30 out of 40 aims at 0.75; an unlimited one fills the bar.
    const target = this.currentValue === UNLIMITED ? 1 : this.currentValue / most;
    this.share = this.jumps ? target : this.ease(this.share, target);
  }

  override onMapEvent(event: number): void {
    if (event !== GuiEvent.REFRESH && event !== GuiEvent.PLAYER_CHANGED) return;
    const { currentValue } = this;
    this.linkedText?.setText(currentValue === UNLIMITED ? UNLIMITED_SIGN : String(currentValue));
  }

  protected override paintFillings(batch: Batch, camera: Point): void {
    this.paintFilling(batch, camera, this.images[2], this.share);
  }
}
