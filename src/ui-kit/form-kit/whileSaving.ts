/** For forms that say by "data-unsaved" what leaving would lose. */
import { inTime } from "../../core/api/inTime";
import type { ServerException } from "../../core/api/ServerException";
import { navigationMgr } from "../../core/page/navigationMgr";
import { openPath } from "../../core/session/startAnew";
import { isOnOpenPage } from "../dom/isOnOpenPage";
import { tellFailure } from "../errors/defaultOnError";

const cancelled: ServerException = { type: "req-abort-by-user" };

/**
 * What is on its way to the server is not unsaved, unlike what is typed meanwhile. Whoever has left the form hears of a
 * failure all the same, with the way back; the form has nothing more to tell then.
 */
export async function whileSaving<T>(form: HTMLElement, answer: PromiseLike<T>): Promise<T> {
  const { unsaved } = form.dataset;
  const [path = "", title = ""] = [openPath(), navigationMgr()?.getPage()?.title];
  const mark = () => {
    if (unsaved !== undefined) form.dataset.unsaved = unsaved;
  };
  delete form.dataset.unsaved;
  form.addEventListener("input", mark, { once: true });
  try {
    return await inTime(answer);
  } catch (error) {
    mark();
    if (isOnOpenPage(form)) throw error;
    const action = { text: title, run: () => navigationMgr()?.goTo(path) };
    tellFailure(error, { sticky: true, action });
    throw cancelled;
  } finally {
    form.removeEventListener("input", mark);
  }
}
