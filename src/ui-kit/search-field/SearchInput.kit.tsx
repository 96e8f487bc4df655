/*
 * Shows a field that reports its text below once typing pauses, and a lower one that starts with a
 * given text.
 */
import { useState } from "react";
import { SearchInput } from "./SearchInput";

export const title = "Search field";

export default function SearchField() {
  // Clearing calls `onClear` without `onQuery`, so both handlers set this.
  const [query, setQuery] = useState("");
  return (
    <div css={{ display: "grid", gap: 16, maxWidth: 420 }}>
      <SearchInput
        placeholder="Search the company..."
        onQuery={setQuery}
        enableDebounce
        onClear={() => setQuery("")}
      />
      <SearchInput placeholder="Search apps" externalValue="Holiday" height={32} />
      <p aria-live="polite">Asked for: {query || "nothing"}</p>
    </div>
  );
}
