/** What the support needs to know about the app and the device, as the end of a mail. */
export interface SupportMailInfo {
  version: string;
  slug?: string;
  platform: "ios" | "android" | "web";
  osVersion?: string;
  /** Model of the device. */
  device?: string;
  userAgent?: string;
  user?: { id: string };
  /** Language of the contents. */
  locale: string;
  /** Language of the app's own texts. */
  clientLocale?: string;
}

export function buildSupportMailBody(info: SupportMailInfo): string {
  const { version, slug, platform, osVersion = "", device = "", userAgent = "", locale, clientLocale } = info;
  const system = platform === "ios" ? "iOS" : "Android";
  const environment =
    platform === "web"
      ? [`Browser info: ${userAgent}`]
      : [`Device OS: ${system} ${osVersion}`, `Device model: ${device}`];
  const hasOwnLanguage = clientLocale && clientLocale !== locale;
  return [
    "",
    "",
    "----------",
    `App version: ${version}${slug ? ` (${slug})` : ""}`,
    ...environment,
    `Account info: ${info.user?.id ?? "-"}`,
    `Language: ${locale}${hasOwnLanguage ? `/${clientLocale}` : ""}`,
  ].join("\n");
}
