/*
 * Shows the spinner in its default size, in a small grey form, and as the placeholder of a
 * section.
 */
import { LoaderSpinner, SectionSpinner } from "./LoaderSpinner";

export const title = "Loading";

/**
 * Comes to 11 px across: 2 × (3 + 2 + 0.5).
 */
const inline = { lines: 9, length: 2, width: 1, radius: 3, color: "#aaa" };

export default function Spinners() {
  return (
    <>
      <div className="kit-row">
        <LoaderSpinner asRelative />
        <LoaderSpinner asRelative spinOptions={inline} />
      </div>
      <SectionSpinner />
    </>
  );
}
