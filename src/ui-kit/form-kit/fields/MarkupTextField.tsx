import { type ReactNode, useState } from "react";
import { encodeHTML, plainText } from "../../html/sanitize";
import { FieldFrame } from "../FieldFrame";
import type { TextFieldProps } from "../TextField";
import { useConfigField } from "../useConfigField";
import { BaseInput } from "../WidgetConfigLayout";

/** A line of text whose value is markup. Stored markup stays as it is until somebody types, which makes it text. */
export function MarkupTextField(props: Omit<TextFieldProps, "isInline">): ReactNode {
  const { value = "", setValue, inputProps, frameProps } = useConfigField<string>(props.name, props);
  const [typed, setTyped] = useState({ text: "", markup: "" });
  return (
    <FieldFrame {...frameProps}>
      <BaseInput
        {...props}
        {...inputProps}
        value={typed.markup === value ? typed.text : plainText(value)}
        onChange={({ target: { value: text } }) => {
          const markup = encodeHTML(text);
          setTyped({ text, markup });
          setValue(markup);
        }}
      />
    </FieldFrame>
  );
}
