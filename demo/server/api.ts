/** The whole API: the rules for every call, then the capabilities. Where two addresses fit, the first one wins. */
import { Hono } from "hono";
import { addAccount } from "./account";
import { addAchievements } from "./achievements";
import { addAnalytics } from "./analytics";
import { addCampaigns } from "./campaigns";
import { addChat } from "./chat";
import { addComments } from "./comments";
import { addEmbeds } from "./embeds";
import { addGroups } from "./groups";
import { addInstallations } from "./installations";
import { addIntegrations } from "./integrations";
import { addJourneys } from "./journeys";
import { addMenu } from "./menu";
import { addMovingimage } from "./movingimage";
import { addNotifications } from "./notifications";
import { addPeople } from "./people";
import type { Platform } from "./Platform";
import { addPlugins } from "./plugins";
import { addPosts } from "./posts";
import { Refusal } from "./Refusal";
import { addSearch } from "./search";
import { addSignIn } from "./signIn";
import { addSingleSignOn } from "./singleSignOn";
import { answerError, type Api, checkCall, pathOf, type Variables } from "./transport";
import { addUnreads } from "./unreads";
import { addUploads } from "./uploads";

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
  const api: Api = new Hono<{ Variables: Variables }>({ getPath: ({ url }) => pathOf(url) });
  api.onError(answerError);
  api.notFound((c) => answerError(new Refusal("NotFoundException"), c));
  api.use(checkCall(platform, port));
  for (const add of capabilities) add(api, platform);
  return api;
}
