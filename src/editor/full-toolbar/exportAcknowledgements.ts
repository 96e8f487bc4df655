/** Who has confirmed to have read a post, as a file for spreadsheets. */
import { format } from "date-fns";
import { api } from "../../core/api/api";
import type { Id, Iso, ResultPage, UserRecord } from "../../core/api/records";
import type { ServerCall } from "../../core/api/serverCall";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { setBtnLoading } from "../../ui-kit/dom/buttonState";
import { createElement } from "../../ui-kit/dom/createElement";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { sizeText } from "../../ui-kit/text/ByteSizeUtil";
import { type ListedUser, UserCSVGenerator } from "./UserCSVGenerator";

type AcknowledgementPage = ResultPage<{ user?: UserRecord; created: Iso }>;

const pageSize = 100;
/**
 * The suffix brings its own dot; an empty one gives the key of the headline itself.
 */
const text = (key: string) => i18n.get(`editor.toolbar.acknowledgement.export${key}`);

export function startExport(postId: Id): void {
  const button = createElement("button", "positive", text(".download-csv"));
  // Shared with onHide, so that closing the dialog can abort whichever page is being loaded.
  let call: ServerCall<AcknowledgementPage> | undefined;
  let isOpen = true;
  const dialog = new Dialog({
    type: "alert",
    cssClass: "export-status",
    headline: text(""),
    content: createElement("div", "", button),
    okButtonText: text(".close"),
    okButtonClass: "light",
    onHide() {
      // Aborting ends the current request only; the flag keeps the loop from starting another.
      isOpen = false;
      api.abortCall(call);
    },
  });

  // Collects the pages one after another, since each offset depends on what came before. Users are
  // keyed by id, so somebody delivered twice appears once in the file.
  const collect = async () => {
    // Whoever acknowledges the post meanwhile moves the others on to the next page.
    const users = new Map<Id, ListedUser>();
    let offset = 0;
    let hasMore = true;
    while (hasMore && isOpen) {
      call = api.getPostAcknowledges(postId, { offset, limit: pageSize });
      const { data, total } = await call;
      const entries = data ?? [];
      // Counts what arrived, including entries without a user. After 2 of 3, the next page starts
      // at 2, although 100 were asked for.
      offset += entries.length;
      // An empty page ends the loop even if the total is not reached; the offset would stand still
      // otherwise.
      hasMore = entries.length > 0 && (total ?? 0) > offset;
      for (const { user, created } of entries) {
        // Who reads the list need not be able to sign in as somebody on it.
        if (user) users.set(user.id, { ...user, acknowledgeDate: created, secret: undefined } as ListedUser);
      }
    }
    return [...users.values()];
  };
  setBtnLoading(button, true, text(".loading-users"));
  collect().then(
    (users) => {
      setBtnLoading(button, false);
      offerFile(button, users);
    },
    (error: unknown) => {
      dialog.hide();
      defaultOnError(error);
    },
  );
}

function offerFile(button: HTMLButtonElement, users: ListedUser[]): void {
  const generator = new UserCSVGenerator({
    renderInviteMail: true,
    renderInviteCode: true,
    renderUsername: true,
    renderBranchRole: true,
    renderUserTags: true,
    renderAcknowledgeDate: true,
  });
  const csv = generator.getCSV(users);
  // Without any content there is nothing to download, so a text replaces the button.
  if (!csv) {
    button.replaceWith(text(".no-result"));
    return;
  }
  // Fixed once, so the name shown and the name of the downloaded file agree even if the date
  // changes before the click.
  const name = getFileName();
  button.append(createElement("small", "meta", ` ${name} (${sizeText(csv.length)})`));
  button.addEventListener("click", () => {
    // A link that is never added to the page; clicking it from code starts the download under the
    // chosen name.
    const link = createElement("a");
    link.href = generator.getLink(csv);
    link.download = name;
    link.click();
  });
}

const getFileName = (): string =>
  `${authMgr.getBranch()?.slug}_acknowledgements_export_${format(new Date(), "yyyy-MM-dd")}.csv`;
