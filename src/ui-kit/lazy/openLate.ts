import { defaultOnError } from "../errors/defaultOnError";
import { tellOfLatePart } from "./lateParts";

let latestPress: object | undefined;

/**
 * For a press that opens something whose code is still to come. Of several meanwhile, the last one counts. The user is
 * told when the code is late, or got lost.
 */
export async function openLate<Part>(
  load: () => Promise<Part>,
  open: (part: Part) => unknown,
): Promise<void> {
  const press = (latestPress = {});
  try {
    const part = await tellOfLatePart(load());
    if (press === latestPress) await open(part);
  } catch (error) {
    if (press === latestPress) defaultOnError(error);
  }
}
