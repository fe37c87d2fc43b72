/*
 * Converts the tracks of a parsed snippet into keys with a frame and plain values, which
 * `buildTimelines` then sorts and gives to timelines. Places, angles and sizes go through
 * `readPlace`, with angles and sizes made relative to the actor's setup. Texture and vertex tracks
 * are texts of faces, and both are put into the same order of depth so that their numbers match.
 * Reading a sound track also registers the sounds that it plays.
 */
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { skeletonHost } from "../../skeletal/SkeletonHost.ts";
import { splitMeshes, splitTuples } from "../map/describeRecord.ts";
import { Utility } from "../Utility.ts";
import type { PlaceEntry, SnippetActor } from "./snippetFile.ts";
import type { AnimationKey } from "./timeLine/AnimationStateCinematicTimeLine.ts";
import type { SoundKey } from "./timeLine/AudioCinematicTimeline.ts";
import type { ActionKey } from "./timeLine/CinematicActionTimeLine.ts";
import type { ValueKey } from "./timeLine/ValueTimeLine.ts";

// Turns the tracks of a snippet into the keys of timelines.

type Setup = SnippetActor["setup"];
type Axis = "x" | "y" | "z";

const HANDLES_OF_AXES = { x: "0", y: "1", z: "2" } as const;

/** The vertices of a face. In a snippet, "],[" separates the faces, and "),(" the vertices. */
type Face = readonly (readonly number[])[];

/**
 * Any name other than LINEAR gives steps. `readPlace` handles BEZIER before it gets here.
 */
function readInterpolation(name: string): "linear" | "step" {
  return name === "LINEAR" ? "linear" : "step";
}

function readPlace(
  entry: PlaceEntry,
  axes: readonly Axis[],
  convert: (value: number, axis: Axis) => number = (value) => value,
): ValueKey {
  const curves = entry.bezier_handles;
  const isCurve = entry.interpolation === "BEZIER";
  return {
    frame: entry.time,
    interpolation: isCurve ? (curves ? "bezier" : "linear") : readInterpolation(entry.interpolation),
    values: axes.map((axis) => convert(entry[axis], axis)),
    bezierHandles: axes.map((axis) => {
      const curve = curves?.[HANDLES_OF_AXES[axis]];
      return curve ? [convert(curve.handle_left_y, axis), convert(curve.handle_right_y, axis)] : null;
    }),
  };
}

export function readLocationTimeline(track: SnippetActor["Location"]): ValueKey[] {
  return track.map((entry) => readPlace(entry, ["x", "y", "z"]));
}

export function readRotationTimeline(track: SnippetActor["ROTATION"], { rotation }: Setup): ValueKey[] {
  // The angle is relative to the setup: 30 degrees with a setup of 10 gives 20.
  return track.map((entry) => readPlace(entry, ["z"], (degrees) => degrees - rotation.z));
}

/** Keeps the sign of a height only on a curve, because only there a picture can turn upside down. */
export function readScaleTimeline(track: SnippetActor["Scale"], { scale }: Setup): ValueKey[] {
  return track.map((entry) =>
    readPlace(entry, ["x", "y"], (size, axis) => {
      if (axis === "x") return size / scale.x;
      // With a setup height of 2, a height of -4 gives -2 on a curve and 2 otherwise. The width
      // keeps its sign in both cases.
      return entry.interpolation === "BEZIER" ? size / scale.y : Math.abs(size / scale.y);
    }),
  );
}

export function readColorTimeline(track: SnippetActor["color"]): ValueKey[] {
  return track.map(({ time, interpolation, red, green, blue, alpha }) => ({
    frame: time,
    interpolation: readInterpolation(interpolation),
    values: [red, green, blue, alpha],
  }));
}

function readFaces(text: string): Face[] {
  return splitMeshes(text).map(splitTuples);
}

/**
 * Sorts the faces of a texture from back to front, as a figure keeps them. The snippet has them in the order of the
 * same key's vertices.
 */
