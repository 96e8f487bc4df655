/** Whoever sets up a widget changes what he has changed in the dialog, and nothing else. */
import { afterAll, afterEach, beforeEach, expect, test, vi } from "vitest";
import { configFormDirectory } from "../content/config/configFormDirectory";
import { decodeValues } from "../content/config/WidgetValueCodec";
import Accordion from "../content/widgets/accordion/Accordion";
import Button from "../content/widgets/button/Button";
import CreatePost from "../content/widgets/create-post/CreatePost";
import FileList from "../content/widgets/file-list/FileList";
import HeroImage from "../content/widgets/hero-image/HeroImage";
import type { EditableWidget, WidgetConfig, WidgetValues } from "../content/widgets/manager/LegacyWidget";
import { describeWidget } from "../content/widgets/manager/WidgetDescriptor";
import Navigation from "../content/widgets/navigation/Navigation";
import NewsFeed from "../content/widgets/news-feed/NewsFeed";
import NewsStage from "../content/widgets/news-stage/NewsStage";
import Plugin from "../content/widgets/plugin/Plugin";
import Portfolio from "../content/widgets/portfolio/Portfolio";
import QuickLinks from "../content/widgets/quick-links/QuickLinks";
import Section from "../content/widgets/section/Section";
import StaticContent from "../content/widgets/static-content/StaticContent";
import UserProfile from "../content/widgets/user-profile/UserProfile";
import { api } from "../core/api/api";
import { wait } from "../core/common/debounce";
import { FlagMgr } from "../core/config/FlagMgr";
import { i18n } from "../core/i18n/i18n";
import { InstallationsClient } from "../core/installations/InstallationsClient";
import { PluginInstallationsClient } from "../core/installations/PluginInstallationsClient";
import { MenuClient } from "../core/menu/MenuClient";
import { yq } from "../core/yq";
import { MenuStore } from "../navigation/menu-store/MenuStore";
import { parseInert } from "../ui-kit/html/inertDocument";
import { readMessages } from "../../scripts/messages-plugin";
import { formLoaders } from "./formLoaders";

/**
 * Created with a config to draw a stored widget, and without one to open its dialog.
 */
type EditableClass = new (config?: WidgetConfig) => EditableWidget;

/**
 * The real English messages, so that the stub of i18n.get knows which keys exist.
 */
const english = readMessages("en_US");

beforeEach(() => {
  // The dialogs get their forms from this directory, so it is given the loaders before any dialog
  // opens.
  configFormDirectory.load = async () => formLoaders;
  yq._test = true;
  vi.spyOn(FlagMgr, "has").mockReturnValue(false);
  // A key with a message gives the key in parentheses, an unknown one its fallback or else the key
  // itself. English that shows up without parentheses therefore has no message, which is what
  // untranslated looks for.
  vi.spyOn(i18n, "get").mockImplementation(((key: string, _values: unknown, fallback = key) =>
    key in english ? `(${key})` : fallback) as typeof i18n.get);
  // Groups, and below also menu items, are not found. The dialogs have to keep the stored ids even
  // if they cannot show names for them.
  vi.spyOn(api, "getGroup").mockRejectedValue({ type: "NotFoundException" } as never);
  vi.spyOn(api, "getManagedGroups").mockResolvedValue({ data: [] } as never);
  vi.spyOn(api, "getInstallation").mockRejectedValue({ type: "NotFoundException" } as never);
  vi.spyOn(api, "getUser").mockResolvedValue({ id: "u1", firstName: "Anna" } as never);
  vi.spyOn(api, "getUsers").mockResolvedValue({ data: [] } as never);
  vi.spyOn(MenuClient.prototype, "getMenuItem").mockRejectedValue({ type: "NotFoundException" });
  vi.spyOn(MenuStore, "getSubMenuItems").mockReturnValue([]);
  // The id is the pluginID of installation i1 below, so the plugin's dialog can find the type that
  // belongs to the stored installation.
  const shifts = { id: "shifts", trustedOrigins: ["https://shifts.example"] };
  vi.spyOn(api, "getManagablePluginTypes").mockResolvedValue({ data: [shifts] } as never);
  vi.spyOn(InstallationsClient.prototype, "getById").mockResolvedValue({
    id: "i1",
    pluginID: "shifts",
  } as never);
  vi.spyOn(PluginInstallationsClient.prototype, "getInstallations").mockResolvedValue({ data: [] } as never);
});
// The tests search the whole document, so a dialog left behind would be found in place of the next
// one.
afterEach(() => document.body.replaceChildren());
// The page behind the last dialog comes back to its place a moment later.
afterAll(() => wait(100));

