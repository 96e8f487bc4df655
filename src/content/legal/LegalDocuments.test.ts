/*
 * Exercises links and confirmation with three documents: one to confirm, one that lies elsewhere
 * and one plain. They arrive through a simulated server answer or are put straight into `authMgr`,
 * from which LegalDocuments reads them. Flags, the mobile switch, dialogs and the page body
 * outlive a test, so `afterEach` resets them.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { containerBridge } from "../../core/adapters/containerBridge";
import type { LegalConfig, LegalDocument } from "../../core/api/records";
import { testServer } from "../../core/api/testServer";
import { App } from "../../core/config/App";
import { FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { LegalDocuments } from "./LegalDocuments";
import texts from "./messages/en_US.json";

/**
 * The markup and the entity in the title come out of plainText as "terms & more", which the
 * expectations rely on.
 */
const legalDocument = (slug: string, more: Partial<LegalDocument> = {}): LegalDocument => ({
  id: `id-${slug}`,
  slug,
  majorVersion: 1,
  minorVersion: 0,
  localization: { en_US: { title: `${slug} <b>&amp;</b> more`, content: `<p>${slug}</p>` } },
  ...more,
});
/**
 * Its `url` makes toLink return this address and "external-link" in place of a path under /legal/.
 */
const elsewhere = legalDocument("privacy", {
  localization: { en_US: { title: "Privacy", url: "https://www.quillmere.example/privacy" } },
});
const items = [legalDocument("terms", { confirmable: true }), elsewhere, legalDocument("imprint")];
const openDocument = () => document.querySelector(".legal-document h1")?.textContent;

beforeEach(() => {
  yq._test = true;
  for (const [key, text] of Object.entries(texts)) i18n.set(key, text);
  authMgr._applySessionInfo(null);
});
afterEach(() => {
  FlagMgr.setDeployedFlags([]);
  yq.mobile = false;
  yq._dialogs = {};
  // openDocument takes the first match in the page, so a dialog left from an earlier test would be
  // read instead.
  document.body.replaceChildren();
});

describe("the legal links", () => {
  const shown = async (config: LegalConfig) => {
    testServer([{ body: config }]);
    return (await LegalDocuments.getLegalLinks()).map(({ title, url, classes }) => [title, url, classes]);
  };

  test("lead to the tenant's documents, in the app or elsewhere", async () => {
    expect(await shown({ items })).toEqual([
      ["terms & more", "/legal/terms", "internal-link"],
      ["Privacy", "https://www.quillmere.example/privacy", "external-link"],
      ["imprint & more", "/legal/imprint", "internal-link"],
    ]);
  });

  test("lead to those of the platform where the tenant has none", async () => {
    expect((await shown({ items: [] })).map(([title]) => title)).toEqual([
      "Terms of Service",
      "Privacy Policy",
    ]);
    vi.spyOn(App, "isWhitelabelApp", "get").mockReturnValue(true);
    expect(await shown({ items: [] })).toEqual([]);
  });

  test("come without a connection, too", async () => {
    // getLegalLinks swallows the failed request and goes on with the three documents set below.
    testServer([new Error("offline")]);
    authMgr.updateBranchLegalConfig({ items });
    expect(await LegalDocuments.getLegalLinks()).toHaveLength(3);
  });

  test("ask the platform's own site for its form without menus inside the native app", async () => {
    vi.spyOn(containerBridge(), "isContainer", "get").mockReturnValue(true);
    // Takes the address of the second link, the only one that passes through forThisDevice, which
    // adds `mode` when the host is that of legal.terms.url.
    const [, [, address] = []] = await shown({ items });
    expect(address).toBe("https://www.quillmere.example/privacy?mode=inapp");
  });

  test.each([
    { device: "a desktop", mobile: false, title: "terms & more" },
    { device: "a phone", mobile: true, title: undefined },
  ])("on $device", ({ mobile, title }) => {
    yq.mobile = mobile;
    authMgr.updateBranchLegalConfig({ items });
    // Its title differs from the document's, so the expected "terms & more" shows that the dialog
    // looks the document up by `id`.
    const link = { id: "id-terms", title: "Terms", url: "#terms" };
    LegalDocuments.renderLegalLink(link, "clickable internal-link", document.body, true);
    // The simulated browser would fetch the page.
    document.body.addEventListener("click", (event) => event.preventDefault(), { once: true });
    document.body.querySelector("a")?.click();
    expect(openDocument()).toBe(title);
  });
});

describe("the confirmation", () => {
  // No document has the slug `nothing`, so its braces stay; plainText drops the italics before the
  // text is split at the slugs.
  const text = "Read {terms}, {nothing} & <i>{privacy}</i>.";
  const confirm = () => {
    const confirmation = { enabled: true, localization: { en_US: { content: text } } };
    authMgr.updateBranchLegalConfig({ items, confirmation });
    const { content } = LegalDocuments.needsTermsConfirmation() || {};
    document.body.append(content as HTMLElement);
    return content as HTMLElement;
  };

  test("links the documents that its text names", () => {
    const paragraph = confirm().querySelector("p");
    expect(paragraph?.textContent).toBe("Read terms & more, {nothing} & Privacy.");
    expect([...(paragraph?.querySelectorAll("a") ?? [])].map((link) => link.dataset.id)).toEqual([
      "id-terms",
      "id-privacy",
    ]);
  });

  test("lists what is confirmed by version, and opens it over the question", () => {
    // Set before confirm(), since the flag is read while the content is built, and again on the
    // click, where it lets a desktop open the dialog.
    FlagMgr.setDeployedFlags(["legal_doc_targeting_v2"]);
    const links = confirm().querySelectorAll<HTMLElement>(".legal-item-list a");
    expect([...links].map(({ textContent }) => textContent)).toEqual(["terms & more"]);
    links[0]?.click();
    expect(openDocument()).toBe("terms & more");
    // Taken from the documents in `authMgr`, not from the list shown; of the three, only `terms`
    // is confirmable.
    expect(LegalDocuments.getConfirmedLegalDocuments()).toEqual([
      { id: "id-terms", majorVersion: 1, minorVersion: 0 },
    ]);
  });

  test("is not needed unless the tenant has switched it on", () => {
    // `enabled` is checked before the localization is read, so an empty one does not matter here.
    authMgr.updateBranchLegalConfig({ items, confirmation: { enabled: false, localization: {} } });
    expect(LegalDocuments.needsTermsConfirmation()).toBe(false);
  });
});
