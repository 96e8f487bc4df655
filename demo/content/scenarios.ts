/** Other states in which the demo can start: each changes the ordinary content for one purpose. */
import type { DemoState } from "../state";
import { accounts, userID } from "./company/colleagues";
import { companyAccount, serverDrivenSignIn } from "./company/signIn";
import { menuID } from "./navigation/menu";

/**
 * A named way to alter the start state; the key it is stored under in `scenarios` is the name that
 * `createSeed` accepts.
 */
interface Scenario {
  /** One line for the list of scenarios. */
  shows: string;
  /**
   * Edits the given state in place and returns nothing. `createSeed` calls it last, so it finds
   * users, posts, inbox and unread marks already filled in.
   */
  change: (state: DemoState) => void;
}

/**
 * Appends to the present list of flags without looking for duplicates, so a flag that the tenant
 * already has would stand there twice.
 */
function addFlags(state: DemoState, ...flags: string[]) {
  state.branch.config.flags.push(...flags);
}

/**
 * Serves as a scenario of its own and as the first step of `letServerDescribeSignIn`.
 */
function openPublicArea(state: DemoState) {
  state.app.publicArea = { apiToken: "tarvolina-public" };
}

/**
 * `signin` and `sso` put this very object into their state, not a copy, so a change made through
 * one state would show in the other.
 */
const companySignOn: DemoState["app"]["ssoConfig"] = {
  [companyAccount]: { id: companyAccount, type: "OpenID", name: "Zavik" },
};

/** Visitors get a token but no menu: they see the sign-in page that the server describes. */
function letServerDescribeSignIn(state: DemoState) {
  openPublicArea(state);
  // Removes the mark from the nodes themselves; the token set above stays, which leaves a public
  // area with nothing in its menu.
  for (const node of state.menu) delete node.public;
  state.options.onboarding = serverDrivenSignIn;
  state.app.ssoConfig = companySignOn;
}

export const scenarios: Record<string, Scenario> = {
  public: { shows: "an area that everybody may read without signing in", change: openPublicArea },
  signin: { shows: "the sign-in page that the server describes", change: letServerDescribeSignIn },
  sso: {
    shows: "single sign-on with the company's account",
    change: (state) => void (state.app.ssoConfig = companySignOn),
  },
  "sso-only": {
    shows: "single sign-on as the only way in",
    // Writes an object of its own, because adding `forced` to the shared `companySignOn` would
    // force the sign-on in the other scenarios too.
    change: (state) => {
      state.app.ssoConfig = {
        [companyAccount]: { id: companyAccount, type: "OpenID", name: "Zavik", forced: true },
      };
    },
  },
  legal: {
    shows: "new terms that everybody has to accept",
    change: (state) => {
      // The confirmation is switched on only if the tenant's legal settings contain one; the rule
      // below is added in either case.
      if (state.branch.config.legal?.confirmation) state.branch.config.legal.confirmation.enabled = true;
      state.rules.push({ demand: 40325 });
    },
  },
  consent: {
    shows: "the question whether usage may be recorded",
    change: (state) => {
      addFlags(state, "analytics_opt_in");
      state.rules.push({ demand: 40326 });
    },
  },
  profile: {
    shows: "a profile that has to be completed first",
    change: (state) => {
      addFlags(state, "preview_signin_rework", "preview_signin_rework_complete_profile");
      state.rules.push({ demand: 403010 });
    },
  },
  password: {
    shows: "a password that has to be set first",
    change: (state) => {
      addFlags(state, "preview_signin_rework");
      state.rules.push({ demand: 403042 });
    },
  },
  megamenu: {
    shows: "a horizontal menu instead of the sidebar",
    change: (state) => addFlags(state, "intranet_mega_menu"),
  },
  mentions: {
    shows: "comments in which colleagues are mentioned and tags are set",
    change: (state) => addFlags(state, "legendary_mentions_poc"),
  },
  portal: {
    shows: "a company that begins the day with a page of its own in place of the news",
    change: (state) => {
      // The menu must hold the "today" node: for an index of -1, `splice` would take the last node
      // and move that to the front.
      const today = state.menu.findIndex((node) => node.id === menuID("today"));
      state.menu.unshift(...state.menu.splice(today, 1));
    },
  },
  classic: {
    shows: "phones that keep the older navigation between news, channels and posts",
    change: (state) => {
      // `config` is the object inside the state, so giving it a new `flags` array changes the
      // state itself.
      const { config } = state.branch;
      config.flags = config.flags.filter((flag) => flag !== "legendary_client_pages_rework");
    },
  },
  welcome: {
    shows: "the first day: tutorial and choice of groups",
    change: (state) => {
      state.branch.config.tutorialActive = true;
      state.branch.config.signupGroupsActive = true;
      // The tutorial and the choice of groups are switched on twice, for the tenant above and for
      // the employee account below; other users keep their groups.
      const newcomer = state.users.find((user) => user.id === userID(accounts.employee));
      if (newcomer) {
        newcomer.groupIDs = [];
        Object.assign(newcomer.config, { tutorialActive: true, signupGroupsActive: true });
      }
    },
  },
  cookie: {
    shows: "sessions in a cookie instead of a header",
    change: (state) => {
      state.branch.config.flags = state.branch.config.flags.filter((flag) => flag !== "session_header");
      addFlags(state, "session_cookie");
    },
  },
  nameless: {
    shows: "sessions that only a cookie holds: no answer names them",
    change: (state) => {
      // Builds on the cookie scenario, so a change there applies here as well. The lookup happens
      // when the scenario runs, after `scenarios` has been filled.
      scenarios.cookie!.change(state);
      state.options.namelessSessions = true;
    },
  },
  slow: {
    shows: "a server that needs a second and a half for every answer",
    change: (state) => void state.rules.push({ delay: 1500 }),
  },
  empty: {
    shows: "a company that has not written anything yet",
    change: (state) => {
      Object.assign(state, { posts: [], comments: [], inbox: [], journeys: [] });
      // `createSeed` has already marked posts as unread and bookmarked; without this step those
      // ids would point to posts that are gone.
      for (const user of state.users) Object.assign(user, { unreadIDs: [], bookmarkIDs: [] });
    },
  },
};
