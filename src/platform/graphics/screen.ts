/** The size for which all games are laid out. The page draws it as large as it can. */
export const SCREEN_WIDTH = 1280;
export const SCREEN_HEIGHT = 720;
export const SCREEN_CENTER_X = SCREEN_WIDTH / 2;
export const SCREEN_CENTER_Y = SCREEN_HEIGHT / 2;
