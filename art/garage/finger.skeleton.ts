/*
 * Exports the skeleton that `pointingFinger` makes from 0.2 for the tutorial.
 */
import { pointingFinger } from "../gui/pointingFinger.ts";
import { skeleton } from "../workshop.ts";

export const tutorialFinger = skeleton("Images/GUITarmacDash/tutorialFinger", pointingFinger(0.2));
