/** Android goes on playing embedded videos while the app is away. Those that are put in anew stand still. */
const embeddedVideos =
  ".video.replaced video, .video.replaced iframe[src*='youtube.com/embed/'], " +
  ".video.replaced iframe[src*='youtube-nocookie.com/embed/']";

export function stopVideos(): void {
  for (const video of document.querySelectorAll(embeddedVideos)) {
    const parent = video.parentElement;
    video.remove();
    setTimeout(() => parent?.append(video), 10);
  }
}
