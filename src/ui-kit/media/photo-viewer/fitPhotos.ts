/** Records may lack the size of a photo, or hold a wrong one. Once it has loaded, the photo itself tells. */
import type PhotoSwipe from "photoswipe";

export function fitPhotos(gallery: PhotoSwipe): void {
  gallery.on("loadComplete", ({ content }) => {
    const { element, width, height, data, index } = content;
    if (!(element instanceof HTMLImageElement) || !element.naturalWidth) return;
    const { naturalWidth, naturalHeight } = element;
    if (Math.abs((width / height) * (naturalHeight / naturalWidth) - 1) < 0.02) return;
    Object.assign(data, { width: naturalWidth, height: naturalHeight });
    const refresh = () => gallery.refreshSlideContent(index);
    if (gallery.opener.isOpening) gallery.on("openingAnimationEnd", refresh);
    else refresh();
  });
}
