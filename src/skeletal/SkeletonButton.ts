import type { BoundingBoxAttachment } from "./attachments/BoundingBoxAttachment.ts";
import type { Skeleton } from "./Skeleton.ts";

/** A button over one hit area of a skeleton. The engine decides what the button does. */
export interface SkeletonButton {
  readonly attachment: BoundingBoxAttachment;
  readonly skeleton: Skeleton;
}

type ButtonMaker = (attachment: BoundingBoxAttachment, skeleton: Skeleton) => SkeletonButton;

let makeButton: ButtonMaker = (attachment, skeleton) => ({ attachment, skeleton });

/** The engine's button class registers itself here. */
export function registerSkeletonButton(maker: ButtonMaker): void {
  makeButton = maker;
}

export function createSkeletonButton(attachment: BoundingBoxAttachment, skeleton: Skeleton): SkeletonButton {
  return makeButton(attachment, skeleton);
}
