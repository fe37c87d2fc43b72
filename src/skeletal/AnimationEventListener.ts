/** What a key of an event timeline carries. One object is reused for every event: copy what you keep. */
export interface AnimationEvent {
  float: number;
  int: number;
  text: string;
}

/** The owner of an animation hears here what it does. Ids are those of `PlatformService.getAnimID`. */
export interface AnimationEventListener {
  onAnimationEvent?(event: Readonly<AnimationEvent>): void;
  onAnimationSwitched?(previousId: number, nextId: number): void;
  onAnimationComplete?(id: number): void;
}
