import { inTime } from "./inTime";
import type { Id } from "./records";

/** What a write has stored. Servers may answer less than that: then it is read, and a failure of that is none of the write. */
export async function answeredRecord<Item extends { id: Id }>(
  answer: Partial<Item> | null | undefined,
  read: () => PromiseLike<Item | undefined>,
): Promise<Item | undefined> {
  if (answer?.id) return answer as Item;
  return inTime(read()).catch(() => undefined);
}