/** Forms come with their dialog, which takes a busy machine a while. */
const patience = { timeout: 15_000 };

/** Forms write English, which whoever opens them translates. What has no translation, or no text, is English still. */
function untranslated(): string[] {
  const labelled = document.querySelectorAll("form [aria-label], form [placeholder]");
  // The placeholder is looked at only where there is no aria-label.
  const labels = Array.from(labelled, (element) => element.ariaLabel ?? element.getAttribute("placeholder"));
  // Buttons with an aria-label are left out, as their label is among those collected above.
  const headings = Array.from(
    document.querySelectorAll("form :is(h1, h2, h3, label, legend, button:not([aria-label]))"),
    (element) => element.textContent,
  );
  // Looks for a capital followed by a small letter at the start: "Style" is reported, "(some.key)"
  // is not. A single letter such as the A in "A & B" does not count either, which keeps the sample
  // texts out.
  return [...labels, ...headings].filter((text): text is string => /^[A-Z][a-z]+/.test(text ?? ""));
}

/** Opens the dialog, gives the widget another title if there is one, and confirms. */
async function confirm(Widget: EditableClass, stored: string, title?: string): Promise<string> {
  // The stored markup is read the way a page is: parsed without being put into the document, then
  // split into the widget's config and its options.
  const { config, opts } = describeWidget(parseInert(stored).firstElementChild as HTMLElement, true);
  const widget = new Widget(config);
  const wrapper = document.createElement("div");
  // The widget is drawn before its dialog opens, because the dialog is handed the finished markup
  // along with the values.
  wrapper.append(await widget.getWidget());
  // The values travel as an encoded attribute of the wrapper, so this covers the way through the
  // codec as well.
  const values = decodeValues(
    widget.getWrapperAttributes?.(opts)?.["data-react-values"] ?? "",
  ) as WidgetValues;
  const onSubmit = vi.fn();
  const options = { widgetWrapperHTML: wrapper.outerHTML, isEdit: true };
  // A fresh widget without a config opens the dialog. What it submits can thus come only from the
  // values and the markup passed here, not from what the first widget remembers.
  await new Widget().renderDialog?.(onSubmit, undefined, values, options);
  // The form is loaded after the dialog opens, so its submit button is waited for.
  const ok = await vi.waitFor(() => {
    const button = document.querySelector<HTMLElement>("form [type=submit]");
    expect(button).not.toBeNull();
    return button;
  }, patience);
  // Checked while the form is open and before anything is typed into it.
  expect(untranslated()).toEqual([]);
  const field = document.querySelector<HTMLInputElement>("[name=widgetTitle]");
  // Without a title the field is not touched at all, so the dialog is confirmed exactly as it
  // opened.
  if (title) {
    // React keeps track of the value through a property on the element itself. A plain assignment
    // would update that record too, and the input event would then pass as no change; the setter
    // of the prototype goes around it.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value")?.set?.call(field, title);
    // The event has to bubble, as React listens at the root and not at the field.
    field?.dispatchEvent(new Event("input", { bubbles: true }));
  }
  ok?.click();
  // Submitting is asynchronous, so both checks are repeated until they hold. Invalid fields are
  // compared first: if the form refuses, the failure shows their markup and not merely that
  // nothing was submitted.
  await vi.waitFor(() => {
    const errors = Array.from(document.querySelectorAll("[aria-invalid]"), (field) => field.outerHTML);
    expect(errors).toEqual([]);
    expect(onSubmit).toHaveBeenCalled();
  }, patience);
  // The markup of the whole widget, to be compared with the stored one character by character.
  return onSubmit.mock.lastCall?.[0];
}

