import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const FOLDER = "Images/GameObjects/Weather";

/** All of them lie on one page. */
export const loadWeatherPictures = () => Bitmap.loadPackage(`${FOLDER}/package`);

export const getWeatherPicture = (name: string): Bitmap =>
  SharedAssets.getImage(`${FOLDER}/${name}.png`) ?? new Bitmap();
