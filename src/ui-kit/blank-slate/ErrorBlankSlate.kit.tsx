/*
 * Shows the error state with a reload handler that loads nothing.
 */
import { ErrorBlankSlate } from "./ErrorBlankSlate";

export const title = "Failed content";

export default function FailedContent() {
  return <ErrorBlankSlate onReloadClick={() => undefined} />;
}
