/*
 * Turns a description of bones, slots and parts into a skeleton file and its painted pictures.
 * Bones are planned first, because slots and pulled meshes need their indexes and matrices, and
 * slots are numbered before any part is compiled, because a clip may name a later slot. Each part
 * then becomes an attachment, while a plan beside the file keeps what animations need to know
 * about the slot. The description has y going down and angles turning clockwise; the signs are
 * turned only where values go into the file.
 */
import type {
  Bone,
  Mesh,
  Part,
  Picture,
  PicturePart,
  Point,
  SkeletonDescription,
  Slot,
} from "../../../art/workshop.ts";
import { listNames, mistake } from "../mistake.ts";
import { type Painted, paintLater, paintPicture, trim } from "../pictures/paintPicture.ts";
import { packColour, parseColour } from "./colour.ts";
import { compileAnimations } from "./compileAnimations.ts";
import type {
  FileAttachment,
  FileBone,
  FileSkinEntry,
  FileSlot,
  SkeletonFile,
  Vertices,
} from "./SkeletonFile.ts";

const WHITE = 0xffffffff;
/**
 * The position in this list is the number written to the file, so the order matters. checkSkeleton
 * relies on 0 for normal.
 */
const BLENDS = ["normal", "additive", "multiply", "screen"];

/** In screen directions: [a, b, c, d, x, y] moves a point to (a x + c y + x, b x + d y + y). */
type Matrix = readonly [number, number, number, number, number, number];

/** The points of a mesh, box or clip that an animation can move. */
interface Bendable {
  readonly attachment: string;
  readonly points: readonly Point[];
  /** Turns a distance on the screen into the file's offsets for this point. */
  readonly offsets: (point: number, x: number, y: number) => readonly number[];
}

/** What the compiler knows about a slot beyond what is in the file. */
export interface SlotPlan {
  /**
   * Equals the slot's place in the file's list, as both come from the same loop.
   */
  readonly index: number;
  readonly slot: Slot;
  readonly parts: ReadonlyMap<string, Part>;
  /** The part that it shows in the setup pose. */
  readonly shown: string | null;
  readonly bendables: readonly Bendable[];
}

export interface BonePlan {
  readonly index: number;
  readonly bone: Bone;
  /**
   * Leads from the bone's space to that of the skeleton in the setup pose, still with y going
   * down.
   */
  readonly world: Matrix;
}

export interface CompiledSkeleton {
  readonly file: SkeletonFile;
  /**
   * Keyed by the names that the attachments carry as their region.
   */
  readonly regions: ReadonlyMap<string, Painted>;
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;

function worldMatrix(bone: Bone, [a, b, c, d, x, y]: Matrix): Matrix {
  const { rotate = 0, scaleX = 1, scaleY = 1, shearX = 0, shearY = 0 } = bone;
  // The directions of the bone's two axes. With y going down, positive angles turn clockwise: at
  // 90 degrees the x axis points down the screen.
  const along = radians(rotate + shearX);
  const across = radians(rotate + 90 + shearY);
  const [e, f, g, h] = [
    Math.cos(along) * scaleX,
    Math.sin(along) * scaleX,
    Math.cos(across) * scaleY,
    Math.sin(across) * scaleY,
  ];
  // The bone's position is given in its parent's space, so it passes through the parent's matrix.
  // Under a parent at (10, 0) turned by 90 degrees, a bone at (5, 0) lands at (10, 5).
  const [boneX, boneY] = [bone.x ?? 0, bone.y ?? 0];
  return [
    a * e + c * f,
    b * e + d * f,
    a * g + c * h,
    b * g + d * h,
    a * boneX + c * boneY + x,
    b * boneX + d * boneY + y,
  ];
}

/** Turns a vector back into the space of a matrix. With 1 for `at`, it turns a point. */
function into([a, b, c, d, x, y]: Matrix, pointX: number, pointY: number, at: 0 | 1): Point {
  // The matrix must not flatten the plane, as a scale of 0 does, because the determinant is then 0
  // and can't be divided by.
  const determinant = a * d - b * c;
  // With 0 the origin of the matrix is left out, so a distance is turned and scaled but not
  // shifted.
  const [toX, toY] = [pointX - at * x, pointY - at * y];
  return [(d * toX - c * toY) / determinant, (a * toY - b * toX) / determinant];
}

/** Puts parents before their children. Otherwise the author's order stays. */
function planBones(description: Readonly<Record<string, Bone>>): Map<string, BonePlan> {
  // There is a root even if the description has none; one that it does have replaces the empty
  // one.
  const bones: Record<string, Bone> = { root: {}, ...description };
  const plans = new Map<string, BonePlan>();
  // Plans the parent first by calling itself. The list below holds the bones that wait for this
  // one, so meeting a name again in it means a circle: with a on b and b on a, the third call
  // finds a in the list.
  const add = (name: string, below: readonly string[]): BonePlan => {
    const known = plans.get(name);
    if (known) return known;
    const bone = bones[name];
    if (!bone) return mistake(`Bone "${below.at(-1)}" hangs on "${name}", which isn't there.`);
    if (below.includes(name)) mistake(`Bone "${name}" hangs on itself.`);
    if (/inherit/i.test(name))
      mistake(`Bone "${name}" may not have "inherit" in its name: the game treats such bones apart.`);
    const parent = name === "root" ? null : add(bone.on ?? "root", [...below, name]);
    // The index is taken after the parent was added, so it is higher than the parent's, and root
    // gets 0.
    const plan = { index: plans.size, bone, world: worldMatrix(bone, parent?.world ?? [1, 0, 0, 1, 0, 0]) };
    plans.set(name, plan);
    return plan;
  };
  for (const name of Object.keys(bones)) add(name, []);
  return plans;
}

/** The pictures of a skeleton. Each is painted once, even if several slots show it. */
class Regions {
  readonly painted = new Map<string, Painted>();
  /**
   * Looks pictures up by object, not by content: two equal pictures in separate objects are
   * painted separately.
   */
  private readonly names = new Map<Picture, string>();

