// The video platform's player: puts one film into an element and offers what the app asks of it.
window.VideoPlayer = {
  Collection: {
    addPlayerById(elementId, { success, parameters }) {
      const element = document.getElementById(elementId);
      const video = document.createElement("video");
      video.controls = true;
      video.playsInline = true;
      video.style.cssText = "width: 100%; height: 100%";
      // Encoding keeps an id with a slash or question mark within one path segment.
      video.src = `%HERE%/video-platform/films/${encodeURIComponent(parameters.videoId)}`;
      element.replaceChildren(video);
      // The callback runs at once, before the film has loaded, and gets functions bound to this
      // one video element. To unregister a listener, the app must pass the same function it
      // registered.
      success?.({
        registerEventListener: (name, listener) => video.addEventListener(name, listener),
        unregisterEventListener: (name, listener) => video.removeEventListener(name, listener),
        isPaused: () => video.paused,
        // Returns the new muted state, not the old one.
        toggleMute: () => (video.muted = !video.muted),
        play: () => video.play(),
        pause: () => video.pause(),
        isFullscreen: () => document.fullscreenElement === video,
        exitFullscreen: () => document.exitFullscreen(),
      });
    },
  },
};
