import { readFile } from "node:fs/promises";
import { fileURLToPath } from "node:url";
import { createEncoder } from "wasm-media-encoders";

/**
 * Samples a second, as many as the game plays. The browser would have to convert any other rate, and loops would no
 * longer be seamless.
 */
export const SAMPLE_RATE = 44100;

const SAMPLES_PER_FRAME = 1152;
/** Samples of silence that the encoder puts before the sound. */
const ENCODER_DELAY = 576;
const KILOBITS = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
const TAG_FRAME_KILOBITS = 128;
const IS_MONO = 3;

/** How many samples of a loop's other end are encoded before its start and after its end. */
const LOOP_CONTEXT = 1728;

interface Mp3Options {
  /** True if the end leads back to the start, so that both must sound as if they were in the middle. */
  readonly loops?: boolean;
  /** 0 is the best and largest, 9 the smallest. */
  readonly quality?: number;
}

/**
 * Encodes one or two channels as MP3. The format adds silence at both ends. The length written into the file lets the
 * game cut it off again, so that a loop repeats without a gap.
 */
export async function encodeMp3(
  channels: readonly Float32Array[],
  options: Mp3Options = {},
): Promise<Uint8Array> {
  const { quality = 4, loops = false } = options;
  const context = loops ? LOOP_CONTEXT : 0;
  const [left, right] = channels.map((channel) => (loops ? surround(channel) : channel));
  if (!left) throw new Error("A sound needs one or two channels.");
  const program = await readFile(fileURLToPath(import.meta.resolve("wasm-media-encoders/wasm/mp3")));
  const encoder = await createEncoder("audio/mpeg", new Uint8Array(program));
  encoder.configure({ channels: right ? 2 : 1, sampleRate: SAMPLE_RATE, vbrQuality: quality });
  // The encoder reuses its memory at the next call, so copy each result.
  const sound = encoder.encode(right ? [left, right] : [left]).slice();
  const samples = left.length - 2 * context;
  return withLength(Buffer.concat([sound, encoder.finalize()]), context, samples);
}

/**
 * Puts the loop's end before its start, and its start after its end. The encoder blurs sound next to silence, so the
 * loop must not begin or end with it.
 */
function surround(loop: Float32Array): Float32Array {
  return Float32Array.from({ length: loop.length + 2 * LOOP_CONTEXT }, (_, index) => {
    const place = (index - LOOP_CONTEXT) % loop.length;
    return loop.at(place) ?? 0;
  });
}

/** Puts a silent frame in front, which says how many samples are sound and how many are padding. */
function withLength(sound: Uint8Array, lead: number, samples: number): Uint8Array {
  const delay = ENCODER_DELAY + lead;
  const frames = countFrames(sound);
  const padding = frames * SAMPLES_PER_FRAME - delay - samples;
  const [sync = 0, version = 0, rates = 0, mode = 0] = sound;
  const frame = Buffer.alloc(frameBytes(TAG_FRAME_KILOBITS, 0));
  frame.set([sync, version, (KILOBITS.indexOf(TAG_FRAME_KILOBITS) << 4) | (rates & 0b1100), mode]);

  const tag = 4 + (mode >> 6 === IS_MONO ? 17 : 32);
  const hasFrameAndByteCount = 3;
  frame.write("Info", tag);
  frame.writeUInt32BE(hasFrameAndByteCount, tag + 4);
  frame.writeUInt32BE(frames, tag + 8);
  frame.writeUInt32BE(frame.length + sound.length, tag + 12);
  frame.write("LAME3.100", tag + 16);
  frame.writeUIntBE((delay << 12) | padding, tag + 37, 3);
  return Buffer.concat([frame, sound]);
}

function countFrames(sound: Uint8Array): number {
  let frames = 0;
  for (let at = 0; at < sound.length; frames++) {
    const rates = sound[at + 2] ?? 0;
    const length = frameBytes(KILOBITS[rates >> 4] ?? 0, (rates >> 1) & 1);
    if (sound[at] !== 0xff || length === 0) throw new Error(`The encoder's frame ${frames} is broken.`);
    at += length;
  }
  return frames;
}

function frameBytes(kilobits: number, padding: number): number {
  return Math.floor((144000 * kilobits) / SAMPLE_RATE) + padding;
}