  constructor(
    private readonly untrimmed: ReadonlySet<Picture>,
    private readonly isSketch: boolean,
  ) {}

  nameOf(picture: Picture, slot: string, part: string): string {
    const known = this.names.get(picture);
    if (known !== undefined) return known;
    // The first picture with a part's name gets it plain. A later, different one is told apart by
    // its slot, as in "hat/front" beside "front".
    const name = this.painted.has(part) ? `${slot}/${part}` : part;
    this.painted.set(name, this.paint(picture, name));
    this.names.set(picture, name);
    return name;
  }

  private paint(picture: Picture, name: string): Painted {
    if (this.isSketch) return paintLater(picture, name);
    const painted = paintPicture(picture, name);
    // A picture used by a mesh keeps its borders, even where a plain part shows it too. After
    // trimming, mesh points on the border could lie outside the picture.
    return picture.untrimmed || this.untrimmed.has(picture) ? painted : trim(painted, name);
  }

  get(name: string): Painted {
    return this.painted.get(name) ?? mistake(`Picture "${name}" was never painted.`);
  }
}

function compilePicture(part: PicturePart, region: string, painted: Painted): FileAttachment {
  const { x = 0, y = 0, rotate = 0, scaleX = 1, scaleY = 1 } = part;
  // Painted sizes are in pixels, and the density is the number of pixels to a unit.
  const width = painted.width / painted.density;
  const height = painted.height / painted.density;
  // The file places a region by its middle, so the middle is found from the painted edge, then
  // scaled, turned and moved. With density 2, left 20 and width 100, the region is 50 wide and its
  // middle lies at 10 + 25 = 35.
  const middleX = (painted.left / painted.density + width / 2) * scaleX;
  const middleY = (painted.top / painted.density + height / 2) * scaleY;
  const [sin, cos] = [Math.sin(radians(rotate)), Math.cos(radians(rotate))];
  return {
    kind: "region",
    region,
    rotation: -rotate,
    x: x + middleX * cos - middleY * sin,
    y: -(y + middleX * sin + middleY * cos),
    scaleX,
    scaleY,
    width,
    height,
    colour: part.colour ? packColour(parseColour(part.colour)) : WHITE,
  };
}

const flat = (points: readonly Point[]) => points.flatMap(([x, y]) => [x, -y]);
/**
 * For points that follow the slot's bone alone, which need nothing but the change of sign,
 * whichever point it is.
 */
const screenOffsets: Bendable["offsets"] = (_, x, y) => [x, -y];

function corners(
  box: readonly [number, number, number, number] | readonly Point[],
  name: string,
): readonly Point[] {
  // A number in front means four edges, anything else a list of corners. An empty list goes this
  // way too and fails for having too few.
  if (typeof box[0] !== "number") {
    const points = box as readonly Point[];
    return points.length >= 3 ? points : mistake(`Area "${name}" needs at least three corners.`);
  }
  const [left, top, right, bottom] = box as readonly [number, number, number, number];
  // Written as a negation so that NaN fails as well, since comparisons with it are false.
  if (!(left < right && top < bottom))
    mistake(`Box "${name}" must be [left, top, right, bottom] with the smaller numbers first.`);
  return [
    [left, top],
    [right, top],
    [right, bottom],
    [left, bottom],
  ];
}

function compileMesh(
  mesh: Mesh,
  name: string,
  own: BonePlan,
  bones: ReadonlyMap<string, BonePlan>,
): { vertices: Vertices; offsets: Bendable["offsets"] } {
  const { pull } = mesh;
  // Without pulls the mesh moves with its slot's bone, and the points stay in that bone's space.
  if (!pull) return { vertices: flat(mesh.points), offsets: screenOffsets };
  const pulls = mesh.points.map(([x, y]) => {
    const [a, b, c, d, ownX, ownY] = own.world;
    // The point is given in the space of the slot's bone. It goes to the skeleton's space first,
    // and from there into the space of each bone that pulls it.
    const [worldX, worldY] = [a * x + c * y + ownX, b * x + d * y + ownY];
    // Bones without a positive weight are left out, so they add neither vertices nor offsets.
    const shares = Object.entries(pull(x, y)).filter(([, weight]) => weight > 0);
    const sum = shares.reduce((total, [, weight]) => total + weight, 0);
    if (Math.abs(sum - 1) > 0.001)
      mistake(`The pulls on mesh "${name}" at (${x}, ${y}) add up to ${sum}, not 1.`);
    return shares.map(([boneName, weight]) => {
      const bone =
        bones.get(boneName) ?? mistake(`Mesh "${name}" is pulled by bone "${boneName}", which isn't there.`);
      const [localX, localY] = into(bone.world, worldX, worldY, 1);
      return { bone, weight, x: localX, y: localY };
    });
  });
  // Walks the same pulls as the vertices, so offsets and vertices keep the same order. A point
  // pulled by two bones gives four numbers. Each bone gets the full distance, because the weights
  // add up to 1 and share it out when the bones' results are mixed.
  const offsets: Bendable["offsets"] = (point, x, y) => {
    const [a, b, c, d] = own.world;
    return (pulls[point] ?? []).flatMap(({ bone }) => {
      const [localX, localY] = into(bone.world, a * x + c * y, b * x + d * y, 0);
      return [localX, -localY];
    });
  };
  return {
    vertices: pulls.map((ofPoint) =>
      ofPoint.map(({ bone, x, y, weight }) => ({ bone: bone.index, x, y: -y, weight })),
    ),
    offsets,
  };
}

function partsOf(slot: Slot): ReadonlyMap<string, Part> {
  if ("parts" in slot) return new Map(Object.entries(slot.parts));
  // The colour stays with the slot, because animations change it there.
  const { colour, ...part } = slot;
  // A slot that is itself a part has a single one under its own name.
  return new Map([[slot.name, part]]);
}

const shownPart = (slot: Slot): string | null => {
  if (!("parts" in slot)) return slot.hidden ? null : slot.name;
  // Undefined means the first part listed, or nothing if there are none, while null hides the slot
  // on purpose.
  return slot.show === undefined ? (Object.keys(slot.parts)[0] ?? null) : slot.show;
};

/** What the parts of a skeleton may refer to. */
interface Surroundings {
  readonly bones: ReadonlyMap<string, BonePlan>;
  readonly slotNumbers: ReadonlyMap<string, number>;
  readonly regions: Regions;
}

function compilePart(
  part: Part,
  name: string,
  slot: Slot,
  bone: BonePlan,
  { bones, slotNumbers, regions }: Surroundings,
): { readonly attachment: FileAttachment; readonly bendable?: Bendable } {
  if ("picture" in part) {
    // Must come before regions.get, because nameOf is what paints the picture.
    const region = regions.nameOf(part.picture, slot.name, name);
    return { attachment: compilePicture(part, region, regions.get(region)) };
  }
  if ("mesh" in part) {
    const { points, triangles, outline, picture } = part.mesh;
    const region = regions.nameOf(picture, slot.name, name);
    const { width, height, left, top, density } = regions.get(region);
    const { vertices, offsets } = compileMesh(part.mesh, name, bone, bones);
    // The uvs run from 0 to 1 across the painted picture. With density 2, left 10 and width 100, a
    // point at x 30 gets (60 - 10) / 100 = 0.5.
    const attachment: FileAttachment = {
      kind: "mesh",
      region,
      colour: part.colour ? packColour(parseColour(part.colour)) : WHITE,
      uvs: points.flatMap(([x, y]) => [(x * density - left) / width, (y * density - top) / height]),
      triangles: triangles.flat(),
      vertices,
      hull: outline,
    };
    return { attachment, bendable: { attachment: name, points, offsets } };
  }
  const points = corners("box" in part ? part.box : part.clip, name);
  // Boxes and clips can't be pulled by several bones, so plain offsets are enough.
  const bendable = { attachment: name, points, offsets: screenOffsets };
  if ("box" in part) {
    if (name !== slot.name)
      mistake(`Box "${name}" must have the name of its slot, "${slot.name}": the game looks for both.`);
    return { attachment: { kind: "box", vertices: flat(points) }, bendable };
  }
  const endSlot =
    slotNumbers.get(part.until) ?? mistake(`Clip "${name}" ends at slot "${part.until}", which isn't there.`);
  return { attachment: { kind: "clip", endSlot, vertices: flat(points) }, bendable };
}

function numberSlots(slots: readonly Slot[]): ReadonlyMap<string, number> {
  const numbers = new Map<string, number>();
  for (const { name } of slots) {
    // A name must stand for one slot, because the numbers and the plans are looked up by it.
    if (numbers.has(name)) mistake(`Two slots are called "${name}".`);
    numbers.set(name, numbers.size);
  }
  return numbers;
}

/**
 * The map keeps the order in which planBones added the bones, so places in this list match the
 * indexes. A bone turned 30 degrees clockwise is written as -30, and root has the parent -1.
 */
const compileBones = (bones: ReadonlyMap<string, BonePlan>): FileBone[] =>
  [...bones].map(([name, { bone }]) => ({
    name,
    parent: name === "root" ? -1 : (bones.get(bone.on ?? "root")?.index ?? 0),
    rotation: -(bone.rotate ?? 0),
    x: bone.x ?? 0,
    y: -(bone.y ?? 0),
    scaleX: bone.scaleX ?? 1,
    scaleY: bone.scaleY ?? 1,
    shearX: -(bone.shearX ?? 0),
    shearY: -(bone.shearY ?? 0),
    length: bone.length ?? 0,
  }));

/**
 * Turns a description into a skeleton. `isSketch` is for a look at single poses: pictures keep their borders, and are
 * painted only when they are drawn.
 */
export function compileSkeleton(description: SkeletonDescription, isSketch = false): CompiledSkeleton {
  const bones = planBones(description.bones ?? {});
  const slotNumbers = numberSlots(description.slots);
  // Gathered before anything is painted. Otherwise a picture that a plain part shows first would
  // already be trimmed when its mesh comes up.
  const meshPictures = description.slots
    .flatMap((slot) => [...partsOf(slot).values()])
    .flatMap((part) => ("mesh" in part ? [part.mesh.picture] : []));
  const regions = new Regions(new Set(meshPictures), isSketch);

  const entries: FileSkinEntry[] = [];
  const slots: FileSlot[] = [];
  const plans = new Map<string, SlotPlan>();
  description.slots.forEach((slot, index) => {
    // Without a bone of its own choice, a slot sits on the bone with its name, or else on root.
    const boneName = slot.bone ?? (bones.has(slot.name) ? slot.name : "root");
    const bone =
      bones.get(boneName) ?? mistake(`Slot "${slot.name}" sits on bone "${boneName}", which isn't there.`);
    const parts = partsOf(slot);
    const shown = shownPart(slot);
    if (shown !== null && !parts.has(shown))
      mistake(`Slot "${slot.name}" shows "${shown}", but has only ${listNames(parts.keys())}.`);
    const bendables: Bendable[] = [];
    // All parts become entries, including hidden ones, so that animations can switch to them. The
    // setup pose picks one by its name in the slot.
    for (const [name, part] of parts) {
      const { attachment, bendable } = compilePart(part, name, slot, bone, { bones, slotNumbers, regions });
      entries.push({ slot: index, name, attachment });
      if (bendable) bendables.push(bendable);
    }
    plans.set(slot.name, { index, slot, parts, shown, bendables });
    slots.push({
      name: slot.name,
      bone: bone.index,
      colour: slot.colour ? packColour(parseColour(slot.colour)) : WHITE,
      attachment: shown,
      blend: BLENDS.indexOf(slot.blend ?? "normal"),
    });
  });

  // Built after the loop, because the animations need the finished plans of all slots. They fill
  // in the last two lists, animations and events.
  const file: SkeletonFile = {
    bones: compileBones(bones),
    slots,
    ik: [],
    transforms: [],
    paths: [],
    entries,
    skins: [],
    ...compileAnimations(description, bones, plans),
  };
  return { file, regions: regions.painted };
}
