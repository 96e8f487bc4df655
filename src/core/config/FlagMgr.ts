/**
 * Which features are on: by the build's tenant record before a session is known, afterwards by the lists that
 * the session carries for the user and the tenant.
 */
import type { SessionInfo } from "../api/records";

/** The server's names of the features. */
export const FeatureFlag = {
  MENU_PREFETCH: "menu_prefetch",
  NO_BOOKMARKING: "no_bookmarking",
  LEGAL_DOC_TARGETING: "legal_doc_targeting",
  LEGAL_DOC_TARGETING_V2: "legal_doc_targeting_v2",
  TRASH: "trash",
  ACCESSIBILITY: "accessibility",
  CONTENT_TRANSLATION: "content_translation",
  PREVIEW_PDF_EXPORT: "preview_pdf_export",
  PREVIEW_PDF_VIEWER: "preview_pdf_viewer",
  PREVIEW_AUDIO_VIEWER: "preview_audio_viewer",
  NOTIFICATION_CENTER: "notification_center",
  SEARCH_RESULTS_SORTING: "search_results_sorting",
  SEARCH_RESULTS_FILTERING: "search_results_filtering",
  SEARCH_RESULTS_DATE_FILTERING: "search_results_date_filtering",
  MOBILE_SEARCH_TABS_VIEW: "mobile_search_tabs_view",
  PREVIEW_CLIENT_TOOLBAR: "preview_client_toolbar",
  PREVIEW_CLIENT_TOOLBAR_PUBLIC: "preview_client_toolbar_public",
  HIDE_HORIZONTAL_MENU_ICONS: "hide_horizontal_menu_icons",
  PAGE_VERSIONING: "page_versioning",
  FILES_IN_SEARCH_RESULTS: "files_in_search_results",
  THIRD_PARTY_WIDGETS: "third_party_widgets",
  DEV_WIDGET_EDITOR_PREVIEW: "dev_widget_editor_preview",
  ORGCHART_ON_PROFILE_PAGE: "orgchart_on_profile_page",
  LAUNCHPAD: "launchpad",
  FEED_VIDEO_PLAY_TRACKING: "feed_video_play_tracking",
  CUSTOM_CSS: "custom_css",
  DISABLE_INTERNAL_GROUPS: "disable_internal_groups",
  DISABLE_WELCOME_PAGE: "disable_welcome_page",
  HIDE_DISABLED_LANGUAGES: "hide_disabled_languages",
  START_EMBEDDED_SSO_FLOW_IN_POPUP: "start_embedded_sso_flow_in_popup",
  SKIP_SHAREPOINT_DIALOG_OPENING_AFTER_SSO_SIGNIN: "skip_sharepoint_dialog_opening_after_sso_signin",
  CHECK_NATIVE_PASSCODE: "check_native_passcode",
  PREVIEW_PARTIAL_CSV_IMPORT: "preview_partial_csv_import",
  ASYNC_CSV_IMPORT: "async_csv_import",
  PREVIEW_PAGE_TEMPLATES: "preview_page_templates",
  PAGES_UPDATE_REMINDER: "pages_update_reminder",
  CHAT_OPT_OUT: "chat_opt_out",
  CHAT_DELETE_MESSAGE: "chat_delete_message",
  CHAT_EDIT_MESSAGE: "chat_edit_message",
  IMPROVED_COMMENTS_OVERVIEW: "improved_comments_overview",
  IMPROVED_COMMENTS_MODERATION: "improved_comments_moderation",
  FULLSTORY: "fullstory",
  ANALYTICS_OPT_OUT: "analytics_opt_out",
  ANALYTICS_OPT_IN: "analytics_opt_in",
  MOVING_IMAGE: "moving_image",
  CAMPAIGNS: "campaigns",
  HASHTAGS: "hashtags",
  GHOSTWRITING: "ghostwriting",
  EDITORIAL_CALENDAR: "editorial_calendar",
  PLUGIN_WIDGET: "plugin_widget",
  NAVIGATION_WIDGET: "navigation_widget",
  CREATE_POST_WIDGET: "create_post_widget",
  INTRANET_CONTENT_WIDGETS: "intranet_content_widgets",
  DYNAMIC_PAGE_WIDGETS: "dynamic_page_widgets",
  CONTENT_WIDGETS_BASIC_SET: "content_widgets_basic_set",
  OUTDATED_CONTENT_WARNING: "outdated_content_warning",
  PERSONALIZED_PLACEHOLDERS: "personalized_placeholders",
  JOYFUL_ANIMATIONS: "joyful_animations",
  ANCHOR_LINK_PLUGIN: "anchor_link_plugin",
  JOURNEYS_CSV_EXPORTS: "journeys_csv_exports",
  ON_PAGE_SEARCH: "on_page_search",
  EMBEDDED_PAGE_WIDGET: "embedded_page_widget",
  GROUP_SUBSCRIPTION_WIDGET: "group_subscription_widget",
  EDITOR_VALUE_SANITIZATION: "legendary_editor_value_sanitization",
  MENTIONS_POC: "legendary_mentions_poc",
  NEWS_IMPORT_POC: "legendary_news_import_poc",
  REACH_SEND: "legendary_reach_send",
  REACH_VISUALIZATION: "legendary_reach_visualization",
  ADMIN_INTEGRATION_LINKS: "legendary_admin_integration_links",
  DIALOGS_WITHOUT_NAVIGATION: "legendary_dialogs_without_navigation",
  NEW_EMPLOYEE_DIRECTORY: "new_employee_dir",
  DISABLE_CONTRIBUTOR_ROLE: "disable_news_contribution",
  EXTENDED_ARTICLE_POSTS: "legendary_article_post_options",
  MOBILE_TOOLBAR_VISIBILITY: "legendary_toolbar_hide_and_seek",
  VORNE: "legendary_client_performance_tracking",
  PAGES_REWORK: "legendary_client_pages_rework",
  ADDITIONAL_POST_FIELDS: "legendary_post_fields",
  POST_IMAGE_CAPTION: "legendary_image_caption",
  BLURRY_SKIP_WHITE_BACKGROUND: "legendary_transparent_blurry_background",
  COMMENT_ORDER: "legendary_comments_jeopardy",
  SEARCH_RESULTS_TABS_VIEW: "search_results_content_tabs_view",
  INTEGRATION_SETTINGS_EX: "integration_settings",
  USE_SESSION_CUSTOM_HEADER: "session_header",
  USE_SESSION_COOKIE: "session_cookie",
  ENABLE_WIDGET_MIGRATION: "enable_old_widget_migration",
  PAGE_OVERVIEW_V2: "improved_page_overview",
  SURVEYS_DEV_PLUGIN_FILTERS: "de_survey_plugin_filters",
  QUICKLINKS_SECONDARY_COLUMN_MODE_FORBIDDEN: "quicklinks_secondary_column_mode_forbidden",
  INTRANET_MEGA_MENU: "intranet_mega_menu",
  INTRANET_MEGA_MENU_FOLDER_CLICKABILITY: "intranet_mega_menu_folder_clickability",
  LEGAL_SSO_CONFIRM: "legal_sso_confirm",
  NO_COMMENT_NOTIFICATIONS: "no_comment_notifications",
  NO_POLLING: "no_polling",
  NO_PRE_SSO_LEGAL_CONFIRM: "no_pre_sso_legal_confirm",
  PREVIEW: "preview",
  PREVIEW_ACHIEVEMENTS: "preview_achievements",
  PREVIEW_EMPLOYEE_DIRECTORY_SEARCH_DESKTOP: "preview_employee_directory_search_desktop",
  PREVIEW_EXTERNAL_SCRIPT_WIDGET: "preview_external_script_widget",
  PREVIEW_PROFILE_AVATAR_READONLY: "preview_profile_avatar_readonly",
  PREVIEW_PROFILE_READONLY: "preview_profile_readonly",
  PREVIEW_PROFILE_TEXTS_READONLY: "preview_profile_texts_readonly",
  PREVIEW_SIGNIN_REWORK: "preview_signin_rework",
  PREVIEW_SIGNIN_REWORK_COMPLETE_PROFILE: "preview_signin_rework_complete_profile",
  PREVIEW_SIGNIN_REWORK_EMAIL: "preview_signin_rework_email",
  PREVIEW_SIMPLE_CODE_LOGIN: "preview_simple_code_login",
  SECURE_MEDIA_COOKIE: "secure_media_cookie",
} as const;
/**
 * The union of the values, not of the keys: `has` takes "trash", while "TRASH" does not compile.
 * Some keys differ from their value by more than case, so a flag in a server list is found by its
 * value.
 */
