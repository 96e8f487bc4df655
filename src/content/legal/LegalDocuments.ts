/**
 * The tenant's legal documents: links to them, the ways to open them, and what a user is asked to confirm. Plain
 * functions without state; the session holder keeps the documents.
 */
import { parseURL } from "../../core/common/parseURL";
import { containerBridge } from "../../core/adapters/containerBridge";
import { api } from "../../core/api/api";
import type { Id, LegalConfig, LegalDocument, Locale } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { createElement } from "../../ui-kit/dom/createElement";
import { plainText, sanitizeURL } from "../../ui-kit/html/sanitize";
import { type LinkEvent, parseInternalLink } from "../../ui-kit/links/openLink";
import { openOutside } from "../../ui-kit/links/openOutside";
import "./legal.css";
import { LegalDocumentDialog } from "./LegalDocumentDialog";

export interface LegalLink {
  /** Plain text. */
  title: string;
  url: string;
  /** Missing, like all that follows, on the links of a tenant without documents. */
  id?: Id;
  /** "internal-link", or "external-link" for a document that lies elsewhere. */
  classes?: string;
  showInPublic?: boolean;
  visibility?: string;
  confirmable?: boolean;
}

/** What a confirmation dialog shows; the buttons as keys of texts. */
export interface TermsConfirmation {
  content: HTMLElement;
  accept: string;
  cancel: string;
}

export type ConfirmedDocument = Pick<LegalDocument, "id" | "majorVersion" | "minorVersion">;

/** Asks the server for the documents first; without an answer, those that are known count. */
async function getLegalLinks(): Promise<LegalLink[]> {
  try {
    await api.discoverLegalConfig();
  } catch {
    // Visitors without a connection still get their links.
  }
  const links = getKnownLegalLinks();
  if (links.length > 0) return links;
  return App.isWhitelabelApp ? [] : [platformLink("terms"), platformLink("privacy")];
}

const getKnownLegalLinks = (): LegalLink[] => getAllLegalDocuments().map((document) => toLink(document));

function platformLink(name: "terms" | "privacy"): LegalLink {
  const variant = containerBridge().isContainer ? "url_seamless" : "url";
  return { title: i18n.get(`legal.${name}.title`), url: i18n.get(`legal.${name}.${variant}`) };
}

function toLink(document: LegalDocument, locale?: Locale): LegalLink {
  const { id, slug, localization, showInPublic, visibility, confirmable } = document;
  const { title, url } = (locale && localization[locale]) || (i18n.getContent(localization) ?? {});
  return {
    id,
    title: plainText(title),
    url: url ? forThisDevice(url) : `/legal/${encodeURIComponent(slug)}`,
    classes: url ? "external-link" : "internal-link",
    showInPublic,
    visibility,
    confirmable,
  };
}

/** The platform's own site leaves its menus out when it is shown inside the native app. */
function forThisDevice(url: string): string {
  const address = parseURL(url);
  const ownSite = parseURL(i18n.get("legal.terms.url"));
  if (!containerBridge().isContainer || !address || address.host !== ownSite?.host) return url;
  address.searchParams.set("mode", "inapp");
  return address.href;
}

function createAnchor({ id, title, url }: LegalLink, classes = ""): HTMLAnchorElement {
  const anchor = createElement("a", classes, title);
  anchor.href = sanitizeURL(url) ?? "";
  anchor.target = "_blank";
  if (id) anchor.dataset.id = id;
  return anchor;
}

/** On desktops, `asDialog` shows the app's own documents over the page. */
function renderLegalLink(link: LegalLink, classes: string, parent: Element, asDialog = false): void {
  const anchor = createAnchor(link, classes);
  if (asDialog && !App.isMobile && anchor.classList.contains("internal-link")) {
    anchor.addEventListener("click", (event) => {
      event.preventDefault();
      openLegalDocumentAsDialog(link);
    });
  }
  parent.append(anchor);
}

/** For clicks on legal links: phones stay in the app, other devices open a further window. */
function openLegalLink(event: LinkEvent): void {
  const path = App.isMobile ? parseInternalLink(anchorOf(event)) : null;
  if (path) {
    event.preventDefault();
    navigationMgr()?.goTo(path);
  } else openOutside(event);
}

