/*
 * Shows the badge and the options working together: one list of chosen titles ticks the boxes and
 * gives the badge its number.
 */
import { useState } from "react";
import { Icon } from "../icons/Icon";
import { CountBadge } from "./CountBadge";
import { FilterOption } from "./FilterOption";

export const title = "Filters";

/**
 * The last title has more than 42 characters, so it also shows the tooltip.
 */
const values = ["Sales", "Logistics", "Quality management, environmental protection and safety"];

export default function Filters() {
  const [chosen, setChosen] = useState(["Sales"]);
  // Sets a new array each time, as React ignores a state that is the same object.
  const toggle = (value: string) =>
    setChosen(chosen.includes(value) ? chosen.filter((other) => other !== value) : [...chosen, value]);
  return (
    <div css={{ maxWidth: 260 }}>
      <CountBadge amount={chosen.length}>
        <Icon name="settings" css={{ fontSize: 24 }} />
      </CountBadge>
      {values.map((value) => (
        <FilterOption
          key={value}
          title={value}
          checked={chosen.includes(value)}
          onChange={() => toggle(value)}
        />
      ))}
    </div>
  );
}
