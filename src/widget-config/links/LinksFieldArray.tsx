/** The links of a widget, each with an icon, a title and an address. */
import type { ReactNode } from "react";
import { useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { SortableListField } from "../../ui-kit/form-kit/fields/SortableListField";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import { IconPicker } from "../icon-picker/IconPicker";
import "./link-form.css";

/**
 * Field names carry the position of the row: the third link has `links.2.icon`, `links.2.title`
 * and `links.2.link`. They must match the keys in `linkRules`, or the messages would not reach
 * their inputs.
 */
export function LinksFieldArray(): ReactNode {
  const text = useConfigText();
  return (
    <SortableListField
      name="links"
      addItemLabel={text("Add link")}
      renderItem={(_form, index) => (
        <div className="link-form-row">
          <IconField name={`links.${index}.icon`} />
          <TextField name={`links.${index}.title`} placeholder={text("Title")} aria-label={text("Title")} />
          <TextField
            name={`links.${index}.link`}
            placeholder="https://www.example.com"
            aria-label={text("Link")}
          />
        </div>
      )}
    />
  );
}

/**
 * Ties the picker, which knows nothing of forms, to one form field: the value comes from the
 * field, a choice goes back through `setValue`, and leaving the picker marks the field as touched.
 * The menu is attached to the body, outside the row, so that the row's own box doesn't cut it off.
 */
function IconField({ name }: { name: string }): ReactNode {
  const text = useConfigText();
  const { value, setValue, touch } = useConfigField<string>(name);
  return (
    <IconPicker
      name={name}
      aria-label={text("Icon")}
      value={value}
      onChange={setValue}
      onBlur={touch}
      isClearable
      height={48}
      menuPlacement="auto"
      menuPortalTarget={document.body}
    />
  );
}
