/** The company as the platform knows it: name, colours, languages, features, profile fields. */
import type { AppConfig, BranchRecord, LegalConfig, ProfileField } from "../../../src/core/api/records";
import type { DemoState, Origins } from "../../state";
import { idOf } from "../ids";
import type { MediaLibrary } from "../writing/mediaLibrary";

/**
 * Assembles the two records that describe the demo company: the branch with its look, features and
 * profile fields, and the app config with the addresses of its services. The flags and profile
 * fields are constants of this module, while media, legal texts, scripts and origins come from the
 * caller. The legal config must therefore be built before the tenant. The two records meet in the
 * slug "zavik", which the app config repeats as `branchSlug`.
 */
const flags = [
  "legendary_client_pages_rework",
  "session_header",
  "preview_signin_rework",
  "preview_signin_rework_email",
  "launchpad",
  "notification_center",
  "preview_client_toolbar",
  "preview_client_toolbar_public",
  "accessibility",
  "hashtags",
  "menu_prefetch",
  "legendary_comments_jeopardy",
  "improved_comments_moderation",
  "legendary_reach_visualization",
  "legendary_transparent_blurry_background",
  "feed_video_play_tracking",
  "preview_pdf_viewer",
  "preview_audio_viewer",
  "legal_doc_targeting_v2",
  "analytics_opt_out",
  "create_post_widget",
  "intranet_content_widgets",
  "navigation_widget",
  "content_widgets_basic_set",
  "third_party_widgets",
  "search_results_content_tabs_view",
  "mobile_search_tabs_view",
  "search_results_sorting",
  "search_results_filtering",
  "search_results_date_filtering",
  "files_in_search_results",
  "integration_settings",
  "on_page_search",
  "new_employee_dir",
  "preview_achievements",
  "chat_opt_out",
];

/**
 * The settings are spread last and win over the defaults. `field("firstName", { optional: false
 * })` is still a visible string, but must be filled in; the avatar replaces the type as well.
 */
const field = (slug: string, settings: Partial<ProfileField> = {}): ProfileField => ({
  slug,
  type: "string",
  visible: true,
  optional: true,
  ...settings,
});

/**
 * Position, department and location are read-only for the person, and also marked primary. Only
 * "aboutMe" and "skills" bring their own titles and icons. The slugs name properties of a user, so
 * they have to match the names used there.
 */
const profileFields: ProfileField[] = [
  field("avatar", { type: "image", format: "userAvatar" }),
  field("firstName", { optional: false }),
  field("lastName", { optional: false }),
  field("position", { primary: true, readOnly: true }),
  field("department", { primary: true, readOnly: true }),
  field("location", { primary: true, readOnly: true }),
  field("phoneNumber", { format: "phone" }),
  field("publicEmailAddress", { format: "email" }),
  field("aboutMe", {
    localization: { en_US: { title: "About me", icon: "i" }, de_DE: { title: "Über mich", icon: "i" } },
  }),
  field("skills", {
    localization: {
      en_US: { title: "Ask me about", icon: "{" },
      de_DE: { title: "Fragen Sie mich zu", icon: "{" },
    },
  }),
];

