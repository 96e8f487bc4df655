/** The light in which a scene stands: each mood is a set of colours that go together. */

export interface Colours {
  /**
   * The two ends of a fade, and their order matters: `windowView` blends its hills with the second
   * one.
   */
  sky: [string, string];
  /**
   * Colours both the disc in a window's view and the patch of light on the floor.
   */
  sun: string;
  wall: string;
  floor: string;
  wood: string;
  leaf: string;
  leafWarm: string;
  main: string;
  warm: string;
  accent: string;
  soft: string;
  light: string;
  ink: string;
  metal: string;
  /** How strongly lamps shine. */
  lamps: number;
}

/**
 * The base that the other moods spread and then change, so an edit here reaches each mood that
 * does not set the colour itself. The spread has to stay first, or it would overwrite the changes.
 * Wood, light, ink, metal and lamps are the same in all daylight moods.
 */
const day: Colours = {
  sky: ["#a9d3dc", "#f6ead3"],
  sun: "#fff3d0",
  wall: "#f3e4cf",
  floor: "#d9b48c",
  wood: "#b87f55",
  leaf: "#3d8064",
  leafWarm: "#86a95c",
  main: "#1f6350",
  warm: "#dd7551",
  accent: "#efb552",
  soft: "#f3c5aa",
  light: "#fdf6ea",
  ink: "#26393a",
  metal: "#90a5a6",
  lamps: 0.3,
};

/** Daylight, as it falls into the room or the picture. */
export const dayMoods: Colours[] = [
  day,
  {
    ...day,
    wall: "#dbe6da",
    floor: "#cfae8a",
    sky: ["#bfe0dd", "#fbf1dc"],
    soft: "#eec9b0",
    main: "#2b6d62",
  },
  {
    ...day,
    wall: "#f2d3c0",
    floor: "#c99b78",
    sky: ["#f1bfa0", "#fbe6c8"],
    sun: "#ffe2b0",
    warm: "#c95f48",
    soft: "#f7e0cb",
  },
  {
    ...day,
    wall: "#cfdfe6",
    floor: "#c6a987",
    sky: ["#93bfd6", "#eaf1ea"],
    soft: "#f2d6c3",
    main: "#2c5672",
    leaf: "#44826c",
  },
  {
    ...day,
    wall: "#efe0a9",
    floor: "#caa27c",
    sky: ["#9fd0c8", "#fdf3cf"],
    accent: "#e79a4b",
    soft: "#f6dcc4",
    leafWarm: "#9bb054",
  },
  {
    ...day,
    wall: "#e2d3e0",
    floor: "#bd9a86",
    sky: ["#c3c4df", "#fbe7dc"],
    warm: "#c8688a",
    accent: "#f0b36a",
    main: "#4a4f7c",
    soft: "#f0cfd2",
  },
];

/**
 * Takes `warm`, `accent` and `ink` from the day. Raising `lamps` from 0.3 to 0.85 is what makes
 * floor and ceiling lamps glow more strongly here.
 */
export const evening: Colours = {
  ...day,
  wall: "#2f5a57",
  floor: "#7a553f",
  wood: "#9a6443",
  sky: ["#25485c", "#e99a72"],
  sun: "#ffd79a",
  leaf: "#4b9274",
  leafWarm: "#93a75a",
  main: "#173f3d",
  soft: "#e7b598",
  light: "#fbe9cd",
  metal: "#6d8786",
  lamps: 0.85,
};
