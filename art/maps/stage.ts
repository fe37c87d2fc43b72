import type { journey } from "./journey.ts";
import { cameraNode, map, player, type Thing, type Things, tell, trigger } from "./mapWorkshop.ts";

interface Play {
  readonly things: Things;
  /** Things that begin at once, because the map tells them to "activate". */
  readonly begin?: readonly Thing[];
  readonly isUnderWater?: boolean;
}

/** A map that shows how things look and behave. The plane flies up to the end of the land and waits there. */
export const stage = (
  path: string,
  land: ReturnType<typeof journey>,
  { things, begin = [], isUnderWater = false }: Play,
) =>
  map(path, {
    width: 1280,
    height: land.height,
    levelType: isUnderWater ? "water" : "air",
    things: [
      cameraNode([640, land.height / 2], [-640, -land.height / 2, 640, land.height / 2], {
        view: [0, land.height / 2 - 360],
        ignoreLimits: true,
        isTrapPlayerX: true,
        isTrapPlayerY: true,
        lerp: 1,
      }),
      land.things,
      things,
      begin.length > 0 ? start(begin, land.height) : [],
      player([640, land.height - 160, 10], { playerType: isUnderWater ? "swim" : "air" }),
    ],
  });

const start = (things: readonly Thing[], bottom: number): Things => [
  trigger(
    [640, bottom],
    [-640, -400, 640, 0],
    things.map((thing) => tell(thing, "activate", 1)),
    { activationType: "automatic", deactivationType: "never", applyGravity: false },
  ),
];
