/*
 * Turns a table of effects into one skeleton that holds the light, hits and flashes of the flight.
 * A row of CAST ties one or more names to an act; the rows are flattened into a record, and the
 * stage makes bones, slots and animations from it. Every animation then passes through `withBox`,
 * which swaps the hit box where BOXES has an entry, and `withEvents`, which adds a signal or a
 * sound for a few names. Both go by the name of the effect, so two names that share an act can
 * still behave differently.
 */
import { UNIT } from "../../effects/effect.ts";
import { type Act, type Actor, Stage } from "../../effects/stage.ts";
import { type Animation, playSound, type Slot, signal, skeleton } from "../../workshop.ts";
import { dark, explosion, fizzle, hit, muzzle, muzzleLoop, splash, wave } from "./hits.ts";
import { light } from "./light.ts";
import {
  arrows,
  ball,
  dash,
  gathering,
  groundRay,
  respawn,
  taken,
  takeOff,
  treasure,
  weakSpot,
  whirl,
} from "./power.ts";
import { props } from "./props.ts";

/**
 * Splits at single spaces. Where a long list is joined from several strings, each piece but the
 * last must therefore end with a space, or two names would melt into one. A name that contains a
 * space itself, such as "mother tank_impact6", has to stand in the array on its own.
 */
const names = (text: string) => text.split(" ");

/** The beam of a boss. It runs to the right from its mouth, and the game stretches it. */
const ray: Actor = (seconds) => ({
  wears: "beam",
  x: 100,
  scaleY: 1 + 0.16 * Math.sin(seconds * 10 * Math.PI),
});

/** Shows where the beam is about to appear. */
const lane: Actor = () => ({ wears: "lane", x: 100 });

/** The game knows most effects by many names, one for each machine that uses them. */
const CAST: readonly (readonly [names: readonly string[], act: Act])[] = [
  [names("impact_blue1 playerMachineGun_impact1 machineGun_impact energyBall_impact75"), hit("our")],
  [["playerHammerGun_impact"], hit("our", 1.5)],
  [
    names(
      "impact impact5 impact10 impact22 impact23 impact26.1 impact26.2 impact26.3 impact32 " +
        "energyBall_impact energyBall_impact9 energyBall_impact14 energyBall_impact43 " +
        "energyBall_impact54 energyBall_impact62 energyBall_impact65 energyBall_impact68 impact_red6 " +
        "impact_red8 impact_red10 wallMachineGun_impact comodoYellow_impact impact33_wallCrawler " +
        "impact_metalBody flyingBot1-1_impact6 flyingBot1-2_impact6 helicopter1_impact6 " +
        "robotWithShield_impact6 t5_MG_impact6 t5Impact wallTurret_impact6 wallTurret_impact22 " +
        "humanTurret_impact6 submarine1_impact6 submarine2_impact6 submarine3_impact22 " +
        "antTank_impact6 antTank_impact22 dancingbot_impact22 dancingBot_impact crawler_impact6 " +
        "humanMG_impact6 fatGuyBullet_impact pistol_impact6 aerialAi_impact aerialAi_impact22",
    ),
    hit("their"),
  ],
  [
    [
      ...names(
        "impact21.1 komodo_laserImpact bugBoss_impact21 shipBoss_impact bossBullet_impact " +
          "dancingBot_BounceImpact bossRayMuzzle1_parpul_impact",
      ),
      "mother tank_impact6",
    ],
    hit("their", 1.6),
  ],
  [
    names(
      "muzzle14 muzzle15 muzzle16 muzzle23 muzzle24 muzzle25 muzzle26 antTank_muzzle5 " +
        "aerialAi_bossMuzzle5 motherTank_muzzle machineGun",
    ),
    muzzle("their"),
  ],
  [
    names(
      "bossMuzzle3 bossMuzzle6 bossMuzzle7 bossMuzzle8 bossMuzzleRay bossRayMuzzle1_orange " +
        "bossRayMuzzle1_scorpio bossRayMuzzle1_parpul bossRayMuzzle2_orange bossRayMuzzle2_scorpio " +
        "bossRayMuzzle2_parpul shipBoss_muzzle",
    ),
    muzzle("their", 1.7),
  ],
  [["ourMuzzle"], muzzle("our")],
  [["ourBigMuzzle"], muzzle("our", 1.7)],
  [names("laserMuzzle playerLaser_muzzle"), muzzleLoop("our")],
  [
    names(
      "energyBall1 energyBall8 energyBall9 energyBall106 energyBall11 energyBall13 energyBall14 " +
        "energyBall19 energyBall26 energyBall27 energyBall74 energyBall82 aerialAi_energyBall " +
        "antTank_energyBall1 fireBall1",
    ),
    ball("their"),
  ],
  [["ourEnergyBall"], ball("our")],
  [names("bugBoss_energyBall12 bossBullet"), ball("their", 1.7)],
  [names("energyStore1 energyStore2 energyStore5"), gathering("their")],
  [names("energyStore6 scorpio_energyStore"), gathering("their", 1.6)],
  [names("teleport formChanging formChanging1 formChanging2 formChanging3 formChanging4"), whirl()],
  [names("playerPowerUp powerupTaken _powerUpBrk rankUP_effect"), taken],
  [["_respawn"], respawn],
  [["playerExit"], takeOff],
  [["hoard"], whirl(1.3)],
  [["dash"], dash(90)],
  [["dashUp"], dash(0)],
  [["weakSpot1"], weakSpot()],
  [["weakSpot6"], weakSpot(1.7)],
  [["arrow_1"], arrows()],
  [names("arrow_5 arrow_multi"), arrows("chevronRow")],
  [names("groundRay1 jet11"), groundRay],
  [["wave_small"], wave(0.7)],
  [names("wave wave_medium"), wave(1)],
  [["wave_big"], wave(1.5)],
  [names("_cardCom _boxOpen"), treasure("common")],
  [["_cardRare"], treasure("rare")],
  [["_cardEpic"], treasure("epic")],
  [names("_cardLegendary _boxOpenVIP"), treasure("gold")],
  [["fizzle"], fizzle],
  [["blast_small"], explosion(0.7)],
  [["blast_medium"], explosion(1)],
  [["blast_big"], explosion(1.6)],
  [["splash_small"], splash(0.8)],
  [["splash_big"], splash(1.5)],
  [["bossLaser"], { length: 0.2, loop: true, actors: [dark, ray] }],
  [["bossLaserLane"], { length: 0.2, loop: true, actors: [dark, lane] }],
];

