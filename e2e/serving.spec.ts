/** The app behind a web server of the kind that companies run, set up as the documentation shows. */
import { spawn } from "node:child_process";
import { mkdtempSync, readFileSync, readdirSync, writeFileSync } from "node:fs";
import { createServer } from "node:net";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import type { DemoPlatform } from "./platform";
import { expect, test } from "./platform";

/**
 * Listening on port 0 lets the system pick an unused port. The listener is closed, and the closing
 * awaited, before the number is returned, because nginx has to bind the same port next.
 */
async function freePort(): Promise<number> {
  const server = createServer().listen(0);
  // The address is known only once the server listens; before that, address() gives null.
  await new Promise((done) => server.once("listening", done));
  const { port } = server.address() as { port: number };
  await new Promise((done) => server.close(done));
  return port;
}

/** Starts nginx with the documented settings, filled in for this platform. */
async function serve(platform: DemoPlatform) {
  // Configuration, pid file and temporary files of this nginx all go into one new folder, so that
  // runs do not share any of them.
  const folder = mkdtempSync(join(tmpdir(), "serving-"));
  const port = await freePort();
  const origin = `http://localhost:${port}`;
  const config: { system: object } = JSON.parse(await (await fetch(`${platform.url}/app.json`)).text());
  // Only baseURL changes, to the origin of nginx. The entries of system are spread once more,
  // because replacing the object as a whole would drop its other settings.
  writeFileSync(
    join(folder, "app.json"),
    JSON.stringify({ ...config, system: { ...config.system, baseURL: origin } }),
  );
  // The order matters: the path ending in /dist has to be replaced before the shorter path that it
  // begins with, or the built app would be looked for in the temporary folder. With a string,
  // replace changes only the first occurrence, while replaceAll also reaches later uses of
  // $server_name.
  const settings = readFileSync("docs/nginx.conf", "utf8")
    .replace("listen 80", `listen ${port}`)
    // Other ports than the usual ones belong to the name.
    .replaceAll("$server_name", `localhost:${port}`)
    .replace("/SRV/EMPLOYEE-CLIENT/dist", resolve("dist"))
    .replace("/SRV/EMPLOYEE-CLIENT", folder)
    .replace("https://PLATFORM.EXAMPLE.COM", platform.url)
    .replace("https://BLOCKS.EXAMPLE.COM", platform.origins.b)
    .replace("https://INTRANET.EXAMPLE.COM", platform.origins.b);
  // Its workers would else be nobody, who may not read here.
  const user = process.getuid?.() === 0 ? "user root;" : "";
  const types = "include /etc/nginx/mime.types; default_type application/octet-stream;";
  // Gives, for instance, "proxy_temp_path <folder>/proxy;". Without these, nginx would use the
  // places it was built with, where an ordinary user often may not write.
  const places = ["client_body", "proxy", "fastcgi", "uwsgi", "scgi"]
    .map((name) => `${name}_temp_path ${folder}/${name};`)
    .join(" ");
  // The documented settings land inside the http block, so they may hold only what is allowed
  // there. "daemon off" keeps nginx in the foreground, which makes the spawned process the one
  // that stop() ends.
  writeFileSync(
    join(folder, "nginx.conf"),
    `${user} daemon off; pid ${folder}/pid; events {} http { ${types} ${places} access_log off; ${settings} }`,
  );
  // The folder is the prefix, so the relative name nginx.conf is found in it. Errors go to stderr
  // and, as the streams are inherited, into the output of the test run.
  const server = spawn("nginx", ["-p", folder, "-c", "nginx.conf", "-e", "stderr"], { stdio: "inherit" });
  // Until nginx listens, fetch rejects. That counts as false here, just like an answer that is not
  // ok, so the polling goes on.
  await expect
    .poll(() =>
      fetch(origin).then(
        ({ ok }) => ok,
        () => false,
      ),
    )
    .toBe(true);
  // Whoever calls serve has to call stop in a finally block, or nginx would go on running after a
  // failed test.
  return { origin, stop: () => server.kill() };
}

