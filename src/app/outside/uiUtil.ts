/**
 * `yq.util` (`ui`, `text`, `common`, `date`, `Mouse`) and `yq.ui.rendering.util` for code from outside:
 * tenant scripts, plugins and embedded front ends. Our own code imports the functions from where they are, so
 * that no page loads what it does not use.
 */
import { razo } from "../../core/razo";
import { getAdminLink } from "../../news/admin-links/getAdminLink";
import { getCreatePostButton } from "../../news/admin-links/getCreatePostButton";
import { getPluginAdminLink } from "../../news/admin-links/getPluginAdminLink";
import { openAdminLink, sendTrackingEvent } from "../../news/admin-links/openAdminLink";
import { showAdminDialog } from "../../news/admin-links/showAdminDialog";
import "../../signin/app-download/UpdatePage";
import "../../ui-kit/date/dateUtil";
import * as autogrow from "../../ui-kit/dom/autogrow";
import * as buttonState from "../../ui-kit/dom/buttonState";
import { highlight } from "../../ui-kit/dom/highlight";
import * as languageFlag from "../../ui-kit/dom/languageFlag";
import { preventSnapSwipeOnTable } from "../../ui-kit/dom/preventSnapSwipeOnTable";
import * as scrolling from "../../ui-kit/dom/scrolling";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { defaultOnUploadError } from "../../ui-kit/errors/uploadFailures";
import * as inputFocus from "../../ui-kit/focus/inputFocus";
import * as sanitizing from "../../ui-kit/html/sanitize";
import * as contentImages from "../../ui-kit/images/contentImages";
import * as fileInputs from "../../ui-kit/images/fileInputs";
import * as imageSizes from "../../ui-kit/images/imageSizes";
import { ImageUtil, type Size } from "../../ui-kit/images/ImageUtil";
import * as preloading from "../../ui-kit/images/preloadImg";
import * as videos from "../../ui-kit/images/replaceVideo";
import * as anchorLinks from "../../ui-kit/links/anchorLinks";
import { signsInByCookie } from "../../ui-kit/links/cookieSignIn";
import * as links from "../../ui-kit/links/openLink";
import * as publicLogin from "../../ui-kit/links/publicLogin";
import * as shareLinks from "../../ui-kit/links/shareLinks";
import { startParameters } from "../../core/session/startParameters";
import { emailValidation } from "../../ui-kit/links/UrlPatterns";
import { renderActor } from "../../ui-kit/people/renderActor";
import * as userNames from "../../ui-kit/people/userNames";
import * as userPictures from "../../ui-kit/people/userPictures";
import * as colors from "../../ui-kit/theme/colors";
import * as statusBar from "../../ui-kit/theme/statusBar";
import * as themeInfo from "../../ui-kit/theme/themeInfo";
import * as theming from "../../ui-kit/theme/theming";
import "./CommentsRenderer";
import "./ContentListRenderer";
import "./ScrollEndWatcher";
import "./commonUtil";
import { getImageLuminosity } from "./imageLuminosity";
import * as inlineStyles from "./inlineStyles";
import "./pageTemplate";
import "./renderingUtil";
import "./textUtil";

/** Plain functions, as most of them are handed around on their own. */
const members = {
  ...anchorLinks,
  ...autogrow,
  ...buttonState,
  ...colors,
  ...contentImages,
  defaultOnError,
  defaultOnUploadError,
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
  // A getter, so that `mapsPattern` is called at each read. As a plain property it would be called
  // once, while this module loads, and keep that answer.
  get mapsValidation(): RegExp {
    return links.mapsPattern();
  },
  /** The app's outer element, in which its layers lie. */
  get wrapperEl(): HTMLElement | null {
    // Looked up at each read, because this module may load before the element is in the document.
    // Callers have to expect null until then.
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
  getImageTransformationData: ImageUtil.getImageTransformationData,
  // Degrees, as `window.orientation` gives them on phones. The cast makes the property optional
  // for browsers that lack it; there the window's shape decides.
  getScreenOrientation: (): number =>
    (window as { orientation?: number }).orientation ?? (innerHeight > innerWidth ? 0 : 90),
};

/**
 * Adds the start parameters by their property descriptors, so that an accessor among them stays an
 * accessor and is read when a caller asks. Spreading them into `members` would read each one once,
 * at load, and freeze the value. `defineProperties` changes `members` and returns that same
 * object, so its own getters survive as well. On equal names the start parameter replaces the
 * member. The cast is needed because the declared return type knows nothing of the added
 * properties.
 */
export const uiUtil = Object.defineProperties(
  members,
  Object.getOwnPropertyDescriptors(startParameters),
) as typeof members & typeof startParameters;

// Comes last, when the object is complete. The bare imports above have run by then, as imports are
// evaluated before the body of a module, so `textUtil`, for one, has already registered itself.
razo.setModule("yq.util.ui", uiUtil);
