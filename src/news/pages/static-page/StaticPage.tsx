/** Stored pages as phones show them without the newer pages, and pages from outside that stand in the menu. */
import { createRef, type ReactNode, type RefObject, use } from "react";
import { api } from "../../../core/api/api";
import type { Id, Installation } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { storeInstallation, useInstallation } from "../../../core/installations/useInstallation";
import { navigationMgr } from "../../../core/page/navigationMgr";
import type { NavigationData, Page } from "../../../core/page/Page";
import { razo } from "../../../core/razo";
import { OutsideFrame } from "../../../content/plugins/OutsideFrame";
import { sandboxTokens } from "../../../content/plugins/PluginUtil";
import type { RichTextContentHandle } from "../../../content/rich-text/RichTextContent";
import { MenuItemPage } from "../../../navigation/frame/MenuItemPage";
import { opensOverFolder } from "../../../navigation/menu/opensOverFolder";
import { PageContext, type PageContextValue } from "../../../navigation/page-host/PageContext";
import { ErrorBlankSlate } from "../../../ui-kit/blank-slate/ErrorBlankSlate";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { StaticPageContent } from "./StaticPageContent";

export class StaticPage extends MenuItemPage {
  override id = "staticPage";
  /**
   * Both refs belong to the page object, not to a component, so that its methods can reach what is
   * mounted. The frame is filled for embedded pages, the text for stored ones, and the other stays
   * null.
   */
  readonly #frame: { current: HTMLIFrameElement | null } = { current: null };
  readonly #text = createRef<RichTextContentHandle>();

  /** Shows the page from outside. */
  get iframe(): HTMLIFrameElement | null {
    return this.#frame.current;
  }

  get #isEmbedded(): boolean {
    return this.data.pageType === "embed";
  }

  protected override opensAsOverlay({ menuItemID }: NavigationData): boolean {
    return opensOverFolder(menuItemID as Id | undefined);
  }

  override show(data: NavigationData = {}): unknown {
    // Assigned at each show, also with an empty string, so that a page object shown again with
    // another pageType does not keep "iframe".
    this.classNames = data.pageType === "embed" ? "iframe" : "";
    return super.show(data);
  }

  /** The editor hands over what it has saved, be it this page or a post that stands in one of its feeds. */
  refresh(saved?: Installation): void {
    // Runs whatever was saved, since a feed inside the text may show the changed post. On an
    // embedded page the ref is empty and nothing happens.
    this.#text.current?.refreshWidgets();
    // The ids are compared because the saved record may be something else than this page; that
    // must not be stored as an installation from here.
    if (saved && saved.id === this.installationID) storeInstallation(saved);
  }

  /** A field in the frame that took the focus may have pushed the frame off its place below the header. */
  recalcEmbedOffset(): void {
    // Either of the two elements may have been scrolled, so both go back to the top left corner;
    // one that does not exist is passed over.
    this.widget?.scrollTo(0, 0);
    this.content?.scrollTo(0, 0);
  }

  protected render(): ReactNode {
    const { installation, installationID } = this;
    if (!installation || !installationID) return <ErrorBlankSlate />;
    // An embedded page needs just the address that api derives from the installation at hand. A
    // stored one needs its text, which StoredPage loads by id.
    if (this.#isEmbedded) {
      return (
        <OutsideFrame
          ref={this.#frame}
          address={api.getPluginLink(installation)}
          sandbox={sandboxTokens("embed")}
          title={this.title}
          height="100%"
        />
      );
    }
    return (
      <StoredPage
        installationId={installationID}
        data={this.data}
        textRef={this.#text}
        setPageProperty={(name, value) => {
          // Lets components below write to this page object through PageContext. The arrow
          // function keeps `this` on the page.
          (this as Page)[name] = value;
        }}
      />
    );
  }

  protected override renderError(): ReactNode {
    // Goes through the whole of show() again with the same data, so the class names are set anew
    // as well.
    return <ErrorBlankSlate onReloadClick={() => this.show(this.data)} />;
  }
}

interface StoredPageProps extends Pick<PageContextValue, "setPageProperty"> {
  installationId: Id;
  data: NavigationData;
  textRef: RefObject<RichTextContentHandle | null>;
}

/** The menu knows no texts of pages. */
function StoredPage({ installationId, data, textRef, setPageProperty }: StoredPageProps): ReactNode {
  const page = useInstallation(installationId);
  const context = use(PageContext);
  // The widgets are told at once and not waited for; the returned promise is that of the record.
  const refresh = () => {
    textRef.current?.refreshWidgets();
    return page.refresh();
  };
  // False while the record is still loading, so that waiting is not taken for a wrong id. An
  // installation of another plugin than "page" has no text to show here and ends in the error
  // slate.
  const isOther = page.result !== undefined && page.result.pluginID !== "page";
  // Has to come before the spinner: a failed load without a result would otherwise spin for good.
  if (page.isError || isOther) return <ErrorBlankSlate onReloadClick={page.refresh} />;
  if (!page.result) return <LoaderSpinner />;
  // What the surrounding context holds is kept, while search, hash and setPageProperty are
  // replaced by this page's own. A missing search or hash replaces the outer value too, with
  // undefined.
  return (
    <PageContext value={{ ...context, locationSearch: data.search, hash: data.hash, setPageProperty }}>
      <StaticPageContent installation={page.result} refresh={refresh} textRef={textRef} />
    </PageContext>
  );
}

// Runs once, when the module is first imported, and so listens for all pages of this class. The
// check for iframe leaves out stored pages, where it is null.
if (App.isPublic && App.isMobile) {
  navigationMgr()?.on("onMainPageChange", (page) => {
    if (page instanceof StaticPage && page.iframe) page.recalcEmbedOffset();
  });
}

// Importing this module is what registers the class under this name.
razo.setModule("yq.ui.staticPage", StaticPage);
