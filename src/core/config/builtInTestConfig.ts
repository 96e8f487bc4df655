/** What the configuration answers in a test environment that has not loaded one. */
import type { AppConfig } from "../api/records";

const origin = "http://localhost";

/**
 * `App` hands out this very object in tests, so a value written through it, such as `ssoConfig`,
 * stays for later readers. A loaded copy with this slug and the type "test" may be replaced by a
 * tester's stored configuration.
 */
export const builtInTestConfig: AppConfig = {
  appSlug: "quillmeretest",
  appTitle: { en_US: "Quillmere" },
  branchSnapshot: {
    id: "test",
    name: "Test",
    slug: "quillmeretest",
    config: { availableLocales: ["en_US"], defaultLocale: "en_US", flags: [] },
  },
  distConfig: { storeLinks: [], type: "web" },
  system: {
    baseURL: origin,
    webURLs: {
      default: origin,
      production: origin,
      yub: origin,
      appForQuillmereControl: origin,
      "plugin-form": origin,
      vorne: origin,
      zorv: origin,
    },
    type: "test",
    region: "de",
    systemSlug: "testDE",
  },
};
