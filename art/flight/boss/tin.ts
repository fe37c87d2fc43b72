/*
 * Holds two colours and a small brass rivet that the painters of the boss share.
 */
import type { Brush } from "../../paint/Brush.ts";
import { oval } from "../../paint/shapes.ts";
import { BRASS } from "../tin.ts";

export const TIN = "#f3ecff";
export const ROSE = "#ff4f86";

export const rivet = (brush: Brush, x: number, y: number, radius = 4) =>
  brush.form(oval(x, y, radius), { fill: BRASS, depth: 2, line: 1.2 });
