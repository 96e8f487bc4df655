/** How the client introduces itself to the server. */
import { App } from "../config/App";
import { yq } from "../yq";

const FEATURES = [
  "experiment_admin_discover",
  "archive-conversations",
  "group-chat-participantIDs",
  "new-icons",
  "legal-confirmation",
  "legal-confirmation-reset",
  "signup-complete-profile",
  "news-widget-read-receipts",
  "signin_input_required",
  "rich_comments",
];

export const AppHeaderValues = {
  // Read anew at each use, so later changes to App and yq show up. Only a missing osVersion drops
  // out; a missing version or platform stays as an empty entry, as in "quillmere; version=;
  // platform=; component=...", which keeps the other names in place.
  get quillmereApp(): string {
    return [
      App.branchSlug || "quillmere",
      `version=${yq.version ?? ""}`,
      `platform=${yq.platform ?? ""}`,
      `component=${yq.component}`,
      `native=${Boolean(yq.native)}`,
      App.osVersion && `osVersion=${App.osVersion}`,
      `distMode=${App.distConfig.type}`,
    ]
      .filter(Boolean)
      .join("; ");
  },
  get xQuillmereAppVersion(): string {
    return yq.version;
  },
  xQuillmereFeatures: FEATURES.join(","),
};
