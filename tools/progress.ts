let lastLine = 0;

/**
 * Shows how far the work has come. A terminal shows every line in the same place; a log file gets one every few seconds.
 */
export function showProgress(line: string, output: NodeJS.WriteStream = process.stdout): void {
  if (output.isTTY) output.write(`\r\x1b[K${line}`);
  else if (performance.now() - lastLine > 3000) {
    lastLine = performance.now();
    output.write(`${line}\n`);
  }
}

/** Removes the last line from a terminal, to make room for the result. */
export function endProgress(output: NodeJS.WriteStream = process.stdout): void {
  if (output.isTTY) output.write("\r\x1b[K");
}
