/** Whether a link leads to a sound file that the app can play. */
export const isAudioAttachment = (element: Element | null | undefined): boolean =>
  element?.matches(".mp3, .m4a, .ogg, .wav") ?? false;
