import { Stage } from "./Stage.ts";

function find<Kind extends HTMLElement>(id: string, kind: new () => Kind): Kind {
  const element = document.getElementById(id);
  if (!(element instanceof kind)) throw new Error(`The page lacks "${id}".`);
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
let playing = "";

async function ask<Answer>(question: string, query: Record<string, string> = {}): Promise<Answer> {
  const response = await fetch(`${question}?${new URLSearchParams(query)}`);
  const answer = await response.json();
  if (!response.ok) throw new Error(answer);
  return answer;
}

function fill(select: HTMLSelectElement, names: readonly string[], chosen: string): void {
  select.replaceChildren(...names.map((name) => new Option(name, name, false, name === chosen)));
}

function play(name: string): void {
  playing = name;
  stage.play(name, loop.checked);
  for (const button of animations.children)
    button.setAttribute("aria-pressed", String(button.textContent === name));
}

/** The address remembers what is shown, for the next visit and for colleagues. */
async function showThing(isNew: boolean): Promise<void> {
  location.hash = new URLSearchParams({ source: source.value, thing: thing.value }).toString();
  try {
    const files = await ask<Record<string, string>>("/files", { source: source.value, path: thing.value });
    const names = await stage.show(thing.value, files);
    message.textContent = "";
    animations.replaceChildren(
      ...names.map((name) => {
        const button = document.createElement("button");
        button.textContent = name;
        button.addEventListener("click", () => play(name));
        return button;
      }),
    );
    if (isNew) stage.fit();
    play(names.includes(playing) ? playing : (names[0] ?? ""));
  } catch (error) {
    message.textContent = error instanceof Error ? error.message : String(error);
  }
}

async function showSource(wanted: string, isNew: boolean): Promise<void> {
  try {
    fill(thing, await ask<string[]>("/things", { source: source.value }), wanted);
    await showThing(isNew);
  } catch (error) {
    message.textContent = error instanceof Error ? error.message : String(error);
  }
}

async function start(): Promise<void> {
  const wanted = new URLSearchParams(location.hash.slice(1));
  fill(source, await ask<string[]>("/sources"), wanted.get("source") ?? "");
  await showSource(wanted.get("thing") ?? "", true);
}

source.addEventListener("change", () => showSource("", true));
thing.addEventListener("change", () => showThing(true));
loop.addEventListener("change", () => play(playing));
new EventSource("/changes").addEventListener("message", () => showSource(thing.value, false));

let last = performance.now();
function frame(now: number): void {
  const seconds = ((now - last) / 1000) * speed.valueAsNumber;
  last = now;
  const at = stage.step(seconds, { boxes: boxes.checked, bones: bones.checked });
  time.value = `${at.toFixed(2)} s at speed ${speed.value}`;
  requestAnimationFrame(frame);
}

await start();
requestAnimationFrame(frame);
