/** Takes over the text of a web page. */
import { type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { api } from "../../core/api/api";
import { i18n } from "../../core/i18n/i18n";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { decodeHTML } from "../../ui-kit/html/sanitize";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { limitStringLength } from "../../ui-kit/text/limitStringLength";
import { stripTags } from "../../ui-kit/text/stripTags";
import { isURL } from "../../ui-kit/text/urls";

interface Embed {
  title?: string;
  teaser?: string;
  content?: string;
  images?: { url: string; caption?: string }[];
  providerName?: string;
  url: string;
}

/**
 * A key is present in contents only if the page had text for it, so whoever receives it must not
 * count on title, teaser and content all being there.
 */
export interface ImportedPage {
  contents: Record<string, string>;
  source: { name: string; externalLink: string };
}

/**
 * The source is named by the first of title, provider and address that is not empty, so it has a
 * name even for a page that gave nothing but its address.
 */
function toImportedPage({ title, teaser, content, providerName, url }: Embed): ImportedPage {
  // A title "A" with an empty teaser and no content leaves { title: "A" }.
  const filled = Object.entries({ title, teaser, content }).filter(([, text]) => text);
  return {
    contents: Object.fromEntries(filled) as Record<string, string>,
    source: { name: title || providerName || url, externalLink: url },
  };
}

/**
 * The form and the dialog meet in update: what the form finds is kept in embed and switches the OK
 * button on, and a call without a find clears both. Confirming turns the kept embed into an
 * ImportedPage for onDone.
 */
export function openNewsImport(onDone: (page: ImportedPage) => void): void {
  const content = document.createElement("div");
  let embed: Embed | undefined;
  // It uses dialog, which is declared further down. That works because the form calls it only on
  // typing or after a delayed answer, not while it is first rendered.
  const update = (found?: Embed) => {
    embed = found;
    if (found) dialog.enableOkButton();
    else dialog.disableOkButton();
  };
  // First, so that the dialog finds the field to begin with.
  renderInto(content, <NewsImportForm onUpdate={update} />);
  const dialog = new Dialog(
    {
      type: "confirm",
      cssClass: "news-import",
      headline: i18n.get("NewsImport.dialog.title"),
      content,
      okButtonText: i18n.get("NewsImport.dialog.submit"),
      // Unmounting runs the form's cleanup, so a waiting request is dropped and a late answer no
      // longer reaches the closed dialog.
      onHide: () => unmountSafely(content),
    },
    () => embed && onDone(toImportedPage(embed)),
  );
  // The field starts empty, so there is nothing to import yet.
  dialog.disableOkButton();
}

function NewsImportForm({ onUpdate }: { onUpdate: (embed?: Embed) => void }): ReactNode {
  const t = useTranslate();
  const [url, setUrl] = useState("");
  // Kept together with the address it belongs to. An answer without an embed means that the
  // request failed or found nothing.
  const [answer, setAnswer] = useState<{ url: string; embed?: Embed }>();
  // What was found for another address must not be taken for this one.
  const { embed } = answer?.url === url ? answer : {};
  const isAsked = isURL(url);
  // Derived rather than stored: true from the keystroke that makes a valid address, through the
  // delay, until an answer for just that address is in.
  const isLoading = isAsked && answer?.url !== url;
  // Each change of the address starts a new delay of 350 ms and cancels the one before, so typing
  // on without a pause sends no request for the steps between.
  useEffect(() => {
    if (!isURL(url)) return undefined;
    let isCurrent = true;
    const show = (found?: Embed) => {
      // Clearing the timer cannot stop a request already sent, so its answer is dropped here if
      // the address has changed since.
      if (!isCurrent) return;
      setAnswer({ url, embed: found });
      onUpdate(found);
    };
    const timer = setTimeout(
      () => api.call<Embed>("embeds", { url }, { type: "GET" }).then(show, () => show()),
      350,
    );
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- the dialog gives the same function for as long as it is open
  }, [url]);
  return (
    <>
      <p>{t("NewsImport.dialog.description")}</p>
      <input
        type="url"
        value={url}
        placeholder={t("NewsImport.dialog.placeholder")}
        aria-label={t("NewsImport.dialog.label")}
        onChange={({ target }) => {
          setUrl(target.value);
          // Disables the OK button at once, or the page found for the former address could still
          // be confirmed during the delay.
          onUpdate();
        }}
      />
      {isLoading && <SectionSpinner />}
      {isAsked && !isLoading && !embed && <p className="form-error">{t("NewsImport.error.invalid-url")}</p>}
      {embed && <EmbedPreview embed={embed} />}
    </>
  );
}

function EmbedPreview({ embed }: { embed: Embed }): ReactNode {
  const [image] = embed.images ?? [];
  return (
    <div className="embed-preview">
      {image && <img src={image.url} alt={image.caption ?? ""} />}
      <p>
        <strong>{shorten(embed.title, 80)}</strong>
        <br />
        {shorten(embed.teaser || embed.content, 150)}
      </p>
    </div>
  );
}

/**
 * Tags go first, so that the limit counts text and cannot cut through a tag. Entities are decoded
 * last: a "&lt;" in the text becomes a visible "<" and is not stripped as the start of a tag.
 */
const shorten = (html = "", limit: number): string => decodeHTML(limitStringLength(stripTags(html), limit));
