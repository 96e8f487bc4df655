/*
 * Checks that the dialog goes away by its buttons alone and where its box stands on phones. Both
 * tests build it through one helper that passes its own content, so the tenant's terms are not
 * looked up. The tests share the global yq object, so the phone flag, the open dialogs and the
 * recorded calls are reset after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { yq } from "../../core/yq";
import { TermsConfirmationDialog } from "./TermsConfirmationDialog";

const onAccept = vi.fn();
const onDeny = vi.fn();

function ask(): TermsConfirmationDialog {
  const content = document.createElement("div");
  return new TermsConfirmationDialog({
    okButtonText: "yes",
    cancelButtonText: "no",
    onAccept,
    onDeny,
    termsConfirmation: { content },
  });
}

beforeEach(() => {
  yq._test = true;
});
afterEach(() => {
  yq.mobile = false;
  yq._dialogs = {};
  vi.clearAllMocks();
});

test("only its buttons answer the question", () => {
  const dialog = ask();
  dialog.widget.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true }));
  dialog.options.noAnimations = true; // So does the navigation when it sends the user to the sign-in page.
  // No event is passed, and for that the dialog's callback returns false instead of calling
  // onDeny.
  dialog.cancel();
  expect(Object.values(yq._dialogs)).toEqual([dialog]);
  expect(onDeny).not.toHaveBeenCalled();
  dialog.widget.querySelector<HTMLElement>(".cancel-button")?.click();
  expect(onDeny).toHaveBeenCalledOnce();
  expect(yq._dialogs).toEqual({});
});

// The screen is mocked as 700px high. (700 - 500) / 2 = 100 is raised to the minimum of 160, which
// is below 180 and so takes the small logo; (700 - 200) / 2 = 250 stays.
test.each([
  { height: 500, top: "160px", hasSmallLogo: true },
  { height: 200, top: "250px", hasSmallLogo: false },
])("on a phone, $height px stand $top from the top", ({ height, top, hasSmallLogo }) => {
  yq.mobile = true;
  const dialog = ask();
  const { widget } = dialog;
  const inner = widget.querySelector(".dialog-inner") as HTMLElement;
  vi.spyOn(widget, "offsetHeight", "get").mockReturnValue(700);
  vi.spyOn(inner, "offsetHeight", "get").mockReturnValue(height);
  dialog.recalcPos();
  expect(inner.style.marginTop).toContain(top);
  expect(widget.classList.contains("small-logo")).toBe(hasSmallLogo);
});
