/** The ways to the native app, by store or directly, each with what to do after the download. */
import { Fragment, type ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { containerBridge } from "../../core/adapters/containerBridge";
import { App } from "../../core/config/App";
import type { AppLinkSection, NativePlatform } from "../../core/session/AppDistribution";
import { authMgr } from "../../core/session/authMgr";
import { sanitize, sanitizeURL } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { EmptyState } from "../../ui-kit/layout/EmptyState";
import "./app-download.css";
import { StoreBadge } from "./StoreBadge";

/**
 * The requested platforms narrow the links that `authMgr` is asked for, and the sections it
 * returns decide what is drawn: one `Section` each, then one shared card of instructions for the
 * direct downloads. Store links alone therefore bring no instructions.
 */
export function AppDownloads({ platforms }: { platforms: NativePlatform[] }): ReactNode {
  const t = useTranslate();
  const [first, ...others] = platforms;
  // A lone platform is passed on, so `["ios"]` asks for "ios", while `["ios", "android"]` asks
  // with `undefined`. An empty list also ends up as `undefined`, because `first` is then missing.
  const sections = authMgr.getAppLinks(others.length === 0 ? first : undefined);
  // A section may come without links, hence the default. The platforms collected here become React
  // keys further down, so a platform has to occur just once among the direct links.
  const direct = sections
    .filter(({ type }) => type === "directDownloadPage")
    .flatMap(({ links = [] }) => links.map(({ platform }) => platform));
  const isSingle = others.length === 0 && direct.length > 0 && !App.isMobile;
  // This return has to stay below `useTranslate()`, as React needs the same hooks to run on every
  // render.
  if (sections.length === 0) return <EmptyState icon="mobile" text={t("download.empty")} />;
  return (
    <>
      {sections.map((section) => (
        <Section key={section.type} {...section} isSingle={isSingle} />
      ))}
      {direct.length > 0 && (
        <div className={`section-card download-table${isSingle ? " single-platform" : ""}`}>
          <div className="download-row description">
            {direct.map((platform) => (
              <Instructions key={platform} platform={platform} />
            ))}
          </div>
        </div>
      )}
    </>
  );
}

/**
 * Headlines and buttons are two separate rows over the same `links`, so the second headline
 * belongs to the second button only as long as both rows keep the same order and leave out the
 * same entries.
 */
function Section({ type, links = [], isSingle }: AppLinkSection & { isSingle: boolean }): ReactNode {
  const t = useTranslate();
  const isDirect = type === "directDownloadPage";
  const className = `section-card download-table ${type}${isSingle && isDirect ? " single-platform" : ""}`;
  return (
    <div className={className}>
      <div className="download-row titles">
        {links.map(({ platform }) => {
          // The type and the platform together pick the name that goes into the headline, for
          // example `download.type.directDownloadPage.ios`. A new section type needs such a text
          // for each platform it links to.
          const store = t(`download.type.${type}.${platform}`);
          return (
            <div key={platform} className="download-wrapper">
              <h1 className="text-center">{t(`download.${platform}.headline`, t("app.title"), store)}</h1>
            </div>
          );
        })}
      </div>
      <div className="download-row buttons">
        {links.map(({ platform, link }) => (
          <div key={platform} className={`download-wrapper ${platform}`}>
            <div className="download-disclaimer">
              {isDirect ? (
                <DirectDownload platform={platform} />
              ) : (
                <>
                  <StoreBadge platform={platform} link={link} />
                  <Html as="p" html={sanitize(t(storeText(type, platform), t("support.mailto")))} />
                </>
              )}
            </div>
          </div>
        ))}
      </div>
    </div>
  );
}

/**
 * Only Apple Business Manager has a description of its own; the other types share the store's, so
 * an Android store link reads `download.android.store.description`. Direct downloads never get
 * here.
 */
const storeText = (type: AppLinkSection["type"], platform: NativePlatform) =>
  `download.${platform}.${type === "appleBusinessManager" ? "appleBusinessManager" : "store"}.description`;

/** An iPhone installs the app only from a page that it has opened itself. */
function DirectDownload({ platform }: { platform: NativePlatform }): ReactNode {
  const t = useTranslate();
  // On a desktop the iOS button loses its `href` and is marked as disabled, while the Android one
  // keeps its link. `|| undefined` drops the attribute altogether where React would otherwise
  // write `aria-disabled="false"`.
  const isElsewhere = platform === "ios" && !App.isMobile;
  const version = authMgr.getRecommendedAppVersion(platform) ?? "";
  return (
    <>
      <a
        className="button clickable positive"
        href={isElsewhere ? undefined : sanitizeURL(authMgr.getCustomDownloadLink(platform))}
        aria-disabled={isElsewhere || undefined}
        target={App.isMobile ? undefined : "_blank"}
        rel="noreferrer"
      >
        <Html as="span" html={sanitize(t(`download.${platform}.button`, version))} />
      </a>
      {!App.isMobile && <p className="download-hint">{t("download.installation.hint")}</p>}
    </>
  );
}

/**
 * `count` is the number of written steps and `pictures` how many of them, from the first on, have
 * an image. Raising either calls for the matching texts or image files.
 */
const steps: Record<NativePlatform, { count: number; pictures: number }> = {
  ios: { count: 3, pictures: 2 },
  android: { count: 2, pictures: 1 },
};

function Instructions({ platform }: { platform: NativePlatform }): ReactNode {
  const t = useTranslate();
  // Steps count from 1, as the text keys and file names do. For "ios" they run 1, 2, 3, and since
  // `pictures` is 2, only `download_ios_1.png` and `download_ios_2.png` are asked for.
  const { count, pictures } = steps[platform];
  const key = `download.${platform}.description`;
  return (
    <div className="download-wrapper">
      <h2>{t(`${key}.headline`)}</h2>
      {Array.from({ length: count }, (_, index) => index + 1).map((step) => (
        <Fragment key={step}>
          <h3>{t(`${key}.step${step}.headline`)}</h3>
          <p>{t(`${key}.step${step}`, t("app.title"))}</p>
          {step <= pictures && (
            <img
              src={containerBridge().getMutableStaticFilePath(`/img/download_${platform}_${step}.png`)}
              alt=""
            />
          )}
        </Fragment>
      ))}
    </div>
  );
}