export type FeatureFlag = (typeof FeatureFlag)[keyof typeof FeatureFlag];

/**
 * Null and undefined mean that no list came, which is not the same as an empty list.
 */
type FlagList = readonly string[] | null | undefined;

/**
 * Holds three sets and a switch that says which of them count. In deployed mode the build's set
 * answers alone; in session mode a flag is on when the user's or the tenant's set has it, and the
 * build's set is ignored. Only `parseFromSessionInfo` and `reset` move the switch, so filling a
 * set through a setter does not change the mode.
 */
export class FeatureFlags {
  #deployed = new Set<string>();
  #user = new Set<string>();
  #branch = new Set<string>();
  #usesDeployed = true;

  /** With `ignoreDeployed`, only the session's flags count. */
  has = (flag: FeatureFlag, ignoreDeployed = false): boolean => {
    // Before a session, `ignoreDeployed` leads on to the two session sets, which are then empty
    // unless a setter has filled them.
    if (this.#usesDeployed && !ignoreDeployed) return this.#deployed.has(flag);
    return this.#user.has(flag) || this.#branch.has(flag);
  };

  get currentFlags(): Set<string> {
    // In deployed mode this is the live set itself, in session mode a new union in which a flag
    // held by both appears once. Treat the result as read-only: a change would alter the build's
    // flags in the one case and be lost in the other.
    return this.#usesDeployed ? this.#deployed : new Set([...this.#user, ...this.#branch]);
  }

  /** An absent list leaves the flags as they are. */
  setBranchFlags(flags: FlagList): void {
    // An empty list is truthy, so it does replace the set and turns off the tenant's flags.
    if (flags) this.#branch = new Set(flags);
  }

  /** An absent list leaves the flags as they are. */
  setUserFlags(flags: FlagList): void {
    // The new set also drops what `addUserFlag` had put in.
    if (flags) this.#user = new Set(flags);
  }

  /**
   * Takes effect on `has` in session mode, or with `ignoreDeployed`. The flag lasts until it is
   * removed, a user list arrives or `reset` runs.
   */
  addUserFlag(flag: string): void {
    this.#user.add(flag);
  }

  /**
   * Tells whether the user's set held the flag. With "a" in both sets it answers true, yet `has`
   * still finds "a" through the tenant.
   */
  removeUserFlag(flag: string): boolean {
    return this.#user.delete(flag);
  }

  setDeployedFlags(flags: unknown): void {
    // Takes unchecked input: whatever is no array counts as an empty list, so a call replaces the
    // earlier flags in either case.
    this.#deployed = new Set(Array.isArray(flags) ? (flags as string[]) : []);
  }

  /** Lists that the session does not carry stay as an earlier one set them. */
  parseFromSessionInfo(info?: SessionInfo | null): void {
    // A signed-in user comes before the token, which is the subject in the public area and carries
    // its lists in the same places.
    const subject = info?.user ?? info?.token;
    if (!subject) {
      this.reset();
      return;
    }
    // Switches even when both lists are absent; then the sets of the earlier session answer, or
    // empty ones after a reset.
    this.#usesDeployed = false;
    this.setBranchFlags(subject.branch?.config?.flags);
    this.setUserFlags(subject.config?.flags);
  }

  /** Back to the flags of the build. */
  reset(): void {
    // Has to be emptied, not just switched off: as absent lists leave the sets alone, the next
    // session could otherwise inherit the flags of the last one.
    this.#user.clear();
    this.#branch.clear();
    this.#usesDeployed = true;
  }
}

export const FlagMgr = new FeatureFlags();

// Both global names hold the same instance, so a change through one is seen through the other.
Object.assign(globalThis, { FlagMgr, FlagMan: FlagMgr });
