/*
 * Shows both ends that a `lazyPart` can come to: one part arrives, the other's loading fails.
 */
import { lazyPart } from "./lazyPart";

export const title = "Parts that come later";

const Missing = lazyPart(() => Promise.reject(new Error("No connection")));
const Arrived = lazyPart(async () => () => <p>Here it is.</p>);

export default function LazyParts() {
  return (
    <>
      <Arrived />
      <Missing />
    </>
  );
}
