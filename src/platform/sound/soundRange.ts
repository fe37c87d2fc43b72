/** The part of a decoded file that is sound, in seconds. */
export interface SoundRange {
  readonly start: number;
  readonly end: number;
}

const MPEG_RATES = [44100, 48000, 32000];
const SAMPLES_PER_FRAME = 1152;
/** Silence that every decoder adds to the encoder's own. */
const DECODER_DELAY = 529;
/** "Info" in letters. It lies behind the first frame's header, which is shorter for one channel. */
const TAG = 0x496e666f;
const TAG_PLACES = [36, 21];
const TAG_LENGTH = 40;
/** The tag has the number of frames and of bytes, and no more before the padding. */
const SHORT_TAG = 3;

/**
 * MP3 files are padded with silence at both ends, and say by how much. Most browsers cut it off, some leave it in,
 * and a loop would stumble over it. Takes the first bytes of a file and the length that it decoded to.
 */
export function soundRange(header: DataView, decodedSeconds: number): SoundRange {
  const whole = { start: 0, end: decodedSeconds };
  const tag = TAG_PLACES.find((at) => header.byteLength >= at + TAG_LENGTH && header.getUint32(at) === TAG);
  if (tag === undefined || header.getUint32(tag + 4) !== SHORT_TAG) return whole;

  const rate = MPEG_RATES[(header.getUint8(2) >> 2) & 3] ?? Number.NaN;
  const delayAndPadding = header.getUint32(tag + 36) & 0xffffff;
  const delay = delayAndPadding >> 12;
  const padding = delayAndPadding & 0xfff;
  const seconds = (header.getUint32(tag + 8) * SAMPLES_PER_FRAME - delay - padding) / rate;
  const isPadded = decodedSeconds - seconds > (delay + padding) / rate / 2;
  const start = (delay + DECODER_DELAY) / rate;
  return isPadded ? { start, end: start + seconds } : whole;
}
