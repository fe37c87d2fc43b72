import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";

/** A wave counts its members: each passes on to it that it has come, and once, that it is gone. */
export function tellWave(member: GameObject, code: number): void {
  if (code !== ExternalEvent.RELEASED && code !== ExternalEvent.GONE) return;
  member.wave?.onExternalEvent(code, member);
  if (code === ExternalEvent.GONE) member.wave = null;
}
