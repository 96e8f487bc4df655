/** A list of a form whose records are added, removed and put in order. */
import { css } from "@emotion/react";
import { useFormikContext } from "formik";
import { nanoid } from "nanoid";
import { type ReactNode, useRef } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { AddIcon, DeleteIcon } from "../icons/UiCommonsIcons";
import { AddButton, ErrorText } from "../KitStyles";
import { SortableList } from "../sortable-list/SortableList";
import { useConfigField } from "../useConfigField";

/**
 * The list itself needs nothing but the id. A record that was just added has no other property, so
 * the fields drawn by renderItem must cope with absent values.
 */
interface ListRecord {
  id: string;
}

export interface SortableListFieldProps {
  name: string;
  /** The fields of one record, whose names start with the list's name and the index. */
  renderItem: (form: ReturnType<typeof useFormikContext>, index: number) => ReactNode;
  addItemLabel: string;
  /** In px. */
  itemHeight?: number;
  /**
   * Multiplied by itemHeight to get the greatest height: by default 6 * 72 = 432 px. Rows that are
   * really taller than itemHeight make the list scroll earlier.
   */
  maxItemsBeforeScroll?: number;
}

export function SortableListField(props: SortableListFieldProps): ReactNode {
  const { name, renderItem, addItemLabel, itemHeight = 72, maxItemsBeforeScroll = 6 } = props;
  const t = useTranslate();
  // Handed to renderItem whole, so that a row can read and set values beyond its own record.
  const form = useFormikContext();
  const { value: records = [], setValue, frameProps } = useConfigField<ListRecord[]>(name);
  const addButton = useRef<HTMLButtonElement>(null);
  // Goes by id and not by index, so the right record goes whatever its present place. Ids must be
  // unique: records that share one would be removed together. filter builds a new array and leaves
  // the form's present one untouched.
  const remove = (removed: ListRecord) => {
    setValue(records.filter(({ id }) => id !== removed.id));
    // The focus would go with the row.
    addButton.current?.focus({ preventScroll: true });
  };
  return (
    <div css={{ width: "100%" }}>
      <SortableList
        items={records}
        onMove={setValue}
        maxHeight={itemHeight * maxItemsBeforeScroll}
        renderItem={(record, index) => (
          <>
            <div css={{ flex: 1, minWidth: 0 }}>{renderItem(form, index)}</div>
            <button
              type="button"
              css={removeLook}
              aria-label={t("sortable-list.remove", index + 1)}
              onClick={() => remove(record)}
            >
              <DeleteIcon width={20} height={20} />
            </button>
          </>
        )}
      />
      {frameProps.error && <ErrorText role="alert">{frameProps.error}</ErrorText>}
      <AddButton ref={addButton} type="button" onClick={() => setValue([...records, { id: nanoid() }])}>
        <AddIcon />
        {addItemLabel}
      </AddButton>
    </div>
  );
}

/**
 * Keeps its 48 px beside the record's fields, which take the remaining width and may shrink below
 * their content.
 */
const removeLook = css`
  display: grid;
  flex: none;
  place-items: center;
  width: 48px;
  height: 48px;
  color: var(--color-text-tertiary);

  &:hover {
    color: var(--color-danger);
  }
`;
