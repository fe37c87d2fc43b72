/*
 * Connects the controls of a page to a stage that shows one animated thing at a time. The choice
 * of a source or thing, a change message from the server and the start of the page all queue a
 * load, which asks the server for names and files, hands them to the stage and builds a button for
 * each animation. Apart from that, a frame loop moves the stage on and shows its time.
 */
import { Stage } from "./Stage.ts";

function find<Kind extends HTMLElement>(id: string, kind: new () => Kind): Kind {
  const element = document.getElementById(id);
  if (!(element instanceof kind)) throw new Error(`The page has no "${id}".`);
  return element;
}

const source = find("source", HTMLSelectElement);
const thing = find("thing", HTMLSelectElement);
const speed = find("speed", HTMLInputElement);
const loop = find("loop", HTMLInputElement);
const boxes = find("boxes", HTMLInputElement);
const bones = find("bones", HTMLInputElement);
const time = find("time", HTMLOutputElement);
const animations = find("animations", HTMLDivElement);
const message = find("message", HTMLDivElement);

const stage = new Stage(find("stage", HTMLCanvasElement), find("overlay", HTMLCanvasElement), (text) => {
  message.textContent = text;
});
/**
 * Outlives a load, so that the next thing can go on with the animation of the same name.
 */
let playing = "";

async function ask<Answer>(question: string, query: Record<string, string> = {}): Promise<Answer> {
  const response = await fetch(`${question}?${new URLSearchParams(query)}`);
  const answer = await response.json();
  // The body is read before the status is checked, because a failed request carries its error text
  // as JSON too.
  if (!response.ok) throw new Error(answer);
  return answer;
}

function fill(select: HTMLSelectElement, names: readonly string[], chosen: string): void {
  // If no name equals the chosen one, as with "", the browser selects the first.
  select.replaceChildren(...names.map((name) => new Option(name, name, false, name === chosen)));
}

function play(name: string): void {
  playing = name;
  stage.play(name, loop.checked);
  for (const button of animations.children)
    button.setAttribute("aria-pressed", String(button.textContent === name));
}

/**
 * Loads a thing and shows it. The page's address then names it, so that it can be opened again or sent to colleagues.
 */
async function load(wanted: string, isNew: boolean): Promise<void> {
  fill(thing, await ask<string[]>("/things", { source: source.value }), wanted);
  // Read back from the list, since the wanted thing may be empty or not in this source.
  const shown = { source: source.value, thing: thing.value };
  location.hash = new URLSearchParams(shown).toString();
  const files = await ask<Record<string, string>>("/files", { source: shown.source, path: shown.thing });
  const names = await stage.show(shown.thing, files);
  animations.replaceChildren(
    ...names.map((name) => {
      const button = document.createElement("button");
      button.textContent = name;
      button.addEventListener("click", () => play(name));
      return button;
    }),
  );
  // With "walk" playing, a thing that has "idle" and "walk" goes on with "walk"; one with only
  // "idle" starts that.
  play(names.includes(playing) ? playing : (names[0] ?? ""));
  if (isNew) stage.fit();
}

let loading = Promise.resolve();

/** Shows things one after the other, so that a slow answer never replaces a later one. */
function show(wanted: string, isNew: boolean): void {
  // Errors are caught inside the step, as a rejected promise would make the chain skip every later
  // load.
  loading = loading.then(async () => {
    message.textContent = "Painting ...";
    try {
      await load(wanted, isNew);
      message.textContent = "";
    } catch (error) {
      message.textContent = error instanceof Error ? error.message : String(error);
    }
  });
}

source.addEventListener("change", () => show("", true));
thing.addEventListener("change", () => show(thing.value, true));
loop.addEventListener("change", () => play(playing));
// Keeps the current view, because the thing is only loaded again.
new EventSource("/changes").addEventListener("message", () => show(thing.value, false));

let last = performance.now();
function frame(now: number): void {
  // 20 ms between frames at speed 0.5 give 0.01 s.
  const seconds = ((now - last) / 1000) * speed.valueAsNumber;
  last = now;
  const at = stage.step(seconds, { boxes: boxes.checked, bones: bones.checked });
  time.value = `${at.toFixed(2)} s at speed ${speed.value}`;
  requestAnimationFrame(frame);
}

const remembered = new URLSearchParams(location.hash.slice(1));
// The sources must be listed first, because loading reads the selected one.
fill(source, await ask<string[]>("/sources"), remembered.get("source") ?? "");
show(remembered.get("thing") ?? "", true);
requestAnimationFrame(frame);
