/**
 * The pretend native shell: `/shell/ios` and `/shell/android` show the app as it runs in the company's own app, on a
 * phone with controls for what else happens on a device. The phone alone is at `/shell/ios/app`.
 */
import { readFileSync } from "node:fs";
import { Hono } from "hono";
import { version } from "../../scripts/version";
import { configurationScript, containerConfiguration, ownApp } from "../../src/container/configuration";

const read = (name: string) => readFileSync(new URL(name, import.meta.url));
/** In the order in which the app's start page loads them. */
const parts = ["camera.js", "tabs.js", "webView.js", "nativeContainer.js"];

const configuration = containerConfiguration({
  ...ownApp,
  version,
  containerDomain: "container.example",
  uuid: "0".repeat(32),
  configHash: "0".repeat(40),
  certificatePassword: "",
  push: {
    applicationId: "",
    clientKey: "",
    server: "https://push.example/zavikandravia/",
    senderId: "",
    messagingApiKey: "",
    messagingApplicationId: "",
  },
});

export function shellRoutes(): Hono {
  const shell = new Hono();

  shell.get("/shell/app_config.js", (c) =>
    c.body(configurationScript(configuration), 200, { "Content-Type": "text/javascript; charset=utf-8" }),
  );
  for (const name of [...parts, "device.js"]) {
    shell.get(`/shell/${name}`, (c) =>
      c.body(read(name), 200, { "Content-Type": "text/javascript; charset=utf-8" }),
    );
  }
  shell.get("/shell/film.mp4", (c) =>
    c.body(read("../media/films/lifting-right.mp4"), 200, { "Content-Type": "video/mp4" }),
  );

  shell.get("/shell/:platform{ios|android}", (c) => c.html(read("device.html").toString()));

  /** The app's own start page. A shell's scripts come before everything else in it. */
  shell.get("/shell/:platform{ios|android}/app", async (c) => {
    const startPage = await fetch(new URL("/", c.req.url));
    const tags = ["app_config.js", ...parts].map((name) => `<script src="/shell/${name}"></script>`);
    return c.html((await startPage.text()).replace("<head>", `<head>${tags.join("")}`));
  });

  return shell;
}
