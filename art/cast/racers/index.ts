export { bunny } from "./bunny.ts";
export { corgi } from "./corgi.ts";
export { panda } from "./panda.ts";
export { pig } from "./pig.ts";
export { tiger } from "./tiger.ts";
export { wimbrel } from "./wimbrel.ts";
