/** All pictures by name: "greenhouse-3" is the third greenhouse, "greenhouse-3-tall" the same cut for a poster. */
import { type Shape, createArt, group } from "../drawing/drawing";
import type { Scenery } from "../drawing/furniture";
import * as indoors from "./indoors";
import { dayMoods, evening } from "../drawing/palettes";
import { drawMeeting } from "./portraits";
import * as outdoors from "./outdoors";
import { seededChoice } from "../seededChoice";
import * as stillLifes from "./stillLifes";
import { pictureSize } from "../pictureSize";
import type { View } from "../transformations";

/** Some pictures name a detail: "plant-orchid-2". */
const scenes: Record<string, (art: Scenery, detail: string) => Shape> = {
  store: outdoors.storeFront,
  greenhouse: outdoors.greenhouse,
  terrace: outdoors.terrace,
  country: outdoors.countryside,
  town: outdoors.town,
  delivery: outdoors.delivery,
  solar: outdoors.solarRoof,
  vegetables: outdoors.vegetableGarden,
  bees: outdoors.beeMeadow,
  cycling: outdoors.cyclists,
  living: indoors.livingRoom,
  kitchen: indoors.kitchen,
  lamps: indoors.lampDepartment,
  aisle: indoors.storeAisle,
  checkout: indoors.checkout,
  office: indoors.office,
  warehouse: indoors.warehouse,
  workshop: indoors.workshop,
  paint: indoors.paintShop,
  desk: indoors.desk,
  party: indoors.party,
  team: indoors.teamPhoto,
  plant: stillLifes.plantPortrait,
  plants: stillLifes.plantShelf,
  lunch: stillLifes.lunch,
  figures: stillLifes.growingFigures,
  safety: stillLifes.safetyGear,
  phone: stillLifes.phoneInHand,
  parcels: stillLifes.parcels,
  locked: stillLifes.locked,
  pattern: stillLifes.pattern,
};

export interface Drawing {
  /** SVG in a space of 1600 by 900, or less around the middle. */
  shape: Shape;
  /**
   * The window to show, in the units of the shape; the shape itself is not cut.
   */
  space: View;
}

/** Scenes with writing in them cannot be turned round. */
const withLetters = ["store", "delivery", "aisle", "checkout", "phone", "safety", "figures"];

/** Close-ups look best where people are; these are composed as a whole. */
const onlyWhole = [
  "plant",
  "lunch",
  "phone",
  "safety",
  "locked",
  "figures",
  "parcels",
  "desk",
  "party",
  "team",
  "aisle",
];

export function drawScene(name: string): Drawing | undefined {
  // The ending just sets the proportions, so it goes before the name becomes the seed:
  // "greenhouse-3-tall" and "greenhouse-3" show the same picture.
  const plainName = name.replace(/-(photo|square|tall)$/, "");
  const { width, height } = pictureSize(name);
  // The width of the cut at the full height of 900: a square gives 900, 16 by 9 gives 1600.
  const whole = (900 / height) * width;
  const person = /^meet-(.+)$/.exec(plainName)?.[1];
  if (person)
    return { shape: drawMeeting(person), space: { x: (1600 - whole) / 2, y: 0, width: whole, height: 900 } };

  // A detail must be letters: "plant-orchid-2" gives "orchid", while "greenhouse-3" leaves it
  // empty. A kind without an entry in `scenes` ends in undefined.
  const [, kind = "", detail = ""] = /^([a-z]+)(?:-([a-z]+))?/.exec(plainName) ?? [];
  const scene = scenes[kind];
  if (!scene) return undefined;
  const choice = seededChoice(plainName);
  // Turned round, x becomes 1600 - x, so 100 lands at 1500 and writing would read backwards.
  const mirrored = !withLetters.includes(kind) && choice.chance(0.5);
  const closeness = onlyWhole.includes(kind) ? 1 : choice.pick([1, 1.12, 1.25]);
  const [across, down] = [choice.between(0.25, 0.75), choice.between(0.55, 0.85)];
  const art = createArt(choice, choice.chance(0.13) ? evening : choice.pick(dayMoods));
  const shape = group([scene(art, detail)], mirrored ? { transform: "translate(1600 0) scale(-1 1)" } : {});
  // Coming closer shrinks the window, not the drawing: at 1.25 a width of 1600 becomes 1280 by
  // 720. `across` then places it within the spare 320, so 0.25 gives x 80. At closeness 1 it stays
  // in the middle, with y at 0.
  const space = { width: whole / closeness, height: 900 / closeness };
  const middle = closeness > 1 ? across : 0.5;
  // The definitions are asked for after the scene is drawn, because drawing it is what fills `art`
  // with gradients.
  return {
    shape: art.definitions() + shape,
    space: { ...space, x: (1600 - space.width) * middle, y: (900 - space.height) * down },
  };
}
