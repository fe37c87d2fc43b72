import { attempt } from "../platform/attempt.ts";

interface StartUpLoader {
  readonly name: string;
  readonly load: () => void;
}

const loaders: StartUpLoader[] = [];

/** For classes above the shell that want something loaded while the first picture is shown. */
export function registerStartUpLoader(name: string, load: () => void): void {
  loaders.push({ name, load });
}

/** One that fails doesn't keep the others from loading. */
export function runStartUpLoaders(): void {
  for (const { name, load } of loaders) attempt(`Start-up: ${name}`, load);
}
