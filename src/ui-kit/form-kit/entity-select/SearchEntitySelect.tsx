/** An entity select among the fields of a configuration form: as high as they are, and marked as a search. */
import type { ReactNode } from "react";
import { type ControlProps, components as parts } from "react-select";
import { Icon } from "../../icons/Icon";
import { configSelectStyles } from "../fields/configSelectStyles";
import type { EntityOption } from "./EntityOption";
import { EntitySelect, type EntitySelectProps } from "./EntitySelect";
import type { SourceOptions } from "./GroupedEntitySelect";

/**
 * `styles` and `components` cannot be passed in, as both are set here.
 */
export function SearchEntitySelect(props: Omit<EntitySelectProps, "styles" | "components">): ReactNode {
  return <EntitySelect {...props} styles={searchStyles} components={searchParts} />;
}

/**
 * Only the control is taken over; the other parts keep the styles of the grouped select.
 */
const searchStyles = { control: configSelectStyles.control } as EntitySelectProps["styles"];

function SearchControl(props: ControlProps<EntityOption, boolean, SourceOptions>): ReactNode {
  return (
    <parts.Control {...props}>
      <Icon name="search" css={{ marginRight: 8, fontSize: 16, color: "#bdbdbd" }} />
      {props.children}
    </parts.Control>
  );
}

/**
 * These replace the parts that the entity select sets itself, so the arrow has to be left out here
 * again. They stand outside the component because a part made during rendering would be a new type
 * each time, and React would mount it anew.
 */
const searchParts = { Control: SearchControl, DropdownIndicator: () => null };
