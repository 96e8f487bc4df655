/** How an accordion looks, to readers and to editors. */
import { type ReactNode, useEffect, useId, useRef, useState } from "react";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { Html } from "../../../ui-kit/html/writeHtml";
import { Icon } from "../../../ui-kit/icons/Icon";
import { RichTextContent } from "../../rich-text/RichTextContent";
import { lazyContent } from "../../../ui-kit/modal/lateContent";
import type { WidgetBlockDrawing } from "../base/BlockKind";
import { BlockUtil } from "../base/BlockUtil";
import "./accordion.css";
import {
  type AccordionPanel,
  parsePanels,
  serializePanels,
  syncPanelsWithFocus,
} from "./AccordionPanelFormat";

/**
 * Each name has to match a prop of Accordion, since the parsed values are spread into it.
 */
const ACCORDION_BLOCK_ATTRIBUTES = [
  { name: "autoCollapse", attr: "auto-collapse", type: "boolean", defaultValue: false },
  { name: "expandFirstByDefault", attr: "expand-first-by-default", type: "boolean", defaultValue: false },
] as const;

/**
 * Imported only when needed, so drawing an accordion does not load the form.
 */
const AccordionBlockConfig = lazyContent(
  async () => (await import("./AccordionBlockConfig")).AccordionBlockConfig,
);

/**
 * Both drawings start from the stored form, while readInnerContent goes the other way and parses
 * the panels out of the block itself. That works through the data-panel, data-title and
 * data-content markers, which both drawings must therefore keep.
 */
export const drawing: WidgetBlockDrawing = {
  renderContent: (block) => (
    <Accordion
      {...BlockUtil.parseAttributes(block, ACCORDION_BLOCK_ATTRIBUTES)}
      panels={parsePanels(block.toStoredForm())}
    />
  ),
  renderContentInEditor: (block) => <AccordionEditorPanels panels={parsePanels(block.toStoredForm())} />,
  renderConfig: (block, close) => (
    <AccordionBlockConfig block={block} editor={block.editor} closeModal={close} />
  ),
  readInnerContent: (block) => serializePanels(parsePanels(block)),
};

interface AccordionProps {
  panels: AccordionPanel[];
  /** Opening a panel closes the others. */
  autoCollapse: boolean;
  expandFirstByDefault: boolean;
}

function Accordion({ panels, autoCollapse, expandFirstByDefault }: AccordionProps): ReactNode {
  // Holds the positions of the open panels. The setting counts only for the first drawing; a later
  // change of it does not open or close anything.
  const [open, setOpen] = useState<number[]>(expandFirstByDefault ? [0] : []);
  const toggle = (index: number) =>
    setOpen((others) => {
      // With [0] open, pressing panel 2 gives [0, 2], or just [2] with autoCollapse; pressing
      // panel 0 gives [] either way.
      if (others.includes(index)) return others.filter((other) => other !== index);
      return autoCollapse ? [index] : [...others, index];
    });
  return panels.map((panel, index) => (
    <Panel key={String(index)} {...panel} isOpen={open.includes(index)} onToggle={() => toggle(index)} />
  ));
}

interface PanelProps extends AccordionPanel {
  isOpen: boolean;
  onToggle: () => void;
}

function Panel({
  title = "" as SafeHtml,
  content = "" as SafeHtml,
  isOpen,
  onToggle,
}: PanelProps): ReactNode {
  const id = useId();
  const body = useRef<HTMLDivElement>(null);
  // Only a closed panel listens. The cleanup removes the listener when the panel opens or goes
  // away.
  useEffect(() => {
    const place = body.current;
    // A link leads to something in the panel, which has to be seen for that.
    const reveal = (event: Event) => {
      event.preventDefault();
      // This clicks headers instead of setting state here, so closed panels further out open as
      // well, each through its own accordion's list.
      syncPanelsWithFocus(event.target as Element);
    };
    if (isOpen) return undefined;
    place?.addEventListener("beforematch", reveal);
    return () => place?.removeEventListener("beforematch", reveal);
  }, [isOpen]);
  // syncPanelsWithFocus depends on this structure: the header is the panel's first child, the
  // button is the header's last, and the first aria-expanded inside tells whether the panel is
  // open. The click handler sits on the header, which also gets the clicks that bubble up from the
  // button.
  return (
    <div data-panel="" className="accordion-panel">
      <h3 className="accordion-panel-header" onClick={onToggle}>
        <button type="button" aria-expanded={isOpen} aria-controls={id}>
          <Html as="span" html={title} data-title="" />
          <Icon name="down" />
        </button>
      </h3>
      <div id={id} ref={body} className="accordion-panel-body" data-open={isOpen}>
        <div data-content="">
          <RichTextContent content={content} />
        </div>
      </div>
    </div>
  );
}

/**
 * Panels are all shown open here, so that each can be edited. The title must come before the
 * content, because parsePanels takes the first data-title it finds, and an accordion nested in the
 * content brings titles of its own.
 */
function AccordionEditorPanels({ panels }: { panels: AccordionPanel[] }): ReactNode {
  const editable = { contentEditable: true, suppressContentEditableWarning: true };
  return panels.map(({ title = "" as SafeHtml, content = "" as SafeHtml }, index) => (
    <div key={String(index)} data-panel="" className="accordion-panel">
      <Html html={title} data-title="" {...editable} />
      <Html html={content} data-content="" {...editable} />
    </div>
  ));
}
