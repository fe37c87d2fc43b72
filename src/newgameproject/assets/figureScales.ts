/** The names of figures in the table of scales. They belong to the flights. */
export const figureNames = [
  "tutorialSceneScale",
  "tutorialPanelScale",
  "tank1Scale",
  "tank3Scale",
  "tank4Scale",
  "bulletsScale",
  "shotGunBulletScale",
  "vfxScale",
  "vfxScaleGUI",
  "armyTruckScale",
  "helicopterScale",
  "submarine2Scale",
  "submarine3Scale",
  "jumBossWaveScale",
  "parachuteScale",
  "playerScale",
  "powerUpScale",
  "motherbotScale",
  "airStrikePlaneScale",
  "explosiveObjectScale",
  "formationAttackScale",
  "playerDrone",
  "switchScale",
  "directionScale",
  "directionPointerScale",
  "machineGunScale",
  "bombSiteScale",
] as const;

export type FigureScales = Record<(typeof figureNames)[number], number>;

/** Makes a table in which every scale is 0. Figures that keep this scale are invisible. */
export const makeFigureScales = () =>
  Object.fromEntries(figureNames.map((name) => [name, 0])) as FigureScales;
