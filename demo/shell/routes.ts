/**
 * The pretend native shell: `/shell/ios` and `/shell/android` show the app as it runs in the company's own app,
 * with a pretended device behind it. Made for a browser window of the size of a phone.
 */
import { readFileSync } from "node:fs";
import { Hono } from "hono";
import { version } from "../../scripts/version";
import { configurationScript, containerConfiguration } from "../../src/container/configuration";

const bridgeFile = new URL("nativeContainer.js", import.meta.url);

const configuration = containerConfiguration({
  branchSlug: "zavikandravia",
  appName: "Tarvolina",
  version,
  packageWord: "tarvolina",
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
  shell.get("/shell/native_container.js", (c) =>
    c.body(readFileSync(bridgeFile, "utf8"), 200, { "Content-Type": "text/javascript; charset=utf-8" }),
  );

  /** The app's own start page. A shell's scripts come before everything else in it. */
  shell.get("/shell/:platform{ios|android}", async (c) => {
    const startPage = await fetch(new URL("/", c.req.url));
    const scripts = ["app_config", "native_container"].map(
      (name) => `<script src="/shell/${name}.js"></script>`,
    );
    return c.html((await startPage.text()).replace("<head>", `<head>${scripts.join("")}`));
  });

  return shell;
}
