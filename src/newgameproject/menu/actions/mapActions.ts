/*
 * Registers the actions by which a click moves, hides, links or plays things on a menu's map. Each
 * maker looks up its entities or checks its parameter once, when the action is made, and the
 * function it returns works on what was found. An entity that joins the map later is therefore not
 * picked up.
 */
import { Cinematic } from "../../../gamemanager/cinematic/Cinematic.ts";
import { DecorationPolygon } from "../../../gamemanager/decorations/DecorationPolygon.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { findAnyEntity, findEntity } from "../findEntity.ts";
import { GlobalGUIAction } from "../GlobalGUIAction.ts";
import { registerAction } from "./ButtonAction.ts";

// Actions that change things on a menu's map. Names that the map doesn't have are ignored.

/** The button that starts a scene is told when it ends. */
registerAction("playCinematic", (name) => {
  const cinematic = findEntity(name, Cinematic);
  return (source) => (source ? cinematic?.playWithTarget(source) : cinematic?.play());
});

const setHidden = (isHidden: boolean) => (name: string | null) => {
  const entity = findAnyEntity(name);
  return () => {
    if (entity) entity.hidden = isHidden;
    // Polygons also carry a `visible` flag, which has to be kept opposite to `hidden`.
    if (entity instanceof DecorationPolygon) entity.visible = !isHidden;
  };
};
registerAction("hide", setHidden(true));
registerAction("unhide", setHidden(false));

/** "parent|child|snap": with a third word, the child also moves to its parent's place. */
registerAction("setParent", (names) => {
  const [parentName, childName, snap] = names?.split("|") ?? [];
  const [parent, child] = [findAnyEntity(parentName), findAnyEntity(childName)];
  return () => {
    if (!parent || !child) return;
    parent.addChild(child);
    if (snap === undefined) return;
    // The order matters: the old position is recorded before the jump overwrites it, and the
    // child's own children move last, when its new position is set.
    child.savePreviousPosition();
    child.position.setXY(parent.position.x, parent.position.y);
    child.moveChildren();
  };
});

registerAction("breakFromParent", (name) => {
  const entity = findAnyEntity(name);
  return () => entity?.breakFromParent();
});

registerAction("removeAllChildren", (name) => {
  const entity = findAnyEntity(name);
  return () => entity?.releaseAllChildren();
});

registerAction("triggerGlobalAction", (words) => {
  const [name, option] = words?.split("|") ?? [];
  const action = findEntity(name, GlobalGUIAction);
  return () => {
    if (option?.includes("checkAllButtonsOff")) action?.checkAllButtonsOff();
  };
});

registerAction("playSound", (id) => {
  const sound = Number(id);
  // Throws while the action is being made, not at the click, so a wrong id such as "abc", which
  // becomes NaN, shows up early.
  if (!Number.isInteger(sound)) throw new Error(`A menu is to play "${id}", which is no sound.`);
  return () => SoundRegistry.playSound(sound);
});
