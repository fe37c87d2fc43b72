/*
 * Lays out a demonstration flight over two sea and two farm tiles, with fixed groups of toys first
 * and then looping rows of kites, since an empty first list makes `waves` skip the winning relay.
 */
import { map } from "../mapWorkshop.ts";
import {
  alarm,
  beetle,
  crab,
  cuckoo,
  drum,
  jack,
  kettle,
  kite,
  mouse,
  top,
  urchin,
  whirl,
  worm,
} from "./army.ts";
import { course } from "./course.ts";

/**
 * `at` counts from the plane's start: 700 is 120 past the horizon of 580, so one second in.
 */
const { map: size, frame, at, waves } = course("sea", "sea", "farm", "farm");
const IN_A_ROW = [-340, -170, 0, 170, 340];

/** All toys, a few at a time. Open this map to see how they behave. */
export const parade = map("maps/army/parade", {
  ...size,
  things: [
    frame,
    at(700, ...IN_A_ROW.map((x, i) => beetle([640 + x, -50 * (i % 2), 8]))),
    at(1100, top([420, 0, 8]), whirl([640, -200, 8]), urchin([900, -60, 8])),
    at(1500, kettle([640, 0, 8]), mouse([200, -300, 8]), mouse([1080, -420, 8])),
    at(2000, jack([300, 0, 5]), alarm([800, 0, 8]), worm([500, -200, 8])),
    at(2500, cuckoo([900, 0, 8]), drum([400, 0, 5]), crab([1000, -300, 5])),
    waves([], [[[5, IN_A_ROW.map((x) => kite([640 + x, 0]))]]]),
  ],
});
