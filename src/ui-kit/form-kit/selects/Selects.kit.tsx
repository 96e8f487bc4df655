/*
 * Puts the kit's selects below each other, each in another state: preselected, searchable, loaded,
 * disabled and native. They share one list of options, so differences on the page come from the
 * properties alone.
 */
import type { ReactNode } from "react";
import { AsyncSelectBase } from "./AsyncSelectBase";
import { NativeSelect } from "./NativeSelect";
import { SelectBase } from "./SelectBase";

export const title = "Form kit: selects";

/**
 * The values are the positions 0 to 2, so `value={1}` below means "Oldest first".
 */
const options = ["Newest first", "Oldest first", "Most liked"].map((label, value) => ({ value, label }));

/**
 * Ignores case: "OLD" finds just "Oldest first", and an empty text finds all three.
 */
const search = async (text: string) =>
  options.filter(({ label }) => label.toLowerCase().includes(text.toLowerCase()));

export default function Selects(): ReactNode {
  return (
    <div css={{ display: "grid", gap: 16, maxWidth: 320 }}>
      <SelectBase options={options} preselectFirstOption isSearchable={false} aria-label="Sorting" />
      <SelectBase options={options} placeholder="Sorting..." isClearable aria-label="Sorting, searchable" />
      <AsyncSelectBase loadOptions={search} aria-label="Sorting, loaded" />
      <SelectBase options={options} value={1} isDisabled aria-label="Sorting, disabled" />
      <NativeSelect aria-label="Sorting, native">
        {options.map(({ label }) => (
          <option key={label}>{label}</option>
        ))}
      </NativeSelect>
    </div>
  );
}
