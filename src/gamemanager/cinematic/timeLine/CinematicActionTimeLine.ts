import type { Entity } from "../../entity/Entity.ts";
import type { KeyFrame } from "./CinematicTimeLine.ts";
import { EventTimeLine } from "./EventTimeLine.ts";

export interface ActionKey extends KeyFrame {
  /** The name of the action stands before its parameters. */
  readonly fields: readonly string[];
}

/** Tells an actor what to do. */
export class CinematicActionTimeLine extends EventTimeLine<ActionKey> {
  protected override act(actor: Entity, { fields }: ActionKey): void {
    actor.onCinematicScriptAction((fields[0] ?? "").trim(), fields);
  }
}
