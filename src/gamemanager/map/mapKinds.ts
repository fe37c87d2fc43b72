// Whoever shows maps imports this file: it brings every kind of object that the engine itself has for them. The kinds of
// a game come with its views.
import "../camera/CameraAutoScroll.ts";
import "../camera/CameraController.ts";
import "../camera/CameraObject.ts";
import "../cinematic/Cinematic.ts";
import "../decorations/decorationKinds.ts";
import "../decorations/DecorationImageADDOWNLOAD.ts";
import "../decorations/ScrollGroup.ts";
import "../entity/GlobalObject.ts";
import "../entity/SlowMoDrawOrder.ts";
import "../gui/HelpText.ts";
import "../spawnpoints/SafePoint.ts";
