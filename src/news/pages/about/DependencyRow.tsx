/** A library, which unfolds its licence. */
import { type ReactNode, useState } from "react";
import type { Dependency } from "./fetchDependencies";

/**
 * Shows a library's name as a button that unfolds its licence. Without a licence text the row
 * stays closed however often it is pressed, and aria-expanded is left out.
 */
export function DependencyRow({ name, licenseText }: Dependency): ReactNode {
  const [isOpen, setOpen] = useState(false);
  return (
    <div className={isOpen ? "dependency details" : "dependency"}>
      <button
        type="button"
        className="clickable"
        aria-expanded={licenseText ? isOpen : undefined}
        onClick={() => setOpen(!isOpen && Boolean(licenseText))}
      >
        {name}
      </button>
      {isOpen && <div className="dependency-license">{licenseText}</div>}
    </div>
  );
}
