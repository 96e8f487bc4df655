/*
 * Shows the entity select twice over the same two made-up sources, once for several choices and
 * once for a single one. Each select keeps its choice in a state of its own, so that changing one
 * leaves the other alone.
 */
import { type ReactNode, useState } from "react";
import type { UserRecord } from "../../../core/api/records";
import type { EntityOption, EntitySource } from "./EntityOption";
import { EntitySelect } from "./EntitySelect";
import type { EntityChoice } from "./GroupedEntitySelect";

export const title = "Form kit: entity select";

const groups = ["Sales (12 users)", "Store managers", "Works council"].map((label, index): EntityOption => ({
  value: `g${index}`,
  label,
  type: "group",
}));
const users = ["Anna Bauer", "Mehmet Yılmaz"].map((label): EntityOption => {
  // "Anna Bauer" gives "Anna" and "Bauer". The cast covers whatever else a user record would need.
  const [firstName, lastName] = label.split(" ");
  return { value: label, label, type: "user", user: { id: label, firstName, lastName } as UserRecord };
});

/**
 * Searches anywhere in the label, whatever the case: "man" finds "Store managers". The groups
 * claim to have more at each search, so that the footer under them can be seen with only three
 * options.
 */
const source = (label: string, all: EntityOption[]): EntitySource => ({
  label,
  loadOptions: async (text) => ({
    options: all.filter((option) => option.label.toLowerCase().includes(text.toLowerCase())),
    moreOptionsAvailable: label === "Groups",
  }),
});
const entities = [source("Groups", groups), source("Users", users)];

export default function EntitySelects(): ReactNode {
  const [chosen, setChosen] = useState<EntityChoice>([groups[0]!, users[0]!]);
  const [author, setAuthor] = useState<EntityChoice>(users[1]!);
  return (
    <div css={{ display: "grid", gap: 16, maxWidth: 360 }}>
      <EntitySelect entities={entities} value={chosen} onChange={setChosen} aria-label="Who sees it" />
      <EntitySelect
        entities={entities}
        value={author}
        onChange={setAuthor}
        isSingleSelect
        aria-label="Author"
      />
    </div>
  );
}
