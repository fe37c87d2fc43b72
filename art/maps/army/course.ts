import { TILE } from "../../flight/lands/Land.ts";
import { clouds } from "../clouds.ts";
import { countLandsAgain, endlessJourney, journey, type LandName } from "../journey.ts";
import {
  type Attack,
  autoScroll,
  type Beat,
  type Box,
  bubbles,
  cameraNode,
  group,
  markers,
  type Place,
  player,
  playerGun,
  relay,
  siege,
  soundNode,
  type Things,
  tell,
  trigger,
} from "../mapWorkshop.ts";
import { shotSounds } from "../shotSounds.ts";

const SCREEN = { width: 1280, height: 720 };
/** How many units the land moves past the plane in a step. The game gives the plane the same speed. */
const PACE = 2;
/** How far from the lower edge of the map the plane begins. */
const RUNWAY = 200;
const STEPS_PER_SECOND = 60;
const BELOW_THE_PLANES = -9;
/** How far above the upper edge of the screen members of waves appear. */
const ABOVE = 80;
/** How far ahead of the plane's start a thing lies that comes into view as the flight begins. */
const HORIZON = SCREEN.height - RUNWAY + 60;
/** The plane can fly this far without a turn before it is shot at. It takes six seconds. */
const PEACE = 720;
/** Where bubbles rise on each tile of the sea. */
const SPRINGS = [
  [600, 560],
  [820, 300],
  [470, 760],
] as const;

interface WaveRules {
  readonly hpGrowth?: number;
  readonly stragglers?: number;
  /** The areas whose side missions have these waves. All other missions leave them out. */
  readonly areas?: readonly number[];
  /** The modes whose flights have these waves. All other modes leave them out. */
  readonly modes?: readonly number[];
}

/**
 * A flight over these lands, up to the last screen, where everything stops. The screen scrolls by itself, and the plane
 * is free to move on it. One second is 120 units of the way.
 */
export const course = (...lands: readonly LandName[]) => layOut(lands, journey(...lands), 0);

/** A flight like that of `course`, but without an end: the last lands repeat for as long as the plane flies. */
export const endlessCourse = (...lands: readonly LandName[]) =>
  layOut(lands, endlessJourney(...lands), countLandsAgain(lands));

function layOut(lands: readonly LandName[], land: ReturnType<typeof journey>, landsAgain: number) {
  const { width } = SCREEN;
  const { height } = land;
  const start = height - RUNWAY;
  // Out at sea, the plane has floats, and everything that moves leaves bubbles.
  const isAtSea = lands.every((name) => name === "sea");
  const plane = player([width / 2, start, 10], { playerType: isAtSea ? "swim" : "air" });
  const middle: Place = [width / 2, height - SCREEN.height / 2];
  /** Puts things this far up the way from where the plane begins. */
  const at = (distance: number, ...things: Things) => group([0, start - distance], ...things);
  const surf = lands.flatMap((name, index) => {
    if (name !== "sea" || name === lands[index - 1]) return [];
    const end = lands.findIndex((other, place) => place > index && other !== name);
    const length = ((end === -1 ? lands.length : end) - index) * TILE.height;
    const begins: Place = [width / 2, height - index * TILE.height];
    return soundNode(begins, [-width / 2, -length, width / 2, 0], ["audio/flight/land/surf"]);
  });
  /** Writes a flight like a piece of music: each beat is a pause in seconds and the things that come after it. */
  const score = (...beats: readonly Beat[]) => {
    let seconds = 0;
    return beats.map(([pause, ...things]) => {
      seconds += pause;
      return at(HORIZON + seconds * PACE * STEPS_PER_SECOND, ...things);
    });
  };
  const place: Place = [0, height - SCREEN.height - ABOVE];
  // An area around the plane at its start, so that the waves begin at once.
  const box = [400, 400, width - 400, 700] as const;
  /**
   * Waves that follow each other, wherever the plane is by then. A player who survives them all wins the flight. If
   * there are waves in `forever`, these follow instead and repeat without an end; `hpGrowth` says how much tougher they
   * get each time.
   */
  const waves = (
    once: readonly Attack[],
    forever: readonly Attack[] = [],
    { hpGrowth = 0, stragglers = 0, areas = [], modes = [] }: WaveRules = {},
  ): Things => {
    const encore = { waves: forever, isLoop: true, hpGrowth, stragglers, modes };
    if (once.length === 0) return siege(place, { box, ...encore });
    if (forever.length > 0) return siege(place, { box, modes, waves: once, stragglers, next: encore });
    const won = relay([width / 2, start], [tell(plane, "levelClear", 1)]);
    return [won, siege(place, { box, areas, waves: once, stragglers, ending: [won] })];
  };
  /** Things that come once, beside the waves, and only in these modes. */
  const aside = (modes: readonly number[], attack: Attack): Things =>
    siege(place, { box, modes, waves: [attack], isUncounted: true });
  /**
   * Helpers of the mission's boss. They come again and again, but only in side missions of these steps of difficulty.
   */
  const helpers = (steps: readonly number[], attack: Attack): Things =>
    siege(place, { box, steps, waves: [attack], isLoop: true, isUncounted: true });
  // A reticle closes in on a plane that stays in one place, so that the player has to steer.
  const whole: Box = [-width / 2, PEACE - start, width / 2, 0];
  const marksman = markers([0, 0, 11], {
    box: whole,
    onlyAtRest: true,
    // This is just longer than a plane is safe after a hit.
    timeInterval: [3.4],
    range: 8,
    rangeY: 8,
  });
  const watch = trigger([0, 0], whole, [tell(marksman, "activate", 1)], { deactivationType: "never" });
  const springs = lands.map((_, tile) =>
    SPRINGS.map(([x, y]) => bubbles([x, height - (tile + 1) * TILE.height + y, BELOW_THE_PLANES])),
  );
  const frame: Things = [
    cameraNode([width / 2, height / 2], [-width / 2, -height / 2, width / 2, height / 2], {
      view: [0, middle[1] - height / 2],
      ignoreLimits: true,
      isTrapPlayerX: true,
      isTrapPlayerY: true,
      offsetY: 0.5,
      lerp: 1,
    }),
    autoScroll(middle, { velocityX: 0, velocityY: -PACE, isActive: true }),
    land.things,
    isAtSea ? springs : [],
    clouds(lands, { bottom: height }),
    surf,
    group([width / 2, start - PEACE], marksman, watch),
    plane,
    playerGun([width / 2, start, 9], {
      parent: plane,
      animation: "playerBullet11",
      spawnInterval: 0.12,
      bulletSpeedRange: 22,
      bulletDamage: 10,
      soundPath: shotSounds.pea,
      offsetXNoOfBullets: 2,
      offsetXGap: 16,
    }),
  ];
  // The shop's prices are balanced for this pay: 1.7 coins for a hundred points of experience.
  const rules = { levelType: isAtSea ? "water" : "air", cashMultiplier: 0.017, lands, landsAgain } as const;
  return { map: { width, height, ...rules }, frame, plane, at, score, waves, aside, helpers } as const;
}