function orderFaces(faces: readonly Face[], vertices: readonly Face[] | undefined): readonly Face[] {
  if (!vertices) return faces;
  // The third number of a face's first vertex stands for the whole face. First vertices with z of
  // 5, 1 and 3 give the order second, third, first. A face without that number counts as 0.
  const depth = (index: number) => vertices[index]?.[0]?.[2] ?? 0;
  return faces
    .map((face, index) => ({ face, depth: depth(index) }))
    .sort((a, b) => a.depth - b.depth)
    .map(({ face }) => face);
}

export function readUVTimeline({ UVS, Vertices }: SnippetActor): ValueKey[] {
  return UVS.map((entry, index) => {
    // Texture and vertex entries are paired by their place in the list, not by their time.
    const vertices = Vertices[index];
    const faces = orderFaces(readFaces(entry.UVS), vertices && readFaces(vertices.verts));
    return {
      frame: entry.time,
      interpolation: readInterpolation(entry.interpolation),
      values: faces.flat(2),
    };
  });
}

export function readVertexTimeline({ Vertices, setup }: SnippetActor): ValueKey[] {
  const { scale, rotation } = setup;
  // Applies the setup's angle and scale around the origin and drops z, so a vertex yields two
  // values.
  const place = ([x = 0, y = 0]: readonly number[]) => [
    Utility.transformPointX(0, 0, x, y, rotation.z, scale.x, scale.y),
    Utility.transformPointY(0, 0, x, y, rotation.z, scale.x, scale.y),
  ];
  return Vertices.map((entry) => {
    const faces = readFaces(entry.verts);
    return {
      frame: entry.time,
      interpolation: readInterpolation(entry.interpolation),
      values: orderFaces(faces, faces).flat().flatMap(place),
    };
  });
}

/** How far the texture moves between its first two keys. */
export function readTextureSpan({ UVS }: SnippetActor): number | null {
  // Compares only the first coordinate of the first vertex of the first face, as in 0.25 and 0.75,
  // which give 0.5. The entries are taken in file order, and fewer than two give null.
  const [first, second] = UVS.map((entry) => readFaces(entry.UVS)[0]?.[0]?.[0] ?? 0);
  return first === undefined || second === undefined ? null : second - first;
}

/** Reads the changes of animation, "animation|name|loops|restarts". The same track also holds all other actions. */
export function readAnimationTimeline(track: SnippetActor["gameAction"]): AnimationKey[] {
  return track.filter(isAnimation).map(({ time, action }) => {
    // "animation|walk|2|1" plays walk with a loop value of 2 and restarts it. Missing fields
    // become empty texts, and any last field other than "1" means no restart.
    const [, name = "", loops = "", restarts = ""] = action.split("|").map((field) => field.trim());
    return {
      frame: time,
      animationId: PlatformService.getAnimID(name),
      animationLoops: Utility.parseIntArray([loops])[0] ?? 1,
      restartAnimation: restarts === "1",
    };
  });
}

export function readActionTimeline(track: SnippetActor["gameAction"]): ActionKey[] {
  const actions = track.filter((entry) => !isAnimation(entry));
  return actions.map(({ time, action }) => {
    const actionParameters = action.split("|");
    // The parameters still include the name at index 0, and only `actionName` is trimmed: "open|
    // door" gives "open" and ["open", " door"].
    return { frame: time, actionName: (actionParameters[0] ?? "").trim(), actionParameters };
  });
}

/**
 * Looks for the word anywhere in the text, in lower case. Both readers of `gameAction` rely on
 * this one test, so no entry is lost or read twice.
 */
function isAnimation({ action }: { readonly action: string }): boolean {
  return action.includes("animation");
}

export function readAudioTimeline(track: SnippetActor["sound"]): SoundKey[] {
  return track.map(({ time, action, path, name, loopCount, volume }) => {
    // The id comes from the path alone, with backslashes turned into slashes. The name only has to
    // be present, and without either of them the id is 0.
    const soundId = path && name ? PlatformService.getAnimID(path.replaceAll("\\", "/")) : 0;
    if (path && soundId && action === "play") skeletonHost.sounds?.registerSound(soundId, path);
    // Only -1 makes a sound endless. Other loop counts aren't passed on.
    return { frame: time, soundAction: action, soundId, volume, isLooping: loopCount === -1 };
  });
}
