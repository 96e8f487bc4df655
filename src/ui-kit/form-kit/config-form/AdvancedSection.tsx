/** Settings that few people need: out of sight until they are asked for, or until one of them holds up the form. */
import { css } from "@emotion/react";
import { useFormikContext } from "formik";
import { type ReactNode, useState } from "react";
import { useConfigText } from "../ConfigI18nProvider";
import { ChevronIcon } from "../icons/UiCommonsIcons";
import { BaseConfigSection } from "../WidgetConfigLayout";
import { hasFieldError } from "../WidgetConfigSchema";

export interface AdvancedSectionProps {
  /** The names of the fields inside that can have errors. */
  fields?: string[];
  children: ReactNode;
}

export function AdvancedSection({ fields = [], children }: AdvancedSectionProps): ReactNode {
  const text = useConfigText();
  const form = useFormikContext();
  const [isOpen, setOpen] = useState(false);
  const [seenSubmits, setSeenSubmits] = useState(0);
  if (form.submitCount > seenSubmits && fields.some((name) => hasFieldError(form, name))) {
    setSeenSubmits(form.submitCount);
    setOpen(true);
  }
  return (
    <BaseConfigSection>
      <button type="button" css={headerLook} aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        <ChevronIcon />
        {text("Advanced")}
      </button>
      {isOpen && children}
    </BaseConfigSection>
  );
}

const headerLook = css`
  display: flex;
  gap: 8px;
  align-items: center;
  min-height: 44px;
  font-weight: 600;

  > svg {
    transition: transform 0.2s;
  }

  &[aria-expanded="true"] {
    margin-bottom: 8px;
  }

  &[aria-expanded="true"] > svg {
    transform: rotate(180deg);
  }

  @media (prefers-reduced-motion: reduce) {
    > svg {
      transition: none;
    }
  }
`;
