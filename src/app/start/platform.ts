/**
 * Finds out where the client runs. The start address may ask to be treated as another device
 * ("#__simulate_ios_phone"); the browser's own user agent text is never changed.
 */
import type { Platform, YqNamespace } from "../../core/yq";

/** What the browser tells of itself. */
export interface Surroundings {
  userAgent: string;
  /** Missing = "/". */
  path?: string;
  hash: string;
  search: string;
  hasTouch: boolean;
  screenWidth: number;
  pixelRatio: number;
  /** Started from the home screen. */
  isStandalone: boolean;
  /** The native shell's platform, when there is one. */
  container?: "ios" | "android";
}

export type PlatformFlags = Pick<
  YqNamespace,
  | "native"
  | "platform"
  | "touch"
  | "mobile"
  | "compact"
  | "browser"
  | "os"
  | "simulated"
  | "publicMode"
  | "minimalUI"
  | "component"
  | "_classes"
>;

const simulation = "#__simulate";

const iPhone = "; iPhone; CPU iPhone OS 8_0";
const iPad = "; iPad; CPU iPad OS 8_0";
const androidPhone = "; Android 4.2.1; Mobile";
const androidTablet = "; Android 4.2.1";

/** What a simulation adds to the user agent text, by the rest of its fragment. */
const simulatedAgents: Record<string, string> = {
  _ios_phone: iPhone,
  iosphone: iPhone,
  ios: iPhone,
  _ios_tablet: iPad,
  iostablet: iPad,
  _android_phone: androidPhone,
  androidphone: androidPhone,
  android: androidPhone,
  _android_tablet: androidTablet,
  androidtablet: androidTablet,
};

const browsers: [id: string, userAgent: RegExp][] = [
  ["moz", /Firefox\//i],
  ["edge", /Edge\//i],
  ["msie", /MSIE|Trident/i],
  ["safari", /^(?!.*Chrome).*Safari/i],
  ["chrome", /Chrome/i],
];

const systems: [id: string, userAgent: RegExp][] = [
  ["win", /Windows/i],
  ["mac", /Macintosh/i],
  ["linux", /Linux|X11/i],
];

const firstMatch = (table: [string, RegExp][], text: string) =>
  table.find(([, pattern]) => pattern.test(text))?.[0];

function simulatedAgent(fragment: string): string {
  return simulatedAgents[fragment.replace("_public", "").slice(simulation.length)] ?? "";
}

type Form = "phone" | "tablet" | "desktop";

function deviceOf(userAgent: string, { container, hasTouch }: Surroundings): [Platform, Form] {
  if (/iPhone/.test(userAgent)) return ["ios", "phone"];
  if (/iPad/.test(userAgent)) return ["ios", "tablet"];
  if (/Android/i.test(userAgent)) return ["android", /Mobile/.test(userAgent) ? "phone" : "tablet"];
  // Tablets ask for desktop pages and then call themselves a Mac.
  if (/Macintosh/.test(userAgent) && (container || hasTouch)) return ["ios", "tablet"];
  return container ? [container, "phone"] : ["web", "desktop"];
}

export function detectPlatform(surroundings: Surroundings): PlatformFlags {
  const { path = "/", hash, search, container, hasTouch, screenWidth } = surroundings;
  const simulated = hash.startsWith(simulation) ? hash : undefined;
  const addition = simulated ? simulatedAgent(simulated) : "";
  const userAgent = surroundings.userAgent + addition;
  // On a real phone or tablet, too, the simulated device counts.
  const [platform, form] = deviceOf(addition || userAgent, surroundings);
  const compact = screenWidth < 600;
  const flags: PlatformFlags = {
    native: container ?? false,
    platform: container ?? platform,
    touch: hasTouch,
    mobile: form === "phone" || (compact && form !== "tablet"),
    compact,
    browser: container ? undefined : firstMatch(browsers, userAgent),
    os: platform === "web" ? firstMatch(systems, userAgent) : platform,
    simulated,
    publicMode: Boolean(simulated?.includes("_public")),
    minimalUI: new URLSearchParams(search).get("minimalUI") === "true",
    component: /^\/access(?:\/|$)/.test(path) ? "access" : "client",
  };
  return { ...flags, _classes: rootClasses(flags, surroundings) };
}

/** Styles of the app and of tenants tell devices apart by these classes of the document root. */
function rootClasses(flags: PlatformFlags, { pixelRatio, isStandalone }: Surroundings): string[] {
  const classes = [
    flags.simulated && "simulated",
    flags.platform !== "android" && "not-android",
    flags.platform,
    flags.touch ? "touch" : "mouse",
    flags.mobile ? "mobile" : "desktop",
    flags.compact ? "compact" : "wide",
    pixelRatio > 1 ? "retina" : "non-retina",
    ...(flags.native ? ["native"] : ["browser", isStandalone && "standalone", flags.browser]),
    "design-v2",
  ];
  return classes.filter((name) => typeof name === "string");
}
