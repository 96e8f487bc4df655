/** The session goes on once the user has allowed or refused the collection of usage data. */
import type { ApiCallInfo } from "../../core/api/serverCall";
import type { ServerException } from "../../core/api/ServerException";
import { applySessionOf, askUser, record, recordsDecision } from "./confirmation";
import { ConfirmationQueue } from "./ConfirmationQueue";

/**
 * Shared by all calls, so that those failing together get one question. The queue for the legal
 * terms is a separate one.
 */
const queue = new ConfirmationQueue();

/**
 * The request that records the answer must fail at once. In the queue it would wait for a question
 * that cannot end without it.
 */
export async function decideOnAnalytics(exception: ServerException, call: ApiCallInfo): Promise<unknown> {
  if (recordsDecision(call)) throw exception;
  applySessionOf(exception);
  return queue.add(call, () => ask(exception));
}

/**
 * Settles only after the answer is recorded, which is what the queue waits for. Refusing does not
 * reject here, unlike declining the terms.
 */
async function ask(exception: ServerException): Promise<void> {
  const [{ AnalyticsConsentContent }, { renderInto, unmountSafely }] = await Promise.all([
    import("../../content/legal/AnalyticsConsentContent"),
    import("../../ui-kit/dom/renderToFragment"),
  ]);
  const content = document.createElement("div");
  content.dataset.testid = "analytics-opt-in-modal-root";
  renderInto(content, <AnalyticsConsentContent legalDocuments={exception.legalDocs} />);
  try {
    const isAllowed = await askUser({
      okButtonText: "analytics.opt-in.modal.accept",
      cancelButtonText: "analytics.opt-in.modal.cancel",
      termsConfirmation: { content },
      cssClass: "analytics-opt-in",
    });
    await record(exception, { preventTracking: !isAllowed });
  } finally {
    // The content is rendered apart from the dialog and has to be unmounted here, also when
    // recording fails.
    unmountSafely(content);
  }
}
