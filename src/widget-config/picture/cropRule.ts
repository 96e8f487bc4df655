import { number, object } from "yup";

/** The chosen part of a picture; nothing for the whole of it. */
export const cropRule = object({
  x: number().required(),
  y: number().required(),
  width: number().required(),
  height: number().required(),
}).default(undefined);
