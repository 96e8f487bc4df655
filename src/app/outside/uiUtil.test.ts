/*
 * Guards the set of function names that code from outside may call on `yq`. The bare import of
 * `./uiUtil` is there for its side effect: loading it registers the modules, and the test then
 * looks them up on `yq` as a tenant script would. It checks that each name leads to a function,
 * not what the function does.
 */
import { expect, test } from "vitest";
import { yq } from "../../core/yq";
import "./uiUtil";

/** Names under which tenant scripts and plugins know the functions. */
const names = {
  "util.ui":
    "parseInternalLink openLink _openNativeLink getShareURL getEmbedModeLink isLocalAnchorLink splitAnchorLink " +
    "handleLocalAnchorLink tryMakingRelativeLink _getOrigin getAbsoluteURL getDefaultScrollable scrollToElement " +
    "scrollTo scrollToPageTop scrollBy scrollToTop scrollToPosition scrollToElementById scrollToElementByHash " +
    "getHeaderOffset sanitize extendSanitizationRules validateTag encodeHTML decodeHTML sanitizeURL " +
    "sanitizeLinkElAttributes applyInlineStyles loadImages replaceVideo playVideoIframe onLoadVideoIframe playVideo " +
    "preloadImg preloadImgProm preloadImgWithRetry getImageTransformationData getPreviewSize resizeImage " +
    "imgIsTransformable getImageBaseURL getMaxImagePreviewDimensions getMaxMobileCroppingDimensions " +
    "getMaxPrintContentDimensions getArticleImageSize getGalleryType getGalleryImageSize prepareImages " +
    "optimizeImages checkMimeType clearFileInput getScreenOrientation getPublicLoginHint " +
    "onClickPublicAreaLoginHint useCookieHandlingForView setBtnLoading checkBtnState checkBtnStateOnInput highlight " +
    "blur delayedFocus selectInput autogrow autogrowSimple eventWasPressEnter getFlagElementClasses getFlagElement " +
    "copyCSSRules preventSnapSwipeOnTable getThemeInfo getEnhancedTheme getEnhancedClientTheme mixColors " +
    "isDarkerColor getColorLum setStatusBarStyle applySafeAreaInsets applyTheming " +
    "getCurrentTheming name getUserPic updateUserPics renderActor groupName _getUserImageCharacters " +
    "_getAvatarDummy defaultOnError defaultOnUploadError getAdminLink getPluginAdminLink getCreatePostButton " +
    "_openAdminLink _showAdminDialog _sendTrackingEvent",
  "util.text":
    "formatDate dateIsPast dateIsToday stripTags stripEmoji cleanString limitStringLength getUrlFileParts " +
    "getMediaBoxFragments getMediaBoxData formatBytes unformatBytes getMaxFileUploadSize " +
    "getMaxAttachmentUploadSize getMaxVideoUploadSize getMaxVideoUploadSizeString isURL hasProtocol stripProtocol " +
    "parseURLs renderTableWrapper renderSmartTags _renderTag trim trimPhoneNumber createSlug getStrDiff " +
    "regExpEscape prependDomain normalizeHTMLString",
  "util.common":
    "extend mergeObjects copy removeNoneValues isDefined diffArrays roundTo invert escapeRegExp strToHash " +
    "parseURLParams urlSearchString2Object debounce wait dataURItoBlob",
  "util.date": "daysAgo hoursAgo daysSince getFormattedDateShort getFormattedTime",
  "ui.rendering.util": "getBranchPlugin getAuthorName renderPost renderMenuItemIcon",
};

test.each(Object.entries(names))("yq.%s is complete", (path, members) => {
  // Walks one step per part of the path: "util.ui" goes from `yq` to `yq.util` to `yq.util.ui`. A
  // step that is absent makes the next `Reflect.get` throw, as it accepts objects only, so an
  // unregistered module fails the test too.
  const service = path.split(".").reduce((place, name) => Reflect.get(place, name) as object, yq as object);
  // Collects all the absent names, so that a failure lists them together. The names must be parted
  // by exactly one space: a string piece above without its closing space would fuse two names into
  // one that no module has.
  const missing = members.split(" ").filter((name) => typeof Reflect.get(service, name) !== "function");
  expect(missing).toEqual([]);
});
