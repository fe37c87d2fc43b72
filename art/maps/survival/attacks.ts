import type { RideName } from "../../../src/newgameproject/player/rides/rideNames.ts";
import {
  alarm,
  beetle,
  crab,
  cuckoo,
  drum,
  jack,
  kettle,
  kite,
  mouse,
  piggy,
  type Toy,
  top,
  whirl,
  worm,
} from "../army/army.ts";
import {
  bothSides,
  column,
  fence,
  jaws,
  MIDDLE,
  row,
  shifted,
  stairs,
  swoop,
  wedge,
} from "../army/formations.ts";
import { stolenRide } from "../army/stolenRides.ts";
import { bombers, giants, hunters, marksmen, wizards } from "../army/veterans.ts";
import { type Attack, type Beat, relay, type Thing, type Things, tell, truceCall } from "../mapWorkshop.ts";

// Waves of ten to fifteen seconds each. The flights of all modes are made of them. The easier ones come first.

/** The same attack by toys that are wound up further: with twice the turns, they fire twice as often. */
export const wound = (turns: number, attack: Attack): Attack =>
  altered(attack, ({ kind, settings }) => {
    const { spawnInterval = 1 } = settings;
    return kind === "bulletSpawner"
      ? { ...settings, spawnInterval: Number(spawnInterval) / turns }
      : settings;
  });

/**
 * The same attack by toys that give back only this share of their time. The result isn't rounded, because a tenth of a
 * second from each of a hundred toys would decide the flight.
 */
export const paying = (share: number, attack: Attack): Attack =>
  altered(attack, ({ settings }) => {
    const { timeConversionMultiplier: whole } = settings;
    return whole === undefined ? settings : { ...settings, timeConversionMultiplier: share * Number(whole) };
  });

type Change = (thing: Thing) => Thing["settings"];

const altered = (attack: Attack, change: Change): Attack =>
  attack.map(([pause, ...members]) => [pause, ...members.map((member) => alter(member, change))]);

function alter(member: Things[number], change: Change): Things[number] {
  if (isList(member)) return member.map((entry) => alter(entry, change));
  if ("shift" in member) return { ...member, things: member.things.map((entry) => alter(entry, change)) };
  const { companions = [] } = member;
  const settings = change(member);
  const others = companions.map((entry) => alter(entry, change));
  // Keep a thing that doesn't change, because others may refer to it.
  if (settings === member.settings && others.every((entry, index) => entry === companions[index]))
    return member;
  return { ...member, settings, companions: others };
}

const isList = (member: Things[number]): member is Things => Array.isArray(member);

/** Several attacks at the same time. */
export function together(...attacks: readonly Attack[]): Attack {
  const entries = attacks.flatMap((attack) => {
    let seconds = 0;
    return attack.map(([pause, ...members]) => {
      seconds += pause;
      return { seconds, members };
    });
  });
  entries.sort((a, b) => a.seconds - b.seconds);
  return entries.map(({ seconds, members }, index) => [
    seconds - (entries[index - 1]?.seconds ?? 0),
    ...members,
  ]);
}

export const swarm: Attack = [
  [0.4, wedge(beetle, 5)],
  [1.6, row(beetle, 7, 150)],
  [1.6, jaws(beetle, 5, 140)],
  [1.6, stairs(beetle, 6, [300, 980], 60)],
];

export const kiteDance: Attack = [
  [0.4, swoop(1, 4)],
  [1.8, swoop(-1, 4)],
  [2, row(kite, 4, 200)],
  [1.8, swoop(1, 3), swoop(-1, 3)],
];

export const balloonFences: Attack = [
  [0.4, fence(440)],
  [2.2, row(beetle, 4, 120, 800)],
  [2, fence(860)],
  [2.2, row(beetle, 4, 120, 440)],
  [2, fence(MIDDLE)],
  // A fence takes half a minute to drift past, so the next wave waits only for these beetles.
  [2.2, row(beetle, 4, 120)],
];

export const spinningTops: Attack = [
  [0.4, bothSides((x) => top([x, 0]))],
  [2.4, wedge(beetle, 5)],
  [2, top([MIDDLE, 0])],
  [2, row(beetle, 6, 170)],
];

/** This attack only rains coins. */
export const payday: Attack = [[0.8, piggy([MIDDLE, 0])]];

/** Stops all shots of the army for this many seconds. */
export function silence(seconds: number): Thing {
  const truce = truceCall([0, 0]);
  return { ...relay([0, 0], [tell(truce, "activate", seconds)]), companions: [truce] };
}

/** A pause in which the player can look round and collect coins. */
export const breath = (): Attack => [
  [0.8, silence(10), piggy([MIDDLE, 0])],
  [3, piggy([400, 0])],
  [3, piggy([880, 0])],
  [4],
];

/** A shorter pause, for flights of a minute. */
export const shortBreath = (): Attack => [[0.8, silence(5), piggy([MIDDLE, 0])], [4]];