function anchorOf({ target }: LinkEvent): HTMLAnchorElement | null {
  return target instanceof Element ? target.closest("a") : null;
}

function openLegalDocumentAsDialog({ id }: { id?: Id }): void {
  const legalDocument = id && getLegalDocument({ id });
  if (legalDocument) new LegalDocumentDialog(i18n.getContent(legalDocument.localization) ?? {});
}

/** False when the tenant does not ask for a confirmation. */
function needsTermsConfirmation(config = authMgr.getBranchLegalConfig()): TermsConfirmation | false {
  const { confirmation, items } = config ?? ({} as Partial<LegalConfig>);
  if (!confirmation?.enabled) return false;
  const text = i18n.getContent(confirmation.localization)?.content;
  return {
    content: getLegalConfirmationDialogContent(text, items),
    accept: "legal.confirmation.accept",
    cancel: "legal.confirmation.cancel",
  };
}

/** A document's slug in braces becomes a link to the document. */
function getLegalConfirmationDialogContent(
  text?: string,
  documents: LegalDocument[] = [],
  locale?: Locale,
): HTMLElement {
  const heading = createElement("h1", "", i18n.get("legal.confirmation.title"));

  const paragraph = document.createElement("p");
  const parts = plainText(text).split(/\{([\w-]+)\}/);
  parts.forEach((part, index) => {
    const isPlaceholder = index % 2 === 1;
    const named = isPlaceholder && documents.find(({ slug }) => slug === part);
    if (named) paragraph.append(getLegalDocumentLink({ doc: named, locale }));
    else paragraph.append(isPlaceholder ? `{${part}}` : part);
  });

  const message = createElement("div", "confirm-message scrollable innerScroll", paragraph);
  if (confirmsVersions()) message.append(createDocumentList(documents, locale));
  message.addEventListener("click", openClickedDocument);

  return createElement("div", "confirm-content", heading, message);
}

const confirmsVersions = () => FlagMgr.has(FeatureFlag.LEGAL_DOC_TARGETING_V2);

function createDocumentList(documents: LegalDocument[], locale?: Locale): HTMLElement {
  const list = createElement("ul", "legal-item-list");
  for (const doc of filterConfirmableLegalDocuments(documents)) {
    list.append(createElement("li", "", getLegalDocumentLink({ doc, locale })));
  }
  return list;
}

/** Phones have no further window, and a page of the app would lie below the confirmation. */
function openClickedDocument(event: MouseEvent): void {
  const anchor = anchorOf(event);
  if (!anchor) return;
  const opensHere = App.isMobile || confirmsVersions();
  if (opensHere && anchor.classList.contains("internal-link")) {
    event.preventDefault();
    openLegalDocumentAsDialog({ id: anchor.dataset.id });
  } else openLegalLink(event);
}

function getLegalDocumentLink({ doc, locale }: { doc: LegalDocument; locale?: Locale }): HTMLAnchorElement {
  const link = toLink(doc, locale);
  return createAnchor(link, link.classes);
}

function getAllLegalDocuments(): LegalDocument[] {
  return authMgr.getBranchLegalConfig()?.items ?? [];
}

function getLegalDocument({ id }: { id: Id }): LegalDocument | undefined {
  return getAllLegalDocuments().find((document) => document.id === id);
}

function filterConfirmableLegalDocuments(documents: LegalDocument[]): LegalDocument[] {
  return documents.filter(({ confirmable }) => confirmable);
}

/** The versions that a user confirms by accepting now. */
function getConfirmedLegalDocuments(): ConfirmedDocument[] {
  return filterConfirmableLegalDocuments(getAllLegalDocuments()).map(
    ({ id, majorVersion, minorVersion }) => ({ id, majorVersion, minorVersion }),
  );
}

export const LegalDocuments = {
  getLegalLinks,
  getKnownLegalLinks,
  renderLegalLink,
  openLegalLink,
  openLegalDocumentAsDialog,
  needsTermsConfirmation,
  getLegalConfirmationDialogContent,
  getLegalDocumentLink,
  getAllLegalDocuments,
  getLegalDocument,
  filterConfirmableLegalDocuments,
  getConfirmedLegalDocuments,
};