/** Beams and waves hurt along their whole size, so each has a box of its own. */
const BOXES: Readonly<Record<string, readonly [number, number, number, number]>> = {
  bossLaser: [0, -18, 200, 18],
  bossLaserLane: [0, -18, 200, 18],
  wave_small: [-70, -70, 70, 70],
  wave_medium: [-100, -100, 100, 100],
  wave_big: [-150, -150, 150, 150],
};

/**
 * Gives each name an entry of its own, while the names of one row share the same act object. A
 * name that stood in two rows would silently get the act of the later one. The keys also become
 * the list of needed animations below, so a new name in CAST is enough to add an effect.
 */
const acts = Object.fromEntries(CAST.flatMap(([known, act]) => known.map((name) => [name, act] as const)));
/**
 * A picture in `props` replaces one of the same name in `light`. Acts that loop should end in the
 * pose they began with: the beam's height follows a sine that makes exactly one full swing in its
 * 0.2 seconds, because 0.2 * 10 * PI is 2 * PI.
 */
const stage = new Stage({ ...light, ...props }, acts, { unit: UNIT, lights: 1, near: 4 });

/**
 * Hides the common box from the first moment and shows the effect's own one, which starts hidden
 * so that it does not count during other effects. The name `<effect>_box` is built here and again
 * in the list of slots, and the two must agree. The other slots of the animation are kept, and an
 * effect without an entry in BOXES comes back unchanged.
 */
const withBox = (name: string, animation: Animation): Animation =>
  name in BOXES
    ? {
        ...animation,
        slots: {
          ...animation.slots,
          boundingbox: { show: [[0, null]] },
          [`${name}_box`]: { show: [[0, `${name}_box`]] },
        },
      }
    : animation;

/**
 * Adds events by name, on a copy, so the animations from the stage are not altered. The list is
 * replaced, not extended: events that an animation already had would be lost in the two cases
 * below. The test by prefix catches both `_boxOpen` and `_boxOpenVIP`, but not `_cardCom`, which
 * looks the same and sends no signal.
 */
function withEvents(name: string, animation: Animation): Animation {
  // The game lays out the cards while the light of an opened crate is brightest.
  if (name.startsWith("_boxOpen")) return { ...animation, events: [[0.4, signal(1)]] };
  // Other names with a whirl, such as `teleport`, stay silent.
  if (name === "hoard")
    return { ...animation, events: [[0, playSound("audio/flight/signal/shimmer", { volume: 0.8 })]] };
  return animation;
}

/** Light, hits and flashes of the flight. */
export const effects = skeleton("Images/GameObjects/AdditiveVFX", {
  bones: { ...stage.bones, bloodBone: {} },
  slots: [
    ...stage.slots,
    { name: "boundingbox", bone: "root", box: [-30 * UNIT, -30 * UNIT, 30 * UNIT, 30 * UNIT] },
    ...Object.entries(BOXES).map(
      ([name, [left, top, right, foot]]): Slot => ({
        name: `${name}_box`,
        bone: "root",
        box: [left * UNIT, top * UNIT, right * UNIT, foot * UNIT],
        hidden: true,
      }),
    ),
  ],
  animations: Object.fromEntries(
    Object.entries(stage.animations).map(([name, animation]) => [
      name,
      withEvents(name, withBox(name, animation)),
    ]),
  ),
  needs: { animations: Object.keys(acts), bones: ["bloodBone"], boxes: ["boundingbox"] },
});
