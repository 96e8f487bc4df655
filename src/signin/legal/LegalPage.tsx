/** One of the tenant's legal documents, for everybody to read, signed in or not. */
import type { ReactNode } from "react";
import { api } from "../../core/api/api";
import { inTime } from "../../core/api/inTime";
import { i18n } from "../../core/i18n/i18n";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { FullscreenPreviewWrapper } from "../../content/preview/FullscreenPreviewWrapper";
import { RichTextContent } from "../../content/rich-text/RichTextContent";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { plainText, sanitizeStored } from "../../ui-kit/html/sanitize";

/**
 * `show` looks the document up without waiting, so `beforeShow` has to have ended by then;
 * `render` finds it once more by the slug in `data`.
 */
class LegalPage extends FramedPage {
  protected override contentClassNames = "page-column";

  constructor() {
    super("legal", "legal.title");
  }

  protected override subjectOf({ documentSlug }: NavigationData): unknown {
    return documentSlug;
  }

  /** Before anybody has signed in, the app may know less than the server. */
  override async beforeShow({ documentSlug }: NavigationData): Promise<void> {
    if (documentSlug && !getDocument(documentSlug)) {
      // A failure is swallowed here and left to `show`, which leaves for home if the document is
      // still not known.
      await inTime(api.discoverLegalConfig()).catch(() => undefined);
    }
  }

  override show(data: NavigationData = {}): unknown {
    const shown = getDocument(data.documentSlug);
    if (!shown) return this.leaveForHome();
    // A title that is missing or has no text left gives way to the general one.
    this.setTitle(plainText(shown.title) || i18n.get("legal.title"));
    return super.show(data);
  }

  protected render(): ReactNode {
    const content = sanitizeStored(getDocument(this.data.documentSlug)?.content);
    return (
      <article className="section-card">
        <FullscreenPreviewWrapper>
          <RichTextContent content={content} />
        </FullscreenPreviewWrapper>
      </article>
    );
  }
}

/** In the reader's language. */
function getDocument(slug: unknown): { title?: string; content?: string } | undefined {
  const documents = authMgr.getBranchLegalDocuments();
  // The slug comes with the navigation, so just the record's own keys count: "constructor" would
  // otherwise find something inherited.
  const found = typeof slug === "string" && Object.hasOwn(documents, slug) ? documents[slug] : undefined;
  // A document without a text for the reader gives an empty object, which still counts as found:
  // the page opens under the general title. `undefined` is left for an unknown slug.
  return found && (i18n.getContent(found.localization) ?? {});
}

export const legalPage = new LegalPage();

razo.setModule("yq.ui.legal", legalPage);
