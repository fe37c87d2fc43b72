import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";

/** Events that every entity on a menu's map receives. */
export const GuiEvent = {
  REFRESH: 8000,
  PLAYER_CHANGED: 8001,
  /** Buttons that sell things hide until the next event about offers. */
  HIDE_OFFERS: 8002,
  SHOW_PAD_MAPPING: 8003,
  SHOW_KEYBOARD_MAPPING: 8004,
  REFRESH_OFFERS: 8006,
} as const;

export function broadcastGuiEvent(event: number): void {
  PolygonMap.currentMap?.broadcastEvent(event);
}
