import { DecorationText } from "../../../gamemanager/decorations/DecorationText.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GuiEvent } from "../../ids/GuiEvent.ts";

/** Steps from one look at the value to the next: nobody reads faster, and each text is a new one. */
const PERIOD = 10;

/** Words of a menu that say how things stand now. */
export class LiveText extends DecorationText {
  /** Answers with null while there is nothing to say: the old words stay. */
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
