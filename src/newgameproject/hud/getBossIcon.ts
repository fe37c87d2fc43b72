import type { Entity } from "../../gamemanager/entity/Entity.ts";

/** Returns the name of the icon that stands for a boss, for example on his health bar. */
export const getBossIcon = ({ mapInfo }: Entity): string => mapInfo?.attributes.get("bossIcon") ?? "bossIcon";
