/*
 * Offers a button for each kind of notice, which raises it on a click. Most entries of `examples`
 * create a `Growl` directly; the two failures go through `defaultOnError`, which finds the text by
 * the error's type.
 */
import { defaultOnError } from "../errors/defaultOnError";
import { Spinner } from "../spinner/Spinner";
import { Growl } from "./Growl";

export const title = "Notices";

/**
 * Neither time nor a click ends the first notice. It stays until the second one takes its place
 * after two seconds.
 */
function showSaving(): void {
  const notice = new Growl("<span>Saving ...</span>", {
    type: "light with-loader",
    sticky: true,
    hideOnClick: false,
  });
  // The first child element is the span from the message, so the message needs an element around
  // its text for the spinner to sit in.
  new Spinner({ parent: notice.firstElementChild as Element }, { length: 3, width: 2, radius: 4 });
  setTimeout(() => new Growl("Your changes have been saved.", { type: "success" }), 2000);
}

/**
 * The keys are the button labels, shown in the order written here.
 */
const examples: Record<string, () => unknown> = {
  Success: () => new Growl("Your changes have been saved.", { type: "success" }),
  Hint: () => new Growl("Please enter a title first."),
  Warning: () => new Growl("Your session ends in five minutes.", { type: "warning", sticky: true }),
  Failure: () => defaultOnError({ type: "NotFoundException" }),
  Offline: () => defaultOnError({ type: "req-abort-bad-connection" }),
  "With a way on": () =>
    new Growl("Ihre Sitzung ist abgelaufen. Bitte melden Sie sich erneut an.", {
      type: "error",
      sticky: true,
      action: { text: "Anmelden", run: () => undefined },
    }),
  Saving: showSaving,
};

export default function Notices() {
  return (
    <div className="kit-row">
      {Object.entries(examples).map(([name, show]) => (
        <button key={name} type="button" className="button" onClick={show}>
          {name}
        </button>
      ))}
    </div>
  );
}
