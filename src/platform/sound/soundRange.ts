/** The part of a decoded file that contains the sound, in seconds. */
export interface SoundRange {
  readonly start: number;
  readonly end: number;
}

const MPEG_RATES = [44100, 48000, 32000];
const SAMPLES_PER_FRAME = 1152;
/** The samples of silence that every decoder adds to the encoder's own. */
const DECODER_DELAY = 529;
/** The letters "Info". They come after the first frame's header, which is shorter in files with one channel. */
const TAG = 0x496e666f;
const TAG_PLACES = [36, 21];
const TAG_LENGTH = 40;
/** The value for a tag that has the number of frames and bytes, and nothing else before the padding. */
const SHORT_TAG = 3;

/**
 * Finds the part of an MP3 file that is sound. Such files have silence at both ends, and say how much. Most browsers
 * cut it off, but some keep it, and repeated sounds would then have a gap. Takes the file's first bytes and its length
 * after decoding.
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
