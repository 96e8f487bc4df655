/** How fields and lists of fields are laid out in forms that are drawn from a schema. */
import {
  type ArrayFieldItemTemplateProps,
  type ArrayFieldTemplateProps,
  type FieldTemplateProps,
  type TemplatesType,
  getUiOptions,
} from "@rjsf/utils";
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { AddIcon, ChevronIcon, DeleteIcon } from "../../ui-kit/form-kit/icons/UiCommonsIcons";
import { AddButton, ErrorText, FieldComponentWrapper } from "../../ui-kit/form-kit/KitStyles";
import "./schema-form.css";

/** One row for each field, but not for the form itself and for the entries of a list. */
function FieldTemplate(props: FieldTemplateProps): ReactNode {
  const { id, fieldPathId, label, schema, uiSchema, disabled, rawHelp, hidden } = props;
  const { rawErrors = [], children } = props;
  // A label option of false hides the label; a field option means that a component of its own
  // draws the value.
  const { label: showsLabel, help, field } = getUiOptions(uiSchema);
  // The last part of the path tells three cases apart: undefined for the form itself, a number for
  // an entry of a list, a name for a property. The list places ends in "places", its first entry
  // in 0.
  const name = fieldPathId.path.at(-1);
  // The children are still rendered, so a hidden field stays part of the form.
  if (hidden) return <div hidden>{children}</div>;
  if (name === undefined) return children;
  const control = (
    <FieldComponentWrapper>
      {children}
      {rawErrors.map((error) => (
        <ErrorText key={error} role="alert">
          {error}
        </ErrorText>
      ))}
    </FieldComponentWrapper>
  );
  // An entry shows its errors but gets no row with a label, as it stands within the row of its
  // list.
  if (typeof name === "number") return control;
  // An object brings rows of its own, so it takes two lines unless a custom field draws it.
  return (
    <ConfigInputOption
      label={showsLabel !== false && label}
      disabled={disabled}
      fieldId={id}
      twoLines={schema.type === "object" && !field}
      hint={help ? { content: help as ReactNode, ariaLabel: rawHelp } : undefined}
    >
      {control}
    </ConfigInputOption>
  );
}

function ArrayFieldTemplate({
  items,
  canAdd,
  onAddClick,
  disabled,
  readonly,
}: ArrayFieldTemplateProps): ReactNode {
  const t = useTranslate();
  return (
    <div>
      {items}
      {canAdd && (
        <AddButton type="button" disabled={disabled || readonly} onClick={onAddClick}>
          <AddIcon />
          {t("schema-form.add")}
        </AddButton>
      )}
    </div>
  );
}

function ArrayFieldItemTemplate({ children, buttonsProps, index }: ArrayFieldItemTemplateProps): ReactNode {
  const t = useTranslate();
  const { disabled, readonly, hasMoveUp, hasMoveDown, hasRemove } = buttonsProps;
  // The buttons show a drawing alone, so their label has to name the action and the entry. Entries
  // are counted from one there: index 2 is read out as 3.
  const buttons = [
    { name: "schema-form.up", isShown: hasMoveUp, onClick: buttonsProps.onMoveUpItem, Drawing: UpIcon },
    {
      name: "schema-form.down",
      isShown: hasMoveDown,
      onClick: buttonsProps.onMoveDownItem,
      Drawing: ChevronIcon,
    },
    {
      name: "sortable-list.remove",
      isShown: hasRemove,
      onClick: buttonsProps.onRemoveItem,
      Drawing: DeleteIcon,
    },
  ];
  // Without its type, a button would submit the form around it when clicked.
  return (
    <div className="schema-form-item">
      {children}
      {buttons.map(
        ({ name, isShown, onClick, Drawing }) =>
          isShown && (
            <button
              key={name}
              type="button"
              aria-label={t(name, index + 1)}
              disabled={disabled || readonly}
              onClick={onClick}
            >
              <Drawing />
            </button>
          ),
      )}
    </div>
  );
}

/**
 * The same chevron as for moving down, told apart by its class.
 */
const UpIcon = () => <ChevronIcon className="schema-form-up" />;

/** The rows have labels already. */
const TitleFieldTemplate = () => null;

/**
 * For templates that are not named here, rjsf falls back to those of its theme.
 */
export const schemaTemplates: Partial<TemplatesType> = {
  FieldTemplate,
  ArrayFieldTemplate,
  ArrayFieldItemTemplate,
  TitleFieldTemplate,
};
