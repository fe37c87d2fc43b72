/*
 * Puts the weather of an area into a map as one entity that runs all its parts. The area is looked
 * up, and pictures and sounds are made ready, before the layer is built. Each update moves the
 * wind first and then hands it to litter, gusts and rain, so they share one pace within a step.
 * Painting lays tint, litter, rain, gusts and lightning over each other in that order. Rain and
 * lightning are left out where their share is zero.
 */
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { flight } from "../flight/flight.ts";
import { tellNews } from "../flight/flightNews.ts";
import { HeldSound } from "../sound/HeldSound.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { Gusts } from "./Gusts.ts";
import { Lightning } from "./Lightning.ts";
import { Litter } from "./Litter.ts";
import { readLands } from "./lands.ts";
import { Rain } from "./Rain.ts";
import { Wind } from "./Wind.ts";
import { getWeatherPicture, loadWeatherPictures } from "./weatherPictures.ts";
import { registerWeatherSounds, weatherSounds } from "./weatherSounds.ts";
import { type Weather, weathers } from "./weathers.ts";

const WEATHER_TYPE = 430;
/** Over the land and its sunlight, below whoever flies: it never hides a shot, and a dark land lets them shine. */
const DEPTH = -6;
const DARKEST = 150;
const BRIGHTEST = 90;
/** Less can't be heard. */
const LEAST_RAIN = 0.3;

/** The weather of an area, on the flights of its missions. */
class WeatherLayer extends BoxObject {
  private readonly wind: Wind;
  private readonly litter: Litter;
  private readonly gusts = new Gusts();
  private readonly rain: Rain | null;
  private readonly lightning: Lightning | null;
  private readonly patter = new HeldSound();
  private readonly veil = getWeatherPicture("veil");
  private readonly place = new ImagePlace();

  constructor(
    record: EntityMapInfo,
    map: PolygonMap,
    private readonly weather: Weather,
    /** Told as the flight begins. */
    private news: string | null,
  ) {
    super(WEATHER_TYPE, record);
    const { wind, gusts, rain, thunder } = weather;
    const { cameraRect: view } = CameraController;
    const landAt = readLands(map);
    this.wind = new Wind(wind, gusts, () => SoundRegistry.playSound(weatherSounds.gust));
    this.litter = new Litter(wind, view, landAt);
    this.rain = rain > 0 ? new Rain(rain, view, landAt) : null;
    // Lightning divides its pause by this share, so a zero must not reach it. A draw of 6 at a
    // share of 0.3 makes a pause of 20.
    this.lightning = thunder > 0 ? new Lightning(thunder) : null;
  }

  override update(): void {
    // Nobody could read it under the count-down.
    if (this.news && !flight.screens.current) {
      tellNews(this.news);
      // Forgotten once told, or it would be told again in the next step.
      this.news = null;
    }
    const { cameraRect: view } = CameraController;
    const { wind, patter } = this;
    wind.update();
    this.litter.update(view, wind);
    this.gusts.update(view, wind);
    this.rain?.update(view, wind);
    this.lightning?.update(view);
    // A rain of 0.2 falls without a sound, while one of 0.35 patters. The level's exit silences it
    // too, though the drops go on falling.
    if (flight.levelExitStarted || this.weather.rain < LEAST_RAIN) patter.stop();
    else patter.start(weatherSounds.rain);
    patter.update();
  }

  override paint(batch: Batch, camera: Point): void {
    this.cover(batch, 34, 22, 88, (DARKEST * this.weather.gloom) | 0);
    this.litter.paint(batch, camera);
    this.rain?.paint(batch, camera);
    this.gusts.paint(batch);
    if (!this.lightning) return;
    // The flash lies under the bolt. At a light of 0.5 its alpha is 45, and at 0 nothing is drawn.
    this.cover(batch, 255, 246, 214, (BRIGHTEST * this.lightning.light) | 0);
    this.lightning.paint(batch);
  }

  /** Tints the land. */
  private cover(batch: Batch, red: number, green: number, blue: number, alpha: number): void {
    if (alpha === 0) return;
    const { place, veil } = this;
    place.scaleX = (CameraController.cameraRect.width * 1.1) / veil.width;
    place.scaleY = (CameraController.cameraRect.height * 1.1) / veil.height;
    place.x = -0.05 * CameraController.cameraRect.width;
    place.y = -0.05 * CameraController.cameraRect.height;
    place.red = red;
    place.green = green;
    place.blue = blue;
    place.alpha = alpha;
    Bitmap.drawBitmapAt(batch, veil, place);
  }

  /**
   * The weather goes wherever the camera does, so the answer doesn't hang on a place in the map.
   */
  override areObjectBoundsInsideRect(): boolean {
    return true;
  }
  override shouldUpdateObject(): boolean {
    return true;
  }
}

/** That of an area, which counts from 1, once the camera has its place. */
export function addWeather(map: PolygonMap, area: number, bringsMore = false): void {
  // Area 1 reads the first row. An area without a row gets no layer, and nothing is loaded for it.
  const weather = weathers[area - 1];
  if (!weather) return;
  // Must come before the layer, whose parts look up their pictures while they are built and keep a
  // plain new Bitmap for any that isn't found.
  loadWeatherPictures();
  registerWeatherSounds();
  const record = new EntityMapInfo();
  record.position.z = DEPTH;
  map.addEntity(new WeatherLayer(record, map, weather, bringsMore ? weather.brings : null));
}
