/*
 * Checks that an address leads to the right screen with the right parameters, against the real
 * route table, which importing ./contentRoutes registers as a side effect. findRoute looks up the
 * path, the loaded screen is recognised by its function name, and the parameters are compared as a
 * whole.
 */
import { expect, test } from "vitest";
import { findRoute } from "../../navigation/page-host/contentRoutes";
import "./contentRoutes";

/**
 * Has 24 characters; the last row adds a zero to prove that a longer id is refused.
 */
const id = "5fb18484e9b970c9fea871cf";

test.each([
  [`/content/news/${id}`, "NewsPageRoute", { id }],
  [`/content/news/POST/${id}/`, "PostRoute", { type: "POST", id }],
  [`/content/news/collection/${id}/comments/create`, "PostRoute", { type: "collection", id }],
  [`/content/news/archive/${id}`, "ChannelArchiveRoute", { mode: "archive", id }],
  [
    `/content/news/channel/${id}/posts/12/page`,
    "ChannelArchiveRoute",
    { mode: "channel", id, type: "posts", offset: "12" },
  ],
  [`/content/page/${id}/i`, "StaticPageRoute", { installationId: id }],
  [`/content/page/${id}/anything`, "StaticPageRoute", { id }],
  [`/content/weather/${id}`, "PluginRoute", { pluginId: "weather", menuItemId: id }],
  ["/about/app", "AppInfoRoute", {}],
  ["/content/news/short", "NotFoundRoute", {}],
  [`/content/news/${id}0`, "NotFoundRoute", {}],
])("%s opens the %s", async (path, screen, params) => {
  const route = findRoute(path);
  expect((await route.load()).name).toBe(screen);
  expect(route.params).toEqual(params);
});