/**
 * Builds a widget as it is stored. The title is escaped twice: parsing the attribute turns A
 * &amp;amp; B into A &amp; B, which is the markup for the title A & B. The order of the attributes
 * and the spaces between them matter, since the results are compared as text.
 */
const stored = (name: string, settings: string, inner = "") =>
  `<div data-widget-src="internal://quillmere.content.widgets.${name}" data-widget-type="${name}" ` +
  `data-widget-title="A &amp;amp; B" data-widget-on-card="true" tenant="1" ${settings}>${inner}</div>`;

/**
 * The ids belong to groups that cannot be looked up in these tests, and still have to survive.
 */
const visibility = `data-widget-visible-onlyif-groups="g1,g2" data-widget-conf-device-visibility="mobile"`;
const heroTexts = `<div data-heading="">A</div><div data-description=""></div>`;
/**
 * Has real markup next to escaped markup. The bold letter must remain an element and the img must
 * remain text, so unescaping once too often or too rarely shows up as a difference.
 */
const typed = "A &amp; <b>B</b> &lt;img src=x onerror=alert(1)&gt;";

// Each row gives a name, the class and the stored markup. Values such as "0", "false", "0.3" and
// "9.5" are there on purpose for the comparison: a form that drops what is falsy, or rounds a
// number, would not give back the same text. The news feed comes twice, as a page's feed with a
// limit and as an endless one of a channel, since the two store different attributes.
test.each<[string, EditableClass, string]>([
  [
    "text box",
    StaticContent,
    stored("StaticContent", `${visibility} data-widget-conf-design="2"`, "<p>One</p>"),
  ],
  [
    "section",
    Section,
    stored(
      "Section",
      `${visibility} data-widget-conf-grid-type="50-50"`,
      "<div><p>1</p></div>\n<div>2</div>",
    ),
  ],
  [
    "button",
    Button,
    stored("Button", `data-widget-conf-href="mailto:a@b.example" data-widget-conf-bg-color="#fff"`, typed),
  ],
  [
    "accordion",
    Accordion,
    stored(
      "Accordion",
      `data-widget-conf-auto-collapse="true"`,
      `<div data-panel=""><div data-title="">${typed}</div><div data-content=""><p>x</p></div></div>`,
    ),
  ],
  [
    "banner",
    HeroImage,
    stored(
      "HeroImage",
      `data-widget-conf-background-image-url="/a.png" data-widget-conf-mobile-zone="0" data-widget-conf-background-overlay-opacity="0.3"`,
      `<div data-heading="">A &amp; <b>B</b></div><div data-description=""></div>`,
    ),
  ],
  [
    "portfolio",
    Portfolio,
    stored(
      "Portfolio",
      visibility,
      `<div data-panel="" data-panel-image="/a.png" data-panel-crop-width="16" data-panel-crop-height="9.5" data-panel-crop-origin-x="0" data-panel-crop-origin-y="1" data-panel-link="mailto:a@b.example">` +
        `<div data-panel-title="">${typed}</div><div data-panel-description=""><p>x</p></div></div>`,
    ),
  ],
  [
    "links",
    QuickLinks,
    stored(
      "QuickLinks",
      `data-widget-conf-design="2" data-widget-conf-type="tiles" data-widget-conf-tile-bg-color="red"`,
      `<ul><li style="color: red"><span class="icon yq-icon" aria-hidden="true">&amp;</span>` +
        `<a href="https://a.example/?b=1&amp;c" title="R&amp;D"><b>R&amp;D</b></a></li></ul>`,
    ),
  ],
  [
    "files",
    FileList,
    stored(
      "FileList",
      visibility,
      `<ul><li data-type="pdf" data-update-time="2026-03-09T10:20:30.000Z"><a href="/a.pdf" title="&quot;Menu&quot;">A &amp; B</a></li></ul>`,
    ),
  ],
  ["colleague", UserProfile, stored("UserProfile", `${visibility} data-widget-conf-user-id="u1"`)],
  [
    "menu tree",
    Navigation,
    stored(
      "Navigation",
      `data-widget-conf-root-id="f1" data-widget-conf-show-icons="true" data-widget-conf-expandable-folders="false" data-widget-conf-highlight-current-page="true"`,
    ),
  ],
  [
    "plugin",
    Plugin,
    stored(
      "Plugin",
      `data-widget-conf-installation-id="i1" data-widget-conf-height="250" data-widget-conf-height-mobile="300" data-widget-conf-disable-interaction="true" data-widget-conf-disable-scrolling="true"`,
    ),
  ],
  [
    "news feed",
    NewsFeed,
    stored(
      "NewsFeed",
      `${visibility} data-widget-conf-design="2" data-widget-conf-newspage-id="p1" data-widget-conf-feed-type="posts" data-widget-conf-limit="3" data-widget-conf-offset="1" data-widget-conf-show-channel-names="true" data-widget-conf-primary-media-layout="minimal" data-widget-conf-show-all-link="R&amp;amp;D" data-widget-conf-title-all-link="true" data-widget-conf-hide-if-empty="true"`,
    ),
  ],
  [
    "endless news feed",
    NewsFeed,
    stored(
      "NewsFeed",
      `data-widget-conf-design="2" data-widget-conf-channel-id="i1" data-widget-conf-endless-scrolling="true" data-widget-conf-feed-type="posts" data-widget-conf-offset="0" data-widget-conf-show-channel-names="false" data-widget-conf-primary-media-layout="big"`,
    ),
  ],
  [
    "news stage",
    NewsStage,
    stored(
      "NewsStage",
      `${visibility} data-widget-conf-design="2" data-widget-conf-channel-id="i1" data-widget-conf-limit="3" data-widget-conf-layout="overlay" data-widget-conf-effect="fade" data-widget-conf-show-dots="false" data-widget-conf-show-channel-names="true" data-widget-conf-show-arrows="true" data-widget-conf-show-kicker="true" data-widget-conf-show-teaser="false" data-widget-conf-show-social-actions="true" data-widget-conf-autoplay="false"`,
    ),
  ],
  [
    "invitation to write",
    CreatePost,
    stored(
      "CreatePost",
      `data-widget-conf-newspage-id="p1" data-widget-conf-type="fab" data-widget-conf-text="Share &quot;it&quot;"`,
    ),
  ],
])("%s: another title is all that changes", async (_name, Widget, html) => {
  // The expected title is escaped in two steps. As markup, 1 <2 & "3" becomes 1 &lt;2 &amp; "3",
  // where quotes may stay. As an attribute, each ampersand is escaped again and the quotes become
  // &quot;. Only the first match is replaced, which is the title of the widget itself.
  const renamed = html.replace(/(data-widget-title=)"[^"]*"/, `$1"1 &amp;lt;2 &amp;amp; &quot;3&quot;"`);
  // Everything except the title has to be equal, including white space and the order of
  // attributes.
  expect(await confirm(Widget, html, `1 <2 & "3"`)).toBe(renamed);
});

// Cases in which a form could improve on the markup unasked: writing out defaults that were not
// stored, adding a scheme to a.example, or setting a link's title "Old" to its text "New".
test.each<[string, EditableClass, string]>([
  ["defaults", HeroImage, stored("HeroImage", `data-widget-conf-background-image-url="/a.png"`, heroTexts)],
  ["an address without its scheme", Button, stored("Button", `data-widget-conf-href="a.example"`, "A")],
  [
    "a title that is not the text",
    QuickLinks,
    stored(
      "QuickLinks",
      `data-widget-conf-type="list"`,
      `<ul><li><a href="/x" title="Old">New</a></li></ul>`,
    ),
  ],
])("%s: whoever changes nothing gets back what was stored", async (_name, Widget, html) => {
  // No title is passed, so nothing is typed and the stored markup itself is the expected result.
  expect(await confirm(Widget, html)).toBe(html);
});
