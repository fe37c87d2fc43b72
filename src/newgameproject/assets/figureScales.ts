/** What the table of scales calls the figures of the shooter. */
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

/** 0 is a figure that the table doesn't know: nothing would be seen of it. */
export const makeFigureScales = () =>
  Object.fromEntries(figureNames.map((name) => [name, 0])) as FigureScales;
