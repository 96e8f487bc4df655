/**
 * What the native shell of this app is built from: its names, its modules and their settings. The shell's build
 * writes it beside the app's files, as data and as the script that the start page loads first. The app itself
 * only sees the outcome, the modules on the script object.
 */

/** What differs by deployment or must not stand in the code. */
export interface ContainerSettings {
  /** Slug of the tenant, as in the app's package names. */
  branchSlug: string;
  appName: string;
  version: string;
  /** The word for the app in the Android package name. */
  packageWord: string;
  /** Web domain of the container platform. */
  containerDomain: string;
  uuid: string;
  configHash: string;
  certificatePassword: string;
  push: {
    applicationId: string;
    clientKey: string;
    /** Ends with the tenant's slug and a slash. */
    server: string;
    senderId: string;
    messagingApiKey: string;
    messagingApplicationId: string;
  };
}

/** What names this app wherever it is built. */
export const ownApp = { branchSlug: "zavikandravia", appName: "Tarvolina", packageWord: "tarvolina" };

const buildNumber = "2021102254";
const brandColor = "#00005F";
const loopbackHost = "localhost";
const images = "img/native";

const mediaUsage =
  "Allow access to your camera, microphone, and gallery, to create and upload images or videos incl. sound, and " +
  "store them on your device or upload them directly from the gallery, e.g. for in app posts, comments or profile " +
  "picture.";

const plainModule = (moduleVersion: string) => ({ version: moduleVersion, config: {} });

const iconFiles = (folder: string, sizes: number[]) =>
  Object.fromEntries(sizes.map((size) => [String(size), `${images}/${folder}/icon-${size}.png`]));

function icons() {
  const adaptiveFiles = { 108: 47, 162: 70, 216: 93, 324: 140, 432: 186 };
  return {
    android: {
      ...iconFiles("android", [48, 72, 96, 144, 192]),
      adaptive: {
        "background-color": brandColor,
        ...Object.fromEntries(
          Object.entries(adaptiveFiles).map(([size, file]) => [size, `${images}/android/icon-${file}.png`]),
        ),
      },
    },
    ios: {
      ...iconFiles("ios/icons", [57, 72, 76, 114, 120, 144, 152, 167, 180, 1024]),
      prerendered: true,
    },
  };
}

/** The image stays until the app has something to show. */
const launchImage = {
  "hide-manually": true,
  android: {
    "background-color": brandColor,
    "background-size": "cover",
    portrait: `${images}/android/launchimage.png`,
    landscape: `${images}/android/launchimage.png`,
  },
  ios: {
    wC_hC: `${images}/ios/launchimages/iphone-compact-landscape.png`,
    wC_hR: `${images}/ios/launchimages/iphone-portrait.png`,
    wR_hC: `${images}/ios/launchimages/iphone-landscape.png`,
    wR_hR: `${images}/ios/launchimages/ipad-landscape.png`,
  },
};

function push({ push: settings }: ContainerSettings) {
  const notificationIcons = [24, 36, 48, 72, 96].map((size) => [size, `${images}/android/push-${size}.png`]);
  return {
    applicationId: settings.applicationId,
    clientKey: settings.clientKey,
    server: settings.server,
    delayRegistration: true,
    android: {
      GCMsenderID: settings.senderId,
      firebase: { apiKey: settings.messagingApiKey, applicationId: settings.messagingApplicationId },
      notification_icon: "custom_push_icon",
      ...Object.fromEntries(notificationIcons),
      "background-color": brandColor,
      showNotificationsWhileVisible: false,
      updateNotifications: false,
    },
  };
}

