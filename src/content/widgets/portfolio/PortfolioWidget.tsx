/** Panels with a picture, a title and a few words, side by side. Editors write the texts in place. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { Html } from "../../../ui-kit/html/writeHtml";
import { Icon } from "../../../ui-kit/icons/Icon";
import type { CropInfo } from "../cropImage";
import "./portfolio.css";

/**
 * A panel ready to be drawn: the texts are markup, and the picture's address already includes the
 * crop. The crop itself is kept for its size.
 */
export interface ShownPanel {
  title?: SafeHtml;
  description?: SafeHtml;
  imageUrl?: string;
  cropInfo?: CropInfo | null;
  link?: string;
}

export interface PortfolioWidgetProps {
  panels: ShownPanel[];
  isEditor?: boolean;
}

/**
 * part("title") gives "ui-commons__portfolio-widget__panel-title".
 */
const part = (name: string) => `ui-commons__portfolio-widget__panel-${name}`;

export function PortfolioWidget({ panels, isEditor }: PortfolioWidgetProps): ReactNode {
  // Readers get linked panels with tidied texts, editors get fields to write in and no active
  // link.
  const Panel = isEditor ? EditablePortfolioPanel : PortfolioPanel;
  // readEditedTexts finds this row by its class and takes its children as the panels, so nothing
  // else may be placed directly inside it. The count for the styles stops at 3: five panels still
  // give "3".
  return (
    <div className="ui-commons__portfolio-widget__wrapper" data-panels={Math.min(panels.length, 3)}>
      {panels.map((panel, index) => (
        <Panel key={String(index)} {...panel} />
      ))}
    </div>
  );
}

function PortfolioPanel(panel: ShownPanel): ReactNode {
  const { link } = panel;
  // The description is left out if nothing remains of it after cleaning; the title's element stays
  // even when empty.
  const [title, description] = [cleaned(panel.title), cleaned(panel.description)];
  const content = (
    <>
      <PanelImage {...panel} />
      <div className={part("text-wrapper")}>
        <Html html={title} className={part("title")} />
        {description && <Html html={description} className={part("description")} />}
      </div>
      <Icon name="next" className={part("chevron-icon")} />
    </>
  );
  return (
    <div className={part("wrapper")}>
      {link ? (
        <a className={part("link")} href={link} target="_blank" rel="noopener noreferrer">
          {content}
        </a>
      ) : (
        content
      )}
    </div>
  );
}

/** Its place is kept while it loads. */
function PanelImage({ imageUrl, cropInfo }: ShownPanel): ReactNode {
  if (!imageUrl) return null;
  // The size of the crop, in whole pixels, gives the browser the proportions before the picture
  // arrives: 959.6 by 540.2 becomes 960 by 540. Without a crop no size is set.
  const size = cropInfo && { width: Math.round(cropInfo.width), height: Math.round(cropInfo.height) };
  return <img className={part("image")} src={imageUrl} alt="" loading="lazy" {...size} />;
}

function EditablePortfolioPanel(panel: ShownPanel): ReactNode {
  const t = useTranslate();
  // The data-panel attributes mark the fields for textsOf, which reads the texts back from the
  // editor's markup. A missing text becomes an empty field with a placeholder. React's warning is
  // turned off because the editor changes content that React has rendered.
  const text = (name: "title" | "description") => (
    <Html
      html={panel[name] ?? ("" as SafeHtml)}
      className={part(`editable-${name}`)}
      contentEditable
      suppressContentEditableWarning
      {...{
        [`data-panel-${name}`]: "",
        "data-placeholder": t(`widgets.portfolio.placeholder-${name}`),
      }}
    />
  );
  // The link is only noted in an attribute, so a click in the text doesn't leave the editor.
  return (
    <div className={part("wrapper")} data-panel="" data-panel-link={panel.link}>
      <PanelImage {...panel} />
      <div className={part("text-wrapper")}>
        {text("title")}
        {text("description")}
      </div>
    </div>
  );
}

/**
 * Compared character by character. It matches texts read through innerHTML, which writes a
 * no-break space as "&nbsp;".
 */
const emptyLine = "<p>&nbsp;</p>";

/** Empty lines between others keep their height; a text of nothing else is none. */
const cleaned = (html = "" as SafeHtml): SafeHtml =>
  (html === emptyLine ? "" : html.replaceAll(emptyLine, "<p>&#x200b;</p>")) as SafeHtml;
