/*
 * Checks how thumbs, keys and a pad steer a kart, how buttons treat fingers, and when the engine
 * and the boost sound. Steering is read from look after each input, and the pause is the common
 * hard case: it must drop what is held, and what is held when the race goes on must count again.
 * For the sounds, the loops fixture has to follow the page first. After that it returns one volume
 * for each loop that has started, so a loop that fell silent stays in the list as 0.
 */
import { expect, test } from "vitest";
import { fixture } from "./fixture.ts";
import type * as Loops from "./fixtures/loops.ts";
import { type Finger, GamePage } from "./GamePage.ts";
import { askRace, chooseRace, drive, look, SHORT, serveLevel, startRace, waitForStart } from "./inRace.ts";

const askSounds = fixture<typeof Loops>("loops");

const phones = [{ userAgent: "Android" }, { userAgent: "X11; Linux x86_64" }];
test.each(phones)("thumbs steer on $userAgent, and steering stops after a pause", async (phone) => {
  const left = { id: 0, x: 94, y: 628 };
  const right = { id: 1, x: 1186, y: 628 };
  const game = await startRace({}, { hasTouch: true, ...phone });
  // Each call names all fingers that are on the screen from now on. A finger left out has been
  // lifted, and a call without arguments lifts them all.
  const touch = async (...fingers: Finger[]) => {
    await game.touch(fingers);
    return (await look(game)).steers;
  };
  expect([await touch(left), await touch(left, right), await touch(left), await touch()]).toEqual([
    "left",
    "leftright",
    "left",
    "",
  ]);
  await touch(left);
  await touch(left, right);
  await game.press("Escape");
  // Both thumbs are still down here, yet the pause must have cleared the steering.
  expect(await look(game)).toMatchObject({ screen: "ScreenPause", steers: "" });
  await touch();
  await game.press("Escape");
  // The panel stays until the count-down is over, so the loop waits for it to go before a thumb
  // may steer.
  while ((await look(game)).screen !== "none") await game.step(10);
  const before = (await look(game)).x;
  // Before the pause, the two thumbs held the buttons the other way round.
  expect([await touch({ ...right, id: left.id }), await touch()]).toEqual(["right", ""]);
  expect((await look(game)).x).toBeGreaterThan(before);
});

test("a thumb that is on its arrow before the race starts steers from the start", async () => {
  const right = { id: 1, x: 1186, y: 628 };
  const game = await chooseRace({ hasTouch: true, userAgent: "Android" });
  const isRacing = async () => (await look(game)).screen === "none";
  while (!(await isRacing())) await game.step(10);
  // The race screen is there but the race hasn't begun. The thumb sends no further event
  // afterwards, so the game has to remember it until the start.
  await game.touch([right]);
  await waitForStart(game);
  expect((await look(game)).steers).toBe("right");
  await game.touch([]);
  await game.press("Escape");
  await game.step(60);
  await game.press("Escape");
  await game.step(120);
  // The count-down after the pause is still running, so this thumb too comes down before the kart
  // can be steered.
  expect(await isRacing()).toBe(false);
  await game.touch([right]);
  while (!(await isRacing())) await game.step(10);
  expect((await look(game)).steers).toBe("right");
});

test("a button acts only if the same finger has pressed and released it", async () => {
  const exit = { x: 768, y: 420 };
  const game = await startRace({}, { hasTouch: true, userAgent: "Android" });
  // The pause button comes in a moment later.
  await game.step(60);
  const questions: unknown[] = [];
  // Lifts every finger not named and notes how many dialogs are open 30 steps later. 0 means that
  // the exit button did nothing, 1 that it has asked its question.
  const lift = async (...fingers: Finger[]) => {
    await game.touch(fingers);
    await game.step(30);
    questions.push((await look(game)).dialogs);
  };
  // The player still steers when the panel comes.
  await game.touch([{ id: 0, x: 1186, y: 628 }]);
  // Finger 0 was steering and moves to the place of the exit button while finger 1 presses pause.
  // It never went down on that button, so lifting it must not press it.
  await game.touch([
    { id: 0, ...exit },
    { id: 1, x: 1208, y: 54 },
  ]);
  await lift();
  // The finger has slid there from another place.
  await game.touch([{ id: 0, x: 640, y: 300 }]);
  await game.touch([{ id: 0, ...exit }]);
  await lift();
  await game.touch([{ id: 0, ...exit }]);
  // A touch that the system cancels is no release, although the finger went down on the button.
  await game.cancelTouch();
  await lift();
  expect(await look(game)).toMatchObject({ screen: "ScreenPause" });
  // The only proper press: down and up in the same place. The lift after it just notes the result.
  await game.touchAt(exit.x, exit.y);
  await lift();
  expect(questions).toEqual([0, 0, 0, 1]);
});

test("keys and a pad steer, and stop when the page loses the focus", async () => {
  const game = await startRace();
  const { keyboard } = game.page;
  const steer = async (act: () => Promise<unknown>) => {
    await act();
    await game.step();
    return (await look(game)).steers;
  };
  // The elements are awaited in order, so each starts from the state the one before left. KeyD is
  // never released: only the blur ends its steering. The -1 then steers left without any button.
  expect([
    await steer(() => keyboard.down("KeyD")),
    await steer(() => game.page.evaluate(() => window.dispatchEvent(new Event("blur")))),
    await steer(() => game.setPad([], -1)),
    await steer(() => game.setPad([])),
  ]).toEqual(["right", "", "left", ""]);
});

test("the engine sounds while the player drives, and at no other time", async () => {
  const game = await GamePage.open({ prepare: (page) => serveLevel(page, "level01", SHORT) });
  const engine = () => askSounds(game, "volumesOf", "carLoop");
  // This comes before the race is opened, so the list covers the engine from its very first start.
  await askSounds(game, "follow");
  await game.step(5);
  await askRace(game, "openRace", 0);
  await game.step(10);
  expect(await engine()).toEqual([]);
  await waitForStart(game);
  for (const key of ["ArrowLeft", "ArrowRight", "ArrowLeft"]) await game.press(key, 40);
  expect(await engine()).toEqual([0.4]);
  await game.press("Escape");
  expect(await engine()).toEqual([0]);
  await game.press("Escape");
  await game.step(300);
  // Going on starts a new loop instead of reviving the old one, so the silent first loop stays in
  // the list before the second.
  expect(await engine()).toEqual([0, 0.4]);
  await drive(game, 2000);
  await game.step(60);
  expect((await look(game)).screen).toBe("ScreenLevelClear");
  expect(await engine()).toEqual([0, 0]);
});

test("the sound of a boost comes back after a pause", async () => {
  const coins = [{ startingSegment: 10, increment: 1, count: 5, lanes: "1-2-3" }];
  const game = await startRace({ ...SHORT, coins, opponentInfo: null });
  const roar = () => askSounds(game, "volumesOf", "nitroLooped");
  const stepUntilStarts = async (count: number) => {
    // The list grows by one with each start of the sound, even after it has gone silent. The loop
    // gives up after 60 tries of 10 steps without failing, and leaves that to the check that
    // follows.
    for (let tries = 0; tries < 60 && (await roar()).length < count; tries++) await game.step(10);
  };
  await askSounds(game, "follow");
  await stepUntilStarts(1);
  await game.press("Escape");
  expect(await roar()).toEqual([0]);
  await game.press("Escape");
  await stepUntilStarts(2);
  expect(await roar()).toEqual([0, 1]);
  await game.step(150);
  expect(await roar()).toEqual([0, 0]);
});
