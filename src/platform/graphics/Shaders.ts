import { MODE_ADDITIVE, MODE_HAZY, MODE_PROJECTIVE, MOST_TEXTURES } from "./PolygonBatch.ts";

/**
 * The colours in textures are already multiplied by their alpha. This keeps dark or light rims off the edges of scaled
 * pictures, and added light (alpha 0 with its colour kept) can share a draw call with plain transparency.
 */
export const VERTEX_SHADER = `#version 300 es
precision highp float;
uniform mat4 u_projTrans;
layout(location = 0) in vec2 a_position;
layout(location = 1) in vec4 a_color;
layout(location = 2) in float a_q;
layout(location = 3) in vec2 a_texCoord0;
layout(location = 4) in float a_mode;
out vec4 v_color;
flat out vec3 v_haze;
out vec3 v_texCoord;
flat out int v_unit;

void main() {
  int mode = int(a_mode);
  v_unit = mode % ${MOST_TEXTURES};
  bool isHazy = (mode & ${MODE_HAZY}) != 0;
  v_haze = isHazy ? a_color.rgb : vec3(0.0);
  if ((mode & ${MODE_PROJECTIVE}) != 0) {
    v_color = vec4(1.0);
    v_texCoord = vec3(a_texCoord0, a_q);
  } else {
    // The packed colour has no lowest alpha bit: 254 is full.
    float alpha = a_color.a * (255.0 / 254.0);
    vec3 tint = isHazy ? vec3(1.0) : a_color.rgb;
    v_color = vec4(tint * alpha, (mode & ${MODE_ADDITIVE}) != 0 ? 0.0 : alpha);
    v_texCoord = vec3(a_texCoord0, 1.0);
  }
  gl_Position = u_projTrans * vec4(a_position, 0.0, 1.0);
}
`;

/**
 * Writes the shader's code that chooses a texture. A shader can't pick a unit by number at run time, so it halves its
 * way to the right one.
 */
function chooseTexture(first: number, count: number): string {
  if (count === 1) return `return textureGrad(u_textures[${first}], at, dx, dy);`;
  const half = Math.ceil(count / 2);
  const [low, high] = [chooseTexture(first, half), chooseTexture(first + half, count - half)];
  return `if (v_unit < ${first + half}) { ${low} } else { ${high} }`;
}

export function makeFragmentShader(textureUnits: number): string {
  return `#version 300 es
precision highp float;
precision highp int;
uniform sampler2D u_textures[${textureUnits}];
in vec4 v_color;
flat in vec3 v_haze;
in vec3 v_texCoord;
flat in int v_unit;
out vec4 color;

vec4 readTexture(vec2 at, vec2 dx, vec2 dy) {
  ${chooseTexture(0, textureUnits)}
}

void main() {
  vec2 at = v_texCoord.xy / v_texCoord.z;
  vec4 texel = readTexture(at, dFdx(at), dFdy(at));
  color = vec4(mix(texel.rgb, texel.aaa, v_haze), texel.a) * v_color;
}
`;
}
