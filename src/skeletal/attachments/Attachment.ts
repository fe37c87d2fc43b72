/** Something that a slot can show: a picture, a hit area, a path, a clip. */
export abstract class Attachment {
  constructor(readonly name: string) {
    if (name == null) throw new Error("name cannot be null.");
  }
}
