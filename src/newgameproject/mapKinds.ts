// Views with maps import this file: whatever a map may hold enters itself when its own file is loaded.
import "../gamemanager/map/mapKinds.ts";
import "./sound/MusicNode.ts";
import "./sound/SoundNode.ts";
import "./player/playerKind.ts";