/** `scripts` are the tenant's own. */
export function createTenant(media: MediaLibrary, legal: LegalConfig, scripts: string[]): BranchRecord {
  // Puts the content into a single paragraph without escaping it. Text passed in must already be
  // valid HTML, so a literal ampersand would have to be written as an entity. The name selects the
  // picture, and both languages of a part use the same one.
  const welcome = (title: string, content: string, name: string) => ({
    title,
    content: `<p>${content}</p>`,
    image: media.images(name),
  });
  // The flags are copied, so a change to this tenant's list leaves the shared constant as it was.
  // Profile fields, legal config and scripts are passed on by reference: changing them on the
  // record changes the originals too. The default locale has to be one of the available ones.
  return {
    id: idOf("branch", "zavik"),
    name: "Zavik",
    slug: "zavik",
    colors: { backgroundColor: "#1b5e4b", textColor: "#ffffff" },
    image: { icon: { url: media.appIcon("zavik"), width: 400, height: 400 } },
    config: {
      displayName: "Zavik",
      availableLocales: ["en_US", "de_DE"],
      defaultLocale: "en_US",
      flags: [...flags],
      customJS: scripts,
      backgroundImage: media.images("terrace-1"),
      signupGroupsActive: false,
      tutorialActive: false,
      tutorialParts: [
        {
          contents: {
            en_US: welcome(
              "Good to have you here",
              "Tarvolina is where Zavik talks: in 43 stores, one logistics centre and one head office.",
              "team-1",
            ),
            de_DE: welcome(
              "Schön, dass Sie da sind",
              "In Tarvolina spricht Zavik miteinander: in 43 Märkten, einem Logistikzentrum und einer Zentrale.",
              "team-1",
            ),
          },
        },
        {
          contents: {
            en_US: welcome(
              "Say something",
              "Like it, ask, disagree kindly. The notice board belongs to all of us.",
              "phone-2",
            ),
            de_DE: welcome(
              "Reden Sie mit",
              "Loben, fragen, freundlich widersprechen: Das Schwarze Brett gehört uns allen.",
              "phone-2",
            ),
          },
        },
        {
          contents: {
            en_US: welcome(
              "Lunch is at half past eleven",
              "The staff restaurant posts its menu every morning. Be early on schnitzel day. Everybody will understand.",
              "lunch-1",
            ),
            de_DE: welcome(
              "Mittag ist um halb zwölf",
              "Das Betriebsrestaurant verrät jeden Morgen, was es gibt. Am Schnitzeltag kommen Sie besser früh. Dafür hat hier jeder Verständnis.",
              "lunch-1",
            ),
          },
        },
      ],
      profileFields,
      legal,
      appDistribution: {
        storeLinks: { ios: "https://apps.zavik.example/ios", android: "https://apps.zavik.example/android" },
        sections: [
          {
            type: "customerPublicStore",
            links: [
              { platform: "ios", link: "https://apps.zavik.example/ios" },
              { platform: "android", link: "https://apps.zavik.example/android" },
            ],
          },
        ],
      },
    },
  };
}

/**
 * Spreads the app over three origins: `a` is the app itself, `b` serves media and the embedded
 * services, and `c` stands in for both map providers.
 */
export function createAppConfig(origins: Origins): DemoState["app"] {
  // The media settings take a host, not an origin, so scheme and path are dropped and a port stays
  // if it isn't the scheme's default. The URL constructor throws unless `origins.b` is an absolute
  // URL.
  const mediaHost = new URL(origins.b).host;
  // Default and production share origin `a` with `baseURL`. The other entries are paths on `b`, so
  // their pages are cross-origin to the app as long as the two origins differ.
  const system: AppConfig["system"] = {
    baseURL: origins.a,
    type: "test",
    region: "eu",
    systemSlug: "local",
    webURLs: {
      default: origins.a,
      production: origins.a,
      yub: `${origins.b}/yub`,
      appForQuillmereControl: `${origins.b}/control`,
      "plugin-form": `${origins.b}/plugin-form`,
      vorne: `${origins.b}/vorne`,
      zorv: `${origins.b}/zorv`,
    },
  };
  // Google and Apple maps lead to the same page. The chat's frontend address ends in a fragment,
  // which a browser doesn't send to the server, so the file requested is just the script; the
  // backend is the path above it.
  return {
    appSlug: "tarvolina",
    appTitle: { en_US: "Tarvolina", de_DE: "Tarvolina" },
    branchSlug: "zavik",
    distConfig: { type: "web", storeLinks: [] },
    options: {},
    system,
    settings: {
      mediaHosts: [mediaHost],
      videoEmbedURL: origins.b,
      videoPlayoutURL: origins.b,
      videoImageHosts: [mediaHost],
      googleMapsURL: `${origins.c}/maps`,
      appleMapsURL: `${origins.c}/maps`,
      integrationLoginReturnURL: `${origins.b}/sso/loggedin.html`,
      sharePointOrigin: origins.b,
      microFrontends: {
        chat: { frontend: `${origins.b}/chat/chat.js#startChat`, backend: `${origins.b}/chat` },
      },
    },
  };
}
