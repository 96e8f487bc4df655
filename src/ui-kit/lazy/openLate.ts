import { navigationMgr } from "../../core/page/navigationMgr";
import { defaultOnError } from "../errors/defaultOnError";
import { tellOfLatePart } from "./lateParts";

let latestPress: object | undefined;

/**
 * For a press that opens something whose code is still to come. Of several meanwhile, the last one counts, and
 * none once another page has opened. The user is told when the code is late, or got lost.
 */
export async function openLate<Part>(
  load: () => Promise<Part>,
  open: (part: Part) => unknown,
): Promise<void> {
  const press = (latestPress = {});
  const page = navigationMgr()?.getPage();
  const isAwaited = () => press === latestPress && (!page || page === navigationMgr()?.getPage());
  try {
    const part = await tellOfLatePart(load());
    if (isAwaited()) await open(part);
  } catch (error) {
    if (isAwaited()) defaultOnError(error);
  }
}
