// A skeleton as it is in its file: y goes up, angles turn anticlockwise, and bones and slots are numbers. The lists are
// in the order of the file, with parents before their children.

/** How one key leads to the next: evenly, with a jump at the next key, or by a curve with these two control points. */
export type Curve = "linear" | "step" | readonly [number, number, number, number];

export interface Key {
  time: number;
  values: readonly number[];
  curve?: Curve;
}

export interface FileBone {
  name: string;
  parent: number;
  rotation: number;
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  shearX: number;
  shearY: number;
  length: number;
  transformMode?: number;
}

export interface FileSlot {
  name: string;
  bone: number;
  /** 0xrrggbbaa */
  colour: number;
  /** 0xrrggbb */
  dark?: number;
  attachment: string | null;
  blend: number;
}

export interface FileConstraint {
  name: string;
  order: number;
  bones: readonly number[];
}

export interface FileIk extends FileConstraint {
  target: number;
  mix: number;
  softness: number;
  bend: 1 | -1;
  compress: boolean;
  stretch: boolean;
  uniform: boolean;
}

export interface FileTransform extends FileConstraint {
  target: number;
  local: boolean;
  relative: boolean;
  /** rotation, x, y, scale x, scale y, shear y */
  offsets: readonly [number, number, number, number, number, number];
  /** rotate, translate, scale, shear */
  mixes: readonly [number, number, number, number];
}

export interface FilePath extends FileConstraint {
  targetSlot: number;
  positionMode: number;
  spacingMode: number;
  rotateMode: number;
  offsetRotation: number;
  position: number;
  spacing: number;
  rotateMix: number;
  translateMix: number;
}

/** Pairs of x and y in the space of the slot's bone, or for each vertex the bones that pull it. */
export type Vertices =
  readonly number[] | readonly (readonly { bone: number; x: number; y: number; weight: number }[])[];

export type FileAttachment =
  | {
      kind: "region";
      region: string;
      rotation: number;
      x: number;
      y: number;
      scaleX: number;
      scaleY: number;
      width: number;
      height: number;
      colour: number;
    }
  | { kind: "box"; vertices: Vertices }
  | {
      kind: "mesh";
      region: string;
      colour: number;
      uvs: readonly number[];
      triangles: readonly number[];
      vertices: Vertices;
      hull: number;
    }
  | {
      kind: "linkedMesh";
      region: string;
      colour: number;
      skin: string | null;
      parent: string;
      inheritDeform: boolean;
    }
  | { kind: "path"; closed: boolean; constantSpeed: boolean; vertices: Vertices; lengths: readonly number[] }
  | { kind: "point"; rotation: number; x: number; y: number }
  | { kind: "clip"; endSlot: number; vertices: Vertices };

export interface FileSkinEntry {
  slot: number;
  name: string;
  attachment: FileAttachment;
}

export interface FileSkin {
  name: string;
  bones: readonly number[];
  ik: readonly number[];
  transforms: readonly number[];
  paths: readonly number[];
  entries: readonly FileSkinEntry[];
}

export interface FileEvent {
  name: string;
  int: number;
  float: number;
  text: string;
}

export interface FileBoneTimelines {
  bone: number;
  rotate?: Key[];
  translate?: Key[];
  scale?: Key[];
  shear?: Key[];
}

export interface FileSlotTimelines {
  slot: number;
  attachment?: { time: number; name: string | null }[];
  /** One value: 0xrrggbbaa. */
  colour?: Key[];
  /** Two values: 0xrrggbbaa and the dark 0xrrggbb. */
  twoColours?: Key[];
}

export interface FileDeform {
  skin: number;
  slot: number;
  attachment: string;
  /** Offsets of all vertices from the setup pose. An empty list is the setup pose itself. */
  keys: Key[];
}

export interface FileAnimation {
  name: string;
  slots: readonly FileSlotTimelines[];
  bones: readonly FileBoneTimelines[];
  /** mix, softness, bend, compress, stretch */
  ik: readonly { constraint: number; keys: Key[] }[];
  /** rotate, translate, scale, shear */
  transforms: readonly { constraint: number; keys: Key[] }[];
  paths: readonly { constraint: number; position?: Key[]; spacing?: Key[]; mix?: Key[] }[];
  deforms: readonly FileDeform[];
  /** The slot numbers from back to front, or null for the order of the setup pose. */
  drawOrder: readonly { time: number; slots: readonly number[] | null }[];
  events: readonly { time: number; event: number; int: number; float: number; text: string | null }[];
}

export interface SkeletonFile {
  bones: readonly FileBone[];
  slots: readonly FileSlot[];
  ik: readonly FileIk[];
  transforms: readonly FileTransform[];
  paths: readonly FilePath[];
  /** The attachments of the default skin. */
  entries: readonly FileSkinEntry[];
  skins: readonly FileSkin[];
  events: readonly FileEvent[];
  animations: readonly FileAnimation[];
}
