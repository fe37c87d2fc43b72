import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";

/** News for everything on a menu's map. */
export const GuiEvent = {
  REFRESH: 8000,
  PLAYER_CHANGED: 8001,
  /** Keys that sell go until they hear of something new. */
  HIDE_OFFERS: 8002,
  SHOW_PAD_MAPPING: 8003,
  SHOW_KEYBOARD_MAPPING: 8004,
  REFRESH_OFFERS: 8006,
} as const;

export function broadcastGuiEvent(event: number): void {
  PolygonMap.currentMap?.broadcastEvent(event);
}