/** Beams of light reach every part of the screen. */
export const lighthouses: Attack = [
  [0.4, bothSides((x) => whirl([x, 0]))],
  [2, row(beetle, 5, 140)],
  [2.4, whirl([MIDDLE, 0]), swoop(1, 4)],
];

export const teaParty: Attack = [
  [0.4, kettle([420, 0]), kettle([860, 0])],
  [2, row(beetle, 5, 130)],
  [2.5, swoop(-1, 4)],
];

export const mouseRace: Attack = [
  [0.4, mouse([260, 0])],
  [0.4, mouse([1020, 0]), mouse([MIDDLE, -60])],
  [1.6, mouse([420, 0]), mouse([860, 0])],
  [1.4, row(mouse, 4, 240), shifted(0, -200, wedge(beetle, 3))],
];

export const ghostTrains: Attack = [
  [0.4, column(worm, 4, 340, 130)],
  [2, column(worm, 4, 860, 130)],
  [2, swoop(1, 4)],
];

/** These toys are on the land. */
export const battery: Attack = [
  [0.4, jack([300, 0]), jack([980, 0])],
  [2, drum([MIDDLE, 0])],
  [2.4, row(beetle, 5, 140)],
];

export const tanks: Attack = [
  [0.4, crab([400, 0]), wedge(kite, 3, 120, 900)],
  [2.6, crab([880, 0]), swoop(1, 3)],
  [2.6, drum([MIDDLE, 0])],
];

export const alarmClocks: Attack = [
  [0.4, row(alarm, 3, 280)],
  [2.2, swoop(1, 4)],
  [1.8, row(alarm, 2, 420)],
  [1.8, wedge(beetle, 7, 110)],
];

export const snipers: Attack = [
  [0.4, cuckoo([360, 0]), cuckoo([920, 0])],
  [2, row(mouse, 2, 500)],
  [2, wedge(kite, 5)],
];

/** Nearly all toys at once. */
export const grandParade: Attack = [
  [0.4, wedge(beetle, 9, 100), kettle([300, -100])],
  [1.8, bothSides((x) => top([x, 0])), alarm([MIDDLE, 0])],
  [2, swoop(1, 5), cuckoo([900, 0])],
  [2, swoop(-1, 5), row(mouse, 3, 300)],
];

/** Groups of toys, side by side. Each toy has a weapon that no other has. */
export const veterans: readonly Attack[] = [marksmen, bombers, wizards, hunters, giants].map((squad) => [
  [0.4, squad.map((toy, seat) => toy([MIDDLE + (seat - 2) * 210, 0]))],
]);

/** Makes a toy tougher, because it comes alone. */
const leader =
  (toy: Toy): Toy =>
  (place, settings) =>
    toy(place, { HP: 240, velocityX: 1.6, ...settings });

const duellist = leader(marksmen[0]);
const rifleman = leader(marksmen[1]);
const machineGunner = leader(marksmen[2]);
const zapper = leader(marksmen[3]);
const bazooka = leader(marksmen[4]);
const hunter = leader(hunters[0]);
const rocketeer = leader(hunters[2]);
const bomber = leader(bombers[1]);
const juggler = leader(wizards[0]);
const looper = leader(wizards[1]);
const rainmaker = leader(wizards[4]);

export const bombing: Attack = [
  [0.4, bomber([420, 0])],
  [1.5, row(beetle, 6, 140)],
  [2, bomber([860, 0]), swoop(1, 4)],
];

export const chase: Attack = [
  [0.4, bothSides((x) => hunter([x, 0]))],
  [2, swoop(1, 4)],
  [2, hunter([MIDDLE, 0]), row(mouse, 2, 600)],
];

export const duel: Attack = [
  [0.4, duellist([300, 0]), duellist([980, 0])],
  [1.8, machineGunner([MIDDLE, 0])],
  [2, rifleman([860, 0]), wedge(kite, 5)],
];

export const circus: Attack = [
  [0.4, juggler([400, 0]), juggler([880, 0])],
  [2, looper([MIDDLE, 0]), row(beetle, 4, 260)],
  [2.4, jaws(kite, 5, 150)],
];

export const thunderstorm: Attack = [
  [0.4, bothSides((x) => rainmaker([x, 0]))],
  [2, zapper([MIDDLE, 0]), swoop(-1, 4)],
  [2.4, rocketeer([420, 0]), row(alarm, 2, 300, 900)],
];

export const lastStand: Attack = [
  [0.4, bazooka([340, 0]), bazooka([940, 0])],
  [2, rifleman([MIDDLE, 0]), swoop(1, 5)],
  [2, bomber([MIDDLE, 0]), swoop(-1, 5)],
  [2, wedge(beetle, 9, 100)],
];

/** An attack with a stolen ride. Once it is beaten, the player can fly on in it. */
export const stolen = (ride: RideName, ...others: readonly Beat[]): Attack => [
  [0.4, stolenRide(ride, [MIDDLE, 0, 8])],
  ...others,
];
