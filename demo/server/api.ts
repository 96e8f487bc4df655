/** The whole API: the rules for every call, then the capabilities. Where two addresses fit, the first one wins. */
import { Hono } from "hono";
import { addNotifications } from "./inbox/notifications";
import { addMovingimage } from "./media/movingimage";
import { addUploads } from "./media/uploads";
import { addInstallations } from "./menu/installations";
import { addMenu } from "./menu/menu";
import { addPlugins } from "./menu/plugins";
import { addUnreads } from "./menu/unreads";
import { addChat } from "./neighbours/chat";
import { addAnalytics } from "./news/analytics";
import { addCampaigns } from "./news/campaigns";
import { addComments } from "./news/comments";
import { addEmbeds } from "./news/embeds";
import { addJourneys } from "./news/journeys";
import { addPosts } from "./news/posts";
import { addAccount } from "./people/account";
import { addAchievements } from "./people/achievements";
import { addGroups } from "./people/groups";
import { addIntegrations } from "./people/integrations";
import { addPeople } from "./people/people";
import { pathOf } from "./platform/addresses";
import type { Platform } from "./platform/Platform";
import { Refusal } from "./platform/Refusal";
import { addSearch } from "./search/search";
import { addSignIn } from "./signin/signIn";
import { addSingleSignOn } from "./signin/singleSignOn";
import type { Api, Variables } from "./transport/Call";
import { answerError, checkCall } from "./transport/checkCall";

/**
 * The order counts: each function registers its routes in turn, and Hono tries them in that order.
 * A new capability with a broad pattern belongs behind those whose addresses it would also fit.
 */
const capabilities = [
  addSignIn,
  addSingleSignOn,
  addAchievements,
  addAccount,
  addPeople,
  addMenu,
  addUnreads,
  addInstallations,
  addPlugins,
  addPosts,
  addComments,
  addGroups,
  addNotifications,
  addSearch,
  addIntegrations,
  addCampaigns,
  addJourneys,
  addAnalytics,
  addEmbeds,
  addUploads,
  addMovingimage,
  addChat,
];

export function createApi(platform: Platform, port: "a" | "b"): Api {
  // Routes are matched against what pathOf makes of the address, not against the raw URL, so
  // patterns must be written in that form.
  const api: Api = new Hono<{ Variables: Variables }>({ getPath: ({ url }) => pathOf(url) });
  api.onError(answerError);
  // An unknown address is turned into a Refusal and answered by the same function as thrown
  // errors, so clients meet one form of error.
  api.notFound((c) => answerError(new Refusal("NotFoundException"), c));
  // This must come before the capabilities: Hono runs middleware only for routes registered after
  // it, so a route added earlier would skip the check.
  api.use(checkCall(platform, port));
  for (const add of capabilities) add(api, platform);
  return api;
}
