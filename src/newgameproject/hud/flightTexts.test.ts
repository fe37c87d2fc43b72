import { beforeEach, expect, test } from "vitest";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { PlainScreen } from "../../gamemanager/views/screenFixture.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { flight } from "../flight/flight.ts";
import { tellGreatNews, tellLastNews, tellNews } from "../flight/flightNews.ts";
import { TutorialMessage } from "../tutorial/TutorialMessage.ts";
import { KeyLessons } from "./KeyLessons.ts";
import { NewsText } from "./NewsText.ts";

const batch = {} as Batch;
const drawn: string[] = [];
let news: NewsText;
let lessons: KeyLessons;

/**
 * The words are the same for each device, so the results don't depend on the current one.
 */
const key = (words: string) => ({
  lesson: words,
  words: { keyboard: words, pad: words, pointer: words },
  wordsX: 0,
  wordsY: 0,
  isHandy: true,
  wasUsed: false,
});

// News, lessons given and open screens are static, so each test has to start by clearing them. The
// new `NewsText` silences old news as well.
beforeEach(() => {
  deallocateStatics();
  const draw = (_batch: Batch, words: string) => drawn.push(words);
  GameGlobals.defaultFont = {
    getStringWidth: () => 9,
    drawStringCentered: draw,
    drawStringOn: draw,
  } as unknown as GameFont;
  news = new NewsText();
});

/** Runs some steps, and returns the texts that are shown in them, in their order. */
function read(steps: number): string[] {
  const seen: string[] = [];
  for (let step = 0; step < steps; step++) {
    drawn.length = 0;
    news.update();
    lessons.update();
    news.paint(batch);
    lessons.paint(batch);
    // This is the main rule: two texts never share a step.
    expect(drawn.length, `${drawn}`).toBeLessThan(2);
    const text = drawn[0] ?? "";
    // A blank is noted too, so a text that goes away and returns is listed twice. The blanks are
    // dropped at the end.
    if (text !== (seen.at(-1) ?? "")) seen.push(text);
  }
  return seen.filter(Boolean);
}

test("texts over a flight come one at a time: a warning, then news, then lessons", () => {
  const shield = key("shield");
  const laser = key("laser");
  lessons = new KeyLessons([shield, laser]);
  for (const text of ["storm", "last wave", "storm"]) tellNews(text);
  // The second "storm" adds nothing, because the same news is already there.
  expect(read(340)).toEqual(["storm", "last wave"]);
  expect(read(300)).toEqual(["shield"]);
  tellNews("a new plane");
  // News interrupts a lesson. The lesson returns afterwards, since its key has not been used yet.
  expect(read(200)).toEqual(["a new plane", "shield"]);

  const warning = new PlainScreen(0);
  flight.overlays.set("warning", warning);
  flight.screens.openFirst(warning, false);
  tellNews("the last boss");
  // News told during a warning is held back, not lost: it is read once the warning has closed.
  expect(read(100)).toEqual([]);
  flight.screens.currentScreen = null;
  // A key that has been used needs no more explaining, so the laser is next.
  shield.wasUsed = true;
  expect(read(1300)).toEqual(["the last boss", "laser"]);

  // Each lesson is given only once.
  lessons = new KeyLessons([shield, laser]);
  // New `KeyLessons` with the same keys stay silent, so what was taught is remembered outside the
  // object.
  expect(read(900)).toEqual([]);
});

test("no button is explained before the player has done what the map teaches", () => {
  lessons = new KeyLessons([key("gun")]);
  const record = new EntityMapInfo();
  record.attributes.put("actionToForce", "LEFT");
  const howToFly = new TutorialMessage(record);
  // From here on the map's message waits for the player to steer left, and holds back the lesson
  // about the gun.
  howToFly.onSwitchEvent(null, "activate", 1);
  expect(read(1000)).toEqual([]);
  howToFly.onAction(TX4Action.LEFT);
  expect(read(600), "he has a while to try it").toEqual([]);
  expect(read(600)).toEqual(["gun"]);
});

test("great news comes at once, and no news follows the reason of a defeat", () => {
  lessons = new KeyLessons([]);
  for (const text of ["storm", "last wave"]) tellNews(text);
  // Brings "storm" onto the screen, so that the great news has something to replace. "last wave"
  // is still waiting and comes after it.
  read(10);
  tellGreatNews("boss beaten");
  expect(read(340)).toEqual(["boss beaten", "last wave"]);
  tellNews("surf");
  tellLastNews("a nest is lost");
  tellNews("late");
  // The last news drops "surf", which was waiting, and keeps out "late", which came after it.
  expect(read(300)).toEqual(["a nest is lost"]);
  lessons = new KeyLessons([key("magnet")]);
  // Lessons are silent after a defeat, too.
  expect(read(300)).toEqual([]);
});
