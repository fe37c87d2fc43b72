import { captainClaw } from "../army/captainClaw.ts";
import { course } from "../army/course.ts";
import { grandfatherTick } from "../army/grandfatherTick.ts";
import { flyingClank, hatched } from "../army/motherClank.ts";
import type { LandName } from "../journey.ts";
import { type Beat, map } from "../mapWorkshop.ts";
import * as attacks from "./attacks.ts";

type Attack = readonly Beat[];

const FROM_SEA_TO_SNOW: readonly LandName[] = (["sea", "farm", "canyon", "snow"] as const).flatMap((land) => [
  land,
  land,
  land,
]);

/** Waves that come until they are outlasted. */
function survival(path: string, lands: readonly LandName[], ...own: readonly Attack[]) {
  const { map: size, frame, waves } = course(...lands);
  return map(path, { ...size, things: [frame, waves(false, ...own)] });
}

/** Bosses, one after the other; the last one is the hen. */
function bossFlight(path: string, lands: readonly LandName[], own: readonly Attack[]) {
  const { map: size, frame, waves } = course(...lands);
  return map(path, { ...size, things: [frame, hatched, waves(false, ...own)] });
}

const { swarm, kiteDance, balloonFences, spinningTops, payday, teaParty, mouseRace } = attacks;
const { ghostTrains, battery, tanks, alarmClocks, snipers, grandParade } = attacks;

const hunt = [
  swarm,
  kiteDance,
  teaParty,
  payday,
  battery,
  ghostTrains,
  alarmClocks,
  payday,
  tanks,
  snipers,
  grandParade,
];
const rescue = [swarm, spinningTops, balloonFences, payday, battery, mouseRace, teaParty, snipers, tanks];

/** Browsers that don't tell how much memory there is get the "1GB" maps. */
export const modes = [
  survival("maps/survival/mercenary/mercenary", FROM_SEA_TO_SNOW, ...hunt),
  survival("maps/survival/mercenary_1GB/mercenary", FROM_SEA_TO_SNOW, ...hunt),
  survival("maps/survival/saviour/saviour", FROM_SEA_TO_SNOW, ...rescue),
  survival("maps/survival/saviour_1GB/saviour", FROM_SEA_TO_SNOW, ...rescue),
  survival("maps/survival/timeTrial/timeTrial", FROM_SEA_TO_SNOW, swarm, mouseRace, kiteDance, balloonFences),
  bossFlight("maps/survival/bossRush/bossRush", FROM_SEA_TO_SNOW, [
    [[1, captainClaw(2200)]],
    payday,
    [[1, grandfatherTick(2600)]],
    payday,
    [[1, flyingClank(3000)]],
  ]),
].flat();

/** Side missions are flown over one of these, by beginners and by those who have come further. Their waves never end. */
const SKINS = {
  "1-1_skin": ["sea", "farm"],
  "3-1_skin": ["farm", "canyon"],
  "4-1_skin": ["canyon", "snow"],
  "4-2_skin": ["snow", "sea"],
  "5-1_skin": ["sea", "farm"],
} as const;

const BASIC = [
  [swarm, kiteDance, spinningTops, payday, balloonFences, teaParty],
  [kiteDance, battery, swarm, payday, ghostTrains, balloonFences],
  [spinningTops, battery, kiteDance, payday, mouseRace, teaParty],
  [balloonFences, swarm, teaParty, payday, kiteDance, ghostTrains],
  [swarm, mouseRace, spinningTops, payday, kiteDance, alarmClocks],
] as const;
const CYBORG = [
  [teaParty, mouseRace, ghostTrains, payday, alarmClocks, grandParade],
  [battery, snipers, tanks, payday, mouseRace, grandParade],
  [tanks, alarmClocks, snipers, payday, ghostTrains, grandParade],
  [mouseRace, teaParty, alarmClocks, payday, snipers, grandParade],
  [alarmClocks, snipers, ghostTrains, payday, tanks, grandParade],
] as const;

const sideMission = (
  path: string,
  [first, second]: readonly [LandName, LandName],
  own: readonly Attack[],
) => {
  const lands = [first, first, first, first, second, second, second, second] as const;
  const { map: size, frame, waves } = course(...lands);
  return map(path, { ...size, things: [frame, waves(true, ...own)] });
};

export const sideMissions = Object.entries(SKINS).flatMap(([name, lands], index) => [
  ...sideMission(`maps/survival/${name}/${name}_basic`, lands, BASIC[index] ?? []),
  ...sideMission(`maps/survival/${name}/${name}_cyborg`, lands, [
    ...(CYBORG[index] ?? []),
    ...attacks.veterans.slice(index, index + 1),
  ]),
]);

export const bossAreas = bossFlight(
  "maps/survival/bossAreas/bossAreas",
  ["snow", "snow", "sea", "sea"],
  [[[1, flyingClank(2400)]]],
);
