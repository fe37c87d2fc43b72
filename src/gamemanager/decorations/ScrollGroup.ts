import { Entity } from "../entity/Entity.ts";
import type { EdgeOffsets } from "../entity/EntityMapInfo.ts";
import type { Rect } from "../geometry/Rect.ts";
import { registerMapPart } from "../map/mapParts.ts";
import type { PolygonMap } from "../map/PolygonMap.ts";
import type { Decoration } from "./Decoration.ts";

type Member = Decoration & { inScrollGroup: boolean };

/**
 * The pieces of one surface, whose textures scroll together. If each piece scrolled only while it was drawn, it would
 * soon be out of step with its neighbours.
 */
export class ScrollGroup extends Entity {
  /** The groups of the map that is now loading, by the bounds and place of the whole surface. */
  static readonly groups = new Map<string, ScrollGroup>();

  private readonly members: Member[] = [];

  static join(member: Member, surface: EdgeOffsets): void {
    const { x, y } = member.position;
    const key = [...surface, x, y].join();
    const group = ScrollGroup.groups.get(key) ?? new ScrollGroup();
    ScrollGroup.groups.set(key, group);
    group.members.push(member);
    member.inScrollGroup = true;
  }

  /** Hands the groups to the map, which then moves them. Call this once the map has loaded. */
  static createScrollGroups(map: PolygonMap): void {
    for (const group of ScrollGroup.groups.values()) map.entities.add(group);
    ScrollGroup.groups.clear();
  }

  override shouldUpdateObject(rect: Rect): boolean {
    for (const member of this.members) if (member.shouldUpdateObject(rect)) return true;
    return false;
  }

  override areObjectBoundsInsideRect(): boolean {
    return false;
  }

  override update(): void {
    for (const member of this.members) member.updateInsideEmptyObject();
  }

  override paint(): void {}
}

registerMapPart({
  place: "decorations",
  begin: () => ScrollGroup.groups.clear(),
  initialize: ScrollGroup.createScrollGroups,
});
