import type { Entity } from "../../gamemanager/entity/Entity.ts";

/** By which his health bar, and whoever else speaks of him, shows a boss. */
export const getBossIcon = ({ mapInfo }: Entity): string => mapInfo?.attributes.get("bossIcon") ?? "bossIcon";