test("nginx serves the app, lets a company's own blocks run, and no strange script", async ({
  page,
  platform,
}) => {
  const { aboutPage = "" } = platform.ids;
  // The menu entry of the page knows the installation that holds its content, and that is what
  // gets changed, before anybody opens the page.
  const node = (await platform.state("menu")).find(({ id }) => id === aboutPage);
  const content = `<p>We count the days.</p><countdown-block widget-title="Soon" event="until the party" date="2200-01-01"></countdown-block>`;
  await platform.change("installations", node?.installationID ?? "", { contents: { en_US: { content } } });
  const { origin, stop } = await serve(platform);
  const refused: string[] = [];
  // Listens before the first page is loaded, so that refusals during loading are counted, too.
  page.on("console", (message) => {
    if (message.text().includes("Content Security Policy")) refused.push(message.text());
  });
  try {
    await page.goto(`${origin}/content/page/${aboutPage}`);
    await page.getByLabel("Email address").fill("editor@demo.example");
    await page.getByLabel("Password", { exact: true }).fill("demo");
    await page.getByRole("button", { name: "Sign in" }).click();
    await expect(page.getByRole("heading", { name: "Soon" })).toBeVisible();
    await expect(page.getByText("until the party")).toBeVisible();
    await page.getByRole("button", { name: "Edit" }).click();
    await expect(page.frameLocator(".editor-form iframe").getByText("We count the days.")).toBeVisible();
    // Up to here the sign-in, the company's block and the frame of the editor have all been used,
    // and the policy must not have stopped anything.
    expect(refused).toEqual([]);

    // HTML inserted this way runs no script elements, but event handlers in attributes would work.
    // The image cannot be loaded, so its handler would change the title if the policy let it.
    await page.evaluate(() => {
      document.body.insertAdjacentHTML(
        "beforeend",
        `<img src="/none.png" onerror="document.title = 'Got in'">`,
      );
    });
    // The refusal is awaited before the title is looked at. The other way round, the title might
    // be right only because nothing had happened yet.
    await expect.poll(() => refused).toHaveLength(1);
    await expect(page).not.toHaveTitle("Got in");
    // A script that does not exist has to be reported as missing, not answered with some page and
    // status 200.
    expect((await fetch(`${origin}/src/js/gone-12345678.js`)).status).toBe(404);
    expect((await fetch(`${origin}/search/logo.png`)).status).toBe(200);
    // Browsers run no module of another type.
    const worker = readdirSync("dist/js").find((name) => name.endsWith(".mjs"));
    // Another server may stand between.
    const { headers } = await fetch(`${origin}/src/js/${worker}`, { headers: { Via: "1.1 front" } });
    // By default, nginx does not compress answers to requests with a Via header, so "gzip" shows
    // that the settings ask for it. The max-age is a year in seconds: 365 × 86400 = 31536000.
    expect(["Content-Type", "Cache-Control", "Content-Encoding"].map((name) => headers.get(name))).toEqual([
      "text/javascript",
      "public, max-age=31536000, immutable",
      "gzip",
    ]);
  } finally {
    stop();
  }
});

test("behind nginx, posts that were read count as read", async ({ page, platform }) => {
  const { origin, stop } = await serve(platform);
  try {
    await page.goto(origin);
    await page.getByLabel("Email address").fill("employee@demo.example");
    await page.getByLabel("Password", { exact: true }).fill("demo");
    await page.getByRole("button", { name: "Sign in" }).click();
    // The result is not used: the call itself is the check, as it waits until one such request has
    // been logged.
    await platform.log({ method: "DELETE", path: "/api/unreads/*", count: 1 });
  } finally {
    stop();
  }
});

test("the intranet shows the app in a frame, a strange site does not", async ({ page, platform }) => {
  const { origin, stop } = await serve(platform);
  // Each call loads the site anew, which removes the frame of the call before, so there is one
  // iframe at a time. The address is handed over as an argument because the inner function runs in
  // the browser and cannot see variables of the test.
  const showIn = async (site: string, app: string) => {
    await page.goto(site);
    await page.evaluate((src) => {
      document.body.append(Object.assign(document.createElement("iframe"), { src }));
    }, app);
  };
  try {
    // The rule about frames has to hold for the platform's own address as well as behind nginx.
    for (const app of [platform.url, origin]) {
      await showIn(platform.origins.b, app);
      await expect(page.frameLocator("iframe").getByLabel("Email address")).toBeVisible();
      await showIn(platform.origins.c, app);
      // The first entry of frames() is the page itself, the second is the iframe. Chromium puts
      // its own error page there when a site forbids being framed.
      await expect.poll(() => page.frames()[1]?.url()).toBe("chrome-error://chromewebdata/");
    }
  } finally {
    stop();
  }
});
