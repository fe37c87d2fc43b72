import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const FOLDER = "Images/GameObjects/Weather";
/** Of 255. What small things the weather brings are fainter than shots, which must catch the eye first. */
export const FAINT = 150;

/** All of them lie on one page. */
export const loadWeatherPictures = () => Bitmap.loadPackage(`${FOLDER}/package`);

export const getWeatherPicture = (name: string): Bitmap =>
  SharedAssets.getImage(`${FOLDER}/${name}.png`) ?? new Bitmap();
