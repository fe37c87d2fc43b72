import type { Entity } from "../../entity/Entity.ts";
import type { KeyFrame } from "./CinematicTimeLine.ts";
import { EventTimeLine } from "./EventTimeLine.ts";

export interface ActionKey extends KeyFrame {
  readonly actionName: string;
  /** The first parameter repeats the name. */
  readonly actionParameters: readonly string[];
}

/** Tells an actor what to do. */
export class CinematicActionTimeLine extends EventTimeLine<ActionKey> {
  protected override applyToEntity(actor: Entity, { actionName, actionParameters }: ActionKey): void {
    actor.onCinematicScriptAction(actionName, actionParameters);
  }
}
