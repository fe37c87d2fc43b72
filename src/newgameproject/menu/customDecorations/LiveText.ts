import { DecorationText } from "../../../gamemanager/decorations/DecorationText.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GuiEvent } from "../../ids/GuiEvent.ts";

/** Steps between two readings of the value. Players read no faster, and each new text takes memory. */
const PERIOD = 10;

/** A text in a menu that follows a value of the game. */
export class LiveText extends DecorationText {
  /** `read` returns null while there is nothing to say. The old text then stays. */
  constructor(
    record: EntityMapInfo,
    private readonly read: () => string | null,
  ) {
    super(record);
    this.delayedUpdatePeriod = PERIOD;
  }

  override initializeEntity(): void {
    super.initializeEntity();
    this.refresh();
  }

  protected refresh(): void {
    const text = this.read();
    if (text !== null) this.setText(text);
  }

  override delayedUpdate(): void {
    this.refresh();
  }

  override onMapEvent(event: number): void {
    if (event === GuiEvent.REFRESH || event === GuiEvent.PLAYER_CHANGED) this.refresh();
  }
}
