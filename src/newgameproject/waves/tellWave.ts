import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";

/** Tells a member's wave that the member has come, or that it is gone. The wave counts its members by this. */
export function tellWave(member: GameObject, code: number): void {
  if (code !== ExternalEvent.RELEASED && code !== ExternalEvent.GONE) return;
  member.wave?.onExternalEvent(code, member);
  if (code === ExternalEvent.GONE) member.wave = null;
}
