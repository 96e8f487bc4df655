/** One labelled row of a configuration form. */
import styled from "@emotion/styled";
import { type ReactNode, createContext, useContext, useId } from "react";
import { BREAKPOINT_SMALL, UI_COMMONS_PREFIX } from "./uiCommons";
import { Tooltip, type TooltipProps } from "./Tooltip";

interface Row {
  /** The id of the row's label. */
  labelId: string;
  /** The id that the label points at. The row's field takes it, unless it has a name of its own. */
  fieldId: string;
}

const RowContext = createContext<Partial<Row>>({});

export const useConfigRow = (): Partial<Row> => useContext(RowContext);

export interface ConfigInputOptionProps {
  label?: ReactNode;
  /** Help behind a mark after the label. */
  hint?: Pick<TooltipProps, "content" | "interactive" | "ariaLabel">;
  /** The label has a line of its own. */
  twoLines?: boolean;
  /** Content that does not fit beside each other continues below. */
  wrapContent?: boolean;
  noColon?: boolean;
  disabled?: boolean;
  /** The id of the row's field, where the field does not take it from the row. */
  fieldId?: string;
  children?: ReactNode;
}

const rowClass = `${UI_COMMONS_PREFIX}config-input`;
const className = (part: string) => `${rowClass}__${part}`;

export function ConfigInputOption(props: ConfigInputOptionProps): ReactNode {
  const { label, hint, twoLines, wrapContent, noColon = false, disabled, children } = props;
  const id = useId();
  const { fieldId = `${id}field` } = props;
  const row = label ? { labelId: `${id}label`, fieldId } : {};
  const isBlank = typeof label === "string" && !label.trim();
  return (
    <RowContext value={row}>
      <Container className={rowClass} twoLines={twoLines}>
        {label && (
          <Label className={className("label")} {...{ twoLines, isGrey: disabled }}>
            <label id={row.labelId} htmlFor={row.fieldId}>
              {label}
              {!noColon && !isBlank && <span aria-hidden>:</span>}
            </label>
            {hint && <Tooltip className={className("hint")} {...hint} />}
          </Label>
        )}
        <Content wrapContent={wrapContent}>{children}</Content>
      </Container>
    </RowContext>
  );
}

const Container = styled.div<{ twoLines?: boolean }>`
  display: flex;
  flex-direction: ${({ twoLines }) => (twoLines ? "column" : "row")};
  gap: ${({ twoLines }) => (twoLines ? 8 : 0)}px;

  /* Headings have their own distance. */
  *:not(h3, button) + & {
    margin-top: 20px;
  }

  @media (max-width: ${BREAKPOINT_SMALL}px) {
    flex-direction: column;
    gap: 8px;
  }
`;

/** As high as one field, so that both stand on one line; a long label grows downwards. */
const Label = styled.div<{ twoLines?: boolean; isGrey?: boolean }>`
  flex: none;
  width: ${({ twoLines }) => (twoLines ? "100%" : "190px")};
  padding: ${({ twoLines }) => (twoLines ? "0" : "14px 16px 14px 0")};
  font-size: 14px;
  line-height: 20px;
  color: ${({ isGrey }) => (isGrey ? "#999" : "#707070")};

  .${className("hint")} {
    margin-left: 5px;
  }

  @media (max-width: ${BREAKPOINT_SMALL}px) {
    width: 100%;
    padding: 0;
  }
`;

const Content = styled.div<{ wrapContent?: boolean }>`
  display: flex;
  flex: 1;
  flex-wrap: ${({ wrapContent }) => (wrapContent ? "wrap" : "nowrap")};
  align-items: center;
  min-width: 0;
  min-height: 48px;
`;
