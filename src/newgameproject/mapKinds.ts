// Whatever a map may hold enters itself when its file is loaded. Views with maps import this list of them.
import "../gamemanager/camera/CameraAutoScroll.ts";
import "../gamemanager/camera/CameraController.ts";
import "../gamemanager/camera/CameraObject.ts";
import "../gamemanager/cinematic/Cinematic.ts";
import "../gamemanager/decorations/decorationKinds.ts";
import "../gamemanager/entity/GlobalObject.ts";
import "../gamemanager/spawnpoints/SafePoint.ts";
import "./sound/MusicNode.ts";
import "./sound/SoundNode.ts";
import "./player/playerKind.ts";
