/** A room with a window, as a picture that needs no server. */
const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1800" height="900">
  <rect width="1800" height="900" fill="#cfe3ea"/><rect y="640" width="1800" height="260" fill="#b98b5e"/>
  <circle cx="1280" cy="260" r="140" fill="#fff3c4"/><rect x="240" y="320" width="420" height="340" fill="#1c5c4a"/>
</svg>`;

export const samplePicture = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
