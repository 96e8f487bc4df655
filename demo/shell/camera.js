/**
 * Camera, photo library and uploads of the pretended device. The photos are drawn, the film is a real one; files stay
 * on the device until it sends them itself. `pretendCamera.cancels = true` plays a user who changes their mind.
 */
(() => {
  // Contents by their path on the device. The app only gets the path and hands it back to read or
  // send the file, so entries stay as long as the page does.
  const files = new Map();
  const camera = { cancels: false, uploads: [] };
  let count = 0;

  function drawPhoto() {
    const canvas = Object.assign(document.createElement("canvas"), { width: 1200, height: 900 });
    const context = canvas.getContext("2d");
    const sky = context.createLinearGradient(0, 0, 0, 900);
    // Turns the hue by 67 degrees per file, so that photos can be told apart: 67 for the first, 42
    // for the sixth (402 less 360).
    sky.addColorStop(0, `hsl(${(count * 67) % 360} 60% 70%)`);
    sky.addColorStop(1, "#fdf1de");
    context.fillStyle = sky;
    context.fillRect(0, 0, 1200, 900);
    context.fillStyle = "#1b5e4b";
    for (const [x, radius] of [
      [200, 420],
      [700, 560],
      [1100, 380],
    ]) {
      // The centres lie 200 below the lower edge, so only the tops show, as hills: radius 420
      // reaches up to 680.
      context.beginPath();
      context.arc(x, 1100, radius, 0, Math.PI * 2);
      context.fill();
    }
    return new Promise((resolve) => canvas.toBlob(resolve, "image/jpeg", 0.9));
  }

  async function pick(extension, content) {
    if (camera.cancels) throw { message: "Cancelled by the user", type: "EXPECTED_FAILURE" };
    // Counted before the content is made, since the drawing takes its colour from the number.
    // Photos and films share the count: `IMG_1.jpeg`, then `IMG_2.mp4`.
    count += 1;
    const resource = `/camera/IMG_${count}.${extension}`;
    files.set(resource, await content());
    return { resource };
  }

  const photo = () => pick("jpeg", drawPhoto);
  const film = () => pick("mp4", async () => (await fetch("/shell/film.mp4")).blob());
  const contentOf = ({ file }) => {
    const content = files.get(file.resource);
    if (!content) throw { message: "No such file", type: "UNEXPECTED_FAILURE" };
    return content;
  };

  const asBase64 = (blob) =>
    new Promise((resolve) => {
      const reader = new FileReader();
      // A data URL reads `data:image/jpeg;base64,...`; only the part after the comma is wanted.
      reader.onload = () => resolve(reader.result.split(",")[1]);
      reader.readAsDataURL(blob);
    });

  /** Answers the text and its headers; any status that is no success is a failure. */
  async function upload({ type, url, data, files: sent, headers, fileUploadMethod }) {
    let body;
    if (fileUploadMethod === "raw") {
      // A raw upload sends the first file alone, without the fields in `data`.
      body = contentOf({ file: sent[0] });
    } else {
      // For a form, `fetch` writes the Content-Type with its boundary itself, as long as `headers`
      // does not name one.
      body = new FormData();
      for (const [name, value] of Object.entries(data)) body.append(name, value);
      for (const file of sent) body.append(file.name, contentOf({ file }), file.resource.split("/").pop());
    }
    const response = await fetch(url, { method: type, headers, body, credentials: "include" });
    const text = await response.text();
    // The text is read before this check, so a failure can carry what the server said.
    if (!response.ok) throw { statusCode: response.status, content: text };
    return [text, Object.fromEntries(response.headers)];
  }

  window.pretendCamera = camera;
  // Keeps answers that other scripts have registered before; for equal names those below win.
  window.pretendAnswers = {
    ...window.pretendAnswers,
    "capture.getImage": photo,
    "capture.getVideo": film,
    "file.getImages": photo,
    "file.getVideos": film,
    "file.getFileFromSourceDirectory": () => undefined,
    "file.getScriptURL": (parameters) => URL.createObjectURL(contentOf(parameters)),
    "file.base64": (parameters) => asBase64(contentOf(parameters)),
    "request.httpx": upload,
  };
})();
