/** The control that starts a new post in a channel or on a news page, for those who may write there. */
import type { Channel, Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { Deferred, type DeferredPromise } from "../../core/deferred";
import { i18n } from "../../core/i18n/i18n";
import { ButtonStyled } from "../../ui-kit/button/ButtonStyled";
import { NewsChannel } from "../../content/posts/models/NewsChannel";
import { createElement } from "../../ui-kit/dom/createElement";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { IconName } from "../../ui-kit/icons/IconName";
import type { AdminControl } from "./AdminLinkOptions";
import { chooseChannel, loadChannels } from "./chooseChannel";
import { getAdminLink } from "./getAdminLink";
import { newPostOptions } from "./newPostOptions";
import { toAdminControl } from "./toAdminControl";

export interface CreatePostOptions {
  /** The news page, where no channels are given. */
  menuItemID?: Id;
  channels?: Channel[];
  /** There is a control even before the channels are known. */
  isAllowed?: boolean;
  asOverlay: boolean;
  isMainPage?: boolean;
  realPosition?: "left" | "right";
  /** Classes that place the control in hand-built headers. */
  position?: string;
  noIcon?: boolean;
}

/** Fails where there is nothing to write in, and answers nothing for a single channel that takes no contributions. */
export function getCreatePostButton(
  options: CreatePostOptions,
  parent?: Element | null,
): DeferredPromise<AdminControl | undefined> {
  // Catches null and undefined but lets false pass. It throws directly instead of rejecting, so a
  // forgotten option shows up at the call.
  if (options.asOverlay == null) throw new Error("The option `asOverlay` must not be empty!");
  const result = new Deferred<AdminControl | undefined>();
  createControl(options).then(
    (control) => {
      // The control is in its parent before the promise resolves, so whoever waits for it finds it
      // in place. Without a parent the caller has to place it.
      if (control) parent?.append(control);
      result.resolve(control);
    },
    (error: unknown) => void result.reject(error),
  );
  return result.promise();
}

async function createControl(options: CreatePostOptions): Promise<AdminControl | undefined> {
  const channels = await findChannels(options);
  const [first, ...others] = channels;
  // Exactly one channel leads straight to its editor. None or several lead to the chooser, which
  // itself decides whether an empty list is acceptable.
  const control =
    first && others.length === 0 ? createLink(first, options) : createChooser(channels, options);
  if (!control) return undefined;
  control.classList.add("create-link");
  // Changes only the DOM element; the React form in `jsx` has already been built for mobile.
  if (App.isMobile) showAsIcon(control, options.position);
  return control;
}

/**
 * Given channels win, and an empty array counts as none given. Only then does the news page
 * matter, either for loading now or, with `isAllowed`, for loading at the press.
 */
async function findChannels({
  channels = [],
  isAllowed,
  menuItemID,
}: CreatePostOptions): Promise<NewsChannel[]> {
  if (channels.length > 0) return channels.map((channel) => new NewsChannel(channel));
  if (!menuItemID) throw new Error("There is neither a channel nor a news page to write in");
  // They are loaded for whoever presses the control.
  if (isAllowed) return [];
  try {
    return await loadChannels(menuItemID);
  } catch (error) {
    // The failure is reported here and passed on as well, so that the caller's promise rejects.
    defaultOnError(error);
    throw error;
  }
}

function createLink(channel: NewsChannel, options: CreatePostOptions): AdminControl | undefined {
  // Undefined is an answer, not a failure: the caller simply gets no control.
  if (!channel.allowsContribution) return undefined;
  const { asOverlay, isMainPage, noIcon, realPosition = App.isMobile ? "right" : "left" } = options;
  const place = { asOverlay, isMainPage, noIcon, side: realPosition, asButton: App.isMobile };
  // The link is still a bare path here; `getAdminLink` completes it with the web address where one
  // is needed.
  return getAdminLink({ ...newPostOptions(channel), ...place });
}

function createChooser(channels: NewsChannel[], options: CreatePostOptions): AdminControl {
  const writable = channels.filter(({ allowsContribution }) => allowsContribution);
  // An empty list passes only if `isAllowed` is set and no channels were found, since nothing has
  // been loaded yet. Two known channels without the right to contribute fail even with
  // `isAllowed`.
  if (writable.length === 0 && !(options.isAllowed && channels.length === 0)) {
    throw new Error("There is no channel that takes contributions");
  }
  const text = i18n.get("feed.create.long");
  // Gets only the writable channels. If there are none, `chooseChannel` loads those of the news
  // page by `menuItemID`.
  const choose = (event: Pick<Event, "preventDefault">) => {
    event.preventDefault();
    chooseChannel(writable, options.menuItemID);
  };
  // The DOM form always begins with the glyph and the long text; on mobile `showAsIcon` later
  // replaces both.
  const element = createElement("a", "open-selection");
  element.tabIndex = 0;
  element.setAttribute("role", "button");
  element.append(createGlyph("span"), text);
  element.addEventListener("click", choose);
  const jsx = (
    <ButtonStyled
      className="header-button header-button-create-post"
      tabIndex={0}
      label={App.isMobile ? text : undefined}
      char={options.noIcon ? undefined : IconName.edit2}
      text={App.isMobile ? undefined : text}
      onClick={choose}
    />
  );
  return toAdminControl(element, jsx, options);
}

/**
 * Replacing the content removes the visible text, and the glyph is hidden from screen readers, so
 * the name moves to the label of the control. Listeners sit on the control itself and survive.
 * Without a position, `trim` removes the space left at the end.
 */
function showAsIcon(control: HTMLElement, position = ""): void {
  const button = createGlyph("button");
  button.className = `yq-icon yq-icon-e ${position}`.trim();
  control.replaceChildren(button);
  control.setAttribute("aria-label", i18n.get("feed.create.long"));
}

function createGlyph(tag: "button" | "span"): HTMLElement {
  const glyph = document.createElement(tag);
  glyph.className = "yq-icon yq-icon-e";
  glyph.textContent = IconName.edit2;
  glyph.setAttribute("aria-hidden", "true");
  return glyph;
}
