/*
 * Shows a complete configuration form with made-up stores and groups, once on the page and, after
 * a click, in a dialog. StoreFinder builds the form for both places. Its fields find their values
 * by name in defaults, and its two loaders answer from arrays in memory with the options and
 * whether more can follow. OK and Cancel end in the same onClose, which the dialog supplies and
 * which does nothing on the page.
 */
import { useState } from "react";
import { number, string } from "yup";
import { WidgetConfigModal } from "../../modal/WidgetConfigModal";
import { ConfigInputOption } from "../ConfigInputOption";
import { AsyncSelectField } from "../fields/AsyncSelectField";
import { CheckboxField } from "../fields/CheckboxField";
import { ColorPickerField } from "../fields/ColorPickerField";
import { SelectField } from "../fields/SelectField";
import { SortableListField } from "../fields/SortableListField";
import { UnitInputField } from "../fields/UnitInputField";
import { TextField } from "../TextField";
import { BaseConfigSection, BaseSectionTitle } from "../WidgetConfigLayout";
import type { WidgetConfigValues } from "../WidgetConfigSchema";
import { AdvancedSection } from "./AdvancedSection";
import { WidgetConfigForm } from "./WidgetConfigForm";
import { optionRule } from "./configRules";

export const title = "Form kit: configuration form";

/**
 * Values run from "0" to "33" and labels from "Store 1" to "Store 34", which makes four pages of
 * ten at most.
 */
const places = Array.from({ length: 34 }, (_, index) => ({ value: `${index}`, label: `Store ${index + 1}` }));

/**
 * Filters first and then skips as many hits as are loaded, so paging counts within the current
 * search. Only the length of loaded matters, which requires that the order of places stays the
 * same between calls.
 */
async function loadPlaces(search: string, loaded: readonly unknown[]) {
  const found = places.filter(({ label }) => label.toLowerCase().includes(search.toLowerCase()));
  const options = found.slice(loaded.length, loaded.length + 10);
  // With an empty search and 30 stores loaded, the last 4 are returned and 34 > 30 + 4 is false,
  // so paging ends. "store 3" finds 3 and 30 to 34, six hits that fit one page.
  return { options, hasMore: found.length > loaded.length + options.length };
}

/**
 * Gives all hits at once, so there is never a second page. The name doubles as the id, which is
 * why the group in initialValues has "Sales" for both.
 */
const loadGroups = async (search: string) => {
  const groups = ["Sales", "Store managers", "Works council"].filter((name) =>
    name.toLowerCase().includes(search.toLowerCase()),
  );
  return { options: groups.map((label) => ({ id: label, label })), hasMore: false };
};

/**
 * Its type is also part of the form's value type, so a new field needs an entry here. No store is
 * chosen at first, and the required rule for place holds the form back until one is.
 */
const defaults = {
  size: "small",
  place: null,
  height: 400,
  color: "",
  isOn: true,
  entries: [
    { id: "1", text: "Opening hours" },
    { id: "2", text: "Canteen" },
  ],
  count: 5,
};

export default function ConfigForms() {
  // The count is the key of the dialog, so each click mounts a new one with fresh values. Closing
  // does not reset it; a plain true would stay true after closing, and a second click would change
  // nothing.
  const [openings, setOpenings] = useState(0);
  return (
    <>
      <button type="button" className="button" onClick={() => setOpenings(openings + 1)}>
        In a dialog
      </button>
      {openings > 0 && (
        <WidgetConfigModal key={openings} render={(close) => <StoreFinder onClose={close} />} />
      )}
      <StoreFinder />
    </>
  );
}

/**
 * The field count sits in the closed advanced section and is listed in its fields. A submit with 0
 * breaks the rule min(1), and the section then opens to show the error.
 */
function StoreFinder({ onClose = () => undefined }: { onClose?: () => void }) {
  return (
    <WidgetConfigForm<WidgetConfigValues & typeof defaults>
      heading="Store finder"
      block="kit-form"
      defaults={defaults}
      initialValues={{ groupVisibility: [{ id: "Sales", label: "Sales" }] }}
      isAdmin
      loadGroups={loadGroups}
      rules={() => ({
        place: optionRule("Store").required(),
        count: number().min(1).required().label("Number of stores"),
        color: string(),
      })}
      onSubmit={onClose}
      onCancel={onClose}
    >
      <BaseConfigSection>
        <BaseSectionTitle>Stores</BaseSectionTitle>
        <ConfigInputOption label="Store">
          <AsyncSelectField name="place" loadOptions={loadPlaces} placeholder="Search store..." />
        </ConfigInputOption>
        <ConfigInputOption label="Size">
          <SelectField name="size" options={["small", "large"].map((value) => ({ value, label: value }))} />
        </ConfigInputOption>
        <ConfigInputOption label="Height">
          <UnitInputField name="height" unitName="px" />
        </ConfigInputOption>
        <ConfigInputOption label="Color">
          <ColorPickerField
            name="color"
            label="Background"
            placeholder="Branding color"
            defaultValue="#00a4fd"
            presetColors={["#1a7a48", "#b3261e", "rgba(0, 0, 0, 0.5)"]}
          />
        </ConfigInputOption>
        <ConfigInputOption label="Show map">
          <CheckboxField name="isOn" ariaLabel="Show map" />
        </ConfigInputOption>
        <ConfigInputOption label="Entries" twoLines>
          <SortableListField
            name="entries"
            addItemLabel="Add entry"
            renderItem={(_form, index) => <TextField name={`entries.${index}.text`} aria-label="Entry" />}
          />
        </ConfigInputOption>
      </BaseConfigSection>
      <AdvancedSection fields={["count"]}>
        <ConfigInputOption label="Number of stores">
          <TextField name="count" type="number" min={1} />
        </ConfigInputOption>
      </AdvancedSection>
    </WidgetConfigForm>
  );
}