function modules(settings: ContainerSettings) {
  return {
    bolts: plainModule("1.10.0"),
    browsersettings: {
      version: "1.7",
      config: {
        accept_cookies: true,
        media_playback: {
          autoplay_video: true,
          enable_background_audio: false,
          enable_html5_audio: true,
          inline_video: false,
          respect_playing_audio: true,
        },
      },
    },
    capture: { version: "2.26", config: { usage_description: mediaUsage } },
    contact: {
      version: "2.13",
      disabled: true,
      config: { usage_description: "Allow access to your contacts in order to recommend the app." },
    },
    display: {
      version: "2.14",
      config: {
        orientations: { android: "any", ipad: "any", iphone: "portrait" },
        statusbar: { android: { transparent: true }, ios: { style: "default" } },
      },
    },
    file: { version: "2.27", disabled: false, config: { usage_description: mediaUsage } },
    icons: { version: "2.9", config: icons() },
    launchimage: { version: "2.13", config: launchImage },
    notification: plainModule("2.8"),
    parameters: { version: "2.0", config: { buildNumber, use_aab_version: true } },
    platform: plainModule("2.3"),
    prefs: plainModule("2.3"),
    request: plainModule("2.12"),
    qx_disable_3dtouch: { ...plainModule("1.2.0"), disabled: true },
    qx_i18n_quillmeretest: { ...plainModule("0.2"), disabled: true },
    qx_parse: { version: "3.7.0", config: push(settings) },
    qx_passcode: plainModule("0.2.86"),
    qx_storagemigration: { ...plainModule("1.9.0"), disabled: false },
    share: plainModule("1.3"),
    tabs: plainModule("3.7"),
    urlhandler: { version: "2.3", config: { scheme: `quillmere-${settings.branchSlug}` } },
    utils: plainModule("0.70"),
  };
}

export function containerConfiguration(settings: ContainerSettings) {
  const { branchSlug, packageWord, uuid } = settings;
  return {
    assets_url: null,
    author: "%author%",
    build_number: { android: buildNumber, ios: buildNumber },
    config_hash: settings.configHash,
    config_version: "4",
    core: {
      android: {
        disable_ics_acceleration: true,
        minimum_version: "23",
        package_name: `com.${branchSlug}.${packageWord}.android`,
        remote_debugging: false,
        viewport_fit: "cover",
        windowSoftInputMode: "adjustPan",
      },
      general: {
        httpd: {
          certificate_password: settings.certificatePassword,
          certificate_path: `${loopbackHost}.p12`,
          port: 9360,
          url: `https://${loopbackHost}:9360/src/index.html`,
        },
        logging: { level: "ERROR" },
        reload: true,
        trusted_urls: [`https://${loopbackHost}/*`],
      },
      ios: {
        device_family: "any",
        disable_web_storage_backup: true,
        package_name: `com.quillmere.${branchSlug}`,
        webview: "WKWebView",
      },
      osx: { package_name: `${settings.containerDomain.split(".").toReversed().join(".")}.${uuid}` },
    },
    flags: {
      android_workaround_transparent_statusbar_keyboard_bug: true,
      ios_also_set_css_safe_area_inset_env_as_var: true,
      migrate_web_storage_for_webview: false,
      move_filescheme_storage_to_httpscheme: false,
    },
    modules: modules(settings),
    name: settings.appName,
    platform_version: "v2.9.5",
    container_domain: `https://${settings.containerDomain}`,
    uuid,
    version: settings.version,
    version_code: buildNumber,
  };
}

export type ContainerConfiguration = ReturnType<typeof containerConfiguration>;

/** From the name of a member on the script object to the module behind it. Disabled modules have no member. */
export function moduleMapping(configuration: ContainerConfiguration): Record<string, string> {
  const enabled = Object.entries(configuration.modules).filter(
    ([, module]) => !("disabled" in module && module.disabled),
  );
  return Object.fromEntries(enabled.map(([name]) => [name === "qx_parse" ? "parse" : name, name]));
}

/** Only the native side needs them, which has the data. In the page, every script could read them. */
const secrets = ["certificate_password", "applicationId", "clientKey", "apiKey"];

/** The script that the start page loads before the shell's own. */
export function configurationScript(configuration: ContainerConfiguration): string {
  const config = { ...configuration, module_mapping: moduleMapping(configuration), development: false };
  const json = JSON.stringify(config, (name, value: unknown) => (secrets.includes(name) ? undefined : value));
  return `window.nativeContainer = { config: ${json} };\n`;
}
