/** A sound file of the page's audio: starts instances, each with its own volume, loop and place. */
export class SoundHTML {
  constructor(readonly address: string) {}
}
