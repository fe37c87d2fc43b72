// Views that show maps import this file, which registers all the engine's own kinds of objects. The kinds of the game
// are registered by its views.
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
