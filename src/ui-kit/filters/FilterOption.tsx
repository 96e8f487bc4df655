/** One value that a list can be narrowed down to. */
import type { ReactNode } from "react";
import "./filters.css";

export interface FilterOptionProps {
  title: string;
  checked: boolean;
  onChange: () => void;
}

/** Longer titles are cut, and shown in full by the pointer. */
const longestTitle = 42;

export function FilterOption({ title, checked, onChange }: FilterOptionProps): ReactNode {
  return (
    <label className="filter-option" title={title.length > longestTitle ? title : undefined}>
      <input type="checkbox" {...{ checked, onChange }} />
      <span>{title}</span>
    </label>
  );
}
