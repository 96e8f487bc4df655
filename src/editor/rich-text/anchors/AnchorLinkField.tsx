/** Shows the link to an anchor, to be copied. */
import { Fragment, type ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { ConfigInputOption, useConfigRow } from "../../../ui-kit/form-kit/ConfigInputOption";
import { Icon } from "../../../ui-kit/icons/Icon";
import { copyToClipboard } from "./anchorControls";
import "./anchor-link-field.css";

export interface AnchorLinkFieldProps {
  /** The page's link. */
  urlPrefix: string;
  id: string;
  disabled?: boolean;
}

/**
 * The link is built once per render and serves both the read-only input and the copy button, so
 * what is copied is what is shown.
 */
export function AnchorLinkField({ urlPrefix, id, disabled = false }: AnchorLinkFieldProps): ReactNode {
  const t = useTranslate();
  // Without a name the link leads to the page itself and carries no bare "#". With urlPrefix
  // "/p/7", the id "team" gives "/p/7#team" and an empty id gives "/p/7".
  const link = id ? `${urlPrefix}#${id}` : urlPrefix;
  return (
    <>
      <ConfigInputOption label={t("editor.field.rich-text.plugin.anchor.link.label")} twoLines>
        <LinkInput link={link} />
        <button
          type="button"
          className="anchor-link-copy"
          aria-label={t("editor.field.rich-text.plugin.anchor.copy")}
          disabled={disabled}
          onClick={() => void copyToClipboard(link)}
        >
          <Icon name="link" />
        </button>
      </ConfigInputOption>
      <p className="anchor-link-hint">
        {drawHint(t("editor.field.rich-text.plugin.anchor.link.hint", "{0}"))}
      </p>
    </>
  );
}

/**
 * The hook is called in a component of its own, so that it runs beneath the surrounding
 * ConfigInputOption and not in AnchorLinkField, which stands above that row.
 */
function LinkInput({ link }: { link: string }): ReactNode {
  return <input id={useConfigRow().fieldId} value={link} readOnly />;
}

/** "{0}" stands for the icon, and one run may be bold. */
function drawHint(hint: string): ReactNode {
  return hint.split("{0}").map((piece, index) => {
    // Without a bold run exec returns null, the empty array leaves the rest undefined, and
    // "before" falls back to the whole piece. "a <strong>b</strong> c" gives "a ", "b" and " c".
    const [, before = piece, bold, after] = /^(.*?)<strong>(.*?)<\/strong>(.*)$/s.exec(piece) ?? [];
    return (
      // oxlint-disable-next-line react/no-array-index-key -- the text never changes
      <Fragment key={index}>
        {index > 0 && <Icon name="link" />}
        {before}
        {bold && <strong>{bold}</strong>}
        {after}
      </Fragment>
    );
  });
}
