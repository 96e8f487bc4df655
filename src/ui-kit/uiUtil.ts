/**
 * `yq.util.ui`, `yq.util.text`, `yq.util.common`, `yq.util.date` and `yq.ui.rendering.util` for code from outside:
 * tenant scripts, plugins and embedded front ends. Our own code imports the functions from where they are, so
 * that no page loads what it does not use.
 */
import "../core/common/common";
import { razo } from "../core/razo";
import { getAdminLink } from "./admin-links/getAdminLink";
import { getCreatePostButton } from "./admin-links/getCreatePostButton";
import { getPluginAdminLink } from "./admin-links/getPluginAdminLink";
import { openAdminLink, sendTrackingEvent } from "./admin-links/openAdminLink";
import { showAdminDialog } from "./admin-links/showAdminDialog";
import "./date/dateUtil";
import * as autogrow from "./dom/autogrow";
import * as buttonState from "./dom/buttonState";
import { highlight } from "./dom/highlight";
import * as languageFlag from "./dom/languageFlag";
import { preventSnapSwipeOnTable } from "./dom/preventSnapSwipeOnTable";
import "./dom/renderingUtil";
import * as scrolling from "./dom/scrolling";
import * as errors from "./errors/defaultOnError";
import * as inputFocus from "./focus/inputFocus";
import * as inlineStyles from "./html/inlineStyles";
import * as sanitizing from "./html/sanitize";
import * as contentImages from "./images/contentImages";
import * as fileInputs from "./images/fileInputs";
import * as imageSizes from "./images/imageSizes";
import { ImageUtil, type Size } from "./images/ImageUtil";
import * as preloading from "./images/preloadImg";
import * as videos from "./images/replaceVideo";
import * as anchorLinks from "./links/anchorLinks";
import { signsInByCookie } from "./links/cookieSignIn";
import * as links from "./links/openLink";
import * as publicLogin from "./links/publicLogin";
import * as shareLinks from "./links/shareLinks";
import { startParameters } from "./links/startParameters";
import { emailValidation } from "./links/UrlPatterns";
import { renderActor } from "./people/renderActor";
import * as userNames from "./people/userNames";
import * as userPictures from "./people/userPictures";
import "./text/textUtil";
import * as colors from "./theme/colors";
import { getImageLuminosity } from "./theme/imageLuminosity";
import * as statusBar from "./theme/statusBar";
import * as themeInfo from "./theme/themeInfo";
import * as theming from "./theme/theming";

/** Plain functions, as most of them are handed around on their own. */
const members = {
  ...anchorLinks,
  ...autogrow,
  ...buttonState,
  ...colors,
  ...contentImages,
  ...errors,
  ...fileInputs,
  ...imageSizes,
  ...inlineStyles,
  ...inputFocus,
  ...languageFlag,
  ...links,
  ...preloading,
  ...publicLogin,
  ...sanitizing,
  ...scrolling,
  ...shareLinks,
  ...statusBar,
  ...themeInfo,
  ...theming,
  ...userNames,
  ...userPictures,
  ...videos,
  getAdminLink,
  getCreatePostButton,
  getImageLuminosity,
  getPluginAdminLink,
  highlight,
  preventSnapSwipeOnTable,
  renderActor,

  _getAvatarDummy: userPictures.getAvatarDummy,
  _getOrigin: links.getOrigin,
  _getUserImageCharacters: userNames.getUserImageCharacters,
  _openAdminLink: openAdminLink,
  _openNativeLink: links.openNativeLink,
  _rules: sanitizing.rules,
  _sendTrackingEvent: sendTrackingEvent,
  _showAdminDialog: showAdminDialog,
  useCookieHandlingForView: signsInByCookie,

  emailValidation,
  // Stays a getter, so `links.mapsPattern()` runs whenever somebody reads the property and not
  // while this module loads. Spreading the finished object into another one would read it once and
  // keep that single result.
  get mapsValidation(): RegExp {
    return links.mapsPattern();
  },
  /** The app's outer element, in which its layers lie. */
  get wrapperEl(): HTMLElement | null {
    // Looked up anew on every read: null as long as the page has no such element, and never a
    // stale reference after the element was replaced.
    return document.getElementById("wrapper");
  },

  getImageBaseURL: ImageUtil.getImageBaseURL,
  imgIsTransformable: ImageUtil.imgIsTransformable,
  resizeImage: ImageUtil.resizeImage,
  /** Fits an image, or without one the given size, into a box. */
  getPreviewSize: (
    image: HTMLImageElement | null,
    maxWidth?: number,
    maxHeight?: number,
    width = image?.naturalWidth ?? 0,
    height = image?.naturalHeight ?? 0,
  ): Size => ImageUtil.getPreviewSize(width, height, maxWidth, maxHeight),
  // Reads the settings in the first path segment behind the media server's part of an image URL.
  // With `w_200,h_100/photo.jpg` left after that part the result is `{ w: "200", h: "100" }`. A
  // URL that the pattern doesn't match gives an empty object.
  getImageTransformationData: (url: string): Record<string, string> => {
    const server = ImageUtil.mediaServerUrlRegex.exec(url)?.[0];
    // The slice counts from the start of the URL, so the pattern's match has to begin there too.
    const transformation = server ? (url.slice(server.length).split("/")[0] ?? "") : "";
    // An empty segment still yields one part with an empty key. Of a part with several underscores
    // only the first two pieces count, so `a_b_c` becomes `a: "b"`.
    const parts = transformation.split(",").map((part) => part.split("_"));
    // Drops the parts without a key; a key without a value gets an empty string, and of a repeated
    // key the last value stays.
    return Object.fromEntries(parts.map(([key = "", value = ""]) => [key, value]).filter(([key]) => key));
  },
  // Degrees: the browser's own angle where it has one, which can also be negative or 180.
  // Otherwise the window's shape decides: 1024 by 768 gives 90, 768 by 1024 gives 0, and a square
  // counts as 90. `??` matters here, as 0 is a valid angle.
  getScreenOrientation: (): number =>
    (window as { orientation?: number }).orientation ?? (innerHeight > innerWidth ? 0 : 90),
};

/**
 * Copies property descriptors, not values: an accessor among the start parameters stays one and is
 * not read at this point, as a spread would do. The call changes `members` itself and returns it,
 * so both names mean one object, and a start parameter replaces a member of the same name.
 * TypeScript doesn't see the added properties, hence the cast.
 */
export const uiUtil = Object.defineProperties(
  members,
  Object.getOwnPropertyDescriptors(startParameters),
) as typeof members & typeof startParameters;

// Happens on import and must follow the merge above, so that the registered object has the start
// parameters as well.
razo.setModule("yq.util.ui", uiUtil);
