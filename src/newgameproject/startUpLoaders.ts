import { attempt } from "../platform/attempt.ts";

interface StartUpLoader {
  readonly name: string;
  readonly load: () => void;
}

const loaders: StartUpLoader[] = [];

/**
 * Registers something to load while the first screen is shown. Higher layers use this, because the shell can't import
 * them.
 */
export function registerStartUpLoader(name: string, load: () => void): void {
  loaders.push({ name, load });
}

/** Runs all loaders, even if one of them fails. */
export function runStartUpLoaders(): void {
  for (const { name, load } of loaders) attempt(`Start-up: ${name}`, load);
}
