/** Gives the script of an external block its place in the page, and shows its name in the editor. */
import { css } from "@emotion/react";
import { type ReactNode, useLayoutEffect, useRef } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { sanitizeURL } from "../../../ui-kit/html/sanitize";
import { getEnhancedTheme } from "../../../ui-kit/theme/themeInfo";
import { tokens } from "../../../ui-kit/theme/tokens";
import { ConfigForm } from "../../config/ConfigForm";
import type { BlockDefinition } from "../base/BlockDefinition";
import type { WidgetBlockDrawing } from "../base/BlockKind";
import type { ExternalBlock } from "./ExternalBlockElement";

type Definition = Omit<BlockDefinition, "factory">;

/**
 * Builds the drawing for one definition. What readers and editors see comes from the script
 * through BlockMount, while the dialog is the app's own form, fed with the definition's schema and
 * the block's parsed attributes.
 */
export const externalBlockDrawing = (definition: Definition): WidgetBlockDrawing<ExternalBlock> => ({
  // A new function with each drawing: the script draws anew, too.
  renderContent: (block) => (
    <BlockMount
      onRender={(container) => {
        block.renderBlock(container);
        // Releases the same container that was drawn into, even if a later drawing has begun with
        // another function.
        return () => block.unmountBlock(container);
      }}
    />
  ),
  renderContentInEditor: (block) => (
    <BlockMount
      onRender={(container) => {
        // The placeholder below is in the container by now, because React inserts children before
        // layout effects run. The script can add to the card or replace it.
        block.renderBlockInEditor(container);
        return () => block.unmountBlock(container);
      }}
    >
      <ExternalBlockPlaceholder name={definition.label || definition.name} iconUrl={definition.iconUrl} />
    </BlockMount>
  ),
  renderConfig: (block, close) => (
    <ConfigForm
      form="SchemaConfigForm"
      label={definition.label ?? ""}
      title={block.widgetTitle}
      deviceVisibility={block.deviceVisibility}
      groupVisibilityOnlyIf={block.groupVisibilityOnlyif}
      schema={definition.configurationSchema}
      uiSchema={definition.uiSchema}
      widgetAttributes={block.parseAttributes()}
      theme={getEnhancedTheme()}
      onSubmit={(values) => {
        // The values are written first, then the dialog closes; if writing throws, close is not
        // reached and the dialog stays open.
        block.updateBlock(values);
        close();
      }}
      onClose={close}
    />
  ),
});

interface BlockMountProps {
  /** Draws into the container, and answers what releases it. */
  onRender: (container: HTMLElement) => () => void;
  children?: ReactNode;
}

/**
 * Lends a div to code outside React. The effect draws into it, and its cleanup runs when onRender
 * changes or the component goes away.
 */
function BlockMount({ onRender, children }: BlockMountProps): ReactNode {
  const container = useRef<HTMLDivElement>(null);
  // A layout effect runs before the browser paints, so the script's first drawing does not follow
  // an empty frame when it draws at once.
  useLayoutEffect(() => {
    const place = container.current;
    if (!place) return undefined;
    // Copied before the script runs: childNodes is a live list and would follow whatever the
    // script adds or removes.
    const given = [...place.childNodes];
    const release = onRender(place);
    // The script releases first, while its own nodes are still in place. Then the very nodes that
    // React made are put back, so React can go on updating or removing them. Without children
    // there is nothing to put back, and clearing the container is up to the script's unmountBlock.
    return () => {
      release();
      // A script may have emptied its place, and the next drawing begins like the first.
      if (given.length > 0) place.replaceChildren(...given);
    };
  }, [onRender]);
  return <div ref={container}>{children}</div>;
}

function ExternalBlockPlaceholder({ name, iconUrl }: { name: string; iconUrl?: string }): ReactNode {
  const t = useTranslate();
  // A definition without an icon, or with an address that yields nothing here, gets a card without
  // an image.
  const icon = sanitizeURL(iconUrl);
  return (
    <div css={placeholder}>
      {icon && <img src={icon} width={32} height={32} alt={t("editor.custom.widget.preview.icon-alt")} />}
      <h3>{name}</h3>
      <p>{t("editor.custom.widget.preview.placeholder")}</p>
    </div>
  );
}

const placeholder = css`
  display: flex;
  flex-direction: column;
  align-items: center;
  gap: 8px;
  padding: 24px 16px;
  border-radius: ${tokens.radius.medium};
  text-align: center;
  background: ${tokens.color.surfaceSunken};

  p {
    max-width: 330px;
    font: ${tokens.font.small};
    color: ${tokens.color.textSecondary};
  }
`;
