/*
 * Checks that a second request with the same encoder string is answered from the stored file, and
 * that another string leads to a new encoding.
 */
import { rmSync, writeFileSync } from "node:fs";
import { expect, onTestFinished, test } from "vitest";
import { KeptPictures } from "./KeptPictures.ts";

test("a picture is encoded only once by each encoder", async () => {
  const pixels = { width: 2, height: 1, data: Uint8ClampedArray.of(9, 8, 7, 255, 1, 2, 3, 255) };
  const encode = async (encoder: string) => {
    const kept = new KeptPictures(encoder);
    const { bytes } = await kept.encode(pixels);
    const [file = ""] = kept.files;
    onTestFinished(() => rmSync(file, { force: true }));
    return { text: Buffer.from(bytes).toString("latin1"), file };
  };
  const { text, file } = await encode("one");
  expect(text).toMatch(/^RIFF.*WEBP/s);
  // Encoding can't yield this text, so getting it back proves that the file was read.
  writeFileSync(file, "kept");
  expect((await encode("one")).text).toBe("kept");
  expect((await encode("another")).text).toBe(text);
});
